/*
 * Drives the reader and the catalogue through the real navigator with only their routes
 * registered, and checks the height formula by itself. Most tests open a page without awaiting it,
 * then poll the counter or a button until the page has settled.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { openFlashCatalog, openFlashReader, type FlashcardCollection } from './flash-collection.ts'
import { FlashcardCatalogPage } from './flashcard-catalog-page.tsx'
import { readerStart } from './flashcard-catalog.ts'
import { imageHeight } from './flashcard-pager.ts'
import { FlashcardReaderPage } from './flashcard-reader-page.tsx'

const collectionId = 'selvora_rainforest'
const button = (name: string) => page.getByRole('button', { name, exact: false })
/**
 * Only the showing card's wrapper has `aria-hidden=false`, and the counter is the one span
 * directly inside an article. With no reader open this gives `undefined`, which the first test
 * uses to see that it has closed.
 */
const counter = () => document.querySelector('[aria-hidden=false] article > span')?.textContent

const start = () =>
  showApp([
    { name: '/', page: () => null },
    { name: '/flashcard-reader', page: FlashcardReaderPage },
    { name: '/flashcard-catalog', page: FlashcardCatalogPage },
  ])

test('cards turn by arrow and by finger, and the reader resumes where it was left', async () => {
  await start()
  void openFlashReader({ collectionId })
  await expect.element(button('上一张')).toBeDisabled()
  await button('下一张').click()
  const second = document.querySelectorAll('article')[1]!
  // Waits until the glide has brought the second card to rest, so that the swipe doesn't start in
  // a moving row.
  await expect.poll(() => Math.round(second.getBoundingClientRect().left)).toBe(16)
  const finger = await touch(330, 200)
  await finger.move(-280, 0)
  await finger.lift()
  await expect.poll(counter).toBe('03 / 05')

  QvNavigator.back()
  await expect.poll(counter).toBeUndefined()
  // No card is called `gone`, so the third card, remembered from the swipe, decides. The next
  // check shows that a valid name outranks that memory.
  void openFlashReader({ collectionId, initialCardId: 'gone' })
  await expect.poll(counter).toBe('03 / 05')
  expect(readerStart({ collectionId, initialCardId: 'rainforest_01' })?.index).toBe(0)
})

test('of many cards, all are as high as the wordiest, three hold a picture, and the arrows stay in reach', async () => {
  // Only card 7 gets a long body, 300 characters. It lies far from the card that opens, so equal
  // heights prove that distant panels count too.
  const texts = { kicker: '', subtitle: '', title: '题', body: '', location: '' }
  const cards: FlashcardCollection['cards'] = Array.from({ length: 120 }, (_, i) => ({
    id: `${i}`,
    image: 'assets/avatar_default.png',
    alignment: [0, 0],
    texts: i === 7 ? { ...texts, body: '雨林'.repeat(150) } : texts,
  }))
  const app = await start()
  void openFlashReader({ collection: { id: 'many', cards }, initialCardId: '99' })
  // Id `99` is place 99, counted as 100. Places 98, 99 and 100 are near, hence three pictures.
  await expect.poll(counter).toBe('100 / 120')
  await expect.element(button('下一张')).toBeInViewport({ ratio: 0.99 })
  const heights = [...app.querySelectorAll('article')].map(({ offsetHeight }) => offsetHeight)
  expect([new Set(heights).size, app.querySelectorAll('article img').length]).toEqual([1, 3])
})

// At a width of 375 the card is 342.5 wide and its landscape height 315.6. With a panel of 170,
// the rooms leave 544, 300 and 180. The first exceeds the square, the second is used as it is, and
// the third falls below 85% of landscape, about 268.
test.for([
  ['square', 764, 342.5],
  ['what is left', 520, 300],
  ['landscape, to be scrolled', 400, 315.6],
] as const)('images are %s in a room %i high', ([, height, expected]) => {
  expect(imageHeight(375, height, 170)).toBeCloseTo(expected, 1)
})

test('an unknown collection has no cards', async () => {
  await start()
  // Neither source works: the collection is a string instead of an object, and the id matches
  // nothing.
  void openFlashReader({ collection: 'selvora_rainforest' as never, collectionId: 'other' })
  await expect.element(page.getByText('暂时没有可阅读的闪卡')).toBeVisible()
})

test.for([
  ['溪谷寻踪', 'rainforest_04'],
  ['继续阅读 · 第2张', undefined],
] as const)('the catalogue closes with "%s" and hands back %s', async ([name, result]) => {
  await start()
  // The promise is kept and awaited only after the click, since it settles when the catalogue
  // closes.
  const chosen = openFlashCatalog({ collectionId, currentCardId: 'rainforest_02' })
  await button(name).click()
  expect(await chosen).toBe(result)
})
