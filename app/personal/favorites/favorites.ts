import { Marks } from '../marks/marks.ts'
import { favoriteTypes, type FavoriteItem, type FavoriteKind } from './favorite-record.ts'
import { FavoriteRepository } from './favorite-repository.ts'

/** The id among `favorites`: items of different kinds may share a number. A post is one thing, in a circle or not. */
export const favoriteKey = ({ kind, id }: { kind: FavoriteKind; id: string }) =>
  `${kind === 'moment' ? 'snapshot' : kind} ${id.trim()}`

/** The user's favourites, of every kind. */
export const favorites = new Marks<FavoriteItem & { kind: FavoriteKind }>({
  idOf: favoriteKey,
  send: (item, on) => FavoriteRepository.toggle({ ...item, favorited: !on }),
  ask: ({ kind, id }) => FavoriteRepository.askFavorite(id, favoriteTypes[kind]),
})
