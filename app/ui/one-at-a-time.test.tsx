import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../tests/show.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { openWhenKnown, useOneAtATime } from './one-at-a-time.ts'

let answers: Record<string, PromiseWithResolvers<string>>
const opened = vi.fn()
const failed = vi.fn()

const Opener = ({ name }: { name: string }) => (
  <button onClick={() => openWhenKnown(() => answers[name]!.promise, opened).catch(failed)}>{name}</button>
)

function Sender({ send }: { send: () => unknown }) {
  return <button onClick={useOneAtATime(send)}>send</button>
}

const button = (name: string) => page.getByRole('button', { name })
const waits = (name: string) => expect.element(button(name)).toHaveAttribute('aria-busy', 'true')
const rests = (name: string) => expect.element(button(name)).not.toHaveAttribute('aria-busy')

beforeEach(() => {
  answers = { a: Promise.withResolvers(), b: Promise.withResolvers() }
  opened.mockClear()
  failed.mockClear()
})

const showOpeners = () => show(['a', 'b'].map((name) => <Opener key={name} name={name} />))

test('what was tapped shows that it waits, and a tap on something else takes its place', async () => {
  await showOpeners()
  await button('a').click()
  await waits('a')
  await button('b').click()
  await waits('b')
  await rests('a')
  answers.a!.resolve('from a')
  answers.b!.resolve('from b')
  await rests('b')
  expect(opened.mock.calls).toEqual([['from b']])
})

test.each([
  ['an answer', () => answers.a!.resolve('late')],
  ['a failure', () => answers.a!.reject(new Error('late'))],
])('%s that comes after the user has been elsewhere changes nothing', async (_, settle) => {
  await showOpeners()
  await button('a').click()
  await waits('a')
  void QvNavigator.pushPage(<p>elsewhere</p>, 'none')
  await rests('a')
  QvNavigator.pop()
  settle()
  await Promise.allSettled([answers.a!.promise])
  expect([opened.mock.calls, failed.mock.calls]).toEqual([[], []])
  // A new tap is a new wish.
  await button('b').click()
  answers.b!.resolve('from b')
  await expect.poll(() => opened.mock.calls).toEqual([['from b']])
})

test('a row that its list draws anew meanwhile still opens', async () => {
  const List = () => {
    const [round, setRound] = useState(0)
    return (
      <div>
        <Opener key={round} name="a" />
        <button onClick={() => setRound(1)}>refresh</button>
      </div>
    )
  }
  await show(<List />)
  await button('a').click()
  await button('refresh').click()
  answers.a!.resolve('from a')
  await expect.poll(() => opened.mock.calls).toEqual([['from a']])
})

test('an action is deaf while it runs, and shows no ring under what it has opened', async () => {
  const sent = Promise.withResolvers<void>()
  const send = vi.fn(async () => {
    await QvNavigator.overlay(() => <p>question</p>)
    await sent.promise
  })
  await show(<Sender send={send} />)
  const { top } = QvNavigator
  await button('send').click()
  await new Promise((done) => setTimeout(done, 500))
  await rests('send')
  QvNavigator.pop()
  await waits('send')
  await button('send').click()
  expect([send.mock.calls.length, QvNavigator.top]).toEqual([1, top])
  sent.resolve()
  await rests('send')
})
