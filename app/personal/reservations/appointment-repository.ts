import { ApiFailure } from '../../core/server/failures.ts'
import { pause } from '../../phone/waiting.ts'
import { AppointmentCalendarService } from './appointment-calendar.ts'
import { AppointmentReminderService } from './appointment-reminders.ts'
import {
  appointmentSources,
  appointmentStatuses,
  type MineAppointment,
  type MineAppointmentSource,
} from './mine-appointment.ts'
import { StoredAppointments } from './stored-appointments.ts'

export type MineAppointmentFilter = 'all' | 'upcoming' | 'ended'
export type MineAppointmentRequest = 'initial' | 'refresh'

class MineAppointmentFailure extends ApiFailure {}

type SetReservedFlag = (contentId: string, reserved: boolean) => unknown

const delay = 120
const sources = new Map<MineAppointmentSource, SetReservedFlag>()

/** The one place where a reservation exists. No server knows of it. */
export const MineAppointmentRepository = {
  /** Operations that a developer wants to see fail. */
  debugFailKeys: new Set<'load' | 'refresh' | 'cancel'>(),

  /** A source hears of the changes from now on, and not of earlier ones: for what holds, it asks `isReserved`. */
  registerSource(source: MineAppointmentSource, setReservedFlag: SetReservedFlag) {
    sources.set(source, setReservedFlag)
  },

  /** In stored order, with the statuses as stored. A view that reads it, or the next two, follows the changes. */
  get debugAllCached() {
    return StoredAppointments.value
  },

  findByContentId: (contentId: string): MineAppointment | undefined =>
    MineAppointmentRepository.debugAllCached.find((stored) => stored.contentId === contentId),

  isReserved: (contentId: string): boolean =>
    MineAppointmentRepository.findByContentId(contentId) !== undefined,

  /** What is on air, then what comes next, then what ended last. */
  async fetch(filter: MineAppointmentFilter, request: MineAppointmentRequest = 'initial') {
    await pause(delay)
    failIfAsked(request === 'initial' ? 'load' : 'refresh', '加载失败，请重试')
    const now = new Date()
    return StoredAppointments.value
      .map((stored) => stored.withFreshStatus(now))
      .filter(({ status }) => filter === 'all' || status === filter)
      .sort(listOrder)
  },

  /** Reserves; a reservation of the same content is replaced, and keeps its id and its place. */
  async upsert(appointment: MineAppointment) {
    const old = StoredAppointments.value.find(
      ({ id, contentId }) => contentId === appointment.contentId || id === appointment.id,
    )
    const fresh = appointment.withFreshStatus().copyWith({ id: old?.id ?? appointment.id })
    StoredAppointments.change((list) => (old ? list.with(list.indexOf(old), fresh) : [...list, fresh]))
    if (old && (old.source !== fresh.source || old.contentId !== fresh.contentId)) await mark(old, false)
    await mark(fresh, true)
    // Either may ask the user something, and no button waits for that.
    void AppointmentReminderService.schedule(fresh)
    void AppointmentCalendarService.offerAfterReserve(fresh)
  },

  async cancel(id: string) {
    failIfAsked('cancel', '取消失败，请重试')
    await pause(delay)
    const gone = StoredAppointments.value.find((stored) => stored.id === id)
    if (!gone) return
    StoredAppointments.change((list) => list.filter((stored) => stored !== gone))
    void AppointmentReminderService.cancel(gone)
    void AppointmentCalendarService.removeEvent(gone)
    await mark(gone, false)
  },

  /** Where the store holds nothing of that content, no source keeps a mark of it either. */
  async cancelByContentId(contentId: string): Promise<void> {
    const stored = MineAppointmentRepository.findByContentId(contentId)
    if (stored) return MineAppointmentRepository.cancel(stored.id)
    for (const source of appointmentSources) await mark({ source, contentId }, false)
  },
}

const mark = ({ source, contentId }: Pick<MineAppointment, 'source' | 'contentId'>, reserved: boolean) =>
  sources.get(source)?.(contentId, reserved)

function failIfAsked(key: 'load' | 'refresh' | 'cancel', message: string) {
  if (MineAppointmentRepository.debugFailKeys.has(key)) throw new MineAppointmentFailure(message)
}

const listOrder = (a: MineAppointment, b: MineAppointment) =>
  appointmentStatuses.indexOf(a.status) - appointmentStatuses.indexOf(b.status) ||
  (a.status === 'ended' ? +b.endsAt - +a.endsAt : +a.startsAt - +b.startsAt)
