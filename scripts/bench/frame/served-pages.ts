import { signInAsSample } from '../../../tests/sample-account.ts'
import { openHome } from './phone.ts'

/** A phone whose Services tab leads to these routes by these names, signed in on the way to the first. */
export async function openServedPages(pages: Record<string, string>) {
  const { page, studio } = await openHome()
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
  const back = async (route: string) => {
    await button('返回').click()
    await page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })
  }

  const records = Object.entries(pages).map(([verTitle, url1]) => ({
    id: url1,
    verTitle,
    val1: 'app_app',
    url1,
  }))
  const body = JSON.stringify({ code: 200, result: { records } })
  studio.settings.troubles.push({ path: '/vrk-web/app-config/getThirdApps', status: 200, body })

  await button('服务').click()
  await button(records[0]!.verTitle).click()
  await signInAsSample(page)
  return { page, studio, button, back }
}

export const frameOf = (route: string) => `[data-route="${route}"] header`
