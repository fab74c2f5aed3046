/*
 * Words an age in the largest unit that fits it; through ageOf, an observer that calls it runs
 * again each minute.
 */
import { AppLanguage, type Locale } from '../language.ts'
import { ageOf } from './now.ts'

const minute = 60_000
/**
 * Sizes must ascend, since findLast takes the last that fits: 90 minutes fit both minute and hour,
 * and give 1 hour.
 */
const units = [
  { size: minute, zh: '分钟', en: 'minute' },
  { size: 60 * minute, zh: '小时', en: 'hour' },
  { size: 24 * 60 * minute, zh: '天', en: 'day' },
]

/** "5分钟前" or "5 minutes ago". What lies ahead is "刚刚" too: clocks differ. */
export function timeAgo(time: Date, locale: Locale = AppLanguage.locale) {
  const age = ageOf(time)
  const unit = units.findLast(({ size }) => age >= size)
  if (!unit) return locale === 'zh' ? '刚刚' : 'Just now'
  const count = Math.floor(age / unit.size)
  return locale === 'zh' ? `${count}${unit.zh}前` : `${count} ${unit.en}${count === 1 ? '' : 's'} ago`
}
