import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pictureFile, userPicks } from '../../../tests/album.ts'
import { showApp } from '../../../tests/show.tsx'
import { beginLocalSession, clearLocalSession } from '../../account/local-session.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { Files } from '../../phone/files.ts'
import { rejectFile } from './create/circle-picture.ts'
import { InterestCreateCirclePage } from './create/create-circle-page.tsx'
import { InterestCircleDetailPage } from './detail/circle-detail-page.tsx'
import { interestCircle } from './interest-circle.ts'
import { InterestCircleListPage } from './lists/circle-list-page.tsx'
import { InterestMineCirclesPage } from './lists/mine-circles-page.tsx'
import { InterestCommentsPage } from './writing/comments-page.tsx'
import { InterestComposePage } from './writing/compose-page.tsx'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const tab = (name: string) => page.getByRole('tab', { name })
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const isOn = (route: string) => expect.poll(() => QvNavigator.layers.at(-1)?.name).toBe(route)

const island = { gid: 'c_island', grpNm: '海岛打卡', joined: true }
const listOf = (...records: object[]) => ({ records, total: records.length })

/** Results by a part of the path or a value of the query; what isn't named can't be reached. */
function serve(results: Record<string, unknown>) {
  const get = vi.spyOn(QvHttp, 'get').mockImplementation(async (path, { data } = {}) => {
    const key = Object.keys(results).find((part) => (path + JSON.stringify(data)).includes(part))
    if (!key) throw new HttpError('connection')
    return { code: 200, result: results[key] }
  })
  return {
    results,
    asked: (part: string) => get.mock.calls.filter((call) => JSON.stringify(call).includes(part)).length,
  }
}

async function open(name: string, args?: object) {
  const pages = {
    'circle-detail': InterestCircleDetailPage,
    'my-circles': InterestMineCirclesPage,
    discover: InterestCircleListPage,
    'create-circle': InterestCreateCirclePage,
    compose: InterestComposePage,
    comments: InterestCommentsPage,
  }
  const routes = Object.entries(pages).map(([end, view]) => ({ name: `/tavrin-interest-${end}`, page: view }))
  await showApp([{ name: '/', page: () => null }, ...routes])
  return { result: QvNavigator.push(`/tavrin-interest-${name}`, args) }
}

beforeEach(async () => {
  await QvStorage.init()
  await QvToken.setToken('someone')
})
afterEach(() => vi.restoreAllMocks())

test("a circle's page recovers from failures, keeps a feed for each order, and pins their bar", async () => {
  const feed = (word: string) =>
    listOf(...Array.from({ length: 9 }, (_, i) => ({ id: word + i, content: word + i })))
  const { results, asked } = serve({})
  await open('circle-detail', { id: 'c_island' })
  await sees('加载失败，点击重试')
  results.detail = { ...island, grpIntro: '很长的介绍。'.repeat(20) }
  await button('加载失败，点击重试').click()
  await button('展开').click()
  await sees('收起')
  Object.assign(results, { create_time: feed('新'), view_cnt: feed('热') })
  await button('加载失败，点击重试').click()
  await sees('新0')

  const bar = page.getByRole('tablist').element()
  bar.parentElement!.parentElement!.scrollTop = 600
  await tab('热门').click()
  await sees('热1')
  expect(bar.getBoundingClientRect().top).toBe(44)
  await tab('最新').click()
  await tab('热门').click()
  expect([asked('create_time'), asked('view_cnt')]).toEqual([2, 1])
})

test("a circle's page follows a change of user", async () => {
  const { results } = serve({ detail: island })
  await open('circle-detail', {
    summary: interestCircle({ id: 'c_island', name: '海岛打卡', createdByMe: true }),
  })
  await sees('管理圈子')
  results.detail = { ...island, joined: false }
  await clearLocalSession('test')
  await sees('+ 加入')
  results.detail = island
  await QvToken.setToken('another')
  await beginLocalSession('2')
  await sees('已加入')
})

test('a circle that is gone says so', async () => {
  serve({ detail: null })
  await open('circle-detail', { id: 'gone' })
  await sees('圈子不可访问')
})

test('an own circle stays among the founded ones when it is visited and left; a sign-out closes its pages', async () => {
  serve({ 'joined/list': listOf(island), 'my/list': listOf(island), detail: island, quit: '已退出' })
  await open('my-circles')
  await sees('已加入 1 个圈子')
  await tab('我创建的').click()
  await button('管理圈子').click()
  await sees(/转让和解散尚未接入/)
  await button('知道了').click()
  await button('更多').click()
  await button('退出圈子').click()
  await button('退出').click()
  await sees('已退出')
  await button('返回').click()
  await isOn('/tavrin-interest-my-circles')
  await sees('已创建 1 个圈子')
  await tab('我加入的').click()
  await sees('已加入 0 个圈子')

  await button('发现圈子').click()
  await sees('加载失败，点击重试')
  await clearLocalSession('test')
  await isOn('/')
})

test('a circle that is joined leaves the list of those to discover', async () => {
  const { results } = serve({ 'group/list': listOf({ gid: 'a', grpNm: '寻味小吃' }) })
  await open('discover', { mode: 'discover' })
  await button('+ 加入').click()
  await sees('加入失败，请稍后重试')
  results['join/a'] = ''
  await button('+ 加入').click()
  await sees('暂无圈子')
})

test('a circle is founded once all is there; a refused picture and a back lose nothing', async () => {
  const { result } = await open('create-circle')
  async function pick(tile: string, file: File) {
    userPicks(file)
    await button(tile).click()
    await button('从相册选择').click()
  }
  await page.getByLabelText('圈子名称').fill('👨‍👩‍👧一二三四五六七八九十百千万')
  await sees('12/12')
  const photo = await pictureFile(320, 240)
  for (const tile of ['圈子头像', '上传封面']) {
    await pick(tile, photo)
    await button('完成').click()
    await isOn('/tavrin-interest-create-circle')
  }
  await pick('圈子头像', new File([photo, new Uint8Array(5 * 2 ** 20)], 'large.jpg', { type: 'image/jpeg' }))
  await sees('文件不能超过 5MB')
  await expect.element(button('创建圈子')).toBeDisabled()
  await button(/兴趣分类/).click()
  await page.getByRole('radio', { name: '美食生活' }).click()
  await button('确定').click()
  await button('返回').click()
  await button('继续编辑').click()
  await button('创建圈子').click()
  expect(await result).toBe(true)
})

const limit = 5 * 2 ** 20

test.each([
  ['a.JPG', [1], limit, undefined],
  ['b.bin', [0x89, 0x50, 0x4e, 0x47], 8, undefined],
  ['c.bin', [0xff, 0xd8, 0xff], 3, undefined],
  ['d.gif', [0x47, 0x49, 0x46], 8, '仅支持 JPG、PNG'],
  ['e.webp', [1], limit + 1, '文件不能超过 5MB'],
])('the file %s, beginning with %j, of %i bytes: %s', async (name, start, size, error) => {
  const path = `temp/${name}`
  await Files.write(path, new Blob([new Uint8Array(start), new Uint8Array(size - start.length)]))
  expect(await rejectFile(path)).toBe(error)
  await Files.remove(path)
  expect(await rejectFile(path)).toBe('图片读取失败，请重试')
})

test('the plain composer keeps its text when a circle refuses it, and hands the post back', async () => {
  serve({ 'joined/list': listOf(island, { gid: 'other', grpNm: '别处' }) })
  const { result } = await open('compose', { circleId: 'other' })
  await page.getByLabelText('动态内容').fill('退潮了')
  await button('添加图片（演示）').click()
  await button('发布').click()
  await sees('发布失败')
  await page.getByRole('combobox').selectOptions('c_island')
  await button('发布').click()
  expect(await result).toMatchObject({ content: '退潮了', circleId: 'c_island', mediaType: 'image' })
})

test.each([
  [{ postId: 'p1' }, '5分钟前', '评论已提交，待审核', ''],
  [undefined, '暂无评论，来说两句吧', '发送失败', '好看'],
])('the comments of %j show %s, and sending tells %s', async (args, shown, told, left) => {
  await open('comments', args)
  await sees(shown)
  await page.getByRole('textbox').fill('好看')
  await button('发送').click()
  await sees(told)
  await expect.element(page.getByRole('textbox')).toHaveValue(left)
})
