/*
 * Reads one untidy subject record with `formatChannel` and checks the channel's fields first, then
 * its whole config.
 */
import { expect, test } from 'vitest'
import { formatChannel } from './channel-map.ts'

test('a channel is read from whatever the server makes of it', () => {
  const channel = formatChannel(
    {
      subId: 111,
      subNm: ' 南澜海洋 ',
      subSname: 'null',
      cacheFolderNm: 'ocean',
      pubMode: '{"layout":"news","banner":"assets/b.png"}',
      subCover: 'null',
      subBigLogo: 'https://media.test/logo.png',
      children: [
        { subId: '12', subSname: '观潮', externalLink: { type: 'web' } },
        { subId: '0', subNm: '空' },
        'x',
      ],
    },
    3,
  )
  expect(channel).toMatchObject({
    index: 3,
    catid: '111',
    catname: '南澜海洋',
    sn: 'ocean',
    hot: false,
    children: [{ id: '12', name: '观潮', logo: '', externalLink: '{"type":"web"}' }],
  })
  // The layout follows the name 南澜海洋, so `ocean` replaces the `news` from `pubMode`, while
  // `banner` passes through. The cover `'null'` yields no address and leaves no key.
  expect(channel.config).toEqual({
    banner: 'assets/b.png',
    bigLogo: 'https://media.test/logo.png',
    keepBackdrop: false,
    layout: 'ocean',
  })
})
