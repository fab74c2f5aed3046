/*
 * Tries the favourites page and its list in a browser, with a newly signed-in account for each
 * test. Some tests go through the page; others build a FavoriteList themselves and use the screen
 * only to answer its question. Favourites are saved first and the list loads after that. Then the
 * tests compare the total, the rows and the stars that stations, posts and clips keep elsewhere.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { TavrinRepository } from '../../community/posts/tavrin-repository.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { homeVideoClip } from '../../home/shorts/home-video-clip.ts'
import { HomeVideoActions } from '../../home/shorts/watch/video-actions.ts'
import type { FavoriteKind } from '../../personal/favorites/favorite-record.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
import { favorites } from '../../personal/favorites/favorites.ts'
import { FavoriteStations } from '../../watch/radio/favorite-stations.ts'
import { FavoriteList } from './favorite-list.ts'
import { MineFavoritesPage } from './favorites-page.tsx'

/**
 * When a name is found more than once, last() takes the match that comes latest in the document.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()

/**
 * Counts down so that id 1 is saved last. The newest comes first in a list, so three items are
 * listed as 1, 2, 3.
 */
async function favor(kind: FavoriteKind, count = 1) {
  for (let n = count; n > 0; n--)
    await FavoriteRepository.toggle({ kind, id: `${n}`, title: `${kind} ${n}。`, favorited: false })
}

let accounts = 0

// The counter gives each test its own account, so favourites saved in one don't count in another.
// The number keeps its eleven digits for up to ten sign-ins.
beforeEach(async () => {
  await signInAtStudio(`1392610500${accounts++}`)
  await showApp([
    { name: '/', page: () => null },
    { name: '/tavrin-snapshot-detail', page: () => null },
    { name: '/mine-favorites', page: MineFavoritesPage },
  ])
})
// The spies sit on the shared FavoriteRepository object, so they must go even when a test fails
// halfway.
afterEach(() => vi.restoreAllMocks())

test('removing lowers the count, and the list is empty only when the server has no more', async () => {
  await favor('video', 12)
  void QvNavigator.push('/mine-favorites')
  await sees('共 12 条收藏')
  await button('管理').click()
  const removeAll = async (count: number) => {
    await page.getByRole('checkbox', { name: '全选' }).click()
    await button('取消收藏').click()
    await sees(`确定取消收藏选中的 ${count} 项内容吗？`)
    await button('确定').click()
  }
  // Selecting all takes the ten loaded rows, not all twelve. The other two have to load
  // afterwards, before the page may call itself empty.
  await removeAll(10)
  await sees('video 11。')
  await sees('共 2 条收藏')
  await removeAll(2)
  await sees('暂无收藏')
})

test('the radio’s star follows a station that is opened or removed here', async () => {
  await favor('radio')
  void QvNavigator.push('/mine-favorites')
  await button(/radio 1。/).click()
  await expect.poll(() => FavoriteStations.has('1')).toBe(true)
  void QvNavigator.push('/mine-favorites')
  await expect.poll(() => QvNavigator.layers.length).toBe(2)
  await sees('共 1 条收藏')
  await button('管理').click()
  await page.getByRole('checkbox', { name: '全选' }).click()
  await button('取消收藏').click()
  await button('确定').click()
  await expect.poll(() => FavoriteStations.has('1')).toBe(false)
})

test('what is let go on its own page has left the list, and comes first when it is kept again', async () => {
  await favor('news', 3)
  const list = new FavoriteList()
  // No page owns this list, so the test opens and closes it: onInit starts following the changes
  // to favourites, and onClose stops that even if an expectation fails.
  list.onInit()
  onTestFinished(() => list.onClose())
  const listed = () => [list.total, list.items?.map(({ contentId }) => contentId).join('')]
  await expect.poll(listed).toEqual([3, '123'])
  const item = { kind: 'news', id: '2', title: '灯塔' } as const
  await favorites.set(item, false)
  // Checked without polling, because follow takes the row out as soon as it hears of the change.
  // Keeping the item again refreshes from the server, so that check has to poll.
  expect(listed()).toEqual([2, '13'])
  await favorites.set(item, true)
  await expect.poll(listed).toEqual([3, '213'])
})

test('a page that the server cut in the middle of a removal hides no row', async () => {
  await favor('news', 25)
  const list = new FavoriteList()
  await list.refresh()
  for (const row of list.items!.slice(0, 3)) list.toggle(row)
  // Taken before the spy is set, so the mock below can call the real method without calling
  // itself.
  const { remove } = FavoriteRepository
  vi.spyOn(FavoriteRepository, 'remove').mockImplementation(async (ids) => {
    await remove(ids)
    // Loads a page after the server has dropped a row but before the removal as a whole is done.
    // The later rows have moved up by then, so a plain next page could skip some.
    await list.loadMore()
  })
  const removal = list.unfavoriteSelected()
  await button('确定').click()
  await removal
  expect(list.total).toBe(22)
  while (list.hasMore) await list.loadMore()
  // Rows 1 to 3 were selected, so 4 to 25 must be left: 22 rows, in order and without a gap.
  expect(list.items!.map(({ contentId }) => +contentId)).toEqual(Array.from({ length: 22 }, (_, i) => i + 4))
})

test('a removal that breaks off hides no row, and another try goes on from there', async () => {
  await favor('news', 25)
  const list = new FavoriteList()
  await list.refresh()
  for (const row of list.items!.slice(0, 3)) list.toggle(row)
  const { remove } = FavoriteRepository
  const sent = vi.spyOn(FavoriteRepository, 'remove')
  // The first call reaches the server and the second is rejected; later calls fall through to the
  // real method.
  sent.mockImplementationOnce(remove).mockRejectedValueOnce(new Error('offline'))
  for (const [first, total] of [
    [1, 24],
    [4, 22],
  ] as const) {
    const removal = list.unfavoriteSelected()
    await button('确定').click()
    await removal
    while (list.hasMore) await list.loadMore()
    expect(list.total).toBe(total)
    const listed = Array.from({ length: 26 - first }, (_, i) => i + first)
    expect(list.items!.map(({ contentId }) => +contentId)).toEqual(listed)
  }
  // Two calls in the first try, the second of them failing, and two in the next: the row that had
  // already gone isn't sent again.
  expect(sent).toHaveBeenCalledTimes(4)
})

test('a panorama without an address says so, and a post opens as a favourite', async () => {
  await favor('vr')
  await favor('moment')
  void QvNavigator.push('/mine-favorites')
  await page.getByText('vr 1。').click()
  // The favourite was saved with only a title, so without a playable item there is no url to open.
  await sees('该内容暂不可查看')
  await page.getByText('moment 1。').click()
  expect(QvNavigator.top!.arguments).toEqual({ id: '1', isFavorited: true })
})

test('a removed post or video loses its star where it is shown', async () => {
  const post = (await TavrinRepository.fetchPosts('snapshot', 1)).items[0]!
  await TavrinRepository.toggleFavorite(post)
  const clip = homeVideoClip({ id: '2104013', title: '灯塔' })
  await HomeVideoActions.ensureEngagement(clip)
  // Read before the clip is starred, so this is the count that the removal has to bring back.
  const { favoriteCount } = HomeVideoActions.of(clip)
  await HomeVideoActions.toggleFavorite(clip)
  const list = new FavoriteList()
  await list.refresh()
  for (const row of list.items!) list.toggle(row)
  // Not awaited yet: it stays pending until the dialog is answered, and until then both stars must
  // remain.
  const removal = list.unfavoriteSelected()
  expect([post.isFavorited, HomeVideoActions.of(clip).favorited]).toEqual([true, true])
  await button('确定').click()
  await removal
  expect(post.isFavorited).toBe(false)
  expect(HomeVideoActions.of(clip)).toMatchObject({ favorited: false, favoriteCount })
})
