/*
 * Measures the tips list with 200 extra entries, then follows a film of 100 MB through the gateway
 * and through the page to see how far memory rises. The studio, the gateway and this script share
 * one process, so the tips can be changed in place and the gateway's memory read directly. The
 * added tips and the temporary folder are removed at the end.
 */
import { createReadStream } from 'node:fs'
import { copyFile, mkdtemp, rm, truncate } from 'node:fs/promises'
import { createServer, request } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { startGateway } from '../../gateway/server.ts'
import { tips } from '../../studio/community/tip-routes.ts'
import { signInAsSample } from '../../tests/sample-account.ts'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { builtApp, openHome } from './frame/phone.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

const before = [...tips]
// Copies the existing tips in turn: with 12 of them, bench-12 repeats the first. The new ids keep
// the copies apart.
tips.unshift(...Array.from({ length: 200 }, (_, i) => ({ ...before[i % before.length]!, id: `bench-${i}` })))

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const cards = page.locator('article:has([data-status])')

await button('Tavrin圈').click()
await page.getByRole('tab', { name: '爆料' }).click()
const head = cards.first().getByRole('button').first()
/**
 * Waits for the page to be there before going back, or the step back could come too early.
 */
const closeTip = async () => {
  await page.getByText('说说你的看法…').waitFor()
  await page.evaluate(() => history.back())
  await page.getByText('爆料详情').waitFor({ state: 'detached' })
}
await reportGrowth('opening a tip', page, () => head.click().then(closeTip))
report('a tap on a tip shows its page', ms(await tapUntil(head, 'header [aria-label=返回]')), '100 ms')
await closeTip()

await loadRows(cards, 200)
reportSwipes('scrolling 200 tips', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }))

/** By how much the bytes in use rise at most during the work. */
async function peakRise(inUse: () => Promise<number> | number, work: () => Promise<unknown>) {
  // Read before the work starts, so the result is a rise and cannot fall below zero.
  const start = await inUse()
  let peak = start
  const done = work().then(() => true)
  // The pause yields undefined and the finished work true, so memory is sampled about every 20 ms
  // until the work ends; if it fails, the error comes out here. A rise from 300 to 340 MB gives
  // "+40.0 MB".
  while (!(await Promise.race([done, pause(20)]))) peak = Math.max(peak, await inUse())
  return `+${((peak - start) / 2 ** 20).toFixed(1)} MB`
}

const folder = await mkdtemp(join(tmpdir(), 'tidewell-film-'))
const film = join(folder, 'film.mp4')
await copyFile(join(import.meta.dirname, '../../studio/films/test-card.mp4'), film)
// Fills the copy up with zeros to 104,857,600 bytes; its front is still the real film.
await truncate(film, 100 * 2 ** 20)

// The studio keeps what it is sent, and lives in this process: the gateway gets a server that keeps nothing.
const sink = createServer((sent, answer) => sent.resume().on('end', () => answer.end('{}')))
await new Promise<void>((listens) => sink.listen(0, '127.0.0.1', listens))
const api = `http://127.0.0.1:${(sink.address() as AddressInfo).port}`
const gateway = await startGateway({ port: 0, api, root: builtApp })
/**
 * Streams the file from disk: loading it whole here would raise the same count that is being
 * measured. Any status but 200 fails the bench.
 */
const pass = () =>
  new Promise((done, fail) => {
    const sending = request(`${gateway.address}/api/vrk-web/webuser/upload`, { method: 'POST' }, (answer) =>
      answer.resume().statusCode === 200 ? done(true) : fail(new Error(`HTTP ${answer.statusCode}`)),
    )
    createReadStream(film).pipe(sending.on('error', fail))
  })
// arrayBuffers includes Node's Buffers, where bytes in transit are held.
report(
  'a film of 100 MB in the gateway, garbage included',
  await peakRise(() => process.memoryUsage().arrayBuffers, pass),
  'under 100 MB',
)
await gateway.close()
sink.close()

await button('我要爆料').click()
await signInAsSample(page)
await button(/爆料分类/).click()
await page.getByRole('dialog').getByText('交通民生').click()
await page.getByPlaceholder('请描述发生了什么').fill('一段很长的视频')
await page.getByPlaceholder('请输入手机号码').fill('13800138000')
await page.getByText('我已阅读并同意《爆料须知》').click()
await button('视频').click()

const session = await page.context().newCDPSession(page)
/**
 * The backing storage is added because the contents of array buffers lie outside the used heap.
 */
const pageBytes = async () => {
  const { usedSize, backingStorageSize } = await session.send('Runtime.getHeapUsage')
  return usedSize + backingStorageSize
}
const rise = await peakRise(pageBytes, async () => {
  const [album] = await Promise.all([page.waitForEvent('filechooser'), button('从相册选择视频').click()])
  await album.setFiles(film)
  // The button to remove the film shows that the form has taken it; only then is the tip sent.
  await button('移除视频').waitFor()
  await button('提交爆料').click()
  await page.getByText('爆料已提交').waitFor({ timeout: 60_000 })
})
report('picking and sending that film, in the page, garbage included', rise, 'far under 100 MB')

await rm(folder, { recursive: true })
// Empties and refills the same array, since the studio's routes hold on to that one.
tips.splice(0, tips.length, ...before)
