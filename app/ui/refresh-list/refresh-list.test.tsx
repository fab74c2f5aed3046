import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'
import { Picture } from '../picture.tsx'
import { QvRefreshController } from './refresh-controller.ts'
import { QvRefreshList } from './refresh-list.tsx'

const row = (index: number) => <div style={{ height: 50 }}>row {index}</div>
const idle = () => vi.waitFor(() => expect(scroller().style.translate).toBe(''))
const scroller = () => [...document.querySelectorAll<HTMLElement>('*')].find(isScroller)!
const isScroller = (element: Element) => getComputedStyle(element).overflowY === 'auto'

async function pull(x: number, y: number) {
  const finger = await touch(100, 300)
  await finger.move(x, y)
  return finger
}

test('a pull of twice the trigger’s height refreshes, a little less only closes the header', async () => {
  const onRefresh = vi.fn(async () => {})
  const states = new Set<string>()
  const noted = (state: string) => void states.add(state)
  await show(<QvRefreshList onRefresh={onRefresh} headerBuilder={noted} itemCount={50} itemBuilder={row} />)
  await (await pull(0, 159)).lift()
  await idle()
  expect(onRefresh).not.toHaveBeenCalled()

  await (await pull(0, 160)).lift()
  await vi.waitFor(() => expect([...states]).toContain('done'))
  await idle()
  expect(onRefresh).toHaveBeenCalledOnce()

  await (await pull(0, 300)).cancel()
  await idle()
  expect(onRefresh).toHaveBeenCalledOnce()
})

test('the way back up closes the header first, then scrolls the list', async () => {
  await show(<QvRefreshList onRefresh={async () => {}} itemCount={50} itemBuilder={row} />)
  const finger = await pull(0, 440)
  expect(scroller().style.translate).toBe('0px 200px')
  await finger.move(0, -150)
  expect(scroller().style.translate).toBe('0px 50px')
  await finger.move(0, -250, 20)
  expect(scroller().style.translate).toBe('')
  await finger.lift()
  expect(scroller().scrollTop).toBeGreaterThan(100)
})

test('a list that was scrolled comes to its top before a pull counts', async () => {
  const onRefresh = vi.fn(async () => {})
  await show(<QvRefreshList onRefresh={onRefresh} itemCount={50} itemBuilder={row} />)
  scroller().scrollTop = 200
  await (await pull(0, 260)).lift()
  await idle()
  expect(scroller().scrollTop).toBe(0)
  expect(onRefresh).not.toHaveBeenCalled()
})

test('a swipe sideways turns the page, before and during a refresh, and a drag down doesn’t', async () => {
  const refreshed = Promise.withResolvers<void>()
  const list = <QvRefreshList onRefresh={() => refreshed.promise} itemCount={50} itemBuilder={row} />
  const box = await show(
    <div
      data-pager
      style={{ display: 'flex', height: '100%', overflowX: 'auto', scrollSnapType: 'x mandatory' }}
    >
      {[1, 2, 3].map((n) => (
        <div
          key={n}
          style={{ flex: 'none', width: '100%', scrollSnapAlign: 'start', scrollSnapStop: 'always' }}
        >
          {list}
        </div>
      ))}
    </div>,
  )
  const pager = box.querySelector('[data-pager]')!
  const pageIs = (n: number) => vi.waitFor(() => expect(pager.scrollLeft).toBe(n * 375))

  const swipe = await pull(-20, 10)
  await swipe.move(-230, 150)
  expect(document.body.textContent).not.toContain('刷新')
  await swipe.lift()
  await pageIs(1)

  await (await pull(10, 200)).lift()
  await expect.element(page.getByText('刷新中...')).toBeVisible()
  const drag = await pull(0, -150)
  await drag.lift()
  expect([...document.querySelectorAll('*')].some(({ scrollTop }) => scrollTop)).toBe(false)
  await pageIs(1)
  await (await pull(-250, 0)).lift()
  await pageIs(2)
  refreshed.resolve()
})

test.for<[string, () => unknown]>([
  ['answers that it failed', async () => 'failed'],
  ['throws', async () => Promise.reject(new Error('no network'))],
])('a refresh that %s is not called done', async ([, onRefresh]) => {
  const states = new Set<string>()
  const noted = (state: string) => void states.add(state)
  await show(<QvRefreshList onRefresh={onRefresh} headerBuilder={noted} itemCount={50} itemBuilder={row} />)
  await (await pull(0, 200)).lift()
  await idle()
  expect([...states]).toEqual(['pulling', 'readyToRefresh', 'refreshing'])
})

test('the end of the list loads more; a failed page is tried again by a tap only', async () => {
  const results: QvLoadResult[] = ['success', 'failed', 'noMore']
  const onLoadMore = vi.fn(async () => results.shift()!)
  await show(<QvRefreshList onLoadMore={onLoadMore} itemCount={50} itemBuilder={row} />)
  const toEnd = async () => {
    scroller().scrollTop = 0
    await new Promise((done) => setTimeout(done, 150))
    scroller().scrollTop = 99_999
    await new Promise((done) => setTimeout(done, 150))
  }
  await toEnd()
  await vi.waitFor(() => expect(onLoadMore).toHaveBeenCalledTimes(1))
  await vi.waitFor(async () => {
    await toEnd()
    expect(onLoadMore).toHaveBeenCalledTimes(2)
  })
  await toEnd()
  expect(onLoadMore).toHaveBeenCalledTimes(2)
  await page.getByText('加载失败，点击重试').click()
  expect(onLoadMore).toHaveBeenCalledTimes(3)
  await toEnd()
  expect(onLoadMore).toHaveBeenCalledTimes(3)
})

test('the next page is not asked for while the rows of the last one are still being drawn', async () => {
  const asked: number[] = []
  const onLoadMore = async () => {
    asked.push(performance.now())
    return 'success' as const
  }
  await show(<QvRefreshList onLoadMore={onLoadMore} itemCount={50} itemBuilder={row} />)
  while (asked.length < 2) {
    scroller().scrollBy(0, -30)
    await nextFrame()
    scroller().scrollTop = 99_999
    await nextFrame()
  }
  expect(asked[1]! - asked[0]!).toBeGreaterThan(290)
})

test('a page that answers after a refresh has begun no longer counts, and the controller ends the refresh', async () => {
  const controller = new QvRefreshController()
  const late = Promise.withResolvers<QvLoadResult>()
  const onLoadMore = vi.fn(() => late.promise)
  await show(
    <QvRefreshList
      controller={controller}
      onRefresh={() => {}}
      onLoadMore={onLoadMore}
      itemCount={50}
      itemBuilder={row}
    />,
  )
  scroller().scrollTop = 99_999
  await expect.element(page.getByText('加载中...')).toBeInTheDocument()
  scroller().scrollTop = 0
  await (await pull(0, 200)).lift()
  await expect.element(page.getByText('刷新中...')).toBeVisible()
  late.resolve('failed')
  await new Promise((done) => setTimeout(done, 400))
  expect(document.body.textContent).toContain('刷新中...')
  expect(document.body.textContent).not.toContain('加载失败')
  controller.finishRefresh()
  await idle()
  scroller().scrollTop = 99_999
  await vi.waitFor(() => expect(onLoadMore).toHaveBeenCalledTimes(2))
})

test('rows that don’t fill the view offer the next page themselves', async () => {
  const onLoadMore = vi.fn(async () => 'success' as const)
  await show(<QvRefreshList manualLoadWhenShort onLoadMore={onLoadMore} itemCount={2} itemBuilder={row} />)
  await page.getByText('加载更多').click()
  expect(onLoadMore).toHaveBeenCalledOnce()
})

test('a list that is built anew shows the row where it was left', async () => {
  const tall = (index: number) => <div style={{ height: 60 + (index % 7) * 30 }}>row {index}</div>
  const Page = () => {
    const [shown, setShown] = useState(true)
    return (
      <>
        <button style={{ position: 'absolute', zIndex: 1 }} onClick={() => setShown(!shown)}>
          switch
        </button>
        {shown && <QvRefreshList storageKey="list" itemCount={300} itemBuilder={tall} />}
      </>
    )
  }
  await show(<Page />)
  // The rows that a leap passes have never been drawn: how high they are is a guess.
  scroller().scrollTop = 17_500
  const rowInView = () => document.elementFromPoint(200, 400)?.textContent
  await vi.waitFor(() => expect(rowInView()).toMatch(/^row \d+$/))
  const left = rowInView()
  await page.getByText('switch').click()
  await page.getByText('switch').click()
  await vi.waitFor(() => expect(rowInView()).toMatch(/^row \d+$/))
  expect(rowInView()).toBe(left)
})

test('a long list gives up its far rows, and has them back in their places after a leap', async () => {
  const tall = (index: number) => <div style={{ height: 60 + (index % 7) * 30 }}>row {index}</div>
  await show(<QvRefreshList itemCount={300} itemBuilder={tall} />)
  const rowInView = () => document.elementFromPoint(200, 400)?.textContent
  const go = async (steps: number) => {
    for (let step = 0; step < steps; step++) {
      scroller().scrollBy(0, 500)
      await nextFrame()
      await nextFrame()
    }
    await vi.waitFor(() => expect(rowInView()).toMatch(/^row \d+$/))
  }
  await go(8)
  const [place, row] = [scroller().scrollTop, rowInView()!]
  await go(36)
  await expect.element(page.getByText(row, { exact: true })).not.toBeInTheDocument()
  scroller().scrollTo(0, place)
  await vi.waitFor(() => expect(rowInView()).toBe(row))
  await go(0)
  expect(scroller().scrollTop).toBe(place)
})

test('a refresh asks again for a picture that was given up', async () => {
  const source = '/pictures/harbour/given-up/300x200.jpg'
  await fetch('/api/studio/settings', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ troubles: [{ path: source, status: 503, times: 4 }] }),
  })
  const onLoad = vi.fn()
  const picture = () => <Picture source={source} instead="lost" onLoad={onLoad} />
  await show(<QvRefreshList onRefresh={async () => {}} itemCount={1} itemBuilder={picture} />)
  await expect.element(page.getByText('lost')).toBeVisible()
  await (await pull(0, 200)).lift()
  await vi.waitFor(() => expect(onLoad).toHaveBeenCalled())
})
