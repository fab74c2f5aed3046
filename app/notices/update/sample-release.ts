import type { AppRelease } from './app-release.ts'

/** A release whose package the studio serves, for samples and tests. */
export const sampleRelease = (changes: Partial<AppRelease> = {}): AppRelease => ({
  ver1: '1.1.0',
  ver2: '1.1.0',
  verTitle: '1.1.0',
  verIntro: '<p>直播预约可以加入系统日历</p><p>修复了已知问题</p>',
  verDate: '2026-12-18 10:00:00',
  url1: '/releases/newer.apk',
  url2: '',
  ...changes,
})
