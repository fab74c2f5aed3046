import { useState, type Ref } from 'react'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { usePageBecameActive } from './tabs-page-scope.ts'
import { QvTabsController } from './tabs-controller.ts'
import { QvTabsView, type QvTabsViewState } from './tabs-view.tsx'
import { QvTabs } from './tabs.tsx'

let told: number[] = []

function Page({ index }: { index: number }) {
  usePageBecameActive(() => told.push(index))
  return (
    <div data-testid={`page ${index}`} style={{ height: '100%', overflow: 'auto' }}>
      <div style={{ height: 3000 }}>page {index}</div>
    </div>
  )
}

let setCount: (count: number) => void

function Channels({ controller, ref }: { controller: QvTabsController; ref?: Ref<QvTabsViewState> }) {
  const [count, set] = useState(8)
  setCount = set
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%', background: '#1d5fb8' }}>
      <QvTabs
        tabs={Array.from({ length: count }, (_, i) => `tab ${i}`)}
        labelOf={String}
        controller={controller}
        onChanged={() => {}}
        onMenuTap={() => {}}
      />
      <QvTabsView
        ref={ref}
        controller={controller}
        itemCount={count}
        itemBuilder={(i) => <Page index={i} />}
      />
    </div>
  )
}

async function open(ref?: Ref<QvTabsViewState>) {
  told = []
  const controller = new QvTabsController()
  await show(<Channels controller={controller} ref={ref} />)
  await vi.waitFor(() => expect(told).toEqual([0]))
  return controller
}

const pageBox = (index: number) => document.querySelector(`[data-testid="page ${index}"]`)
const shownPage = () =>
  document.elementFromPoint(180, 400)?.closest('[data-testid]')?.getAttribute('data-testid')

async function settled(index: number) {
  await vi.waitFor(() => expect(pageBox(index)?.getBoundingClientRect().left).toBeCloseTo(0), 3000)
}

async function flick(dx: number, dy = 0) {
  const finger = await touch(190 - dx / 2, 400 - dy / 2)
  await finger.move(dx, dy, 6)
  await finger.lift()
}

test('each flick goes one page on, and only the pages it reaches are built and told', async () => {
  const controller = await open()
  for (const next of [1, 2, 3]) {
    await flick(-240)
    await settled(next)
  }
  expect([controller.index, controller.page]).toEqual([3, 3])
  expect(told).toEqual([0, 1, 2, 3])
  await expect.element(page.getByRole('tab', { name: 'tab 3' })).toHaveAttribute('aria-selected', 'true')
  expect(pageBox(5)).toBeNull()
})

test('a scroll up or down stays on its page, which keeps its place while others show', async () => {
  const controller = await open()
  await flick(-70, -200)
  await vi.waitFor(() => expect(pageBox(0)!.scrollTop).toBeGreaterThan(100))
  expect(controller.page).toBe(0)
  const { scrollTop } = pageBox(0)!
  await flick(-240, -50)
  await settled(1)
  expect(pageBox(1)!.scrollTop).toBe(0)
  controller.select(0)
  await settled(0)
  expect(pageBox(0)!.scrollTop).toBeCloseTo(scrollTop, -2)
})

test('a tab that is tapped while a swipe still settles wins', async () => {
  const controller = await open()
  await flick(-240)
  await vi.waitFor(() => expect(controller.page).toBeGreaterThan(0.5))
  controller.select(5)
  await settled(5)
  await new Promise((done) => setTimeout(done, 600))
  expect([controller.index, controller.page, shownPage()]).toEqual([5, 5, 'page 5'])
  expect(told).toEqual([0, 1, 5])
})

test('fewer pages and another width of the screen keep the selected page in view', async () => {
  const controller = await open()
  controller.select(6)
  await settled(6)
  await page.viewport(520, 812)
  await settled(6)
  await page.viewport(375, 812)
  await settled(6)
  setCount(4)
  await settled(3)
  expect([controller.index, controller.page, shownPage()]).toEqual([3, 3, 'page 3'])
  expect(told).toEqual([0, 6, 3])
})

test('an animated move passes the pages between without telling them', async () => {
  const view: { current: QvTabsViewState | null } = { current: null }
  const controller = await open(view)
  const passed = vi.fn()
  const watch = setInterval(() => passed(controller.page), 5)
  await view.current!.animateToIndex(3)
  clearInterval(watch)
  expect(passed.mock.calls.some(([position]) => position > 0.2 && position < 2.8)).toBe(true)
  expect([controller.page, shownPage()]).toEqual([3, 'page 3'])
  expect(told).toEqual([0, 3])
})
