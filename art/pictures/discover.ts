/*
 * Supplies the pictures of the discover section. Three are written out by hand, and the loop at
 * the end adds one for each entry of `HomeDiscoverMock` that has an image, under the path the
 * entry itself names. The map is complete once the module has loaded.
 */
import { HomeDiscoverMock } from '../../app/home/touch/discover-mock.ts'
import { drawPicture } from '../../studio/news/pictures/pictures.ts'
import { line } from '../icons/lines.ts'
import { shareOrb } from '../icons/orb.ts'
import { touchPlate } from '../icons/touch.ts'
import { deep, lagoon, primary } from '../palette.ts'
import type { Picture, Pictures } from './picture.ts'

const folder = 'assets/home_redesign/selvora_touch'
/**
 * Needs a key for the category of each `section` entry, since the loop builds the icon's name from
 * it.
 */
const glyphs: Record<string, string> = { travel: 'palm', culture: 'mask', food: 'bowl', sports: 'sail' }
const ring = 'M22.5 12a10.5 10.5 0 1 1-21 0a10.5 10.5 0 0 1 21 0Z'
const arrow = `<path d="M9.5 7.5L17 12L9.5 16.5Z" fill="${primary}"/>`

const shareCover = () => `
  <linearGradient id="sea" x2="1" y2="1"><stop stop-color="${lagoon}"/><stop offset="1" stop-color="${deep}"/></linearGradient>
  <rect width="120" height="120" fill="url(#sea)"/><g transform="translate(12 42) scale(1.1)">${touchPlate()}</g>`

export const discoverPictures: Pictures = {
  [`${folder}/icons/selvora_share_gradient_orb.gif`]: {
    width: 48,
    height: 48,
    density: 2.5,
    draw: shareOrb,
    frames: 30,
    rate: 10,
  },
  [`${folder}/icons/play_circle.svg`]: { width: 24, height: 24, draw: () => line(ring, primary, 2, arrow) },
  [`${folder}/share_cover.jpg`]: { width: 120, height: 120, density: 2.5, draw: shareCover },
}

const drawn = (name: string, seed: string, width: number, height: number, density: number): Picture => ({
  width,
  height,
  density,
  draw: () => drawPicture(name, seed, width, height)!,
})

// Entries that share an image path overwrite one another, and the last one stays.
for (const { image, category, action, order } of HomeDiscoverMock.all) {
  if (!image) continue
  // Sections become icons of 144 pixels, 48 at density 3. Other entries take their scene from the
  // file name: a path ending in `/beach.jpg` asks for `beach`. The name must therefore end in
  // lowercase letters followed by `.jpg`; the `!` after `exec` relies on it.
  discoverPictures[image] =
    action === 'section'
      ? drawn(`icon-${glyphs[category]}`, String(order), 48, 48, 3)
      : drawn(/([a-z]+)\.jpg$/.exec(image)![1]!, image, 360, 216, 2)
}
