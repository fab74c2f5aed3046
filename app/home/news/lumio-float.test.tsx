/*
 * Plays through the life of the floating figure in a real layout: a finger scrolls the list, the
 * figure slides out, returns after the finger lifts, and opens the chat. Positions are polled,
 * since the slide takes time.
 */
import { createRef } from 'react'
import { expect, test } from 'vitest'
import { showApp } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { HomeLumioFloat } from './lumio-float.tsx'

test('Lumio gives way to a scrolling list, comes back, and opens the chat once', async () => {
  const scroller = createRef<HTMLDivElement>()
  const Home = () => (
    <>
      <div ref={scroller} style={{ height: '100%', overflow: 'auto' }}>
        <div style={{ height: 3000 }} />
      </div>
      <HomeLumioFloat scroller={scroller} />
    </>
  )
  const box = await showApp([
    { name: '/', page: Home },
    { name: '/ai-assistant', page: () => null },
  ])
  const find = () => box.querySelector<HTMLElement>('[aria-label=Lumio]')
  await expect.poll(find).not.toBeNull()
  const figure = find()!

  const finger = await touch(180, 500)
  await finger.move(0, -200)
  await expect.poll(() => figure.getBoundingClientRect().left).toBeGreaterThan(375)
  // The click reaches the button even off the screen. Its handler measures the slide and, beyond
  // 34 pixels, doesn't navigate.
  figure.click()
  expect(QvNavigator.currentRoute).toBe('/')
  await finger.lift()
  await expect.poll(() => figure.getBoundingClientRect().right).toBe(361)

  // Both clicks come before the figure can disappear, yet just one chat page may be pushed.
  figure.click()
  figure.click()
  expect(QvNavigator.pages.map(({ name }) => name)).toEqual(['/', '/ai-assistant'])
  await expect.poll(find).toBeNull()
})
