import { calendarFile, type CalendarEvent } from './calendar-file.ts'
import { saveDownload } from './downloads.ts'
import { askStudio, besideStudio } from './studio.ts'
import { withLimit } from './waiting.ts'

export type CalendarPermission = 'granted' | 'writeOnly' | 'notDetermined' | 'denied' | 'restricted'

export class CalendarFailure extends Error {
  readonly code: 'permissionDenied' | 'notFound' | 'failed'

  constructor(code: CalendarFailure['code']) {
    super(`calendar: ${code}`)
    this.code = code
  }
}

export interface Calendar {
  /** It only hands the user a file, which they have to open for the event to be in their calendar. */
  readonly byFile: boolean
  permission(): Promise<CalendarPermission>
  requestPermission(): Promise<CalendarPermission>
  /** Answers the new event's id. */
  create(event: CalendarEvent): Promise<string>
  update(id: string, event: CalendarEvent): Promise<void>
  remove(id: string): Promise<void>
}

/** The phone's calendar. A browser reaches none, so it is files, unless the studio is set to play one. */
export async function openCalendar(): Promise<Calendar> {
  if (!besideStudio()) return files
  const state = await withLimit(askStudio<State>('calendar'), 1000).catch(() => undefined)
  return state?.permission ? played : files
}

const files: Calendar = {
  byFile: true,
  permission: async () => 'granted',
  requestPermission: async () => 'granted',
  async create(event) {
    saveDownload(calendarFile(event))
    return event.key
  },
  update: async (_, event) => saveDownload(calendarFile(event)),
  remove: async () => {},
}

interface State {
  permission: CalendarPermission
}

const played: Calendar = {
  byFile: false,
  permission: async () => (await askStudio<State>('calendar')).permission,
  requestPermission: async () => (await askStudio<State>('calendar/request', {})).permission,
  create: (event) => change('create', { event }),
  update: async (id, event) => void (await change('update', { id, event })),
  remove: async (id) => void (await change('remove', { id })),
}

async function change(operation: string, told: object) {
  const answer = await askStudio<{ id?: string; fault?: CalendarFailure['code'] }>(
    `calendar/${operation}`,
    told,
  )
  if (answer.fault) throw new CalendarFailure(answer.fault)
  return answer.id ?? ''
}
