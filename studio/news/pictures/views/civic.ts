/*
 * Holds three groups of pictures: museum, court and bridge. Still lifes hand a drawing callback to
 * onTable and work in small local units where negative y is up; the other views are methods that
 * fill the whole sheet themselves. Those start with a background, by their own boxes or by calling
 * a deck or bridge drawing from another module, and then add people and objects in front. What
 * must be hidden, such as the judge's lower half, is painted before the thing that hides it.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { transportScenes } from '../transport.ts'
import { onTable, person, shadow } from './figures.ts'
import { deck } from './voyages.ts'

export const museumViews = {
  /** What the crew left on its table. */
  porcelain: onTable(
    (s) => {
      // The sizes leave the two bowls just apart: the first rim ends at -76 + 38 = -38 and the
      // second begins at 8 - 43.7, about -36.
      for (const [x, size] of [
        [-76, 1],
        [8, 1.15],
      ] as const)
        s.place(x, 0, size, () => {
          shadow(s, 0, 30)
          s.path('M-38-36H38Q32-4 12-2V2H-12V-2Q-32-4-38-36z', '#f7fbff')
          s.disc(0, -36, 38, '#dfeaf5', 8)
          s.line('M-27-20q9-9 18 0t18 0 18 0', '#2f6fc0', 3.6)
          s.line('M-20-9H20', '#2f6fc0', 2.4)
        })
      s.line('M62-2L116-42M70 4L112-28', '#8a5535', 5)
      s.place(72, -2, 1, () => {
        s.box(-9, -13, 18, 18, '#fff6e0', 4)
        s.disc(-3, -7, 2, '#d8404f')
        s.disc(4, 0, 2, '#d8404f')
      })
    },
    ['#1d2f5c', '#3f5f9c'],
    ['#33406b', '#1d2650'],
  ),
}

/**
 * The 16 degree turn applies to handle and head together, so callers choose just the place and
 * size. The head goes second and covers the handle's end.
 */
const gavel = (s: Sheet, x: number, y: number, size: number) =>
  s.place(
    x,
    y,
    size,
    () => {
      s.line('M-3 6L-10 24', '#8a5535', 5)
      s.box(-14, -10, 28, 16, '#a9683f', 4)
    },
    16,
  )

export const courtViews = {
  /** It arrived "naturally thawed". */
  parcel: onTable((s) => {
    shadow(s, 0, 96)
    s.disc(24, 2, 118, '#8fd0f599', 11)
    s.path('M-80-60H80L72 0H-72z', '#f7fbff')
    s.path('M-80-60H80L78-46H-78z', '#dfe9f2')
    s.line('M-40-30v18M-49-26l18 10M-31-26l-18 10', '#4fa5d8', 4)
    s.line('M20-34q-6 12 0 18t0-18z', '#4fa5d8', 5)
    // The curls rise from y -64 to -84, just above the box's rim at -60. They follow the box so
    // that they show in front of it, and the lid comes last to lie over them.
    for (const x of [-48, -16, 16, 48]) s.line(d`M${x - 12}-64q2-26 26-20`, '#ff8a6b', 10)
    s.path('M-92-78L-70-112 84-96 80-80z', '#dfe9f2')
  }),
  /** In session at sea, on a net for two. */
  aboard(s: Sheet) {
    deck(s, -5, s.light(['day']))
    const { width: w, height: h } = s
    // The judge is painted before the bench, which then covers the lower part of the body.
    person(s, w * 0.5, h * 0.86, 2.5, { shirt: '#2a2230', arms: 'M-7-33L-17-22M7-33L20-46', legs: '' })
    // The offset follows the raised hand: the arm ends at 20, -46, which at size 2.5 is 50 right
    // and 115 up. If the judge's size or pose changes, the gavel has to move as well.
    gavel(s, w * 0.5 + 58, h * 0.86 - 122, 1.3)
    s.box(w * 0.34, h * 0.7, w * 0.32, 11, '#c98452', 4)
    s.box(w * 0.36, h * 0.73, w * 0.28, h * 0.2, '#a9683f', 3)
    person(s, w * 0.14, h * 0.97, 2.3, { hat: paint.sand, arms: 'M-7-33L-11-17M7-33L20-30' })
    person(s, w * 0.86, h * 0.97, 2.3, { hat: paint.sand, arms: 'M-7-33L-20-30M7-33L11-17' })
    let net = ''
    // Four sagging ropes hang 12 units apart, so the lowest lies 36 below the first, the same
    // length as the upright strands.
    for (let i = 0; i < 4; i++)
      net += d`M${w * 0.2} ${h * 0.74 + i * 12}Q${w / 2} ${h * 0.9 + i * 12} ${w * 0.8} ${h * 0.74 + i * 12}`
    // Thirteen strands follow the sag of the top rope. A quadratic curve from 0.74 with its
    // control at 0.9 passes 0.82 in the middle, and the sine adds the same 0.08 there, so the
    // strands start close to the rope.
    for (let i = 0; i <= 12; i++)
      net += d`M${w * (0.2 + i * 0.05)} ${h * (0.74 + Math.sin((i / 12) * Math.PI) * 0.08)}v36`
    s.line(net, '#2f8f7a', 2.2)
  },
  /** The youngest judge of the island. */
  children(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9b0', '#ffc98a']))
    s.disc(w / 2, h * 0.34, 170, s.glow('#ffffff', 0.8))
    person(s, w * 0.5, h * 0.78, 2.7, {
      shirt: '#2f3a55',
      arms: 'M-7-33L-17-22M7-33L22-44',
      hair: '#ffffff',
      legs: '',
    })
    // As in the other courtroom, this matches the hand: 22, -44 at size 2.7 is about 59 right and
    // 119 up.
    gavel(s, w * 0.5 + 64, h * 0.78 - 124, 1.5)
    s.box(w * 0.22, h * 0.6, w * 0.56, h * 0.4, '#a9683f', 5)
    s.box(w * 0.19, h * 0.58, w * 0.62, 14, '#c98452', 4)
    s.disc(w / 2, h * 0.8, 27, '#e8c189')
    // The farthest spot is 15 units from the centre with a radius of 3.6, well within the
    // biscuit's 27.
    for (const [x, y] of [
      [-9, -8],
      [8, -10],
      [0, 4],
      [12, 8],
      [-12, 9],
    ] as const)
      s.disc(w / 2 + x, h * 0.8 + y, 3.6, '#6b4430')
    person(s, w * 0.1, h * 0.98, 2.2, { long: true, arms: 'M-7-33L-11-17M7-33L5-40' })
    person(s, w * 0.9, h * 0.98, 1.8, { arms: 'M-7-33L-20-38M7-33L11-17' })
  },
}

export const bridgeViews = {
  /** Twelve hundred of them, as warm as six o'clock. */
  lamps(s: Sheet) {
    // The lamps are painted over a finished scene from another module. Their heights are fixed
    // here, so they won't follow if that scene's roadway moves.
    transportScenes.bridge(s)
    const { width: w, height: h } = s
    for (let x = 14; x < w; x += 34) {
      s.line(d`M${x} ${h * 0.6}v-26`, paint.navy, 2.4)
      // The soft halo goes first, then the small bright bulb at the same centre. The dashed line
      // further down is the lamp's reflection.
      s.disc(x, h * 0.6 - 28, 24, s.glow('#ffc25c', 1))
      s.disc(x, h * 0.6 - 28, 4, '#fff0c2')
      s.line(d`M${x} ${h * 0.7}v${h * 0.12}`, '#ffc25c', 3, 'opacity=".5" stroke-dasharray="8 9"')
    }
  },
  /** "Which part did you weld?" */
  families(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['golden', 'dawn'])
    s.box(0, 0, w, h * 0.66, s.fade(light.sky))
    s.disc(w * 0.52, h * 0.44, 130, s.glow(light.sun, 0.9))
    s.disc(w * 0.52, h * 0.44, 20, light.sun)
    // The sea starts at 0.62 while the sky reaches 0.66, so the overlap leaves no gap between
    // them. It also covers the lower part of the sun's halo.
    s.box(0, h * 0.62, w, h, s.fade(light.sea))
    for (const x of [0.3, 0.74]) {
      // Cables run in pairs, and a higher i is fixed lower on the tower and lands farther out. The
      // seventh lands 0.224 of the width away, so those of the towers at 0.3 and 0.74 meet around
      // 0.52.
      for (let i = 1; i <= 7; i++)
        s.line(
          d`M${w * x} ${h * (0.1 + i * 0.014)}L${w * x - i * w * 0.032} ${h * 0.52}M${w * x} ${h * (0.1 + i * 0.014)}L${w * x + i * w * 0.032} ${h * 0.52}`,
          paint.coral,
          1.3,
        )
      s.path(d`M${w * x - 6} ${h * 0.7}L${w * x - 3} ${h * 0.08}h6L${w * x + 6} ${h * 0.7}z`, paint.coral)
    }
    s.box(0, h * 0.52, w, 8, light.land[2])
    s.path(d`M0 ${h * 0.9}Q${w / 2} ${h * 0.85} ${w} ${h * 0.9}V${h}H0z`, light.land[2])
    const count = s.wide ? 3 : 2
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      // The second worker raises an arm to point. Index 1 exists with either count, so the gesture
      // is present on narrow and wide sheets.
      person(s, x - 15, h * 0.96, 2, {
        hat: paint.sun,
        arms: i === 1 ? 'M-7-33L-11-17M7-33L20-54' : 'M-7-33L-11-17M7-33L14-16',
      })
      person(s, x + 24, h * 0.97, 1.3, { long: i % 2 === 0, arms: 'M-7-33L-11-28M7-33L10-18' })
    })
  },
  /** Four thousand tonnes, towards one pin. */
  beam(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['dawn', 'day'])
    s.box(0, 0, w, h * 0.72, s.fade(light.sky))
    s.disc(w * 0.3, h * 0.4, 120, s.glow(light.sun, 0.8))
    s.box(0, h * 0.7, w, h, s.fade(light.sea))
    for (const x of [0.1, 0.9]) s.path(d`M${w * x - 26} ${h * 0.9}V${h * 0.52}h52V${h * 0.9}z`, '#b9c6d0')
    s.box(0, h * 0.46, w * 0.2, 20, '#8fa6b5')
    s.box(w * 0.8, h * 0.46, w * 0.2, 20, '#8fa6b5')
    // The hanging beam spans 0.225 to 0.775 of the width and the fixed ends stop at 0.2 and start
    // again at 0.8. That leaves 0.025 on each side, and at 0.36 of the height it still hangs above
    // its place at 0.46.
    s.box(w * 0.225, h * 0.36, w * 0.55, 24, paint.coral, 2)
    for (let x = w * 0.25; x < w * 0.76; x += 22) s.line(d`M${x} ${h * 0.36}v24`, '#d8492f', 3)
    s.line(
      d`M${w * 0.3} ${h * 0.36}L${w / 2} ${h * 0.1} ${w * 0.7} ${h * 0.36}M${w * 0.44} ${h * 0.36}L${w / 2} ${h * 0.1} ${w * 0.56} ${h * 0.36}M${w / 2} 0V${h * 0.1}`,
      paint.navy,
      3,
    )
    s.box(w * 0.5 - 11, h * 0.07, 22, 15, paint.sun, 3)
    s.place(w * 0.5, h * 0.86, 1.4, () => {
      s.path('M-100-20H100L88 6H-88z', '#2f5f9c')
      s.box(-64, -44, 34, 24, '#ffffff', 3)
    })
  },
}
