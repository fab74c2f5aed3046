/*
 * Mirrors a reservation into the phone's calendar and remembers the event's id under the
 * reservation's id. Adding checks the appointment, waits its turn, settles the permission, then
 * updates the known event or creates one. Removing takes the same queue, so the two cannot overlap
 * for one reservation. The outcome of adding reaches the user as a toast or a dialog, that of
 * removing only the log.
 */
import { QvDate } from '../../core/formats/date.ts'
import { json, Kept } from '../../core/kept.ts'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { fieldsFrom, fieldText, isFields } from '../../core/server/fields.ts'
import type { CalendarEvent } from '../../phone/calendar-file.ts'
import {
  CalendarFailure,
  openCalendar,
  type Calendar,
  type CalendarPermission,
} from '../../phone/calendar.ts'
import { pause } from '../../phone/waiting.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { PermissionRationaleBanner } from '../../ui/modals/permission-rationale-banner.tsx'
import { showWhereToAllow } from '../notifications/notice-access.ts'
import type { MineAppointment } from './mine-appointment.ts'

const kinds = { fourK: '4K直播', tv: '电视', radio: '广播', live: '直播' }

/** A reservation's event in the phone's calendar, whose alarm also rings while the app is closed. */
export const AppointmentCalendarService = {
  /** Never fails. */
  async offerAfterReserve(appointment: MineAppointment) {
    try {
      await AppointmentCalendarService.addEvent(appointment)
    } catch (error) {
      console.debug(`预约加入日历失败: ${error}`)
    }
  },

  /** Creates or updates the event and tells the user how it went. Answers whether it did. */
  async addEvent(appointment: MineAppointment): Promise<boolean> {
    // Tested before the queue and the permission, so an unfit appointment never makes the phone
    // ask the user anything.
    if (!canAdd(appointment)) return false
    return inTurn(appointment, async () => {
      const calendar = await openCalendar()
      return (await ensurePermission(calendar)) && write(calendar, appointment)
    })
  },

  /** Never fails, and says nothing. */
  removeEvent: (appointment: MineAppointment) =>
    inTurn(appointment, async () => {
      const eventId = EventIds.of(appointment)
      if (!eventId) return
      // Forgotten before the first step that can fail: reserving again then creates a new event,
      // even if this one could not be removed.
      EventIds.keep(appointment, undefined)
      try {
        const calendar = await openCalendar()
        // The permission is only read here, never requested. Write-only access is enough to try a
        // removal, though adding insists on full access.
        if (['granted', 'writeOnly'].includes(await calendar.permission())) await calendar.remove(eventId)
      } catch (error) {
        console.debug(`删除日历事件失败: ${error}`)
      }
    }),
}

const canAdd = (appointment: MineAppointment) =>
  appointment.title.trim() !== '' &&
  appointment.endsAt > appointment.startsAt &&
  appointment.statusAt() !== 'ended'

const turns = new Map<string, Promise<unknown>>()

/** A reservation's changes follow each other: else a double tap makes two events, and a quick cancel leaves one. */
function inTurn<T>({ id }: MineAppointment, change: () => Promise<T>): Promise<T> {
  // Passing the change for both outcomes lets it run after a failed predecessor too; one failure
  // would otherwise block the changes queued behind it.
  const turn = (turns.get(id) ?? Promise.resolve()).then(change, change)
  turns.set(id, turn)
  // Only the last turn clears the entry. With A and B queued, A finds B in the map and leaves it;
  // deleting it there would let a third change run beside B.
  return turn.finally(() => turns.get(id) === turn && turns.delete(id))
}

/** The toast of the page that reserved is seen first. */
const tell = (words: string) => QvToast.show(words, { afterwards: true })
const tellFailure = () =>
  tell(text('加入日历失败，请重试', "Couldn't add it to your calendar. Please try again"))

async function write(calendar: Calendar, appointment: MineAppointment) {
  try {
    // Creation is tried only when the update answers false. If the update throws, creation is
    // skipped, so an event that may still exist gets no double.
    const written = (await update(calendar, appointment)) || (await create(calendar, appointment))
    if (!written) tellFailure()
    else if (calendar.byFile)
      tell(text('已生成日历文件，请打开以加入日历', 'Open the downloaded file to add it to your calendar'))
    else tell(text('已加入日历', 'Added to your calendar'))
    return written
  } catch (error) {
    console.debug(`写入系统日历失败: ${error}`)
    const refused = error instanceof CalendarFailure && error.code === 'permissionDenied'
    // A refused write leads to the settings only if the permission is really not granted now. A
    // permission query that fails counts as not granted.
    if (refused && (await calendar.permission().catch(() => undefined)) !== 'granted')
      await promptOpenSettings()
    else tellFailure()
    return false
  }
}

/** False when there is no such event, also when the user has deleted it. */
async function update(calendar: Calendar, appointment: MineAppointment) {
  const eventId = EventIds.of(appointment)
  if (!eventId) return false
  try {
    await calendar.update(eventId, eventOf(appointment))
    return true
  } catch (error) {
    // Only a missing event may lead on to creation; other errors go up to the caller, and the id
    // is kept for the next attempt.
    if (!(error instanceof CalendarFailure && error.code === 'notFound')) throw error
    EventIds.keep(appointment, undefined)
    return false
  }
}

async function create(calendar: Calendar, appointment: MineAppointment) {
  const eventId = await calendar.create(eventOf(appointment))
  // An empty id means that no event was made: nothing is stored, and the caller reports a failure.
  if (eventId) EventIds.keep(appointment, eventId)
  return eventId !== ''
}

/**
 * With a blank channel the description loses its channel line and the location falls back to the
 * app's name, so the text has two lines and not three.
 */
function eventOf({ id, title, source, channel, startsAt, endsAt }: MineAppointment): CalendarEvent {
  const place = channel.trim()
  const lines = [
    `Tidewell · ${kinds[source]}预约`,
    place && `频道：${place}`,
    `开播时间：${QvDate.formatDateTime(startsAt, 'yyyy-MM-dd HH:mm')}`,
  ]
  return {
    key: id,
    title,
    start: startsAt,
    end: endsAt,
    location: place || 'Tidewell',
    description: lines.filter(Boolean).join('\n'),
    alarmMinutesBefore: 5,
  }
}

const isRefusal = (status: CalendarPermission) => status === 'denied' || status === 'restricted'

async function ensurePermission(calendar: Calendar) {
  let status = await calendar.permission()
  // Undecided and write-only access both lead to a request; a grant or a refusal skips it. The
  // banner goes up before the phone's question and comes down even if the request fails.
  if (status !== 'granted' && !isRefusal(status)) {
    PermissionRationaleBanner.show()
    await pause(80)
    status = await calendar.requestPermission().finally(() => PermissionRationaleBanner.hide())
  }
  if (isRefusal(status)) await promptOpenSettings()
  else if (status !== 'granted')
    tell(text('未获得日历权限，无法加入日历', "Without calendar access it can't be added"))
  // Write-only access counts as no here, after its toast.
  return status === 'granted'
}

async function promptOpenSettings() {
  const message = text(
    '请在系统设置中允许访问日历，以便将预约加入系统日历',
    'Allow calendar access in the settings to add your reservations to your calendar.',
  )
  const labels = { title: text('需要日历权限', 'Calendar access needed'), cancelText: text('取消', 'Cancel') }
  if (await QvDialog.confirm(text('去设置', 'Settings'), message, labels))
    await showWhereToAllow('日历', 'Calendar')
}

const eventIds = new Kept('appointment_calendar_events', 'phone', json(fieldsFrom))

/** Which event belongs to which reservation. */
const EventIds = {
  of({ id }: MineAppointment) {
    // An entry is either the bare id or an object that holds it as eventId; new entries are
    // written bare.
    const stored = eventIds.value[id]
    return fieldText(isFields(stored) ? stored.eventId : stored)
  },

  keep({ id }: MineAppointment, eventId: string | undefined) {
    // An undefined id removes the entry from the stored text, since JSON leaves such keys out.
    eventIds.change((ids) => ({ ...ids, [id]: eventId }))
  },
}
