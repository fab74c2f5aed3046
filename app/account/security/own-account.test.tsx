import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvToken } from '../../core/server/token.ts'
import { MineController } from '../mine-controller.ts'
import { AuthRepository } from '../auth-repository.ts'
import { ResetPasswordPage } from '../new-password/reset-password-page.tsx'
import { MineAccountSecurityPage } from './account-security-page.tsx'
import { DeleteAccountRiskPage } from './delete-account-risk-page.tsx'
import { DeleteAccountVerifyPage } from './delete-account-verify-page.tsx'

/** Each test has its own: a number gets only five codes a minute. */
let phone = '13900000200'
const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
const field = (name: string) => page.getByPlaceholder(name).last()
const sentCode = async () => (await (await fetch(`/api/studio/sms/${phone}`)).json()).code as string

beforeEach(async () => {
  phone = String(Number(phone) + 1)
  await signInAtStudio(phone)
  await MineController.ensure().reload()
  await showApp([
    { name: '/', page: () => <p>root</p> },
    { name: '/mine-account-security', page: MineAccountSecurityPage },
    { name: '/reset-password', page: ResetPasswordPage },
    { name: '/delete-account', page: DeleteAccountRiskPage },
    { name: '/delete-account-verify', page: DeleteAccountVerifyPage },
  ])
  void QvNavigator.push('/mine-account-security')
  await expect.element(page.getByText(`139****${phone.slice(-4)}`)).toBeVisible()
})

async function askForCode() {
  const old = await sentCode()
  await button('获取验证码').click()
  await vi.waitFor(async () => expect(await sentCode()).not.toBe(old))
  await field('请输入验证码').fill(await sentCode())
}

test('the owner sets a password for the bound number, which can’t be changed there', async () => {
  await button('登录密码').click()
  await expect.element(field('请输入手机号码')).not.toBeInTheDocument()
  await askForCode()
  await field('请输入新密码').fill('Neu-2026')
  await field('请再次输入新密码').fill('Neu-2027')
  await expect.element(button('提交')).toBeDisabled()
  await field('请再次输入新密码').fill('Neu-2026')
  await button('提交').click()
  await vi.waitFor(() => expect(QvToast.current?.text).toBe('密码重置成功'))
  const login = { account: phone, password: 'Neu-2026', agreed: true }
  expect((await AuthRepository.loginWithPassword(login)).error).toBeUndefined()
})

test('the owner deletes the account and ends on the Me tab, signed out', async () => {
  await button('注销账号').click()
  await expect.element(button('下一步')).toBeDisabled()
  await page.getByText('我已阅读并同意上述注销说明').click()
  await button('下一步').click()
  await askForCode()
  const right = await sentCode()
  await field('请输入验证码').fill('1')
  await button('确认注销').click()
  await expect.element(page.getByText('验证码错误')).toBeVisible()
  await field('请输入验证码').fill(right)
  await button('确认注销').click()
  await vi.waitFor(() => expect(QvNavigator.pages.map((layer) => layer.name)).toEqual(['/']))
  expect([QvNavigator.mainTabIndex, QvToken.getToken(), MineController.ensure().account]).toEqual([
    4,
    '',
    undefined,
  ])
})

test.for([
  ['sets a password', '/reset-password'],
  ['deletes the account', '/delete-account-verify'],
] as const)('the page that %s shows the number no more once the session has expired', async ([, route]) => {
  void QvNavigator.push(route, { phone, phoneLocked: true })
  await expect.element(button('获取验证码')).toBeEnabled()
  await AuthRepository.expire()
  await expect.poll(() => document.body.textContent).not.toContain(phone.slice(-4))
  expect(QvNavigator.currentRoute).toBe('/mine-account-security')
})
