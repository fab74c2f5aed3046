import { beforeEach, expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { tapTwice, touch } from '../../../tests/touch.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvStorage } from '../../core/storage.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvToken } from '../../core/server/token.ts'
import { ResetPasswordPage } from '../new-password/reset-password-page.tsx'
import { LoginPage } from './login-page.tsx'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const field = (name: string) => page.getByPlaceholder(name).last()
const codeOf = async (phone: string) =>
  (await (await fetch(`/api/studio/sms/${phone}`)).json()).code as string

let signedIn: Promise<boolean>

beforeEach(async () => {
  await page.viewport(375, 812)
  await QvStorage.init()
  await QvHttp.init()
  await showApp([
    { name: '/', page: () => <p>root</p> },
    { name: '/login', page: LoginPage },
    { name: '/reset-password', page: ResetPasswordPage },
  ])
  signedIn = QvNavigator.push('/login')
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
})

async function askForCode(phone: string) {
  await field('请输入手机号码').fill(phone)
  await page.getByRole('checkbox').click()
  const sent = vi.spyOn(window, 'fetch')
  const ask = button('获取验证码').element() as HTMLElement
  ask.click()
  ask.click()
  await expect.element(button('59秒后重新获取')).toBeDisabled()
  expect(sent.mock.calls.filter(([url]) => String(url).includes('sendSmsCode'))).toHaveLength(1)
  sent.mockRestore()
}

test('a number in any writing and a pasted code sign in; the points come after the welcome', async () => {
  await askForCode('+86 139-0000-0101')
  await expect.element(field('请输入手机号码')).toHaveValue('13900000101')
  await field('请输入验证码').fill('000000')
  await button('登录').click()
  await expect.element(page.getByText('验证码错误')).toBeVisible()
  await expect.element(field('请输入验证码')).toHaveValue('000000')

  const code = await codeOf('13900000101')
  await field('请输入验证码').fill(` ${code.slice(0, 3)} ${code.slice(3)} `)
  await expect.element(page.getByText('验证码错误')).not.toBeInTheDocument()
  await button('登录').click()
  expect(await signedIn).toBe(true)
  expect(QvToast.current?.text).toBe('注册成功')
  await vi.waitFor(() => expect(QvToast.current?.text).toBe('新用户注册，积分 +50'), 3000)
})

test('a code goes with the number that received it', async () => {
  await askForCode('13900000102')
  await field('请输入验证码').fill('123456')
  await field('请输入手机号码').fill('13900000103')
  await expect.element(field('请输入验证码')).toHaveValue('')
  await expect.element(button('获取验证码')).toBeEnabled()
  await field('请输入手机号码').fill('13900000102')
  await expect.element(button(/秒后重新获取/)).toBeDisabled()
})

test('also when the page was opened again since it was sent', async () => {
  await askForCode('13900000106')
  QvNavigator.pop()
  void QvNavigator.push('/login')
  await vi.waitFor(() => expect(QvNavigator.layers.map(({ arrived }) => arrived)).toEqual([true, true]))
  await field('请输入手机号码').fill('13900000106')
  await field('请输入验证码').fill('123456')
  await field('请输入手机号码').fill('13900000107')
  await expect.element(field('请输入验证码')).toHaveValue('')
})

test('a full number takes no digit in its middle', async () => {
  const phone = field('请输入手机号码').element() as HTMLInputElement
  await userEvent.fill(phone, '13900001111')
  phone.setSelectionRange(3, 3)
  await userEvent.keyboard('7')
  expect([phone.value, phone.selectionStart]).toEqual(['13900001111', 3])
})

async function fillPassword() {
  await button('账号密码').click()
  await field('请输入账号或手机号').fill('13800138000')
  await field('请输入密码').fill('Tide-2026')
}

test('who leaves during the sign-in is not signed in', async () => {
  await fillPassword()
  await button('登录').click()
  await expect.element(page.getByText('请先阅读并同意用户协议和隐私政策')).toBeVisible()
  await page.getByRole('checkbox').click()
  const [login, close] = [button('登录').element(), button('关闭').element()] as HTMLElement[]
  login?.click()
  close?.click()
  expect(await signedIn).toBe(false)
  await new Promise((done) => setTimeout(done, 300))
  expect(QvToken.getToken()).toBe('')
})

test('who leaves before the account is known opens nothing, but stays signed in', async () => {
  await fillPassword()
  await page.getByRole('checkbox').click()
  const realFetch = fetch
  const server = vi.spyOn(window, 'fetch')
  server.mockImplementation((...call) => (QvToken.getToken() ? new Promise(() => {}) : realFetch(...call)))
  await button('登录').click()
  await expect.poll(() => QvToken.getToken()).not.toBe('')
  await button('关闭').click()
  expect(await signedIn).toBe(false)
  expect(QvToken.getToken()).not.toBe('')
  server.mockRestore()
})

test('a forgotten password is that of the account that stands above', async () => {
  await field('请输入手机号码').fill('13900000104')
  await button('账号密码').click()
  await field('请输入账号或手机号').fill('+86 139 0000 0105')
  await button('忘记密码？').click()
  await expect.element(field('请输入手机号码')).toHaveValue('13900000105')
})

test('the second of two quick taps doesn’t close the sheet that the first one opened', async () => {
  await tapTwice(button('注册账号'))
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  await expect.element(page.getByRole('dialog', { name: '注册账号' })).toBeVisible()
})

test('the keyboard covers neither the field nor the button', async () => {
  await page.viewport(360, 640)
  await vi.waitFor(() => expect(innerHeight).toBe(640))
  await button('注册账号').click()
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  const again = field('请再次输入密码').element() as HTMLElement
  again.focus()
  await page.viewport(360, 340)
  await vi.waitFor(() => {
    expect(again.getBoundingClientRect().bottom).toBeLessThan(340)
    expect(button('注册').element().getBoundingClientRect().bottom).toBeLessThanOrEqual(340)
  })
})

test('a field that is held to paste keeps the keyboard, which a drag beside it hides', async () => {
  await button('注册账号').click()
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  const code = field('请输入验证码').element() as HTMLElement
  code.focus()
  const { left, top } = code.getBoundingClientRect()
  // A touch that becomes a long press is the system's from then on.
  await (await touch(left + 20, top + 20)).cancel()
  expect(document.activeElement).toBe(code)
  const finger = await touch(left + 20, top - 20)
  await finger.move(0, -60)
  await finger.lift()
  expect(document.activeElement).not.toBe(code)
})

test('showing the password keeps the cursor', async () => {
  await button('账号密码').click()
  const password = field('请输入密码').element() as HTMLInputElement
  await userEvent.fill(password, 'abcdef')
  password.setSelectionRange(2, 4)
  await button('显示密码').click()
  await vi.waitFor(() => expect(document.activeElement).toBe(password))
  expect([password.type, password.selectionStart, password.selectionEnd]).toEqual(['text', 2, 4])
})

test.each([
  [
    'unsupported',
    '当前网络不支持本机号码登录，请改用短信或密码\ncode=2016\noperator=中国移动\nverifyEnable=false',
  ],
  ['timeout', '一键登录超时，请改用短信或密码\ncode=2005\noperator=中国移动\nmessage=request timed out'],
  ['refused', /^一键登录失败，请改用短信或密码\ncode=6001/],
  ['cancelled', undefined],
  ['supported', undefined],
])('one-tap sign-in that is %s', async (oneTap, failure) => {
  await QvStorage.set('is_privacy_agreed', true)
  await fetch('/api/studio/settings', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ oneTap }),
  })
  await button('本机号码一键登录').click()
  if (oneTap !== 'unsupported') {
    await expect.element(page.getByText('138****8000')).toBeVisible()
    await page.getByRole('checkbox').last().click()
    await button('本机号码一键登录').click()
  }
  if (oneTap === 'supported') {
    expect(await signedIn).toBe(true)
    return
  }
  if (failure) {
    const title = page.getByRole('heading', { name: '一键登录失败' })
    await expect.element(title).toBeVisible()
    expect(title.element().nextElementSibling?.textContent).toMatch(failure)
    await button('关闭').click()
  }
  await expect.element(button('本机号码一键登录')).toBeEnabled()
  expect(QvToken.getToken()).toBe('')
})
