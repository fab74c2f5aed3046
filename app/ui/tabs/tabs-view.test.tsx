import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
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
      <button>first in {index}</button>
      <div data-testid="row" style={{ overflow: 'auto' }}>
        <button style={{ width: '120%' }}>long row</button>
      </div>
      <div style={{ height: 3000 }}>page {index}</div>
    </div>
  )
}

const count = observable.box(8)
const reported = vi.fn()

const Channels = observer(function Channels(props: {
  controller: QvTabsController
  view?: Ref<QvTabsViewState>
}) {
  const { controller, view } = props
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%', background: '#1d5fb8' }}>
      <QvTabs
        tabs={Array.from({ length: count.get() }, (_, i) => `tab ${i}`)}
        labelOf={String}
        controller={controller}
        onChanged={reported}
        onMenuTap={() => {}}
      />
      <QvTabsView
        ref={view}
        controller={controller}
        itemCount={count.get()}
        itemBuilder={(i) => <Page index={i} />}
      />
    </div>
  )
})

async function open(view?: Ref<QvTabsViewState>) {
  told = []
  count.set(8)
  reported.mockClear()
  const controller = new QvTabsController()
  await show(<Channels controller={controller} view={view} />)
  await vi.waitFor(() => expect(told).toEqual([0]))
  return controller
}

const pageBox = (index: number) => document.querySelector(`[data-testid="page ${index}"]`)
const shownPage = () =>
  document.elementFromPoint(180, 400)?.closest('[data-testid]')?.getAttribute('data-testid')

async function settled(index: number) {
  await vi.waitFor(() => expect(pageBox(index)?.getBoundingClientRect().left).toBeCloseTo(0), 3000)
}

/** Enough for the browser to measure, snap and tell of it. */
async function someFrames() {
  for (let frame = 0; frame < 3; frame++) await nextFrame()
}

async function flick(dx: number, dy = 0) {
  await (await touch(190 - dx / 2, 400 - dy / 2)).flick(dx, dy)
}

// Before any swipe: while the browser believes one under way, it snaps nothing again.
test('a page that moves to another place is still where its reader left it', async () => {
  const order = observable([0, 1, 2], { deep: false })
  const controller = new QvTabsController()
  const Pager = observer(() => {
    const pages = order.map((index) => <Page key={`page ${index}`} index={index} />)
    return <QvTabsView controller={controller} itemCount={pages.length} itemBuilder={(i) => pages[i]} />
  })
  await show(<Pager />)
  const read = page.getByTestId('page 0').element()
  read.scrollTop = 500
  await someFrames()
  order.replace([2, 1, 0])
  controller.select(2)
  await someFrames()
  expect(read.getBoundingClientRect()).toMatchObject({ left: 0, width: 375 })
  expect([read.scrollTop, controller.index]).toEqual([500, 2])
  expect(page.getByTestId('page 2').query()).toBeNull()

  // Where the selection stays, another page takes the place.
  order.replace([0, 2, 1])
  await someFrames()
  expect([controller.index, shownPage()]).toEqual([2, 'page 1'])
})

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
  const rest = new Promise((scrolled) => pageBox(0)!.addEventListener('scrollend', scrolled, { once: true }))
  await flick(-70, -200)
  await rest
  expect(pageBox(0)!.scrollTop).toBeGreaterThan(100)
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
  count.set(4)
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

test('the bar and the selection follow the finger, also back again', async () => {
  await open()
  const bar = document.querySelector('[role=tablist] > i')!
  const middle = (element: Element) => {
    const { left, width } = element.getBoundingClientRect()
    return left + width / 2
  }
  const labelOf = (index: number) => document.querySelectorAll('[role=tab]')[index]!.firstElementChild!
  const start = middle(bar)
  expect(start).toBeCloseTo(middle(labelOf(0)), 0)
  const finger = await touch(300, 400)
  await finger.move(-115, 0)
  await vi.waitFor(() => expect(middle(bar)).toBeGreaterThan(start + 10))
  expect(reported).not.toHaveBeenCalled()
  await finger.move(-135, 0)
  await vi.waitFor(() => expect(reported).toHaveBeenLastCalledWith(1, undefined))
  await finger.move(190, 0)
  await vi.waitFor(() => expect(reported).toHaveBeenLastCalledWith(0, undefined))
  await finger.lift()
  await vi.waitFor(() => expect(middle(bar)).toBeCloseTo(start, 0))
  expect(reported).toHaveBeenCalledTimes(2)
  expect(told).toEqual([0, 1, 0])
})

test('arrows select tabs in the strip, and in a page scroll its rows, never the pager', async () => {
  const controller = await open()
  await userEvent.keyboard('{Tab}{ArrowRight}{ArrowRight}')
  await settled(2)
  expect([controller.index, document.activeElement?.textContent]).toEqual([2, 'tab 2'])
  // The other tabs are passed, and so is the menu.
  await userEvent.keyboard('{Tab}{Tab}')
  expect(document.activeElement?.textContent).toBe('first in 2')
  await userEvent.keyboard('{ArrowRight}{Tab}{ArrowRight}')
  const row = page.getByTestId('page 2').getByTestId('row').element()
  await vi.waitFor(() => expect(row.scrollLeft).toBeGreaterThan(0))
  for (let times = 0; times < 5; times++) {
    await userEvent.keyboard('{ArrowRight}')
    await someFrames()
  }
  expect([controller.index, shownPage()]).toEqual([2, 'page 2'])
})
