/*
 * Measures the snapshots feed and the form for a new one: rest, opening a post, scrolling, adding
 * nine large photos, and typing beside them. The form comes last and keeps its photos, because the
 * typing is measured with them on the page.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureFrames, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const back = () => page.evaluate(() => history.back())

await button('Tavrin圈').click()
await page.getByRole('tab', { name: '随手拍' }).click()
const post = page.getByText('今天的晚霞是橘子汽水味的。').first()
await post.waitFor()
await page.waitForTimeout(2000)
report('the resting snapshots keep the processor busy', percent(await busyShare(page, 3)), '1 %')

await reportGrowth("opening a snapshot's page", page, async () => {
  await post.click()
  await button('说点什么…').waitFor()
  await back()
  await button('说点什么…').waitFor({ state: 'detached' })
})

const swipes = { x: 120, y: 650, dy: -400, times: 12 }
reportSwipes('scrolling the snapshots while their pages load', await measureSwipes(page, swipes))
// Returns to the starting post, so that the second pass covers what the first one has loaded.
await post.evaluate((words) => words.scrollIntoView({ block: 'center' }))
await page.waitForTimeout(2000)
reportSwipes('scrolling the loaded snapshots', await measureSwipes(page, swipes))

await button('发布随手拍').click()
/**
 * Noise keeps the JPEG large, as a real photo is; plain grey would shrink to very little. 4000 by
 * 3000 pixels make 12 megapixels.
 */
const noise = { type: 'gaussian', mean: 128, sigma: 20 } as const
const album = await mkdtemp(join(tmpdir(), 'tidewell-album-'))
const photo = join(album, 'IMG.jpg')
await sharp({ create: { width: 4000, height: 3000, channels: 3, background: '#888', noise } })
  .jpeg()
  .toFile(photo)
report('a tap on the add tile opens its sheet', ms(await tapUntil(button('图片'), '[role=dialog]')), '100 ms')
/**
 * Listening starts before the click, or the event could be missed.
 */
const chooser = page.waitForEvent('filechooser')
await button('从相册选择').click()
await (await chooser).setFiles(Array<string>(9).fill(photo))
await page.getByText('图片(9/9)').waitFor({ timeout: 60_000 })
// The file may go only now: until the counter shows nine, the page may still be reading it.
await rm(album, { recursive: true })
await page.waitForTimeout(1000)

/**
 * naturalWidth is the width of the image behind a tile, not of its box, so a photo used unreduced
 * would show as 4000.
 */
const widths = await page
  .locator('img[src^="blob:"]')
  .evaluateAll((tiles: HTMLImageElement[]) => tiles.map((tile) => tile.naturalWidth))
report(`the widest of ${widths.length} tiles of 12-megapixel photos`, `${Math.max(...widths)} px`, '400 px')

await page.getByRole('textbox').fill('海'.repeat(900))
// fill() has left the focus in the text box. Two times 37 characters at 80 ms each make about 6
// seconds of typing.
reportSwipes(
  'typing beside nine photos',
  await measureFrames(page, () =>
    page.keyboard.type('The tide is out and the sand shines. '.repeat(2), { delay: 80 }),
  ),
)
