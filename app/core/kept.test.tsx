/*
 * Checks how a Kept value holds together across windows, users and failing writes, and the KeptMap
 * built on it. Comparing a Kept with a fresh one from words tells what is only held in memory from
 * what has been stored. The user is shared by all of them, so a test that changes it must set it
 * back.
 */
import { autorun } from 'mobx'
import { expect, onTestFinished, test, vi } from 'vitest'
import { KeptMap } from './kept-map.ts'
import { flag, json, Kept } from './kept.ts'
import { AuthSession } from './server/auth-session.ts'

const texts = json((stored) => (Array.isArray(stored) ? stored.map(String) : []))
let user = ''
const words = () => new Kept('words_', () => user, texts)

/** What another window of the app does; this one hears of it as it does from a real one. */
function elsewhere(key: string, value: unknown) {
  // Browsers send storage events only to other windows of the same origin, so a write from this
  // page itself would not be announced. The frame shares the storage and makes the event real.
  const frame = document.body.appendChild(document.createElement('iframe'))
  onTestFinished(() => frame.remove())
  const { localStorage } = frame.contentWindow!
  if (value === undefined) localStorage.removeItem(`tidewell.${key}`)
  else localStorage.setItem(`tidewell.${key}`, JSON.stringify(JSON.stringify(value)))
}

/**
 * Only the next write is refused; the one after it goes through.
 */
const refuseOnce = () =>
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })

test('a change begins with what another window has stored, and views follow either', async () => {
  const kept = words()
  const seen: string[] = []
  onTestFinished(autorun(() => seen.push(kept.value.join())))
  kept.change((now) => [...now, 'mine'])
  elsewhere('words_', ['theirs'])
  // The event from the other window comes later, so change must read the storage itself. That is
  // why the view goes from 'mine' straight to 'theirs,next' and never shows 'theirs' alone.
  kept.change((now) => [...now, 'next'])
  expect(kept.value).toEqual(['theirs', 'next'])
  elsewhere('words_', undefined)
  await vi.waitFor(() => expect(seen.at(-1)).toBe(''))
  expect(seen.slice(0, 3)).toEqual(['', 'mine', 'theirs,next'])
})

test('each user has a value, and finds it again; late work reaches the one who began it', () => {
  const kept = words()
  const become = (next: string) => {
    user = next
    // The variable is not observable; this call is what makes the views read again for the new
    // user.
    AuthSession.notifyUidChanged()
  }
  onTestFinished(() => become(''))
  const seen: string[] = []
  onTestFinished(autorun(() => seen.push(kept.value.join())))
  become('ann')
  // Taken while ann is the user and handed to change after bob has come, so that 'late' joins her
  // words and bob's stay empty.
  const { owner } = kept
  kept.change(() => ['hers'])
  become('bob')
  kept.change((now) => [...now, 'late'], owner)
  expect(kept.value).toEqual([])
  become('ann')
  // The set folds repeats, such as the empty text seen at the start and again for bob.
  expect([...new Set(seen)]).toEqual(['', 'hers', 'hers,late'])
  expect(words().value).toEqual(['hers', 'late'])
})

test('what a full storage refuses holds until the app ends, unless it was to be safe', () => {
  const kept = words()
  refuseOnce()
  // A refused save reports false and leaves the value as it was, whereas change below shows the
  // new value although it was not stored.
  expect([kept.save(() => ['safe']), kept.value]).toEqual([false, []])
  refuseOnce()
  kept.change(() => ['shown'])
  expect([kept.value, words().value]).toEqual([['shown'], []])
  // It begins with the value held in memory, so 'shown', refused before, is now stored along with
  // 'later'.
  expect(kept.save((now) => [...now, 'later'])).toBe(true)
  expect(words().value).toEqual(['shown', 'later'])
})

test('what can’t be read counts as nothing, and the storage may open late', () => {
  // The first text breaks off inside its outer quotes; the second is sound JSON, but its word is
  // no flag.
  localStorage.setItem('tidewell.words_', '"[\\"half')
  localStorage.setItem('tidewell.seen', '"yes"')
  expect([words().value, new Kept('seen', 'phone', flag).value]).toEqual([[], false])
})

test('a map’s entries last a day, also those of other windows', () => {
  // Only the date is faked, so real timers and events go on working.
  vi.useFakeTimers({ now: 0, toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const [one, other] = [new KeptMap<number>('numbers'), new KeptMap<number>('numbers')]
  one.set('first', 1)
  vi.setSystemTime(20 * 3600_000)
  other.set('second', 2)
  one.set('third', 3)
  // The entry was set through the first map, so the second must find it in the storage to delete
  // it.
  other.delete('third')
  const found = () => ['first', 'second', 'third'].map((name) => one.get(name))
  expect(found()).toEqual([1, 2, undefined])
  // 'first' is now 25 hours old and gone, while 'second', set at hour 20, is 5 hours old and
  // stays.
  vi.setSystemTime(25 * 3600_000)
  expect(found()).toEqual([undefined, 2, undefined])
})
