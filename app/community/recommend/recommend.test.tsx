import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { AppLanguage } from '../../core/language.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { TavrinTab } from '../tavrin-tab.tsx'
import { CircleFeedListPage } from './feed-list-page.tsx'

const button = (name: string) => page.getByRole('button', { name, exact: true })
const sees = (words: string | RegExp) => expect.element(page.getByText(words).first()).toBeVisible()
const cards = () => document.querySelectorAll('article')
const endless = (...ids: number[]) => ({
  code: 200,
  result: { records: ids.map((id) => ({ id })), pages: 99 },
})

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})
afterEach(() => vi.restoreAllMocks())

test('a first load that is refused can be tried again, and an empty feed keeps the plaza', async () => {
  const asked = vi.spyOn(QvHttp, 'get').mockRejectedValue(new HttpError('badResponse', { status: 401 }))
  await show(<TavrinTab />)
  await sees('内容加载失败')
  asked.mockResolvedValue({ code: 200, result: {} })
  await button('重试').click()
  await sees('「推荐动态」暂无动态')
  await sees('幸运抽奖')
})

test('in English the plaza and the posts are translated', async () => {
  AppLanguage.mode = 'en'
  onTestFinished(() => void (AppLanguage.mode = 'zh'))
  await show(<TavrinTab />)
  await sees(/Crescent Bay is a mirror/)
  await sees('Lucky Draw')
})

test('the whole feed starts over after a failure, and ends at a page with nothing new', async () => {
  const asked = vi
    .spyOn(QvHttp, 'get')
    .mockResolvedValueOnce(endless(1, 2))
    .mockRejectedValueOnce(new HttpError('connection'))
    .mockResolvedValueOnce(endless(1, 2))
    .mockResolvedValue(endless(2, 3))
  await show(<CircleFeedListPage />)
  await button('加载失败，点击重试').click()
  await expect.poll(cards).toHaveLength(3)
  expect(asked.mock.calls.map(([, options]) => options?.data?.pageNo)).toEqual([1, 2, 1, 2, 3])
})
