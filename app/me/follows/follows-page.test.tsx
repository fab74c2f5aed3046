import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { SelvoraHaoRepository } from '../../home/creators/store/repository.ts'
import { FollowList } from './follow-list.ts'
import { MineFollowsPage } from './follows-page.tsx'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()

async function follow(count: number) {
  for (let n = count; n > 0; n--) await SelvoraHaoRepository.followSelfMedia(`hao-${100 + n}`)
}

let accounts = 0
const signIn = () => signInAtStudio(`1392610800${accounts++}`)

beforeEach(async () => {
  await signIn()
  await showApp([
    { name: '/', page: () => null },
    { name: '/selvora-hao-account', page: () => null },
    { name: '/mine-follows', page: MineFollowsPage },
  ])
})
afterEach(() => vi.restoreAllMocks())

test('unfollowing asks first and keeps the account listed, so that it can be followed again', async () => {
  await follow(1)
  void QvNavigator.push('/mine-follows')
  await button('已关注').click()
  await sees('确定不再关注“半山咖啡笔记”吗？')
  await button('保留关注').click()
  await sees('已关注 1 个账号')

  vi.spyOn(QvHttp, 'post').mockRejectedValueOnce(new HttpError('connection'))
  for (const outcome of ['取消关注失败，请重试', '已关注 0 个账号']) {
    await button('已关注').click()
    await button('取消关注').click()
    await sees(outcome)
  }
  await button('＋关注').click()
  await sees('已关注 1 个账号')
  await expect.element(button('已关注')).toBeVisible()
})

test('an unfollow that is taken back at once leaves the count as it was', async () => {
  await follow(2)
  const list = new FollowList()
  onTestFinished(() => list.onClose())
  await list.refresh()
  const { post } = QvHttp
  const held = Promise.withResolvers<void>()
  vi.spyOn(QvHttp, 'post').mockImplementationOnce((...call) => held.promise.then(() => post(...call)))
  const [account] = list.items!
  const unfollow = list.toggleFollow(account!)
  await button('取消关注').click()
  await vi.waitFor(() => expect(account!.isFollowed).toBe(false))
  const follows = list.toggleFollow(account!)
  held.resolve()
  await Promise.all([unfollow, follows])
  expect([account!.isFollowed, list.total]).toEqual([true, 2])
})

test('the next page skips nobody after an unfollow', async () => {
  await follow(13)
  const list = new FollowList()
  onTestFinished(() => list.onClose())
  await list.refresh()
  const change = list.toggleFollow(list.items![0]!)
  await button('取消关注').click()
  await change
  while (list.hasMore) await list.loadMore()
  expect([list.items!.length, list.total]).toEqual([13, 12])
})

test("the list follows what happened on an account's page, and a change of user", async () => {
  await follow(2)
  void QvNavigator.push('/mine-follows')
  await page.getByText('灯塔守夜人').click()
  await SelvoraHaoRepository.cancelSelfMedia('hao-102')
  QvNavigator.pop()
  await sees('已关注 1 个账号')
  await AuthRepository.logout()
  await sees('登录后查看我的关注')
  await signIn()
  await sees('你还没有关注任何账号')
})
