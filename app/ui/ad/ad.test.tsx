import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { nextFrame, show } from '../../../tests/show.tsx'
import { QvHttp } from '../../core/server/http.ts'
import { QvAd } from './ad.tsx'

test('an ad pops up once for its group, however often the page reloads', async () => {
  await QvHttp.init()
  const slot = makeAutoObservable({ reloadKey: 0, grpSn: 'HOME_POPUP' })
  const Page = observer(() => <QvAd {...slot} displayMode="popup" />)
  await show(<Page />)
  const popup = () => document.querySelector('[role=dialog]')
  await userEvent.click(page.getByRole('button', { name: '关闭' }))
  await vi.waitFor(() => expect(popup()).toBeNull())

  const answered = vi.spyOn(QvHttp, 'get')
  slot.reloadKey++
  await vi.waitFor(() => expect(answered).toHaveBeenCalledOnce())
  await answered.mock.results[0]!.value
  await new Promise((done) => setTimeout(done, 200))
  await nextFrame()
  expect(popup()).toBeNull()

  slot.grpSn = 'ad'
  await vi.waitFor(() => expect(popup()).not.toBeNull())
})
