/*
 * Checks article bodies in a browser at two levels. The table tests call articleHtmlBuildParts
 * directly and compare the pieces it cuts and the clips it reads. The others mount ArticleHtmlBody
 * through showBody, look inside its shadow roots, and try pictures, links, foreign code and wide
 * layouts. Relative addresses are expected to resolve against the API base that is put into the
 * head below.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { ArticleHtmlBody } from './article-body.tsx'
import { articleHtmlBuildParts } from './body-parts.ts'

const api = 'https://api.test'
document.head.insertAdjacentHTML('beforeend', `<meta name="tidewell-api" content="${api}">`)
// The configured values outlast a test; a style set by one would otherwise reach the next.
beforeEach(() => void (AppRuntimeConfig.values = {}))

const video = '<video src="https://v.test/a.mp4"></video>'
/**
 * The tests below count on this size: a natural width of 300 and a ratio of 3.
 */
const photo = (seed: number) => `/pictures/sea/${seed}/300x100.svg`
const outline = (html: string) =>
  articleHtmlBuildParts(html).parts.map((part) => ('clip' in part ? '▶' : part.markup))

async function showBody(html: string) {
  const blank = () => null
  const app = await showApp([
    { name: '/', page: () => <ArticleHtmlBody html={html} /> },
    { name: '/webview', page: blank },
    { name: '/tavrin-image-preview', page: blank },
  ])
  // Selectors don't reach into shadow roots from outside, so the roots are gathered first, and
  // anew at each lookup, so that later ones count too.
  const roots = () => [...app.querySelectorAll('div')].flatMap((box) => box.shadowRoot ?? [])
  await vi.waitFor(() => expect(roots()).not.toEqual([]))
  return (selector: string) => roots().flatMap((root) => [...root.querySelectorAll<HTMLElement>(selector)])
}

// A film is judged by the path of its address: `/a?f=.mp4` has the path `/a`, so it goes, as does
// the `.mov`. A piece with nothing to show is left out, which is why two ▶ stand side by side
// where only a blank paragraph lay between the videos; both styles then go in front of the one
// piece that has text.
test.each([
  ['nothing', ' <script>1</script> ', []],
  ['no video', '<p></p>', ['<p></p>']],
  [
    'a video within a styled text',
    `<p class="a">一${video}二</p>`,
    ['<p class="a">一</p>', '▶', '<p class="a">二</p>'],
  ],
  [
    'a film that no player takes',
    '<p>一<video src="/a.mov">旧</video><video src="/a?f=.mp4"></video></p>',
    ['<p>一</p>'],
  ],
  [
    'styles between videos',
    `${video}<style>b{}</style><p>&nbsp;<br></p>${video}<b>三</b>${video}<style>i{}</style>`,
    ['▶', '▶', '<style>b{}</style><style>i{}</style><b>三</b>', '▶'],
  ],
  [
    'a video in a table',
    `<style>td{}</style><table><tr><td>${video}</td></tr></table><p>后</p>`,
    ['▶', '<style>td{}</style><p>后</p>'],
  ],
])('a body is cut at its videos: %s', (_, html, parts) => expect(outline(html)).toEqual(parts))

// First, `100%` is no pixel length, so the shape comes from the style: 320 / 160 = 2. Second, the
// `.ogv` is passed over for the `.m3u8`, and 3 / 4 = 0.75. Third, `max-width` isn't read as
// `width`, so the aspect stays undefined, which toEqual treats like a missing one.
test.each([
  [
    '<video src="//v.test/A.MP4?t=1" poster="//v.test/a.jpg" width="100%" height="9" style="width:320px; height: 160px">',
    { playUrl: 'https://v.test/A.MP4?t=1', coverUrl: 'https://v.test/a.jpg', aspect: 2 },
  ],
  [
    '<div class="x qplayer_item"><video coverUrl="/c.jpg" data-width="3" data-height="4"><source src="/a.ogv"><source src="/a.m3u8">',
    { playUrl: `${api}/a.m3u8`, coverUrl: `${api}/c.jpg`, aspect: 0.75 },
  ],
  [
    '<div class="qplayer_item" style="max-width:4px;max-height:3px"><video src="/a.mp4">',
    { playUrl: `${api}/a.mp4` },
  ],
])('a player is read: %s', (html, clip) => expect(articleHtmlBuildParts(html).parts).toEqual([{ clip }]))

test('pictures show however they are named, and a tap previews all that are no links', async () => {
  const all = await showBody(`
    <img src="${photo(1)}"><a href="more"><img alt="linked" src="${photo(2)}"></a><img src="ftp://a.test/a.png">${video}
    <a href="#"><img alt="late" src="data:," data-src="${photo(3).slice(1)}"></a>`)
  await vi.waitFor(() =>
    expect(all('img').map((one) => (one as HTMLImageElement).naturalWidth)).toEqual([300, 300, 300]),
  )
  await page.getByAltText('late').click()
  // The linked picture gets no place in the list, so the last one has index 1, counted on across
  // the video between them.
  expect(QvNavigator.top!.arguments).toEqual({ urls: [api + photo(1), api + photo(3)], initialIndex: 1 })
  QvNavigator.pop()
  await page.getByAltText('linked').click()
  expect(QvNavigator.top!.arguments).toMatchObject({ title: '', url: `${api}/more` })
})

test('no link leads the app away, and only web addresses open', async () => {
  const all = await showBody(`
    <a href="tel:110">a</a><a href="#top">b</a><a href="/">c</a>
    <map><area href="//a.test/area"></map><svg><a xlink:href="https://a.test/svg"><text>d</text></a></svg>`)
  const click = () => new MouseEvent('click', { bubbles: true, cancelable: true, composed: true })
  // dispatchEvent gives false when a handler prevented the default, so five times false means the
  // browser followed none of the links.
  expect(all('a, area').map((link) => link.dispatchEvent(click()))).toEqual(Array(5).fill(false))
  expect(QvNavigator.pages.slice(1).map((layer) => (layer.arguments as { url: string }).url)).toEqual([
    'https://a.test/area',
    'https://a.test/svg',
  ])
})

test('nothing in a body or in the configured style runs, asks for input or covers the app', async () => {
  const ran = vi.fn()
  vi.stubGlobal('ran', ran)
  onTestFinished(() => void vi.unstubAllGlobals())
  // The value closes a style element early; the picture after it would call `ran` if the text were
  // parsed as markup.
  AppRuntimeConfig.values = {
    article_content_base_style: '#content p{color:#00f}</style ><img src=x onerror=ran()>',
  }
  const all = await showBody(`
    <style>:host{position:fixed!important;inset:0!important;contain:none!important} a{color:#f00}</style>
    <p onclick="ran()">字</p><a href="javascript:ran()">链</a><img src="/gone.png" onerror="ran()"><svg onload="ran()"></svg>
    <form><input><button>送</button></form><dialog open></dialog><div popover></div>
    <iframe srcdoc="<script>top.ran()</script>"></iframe><iframe src="${location.origin}/"></iframe>
    <iframe src="javascript:top.ran()"></iframe><iframe src="http://127.0.0.1:9/player" sandbox="allow-top-navigation"></iframe>`)
  for (const element of all('p, a')) element.click()
  // A lazy picture may never be asked for. This one has to fail before the check on `ran` means
  // anything, and a failed picture counts as complete too.
  all('img')[0]!.removeAttribute('loading')
  await vi.waitFor(() => expect(all('img').map((one) => (one as HTMLImageElement).complete)).toEqual([true]))
  expect(ran).not.toHaveBeenCalled()
  expect(all('form, input, button, dialog, [popover]')).toEqual([])
  // Of the four frames one stays, with this sandbox in place of the one it brought.
  expect(all('iframe').map((frame) => frame.getAttribute('sandbox'))).toEqual([
    'allow-scripts allow-forms allow-same-origin',
  ])
  expect(all('p, a').map((element) => getComputedStyle(element).color)).toEqual([
    'rgb(0, 0, 255)',
    'rgb(255, 0, 0)',
  ])
  // A host stretched over the screen by the body's `:host` rule would be found at this point, and
  // a host has a shadow root.
  expect(document.elementFromPoint(180, 700)!.shadowRoot).toBeNull()
})

test('what was set for a wide screen fits the phone, and no video is taller than it', async () => {
  const all = await showBody(`
    <p style="width:677px">${'字'.repeat(60)}</p><pre>${'code '.repeat(40)}</pre>
    <table><tr>${'<td>12345.678</td>'.repeat(9)}</tr></table>
    <img src="${photo(1)}" style="width:900px;height:300px"><video src="/a.mp4" width="1" height="9999"></video>`)
  const [content, picture] = all('#content, img')
  expect(content!.scrollWidth).toBe(content!.clientWidth)
  const table = all('table')[0]!.parentElement!
  // On a box without overflow scrollLeft would stay 0, so this proves that the table scrolls
  // within its own parent.
  table.scrollLeft = 100
  expect(table.scrollLeft).toBe(100)
  expect(picture!.clientWidth / picture!.clientHeight).toBeCloseTo(3, 1)
  // The clip's aspect is 1 / 9999: at full width its slot would be far taller than the screen if
  // nothing held it back.
  expect(document.querySelector('[style*=aspect-ratio]')!.clientHeight).toBeLessThan(innerHeight)
})
