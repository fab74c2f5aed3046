/*
 * Opens the live programme page through the two ways a route can reach it, a LiveProgram object
 * and a bare id, and checks what the visitor sees. Reservations are read from the repository as
 * well as from the button, so label and store must agree.
 */
import { beforeAll, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { tapTwice } from '../../../tests/touch.ts'
import { LiveProgram } from '../../content/live-program.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvStorage } from '../../core/storage.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { LiveProgramPage } from './live-program-page.tsx'

const routes = [
  { name: '/', page: () => null },
  { name: '/live-program', page: LiveProgramPage },
]

beforeAll(() => QvStorage.init())

test('a text programme that is still to come is reserved once by a double tap, and follows the store', async () => {
  await showApp(routes)
  void openLiveProgram(
    new LiveProgram({ id: 'soon', title: '起航', contentType: 'graphic', playStatus: 'upcoming' }),
  )
  const reserve = page.getByRole('button', { name: '预约', exact: true })
  await expect.element(reserve).toBeVisible()
  // The element itself is kept, because the locator looks for the exact name 预约 and finds nothing
  // once the label turns into 取消预约.
  const button = reserve.element() as HTMLElement
  await tapTwice(reserve)
  await expect.poll(() => button.textContent).toBe('取消预约')
  // Gives a second tap time to do harm: had it cancelled the reservation, the next line would see
  // it gone.
  await new Promise((done) => setTimeout(done, 300))
  expect(MineAppointmentRepository.isReserved('soon')).toBe(true)
  await MineAppointmentRepository.cancelByContentId('soon')
  await expect.poll(() => button.textContent).toBe('预约')
})

test('an id that names no programme says so', async () => {
  await showApp(routes)
  void QvNavigator.push('/live-program', { id: 42 })
  await expect.element(page.getByText('未找到该节目')).toBeVisible()
})
