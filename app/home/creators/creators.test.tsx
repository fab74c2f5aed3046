import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show, showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { SelvoraHaoAccountPage } from './account/account-page.tsx'
import { selvoraHaoSlideFromArticle } from './channel/banner-feed.ts'
import { SelvoraHaoCarousel } from './channel/carousel.tsx'
import { SelvoraHaoManagePage } from './lists/account-list-pages.tsx'
import { SelvoraHaoListPage, SelvoraHaoSearchPage } from './lists/catalogue-pages.tsx'
import { openSelvoraHaoAccount, openSelvoraHaoList } from './open-creators.ts'
import { selvoraHaoArticles } from './store/records.ts'
import { SelvoraHaoRepository } from './store/repository.ts'
import { SelvoraHaoFeedTile } from './views/feed-tile.tsx'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()

let users = 0
beforeEach(() => signInAtStudio(`1392415100${users++}`))

const showPages = () =>
  showApp([
    { name: '/', page: () => null },
    { name: '/selvora-hao-account', page: SelvoraHaoAccountPage },
    { name: '/selvora-hao-manage', page: SelvoraHaoManagePage },
    { name: '/selvora-hao-list', page: SelvoraHaoListPage },
    { name: '/selvora-hao-search', page: SelvoraHaoSearchPage },
  ])

test('an unfollow on the account’s page is confirmed first, and leaves the managed follows', async () => {
  await SelvoraHaoRepository.followSelfMedia('hao-102')
  await showPages()
  void QvNavigator.push('/selvora-hao-manage')
  await button('灯塔守夜人').click()
  await sees(/^守一座灯塔/)
  await button('已关注').click()
  await button('再想想').click()
  await button('已关注').click()
  await button('取消关注').click()
  await expect.element(button('关注')).toBeEnabled()
  await button('返回').click()
  await sees('暂未关注Selvora号')

  await AuthRepository.logout()
  await sees('登录后查看我的关注')
})

test.each([
  ['hao-126', /海风慢信.*0文章.*暂无文章$/],
  ['nobody', /Selvora号暂无简介--粉丝0文章.*暂无文章/],
  [undefined, /Selvora号暂无简介--粉丝--文章.*加载失败，点击重试$/],
])('the page of the account %s', async (id, words) => {
  const app = await showPages()
  void (id ? openSelvoraHaoAccount(id) : QvNavigator.push('/selvora-hao-account'))
  await vi.waitFor(() =>
    expect(app.querySelector('[data-route="/selvora-hao-account"]')?.textContent).toMatch(words),
  )
})

test('a sample account is found by its name, and its follow shows in its category', async () => {
  await showPages()
  void QvNavigator.push('/selvora-hao-search')
  await page.getByRole('searchbox').fill('tidewell')
  await sees('没有找到相关账号')
  await page.getByRole('searchbox').fill(' 晚报')
  await button('＋关注').click()
  await sees('已关注')
  void openSelvoraHaoList('media')
  await sees(/^资讯速递/)
  await button('已关注').click()
  await sees('确定不再关注「海岸晚报」？')
})

test('the carousel starts on the slide that it reports', async () => {
  const slides = [1, 2, 3].map((miId) => selvoraHaoSlideFromArticle({ miId, miLtitle: `焦点${miId}` })!)
  const onChanged = vi.fn()
  const app = await show(
    <SelvoraHaoCarousel slides={slides} initialIndex={7} onChanged={onChanged} onTap={() => {}} />,
  )
  await vi.waitFor(() => expect(onChanged).toHaveBeenLastCalledWith(2))
  expect(app.querySelector('button:not([inert] *)')?.ariaLabel).toBe('焦点3')
})

test.each([
  [375, 108],
  [200, 72],
])('in a feed %i wide a long name is cut, and the cover is %i wide', async (width, cover) => {
  const records = [
    {
      id: 1,
      title: '标题',
      pubAuthor: '很长的名字'.repeat(8),
      originalStatus: 1,
      pubDate: '2020-01-02 03:04:05',
    },
  ]
  const [article] = selvoraHaoArticles({ result: { records } }).items
  const app = await show(
    <div style={{ width }}>
      <SelvoraHaoFeedTile article={article!} />
    </div>,
  )
  await vi.waitFor(() => expect(app.querySelector('button')?.lastElementChild?.clientWidth).toBe(cover))
})
