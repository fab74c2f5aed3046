/*
 * Draws a skyline by the water, an elevated train, a coastal road and a bridge. Three of the
 * scenes keep the sun's position that the sky returns and pass it to the sea, so that the
 * reflection lies under the sun; the train gets sky and city from the shared backdrop. Layers go
 * from far to near, and hills, which fill down to the bottom edge, have to come before the water.
 */
import { paint } from './paint.ts'
import { palm, ridge, sea, sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'
import { backdrop, passers, street, towers, trees } from './street.ts'

export const transportScenes = {
  skyline(s: Sheet) {
    const light = s.light(['dusk', 'golden', 'day', 'night', 'dawn'])
    const shore = s.height * 0.68
    const sun = sky(s, light, shore)
    ridge(s, shore, 50, light.land[0], 3)
    towers(s, light, shore, s.height * 0.46, light.land[1], false)
    towers(s, light, shore, s.height * 0.34, light.land[2], true)
    sea(s, light, shore, sun)
  },
  metro(s: Sheet) {
    const light = backdrop(s, ['day', 'dawn', 'dusk', 'golden'], s.height * 0.66)
    const rail = s.height * 0.76
    street(s, light, s.height * 0.66)
    // The feet of the trees end up behind the beam that is painted next.
    trees(s, rail + 4, s.wide ? 7 : 5)
    passers(s, s.height * 0.97, 4, 0.8)
    s.box(0, rail, s.width, 16, light.dark ? '#8d86bb' : '#e8e4e0')
    // Pillars narrow from 22 to 12 and run out of view. They come after the people, who therefore
    // pass behind them.
    for (let x = 30; x < s.width; x += 96)
      s.path(d`M${x} ${rail + 16}h22l-5 ${s.height}h-12z`, light.dark ? '#6f69a3' : '#cfc9c6')
    const nose = s.width * s.chance(0.72, 0.9)
    s.path(
      d`M-10 ${rail}V${rail - 52}H${nose - 40}Q${nose} ${rail - 50} ${nose + 8} ${rail - 12}Q${nose + 8} ${rail} ${nose - 6} ${rail}z`,
      paint.cream,
    )
    // Follows the body's curve at the nose, so both paths must change together.
    s.path(
      d`M-10 ${rail - 14}H${nose + 8}Q${nose + 8} ${rail} ${nose - 6} ${rail}H-10z`,
      s.one([paint.teal, paint.coral, paint.blue]),
    )
    // Counts back from the nose until the windows leave the picture. With the nose at 320 they
    // start at 228, 180 and so on down to -12. The driver's window takes the space in front.
    for (let x = nose - 92; x > -40; x -= 48)
      s.box(x, rail - 43, 36, 21, light.dark ? light.lamp : '#4d91bd', 4)
    s.path(
      d`M${nose - 42} ${rail - 43}Q${nose - 12} ${rail - 42} ${nose - 3} ${rail - 22}H${nose - 42}z`,
      paint.navy,
    )
  },
  road(s: Sheet) {
    const light = s.light(['day', 'golden', 'dawn'])
    const { width: w, height: h } = s
    const horizon = h * 0.46
    const sun = sky(s, light, horizon)
    ridge(s, horizon, 30, light.land[0], 5)
    sea(s, light, horizon, sun)
    s.path(
      d`M${w * 0.42} ${horizon}C${w * 0.7} ${h * 0.56} ${w * 0.3} ${h * 0.72} ${w * 0.5} ${h}H${w}V${horizon - 36}Q${w * 0.7} ${horizon - 30} ${w * 0.42} ${horizon}z`,
      light.land[1],
    )
    // Widens from 0.02 of the width at the horizon to 0.4 at the bottom, which gives the depth.
    // The dashed line starts and ends midway between the two edges.
    s.path(
      d`M${w * 0.47} ${horizon + 2}C${w * 0.78} ${h * 0.56} ${w * 0.36} ${h * 0.7} ${w * 0.52} ${h}H${w * 0.92}C${w * 0.62} ${h * 0.74} ${w * 0.86} ${h * 0.58} ${w * 0.49} ${horizon + 2}z`,
      '#566079',
    )
    s.line(
      d`M${w * 0.48} ${horizon + 2}C${w * 0.82} ${h * 0.57} ${w * 0.48} ${h * 0.72} ${w * 0.72} ${h}`,
      '#ffffff',
      2.6,
      'stroke-dasharray="10 10" opacity=".85"',
    )
    s.place(w * 0.62, h * 0.8, 1, () => {
      s.path('M-24 0q-2-16 8-18l6-12h22q8 1 10 14 10 2 8 16z', s.one([paint.coral, paint.sun, paint.cream]))
      s.path('M-6-18l5-9h9v9zM11-18v-9h4q5 1 6 9z', '#4d91bd')
      s.disc(-13, 1, 5.5, paint.navy)
      s.disc(18, 1, 5.5, paint.navy)
    })
    palm(s, w * 0.9, h * 0.8, h * 0.44, light.land[2])
    palm(s, w * 0.97, h * 0.92, h * 0.58, light.land[2])
  },
  bridge(s: Sheet) {
    const light = s.light(['golden', 'dusk', 'day', 'dawn'])
    const { width: w, height: h } = s
    const water = h * 0.66
    const sun = sky(s, light, water)
    towers(s, light, water, h * 0.2, light.land[0], false)
    sea(s, light, water, sun)
    const deck = h * 0.6
    const steel = light.dark ? paint.cream : paint.coral
    for (const x of [w * 0.28, w * 0.72]) {
      // The feet reach below the horizon at 0.66, so that the pylons stand in the water.
      s.path(d`M${x - 5} ${h * 0.76}L${x - 3} ${h * 0.14}h6L${x + 5} ${h * 0.76}z`, steel)
      for (let i = 1; i <= 8; i++) {
        // The longest cables reach 0.22 of the width. From pylons at 0.28 and 0.72 they meet at
        // 0.5, in the middle of the deck.
        const reach = (w * 0.22 * i) / 8
        s.line(
          d`M${x} ${h * (0.16 + i * 0.012)}L${x - reach} ${deck}M${x} ${h * (0.16 + i * 0.012)}L${x + reach} ${deck}`,
          steel,
          1,
          'opacity=".8"',
        )
      }
    }
    s.box(0, deck, w, 8, light.land[2])
    // With the sheet's round line ends, dashes of 1 become dots: a lamp every 14 units.
    s.line(d`M0 ${deck - 1}H${w}`, light.lamp, 2, 'stroke-dasharray="1 13"')
  },
}
