/*
 * Checks when an ad popup appears: once for each group, and not while it is held back or its page
 * is covered. The props live in observable objects, so a test can change them under a mounted
 * slot.
 */
import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvPopup } from '../modals/popup.tsx'
import { QvAd } from './ad.tsx'

test('an ad pops up once for its group, however often the page reloads', async () => {
  await QvHttp.init()
  const slot = makeAutoObservable({ reloadKey: 0, grpSn: 'HOME_POPUP' })
  const Page = observer(() => <QvAd {...slot} displayMode="popup" />)
  await show(<Page />)
  const popup = () => document.querySelector('[role=dialog]')
  // The click waits for the button, which proves that the first popup has appeared.
  await userEvent.click(page.getByRole('button', { name: '关闭' }))
  await vi.waitFor(() => expect(popup()).toBeNull())

  // Spied on only now, so that the reload is the single call counted.
  const answered = vi.spyOn(QvHttp, 'get')
  slot.reloadKey++
  await vi.waitFor(() => expect(answered).toHaveBeenCalledOnce())
  await answered.mock.results[0]!.value
  // That nothing appears can't be waited for, so a second popup gets 200 ms and a frame to show
  // itself after the answer.
  await new Promise((done) => setTimeout(done, 200))
  await nextFrame()
  expect(popup()).toBeNull()

  // The group is the slot's key, so another one mounts a fresh slot that may pop up again.
  slot.grpSn = 'ad'
  await vi.waitFor(() => expect(popup()).not.toBeNull())
  QvPopup.close()
})

test('an ad that arrives late waits until the user is back on its page', async () => {
  await QvHttp.init()
  const decoded = vi.spyOn(Image.prototype, 'decode')
  const slot = makeAutoObservable({ waits: true })
  await show(<QvAd grpSn="HOME_POPUP" displayMode="popup" waits={() => slot.waits} />)
  await vi.waitFor(() => expect(decoded).toHaveResolved())
  await nextFrame()
  // The picture is ready and the page uncovered, so `waits` alone holds the popup back.
  expect(QvNavigator.layers).toHaveLength(1)
  // Has to come before `waits` is cleared, or the popup would open at once.
  void QvNavigator.pushPage(null)
  slot.waits = false
  expect(QvNavigator.layers).toHaveLength(2)
  QvNavigator.pop()
  await expect.element(page.getByRole('dialog')).toBeVisible()
})
