/*
 * Drives the application flow in a browser, from choosing a type to the progress page, through the
 * real pages and mostly the real repositories. Before each test a new user signs in and the app is
 * shown with a root page and the apply route. The helpers tap and type as a user would, while
 * settled waits for the navigator's stack to reach a given depth. Failures come from the
 * debugFailKeys sets or from spies, and both are undone after each test because they would outlive
 * it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pictureFile, userPicks } from '../../../../tests/album.ts'
import { showApp } from '../../../../tests/show.tsx'
import { encodeReceipt } from '../../../account/application/receipt.ts'
import { SelvoraApplyRegionRepository } from '../../../account/application/regions.ts'
import {
  SelvoraApplyOutcomeUnknown,
  SelvoraApplySubmitRepository as store,
} from '../../../account/application/submit-repository.ts'
import { clearLocalSession, rememberLoginUid } from '../../../account/local-session.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { currentPage } from '../../../core/page-files.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { Files } from '../../../phone/files.ts'
import { Preferences } from '../../../phone/preferences.ts'
import { SelvoraApplyDraft } from './draft/draft.ts'
import { SelvoraApplyUploadRepository } from './draft/file.ts'
import { sampleDraft, sampleFile, sampleReceipt } from './draft/samples.ts'
import { SelvoraApplySession } from './draft/session.ts'
import { SelvoraHaoApplyFormPage } from './form/form-page.tsx'
import { applyRoute, openApplyProgress } from './open-application.tsx'
import { SelvoraHaoApplyConfirmPage } from './review/confirm-page.tsx'
import { SelvoraHaoApplyTypePage } from './type/type-page.tsx'

/**
 * Pages lie on top of each other and may repeat a name, so the last match in the document is
 * taken. A string has to match the whole name; rows whose name also holds their value are found by
 * a pattern such as /^区县/.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const words = (text: string) => page.getByText(text, { exact: true }).last()
const field = (name: string) => page.getByRole('textbox', { name, exact: true })
const agree = () => words('我已阅读并同意').click()
const toasted = (text: string) => vi.waitFor(() => expect(QvToast.current?.text).toBe(text))
/**
 * Passes when the stack has exactly this many layers and all have arrived: settled(2) wants [true,
 * true], so a third layer or one still moving keeps it waiting.
 */
const settled = (pages: number) =>
  vi.waitFor(() => expect(QvNavigator.layers.map(({ arrived }) => arrived)).toEqual(Array(pages).fill(true)))

/**
 * New for each test, and part of the key the receipt is stored under, so one test's application
 * isn't found by the next.
 */
let uid: string

/**
 * Uses the current uid, so calling it again after a sign-out brings the same user back.
 */
async function signIn() {
  await QvToken.setToken('mock-session')
  await rememberLoginUid(uid)
}

/**
 * Options are looked for inside the dialog only, because the page beneath may show the same words.
 * With several options they are tapped in the order given, before the one confirmation.
 */
async function pick(row: RegExp, ...options: string[]) {
  await button(row).click()
  for (const option of options) await page.getByRole('dialog').getByText(option, { exact: true }).click()
  await button('确定').click()
}

/**
 * The file is set up before the taps, as the album is asked for one as soon as its button is
 * tapped.
 */
async function takeFromAlbum(opener: string, file: File) {
  userPicks(file)
  await button(opener).click()
  await button('从相册选择').click()
}

/**
 * Goes straight to the form above the root page, which makes two layers. The session is handed
 * back so that a test can look at the draft, also after the form has gone.
 */
async function openForm(draft: SelvoraApplyDraft) {
  const session = new SelvoraApplySession(draft)
  void QvNavigator.pushPage(<SelvoraHaoApplyFormPage session={session} keeper={currentPage()} />)
  await settled(2)
  return session
}

// Storage is made ready before the sign-in, and the user is known before the app is drawn.
beforeEach(async () => {
  uid = crypto.randomUUID()
  await QvStorage.init()
  await signIn()
  await showApp([
    { name: '/', page: () => <p>root</p> },
    { name: applyRoute, page: SelvoraHaoApplyTypePage },
  ])
})

afterEach(() => {
  vi.restoreAllMocks()
  // These sets belong to the repositories, and restoring mocks doesn't touch them.
  SelvoraApplyRegionRepository.debugFailKeys.clear()
  SelvoraApplyUploadRepository.debugFailKeys.clear()
})

test('regions that failed are tried again, and a talent can’t stay with the whole province', async () => {
  // Set before the route opens, so that the page's own first request for the regions already
  // fails.
  SelvoraApplyRegionRepository.debugFailKeys.add('roots')
  void QvNavigator.push(applyRoute)
  await button(/^区县/).click()
  // A district can't be picked without a city: the tap gives a message and no picker.
  await toasted('请先选择所属市县')
  SelvoraApplyRegionRepository.debugFailKeys.clear()
  await button('地区加载失败，请重试').click()
  // Timers end in their order: by then the page has its list too.
  await SelvoraApplyRegionRepository.fetchRoots('org')

  // The whole province is enough for an organisation to go on, and no optional row is left showing
  // 选填.
  await pick(/^所属市县/, 'Selvora省级 / 全省')
  await expect.element(button('下一步')).toBeEnabled()
  await expect.element(words('选填')).not.toBeInTheDocument()
  // Changing to a talent drops the province, so the next step closes again until a city is picked.
  await page.getByRole('radio', { name: '达人入驻' }).click()
  await toasted('请重新选择所属市县')
  await expect.element(button('下一步')).toBeDisabled()
})

test('a message waits until its field is left, and never takes the tap that left it', async () => {
  await openForm(new SelvoraApplyDraft())
  await field('联系电话').fill('139')
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument()
  // One tap does two things: it takes the focus from the phone field and has to open the role
  // picker. The following tap on 取消 finds its button only if the picker did open.
  await button(/^运营身份/).click({ position: { x: 100, y: 12 } })
  await button('取消').click()
  await expect.element(page.getByRole('alert')).toHaveTextContent('请输入正确的联系电话')

  await button(/^内容领域/).click()
  // The catalog offers four domains and three may be chosen. The fourth tap is refused with the
  // message, and the first three stay ticked.
  for (const box of page.getByRole('checkbox').all()) await box.click()
  await expect.element(words('最多选择 3 个内容领域')).toBeVisible()
  await button('确定').click()
  await expect.element(words('已选 3 个')).toBeVisible()
  // With issues left the button still takes the tap, and the form scrolls to the first of them,
  // the missing organisation type.
  await button('下一步').click()
  await expect.element(words('请选择机构类型')).toBeInViewport()
})

test('an application waits for its writer, and the next user begins one of their own', async () => {
  void QvNavigator.push(applyRoute)
  await pick(/^所属市县/, '澜湾市')
  await button('下一步').click()
  await field('机构全称').fill('远帆旅行社')
  // The same uid signs in again, so root, type page and form are still the three layers, with the
  // text in place.
  await clearLocalSession('test')
  await signIn()
  await settled(3)
  await expect.element(field('机构全称')).toHaveValue('远帆旅行社')
  // A link can open a second one above it.
  void QvNavigator.push(applyRoute)
  await settled(4)
  await pick(/^所属市县/, '青屿市')
  await button('下一步').click()
  await settled(5)
  // A different uid takes away both applications, five layers down to two, and leaves an empty
  // type page: its next button is disabled although a city had been picked before.
  await rememberLoginUid('another')
  await settled(2)
  expect(QvNavigator.pages.map(({ name }) => name)).toEqual(['/', applyRoute])
  await expect.element(button('下一步')).toBeDisabled()
})

test('what was written is lost only when the user means it', async () => {
  void QvNavigator.push(applyRoute)
  await pick(/^所属市县/, '澜湾市')
  await button('下一步').click()
  await field('机构全称').fill('远帆旅行社')
  await button('上一步').click()
  await settled(2)
  // Leaving the form asks nothing, since the type page below still has the draft. The question
  // comes on leaving the type page, where the draft would go.
  await button('返回').click()
  await button('继续编辑').click()
  await settled(2)
  await button('下一步').click()
  await expect.element(field('机构全称')).toHaveValue('远帆旅行社')
  // The bar's back button does the same as 上一步 here: one layer less and no question.
  await button('返回').click()
  await settled(2)
  await button('返回').click()
  await button('放弃').click()
  await settled(1)
})

test('another kind of organisation costs the papers only after asking', async () => {
  const session = await openForm(sampleDraft)
  await pick(/^机构类型/, '媒体')
  await expect.element(words('确认修改')).toBeVisible()
  await button('取消').click()
  await settled(2)
  // toBe compares identity: a refused change must leave the very same draft, not an equal copy.
  expect(session.draft).toBe(sampleDraft)
  // Asked a second time and accepted, the change takes both the code and the licence with it.
  await pick(/^机构类型/, '媒体')
  await button('继续').click()
  await expect.element(words('该机构类型的证照要求待接入，暂不采集证照')).toBeVisible()
  expect(session.draft).toMatchObject({ credentialCode: '', license: undefined })
})

test('a slot refuses what is too large or no picture, and sends a failed one again', async () => {
  const session = await openForm(sampleDraft.clearFile('license'))
  const picture = await pictureFile(60, 40)
  // Makes a file of exactly the wanted size, the picture's bytes first and zeros behind them; it
  // can still be read as a picture.
  const padded = (size: number) => new File([picture, new Uint8Array(size - picture.size)], 'large.jpg')
  // One byte over the limit: 5 × 2^20 is 5242880, so this one has 5242881 and is refused. The
  // later upload of exactly 5242880 bytes is taken.
  await takeFromAlbum('上传营业执照', padded(5 * 2 ** 20 + 1))
  await toasted('图片超过 5MB，请重新选择')
  // Named like a picture but made of text: the content decides, not the ending.
  await takeFromAlbum('上传营业执照', new File(['words'], 'notes.jpg'))
  await toasted('无法读取图片，请重试')
  expect(session.draft.license).toBeUndefined()

  SelvoraApplyUploadRepository.debugFailKeys.add('license')
  await takeFromAlbum('上传营业执照', padded(5 * 2 ** 20))
  await expect.element(button('重试')).toBeVisible()
  // The retry sends the picture already chosen; nobody opens the album again.
  SelvoraApplyUploadRepository.debugFailKeys.clear()
  await button('重试').click()
  await expect.element(page.getByRole('img', { name: '营业执照' })).toBeVisible()
  // Neither the two refused files nor anything else raises the number in the id above 2, after one
  // failed send and one retry.
  expect(session.draft.license?.remoteId).toBe('mock:license:2')
})

test('an upload ends in the draft also when the form was left meanwhile', async () => {
  // Keeps the upload pending until the test resolves it, so the form can be left in between.
  const answer = Promise.withResolvers<ReturnType<typeof sampleFile>>()
  vi.spyOn(SelvoraApplyUploadRepository, 'upload').mockReturnValue(answer.promise)
  const session = await openForm(sampleDraft.clearFile('license'))
  await takeFromAlbum('上传营业执照', await pictureFile(60, 40))
  await expect.element(button('上传中 0%')).toBeDisabled()
  await button('上一步').click()
  await settled(1)
  // By now the form is gone, so the result can only arrive through the session. The licence was
  // all that was missing, and with it the confirm page may open.
  answer.resolve(sampleFile('license'))
  await vi.waitFor(() => expect(session.draft.canOpenConfirm).toBe(true))
})

test('a guest signs in to submit, and what the phone couldn’t store is not called submitted', async () => {
  await clearLocalSession('test')
  // Only the first login is refused by this. Once the prepared answers are used up, the spy calls
  // the real guard.
  const login = vi.spyOn(LoginGuard, 'ensureLoggedIn').mockResolvedValueOnce(false)
  const submit = vi.spyOn(store, 'submit')
  void QvNavigator.pushPage(<SelvoraHaoApplyConfirmPage session={new SelvoraApplySession(sampleDraft)} />)
  await expect.element(words('139****1357')).toBeVisible()
  await expect.element(words('9199**************')).toBeVisible()
  // Reading the policy isn't agreeing to it: the submit button stays disabled until the box is
  // ticked.
  await button('《隐私政策》').click()
  await button('返回').click()
  await expect.element(button('提交申请')).toBeDisabled()
  await agree()
  await button('提交申请').click()
  expect(submit).not.toHaveBeenCalled()

  const full = vi.spyOn(Preferences.prototype, 'write')
  login.mockImplementationOnce(async () => {
    await signIn()
    // Writes fail only after the sign-in has finished, so what can't be stored is the submission
    // and not the session.
    full.mockReturnValue(false)
    return true
  })
  await button('提交申请').click()
  await toasted('提交失败，请重试')
  full.mockRestore()
  // The same page submits again without a new agreement, and this time the write goes through.
  await button('提交申请').click()
  await expect.element(words('申请已提交')).toBeVisible()
  expect(QvStorage.get(`selvora_apply_demo:${uid}`, 'text')).toContain('远帆看海')
})

test('a submission whose answer was lost is found by its key', async () => {
  // Bound before the spy is set. Calling store.submit inside the mock would reach the mock itself
  // and never end.
  const send = store.submit.bind(store)
  // The first attempt is lost before anything is stored, so the user gets the unknown outcome and
  // has to try again.
  const submit = vi.spyOn(store, 'submit').mockRejectedValueOnce(new SelvoraApplyOutcomeUnknown())
  void QvNavigator.pushPage(<SelvoraHaoApplyConfirmPage session={new SelvoraApplySession(sampleDraft)} />)
  await agree()
  await button('提交申请').click()
  await toasted('提交结果未知，请重试')

  // From here on the application is really stored and just the answer is lost. The page can show
  // success only by looking for what was stored.
  submit.mockImplementation((request) =>
    send(request).then(() => Promise.reject(new SelvoraApplyOutcomeUnknown())),
  )
  await button('提交申请').click()
  await expect.element(words('申请已提交')).toBeVisible()
  // All the attempts carry one key; a new key for a retry could turn one application into two.
  expect(new Set(submit.mock.calls.map(([request]) => request.idempotencyKey)).size).toBe(1)
})

test('a revision keeps the number, replaces the stored licence, and leaves only the progress page', async () => {
  const licensePath = 'documents/selvora_apply/old.jpg'
  await Files.write(licensePath, await pictureFile(60, 40))
  // The stored receipt points at the old picture, so the revision starts with a licence that is a
  // file on the phone.
  const stored = sampleReceipt({ progress: 'supplement', reviewNote: '执照不清晰', licensePath })
  await QvStorage.set(`selvora_apply_demo:${uid}`, encodeReceipt(stored))
  void openApplyProgress()
  await button('补充资料').click()
  await takeFromAlbum('更换', await pictureFile(80, 40))
  // The width tells the pictures apart: the old one is 60 pixels wide, the new one 80. Polling is
  // needed as the width is known only once the picture has loaded.
  const licence = () => document.querySelector<HTMLImageElement>('[alt=营业执照]')?.naturalWidth
  await expect.poll(licence).toBe(80)
  await button('上一步').click()
  await settled(2)
  // Going back to the progress page and in again must not bring the old licence back: the
  // replacement is still there.
  await button('补充资料').click()
  await expect.poll(licence).toBe(80)
  await button('下一步').click()
  await agree()
  await button('提交申请').click()

  await expect.element(words('审核中')).toBeVisible()
  // Root and progress are left; the form and confirm pages of the revision have been taken off.
  await settled(2)
  expect(store.current).toMatchObject({ displayNo: stored.displayNo, reviewNote: undefined })
  // Just one file remains, the one the receipt names, and the next check shows it isn't the old
  // one.
  expect(await Files.list('documents/selvora_apply')).toEqual([store.current!.licensePath])
  expect(store.current!.licensePath).not.toBe(licensePath)
})

test('an application goes from the screen with its session', async () => {
  void openApplyProgress()
  await button('查看资料').click()
  await button('查看').click()
  // Signing out with the material page open takes away the pages above the progress page, which
  // itself stays and shows that there is no application.
  await clearLocalSession('test')
  await expect.element(words('暂无申请记录')).toBeVisible()
  await settled(2)
  // Searches the whole document, so the name may not linger in a covered page either.
  expect(page.getByText('潮声文化').elements()).toEqual([])
})
