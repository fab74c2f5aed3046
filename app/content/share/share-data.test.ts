/*
 * Pins down how shared texts, links, covers, summaries and poster lines are derived, including the
 * fallbacks between an article's own values and configured ones. Most cases are tables of input
 * and expected output. Configuration is set by assigning AppRuntimeConfig.values, which the code
 * reads at each call.
 */
import { beforeEach, expect, test } from 'vitest'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { apiOrigin } from '../../phone/network.ts'
import { ArticleShareLinks } from './article-share-links.ts'
import { breakLines } from './line-breaking.ts'
import {
  resolveSharePosterImage,
  resolveSharePreviewCover,
  resolveShareSummary,
  sharePlainText,
  shareUseDefaultCover,
} from './share-data.ts'

// The configuration is shared by all tests here, so one test's values would otherwise leak into
// the next.
beforeEach(() => void (AppRuntimeConfig.values = {}))

// The less obvious rows: entities are decoded once, so &amp;lt; ends as the text &lt; only if
// decoding stops there, and here it must go on to "<". A style block that is never closed swallows
// the rest, while style-box is an ordinary tag whose words stay.
test.each([
  ['a<br>b&nbsp;&nbsp;c', 'a b c'],
  ['<p> </p><img src="a">', ''],
  ['&amp;lt;b &quot;x&#39;', `<b "x'`],
  ['<STYLE media="all">\np > a { color: red }</STYLE>潮<script>alert(1)</script>汐<style>b {', '潮 汐'],
  ['<style-box>潮</style-box>', '潮'],
])('%j reads as %j', (html, plain) => {
  expect(sharePlainText(html)).toBe(plain)
})

test('a switch is on for true, yes, 1 and numbers other than 0', () => {
  const isOn = (value: unknown) => {
    AppRuntimeConfig.values = { share_use_default_cover: value }
    return shareUseDefaultCover()
  }
  // Everything expected to be on stands first, so the filtered list equals this one only if each
  // later value is off. The number 2 is on, the string "2" is not.
  const on = [true, 'YES', ' 1 ', 'true', 2]
  expect([...on, false, 'on', '0', '2', 0, null].filter(isOn)).toEqual(on)
})

const defaults = { share_default_cover: 'C', share_default_poster: 'P', share_default_summary: 'S' }
const always = { share_use_default_cover: 1, share_use_default_summary: 1 }

// The three results are cover, poster and summary. The text "null" counts as missing, so only the
// summary finds something, the title. In the last row the defaults are forced but not configured,
// and the own value still must not return.
test.each([
  [{}, ' own ', ['own', 'own', 'own']],
  [{}, 'null', ['', undefined, 'title']],
  [defaults, 'own', ['own', 'own', 'own']],
  [defaults, '', ['C', 'P', 'S']],
  [{ ...defaults, ...always }, 'own', ['C', 'P', 'S']],
  [always, 'own', ['', undefined, '']],
])('with %j, cover, poster and summary of %j are %j', (values, own, shown) => {
  AppRuntimeConfig.values = values
  expect([
    resolveSharePreviewCover(own),
    resolveSharePosterImage(own),
    resolveShareSummary(own, 'title'),
  ]).toEqual(shown)
})

test('an article is shared by its own page, else by the service site', () => {
  const { resolveShareUrl } = ArticleShareLinks
  // The capitals check that API addresses are recognised whatever their case.
  const api = 'https://news.test/VRK-web/tv_news/article/7'
  // The first three fields each fail for another reason, a loopback host, null and an API address,
  // which leaves miUrl as the answer.
  const mmInfo = {
    articleWebUrl: 'http://127.0.0.1/7',
    shareUrl: null,
    miShareUrl: api,
    miUrl: 'https://m.test/7',
  }
  expect(resolveShareUrl('7', ' https://news.test/7 ', { mmInfo })).toBe('https://news.test/7')
  expect(resolveShareUrl('7', api, { mmInfo })).toBe('https://m.test/7')
  expect(resolveShareUrl(' 7 a&b ', api)).toBe(
    'https://www.tidewell.test/AppEngine/appinfo/Tidewell/share.html?userId=1&appId=Tidewell&userId=1&style=2&articleId=7+a%26b',
  )
  expect(resolveShareUrl('null', api)).toBeUndefined()

  // For self-media the given page address is ignored, so without a configured prefix there is no
  // link at all.
  const ofCreator = () => resolveShareUrl(' 7', 'https://news.test/7', { selfMedia: true })
  expect(ofCreator()).toBeUndefined()
  AppRuntimeConfig.values = { media_article_detail_h5_url: 'https://h5.test/?id= ' }
  expect(ofCreator()).toBe('https://h5.test/?id=7')
})

// In the second row a blank src, a data address and a lazy-loading attribute all have to be passed
// over before the real SRC is found.
test.each([
  ['<img src="https://p.test/a">', ' assets/own.png ', 'assets/own.png'],
  [
    `<img src=" "><img src="data:x"><IMG data-src="https://p.test/lazy"\nSRC = '/b.jpg'>`,
    '/own.png',
    '{api}/b.jpg',
  ],
  ['<p>潮</p>', 'null', 'assets/images/article_detail/tidewell_logo.png'],
])('the cover of %j and %j', (html, cover, found) => {
  expect(ArticleShareLinks.resolveCoverUrl(html, cover)).toBe(found.replace('{api}', apiOrigin()))
})

test('the summary ends after 80 whole characters', () => {
  // The family emoji is several code points joined together but counts as one character: 79 + 1
  // makes exactly 80.
  const eighty = `${'潮'.repeat(79)}👨‍👩‍👧`
  expect(ArticleShareLinks.shareSummary({ html: `<p>${eighty}</p>` })).toBe(eighty)
  expect(ArticleShareLinks.shareSummary({ html: `${eighty}汐` })).toBe(`${eighty}…`)
})

test.each([
  ['潮汐财经', '2024-5-3 10:20', '潮汐财经 · 2024-5-3'],
  ['', '2024-05-03 08:00:00', '2024-05-03'],
  ['潮汐财经', ' 昨天 ', '潮汐财经 · 昨天'],
  ['', '', ''],
])('the poster’s line for %j and %j', (source, publishTime, line) => {
  expect(ArticleShareLinks.posterMetaLine({ source, publishTime })).toBe(line)
})

// In "ab cd ef g", filling lines greedily would leave "g" alone on the last one; being under three
// characters, it pulls "ef" down.
test.each([
  ['sea gulls come home', ['sea', 'gulls', 'come', 'home']],
  ['abcdefghijkl', ['abcdefgh', 'ijkl']],
  ['one tide，ebb', ['one', 'tide，ebb']],
  ['sea go《far》', ['sea go', '《far》']],
  ['ab cd ef g', ['ab cd', 'ef g']],
  [' ', []],
])('%j in lines of eight', (text, lines) => {
  expect(breakLines(text, (line) => line.length <= 8)).toEqual(lines)
})

test('the logo that stands in for an article’s cover leaves the poster to the configured picture', () => {
  const html = '<p>没有配图</p>'
  const standIn = ArticleShareLinks.resolveCoverUrl(html)
  expect(ArticleShareLinks.resolveContentCoverUrl(html, standIn)).toBeUndefined()
})
