/*
 * Drives the draggable button with touches in a browser and reads its place from the screen.
 * `showFab` builds the page and returns the tap mock, the rounded place and a drag that ends only
 * when the button has settled. The expected figures fit a page of 375 × 812.
 */
import { expect, test, vi } from 'vitest'
import { nextFrame, show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvDraggableFab } from './draggable-fab.tsx'

async function showFab() {
  const onTap = vi.fn()
  const box = await show(
    <div style={{ height: '100%', overflow: 'auto' }}>
      <div style={{ height: 2000 }} />
      <div style={{ position: 'absolute', inset: 0, pointerEvents: 'none' }}>
        <QvDraggableFab onTap={onTap} bottomMargin={20}>
          <div style={{ width: 60, height: 60 }} />
        </QvDraggableFab>
      </div>
    </div>,
  )
  await nextFrame()
  const button = box.querySelector('button')!
  const place = () => {
    const { x, y } = button.getBoundingClientRect()
    return [Math.round(x), Math.round(y)]
  }
  async function dragBy(...ways: [number, number][]) {
    const [x = 0, y = 0] = place()
    // The finger lands in the middle of the button, which is 60 wide and high.
    const finger = await touch(x + 30, y + 30)
    for (const [dx, dy] of ways) await finger.move(dx, dy)
    await finger.lift()
    await nextFrame()
    // Otherwise the place would be read while the button is still gliding to its side.
    await Promise.all(button.getAnimations().map((glide) => glide.finished))
  }
  return { onTap, place, dragBy }
}

test('the button is dragged over the page and settles at the nearer side', async () => {
  const { onTap, place, dragBy } = await showFab()
  // 16 pixels from the right edge gives 375 - 60 - 16 = 299, and the bottom margin gives 812 - 60
  // - 20 = 732.
  expect(place()).toEqual([299, 732])
  // Its middle lies one pixel left of the page's middle.
  await dragBy([-142.5, -300])
  expect(place()).toEqual([16, 432])
  // This brings the middle to 16 + 30 + 141.5 = 187.5, exactly half of 375, and the tie goes to
  // the right.
  await dragBy([141.5, 0])
  expect(place()).toEqual([299, 432])
  // Too far down stops at the bottom margin; too far up, below, stops at 0.
  await dragBy([30, 500])
  expect(place()).toEqual([299, 732])
  await dragBy([-60, -900])
  expect(place()).toEqual([299, 0])
  expect(onTap).not.toHaveBeenCalled()
})

test('a keyboard lifts the button only for as long as it is there', async () => {
  const { place, dragBy } = await showFab()
  const keyboard = async (height: number) => {
    // Raises the bottom of the layer that holds the button: with 300 the lowest place is 812 - 300
    // - 60 - 20 = 432.
    document.querySelector<HTMLElement>('[style*=pointer-events]')!.style.bottom = `${height}px`
    await nextFrame()
    await nextFrame()
  }
  await keyboard(300)
  expect(place()).toEqual([299, 432])
  // A touch that doesn't move must not turn the lifted place into the chosen one.
  await dragBy([0, 0])
  await keyboard(0)
  expect(place()).toEqual([299, 732])
  // Now 632 is the chosen place; the keyboard pushes the button up to 432, and it returns once
  // there is room.
  await dragBy([0, -100])
  await keyboard(300)
  await keyboard(0)
  expect(place()).toEqual([299, 632])
})

test('a short way is a tap, also when the finger wanders; a longer one is none, also when it comes back', async () => {
  const { onTap, place, dragBy } = await showFab()
  await dragBy([-15, 0], [15, 0])
  expect([onTap.mock.calls.length, ...place()]).toEqual([1, 299, 732])
  // 40 pixels out is too far for a tap, so the count stays at 1 though the finger ends where it
  // began.
  await dragBy([-40, 0], [40, 0])
  expect([onTap.mock.calls.length, ...place()]).toEqual([1, 299, 732])
})
