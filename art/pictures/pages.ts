/*
 * Collects the pictures of login, articles, sharing, television, avatars and the lumio figure by
 * file path. Entries of one kind spread a shared size, and moving pictures add frames, rate and
 * often a rest. A loop at the end adds the share glyphs to the same table as the module loads.
 */
import { back, line, lock, message } from '../icons/lines.ts'
import { posterWave, shareGlyphs } from '../icons/share.ts'
import { tile } from '../motifs/mark.ts'
import { brand } from '../motifs/wordmark.ts'
import { lagoon, primary, sun } from '../palette.ts'
import { greeting, portrait, thinking } from '../scenes/lumio.ts'
import { shareCover, sharePoster } from '../scenes/share.ts'
import { guest, liveCover, notShown, playerBackdrop } from '../scenes/television.ts'
import type { Pictures } from './picture.ts'

const icon = { width: 24, height: 24 }
/**
 * At density 2 these come to 752 by 424 dots.
 */
const wide = { width: 376, height: 212, density: 2 }
const name = { width: 116, height: 34 }
/**
 * This is a complete Picture, and both avatar paths point to the same object, so changing it
 * changes both.
 */
const person = { width: 120, height: 120, density: 2, draw: guest }
const lumio = 'assets/images/lumio/ip'

/**
 * Strokes of no length still paint their round caps, so each h0 becomes a dot 2.4 across.
 */
const dots = `<path d="M8 11h0M12 11h0M16 11h0" stroke="${primary}" stroke-width="2.4" stroke-linecap="round"/>`

export const pagePictures: Pictures = {
  'assets/mine/appointments/icon_back.png': { ...icon, draw: () => line(back, '#1D2129', 2) },
  'assets/mine/login_lock.png': { ...icon, draw: () => line(lock, primary) },
  'assets/mine/login_sms.png': { ...icon, draw: () => line(message, primary, 1.8, dots) },
  'assets/images/article_detail/tidewell_logo.png': {
    width: 200,
    height: 200,
    density: 1.8,
    // The wrapper matters: passed bare, tile would get the moment as its first argument.
    draw: () => tile(0, 0.78),
  },
  'assets/images/article_detail/tidewell_logo.gif': {
    ...name,
    // Only the moving logo hands on the moment. Its 20 frames at 12 a second take about 1.7
    // seconds, then it rests for 6; the PNG below calls brand without a moment.
    draw: (moment) => brand(primary, sun, lagoon, moment),
    frames: 20,
    rate: 12,
    rest: 6,
  },
  'assets/share/poster/poster_brand_logo.png': { ...name, draw: () => brand(primary, sun, lagoon) },
  'assets/share/poster/poster_footer_wave.svg': { width: 320, height: 72, draw: posterWave },
  'assets/share/default_cover.jpg': { width: 120, height: 120, density: 2.5, draw: shareCover },
  'assets/share/default_poster.jpg': { width: 320, height: 220, draw: sharePoster },
  'assets/live/tv/tidewell_logo.png': { ...wide, draw: liveCover },
  'assets/live/tv/col_live.jpg': { ...wide, draw: liveCover },
  'assets/tv_video_bg.png': { ...wide, draw: playerBackdrop },
  'assets/tv_copyright.jpg': { ...wide, draw: notShown },
  'assets/avatar_default.png': person,
  'assets/mine/avatar_default.png': person,
  [`${lumio}/lumio-head.png`]: { width: 36, height: 36, density: 4, draw: portrait },
  [`${lumio}/lumio-float-wave.webp`]: {
    width: 60,
    height: 82,
    density: 2.5,
    draw: greeting,
    frames: 18,
    rate: 13,
    rest: 4,
  },
  [`${lumio}/lumio-thinking.webp`]: {
    width: 108,
    height: 108,
    density: 2,
    draw: thinking,
    frames: 20,
    rate: 14,
  },
}

// The sheet carries these in its code.
for (const [glyph, drawing] of Object.entries(shareGlyphs)) {
  // The leading ../ steps out of the public folder that the other paths start from.
  pagePictures[`../content/share/glyph/${glyph}.svg`] = { ...icon, draw: () => drawing }
}
