/*
 * Lists the full-screen launch pictures and the square app marks by file path, with shared sizes
 * spread into the entries.
 */
import { mark, tile } from '../motifs/mark.ts'
import { guideListen } from '../scenes/guide-listen.ts'
import { guideReport } from '../scenes/guide-report.ts'
import { guideShare } from '../scenes/guide-share.ts'
import { splash } from '../scenes/splash.ts'
import type { Pictures } from './picture.ts'

const screen = { width: 375, height: 812 }
/**
 * Density sets the dots of the file: 200 by 0.96 gives 192, and 200 by 2.56 gives 512, as the icon
 * names promise. Platforms crop maskable icons to a shape of their own, so that entry has its own
 * tile arguments.
 */
const square = { width: 200, height: 200 }
const quiet = '#BEC5D0'

export const launchPictures: Pictures = {
  'assets/app/splash_welcome_full.png': { ...screen, draw: splash },
  'assets/app/guide_1.png': { ...screen, draw: guideReport },
  'assets/app/guide_2.png': { ...screen, draw: guideListen },
  'assets/app/guide_3.png': { ...screen, draw: guideShare },
  'assets/app/notification_logo.png': { ...square, density: 1.6, draw: () => tile(46, 0.86) },
  'assets/live/tv/tidewell_mark.png': { ...square, density: 0.96, draw: () => mark(quiet, quiet, '#CFD5DE') },
  'icons/icon-192.png': { ...square, density: 0.96, draw: () => tile(46, 0.86) },
  'icons/icon-512.png': { ...square, density: 2.56, draw: () => tile(46, 0.86) },
  'icons/icon-maskable-512.png': { ...square, density: 2.56, draw: () => tile(0, 0.72) },
}
