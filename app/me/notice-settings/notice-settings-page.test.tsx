/*
 * Runs the page against a stubbed Notification object whose permission the tests change by hand.
 * They follow a tap through the prompt, through the settings dialog and through a failed request,
 * reading the result from the row's accessible name.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { tapTwice } from '../../../tests/touch.ts'
import { allCategories, NoticeCategoryPrefs } from '../../personal/notifications/notice-categories.ts'
import { MineMessageNoticePage } from './notice-settings-page.tsx'

const row = (state: string) => page.getByRole('button', { name: `接收消息通知，${state}` })
/**
 * The label ends with the state, and each state is three characters long, so the last three are
 * enough.
 */
const categories = () => [...document.querySelectorAll('[role=group]')].map((row) => row.ariaLabel!.slice(-3))

async function open(permission: string) {
  const browser = { permission, requestPermission: vi.fn<() => Promise<unknown>>() }
  // The stub must be in place before the page is shown, since the page reads the permission as
  // soon as it starts.
  vi.stubGlobal('Notification', browser)
  // The preferences are shared between tests; all on is the known start.
  NoticeCategoryPrefs.choose(allCategories(true))
  await show(<MineMessageNoticePage />)
  return browser
}

afterEach(() => void vi.unstubAllGlobals())

test('two quick taps ask once, and the categories follow the answer and the switch', async () => {
  const browser = await open('default')
  // Held open so that the second tap comes while the first request is still unanswered.
  const prompt = Promise.withResolvers<void>()
  browser.requestPermission.mockReturnValue(prompt.promise)
  await tapTwice(row('未开启'))
  expect(browser.requestPermission).toHaveBeenCalledOnce()
  expect(categories()).toEqual(['已关闭', '已关闭', '已关闭'])

  // The promise carries no answer, so the permission has to change before it resolves.
  browser.permission = 'granted'
  prompt.resolve()
  await expect.element(row('已开启')).toBeVisible()
  await expect.element(page.getByText('开启通知后')).not.toBeInTheDocument()
  NoticeCategoryPrefs.choose({ news: true, live: false, interaction: true })
  await expect.poll(categories).toEqual(['已开启', '已关闭', '已开启'])
})

test('a refusal for good leads to the settings, and what was changed there shows', async () => {
  const browser = await open('denied')
  await row('未开启').click()
  // Changed while the dialog is open: the page reads it again once the dialog is done with.
  browser.permission = 'granted'
  await page.getByRole('button', { name: '知道了' }).click()
  await expect.element(row('已开启')).toBeVisible()
  expect(browser.requestPermission).not.toHaveBeenCalled()
})

test('a failed request says so, and a tap checks again', async () => {
  const browser = await open('default')
  browser.requestPermission.mockRejectedValue(new Error('no prompt'))
  await row('未开启').click()
  // The permission is still the default one, so the new check leads back to the first state.
  await row('检测失败，点击重试').click()
  await expect.element(row('未开启')).toBeVisible()
})
