import { expect, test } from 'vitest'
import { StartupAdConfig } from './startup-ad.ts'

test('a list that is none holds no ads', () => {
  for (const list of [undefined, null, { adMediaUrl: '/a.png' }])
    expect(StartupAdConfig.fromRemoteList(list)).toEqual([])
})

test('only the ads that run now and have a picture are read', () => {
  const now = new Date('2026-12-26T12:00:00+08:00')
  const names = (...rows: unknown[]) =>
    StartupAdConfig.fromRemoteList(rows, now).map(({ name, link }) => `${name}>${link}`)
  const ad = (adNm: string, more: object) => ({ adNm, adMediaUrl: ' /a.png ', ...more })
  expect(
    names(
      ad('no dates', { adLink: 'null' }),
      ad('runs', { adStartdate: '2026-12-26 11:59:59', adEnddate: '2026-12-26T12:00:01', adLink: ' /b ' }),
      ad('over', { adEnddate: '2026-12-26' }),
      ad('later', { adStartdate: '2026-12-27 00:00:00' }),
      ad('unreadable dates', { adStartdate: 'soon', adEnddate: 'never' }),
      ad('no picture', { adMediaUrl: '  ' }),
      ad('still no picture', { adMediaUrl: 'null' }),
      'nonsense',
      null,
    ),
  ).toEqual(['no dates>', 'runs>/b', 'unreadable dates>'])
})
