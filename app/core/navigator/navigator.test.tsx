import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from './navigator.ts'
import { useBackGuard, useLayer } from './navigator-view.tsx'
import { followSystemBack } from './system-back.ts'

const opens = (name: string) => () => void QvNavigator.push(name)

const Root = () => (
  <div style={{ height: 400, overflow: 'auto' }} data-testid="list">
    <button onClick={opens('/a')}>open a</button>
    <button onClick={opens('/b')}>open b</button>
    <div style={{ height: 2000 }} />
  </div>
)
const A = () => <button onClick={() => QvNavigator.pop('from a')}>close a</button>
const B = () => {
  const { arguments: argument } = useLayer()
  useBackGuard(() => argument === 'stay')
  return <p>page b</p>
}

const routes = [
  { name: '/', page: Root },
  { name: '/a', page: A },
  { name: '/b', page: B },
]

const names = () => QvNavigator.pages.map((layer) => layer.name).join(' ')

test('a page hands back its result and leaves the one beneath as it was', async () => {
  await showApp(routes)
  const list = page.getByTestId('list').element()
  list.scrollTop = 300
  const result = QvNavigator.push('/a')
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  await userEvent.click(page.getByText('close a'))
  expect(await result).toBe('from a')
  await vi.waitFor(() => expect(document.querySelector('[data-route="/a"]')).toBeNull())
  expect(list.scrollTop).toBe(300)
})

test('a back in the middle of the way in turns the page around', async () => {
  await showApp(routes)
  void QvNavigator.push('/a')
  await new Promise((done) => setTimeout(done, 100))
  QvNavigator.maybePop()
  QvNavigator.maybePop()
  expect(names()).toBe('/')
  await vi.waitFor(() => expect(QvNavigator.layers).toHaveLength(1))
  void QvNavigator.push('/a')
  expect(names()).toBe('/ /a')
})

test('the browser’s back asks the page on top and never leaves the app', async () => {
  followSystemBack()
  /** Waits for the step forward too. */
  const back = () =>
    new Promise<void>((done) => {
      const stepped = ({ state }: PopStateEvent) => {
        if (state.level < 2) return
        removeEventListener('popstate', stepped)
        done()
      }
      addEventListener('popstate', stepped)
      history.back()
    })
  await showApp(routes)
  void QvNavigator.push('/a')
  void QvNavigator.push('/b', 'stay')
  const start = location.href
  for (const left of ['/ /a /b', '/ /a /b']) {
    await back()
    expect(names()).toBe(left)
  }
  QvNavigator.pop()
  await back()
  expect(names()).toBe('/')
  await back()
  expect(names()).toBe('/')

  // Two quick ones count as two.
  for (const name of ['/a', '/b', '/a']) void QvNavigator.push(name)
  history.back()
  history.back()
  await vi.waitFor(() => expect([names(), history.state.level]).toEqual(['/ /a', 2]))
  expect(location.href).toBe(start)
})

test('an overlay goes first and answers nothing when it is dismissed', async () => {
  await showApp(routes)
  void QvNavigator.push('/a')
  const answer = QvNavigator.overlay(() => <p>question</p>, {
    barrier: { color: '#0008', dismissible: true },
  })
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  document.elementFromPoint(180, 700)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  expect(await answer).toBeUndefined()
  expect(names()).toBe('/ /a')
})

test('switching the tab comes back to the root from any depth', async () => {
  await showApp(routes)
  void QvNavigator.push('/a')
  void QvNavigator.push('/b')
  QvNavigator.switchTab(3)
  expect([names(), QvNavigator.mainTabIndex]).toEqual(['/', 3])
  QvNavigator.back(500)
  expect(names()).toBe('/')
})

test('a page without a name can be replaced, and the way back skips it', async () => {
  await showApp(routes)
  const step = QvNavigator.pushPage(<p>a step</p>)
  await expect.element(page.getByText('a step')).toBeVisible()
  void QvNavigator.replace(QvNavigator.top!, () => QvNavigator.push('/a'))
  await step
  expect(names()).toBe('/ /a')
  // Nothing opens, so nothing is taken away.
  await QvNavigator.replace(QvNavigator.top!, () => QvNavigator.push('/a'))
  expect(names()).toBe('/ /a')
})

test('going back to a named page closes all above it, and nothing where there is none', async () => {
  await showApp(routes)
  void QvNavigator.push('/a')
  const above = [QvNavigator.pushPage(<p>a step</p>), QvNavigator.overlay(() => <p>a sheet</p>)]
  expect([QvNavigator.backTo('/b'), QvNavigator.stack.length]).toEqual([false, 4])
  expect([QvNavigator.backTo('/a'), QvNavigator.stack.length, names()]).toEqual([true, 2, '/ /a'])
  await Promise.all(above)
})
