/*
 * Maps output paths to descriptions of pictures: a size in drawing units, a function that returns
 * SVG markup for a moment, and optional settings for the written file. Nothing is drawn while the
 * map itself is built, apart from a few constant strings; the markup appears when `draw` is
 * called. Drawings that ignore time are wrapped in functions without a parameter, and the others
 * are passed as they are, so that they receive the moment. The rainforest scenes are spread in
 * last and give two files each.
 */
import { downLong, downShort, topLeft, topRight } from './icons/arrows.ts'
import { circleButton, loader, monkeyBadge, newsBadge, palmBadge, watchBadge } from './icons/badges.ts'
import { capsule } from './icons/bar.ts'
import { back, line, lock, message } from './icons/lines.ts'
import { mark, tile } from './motifs/mark.ts'
import { primary } from './palette.ts'
import { guideListen } from './scenes/guide-listen.ts'
import { guideReport } from './scenes/guide-report.ts'
import { guideShare } from './scenes/guide-share.ts'
import { headerWorld } from './scenes/header-world.ts'
import { league } from './scenes/league.ts'
import { rainforest } from './scenes/rainforest.ts'
import { reportStrip } from './scenes/report-strip.ts'
import { splash } from './scenes/splash.ts'

/**
 * The size is in the units of the drawing's own coordinates, so changing it alone crops or widens
 * the view and does not scale what `draw` returns.
 */
export type Picture = {
  width: number
  height: number
  /** `moment` runs from 0 to 1 through an animation; a still picture is its moment 0. */
  draw: (moment: number) => string
  /**
   * Pixels for each drawing unit: 200 units at 2.56 make the 512 of `icon-512.png`, and at 0.96
   * the 192 of `icon-192.png`.
   */
  density?: number
  colours?: number
  /**
   * The animated GIF entries below set this together with `rate`; the still pictures leave both
   * out.
   */
  frames?: number
  rate?: number
}

const quiet = '#BEC5D0'
/**
 * This and the other two shared sizes are spread first in an entry, so a field written after them
 * would win.
 */
const square = { width: 200, height: 200 }
const icon = { width: 24, height: 24 }
/**
 * Handed to `line` as its last argument for the message icon, to add filled dots to an outline
 * that is otherwise only stroked.
 */
const dots = `<g fill="${primary}"><circle cx="8" cy="11" r="1.2"/><circle cx="12" cy="11" r="1.2"/><circle cx="16" cy="11" r="1.2"/></g>`
const screen = { width: 375, height: 812 }

/**
 * The key is the path of the file, so renaming a key moves the picture, and a repeated key in the
 * spread at the end would replace the entry above it.
 */
export const pictures: Record<string, Picture> = {
  'assets/app/splash_welcome_full.png': { ...screen, draw: splash },
  'assets/app/guide_1.png': { ...screen, draw: guideReport },
  'assets/app/guide_2.png': { ...screen, draw: guideListen },
  'assets/app/guide_3.png': { ...screen, draw: guideShare },
  'assets/app/notification_logo.png': { ...square, density: 1.6, draw: () => tile(46, 0.86) },
  'assets/live/tv/tidewell_mark.png': { ...square, density: 0.96, draw: () => mark(quiet, quiet, '#CFD5DE') },
  'icons/favicon.svg': { ...square, draw: () => tile(46, 0.92) },
  'icons/icon-192.png': { ...square, density: 0.96, draw: () => tile(46, 0.86) },
  'icons/icon-512.png': { ...square, density: 2.56, draw: () => tile(46, 0.86) },
  'icons/icon-maskable-512.png': { ...square, density: 2.56, draw: () => tile(0, 0.72) },

  'assets/icons/tabbar/navbar_background.png': { width: 672, height: 109, density: 2, draw: capsule },
  'assets/icons/tabbar/tavrin_circle.png': { width: 54, height: 54, draw: circleButton },
  'assets/images/loading/channel_loading.gif': {
    width: 56,
    height: 56,
    density: 2.5,
    draw: loader,
    frames: 20,
    rate: 20,
  },
  'assets/home_redesign/icons/brand_palm.png': { width: 32, height: 32, draw: palmBadge },
  'assets/home_redesign/icons/mascot_monkey.png': { width: 32, height: 32, draw: monkeyBadge },
  'assets/home_redesign/icons/brand_selvora_news.png': { width: 40, height: 28, draw: newsBadge },
  'assets/home_redesign/icons/orvek_watch_tv.gif': {
    width: 30,
    height: 23,
    density: 4,
    draw: watchBadge,
    frames: 20,
    rate: 15,
  },
  'assets/mine/appointments/icon_back.png': { ...icon, draw: () => line(back, '#1D2129', 2) },
  'assets/mine/login_lock.png': { ...icon, draw: () => line(lock, primary) },
  'assets/mine/login_sms.png': { ...icon, draw: () => line(message, primary, 1.8, dots) },
  'assets/images/guide/01_arrow_top_right.png': { width: 225, height: 150, draw: topRight },
  'assets/images/guide/02_arrow_top_left.png': { width: 100, height: 150, draw: topLeft },
  'assets/images/guide/03_arrow_down_short.png': { width: 96, height: 64, density: 4, draw: downShort },
  'assets/images/guide/04_arrow_down_long.png': { width: 100, height: 150, draw: downLong },
  'assets/home_redesign/selvora_touch/backgrounds/header_background.png': {
    width: 375,
    height: 260,
    draw: headerWorld,
  },
  'assets/home_redesign/sports/marolea_league.png': { width: 375, height: 340, draw: league },
  'assets/home_redesign/topics/activity_report_bg.png': {
    width: 996,
    height: 127,
    density: 1,
    draw: reportStrip,
  },
  'assets/images/article_detail/tidewell_logo.png': { ...square, density: 1.8, draw: () => tile(0, 0.78) },
  ...Object.fromEntries(
    rainforest.flatMap((draw, i): [string, Picture][] => [
      [
        `assets/app/home_flash_card_${i + 1}.jpg`,
        {
          width: 360,
          height: 240,
          density: 2.5,
          // The card shows a 240-high window of a scene that is 480 high: moving it up by 90
          // leaves rows 90 to 330 in view. The full picture below uses the same `draw` unshifted.
          // File numbers start at 1, because `i` starts at 0.
          draw: () => `<g transform="translate(0 -90)">${draw()}</g>`,
        },
      ],
      [
        `assets/images/home/flashcard/rainforest_0${i + 1}.png`,
        { width: 360, height: 480, density: 2.5, draw },
      ],
    ]),
  ),
}
