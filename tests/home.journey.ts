import { expect, test, vi } from 'vitest'
import { openApp, systemBack } from './running-app.ts'

test('each stay with the news is reported, with the channel where it began', async () => {
  const { page, studio } = await openApp()
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const stays = async () => {
    const reports: any[] = await (await fetch(`${studio.address}/studio/analytics`)).json()
    return reports
      .filter(({ kind }) => kind === 'page')
      .map((report) => report.properties.current_channel_name)
  }
  await button('打开看电视').click()
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点']))
  await systemBack(page)

  await page.getByRole('tab', { name: '民生' }).click()
  await button('EN').click()
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点', '热点']))
  await systemBack(page)
  await button('搜索').click()
  await systemBack(page)
  await button('我的').click()
  await vi.waitFor(async () => expect(await stays()).toEqual(['热点', '热点', '民生']))
})
