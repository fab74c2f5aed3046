import type { Account } from '../accounts/accounts.ts'
import { hour } from '../clock.ts'
import type { Row } from '../news/addressed.ts'
import { pageOf } from '../news/news.ts'
import type { StudioRequest } from '../studio.ts'

/** What is told of a kept item: its id and title, and whatever else its list shows. */
export type Told = { id: string | number; title: string } & Record<string, unknown>

export interface Entry {
  /** The entry's own number, by which it is deleted. */
  number: number
  /** The server's word for the kind: "资讯", "视频", "广播", "VR", "随手拍", … */
  type: string
  id: string
  told: Told
  time: Date
}

let lastNumber = 50_000

/** Items that accounts keep, each once, newest first. */
export class Shelf {
  #entries = new Map<Account, Entry[]>()

  of(user: Account | undefined) {
    return (user && this.#entries.get(user)) ?? []
  }

  /** A guest has nothing. Without a type, the item counts under any. */
  has(user: Account | undefined, id: string | number, type?: string) {
    return this.of(user).some((entry) => entry.id === String(id) && (!type || entry.type === type))
  }

  /** How many accounts keep the item. */
  count(id: string | number) {
    return [...this.#entries.keys()].filter((user) => this.has(user, id)).length
  }

  /** `hoursAgo` is for what a sample account kept before the studio started. */
  put(user: Account, type: string, told: Told, hoursAgo = 0) {
    const id = String(told.id)
    const time = new Date(Date.now() - hoursAgo * hour)
    const others = this.of(user).filter((entry) => entry.id !== id || entry.type !== type)
    const entries = [{ number: ++lastNumber, type, id, told: { ...told, id }, time }, ...others]
    this.#entries.set(
      user,
      entries.sort((a, b) => +b.time - +a.time),
    )
  }

  remove(user: Account, goes: (entry: Entry) => boolean) {
    const staying = this.of(user).filter((entry) => !goes(entry))
    this.#entries.set(user, staying)
  }

  /** The page that a request asks for with `page`, `limit` and `type`. */
  page(request: StudioRequest, user: Account, row: (entry: Entry) => Row) {
    const type = request.query.get('type')
    const entries = this.of(user).filter((entry) => !type || entry.type === type)
    const told = (entry: Entry) => ({ ...entry.told, ...fullAddresses(entry.told, request) })
    return pageOf(request, entries, ['page', 'limit'], (entry) => row({ ...entry, told: told(entry) }))
  }
}

/** The app keeps full addresses; what the studio put here by itself has only paths. */
function fullAddresses(told: Told, { headers }: StudioRequest) {
  const paths = ['cover', 'url', 'userAvatar'].filter((key) => String(told[key]).startsWith('/'))
  return Object.fromEntries(paths.map((key) => [key, `http://${headers.host}${told[key]}`]))
}
