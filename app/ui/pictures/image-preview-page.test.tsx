/*
 * Opens the preview by its route in a small app and watches where the pictures come to rest.
 * Positions are measured on the `img` elements themselves, so they include both the turning of
 * pages and the zoom. Since both glide, nearly every check waits instead of measuring once.
 */
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { pictureFile } from '../../../tests/album.ts'
import { showApp } from '../../../tests/show.tsx'
import { pinch, touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Files } from '../../phone/files.ts'
import { FeedImagePreviewPage } from './image-preview-page.tsx'

const urls = ['/pictures/harbour/1/600x400.jpg', 'temp/to preview.jpg', 'assets/app/splash_welcome_full.png']
const picture = (number: number) => page.getByAltText(`第 ${number} 张图片`).element() as HTMLImageElement
const box = (number: number) => picture(number).getBoundingClientRect()

/**
 * Three things at once: the page has stopped at the left edge, the picture fills the width of 375
 * at zoom 1, and it has loaded, as it is transparent until then.
 */
const shows = (number: number) =>
  vi.waitFor(() =>
    expect([box(number).left, box(number).width, picture(number).style.opacity]).toEqual([0, 375, '1']),
  )

async function openPreview(args: unknown) {
  await Files.write(urls[1]!, await pictureFile(600, 400))
  await showApp([
    { name: '/', page: () => null },
    { name: '/preview', page: FeedImagePreviewPage },
  ])
  void QvNavigator.push('/preview', args)
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
}

async function swipeLeft() {
  const finger = await touch(340, 400)
  await finger.move(-280, 0)
  await finger.lift()
}

// Indexes count from 0 and pictures from 1. One beyond either end is drawn to the nearest picture,
// and a string is no integer, so it counts as 0.
test.each([
  [1, 2],
  [5, 3],
  [-1, 1],
  ['2', 1],
])('the index %j opens picture %i', async (initialIndex, number) => {
  await openPreview({ urls, initialIndex })
  await shows(number)
})

test('without pictures it says so', async () => {
  await openPreview('nonsense')
  await expect.element(page.getByText('暂无图片')).toBeVisible()
})

test('a picture that fails leaves the others in reach', async () => {
  await openPreview({ urls: ['temp/nowhere.png', ...urls] })
  await expect.element(page.getByRole('img', { name: '图片加载失败' })).toBeVisible()
  await swipeLeft()
  await shows(2)
})

test('the arrows of a keyboard turn one picture after the other, and back', async () => {
  await openPreview({ urls })
  await userEvent.keyboard('{ArrowRight}{ArrowRight}')
  await shows(3)
  await userEvent.keyboard('{ArrowLeft}')
  await shows(2)
})

test('a pinch springs back to its limits, and a finger moves an enlarged picture, not the pages', async () => {
  await openPreview({ urls })
  await shows(1)
  await pinch(187, 430, 40, 300)
  // The fingers ask for 300 / 40 = 7.5, but on release the zoom falls back to 3.
  await vi.waitFor(() => expect(box(1).width).toBeCloseTo(3 * 375))
  await swipeLeft()
  await swipeLeft()
  // At 3 × 375 = 1125 the picture can move (1125 - 375) / 2 = 375 from the middle. Two swipes of
  // 280 pass that, so it stops with its right edge at the view's.
  await vi.waitFor(() => expect(box(1).right).toBeCloseTo(375))
  await pinch(187, 430, 300, 40)
  await vi.waitFor(() => expect(box(1).width).toBeCloseTo(0.9 * 375))
  // At 0.9 the picture no longer counts as enlarged, so the same swipe now turns the page.
  await swipeLeft()
  await shows(2)
  await vi.waitFor(() => expect(picture(1).style.transform).toContain('scale(1)'))
})
