import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { SortableTileGrid } from './sortable-tile-grid.tsx'

// A finger rests as long as the test says, however busy the machine is.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }))
afterEach(() => void vi.useRealTimers())

const letters = [...'abcdefghijk']

/** Eleven tiles in a page that scrolls; the first and the seventh are fixed. */
async function showGrid() {
  const onTap = vi.fn()
  const Page = () => {
    const [items, setItems] = useState(letters)
    return (
      <div data-page style={{ height: 300, overflow: 'auto' }}>
        <SortableTileGrid
          items={items}
          idOf={String}
          isFixed={(item) => 'ag'.includes(item)}
          onHold={() => {}}
          onReorder={setItems}
        >
          {(item) => (
            <button style={{ width: '100%', height: '100%' }} onClick={() => onTap(item)}>
              {item}
            </button>
          )}
        </SortableTileGrid>
        <div style={{ height: 1000 }} />
      </div>
    )
  }
  const box = await show(<Page />)
  const tile = (letter: string) =>
    [...box.querySelectorAll('li')].find((li) => li.textContent![0] === letter)!
  const middle = (letter: string) => {
    const { x, y, width, height } = tile(letter).getBoundingClientRect()
    return [x + width / 2, y + height / 2] as const
  }
  const order = () => [...box.querySelectorAll('li')].map((li) => li.textContent![0]).join('')
  return { onTap, tile, middle, order, page: box.querySelector('[data-page]')! }
}

test.each([
  ['b', 'h', 'acdefhgbijk'],
  ['k', 'b', 'akbcdegfhij'],
  ['b', 'g', 'abcdefghijk'],
  ['a', 'e', 'abcdefghijk'],
])('%s dropped on %s gives %s', async (from, to, expected) => {
  const { middle, order, onTap, page } = await showGrid()
  const [x, y] = middle(from)
  const [toX, toY] = middle(to)
  const finger = await touch(x, y)
  await nextFrame()
  vi.advanceTimersByTime(120)
  await finger.move(toX - x, toY - y)
  await nextFrame()
  await finger.lift()
  await nextFrame()
  expect(order()).toBe(expected)
  expect([page.scrollTop, onTap.mock.calls.length]).toEqual([0, 0])
})

test('a quick finger taps or scrolls the page, and lifts nothing', async () => {
  const { middle, order, onTap, page } = await showGrid()
  const tap = await touch(...middle('c'))
  await tap.lift()
  await vi.waitFor(() => expect(onTap).toHaveBeenCalledExactlyOnceWith('c'))
  const swipe = await touch(...middle('j'))
  await swipe.move(0, -60, 3)
  await swipe.lift()
  await vi.waitFor(() => expect(page.scrollTop).toBeGreaterThan(20))
  expect(order()).toBe(letters.join(''))
})

test('the arrow keys move a tile past fixed ones and keep it focused', async () => {
  const { tile, order } = await showGrid()
  tile('f').querySelector('button')!.focus()
  await userEvent.keyboard('{ArrowRight}')
  expect(order()).toBe('abcdehgfijk')
  await userEvent.keyboard('{ArrowUp}{ArrowLeft}')
  expect(order()).toBe('abfcdeghijk')
})
