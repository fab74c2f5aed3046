import { expect, test } from 'vitest'
import { formatDownloadSize } from '../download-size.ts'
import {
  AppRelease,
  appReleaseDateLabel,
  appReleaseDisplayVersion,
  AppReleaseMalformed,
  appReleaseNotes,
} from './app-release.ts'
import { decideAppUpdate } from './versions.ts'

test.each([
  ['45', '1.9.0', 'V1.10', 'newer'],
  ['45', '1.9.0', '1.9', 'current'],
  ['45', 'v1.9', '1.9.0.1', 'newer'],
  ['45', '2.0', '1.99', 'current'],
  ['45', '1.9.0', '1.10-beta', 'invalid'],
  ['45', '1.9.0', ' ', 'invalid'],
  ['45', '1.9.0+3', '2.0', 'invalid'],
  [' 45 ', '1.9.0', '46', 'newer'],
  ['45', '1.9.0', '45', 'current'],
  ['45', '1.9.0', '2', 'current'],
  ['4.5', '1.9.0', '46', 'invalid'],
])('build %s of %s finds the release %s %s', (build, version, release, decision) => {
  expect(decideAppUpdate(build, version, release)).toBe(decision)
})

test('a release shows what it can, and an answer without one is malformed', () => {
  const release = AppRelease.parse({ version: { ver1: 46, verTitle: ' 2.3.1 ', url1: null } })
  expect(release).toMatchObject({ ver1: '46', verTitle: '2.3.1', url1: '', verDate: '' })
  for (const answer of [null, {}, { version: '2.0' }, { version: [] }])
    expect(() => AppRelease.parse(answer)).toThrow(AppReleaseMalformed)
  expect(['2.3.1', 'v2', ' '].map(appReleaseDisplayVersion)).toEqual(['V2.3.1', 'v2', undefined])
})

test.each([
  ['2024-06-18 10:00:00', '2024-06-18'],
  ['2024-02-29T00:00', '2024-02-29'],
  ['2024-02-30', undefined],
  ['2024-13-01', undefined],
  ['2024-06-180', undefined],
])('the date %s shows as %s', (date, label) => expect(appReleaseDateLabel(date)).toBe(label))

test('notes become plain lines', () => {
  const intro =
    '<p>一</p><P>二&nbsp;&lt;b&gt;</P><ul><li class="x">三<li>四</li></ul><BR / >五\r\n\r\n<link>六'
  expect(appReleaseNotes(intro)).toEqual(['一', '二 <b>', '三', '四', '五', '六'])
})

test('sizes change their unit at 1024', () => {
  const sizes = [-5, 1023, 1536, 1_048_575, 5_242_880].map(formatDownloadSize)
  expect(sizes).toEqual(['0 B', '1023 B', '1.5 KB', '1024.0 KB', '5.0 MB'])
})
