import { expect, test } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { ChatScroll } from './chat-scroll.ts'

test('a growing chat doesn’t pull away from under a finger, and stays where it was dragged to', async () => {
  const scroll = new ChatScroll()
  const box = await show(
    <div role="log" ref={(list) => scroll.attach(list!)} style={{ height: 600, overflow: 'auto' }}>
      <div />
    </div>,
  )
  await expect.poll(() => box.querySelector('[role=log]')).not.toBeNull()
  const list = box.querySelector('[role=log]')!
  const growTo = (height: number) => {
    list.querySelector('div')!.style.height = `${height}px`
    return nextFrame()
  }
  scroll.followBottom()
  await growTo(2000)
  expect([list.scrollTop, scroll.jumpVisible]).toEqual([1400, false])

  const finger = await touch(180, 200)
  await finger.move(0, 40)
  await growTo(2010)
  expect(list.scrollTop).toBeLessThan(1400)
  await finger.move(0, 200)
  await finger.lift()
  await growTo(3000)
  expect(list.scrollTop).toBeLessThan(1300)
  expect(scroll.jumpVisible).toBe(true)
})
