import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pictureFile, userPicks } from '../../../tests/album.ts'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { ApiFailure } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { FeedImagePreviewPage } from '../../ui/pictures/image-preview-page.tsx'
import { MineFeedbackPage } from './feedback-page.tsx'
import { MineFeedbackRecordsPage } from './records-page.tsx'

const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
const title = page.getByRole('textbox', { name: '问题名称' })
const description = page.getByRole('textbox', { name: '问题描述' })
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).last()).toBeVisible()

async function open(route: string, phone: string) {
  await signInAtStudio(phone)
  await showApp([
    { name: '/', page: () => null },
    { name: '/login', page: () => null },
    { name: '/mine-feedback', page: MineFeedbackPage },
    { name: '/mine-feedback-records', page: MineFeedbackRecordsPage },
    { name: '/tavrin-image-preview', page: FeedImagePreviewPage },
  ])
  void QvNavigator.push(route)
}

/** Plays the server wherever `answer` has something to say. */
function intercept(answer: (url: string, init?: RequestInit) => Promise<Response> | Response | undefined) {
  const { fetch } = globalThis
  const spy = vi.spyOn(globalThis, 'fetch')
  spy.mockImplementation(async (url, init) => answer(String(url), init) ?? fetch(url, init))
  onTestFinished(() => spy.mockRestore())
}

/** The same for uploads, which don't go by `fetch`. */
function interceptUploads(answer: (cancelToken?: AbortSignal) => Promise<never> | undefined) {
  const { upload } = QvHttp
  const spy = vi.spyOn(QvHttp, 'upload')
  spy.mockImplementation((path, options) => answer(options?.cancelToken) ?? upload(path, options))
  onTestFinished(() => spy.mockRestore())
}

const refusal = (msg: string) => Response.json({ code: 500, msg })
const hanging = () => new Promise<never>(() => {})

test('the input outlasts every failure, and the message arrives with its screenshot', async () => {
  await open('/mine-feedback', '13900141141')
  await button('提交反馈').click()
  await expect.element(title).toHaveFocus()
  await title.fill('黑屏')
  await expect
    .poll(() =>
      page
        .getByRole('alert')
        .elements()
        .map((line) => line.textContent),
    )
    .toEqual(['请填写问题描述'])
  await description.fill('没有画面')

  let failing = 'upload'
  interceptUploads(() => (failing === 'upload' ? Promise.reject(new ApiFailure('upload 繁忙')) : undefined))
  intercept((url) => (url.includes(failing) ? refusal(`${failing} 繁忙`) : undefined))
  const picture = await pictureFile(40, 80, 'screen.gif')
  userPicks(
    new File(['GIF89a'], 'a.png'),
    new File([picture, new Uint8Array(11e6)], 'b.jpg'),
    picture,
    picture,
  )
  await button('上传截图').click()
  await sees('请选择 JPG 或 PNG 图片')
  await sees('重试')
  await sees('1/3')
  await button('提交反馈').click()
  await sees('upload 繁忙')
  failing = 'add_message'
  await button('提交反馈').click()
  await sees('add_message 繁忙')
  failing = 'nothing'
  vi.useFakeTimers({ toFake: ['performance'] })
  onTestFinished(() => void vi.useRealTimers())
  await button('提交反馈').click()
  await sees('0/3')
  await expect.element(title).toHaveValue('')
  // The second tap of a double tap.
  await button('提交反馈').click()
  expect(page.getByRole('alert').elements()).toEqual([])

  await button('我的反馈').click()
  await expect
    .poll(() => page.getByRole('article').query()?.textContent)
    .toContain('待回复黑屏功能异常没有画面')
  expect(page.getByRole('article').getByRole('button').elements()).toHaveLength(1)
})

test('a submission waits for an upload, until its picture is removed', async () => {
  await open('/mine-feedback', '13900141142')
  const uploads: AbortSignal[] = []
  interceptUploads((cancelToken) => {
    uploads.push(cancelToken!)
    return hanging()
  })
  await title.fill('黑屏')
  await description.fill('没有画面')
  userPicks(await pictureFile(40, 80))
  await button('上传截图').click()
  await button('提交反馈').click()
  await sees('提交中…')
  await button('删除第 1 张截图').click()
  await sees('反馈已提交，感谢您的建议')

  await button('上传截图').click()
  await expect.poll(() => uploads.map(({ aborted }) => aborted)).toEqual([true, false])
  await button('返回').click()
  await button('放弃').click()
  await expect.poll(() => uploads[1]!.aborted).toBe(true)
})

test('what was written outlasts the session: sending leads to the sign-in, and so does the retry of the records', async () => {
  await open('/mine-feedback', '13900141145')
  await title.fill('黑屏')
  await description.fill('没有画面')
  await QvToken.clearToken()
  await button('提交反馈').click()
  await sees('请先登录')
  await expect.poll(() => QvNavigator.currentRoute).toBe('/login')
  QvNavigator.pop()
  await expect.element(description).toHaveValue('没有画面')
  await button('我的反馈').click()
  await button('重试').click()
  await expect.poll(() => QvNavigator.currentRoute).toBe('/login')
  QvNavigator.pop()
})

test('a slow message shows in records that opened before it arrived, and ends the question of discarding it', async () => {
  await open('/mine-feedback', '13900141146')
  const { fetch } = globalThis
  let letThrough = Promise.withResolvers<void>()
  const spy = vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    if (String(url).includes('add_message')) await letThrough.promise
    return fetch(url, init)
  })
  onTestFinished(() => spy.mockRestore())
  const send = async () => {
    letThrough = Promise.withResolvers()
    await title.fill('黑屏')
    await description.fill('没有画面')
    await button('提交反馈').click()
  }

  await send()
  await button('我的反馈').click()
  await sees('暂无反馈记录')
  letThrough.resolve()
  await expect.element(page.getByRole('article')).toBeVisible()

  await button('写反馈').click()
  await send()
  QvNavigator.maybePop()
  await sees('放弃本次反馈？')
  letThrough.resolve()
  await expect.poll(() => QvNavigator.stack.map(({ name }) => name)).toEqual(['/'])
})

test('the records lead back to the same form, which asks before it is discarded', async () => {
  await open('/mine-feedback', '13900141143')
  await page.getByRole('radio', { name: '其他' }).click()
  await button('我的反馈').click()
  await sees('暂无反馈记录')
  await button('写反馈').click()
  await expect.poll(() => QvNavigator.layers.length).toBe(2)
  await button('返回').click()
  await button('继续编辑').click()
  await expect.element(page.getByRole('radio', { name: '其他' })).toBeChecked()
  QvNavigator.maybePop()
  await button('放弃').click()
  await expect.poll(() => QvNavigator.currentRoute).toBe('/')
})

test('a filter loads on when asked, a new message renews the list, and another user sees none of it', async () => {
  const pageOf = (row: object) => Response.json({ code: 200, page: { list: [row], totalPage: 2 } })
  const mediaList = ['a', 'b'].map((name) => `${location.origin}/assets/mine/icon_help.png?${name}`)
  let answer = (url: string): Promise<Response> | Response =>
    url.includes('page=1') ? pageOf({ id: 1, title: '第一条', mediaList }) : refusal('稍后再试')
  intercept((url) => (url.includes('get_my_message_list') ? answer(url) : undefined))
  await open('/mine-feedback-records', '13900141144')
  await button('查看第 2 张截图').click()
  await sees('2/2')
  await button('返回').click()

  await page.getByRole('tab', { name: '已回复' }).click()
  await button('继续加载').click()
  await sees('稍后再试')
  answer = () => pageOf({ id: 2, title: '第二条', replayContent: '已修复' })
  await button('继续加载').click()
  await sees('官方回复')

  answer = () => pageOf({ id: 3, title: '第三条', replayContent: '收到' })
  await button('写反馈').click()
  await title.fill('第三条')
  await description.fill('没有画面')
  await button('提交反馈').click()
  await expect.element(title).toHaveValue('')
  await button('返回').click()
  await sees('收到')

  answer = hanging
  await QvToken.setToken('somebody else')
  AuthSession.notifyUidChanged()
  await expect.element(page.getByRole('article')).not.toBeInTheDocument()
})
