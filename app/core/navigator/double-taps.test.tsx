import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { tapTwice } from '../../../tests/touch.ts'
import { QvNavigator } from './navigator.ts'

const seen = vi.fn()
const full = { width: '100%', height: 300 }

const Arrived = () => (
  <button style={full} onClick={() => seen('arrived')}>
    pay
  </button>
)
const opensPage = () => void QvNavigator.pushPage(<Arrived />, 'none')
const opensDialog = () =>
  void QvNavigator.overlay(() => <p>question</p>, { barrier: { color: '#0008', dismissible: true } })

/** Steps through what its button says, and tells of each. */
function Steps({ words, pressed }: { words: string[]; pressed?: boolean }) {
  const [step, setStep] = useState(0)
  const act = () => {
    seen(words[step])
    setStep(step + 1)
  }
  return (
    <button style={full} aria-pressed={pressed && step % 2 === 1} onClick={act}>
      {words[step]}
    </button>
  )
}

/** The first row goes, and the next one takes its place. */
function Rows() {
  const [rows, setRows] = useState(['first', 'second'])
  const remove = (row: string) => {
    seen(row)
    setRows(rows.filter((other) => other !== row))
  }
  return rows.map((row) => (
    <button key={row} style={{ ...full, display: 'block' }} onClick={() => remove(row)}>
      delete
    </button>
  ))
}

test.each([
  ['a page', () => <button style={full} onClick={opensPage} />, []],
  ['another meaning of the button', () => <Steps words={['next', 'submit']} />, ['next']],
  ['another state of the button', () => <Steps words={['like', 'like']} pressed />, ['like']],
  ['the next row', () => <Rows />, ['first']],
  ['the same button', () => <Steps words={['9999', '1.0万']} />, ['9999', '1.0万']],
])('of two quick taps, the second reaches %s only if it was there', async (_, view, taps) => {
  seen.mockClear()
  await show(view())
  await tapTwice({ x: 180, y: 100 })
  expect(seen.mock.calls.flat()).toEqual(taps)
  // By then the user has seen what came.
  await tapTwice({ x: 180, y: 100 }, 400)
  expect(seen.mock.calls.length).toBeGreaterThan(taps.length)
})

test('two quick taps beside a dialog close it once, and two that open it leave it open', async () => {
  await show(<button style={full} onClick={opensDialog} />)
  opensDialog()
  for (const left of [1, 2]) {
    await vi.waitFor(() =>
      expect(QvNavigator.layers.every(({ arrived, leaving }) => arrived && !leaving)).toBe(true),
    )
    await new Promise((done) => setTimeout(done, 400))
    await tapTwice({ x: 180, y: 100 })
    expect(QvNavigator.stack).toHaveLength(left)
  }
})
