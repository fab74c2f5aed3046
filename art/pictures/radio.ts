/*
 * Draws the radio player's pictures: large turntable scenes passed as functions, and icons built
 * as strings while the module loads. The loop at the end files the icons with the rest.
 */
import { line } from '../icons/lines.ts'
import { coral } from '../palette.ts'
import { backdrop, label, record, tonearm } from '../scenes/turntable.ts'
import type { Pictures } from './picture.ts'

const folder = 'assets/radio_player_champagne'
const bronze = '#6B4E2A'
const heart =
  'M12 20.3C6.5 16.8 3 13.2 3 9A4.8 4.8 0 0 1 12 6.7A4.8 4.8 0 0 1 21 9C21 13.2 17.5 16.8 12 20.3Z'
const guide =
  'M6.5 3.5H17.5A2.5 2.5 0 0 1 20 6V18A2.5 2.5 0 0 1 17.5 20.5H6.5A2.5 2.5 0 0 1 4 18V6A2.5 2.5 0 0 1 6.5 3.5ZM8 8.3H16M8 12H16M8 15.7H12.5'

/**
 * Fills and strokes the same path. Half the stroke lies outside it, so the play sign at width 3
 * grows by 1.5 on each side.
 */
const filled = (path: string, colour: string, width: number) =>
  line(path, colour, width, `<path d="${path}" fill="${colour}"/>`)

/**
 * Both hearts share path and stroke width, so switching between them changes the colour but not
 * the outline.
 */
const icons = {
  favorite: line(heart, bronze, 1.6),
  favorited: filled(heart, coral, 1.6),
  schedule: line(guide, bronze, 1.6),
  play_white: filled('M8 5L19.5 12L8 19Z', '#fff', 3),
  pause_white: line('M7.8 5.5V18.5M16.2 5.5V18.5', '#fff', 4.2),
}

export const radioPictures: Pictures = {
  [`${folder}/radio_player_bg.webp`]: { width: 390, height: 300, draw: backdrop },
  [`${folder}/radio_vinyl.png`]: { width: 200, height: 200, density: 2.4, draw: record },
  [`${folder}/radio_tonearm.png`]: { width: 120, height: 300, density: 1, draw: tonearm },
  [`${folder}/radio_cover_placeholder.png`]: { width: 128, height: 128, density: 4, draw: label },
}

// The key completes the name: schedule becomes ic_radio_schedule.svg.
for (const [name, drawing] of Object.entries(icons))
  radioPictures[`${folder}/icons/ic_radio_${name}.svg`] = { width: 24, height: 24, draw: () => drawing }
