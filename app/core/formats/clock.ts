/** From one hour on: "1:02:05", "01:02:05" or "62:05". */
export type ClockHours = 'plain' | 'padded' | 'none'

const two = (count: number) => String(count).padStart(2, '0')

/** A position or length in milliseconds, as players show it: "01:05". */
export function formatClock(time: number, hourStyle: ClockHours = 'plain') {
  const seconds = Math.max(0, Math.floor(time / 1000))
  const hours = hourStyle === 'none' ? 0 : Math.floor(seconds / 3600)
  const rest = `${two(Math.floor(seconds / 60) - hours * 60)}:${two(seconds % 60)}`
  return hours ? `${hourStyle === 'padded' ? two(hours) : hours}:${rest}` : rest
}

/** How much of the length lies before the time, from 0 to 1. */
export const fractionOf = (time: number, duration: number) =>
  duration < 1 ? 0 : Math.min(1, Math.max(0, time / duration))
