import { QvToken } from '../../core/server/token.ts'
import { pause } from '../../phone/waiting.ts'
import { OperationFailure } from '../operation-failure.ts'
import {
  likeRecord,
  mineLikeKinds,
  sampleLikes,
  vrSourceLabel,
  type MineLikeKind,
  type MineLikeRecord,
} from './mine-like-record.ts'

export type MineLikeCategory = 'all' | MineLikeKind

export interface MineLikeQuery {
  items: MineLikeRecord[]
  /** "all", and the kinds that hold something liked. */
  categories: MineLikeCategory[]
  hasMore: boolean
}

class MineLikeFailure extends OperationFailure<'action'> {}

/** A store that holds the like state of its items itself. The list follows it. */
export interface LikeOwner {
  /** The list begins with this item as liked. */
  adopt(id: string): void
  /** Nothing for an item that it doesn't hold. */
  liked(id: string): boolean | undefined
  /** Brings the item to that state, through its server where need be. `listed` is what the list shows now. */
  setLiked(id: string, liked: boolean, listed: boolean): Promise<unknown>
}

const pageSize = 5
const delay = 180

const lists = new Map<string, MineLikeRecord[]>()
const owners = new Map<MineLikeKind, LikeOwner>()

/** What the user liked: one list for each sign-in, in memory. */
export const MineLikeRepository = {
  /** An owner that loads after a list was begun still hears of that list's items. */
  registerOwner(kind: 'snapshot' | 'vr', owner: LikeOwner) {
    owners.set(kind, owner)
    for (const record of lists.get(QvToken.getToken()) ?? [])
      if (record.kind === kind && record.liked) owner.adopt(record.id)
  },

  /** An unliked record keeps its place until a `refresh`, so that a slip of the finger can be undone. */
  async fetch(category: MineLikeCategory, page: number, refresh: boolean): Promise<MineLikeQuery> {
    await pause(delay)
    const list = currentList()
    if (refresh) bringUpToDate(list)
    const kinds = mineLikeKinds.filter((kind) => list.some((record) => record.liked && record.kind === kind))
    const chosen = page < 1 ? [] : list.filter(({ kind }) => category === 'all' || kind === category)
    const end = page * pageSize
    return {
      items: chosen.slice(end - pageSize, end),
      categories: ['all', ...kinds],
      hasMore: page >= 1 && end < chosen.length,
    }
  },

  /** An owner's failure comes through as it is, and leaves the record as it was. */
  async setLiked(id: string, kind: MineLikeKind, liked: boolean): Promise<MineLikeRecord> {
    await pause(delay)
    const record = find(kind, id)
    if (!record) throw new MineLikeFailure('action', '操作失败，请重试')
    await owners.get(kind)?.setLiked(id, liked, record.liked)
    mark(record, liked)
    return record
  },

  /** The VR player tells of every like that went through. */
  alignVrLiked({ id, title, cover, liked }: { id: string; title: string; cover: string; liked: boolean }) {
    const record = find('vr', id)
    if (record) mark(record, liked)
    else if (liked)
      currentList().push(
        likeRecord({ kind: 'vr', id, title, cover, source: vrSourceLabel, likedAt: new Date() }),
      )
  },
}

/** A guest's is empty and kept nowhere. */
function currentList(): MineLikeRecord[] {
  const token = QvToken.getToken()
  if (token && !lists.has(token)) {
    const samples = sampleLikes()
    lists.set(token, samples)
    for (const { kind, id } of samples) owners.get(kind)?.adopt(id)
  }
  return lists.get(token) ?? []
}

const find = (kind: MineLikeKind, id: string) =>
  currentList().find((record) => record.kind === kind && record.id === id)

function mark(record: MineLikeRecord, liked: boolean) {
  record.liked = liked
  if (liked) record.likedAt = new Date()
}

function bringUpToDate(list: MineLikeRecord[]) {
  for (const record of list) record.liked = owners.get(record.kind)?.liked(record.id) ?? record.liked
  const kept = list.filter(({ liked }) => liked).sort((a, b) => +b.likedAt - +a.likedAt)
  list.splice(0, list.length, ...kept)
}
