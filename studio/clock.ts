export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour

/** China keeps no summer time. */
const ahead = 8 * hour

/** "2026-12-26 19:30:00", as the clocks of Shanghai show it, wherever the studio runs. */
export const stamp = (time: Date | number = Date.now()) =>
  new Date(Number(time) + ahead).toISOString().slice(0, 19).replace('T', ' ')

/** "2026-12-26", by Shanghai's calendar. */
export const dayStamp = (time?: Date | number) => stamp(time).slice(0, 10)

/** The instant, in milliseconds, of a stamp or of a day's beginning; NaN for any other text. */
export const instantOf = (text: string) =>
  Date.parse(`${text.length > 10 ? text.replace(' ', 'T') : `${text}T00:00`}+08:00`)

/** The instant at which that day began in Shanghai. */
export const startOfDay = (time?: Date | number) => instantOf(dayStamp(time))
