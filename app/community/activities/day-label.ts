import { clockTime, monthAndDay, recentDay } from '../../core/formats/days.ts'
import { now } from '../../core/formats/now.ts'
import { text } from '../../core/language.ts'

interface Options {
  /** Where another year stands in English: 2025/12/31, not 12/31/2025. */
  yearFirst?: boolean
}

/** Today, yesterday, or the date; by the phone's calendar. */
export function dayLabel(time: Date, { yearFirst = false }: Options = {}) {
  const [year, date] = [time.getFullYear(), monthAndDay(time)]
  if (year === now().getFullYear()) return recentDay(time) ?? date
  return recentDay(time) ?? text(`${year}年${date}`, yearFirst ? `${year}/${date}` : `${date}/${year}`)
}

export const dayAndTime = (time: Date, options?: Options) => `${dayLabel(time, options)} ${clockTime(time)}`
