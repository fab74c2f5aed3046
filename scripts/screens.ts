/*
 * Photographs five screens of the app, one after the other in a single page, and sets them side by
 * side in a WebP picture. The shots stay in memory as PNGs; once the browser is closed, they are
 * embedded in an SVG that sharp renders. Each step starts from the screen that the one before it
 * left, so their order matters.
 */
import { join } from 'node:path'
import sharp from 'sharp'
import { signInAsSample } from '../tests/sample-account.ts'
import { browser, closePhones, openHome } from './bench/frame/phone.ts'

// Takes the README's picture from the built app: `node scripts/screens.ts`.

const [width, height, gap, corner] = [375, 812, 24, 28]
const scale = 1.5

const { page } = await openHome({ deviceScaleFactor: scale })
/**
 * Where several buttons bear the name, the last in the page is tapped.
 */
const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().tap()
const shots: Buffer[] = []

async function shoot(wait = 2500) {
  await page.waitForTimeout(wait)
  shots.push(await page.screenshot())
}

await shoot(400)
await tap('打开看电视')
await shoot(6000)
await page.getByRole('tab', { name: '听广播' }).tap()
await shoot()
await tap('Tavrin圈')
await shoot()

await tap('我的')
await page.getByRole('button', { name: /登录/ }).first().tap()
await signInAsSample(page)
// The toasts of the sign-in have to go first.
await shoot(7000)

await closePhones()
await browser.close()

/**
 * Each shot starts 375 + 24 = 399 after the one before: the first at 24, the third at 822.
 */
const frames = shots.map(
  (shot, i) => `<g transform="translate(${gap + i * (width + gap)} ${gap})">
    <image width="${width}" height="${height}" clip-path="url(#screen)" href="data:image/png;base64,${shot.toString('base64')}"/>
    <rect width="${width}" height="${height}" rx="${corner}" fill="none" stroke="#c9d6ea" stroke-width="2"/>
  </g>`,
)
/**
 * Five shots make it 24 + 5 × 399 = 2019 wide and 812 + 48 = 860 high, which leaves a gap on all
 * sides.
 */
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${gap + shots.length * (width + gap)}" height="${height + 2 * gap}">
  <clipPath id="screen"><rect width="${width}" height="${height}" rx="${corner}"/></clipPath>${frames.join('')}
</svg>`
await sharp(Buffer.from(sheet), { unlimited: true })
  .webp({ quality: 88 })
  .toFile(join(import.meta.dirname, '../art/screens.webp'))
