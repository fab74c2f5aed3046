import { QvStorage } from '../storage.ts'

/** What the launch remembers from one start to the next. */
export const StartupLaunchStore = {
  get isPrivacyAgreed() {
    return QvStorage.get('is_privacy_agreed', 'boolean') ?? false
  },

  writePrivacyAgreed: () => QvStorage.set('is_privacy_agreed', true),

  /** Installations from before the guide only know whether they had been started. */
  get isOnboardingCompleted() {
    const completed = QvStorage.get('has_completed_onboarding', 'boolean')
    return completed ?? QvStorage.get('is_first_launch', 'boolean') === false
  },

  async writeOnboardingCompleted() {
    await QvStorage.set('has_completed_onboarding', true)
    await QvStorage.set('is_first_launch', false)
  },

  /** The day of the last ad, and how many were shown on it; older versions used other keys. */
  readAdShowDate: () =>
    QvStorage.get('last_ad_show_date', 'text') ?? QvStorage.get('open_screen_ad_day', 'text'),

  readAdShowCount: () =>
    QvStorage.get('ad_show_count_today', 'integer') ?? QvStorage.get('open_screen_ad_count', 'integer') ?? 0,

  async writeAdImpression(day: string, count: number, time: number) {
    await QvStorage.set('last_ad_show_date', day)
    await QvStorage.set('ad_show_count_today', count)
    await QvStorage.set('last_ad_show_time', time)
  },
}
