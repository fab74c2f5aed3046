/**
 * Draws the app's pictures: `node art/render.ts [part of a name]`.
 * Needs Chromium on the PATH, and ffmpeg for what moves.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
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

const out = join(import.meta.dirname, '../app/public')
const wanted = process.argv[2] ?? ''

const svg = ({ width, height }: Picture, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${drawing}</svg>`

async function photograph(page: Page, picture: Picture, drawing: string, path: string) {
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${svg(picture, drawing)}`)
  const jpeg = path.endsWith('.jpg')
  const webp = path.endsWith('.webp')
  const shot = await page.screenshot({
    path: webp ? undefined : path,
    type: jpeg ? 'jpeg' : 'png',
    omitBackground: !jpeg,
    ...(jpeg && { quality: 84 }),
  })
  if (webp) await sharp(shot).webp({ quality: 92 }).toFile(path)
}

/** To 256 colours, which nobody tells from all of them. */
async function shrink(path: string) {
  writeFileSync(path, await sharp(readFileSync(path)).png({ palette: true, effort: 10 }).toBuffer())
}

async function animate(page: Page, picture: Picture, frames: number, path: string) {
  const folder = mkdtempSync(join(tmpdir(), 'art-'))
  for (let i = 0; i < frames; i++) {
    await photograph(
      page,
      picture,
      picture.draw(i / frames),
      join(folder, `${String(i).padStart(3, '0')}.png`),
    )
  }
  const palette =
    'split[a][b];[a]palettegen=max_colors=40:reserve_transparent=1[p];[b][p]paletteuse=dither=none:alpha_threshold=128'
  const rate = String(picture.rate ?? 20)
  execFileSync('ffmpeg', [
    '-v',
    'error',
    '-y',
    '-framerate',
    rate,
    '-i',
    join(folder, '%03d.png'),
    '-vf',
    palette,
    '-loop',
    '0',
    '-final_delay',
    picture.rest ? String(picture.rest * 100) : '-1',
    path,
  ])
  rmSync(folder, { recursive: true })
}

const browser = await chromium.launch({ executablePath })
for (const [name, picture] of Object.entries(pictures)) {
  if (!name.includes(wanted)) continue
  const path = join(out, name)
  mkdirSync(dirname(path), { recursive: true })
  const { width, height, density = 3 } = picture
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: density })
  if (name.endsWith('.svg')) writeFileSync(path, svg(picture, picture.draw(0)))
  else if (name.endsWith('.gif')) await animate(page, picture, picture.frames ?? 24, path)
  else {
    await photograph(page, picture, picture.draw(0), path)
    if (name.endsWith('.png')) await shrink(path)
  }
  await page.close()
  console.log(
    `${name}  ${width * density} × ${height * density}  ${(statSync(path).size / 1024).toFixed(1)} KB`,
  )
}
await browser.close()
