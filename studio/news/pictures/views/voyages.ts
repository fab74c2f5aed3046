/*
 * Draws scenes of sea travel on the sheet that is handed in. Each view takes its positions from
 * the sheet's width and height, then draws in small fixed units around the origin of a `place`
 * call, so a ship or object moves and scales as one piece. The sea comes either from the rail
 * scene or from `openSea`, whose light, horizon and near then place the ship. Later shapes cover
 * earlier ones, so the order of calls is the layering.
 */
import { openSea } from '../coast.ts'
import { ferry } from '../boats.ts'
import type { Light } from '../light.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

/** The rail of a deck, before a horizon that may lean. */
export function deck(s: Sheet, lean: number, light: Light) {
  const { width: w, height: h } = s
  // Sky, sun, sea and land share one origin, so they lean together. Their boxes run from -w to w,
  // twice the sheet's width, to leave a margin when they turn. Floor and rail are drawn outside
  // this call and stay level.
  s.place(
    w / 2,
    h * 0.4,
    1.3,
    () => {
      s.box(-w, -h, w * 2, h, s.fade(light.sky))
      s.disc(w * 0.12, -h * 0.14, 90, s.glow(light.sun, 0.9))
      s.disc(w * 0.12, -h * 0.14, 13, light.sun)
      // Starts 4 above the sky's lower edge at 0, so that no gap shows between them.
      s.box(-w, -4, w * 2, h * 2, s.fade(light.sea))
      s.path(d`M${-w * 0.4}-4q40-34 86-8t70 8z`, light.land[0])
    },
    lean,
  )
  s.box(0, h * 0.8, w, h * 0.2, s.fade(['#d99a63', '#b9784a']))
  s.line(d`M0 ${h * 0.48}H${w}M0 ${h * 0.62}H${w}`, '#ffffff', 6)
  // A sheet 400 wide gets posts at 30, 114, 198, 282 and 366. They end at 0.82 of the height, just
  // below the floor's edge at 0.8.
  for (let x = 30; x < w; x += 84) s.line(d`M${x} ${h * 0.48}V${h * 0.82}`, '#ffffff', 6)
}

export const ferryViews = {
  deck(s: Sheet) {
    // A shorthand method doesn't bring its own name into scope, so this calls the function above
    // and doesn't recurse.
    deck(s, -7, s.light(['day']))
    const { width: w, height: h } = s
    s.place(w * 0.74, h * 0.6, 1.5, () => {
      s.line('M0-21a21 21 0 1 0 .1 0', '#ffffff', 13)
      // An SVG arc that ends where it began isn't drawn, hence the step of 0.1. The ring is about
      // 132 round (2π × 21) and a dash with its gap takes 33, which makes four coral bands.
      s.line('M0-21a21 21 0 1 0 .1 0', paint.coral, 13, 'stroke-linecap="butt" stroke-dasharray="16.5 16.5"')
    })
    person(s, w * 0.34, h * 0.92, 2.3, { arms: 'M-7-33L-15-24-3-20M7-33L14-24 3-20' })
  },
  /** The first boat of the day, full of empty baskets. */
  baskets(s: Sheet) {
    deck(s, 0, s.light(['dawn']))
    const { width: w, height: h } = s
    for (const x of [0.12, 0.26, 0.86])
      s.place(w * x, h * 0.95, 1.5, () => {
        s.path('M-27-30H27L20 0H-20z', '#d99a63')
        s.line('M-25-20H25M-22-10H22', '#b9784a', 3.4, 'stroke-dasharray="8 4"')
        s.disc(0, -30, 27, '#8a5535', 6)
      })
    person(s, w * 0.42, h * 0.95, 2.2, { long: true, hat: paint.sand, arms: 'M-7-33L-15-20M7-33L16-26' })
    person(s, w * 0.64, h * 0.94, 2.2, { hat: paint.sand, arms: 'M-7-33L-16-26M7-33L14-18' })
  },
  /** He wears a patch behind each ear. */
  doctor(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn'], 0.5)
    const { width: w, height: h } = s
    s.place(w * 0.36, horizon + near * 0.34, s.wide ? 1.5 : 1.2, () => ferry(s, light))
    s.box(0, h * 0.84, w, h, s.fade(['#c98f5c', '#9a6540']))
    person(s, w * 0.74, h * 0.96, 2.6, { shirt: '#ffffff', arms: 'M-7-33L-18-46M7-33L13-18' })
    s.place(w * 0.74 + 40, h * 0.96 - 20, 1.2, () => {
      s.line('M-10-18Q0-28 10-18', paint.navy, 4)
      s.box(-20, -18, 40, 29, '#e2474f', 4)
      s.path('M-3-12h6v6h6v6H3V6h-6V0h-6v-6h6z', '#ffffff')
    })
  },
  /** The last boat, and a whole day leaning against the glass. */
  window(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1b2a52', '#0f1a3a']))
    const [x, y, wide, high] = [w * 0.1, h * 0.14, w * 0.8, h * 0.52]
    s.box(x - 9, y - 9, wide + 18, high + 18, '#3d5288', 30)
    s.box(x, y, wide, high, s.fade(['#0b1a45', '#2d5596', '#5b7fb8']), 22)
    s.place(x + wide * 0.22, y + high * 0.84, 0.75, () => {
      s.path('M0-70L230-110V-30z', s.fade(['#ffe9b0', '#ffe9b000'], 1, 0), 'opacity=".7"')
      s.path('M-9 0L-6-62H6L9 0z', paint.cream)
      s.disc(0, -70, 8, '#fff3c4')
    })
    // The water begins at 0.82 of the pane and the tower stands at 0.84, so drawing it afterwards
    // hides the tower's foot.
    s.box(x, y + high * 0.82, wide, high * 0.18, '#17335f')
    s.box(0, h * 0.84, w, h, '#26386c')
    s.place(w * 0.64, h * 0.98, 2.9, () => {
      s.path('M-22 0Q-24-34 0-34T20 0z', '#5f83c9')
      s.path('M-15-34Q-18-64 0-64T13-34z', '#2a2230')
      s.disc(3, -46, 10.6, '#f3c39f', 12)
      s.path('M-9-46Q-10-62 3-61 15-60 14-50 4-54-9-46z', '#2a2230')
      s.line('M6-46h5M7-39q3 2 5 0', '#33262b', 1.6)
      s.disc(21, -46, 12, '#ffffff44')
    })
  },
}

export const shipViews = {
  /** White, with a frame at the stern that reaches down to the mud. */
  research(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn', 'golden'], 0.5)
    s.place(s.width * 0.52, horizon + near * 0.46, s.wide ? 1.4 : 1.1, () => {
      s.disc(0, 4, 100, light.land[2], 7)
      s.path('M-96-20H100Q94 2 80 5H-82z', '#2f6fd0')
      s.path('M-96-20H100L97-13H-94z', '#ffffff')
      s.box(-6, -48, 72, 28, '#ffffff', 3)
      s.box(10, -68, 46, 20, '#ffffff', 3)
      // The dashes are the windows: the lower row is 58 long, and 8 on, 5 off gives five, the last
      // one 6 wide. Round caps would close the gaps.
      s.line('M2-34H60M18-58H50', paint.navy, 6, 'stroke-linecap="butt" stroke-dasharray="8 5"')
      s.line('M34-68V-96M22-88H46', '#8fa6b5', 3.4)
      s.disc(34, -98, 7, '#ffffff')
      s.line('M-64-20L-86-66M-44-20L-86-66H-94V-4', paint.sun, 5, 'stroke-linejoin="round"')
      s.line('M-94-4V44', light.glint, 2, 'stroke-dasharray="4 5"')
    })
  },
  /** A night watch: the one light that moves is no star. */
  stars(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['night'], 0.6)
    // Stops at 0.94 of the horizon's height, so that no star lands in the water.
    s.times(46, () =>
      s.disc(s.chance(0, s.width), s.chance(0, horizon * 0.94), s.chance(0.7, 2.2), '#ffffff'),
    )
    s.disc(s.width * 0.24, horizon * 0.8, 26, s.glow('#fff3c4', 1))
    s.disc(s.width * 0.24, horizon * 0.8, 3.4, '#ffffff')
    s.place(s.width * 0.6, horizon + near * 0.6, 1.2, () => ferry(s, light))
  },
}
