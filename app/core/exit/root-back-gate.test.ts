import { expect, test } from 'vitest'
import { RootBackGate } from './root-back-gate.ts'

const home = { isHome: true, keyboardVisible: false, launchDone: true }

test('the second back within two seconds leaves, a later one asks again', () => {
  const gate = new RootBackGate()
  const back = (now: number, more = {}) => gate.onCommittedBack({ ...home, ...more, now })
  expect([back(0), back(2001), back(4001)]).toEqual(['hint', 'hint', 'leave'])
  expect(back(4100)).toBe('ignore')
  expect(gate.endLeave(gate.leaveToken)).toBe(true)
  expect(back(4200)).toBe('hint')
})

test.each([
  ['ignore', { launchDone: false }],
  ['dismissKeyboard', { keyboardVisible: true, isHome: false }],
  ['switchHome', { isHome: false }],
])('%s, then the way out begins anew', (effect, situation) => {
  const gate = new RootBackGate()
  const back = (now: number, more = {}) => gate.onCommittedBack({ ...home, ...more, now })
  back(0)
  expect(back(100, situation)).toBe(effect)
  expect(back(200)).toBe(effect === 'ignore' ? 'leave' : 'hint')
})

test('a leave that was dropped can no longer end the next one', () => {
  const gate = new RootBackGate()
  const leave = (now: number) => {
    gate.onCommittedBack({ ...home, now })
    gate.onCommittedBack({ ...home, now })
    return gate.leaveToken
  }
  const dropped = leave(0)
  gate.reset()
  const next = leave(1000)
  expect([gate.endLeave(dropped), gate.endLeave(next)]).toEqual([false, true])
})
