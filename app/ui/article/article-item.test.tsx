/*
 * Renders the article row and the compact entry in a browser and checks what a tap does, on which
 * side the cover lies and how large it is drawn. The tap handler and the configuration are shared
 * state, so what a test sets there lasts until it is set again.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { QvArticleItem } from './article-item.tsx'
import { ArticleListEntry } from './article-list-entry.tsx'
import { ArticleOpening } from './article-opening.ts'

/**
 * Without a `miType` this becomes a row with a small cover. The `fkId` of 0 is passed over, so the
 * id is '7'.
 */
const item = { fkId: 0, miId: 7, miLtitle: '灯塔', miCover: '/a.jpg', externalLink: 'null' }

test('a tap opens the article as plugged in, or does what the page wants', async () => {
  const open = vi.fn()
  const own = vi.fn()
  ArticleOpening.onOpen(open)
  await show(
    <>
      <QvArticleItem item={item} />
      <QvArticleItem item={{ miType: 13, miLtitle: '广告位' }} onTap={own} />
    </>,
  )
  await page.getByText('灯塔').click()
  // An ad draws only its picture, so its title can be found as the button's label but not as text.
  await page.getByRole('button', { name: '广告位' }).click()
  expect(open).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ id: '7', title: '灯塔', thumb: '/a.jpg', externalLink: '' }),
  )
  expect(own).toHaveBeenCalledOnce()
})

test('the configuration puts the cover to the right', async () => {
  const box = await show(<QvArticleItem item={item} />)
  const title = page.getByText('灯塔').element()
  const picture = box.querySelector('img')!
  const left = (element: Element) => element.getBoundingClientRect().left
  expect(left(picture)).toBeLessThan(left(title))
  // `CoverRow` only lowercases the value, so the spaces must be gone from what `get` returns.
  AppRuntimeConfig.values = { article_cover_direction: ' Right ' }
  await vi.waitFor(() => expect(left(picture)).toBeGreaterThan(left(title)))
  AppRuntimeConfig.values = {}
})

test('a narrow entry shrinks its cover to leave room for the text', async () => {
  // Whole-number keys come out in ascending order, 150 first, from `Object.keys` and
  // `Object.values` alike, so widths and sizes still pair up. Each size keeps the ratio 4 : 3.
  const sizes: Record<number, [number, number]> = { 260: [108, 81], 200: [92, 69], 150: [72, 54] }
  const cover = <i style={{ display: 'block', height: '100%' }} />
  const entry = <ArticleListEntry title="灯塔" cover={cover} source="" publishTime="" onTap={() => {}} />
  const box = await show(
    Object.keys(sizes).map((width) => (
      <div key={width} style={{ width: `${width}px` }}>
        {entry}
      </div>
    )),
  )
  const shown = [...box.querySelectorAll('i')].map((each) => [each.offsetWidth, each.offsetHeight])
  expect(shown).toEqual(Object.values(sizes))
})
