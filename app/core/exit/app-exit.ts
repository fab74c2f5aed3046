import { TookTooLong, withLimit } from '../../phone/waiting.ts'

export type ExitReason =
  | 'busy'
  | 'epoch'
  | 'mark'
  | 'timeout'
  | 'cleanup'
  | 'stale'
  | 'finish'
  | 'clear'
  | 'exit'

/** A success may carry reasons too: troubles that didn't stop the exit. */
export interface AppExitResult {
  success: boolean
  reasons: ExitReason[]
}

interface Steps {
  uiEpoch(): Promise<number>
  /** Marks the exit in memory, or takes the mark back. */
  mark(exiting: boolean): void
  /** The same in storage. */
  store(exiting: boolean): Promise<unknown>
  cleanUp(): Promise<unknown>
  finish(epoch: number): Promise<boolean>
}

const cleanUpLimit = 2000

/** Leaves the app: marks the exit, stops all work in bounded time, then closes the screen that it began on. */
export class AppExit {
  #steps: Steps
  #busy = false

  constructor(steps: Steps) {
    this.#steps = steps
  }

  async perform(): Promise<AppExitResult> {
    if (this.#busy) return { success: false, reasons: ['busy'] }
    this.#busy = true
    const reasons: ExitReason[] = []
    const success = await this.#leave(reasons)
    this.#busy = false
    return { success, reasons }
  }

  async #leave(reasons: ExitReason[]) {
    const { uiEpoch, mark, store, cleanUp, finish } = this.#steps
    const attempt = async <T>(work: () => Promise<T>, reason: ExitReason) => {
      try {
        return await work()
      } catch (error) {
        reasons.push(error instanceof TookTooLong ? 'timeout' : reason)
        return undefined
      }
    }

    const start = await attempt(uiEpoch, 'epoch')
    if (start === undefined) return false
    mark(true)
    await attempt(() => store(true), 'mark')
    await attempt(() => withLimit(cleanUp(), cleanUpLimit), 'cleanup')
    const epoch = await attempt(uiEpoch, 'epoch')
    if (epoch === start && (await attempt(() => finish(start), 'finish'))) return true

    if (epoch !== undefined && epoch !== start) reasons.push('stale')
    mark(false)
    await attempt(() => store(false), 'clear')
    return false
  }
}
