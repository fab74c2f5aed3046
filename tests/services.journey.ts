import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('the Services tab comes back from a failure, jumps to a category and opens its services', async () => {
  const troubles = [
    { path: '/vrk-web/app-config/multidata/tree2/1/mmcommonversion-app', status: 500, times: 1 },
  ]
  const { page, studio } = await openApp({ troubles })
  const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
  await button('服务').click()
  await button('重试').click()

  await page.getByRole('tab', { name: '出行', exact: true }).last().click()
  await button('共享单车').click()
  await page.getByText('未找到可启动入口').waitFor()

  await button('轮渡时刻').click()
  await page.frameLocator('iframe').getByText('老码头至鲸背岛').waitFor()
  await systemBack(page)

  await button('景区预约').click()
  await expect
    .poll(async () => (await fetch(`${studio.address}/studio/social`)).json())
    .toContainEqual(
      expect.objectContaining({ userName: 'gh_tidewell_parks', path: 'pages/booking/index?park=wuling' }),
    )
})
