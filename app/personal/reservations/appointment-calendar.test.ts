/*
 * Drives the calendar service against a studio started for each test, whose calendar is given its
 * permission, answer and faults through the settings. Toast texts and dialog titles land in one
 * list, so a test sees what the user was told and also that nothing else was said.
 */
import { reaction } from 'mobx'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { createStudio } from '../../../studio/features.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvStorage } from '../../core/storage.ts'
import { setApiRoad } from '../../phone/network.ts'
import { askStudio } from '../../phone/studio.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { AppointmentCalendarService as Calendar } from './appointment-calendar.ts'
import { sampleAppointment as programme } from './sample-appointment.ts'

const key = 'appointment_calendar_events'
let told: string[] = []

// A studio of its own: other tests' reservations would land in the played calendar.
beforeEach(async () => {
  const studio = await createStudio().start()
  onTestFinished(() => studio.stop())
  setApiRoad(studio.address)
  await QvStorage.init()
  told = []
  const readToast = () => {
    if (QvToast.current) told.push(QvToast.current.text)
    // Clearing the toast fires the reaction once more; the check above keeps that second run from
    // adding anything.
    QvToast.current = undefined
  }
  onTestFinished(reaction(() => QvToast.current, readToast))
  // The mock resolves to undefined, which the service takes as a no, so the way to the settings is
  // not followed.
  vi.spyOn(QvDialog, 'confirm').mockImplementation(async (_, __, options) => void told.push(options!.title!))
})
afterEach(() => void vi.restoreAllMocks())

const play = (calendar: object) => askStudio('settings', { calendar })
const events = async () => (await askStudio<{ events: Record<string, string>[] }>('calendar')).events

// The write-only answer is neither a grant nor a refusal, hence a toast and no dialog. In the last
// row the write is refused although the permission still reads granted, so the user is told to try
// again and is not sent to the settings.
test.each([
  [{ permission: 'granted' }, '已加入日历'],
  [{ permission: 'notDetermined' }, '已加入日历'],
  [{ permission: 'notDetermined', answer: 'denied' }, '需要日历权限'],
  [{ permission: 'writeOnly', answer: 'writeOnly' }, '未获得日历权限，无法加入日历'],
  [{ permission: 'restricted' }, '需要日历权限'],
  [{ permission: 'granted', fault: 'permissionDenied' }, '加入日历失败，请重试'],
])('a calendar that is %j tells the user: %s', async (calendar, words) => {
  await play(calendar)
  const added = await Calendar.addEvent(programme('1', 60))
  expect(told).toEqual([words])
  expect([added, (await events()).length]).toEqual(words === '已加入日历' ? [true, 1] : [false, 0])
})

test('what has no title, no length or no future is not added, without a word', async () => {
  await play({ permission: 'granted' })
  const unfit = [programme('1', 60, { title: ' ' }), programme('2', 60, { length: 0 }), programme('3', -60)]
  for (const each of unfit) expect(await Calendar.addEvent(each)).toBe(false)
  expect(told).toEqual([])
})

test('changes that overlap leave one event for each reservation, and none for a cancelled one', async () => {
  await play({ permission: 'granted' })
  const [one, two, gone] = [programme('1', 60), programme('2', 60), programme('3', 60)]
  // All five changes start without waiting for each other. The second one for the first programme
  // must find the id stored by its predecessor, and the removal must wait until its event exists.
  await Promise.all([...[one, two, one, gone].map(Calendar.addEvent), Calendar.removeEvent(gone)])
  expect((await events()).map(({ key }) => key).sort()).toEqual(['tv_1', 'tv_2'])
  expect((await events())[0]!.description).toMatch(
    /^Tidewell · 电视预约\n频道：Selvora卫视\n开播时间：[\d-]{10} \d\d:\d\d$/,
  )
  await Promise.all([one, two].map(Calendar.removeEvent))
  expect(await events()).toEqual([])
})

test('an event that the user deleted is made anew; without the permission its id is only forgotten', async () => {
  const one = programme('1', 60)
  await play({ permission: 'granted' })
  await Calendar.addEvent(one)
  // The stored id now leads to no event, so the next call has to drop it and create another.
  await play({ permission: 'granted', lost: true })
  expect(await Calendar.addEvent(one)).toBe(true)

  const { tv_1: eventId } = JSON.parse(QvStorage.get(key, 'text')!)
  // Puts the id back in its nested form, which must be read as well: if it were not, the next call
  // would create a second event.
  await QvStorage.set(key, JSON.stringify({ tv_1: { eventId } }))
  await Calendar.addEvent(one)
  await play({ permission: 'denied' })
  await Calendar.removeEvent(one)
  // The event stays in the calendar, while the forgotten id leaves an empty object in the store.
  expect([(await events()).length, QvStorage.get(key, 'text')]).toEqual([1, '{}'])
})
