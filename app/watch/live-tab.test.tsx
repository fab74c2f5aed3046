/*
 * Drives LiveTab in a browser and checks which tab is selected after taps and after entry
 * requests, including those made before the tab exists.
 */
import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../tests/show.tsx'
import { WatchEntryRequest } from '../content/watch-entry-request.ts'
import { LiveTab } from './live-tab.tsx'

/**
 * The match must be exact, since '直播' is also part of '全部直播' and '慢直播'.
 */
const tab = (name: string) => page.getByRole('tab', { name, exact: true })
const isSelected = (name: string) => expect.element(tab(name)).toHaveAttribute('aria-selected', 'true')

// Requests are kept on WatchEntryRequest itself, so one left by an earlier test would choose the
// next one's first page.
beforeEach(() => {
  WatchEntryRequest.pendingTvChannelId = WatchEntryRequest.pendingRadioStationId = undefined
})

test('all live opens where it was left, and only the television can be shared', async () => {
  await show(<LiveTab />)
  await tab('直播').click()
  await expect.element(page.getByRole('button', { name: '分享' })).not.toBeInTheDocument()
  await tab('看电视').click()
  await expect.element(page.getByRole('button', { name: '分享' })).toBeVisible()
  await tab('全部直播').click()
  await isSelected('直播')
})

// The television request replaces the radio one, and its unknown channel still opens the page.
test('the last request made before the tab was built picks its first page; later ones turn it', async () => {
  WatchEntryRequest.openRadio('101')
  WatchEntryRequest.openTv('unknown')
  await show(<LiveTab />)
  await isSelected('看电视')
  WatchEntryRequest.openRadioMain()
  await isSelected('听广播')
})
