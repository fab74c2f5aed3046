import { AppLanguage } from '../../core/language.ts'

/** "2026年1月12日" or "Jan 12, 2026", by the app's language. */
export const formatDay = (time: Date, { withYear = true } = {}) =>
  time.toLocaleDateString(AppLanguage.locale, {
    year: withYear ? 'numeric' : undefined,
    month: 'short',
    day: 'numeric',
  })
