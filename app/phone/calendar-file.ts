export interface CalendarEvent {
  /** The same for every version of the event. */
  key: string
  title: string
  start: Date
  end: Date
  location: string
  description: string
  alarmMinutesBefore: number
}

const sequenceBegan = Date.UTC(2025, 0, 1)
let sequence = 0

/** The event as an iCalendar file. A calendar that opens a later file of the same event replaces the earlier. */
export function calendarFile(event: CalendarEvent) {
  // By the clock it also rises from one start of the app to the next.
  sequence = Math.max(sequence + 1, Math.floor((Date.now() - sequenceBegan) / 1000))
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Tidewell//Reservations//ZH',
    'BEGIN:VEVENT',
    `UID:${escaped(event.key)}@tidewell`,
    `SEQUENCE:${sequence}`,
    `DTSTAMP:${utc(new Date())}`,
    `DTSTART:${utc(event.start)}`,
    `DTEND:${utc(event.end)}`,
    `SUMMARY:${escaped(event.title)}`,
    `LOCATION:${escaped(event.location)}`,
    `DESCRIPTION:${escaped(event.description)}`,
    'TRANSP:OPAQUE',
    'BEGIN:VALARM',
    'ACTION:DISPLAY',
    `DESCRIPTION:${escaped(event.title)}`,
    `TRIGGER:-PT${event.alarmMinutesBefore}M`,
    'END:VALARM',
    'END:VEVENT',
    'END:VCALENDAR',
  ]
  const name = `tidewell_${event.key.replace(/[^\w-]/g, '_')}.ics`
  return new File([lines.map((line) => `${folded(line)}\r\n`).join('')], name, { type: 'text/calendar' })
}

const utc = (time: Date) => time.toISOString().replace(/[-:]|\.\d+/g, '')

const escaped = (text: string) =>
  text
    .replace(/[\\;,]/g, '\\$&')
    .replace(/\r\n?|\n/g, '\\n')
    .replace(/\p{Cc}/gu, ' ')

/** A line holds 75 bytes, and is never broken inside a character. */
function folded(line: string) {
  const encoder = new TextEncoder()
  let text = ''
  let used = 0
  for (const character of line) {
    const size = encoder.encode(character).length
    if (used + size > 75) {
      text += '\r\n '
      used = 1
    }
    text += character
    used += size
  }
  return text
}
