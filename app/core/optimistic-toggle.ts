import { runInAction } from 'mobx'
import { text } from './language.ts'
import { QvToast } from './screen/toast.ts'
import { userText } from './server/failures.ts'

interface Toggle<Change> {
  /** The toggle's own fields, as they are to show: `{ liked: true, likeCount: 8 }`. */
  change: Change
  /** Tells the server; what it answers of those fields corrects them. */
  send(): Promise<Partial<Change> | void>
  /** In place of the usual toast. */
  onFailure?(error: unknown): void
}

const sending = new WeakMap<object, Set<string>>()

/**
 * Shows a change of an observable record at once, then tells the server, and answers whether it stands.
 * A failure takes back its own fields only. Until it ends, further taps on the same fields do nothing.
 */
export async function optimisticToggle<Target extends object, Key extends keyof Target & string>(
  record: Target,
  { change, send, onFailure = toast }: Toggle<Pick<Target, Key>>,
): Promise<boolean> {
  const keys = Object.keys(change) as Key[]
  const busy = sending.get(record) ?? new Set()
  if (keys.some((key) => busy.has(key))) return false
  sending.set(record, busy)
  for (const key of keys) busy.add(key)

  const show = (fields: object | void) => runInAction(() => Object.assign(record, fields))
  const before = keys.map((key) => [key, record[key]] as const)
  show(change)
  try {
    show(await send())
    return true
  } catch (error) {
    // What somebody else has written meanwhile is newer than what was there before.
    show(Object.fromEntries(before.filter(([key]) => record[key] === change[key])))
    onFailure(error)
    return false
  } finally {
    for (const key of keys) busy.delete(key)
  }
}

const toast = (error: unknown) =>
  QvToast.show(userText(error, text('操作失败，请重试', "That didn't work. Please try again")))
