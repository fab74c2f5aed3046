/*
 * Drives the real share sheet in a browser, by taps on its buttons, against a studio server that
 * plays the social apps and keeps a record of what they were handed. Before each test the config,
 * the toast, the record of finished shares and the moods of the apps are set back, and fetch is
 * spied on. The tests then read the outcome from four places: the toast, the finished callback,
 * the requests seen by the spy and the studio's record. The poster tests go further and decode the
 * exported picture itself.
 */
import jsQR from 'jsqr'
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvHttp } from '../../core/server/http.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { pause } from '../../phone/waiting.ts'
import { ArticleShareLinks } from './article-share-links.ts'
import { showAppShareSheet } from './share-sheet.tsx'

const link = ArticleShareLinks.resolveShareUrl('2102101')!
const cover = `${location.origin}/api/pictures/hills/7/750x500.jpg`
const finished = vi.fn()
/**
 * Taken before the spy replaces the global one, so that what the helpers ask of the studio never
 * shows up in asked().
 */
const realFetch = fetch

const button = (name: string) => page.getByRole('button', { name, exact: true })
const tap = (name: string) => button(name).click()
const toasts = (words: string) => vi.waitFor(() => expect(QvToast.current?.text).toBe(words))
const play = (settings: object) =>
  realFetch('/api/studio/settings', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(settings),
  })
/**
 * The studio lists what the apps received in order of arrival, so the last entry belongs to the
 * latest share.
 */
const lastShare = async () => (await (await realFetch('/api/studio/social')).json()).at(-1)
const asked = (path: string) => vi.mocked(fetch).mock.calls.filter(([url]) => String(url).includes(path))

/**
 * Options are spread over the defaults, so an explicit undefined counts: with cover undefined the
 * article has no cover. The tags in the title and the intro are there to be stripped, which the
 * expected texts below rely on.
 */
function open(options: Parameters<typeof showAppShareSheet>[2] = {}, url = link) {
  const article = { cover, intro: '<p>果子比往年沉</p>', enablePoster: true, onShareFinished: finished }
  return showAppShareSheet(url, '<em>雾岭</em>咖啡开秤', { ...article, ...options })
}

/** Keeps the cover on its way until the answer is called. */
function holdCover() {
  const { promise, resolve } = Promise.withResolvers<void>()
  // The request is on record in the spy before it starts to wait, so a test can see that the cover
  // was asked for while it is still held.
  vi.mocked(fetch).mockImplementation(async (url, init) => {
    if (String(url).includes('/pictures/')) await promise
    return realFetch(url, init)
  })
  return resolve
}

/** Gives the phone a share sheet of its own. */
function systemShare(share: (data: ShareData) => Promise<void>) {
  Object.assign(navigator, { share, canShare: () => true })
  // Both are left behind as undefined, so that the tests that follow find no system share sheet.
  onTestFinished(() => void Object.assign(navigator, { share: undefined, canShare: undefined }))
}

/**
 * Decodes the picture and redraws it at the given scale: a poster 960 wide comes back 640 wide at
 * 2/3.
 */
async function pixelsOf(png: Blob, scale = 1) {
  const picture = await createImageBitmap(png)
  const pen = new OffscreenCanvas(picture.width * scale, picture.height * scale).getContext('2d')!
  pen.imageSmoothingQuality = 'high'
  pen.drawImage(picture, 0, 0, pen.canvas.width, pen.canvas.height)
  return pen.getImageData(0, 0, pen.canvas.width, pen.canvas.height)
}

const scan = ({ data, width, height }: ImageData) => jsQR(data, width, height)?.data

// The studio draws it at the first request, which on a busy machine takes longer than a share waits.
beforeAll(async () => void (await realFetch(cover)))

// The studio keeps its moods between tests, and the callback mock is shared by the whole file, so
// both have to be put back here.
beforeEach(async () => {
  AppRuntimeConfig.values = { show_share_qq: 1, show_share_weibo: 1, weibo_app_key: '1' }
  QvToast.current = undefined
  finished.mockClear()
  vi.spyOn(globalThis, 'fetch')
  await play({ wechat: 'accepts', qq: 'accepts', weibo: 'accepts' })
  await show(<p>page</p>)
})

afterEach(() => {
  // Many tests leave their sheet open. Until it has closed, showAppShareSheet turns further calls
  // away, and the next test would get no sheet.
  QvNavigator.pop()
  vi.restoreAllMocks()
})

test('one sheet at a time, with the channels that are switched on', async () => {
  AppRuntimeConfig.values = {}
  const first = open({ enablePoster: false })
  // This second call asks for the poster tile but returns at once. That the tile is missing from
  // the labels below shows that the first sheet stayed.
  await open()
  await expect.element(page.getByRole('heading', { name: '雾岭 咖啡开秤' })).toBeVisible()
  // The close button holds an icon and no text; trim takes away the blank that it leaves in front.
  const labels = () =>
    page
      .getByRole('button')
      .elements()
      .map((each) => each.textContent)
      .join(' ')
      .trim()
  expect(labels()).toBe('微信 朋友圈 复制链接')
  await tap('关闭')
  await first
})

/**
 * WeChat's limit of 32 KiB, or 32768 bytes. QQ takes larger ones, so its row checks the type
 * alone.
 */
const thumbnail = { type: 'image/jpeg', size: expect.toSatisfy((size: number) => size <= 32 * 1024) }
const webPage = { url: link, title: '雾岭 咖啡开秤', description: '果子比往年沉' }

test.each([
  ['微信', 'wechat', { app: 'wechat', scene: 'chat', ...webPage, thumbnail }],
  ['朋友圈', 'moments', { app: 'wechat', scene: 'timeline', ...webPage, thumbnail }],
  ['QQ', 'qq', { app: 'qq', ...webPage, thumbnail: { type: 'image/jpeg' } }],
  ['微博', 'weibo', { app: 'weibo', text: `雾岭 咖啡开秤\n果子比往年沉\n${link}` }],
])('%s is handed the link', async (label, action, message) => {
  // Not awaited: the promise settles when the sheet closes, and this one stays open after the
  // share.
  void open()
  await tap(label)
  await toasts('已分享')
  expect(await lastShare()).toMatchObject(message)
  expect(finished.mock.calls).toEqual([[action, 'success']])
})

test.each([
  ['refuses', '分享失败'],
  ['notInstalled', '未安装对应应用'],
  ['notRegistered', '当前无法分享'],
])('an app that %s has its own toast, and the attempt earns its points', async (mood, words) => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('a-session')
  // The points request is answered here and doesn't reach the studio.
  vi.mocked(fetch).mockImplementation(async (url, init) =>
    String(url).includes('getScore') ? Response.json({ code: 200 }) : realFetch(url, init),
  )
  // The mood doubles as the app id. A registration is remembered by its id beyond the end of a
  // test, so an id not used before makes the app be asked again, without which notRegistered could
  // not show.
  AppRuntimeConfig.values = { show_share_qq: 1, qq_app_id: mood }
  await play({ qq: mood })
  void open()
  await tap('QQ')
  await toasts(words)
  // One request for points, although the share itself failed.
  expect(asked('getScore').map(([, init]) => init?.body)).toEqual([expect.stringContaining('转发文章积分')])
})

test.each(['微信', '生成海报', '复制链接'])('a link with a session does not leave by %s', async (label) => {
  void open({}, 'https://news.test/a?token=1')
  await tap(label)
  await toasts('暂无可分享的链接')
  // The tile would have changed its label if a poster had been made, so the old label shows that
  // none was.
  await expect.element(button('生成海报')).toBeVisible()
  expect(asked('/studio/social')).toEqual([])
})

test('a copied link closes the sheet; a refused one leaves it open', async () => {
  // The first copy is refused and the later ones succeed, so one sheet goes through both outcomes.
  const write = vi
    .spyOn(navigator.clipboard, 'writeText')
    .mockRejectedValueOnce(new Error())
    .mockResolvedValue()
  const closed = open()
  await tap('复制链接')
  await toasts('复制失败')
  await tap('复制链接')
  await closed
  await toasts('链接已复制')
  expect(write).toHaveBeenLastCalledWith(link)
  // Copying is no share: the callback hears of neither attempt.
  expect(finished).not.toHaveBeenCalled()
})

test('the phone’s own sheet opens within the tap, and leaving it is no share', async () => {
  // A browser rejects with an AbortError when the user leaves its share sheet without choosing.
  const share = vi.fn().mockRejectedValue(new DOMException('', 'AbortError'))
  systemShare(share)
  void open()
  await expect.element(button('微博')).toBeVisible()
  ;(button('微博').element() as HTMLElement).click()
  // Checked with no await after the click, because browsers open their share sheet only while the
  // tap still counts as the user's own. Waiting for a cover or a registration first could lose
  // that.
  expect(share).toHaveBeenCalledWith({ title: '雾岭 咖啡开秤', text: '果子比往年沉', url: link })
  await vi.waitFor(() => expect(finished).toHaveBeenCalledWith('weibo', 'dismissed'))
  expect(QvToast.current).toBeUndefined()
})

test('while a share runs nothing else does, and closing the sheet ends it', async () => {
  const release = holdCover()
  void open()
  await tap('微信')
  // The WeChat share now waits for its cover, so the tap on Weibo falls into a running share.
  await vi.waitFor(() => expect(asked('/pictures/')).toHaveLength(1))
  await tap('微博')
  await tap('关闭')
  release()
  // That nothing happens can't be polled for, so a late result gets time to appear before the
  // check.
  await pause(400)
  expect([asked('/share'), finished.mock.calls, QvToast.current]).toEqual([[], [], undefined])
})

test('a broken cover gives way to the default one', async () => {
  AppRuntimeConfig.values = { share_default_cover: 'assets/share/default_cover.jpg' }
  void open({ cover: `${location.origin}/api/gone.jpg` })
  await vi.waitFor(() => expect(document.querySelector('img[src$="default_cover.jpg"]')).not.toBeNull())
})

test.each([
  ['a cover', cover],
  ['a drawn cover', cover.replace('.jpg', '.svg')],
  ['a cover that keeps canvases from being read', `${location.origin}/api/html.svg`],
  ['a broken cover', `${location.origin}/api/gone.jpg`],
  ['no cover', undefined],
])('the code of a poster with %s scans, also after a chat has shrunk it', async (_, picture) => {
  // A foreignObject in an SVG can taint the canvas it is drawn on, and a browser refuses to export
  // a tainted canvas.
  const html =
    '<foreignObject width="9" height="9"><p xmlns="http://www.w3.org/1999/xhtml">a</p></foreignObject>'
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${html}</svg>`
  vi.mocked(fetch).mockImplementation(async (url, init) =>
    String(url).includes('html.svg')
      ? new Response(svg, { headers: { 'content-type': 'image/svg+xml' } })
      : realFetch(url, init),
  )
  const shared = Promise.withResolvers<File>()
  // The file handed to the phone's share sheet is the poster as the user would send it, so that is
  // the one to be scanned.
  systemShare(async ({ files }) => shared.resolve(files![0]!))
  void open({ cover: picture, posterMeta: '潮汐财经 · 2026-12-26' })
  await tap('生成海报')
  await expect.element(page.getByRole('heading', { name: '分享海报' })).toBeVisible()
  await pause(400)
  await tap('朋友圈')
  const poster = await shared.promise
  expect(poster.name).toMatch(/^tdwl_poster_\d{13}\.png$/)
  expect((await pixelsOf(poster)).width).toBe(960)
  // At 2/3 the poster is 640 pixels wide, and the code must still yield the exact link.
  expect([scan(await pixelsOf(poster)), scan(await pixelsOf(poster, 2 / 3))]).toEqual([link, link])
})

test('a poster does not wait for its cover, and is saved with it once that has come', async () => {
  const release = holdCover()
  // Saving goes through an object URL and a click on an anchor. The spy catches the file, and the
  // muted click keeps the browser from downloading it.
  const made = vi.spyOn(URL, 'createObjectURL')
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
  const savedColour = async () => {
    await tap('保存图片')
    await vi.waitFor(() => expect(finished).toHaveBeenCalledWith('saveImage', 'success'))
    // Cleared, so that the wait in the next round can't be met by this save.
    finished.mockClear()
    const { data, width } = await pixelsOf(
      made.mock.calls.findLast(([blob]) => blob instanceof File)![0] as File,
    )
    // The colour of the point 200 across and 700 down. At a width of 960 its bytes start at (700 ×
    // 960 + 200) × 4 = 2688800, and the first three are red, green and blue.
    return data
      .slice((700 * width + 200) * 4)
      .slice(0, 3)
      .join()
  }
  void open()
  await tap('生成海报')
  const tint = await savedColour()
  await toasts('已保存到相册')
  release()
  // Saves again until the colour differs, since nothing announces that the cover has been drawn
  // in.
  await vi.waitFor(async () => expect(await savedColour()).not.toBe(tint))
})
