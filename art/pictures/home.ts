/*
 * Maps each image path of the home page to its size and to the function that draws it. Most
 * entries stand in one object literal and hand over draw functions without calling them. Two loops
 * then add the rainforest cards to the same object while the module loads, so an importer sees the
 * full table at once. A file path is the key, so a repeated path would replace the earlier
 * picture.
 */
import { downLong, downShort, topLeft, topRight } from '../icons/arrows.ts'
import { circleButton, loader, monkeyBadge, newsBadge, palmBadge, watchBadge } from '../icons/badges.ts'
import { capsule } from '../icons/bar.ts'
import { line } from '../icons/lines.ts'
import { touchPlate } from '../icons/touch.ts'
import { headerWorld } from '../scenes/header-world.ts'
import { league } from '../scenes/league.ts'
import { rainforest } from '../scenes/rainforest.ts'
import { reportStrip } from '../scenes/report-strip.ts'
import type { Pictures } from './picture.ts'

const badge = { width: 32, height: 32 }
const redesign = 'assets/home_redesign'
const arrows = 'assets/images/guide'

/**
 * Three strokes on a 24 by 24 grid: the outline of the pencil, the cut across its shaft and the
 * line under its tip.
 */
const pencil =
  'M3 21L4 15.8L16.2 3.6A2.2 2.2 0 0 1 19.3 3.6L20.4 4.7A2.2 2.2 0 0 1 20.4 7.8L8.2 20ZM14.3 5.7L18.3 9.7M14 21H21.5'

export const homePictures: Pictures = {
  [`${redesign}/videos/player/ic_write_comment.png`]: {
    width: 24,
    height: 24,
    density: 4,
    // The last two digits of the colour are its opacity: cc is 204 of 255, so the white is 80
    // percent opaque.
    draw: () => line(pencil, '#ffffffcc', 2),
  },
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
  [`${redesign}/icons/brand_palm.png`]: { ...badge, draw: palmBadge },
  [`${redesign}/icons/mascot_monkey.png`]: { ...badge, draw: monkeyBadge },
  [`${redesign}/icons/brand_selvora_news.png`]: { width: 40, height: 28, draw: newsBadge },
  [`${redesign}/icons/brand_selvora_touch_tab.png`]: { width: 88, height: 32, draw: touchPlate },
  [`${redesign}/icons/orvek_watch_tv.gif`]: {
    width: 30,
    height: 23,
    density: 4,
    draw: watchBadge,
    frames: 20,
    rate: 15,
    rest: 5,
  },
  [`${redesign}/selvora_touch/backgrounds/header_background.png`]: {
    width: 375,
    height: 260,
    draw: headerWorld,
  },
  [`${redesign}/sports/marolea_league.png`]: { width: 375, height: 340, draw: league },
  [`${redesign}/topics/activity_report_bg.png`]: { width: 996, height: 127, density: 1, draw: reportStrip },
  [`${arrows}/01_arrow_top_right.png`]: { width: 225, height: 150, draw: topRight },
  [`${arrows}/02_arrow_top_left.png`]: { width: 100, height: 150, draw: topLeft },
  [`${arrows}/03_arrow_down_short.png`]: { width: 96, height: 64, density: 4, draw: downShort },
  [`${arrows}/04_arrow_down_long.png`]: { width: 100, height: 150, draw: downLong },
}

// Each card is wrapped in a group that moves it up by 90. In a picture 240 high, that leaves the
// units from 90 to 330 of the drawing in view.
rainforest.home.forEach((draw, i) => {
  // The home page shows the middle of each card, the reader all of it.
  const middle = () => `<g transform="translate(0 -90)">${draw()}</g>`
  homePictures[`assets/app/home_flash_card_${i + 1}.jpg`] = {
    width: 360,
    height: 240,
    density: 2.5,
    draw: middle,
  }
})

// These are passed on unwrapped, at twice the height of the home cards, so nothing is shifted.
rainforest.reader.forEach((draw, i) => {
  // The 0 is fixed text, so the names keep two digits only up to the ninth card.
  homePictures[`assets/images/home/flashcard/rainforest_0${i + 1}.png`] = {
    width: 360,
    height: 480,
    density: 2.5,
    draw,
  }
})
