import { untilSignOut } from '../../account/local-session.ts'
import { Kept, texts } from '../../core/kept.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { favoriteKey, favorites } from '../../personal/favorites/favorites.ts'
import type { RadioChannel } from './live-radio-repository.ts'

const kept = new Kept('live_radio_fav_channels', untilSignOut, texts)

/** How favourites and the history list a station. */
export const keptStation = ({ id, name, subtitle, still }: RadioChannel) =>
  ({
    kind: 'radio',
    id,
    title: name,
    source: subtitle,
    cover: still || 'assets/mine/history/cover_radio.jpg',
  }) as const

/** The stations that the signed-in user has saved; observable. The phone keeps them until the server is asked. */
export const FavoriteStations = {
  has: (id: string) => favorites.has(favoriteKey({ kind: 'radio', id }), kept.value.includes(id)),

  async toggle(station: RadioChannel) {
    const saved = !this.has(station.id)
    const onFailure = () => toastUnlessExpired('收藏失败，请重试')
    if (await favorites.want(keptStation(station), saved, { source: 'radio-favorite', onFailure }))
      this.align(station.id, saved)
  },

  /** Takes over what the server is known to have. */
  align(id: string, saved: boolean) {
    kept.change((ids) => {
      if (ids.includes(id) === saved) return ids
      return saved ? [...ids, id] : ids.filter((other) => other !== id)
    })
  },
}
