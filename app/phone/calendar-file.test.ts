/*
 * Checks the escaping, folding, UTC times and rising sequence number of the calendar files.
 */
import { expect, test } from 'vitest'
import { calendarFile } from './calendar-file.ts'

const event = {
  key: 'tv_1',
  title: `海;岛,夜\\话\r\nEND:VEVENT${'🌊潮'.repeat(20)}`,
  start: new Date('2026-03-07T19:30:00+08:00'),
  end: new Date('2026-03-08T00:10:00+08:00'),
  location: '卫视',
  description: '一\n二',
  alarmMinutesBefore: 5,
}

test('no text breaks out of its line, and no line out of its 75 bytes', async () => {
  const text = await calendarFile(event).text()
  // The repeated pair takes 7 bytes, so 140 in all, which forces the title onto several lines.
  expect(Math.max(...text.split('\r\n').map((line) => Buffer.byteLength(line)))).toBeLessThanOrEqual(75)
  // Removing each line break with its following space undoes the folding. 19:30 at +08:00 becomes
  // 11:30 UTC.
  expect(text.replaceAll('\r\n ', '').split('\r\n')).toEqual(
    expect.arrayContaining([
      `SUMMARY:海\\;岛\\,夜\\\\话\\nEND:VEVENT${'🌊潮'.repeat(20)}`,
      'DTSTART:20260307T113000Z',
      'DTEND:20260307T161000Z',
      'TRIGGER:-PT5M',
    ]),
  )
})

test('a later file is a newer version of the same event', async () => {
  const [first, second] = await Promise.all(
    [event, { ...event, title: '改期' }].map(async (each) =>
      /UID:(.+)\s+SEQUENCE:(\d+)/.exec(await calendarFile(each).text())!,
    ),
  )
  expect(second![1]).toBe(first![1])
  // Both files usually fall into the same second, where only the counter's own step makes them
  // differ.
  expect(Number(second![2])).toBeGreaterThan(Number(first![2]))
})
