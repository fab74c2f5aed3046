/*
 * Runs the tip pages in a real browser against the studio's server and walks through them as a
 * user would. Each test starts with a fresh account and an app whose start and sign-in pages are
 * blank, so a sign-in is played by changing the session and closing the login page with true.
 * Failures, lost answers and slow requests are made by spying on the http client, the repository
 * or the files. Together they check that written text survives errors, goes out once, and stays
 * with its own user.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { pictureFile, userPicks, videoFile } from '../../../tests/album.ts'
import { loseNextAnswer } from '../../../tests/lost-answer.ts'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AuthRepository } from '../../account/auth-repository.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { Files } from '../../phone/files.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { TipReportDetailPage } from './detail/detail-page.tsx'
import { TipReportProgressPage } from './follow-up/progress-page.tsx'
import { TipSupplementPage } from './follow-up/supplement-page.tsx'
import { TipMyReportsPage } from './my-tips-page.tsx'
import { openTipDetail } from './open-tip.ts'
import { TipReportSubmitPage } from './submit/submit-page.tsx'
import { TipReportRepository } from './tip-repository.ts'

/**
 * The last match counts, as a covered page or a sheet may hold a button of the same name. A string
 * has to match the whole name, so 回复 does not find 回复 老街坊.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const isOn = (route: string) => expect.poll(() => QvNavigator.top?.name).toBe(route)

/**
 * Each signIn takes the next number, so a test starts with no tips of its own. signInAgain steps
 * back by one and gets the number used last.
 */
let accounts = 0
const signIn = () => signInAtStudio(String(13922180000 + accounts++))
const signInAgain = () => signInAtStudio(String(13922180000 + accounts - 1))

/**
 * Fills the four fields the form insists on and leaves out the name, which may stay empty.
 */
async function fillIn(description: string) {
  await button(/爆料分类/).click()
  await button('交通民生').click()
  await page.getByPlaceholder(/请描述/).fill(description)
  await page.getByPlaceholder('请输入手机号码').fill('13800138000')
  await page.getByText(/我已阅读/).click()
}

beforeEach(async () => {
  // Signed in before the app is shown, so the pages start with a user.
  await signIn()
  await showApp([
    { name: '/', page: () => null },
    { name: '/login', page: () => null },
    { name: '/tavrin-tip-detail', page: TipReportDetailPage },
    { name: '/tavrin-tip-submit', page: TipReportSubmitPage },
    { name: '/tavrin-tip-my-reports', page: TipMyReportsPage },
    { name: '/tavrin-tip-progress', page: TipReportProgressPage },
    { name: '/tavrin-tip-supplement', page: TipSupplementPage },
  ])
})
afterEach(() => vi.restoreAllMocks())

test('the form complains of all at once, keeps all through a failure, and sends what it checked', async () => {
  const result = QvNavigator.push('/tavrin-tip-submit')
  const phone = page.getByPlaceholder('请输入手机号码')
  // A function, because the lines have to be read from the page anew after each step.
  const complaints = () =>
    [...document.querySelectorAll('section [role=alert]')].map((line) => line.textContent)
  await button('提交爆料').click()
  expect(complaints()).toEqual([
    '请选择爆料分类',
    '请填写事件描述',
    '请输入手机号码',
    '请先阅读并同意《爆料须知》',
  ])
  await button(/爆料分类/).click()
  await button('交通民生').click()
  await page.getByPlaceholder(/请描述/).fill('水深<2米')
  // Ten digits, one too few. The complaint stays and keeps its words from the last try, as typing
  // only removes complaints and never rewords them.
  await phone.fill('1380013800')
  await page.getByText(/我已阅读/).click()
  expect(complaints()).toEqual(['请输入手机号码'])
  // The spaces are deliberate: the check trims the number, while the field keeps what was typed.
  await phone.fill(' 13800138000 ')
  userPicks(await pictureFile(40, 30), await pictureFile(30, 40))
  await button('图片').click()
  await button('从相册选择').click()
  await sees('图片(2/9)')

  // Held on to before the spy replaces it, so single calls can still go to the real upload.
  const { upload } = QvHttp
  // The first picture arrives and the second fails, which ends the first try.
  const uploads = vi
    .spyOn(QvHttp, 'upload')
    .mockImplementationOnce(upload)
    .mockRejectedValueOnce(new HttpError('connection'))
  await button('提交爆料').click()
  await sees('网络异常，请稍后重试')

  const held = Promise.withResolvers<void>()
  // The second try uploads only the missing picture, and this holds it back while the form is
  // tested in its busy state.
  uploads.mockImplementationOnce((path) => held.promise.then(() => upload(path)))
  const sent = vi.spyOn(TipReportRepository, 'submitTipReport')
  await button('提交爆料').click()
  await phone.click()
  // A key pressed during the sending must not change the number.
  await userEvent.keyboard('0')
  await expect.element(phone).toHaveValue(' 13800138000 ')
  await expect.element(button('移除第1张图片')).toBeDisabled()
  // Leaving is asked about even now; choosing to go on editing lets the sending continue.
  QvNavigator.maybePop()
  await button('继续编辑').click()
  // Another page now covers the form, which must still be able to close itself from below.
  await button('我的爆料').click()
  await sees('暂无爆料记录')
  held.resolve()
  expect(await result).toBe(true)
  // Two in the first try and one in the second: the picture that had arrived was not sent again.
  expect(uploads).toHaveBeenCalledTimes(3)
  expect(sent.mock.calls[0]![0].phone.trim()).toBe('13800138000')

  await page.getByRole('tab', { name: '待受理' }).click()
  await sees('共 1 条爆料')
  // The < has to come back as it was typed, neither escaped nor cut off.
  await sees('水深<2米')
})

test('a tip outlasts its session: the next try asks for the sign-in, and then sends it', async () => {
  // Kept so that the very same session can be put back later.
  const session = QvToken.getToken()
  const result = QvNavigator.push('/tavrin-tip-submit')
  await fillIn('路灯不亮')
  await QvToken.clearToken()
  await button('提交爆料').click()
  await isOn('/login')
  // Closing without a result means the sign-in was given up. The form stays, and its next try asks
  // again.
  QvNavigator.pop()
  await button('提交爆料').click()
  await isOn('/login')
  await QvToken.setToken(session)
  // True reports a finished sign-in, and the waiting submit goes on without another tap.
  QvNavigator.pop(true)
  expect(await result).toBe(true)
  expect((await TipReportRepository.fetchMyReports(1)).items).toMatchObject([{ content: '路灯不亮' }])
})

test('somebody else who signs in for a tip neither sends nor sees it', async () => {
  void QvNavigator.push('/tavrin-tip-submit')
  await fillIn('路灯不亮')
  // Ends the session through the repository, where the test before only cleared the token.
  await AuthRepository.expire()
  await button('提交爆料').click()
  await isOn('/login')
  // A new number, so a different person comes back to the form.
  await signIn()
  QvNavigator.pop(true)
  await expect.element(page.getByPlaceholder('请输入手机号码')).toHaveValue('')
  await button('提交爆料').click()
  // The form was emptied for the new user, so the try stops at its first field and nothing leaves
  // the phone.
  await sees('请选择爆料分类')
  expect((await TipReportRepository.fetchMyReports(1)).total).toBe(0)
})

test('a tip whose answer was lost on the way is not sent twice', async () => {
  const result = QvNavigator.push('/tavrin-tip-submit')
  await fillIn('桥洞积水\n水深<2米')
  // Set just before the tap, so that the answer lost is the one to the tip.
  loseNextAnswer()
  await button('提交爆料').click()
  await sees('网络异常，请稍后重试')
  await button('提交爆料').click()
  expect(await result).toBe(true)
  // The server had taken the first try already; the second has to succeed without adding another
  // tip.
  expect((await TipReportRepository.fetchMyReports(1)).total).toBe(1)
})

test('whoever gives up a tip that is already on its way hears that it has arrived', async () => {
  void QvNavigator.push('/tavrin-tip-submit')
  await fillIn('路灯不亮')
  // The real post is called once the promise is released, so the tip does arrive in the end.
  const { post } = QvHttp
  const held = Promise.withResolvers<void>()
  const posted = vi
    .spyOn(QvHttp, 'post')
    .mockImplementation((...call) => held.promise.then(() => post(...call)))
  await button('提交爆料').click()
  // The request must be out before the form is left, since a form that is leaving stops short of
  // sending.
  await vi.waitFor(() => expect(posted).toHaveBeenCalled())
  QvNavigator.maybePop()
  await button('放弃编辑').click()
  await isOn('/')
  held.resolve()
  await sees('爆料已提交')
})

test('back closes the keyboard first, then asks', async () => {
  void QvNavigator.push('/tavrin-tip-submit')
  await page.getByPlaceholder('请输入您的称呼').fill('陈')
  // One reading of an open keyboard: the first back sees it, the second finds it closed.
  vi.spyOn(Keyboard, 'height', 'get').mockReturnValueOnce(300)
  QvNavigator.maybePop()
  // The field has lost its focus, yet the page is still the form.
  expect([document.activeElement?.tagName, QvNavigator.top?.name]).toEqual(['BODY', '/tavrin-tip-submit'])
  // The name alone makes a draft, so this back brings up the question, as does the page's own
  // button below.
  QvNavigator.maybePop()
  await button('继续编辑').click()
  await button('返回').click()
  await button('放弃编辑').click()
  await isOn('/')
})

test('a tip can be tried again, opens at its comments, is remembered, and takes a reply', async () => {
  // Only the first load fails, so the retry reaches the real server.
  vi.spyOn(TipReportRepository, 'fetchPublicDetail').mockRejectedValueOnce(new HttpError('connection'))
  const posted = vi.spyOn(QvHttp, 'post')
  void openTipDetail('tip_street', { scrollToComments: true })
  await button('加载失败，点击重试').click()
  // The end of the comments is in view, so the place asked for outlasted the failure and the
  // retry.
  await expect.element(page.getByText('没有更多了')).toBeInViewport()
  // The first post of all is the record of the visit, not a comment.
  expect(posted.mock.calls[0]![1]?.data).toMatchObject({ type: '爆料', accessLog: { id: 'tip_street' } })
  await button('回复').click()
  await button('发送').click()
  await sees('请输入评论内容')
  // Closing the input keeps whom the reply is for, and the bar names them.
  QvNavigator.maybePop()
  await expect.element(button('回复 老街坊')).toBeVisible()
  await button('回复').click()
  await page.getByRole('textbox').last().fill('同')
  QvNavigator.maybePop()
  await button('回复 老街坊').click()
  // The half-written word is there again when the input is reopened from the bar.
  await expect.element(page.getByRole('textbox').last()).toHaveValue('同')
  await page.getByRole('textbox').last().fill('同感')
  const sent = vi.spyOn(TipReportRepository, 'submitComment')
  await button('发送').click()
  await sees('评论已提交，待审核')
  expect(sent).toHaveBeenCalledExactlyOnceWith('同感', 'tip_street', { replyToId: 'c_street_1' })
  // Once sent, the bar is back to a plain comment with nobody to reply to.
  await expect.element(button('说说你的看法…')).toBeVisible()
})

test('what one user has half written is not there for who signs in to go on', async () => {
  void openTipDetail('tip_street')
  await button('说说你的看法…').click()
  await page.getByRole('textbox').fill('甲的半句')
  QvNavigator.maybePop()
  // The draft has to go although the page itself stays open throughout.
  await AuthRepository.logout()
  await button('说说你的看法…').click()
  await isOn('/login')
  await signIn()
  QvNavigator.pop(true)
  await isOn('/tavrin-tip-detail')
  await button('说说你的看法…').click()
  await expect.element(page.getByRole('textbox')).toHaveValue('')
})

test('a supplement waits for a lost file, and its files last until the sign-out', async () => {
  void QvNavigator.push('/tavrin-tip-progress', { id: 'mine_bus' })
  await button('补充资料').click()
  // With neither words nor files there is nothing to submit.
  await expect.element(button('提交补充材料')).toBeDisabled()
  for (const [row, file, tile] of [
    ['相册图片', await pictureFile(40, 30), '移除第1张图片'],
    ['相册视频', await videoFile(), '移除视频'],
  ] as const) {
    userPicks(file)
    await button('添加图片 / 视频').click()
    await button(row).click()
    // Waits for the tile before the next round, so the second file is not picked while the first
    // is still being added.
    await expect.element(button(tile)).toBeVisible()
  }
  // The first file checked is reported missing once; the file itself is untouched, so a retry
  // finds it.
  vi.spyOn(Files, 'exists').mockResolvedValueOnce(false)
  await button('提交补充材料').click()
  await sees('请重试或删除上传失败的文件')
  // The failed tile carries this message as its name, and tapping it tries the file again.
  await button('文件不存在或已失效').click()
  await button('提交补充材料').click()
  await sees('已补充2个现场文件')
  await expect.element(button('播放视频')).toBeInTheDocument()

  // The supplement page has closed, leaving the start page and the timeline.
  await expect.poll(() => QvNavigator.layers.length).toBe(2)
  // The newest event comes first, so the supplement is at index 0.
  const { media } = (await TipReportRepository.fetchFollowUp('mine_bus')).followUp!.events[0]!
  const kept = () => Promise.all(media.map((path) => Files.exists(path)))
  expect(await kept()).toEqual([true, true])
  // Stands for a change of user, upon which the stored files must be deleted. That takes a moment,
  // hence the poll.
  AuthSession.notifyUidChanged()
  await expect.poll(kept).toEqual([false, false])
})

test('a supplement outlasts its session: the next try asks for the sign-in, and then adds it', async () => {
  void QvNavigator.push('/tavrin-tip-progress', { id: 'mine_bus' })
  await button('补充资料').click()
  await page.getByRole('textbox', { name: '补充说明' }).fill('今天又等了半小时')
  await QvToken.clearToken()
  await button('提交补充材料').click()
  await isOn('/login')
  QvNavigator.pop()
  // The timeline beneath has lost its access along with the session, while the supplement keeps
  // its text.
  await sees('无权查看该爆料')
  await button('提交补充材料').click()
  await isOn('/login')
  // The same number the test started with, so the tip is again looked at by its first user.
  await signInAgain()
  QvNavigator.pop(true)
  await isOn('/tavrin-tip-progress')
  // The first item of the timeline, as new entries go on top.
  await expect.element(page.getByRole('listitem').first().getByText('今天又等了半小时')).toBeVisible()
})

test('a timeline that is the only page gives way to the list', async () => {
  void QvNavigator.push('/tavrin-tip-progress', { id: 'tip1' })
  // Removes the start page, so that going back has nothing to return to.
  QvNavigator.close(QvNavigator.pages[0]!)
  await sees('无权查看该爆料')
  await button('返回').click()
  // The list takes the place of the timeline instead of being put on top of it.
  await expect.poll(() => QvNavigator.pages.map(({ name }) => name)).toEqual(['/tavrin-tip-my-reports'])
})

test('the own tips go with their user, the next one’s come, and a guest is led to the sign-in', async () => {
  // A fixed account that already has tips, unlike the fresh ones from signIn.
  await signInAtStudio('13800138000')
  void QvNavigator.push('/tavrin-tip-my-reports')
  await sees(/共 [1-9]\d* 条爆料/)
  // The user changes while the page is open; it must reload by itself.
  await signIn()
  await sees('暂无爆料记录')
  await page.getByRole('tab', { name: '跟进中' }).click()
  await AuthRepository.logout()
  // The chosen tab outlasts the sign-out, though its rows do not.
  await expect.element(page.getByRole('tab', { name: '跟进中', selected: true })).toBeVisible()
  // For a guest the retry opens the sign-in page.
  await button('加载失败，点击重试').click()
  await isOn('/login')
})
