import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from './navigator.ts'

/** Its heading comes with the first press, as from a slow server; each press draws another one. */
function Slow() {
  const [title, setTitle] = useState(0)
  return (
    <>
      <h1 key={title}>{title === 2 ? <img alt="第二条" /> : ['', '第一条', '', '第三条'][title]}</h1>
      <button onClick={() => setTitle(title + 1)}>下一条</button>
    </>
  )
}

const routes = [
  { name: '/', page: () => <button>打开</button> },
  { name: '/slow', page: Slow },
]
const focused = () => document.activeElement!

test('a page is introduced by its heading, once that is there, and the browser’s title follows it', async () => {
  await showApp(routes)
  const opener = page.getByText('打开').element() as HTMLElement
  opener.focus()
  void QvNavigator.push('/slow')
  await vi.waitFor(() => expect(focused().matches('[data-route="/slow"] *')).toBe(true))
  const next = page.getByText('下一条').element() as HTMLElement
  next.click()
  await vi.waitFor(() => expect([focused().textContent, document.title]).toEqual(['第一条', '第一条']))
  next.click()
  await vi.waitFor(() => expect(document.title).toBe('第二条'))
  expect(focused().tagName).toBe('H1')

  // Who has gone on isn't called back.
  next.focus()
  next.click()
  await vi.waitFor(() => expect(document.title).toBe('第三条'))
  expect(focused()).toBe(next)
  QvNavigator.pop()
  await vi.waitFor(() => expect([focused(), document.title]).toEqual([opener, 'Tidewell']))
})

test.each([
  ['heading', 'h2'],
  ['choices', 'button'],
] as const)('a dialog without a name gets that of its %s, and Escape closes it alone', async (_, Tag) => {
  const name = '退出圈子'
  await showApp(routes)
  void QvNavigator.push('/slow')
  const answer = QvNavigator.overlay(() => (
    <div role="dialog">
      <Tag>{name}</Tag>
    </div>
  ))
  await vi.waitFor(() => expect(focused()).toBe(page.getByRole('dialog', { name }).element()))
  await userEvent.keyboard('{Escape}')
  expect(await answer).toBeUndefined()
  await userEvent.keyboard('{Escape}')
  expect(QvNavigator.pages).toHaveLength(2)
})
