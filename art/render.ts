/**
 * Draws the app's pictures: `node art/render.ts [part of a name]`.
 * Needs Chromium on the PATH.
 */
import { mkdirSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { chromium, type Page } from 'playwright-core'
import sharp from 'sharp'
import { applicationPictures } from './pictures/application.ts'
import { articlePictures } from './pictures/article.ts'
import { circlePictures } from './pictures/circles.ts'
import { assistantPictures } from './pictures/assistant.ts'
import { communityPictures } from './pictures/community.ts'
import { creatorPictures } from './pictures/creators.ts'
import { discoverPictures } from './pictures/discover.ts'
import { helpPictures } from './pictures/help.ts'
import { homePictures } from './pictures/home.ts'
import { launchPictures } from './pictures/launch.ts'
import { noticePictures } from './pictures/notices.ts'
import { mePictures } from './pictures/me.ts'
import { lotteryPictures } from './pictures/lottery.ts'
import { pagePictures } from './pictures/pages.ts'
import { personalPictures } from './pictures/personal.ts'
import type { Picture } from './pictures/picture.ts'
import { quizPictures } from './pictures/quizzes.ts'
import { roomPictures } from './pictures/rooms.ts'
import { radioPictures } from './pictures/radio.ts'
import { samplePictures } from './pictures/samples.ts'
import { searchPictures } from './pictures/search.ts'
import { servicePictures } from './pictures/services.ts'
import { shelfPictures } from './pictures/shelves.ts'
import { shopPictures } from './pictures/shop.ts'
import { snapshotPictures } from './pictures/snapshots.ts'
import { tipPictures } from './pictures/tips.ts'
import { votePictures } from './pictures/votes.ts'
import { vrPictures } from './pictures/vr.ts'
import { watchPictures } from './pictures/watch.ts'
import { executablePath } from '../scripts/chromium.ts'

/**
 * The keys are paths below the output folder. If two tables hold the same key, the one spread
 * later wins without a word.
 */
const pictures = {
  ...launchPictures,
  ...helpPictures,
  ...homePictures,
  ...discoverPictures,
  ...applicationPictures,
  ...articlePictures,
  ...circlePictures,
  ...assistantPictures,
  ...communityPictures,
  ...creatorPictures,
  ...noticePictures,
  ...mePictures,
  ...lotteryPictures,
  ...pagePictures,
  ...personalPictures,
  ...quizPictures,
  ...roomPictures,
  ...radioPictures,
  ...samplePictures,
  ...searchPictures,
  ...servicePictures,
  ...shelfPictures,
  ...shopPictures,
  ...snapshotPictures,
  ...tipPictures,
  ...votePictures,
  ...vrPictures,
  ...watchPictures,
}

/**
 * Counted from this script's own folder, so it does not matter where the command is started.
 */
const out = join(import.meta.dirname, '../app/public')
const wanted = process.argv[2] ?? ''

/**
 * The view box and the size are the same, so one unit of a drawing is one CSS pixel; sharper files
 * come from the page's scale factor alone.
 */
const svg = ({ width, height }: Picture, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${drawing}</svg>`

/**
 * The screenshot takes in the whole viewport, so the page must have been opened at the picture's
 * size. The styles remove the page's usual margin, which would push the drawing off its corner.
 * `opaque` keeps the white page behind the drawing, for JPEG, which cannot store transparency;
 * otherwise the empty parts stay see-through.
 */
async function photograph(page: Page, picture: Picture, drawing: string, opaque = false) {
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${svg(picture, drawing)}`)
  return page.screenshot({ omitBackground: !opaque })
}

/**
 * The ending of the path picks the format, and whatever is neither `.jpg` nor `.webp` is written
 * as PNG.
 */
async function write(shot: Buffer, path: string) {
  const picture = sharp(shot)
  if (path.endsWith('.jpg')) await picture.jpeg({ quality: 84 }).toFile(path)
  else if (path.endsWith('.webp')) await picture.webp({ quality: 92 }).toFile(path)
  // Nobody tells 256 colours from all of them.
  else await picture.png({ palette: true, effort: 10 }).toFile(path)
}

/** A GIF knows no half-transparent pixels: what moves over others is a WebP. */
async function animate(page: Page, picture: Picture, frames: number, path: string) {
  const shots: Buffer[] = []
  // The moments run from 0 to just below 1: with 24 frames the last is 23/24. A moment of 1 would
  // repeat the first frame when the film loops. The frames share one page, so they have to be
  // taken one after another.
  for (let i = 0; i < frames; i++) shots.push(await photograph(page, picture, picture.draw(i / frames)))
  // Delays are in milliseconds: the default rate of 20 frames a second gives 50 for each.
  const delay = shots.map(() => Math.round(1000 / (picture.rate ?? 20)))
  // `rest` is in seconds and replaces the delay of the last frame: a rest of 2 holds it for 2000
  // milliseconds before the film starts again.
  if (picture.rest) delay[frames - 1] = picture.rest * 1000
  const film = sharp(shots, { join: { animated: true } })
  if (path.endsWith('.webp'))
    await film.webp({ quality: 50, alphaQuality: 50, effort: 6, minSize: true, delay }).toFile(path)
  else await film.gif({ colours: 40, dither: 0, effort: 10, delay }).toFile(path)
}

const browser = await chromium.launch({ executablePath })
for (const [name, picture] of Object.entries(pictures)) {
  // Compares with the whole path, minding upper and lower case: `mine/coupon` draws the coupon
  // icons alone.
  if (!name.includes(wanted)) continue
  const path = join(out, name)
  mkdirSync(dirname(path), { recursive: true })
  const { width, height, density = 3 } = picture
  // The viewport and the scale factor differ from picture to picture, so each gets a new page in
  // the one browser. A picture without a density is drawn at 3, so 24 units become 72 pixels.
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: density })
  // Vectors are checked first and written as text, showing the moment 0. A `.gif` is filmed even
  // if it names no frames, and then gets 24; other names are filmed only if they do.
  if (name.endsWith('.svg')) writeFileSync(path, svg(picture, picture.draw(0)))
  else if (name.endsWith('.gif') || picture.frames) await animate(page, picture, picture.frames ?? 24, path)
  else await write(await photograph(page, picture, picture.draw(0), name.endsWith('.jpg')), path)
  await page.close()
  console.log(
    `${name}  ${width * density} × ${height * density}  ${(statSync(path).size / 1024).toFixed(1)} KB`,
  )
}
// An open browser would keep the script from ending.
await browser.close()
