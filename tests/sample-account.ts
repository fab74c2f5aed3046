import type { Page } from 'playwright-core'

/** Signs the studio's sample account in, on the login page that a tap has just opened. */
export async function signInAsSample(page: Page) {
  const login = page.locator('[data-route="/login"]')
  await login.getByRole('button', { name: '账号密码', exact: true }).click()
  await login.getByPlaceholder('请输入账号或手机号').fill('13800138000')
  await login.getByPlaceholder('请输入密码').fill('Tide-2026')
  await login.getByRole('checkbox').check({ force: true })
  await login.getByRole('button', { name: '登录', exact: true }).click()
  // A click that meets the leaving page is tried again after scrolling, which would turn the pagers.
  await login.waitFor({ state: 'detached' })
}
