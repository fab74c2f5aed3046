import { makeObservable, observable, runInAction } from 'mobx'
import { LoginGuard } from '../../account/login-guard.ts'
import { text } from '../../core/language.ts'
import { Listeners } from '../../core/listeners.ts'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import { LaggingCounts } from './lagging-counts.ts'

interface Server<Item> {
  idOf(item: Item): string
  /** Brings it to that state, and fails where it can't. */
  send(item: Item, on: boolean): Promise<unknown>
  /** Whether the account has it; nothing where the server can't tell. */
  ask?(item: Item): Promise<boolean | undefined>
}

interface Manner {
  /** Told to the login page. */
  source?: string
  /** In place of the usual toast. */
  onFailure?(error: unknown): void
}

/** One thing as the user has it. */
class Mark {
  /** As the server has it; nothing until it has told. */
  on?: boolean
  /** What the user wants, until the server has it. */
  wished?: boolean = undefined
  /** Nobody has told, or an answer got lost: the server is asked before the next change. */
  unsure: boolean
  busy = false
  /** Ends once the server has what the user wants, or has refused it. */
  course?: Promise<void>
  /** By `clock`: what was asked before is outdated. */
  changed = 0

  constructor(unsure: boolean) {
    this.unsure = unsure
    this.on = unsure ? undefined : false
    makeObservable(this, { on: observable, wished: observable, unsure: observable, busy: observable })
  }
}

type MarksOfUser = Map<string, Mark>

let clock = 0

/**
 * What the signed-in user likes, has saved, follows or belongs to. A wish shows at once and ends as the server has
 * it, also where an answer gets lost; of several the last one counts. The next user has marks of their own.
 */
export class Marks<Item> {
  /** Hear of what the server has taken, while its user is signed in. */
  readonly changes = new Listeners<{ item: Item; on: boolean }>()
  readonly #server: Server<Item>
  readonly #marks = new PerSignIn((): MarksOfUser => new Map())
  /** How many users have it. */
  readonly #counts = new LaggingCounts()

  constructor(server: Server<Item>) {
    this.#server = server
  }

  /** Observable. `otherwise` holds until the server has told. */
  has(id: string, otherwise = false) {
    const { on, wished, unsure } = this.#find(id)
    return wished ?? (on || (unsure && otherwise))
  }

  /** Observable; nothing until somebody has told. */
  count(id: string) {
    const { on, wished = on, unsure } = this.#find(id)
    const count = this.#counts.get(id)
    // Who has it perhaps is perhaps counted.
    return count === undefined || unsure ? count : Math.max(count + Number(wished) - Number(on), 0)
  }

  /** Observable. */
  isBusy = (id: string) => this.#find(id).busy

  isUnsure = (id: string) => this.#find(id).unsure

  /**
   * Taken before a request, it takes in what the answer tells. What the user did meanwhile is newer, and what was
   * asked for another user is theirs.
   */
  reader() {
    const [asked, marks] = [++clock, this.#marks.current]
    return (id: string, { on, count }: { on?: boolean; count?: number }) => {
      const mark = this.#find(id, marks)
      const isOutdated = mark.busy || mark.changed > asked
      runInAction(() => {
        if (on !== undefined && !isOutdated) Object.assign(mark, { on, unsure: false })
        if (count !== undefined && (!isOutdated || this.#counts.get(id) === undefined))
          this.#counts.take(id, count)
      })
    }
  }

  /** For what is known right now. */
  tell(id: string, told: { on?: boolean; count?: number }) {
    this.reader()(id, told)
  }

  /** For a number that shows until the server has told a better one. */
  offerCount(id: string, count?: number) {
    if (this.#counts.get(id) === undefined) this.tell(id, { count })
  }

  /** The server has taken the change by another road. */
  took(id: string, on: boolean) {
    if (this.has(id) !== on) this.#settle(this.#find(id), id, on)
  }

  /** For a tap: asks for the login first, and tells of a failure. Answers whether it is so now. */
  async want(item: Item, on: boolean, { source, onFailure = toastFailure }: Manner = {}): Promise<boolean> {
    if (!QvToken.getToken() && !(await LoginGuard.ensureLoggedIn(source))) return false
    const isFirst = !this.isBusy(this.#server.idOf(item))
    try {
      return await this.set(item, on)
    } catch (error) {
      if (isFirst) onFailure(error)
      return false
    }
  }

  /** The same for the signed-in user without a word: it fails as the server does. */
  async set(item: Item, on: boolean): Promise<boolean> {
    const mark = this.#find(this.#server.idOf(item))
    mark.wished = on
    if (!mark.busy) mark.course = this.#fulfil(mark, item)
    await mark.course
    return mark.on === on && mark === this.#find(this.#server.idOf(item))
  }

  async #fulfil(mark: Mark, item: Item) {
    const { idOf, send } = this.#server
    const isOurs = () => mark === this.#find(idOf(item))
    mark.busy = true
    try {
      if (mark.unsure) await this.#learn(mark, item)
      while (isOurs() && (mark.unsure || mark.on !== mark.wished)) {
        const to = mark.wished!
        try {
          await send(item, to)
        } catch (error) {
          if (!isOurs()) return
          if ((await this.#learn(mark, item)) !== to) {
            if (mark.wished === to) throw error
            continue
          }
        }
        this.#settle(mark, idOf(item), to)
        if (isOurs()) this.changes.notify({ item, on: to })
      }
    } finally {
      mark.changed = ++clock
      runInAction(() => Object.assign(mark, { busy: false, wished: undefined }))
    }
  }

  #settle(mark: Mark, id: string, on: boolean) {
    runInAction(() => {
      const count = this.#counts.get(id)
      if (count !== undefined && mark.on !== on) this.#counts.put(id, Math.max(count + (on ? 1 : -1), 0), on)
      Object.assign(mark, { on, unsure: false })
    })
  }

  async #learn(mark: Mark, item: Item) {
    const { ask, idOf } = this.#server
    const on = await ask?.(item).catch(() => undefined)
    // What the account had from the start is counted already; a like whose answer got lost is not.
    if (on !== undefined && mark.on !== undefined) this.#settle(mark, idOf(item), on)
    else
      runInAction(() =>
        Object.assign(mark, { on: on ?? mark.on, unsure: ask !== undefined && on === undefined }),
      )
    return on
  }

  #find(id: string, marks = this.#marks.current) {
    const mark = marks.get(id) ?? new Mark(this.#server.ask !== undefined)
    marks.set(id, mark)
    return mark
  }
}

const toastFailure = () => toastUnlessExpired(text('操作失败，请重试', "That didn't work. Please try again"))
