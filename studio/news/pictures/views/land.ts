/*
 * Draws open landscapes in two groups, `hillsViews` and `fieldViews`. Each view paints from far to
 * near: sky and light first, then ridges or slopes, then figures and objects that grow as they
 * come closer. Several views let `hills` paint the backdrop and add their own slope over it, so
 * that call must come first. Places along a path or cable are fractions of the sheet matched by
 * hand to the curve they belong to.
 */
import { hills } from '../land.ts'
import { birds, ridge } from '../nature.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

export const hillsViews = {
  /** Only the summits look out. */
  clouds(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['dawn', 'golden', 'day'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.disc(w * s.chance(0.3, 0.7), h * 0.3, 140, s.glow(light.sun, 0.9))
    s.disc(w * 0.5, h * 0.3, 18, light.sun)
    for (const [at, lift, tone] of [
      [0.52, 70, light.land[0]],
      [0.68, 84, light.land[1]],
    ] as const) {
      // Each pass draws a ridge, a row of puffs at its foot and then a white box from the middle
      // of the puffs downwards. The box hides the ridge's base and the lower halves of the puffs,
      // so a bank of cloud remains with a summit above it. The farther ridge has to go first.
      ridge(s, h * at, lift, tone, 3)
      for (let x = -20; x < w + 30; x += 38)
        s.disc(x + s.chance(-9, 9), h * (at + 0.03), s.chance(22, 34), '#ffffff', s.chance(13, 19))
      s.box(0, h * (at + 0.03), w, h, s.fade(['#ffffff', '#f2f4fb']))
    }
    s.path(
      d`M0 ${h * 0.9}Q${w * 0.2} ${h * 0.78} ${w * 0.5} ${h * 0.9}T${w} ${h * 0.84}V${h}H0z`,
      light.land[2],
    )
    person(s, w * 0.24, h * 0.88, 1.3, { arms: 'M-7-33L-16-48M7-33L16-48' })
    birds(s, w * 0.22, h * 0.3, light.land[2])
  },
  /** Eleven villages have put out their lamps. */
  stars(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#070d2b', '#14235c', '#3f4f94']))
    s.place(
      w * 0.5,
      h * 0.34,
      1,
      () => {
        s.disc(0, 0, w * 0.72, s.glow('#b9c6ff', 0.75), 62)
        s.disc(0, 0, w * 0.6, s.glow('#ffe3f0', 0.6), 26)
        // Multiplying two draws for the height crowds the stars towards the middle of the band,
        // with 48 as the outer limit. The whole band is then turned by -24 degrees, so it is
        // written here as if it were level.
        s.times(150, () =>
          s.disc(s.chance(-w, w) * 0.62, s.chance(-1, 1) * s.chance(2, 48), s.chance(0.5, 1.7), '#ffffff'),
        )
      },
      -24,
    )
    s.times(50, () => s.disc(s.chance(0, w), s.chance(0, h * 0.7), s.chance(0.5, 1.5), '#ffffff'))
    ridge(s, h * 0.8, 84, '#1d2a5c', 3)
    ridge(s, h * 0.93, 62, '#0d1536', 3)
    // The lit windows come after both ridges, otherwise the nearer one would cover them.
    for (const x of [0.3, 0.36, 0.62]) s.disc(w * x, h * 0.93, 2.2, '#ffb45c')
  },
  /** Crooked houses that have stood for two centuries. */
  village(s: Sheet) {
    const { light } = hills(s, ['golden', 'day', 'dawn'], 0.3)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.62}Q${w * 0.4} ${h * 0.42} ${w} ${h * 0.5}V${h}H0z`, s.fade(['#7cb86a', '#3f8a5c']))
    // Listed from far to near: as y goes from 0.6 to 0.92 the size goes from 0.9 to 1.5. Keep new
    // houses in that order so that nearer ones overlap those behind.
    for (const [x, y, size, lean] of [
      [0.72, 0.6, 0.9, 4],
      [0.44, 0.66, 1, -5],
      [0.9, 0.8, 1.25, 5],
      [0.2, 0.84, 1.3, -4],
      [0.58, 0.92, 1.5, 5],
    ] as const)
      s.place(
        w * x,
        h * y,
        size,
        () => {
          s.box(-30, -42, 60, 46, '#b9ad9c')
          // The stone joints are drawn before the door and window, which cover the strokes that
          // run through them.
          s.line('M-26-30h14M-8-30h12M10-30h16M-28-18h10M-14-18h16M8-18h14M-24-6h16M-2-6h6', '#8f8474', 4)
          s.path('M-38-40L0-70 38-40z', '#6b5a55')
          s.box(-7, -24, 15, 28, '#5c3a2a')
          s.box(13, -26, 10, 11, light.lamp)
        },
        lean,
      )
  },
  /** Up on foot, down by cable. */
  cable(s: Sheet) {
    hills(s, ['day', 'dawn', 'golden'], 0.5)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.86}Q${w / 2} ${h * 0.76} ${w} ${h * 0.62}V${h}H0z`, s.fade(['#5fa573', '#2f7a5c']))
    s.line(d`M0 ${h * 0.46}L${w} ${h * 0.08}`, paint.navy, 3)
    // The cabins hang on the cable by the same straight line: it falls from 0.46 to 0.08 of the
    // height, so at 0.8 of the width y is 0.46 - 0.304 = 0.156. If the cable's ends change, both
    // numbers in the formula have to follow.
    for (const [x, size, tone] of [
      [0.36, 1.9, paint.coral],
      [0.8, 1.1, paint.sun],
    ] as const)
      s.place(w * x, h * (0.46 - 0.38 * x), size, () => {
        s.line('M0 0V16', paint.navy, 3.4)
        s.box(-27, 16, 54, 46, tone, 10)
        s.box(-21, 23, 42, 20, '#d9f3fb', 4)
        s.disc(-8, 37, 6, '#f3c39f')
        s.disc(9, 37, 6, '#d99a72')
        s.path('M-15 43q7-7 14 0zM2 43q7-7 14 0z', '#ffffff')
      })
  },
  trail(s: Sheet) {
    hills(s, ['dawn', 'day', 'golden'], 0.36)
    const { width: w, height: h } = s
    s.path(
      d`M0 ${h}L${w * 0.1} ${h * 0.86}Q${w * 0.5} ${h * 0.74} ${w} ${h * 0.44}V${h}z`,
      s.fade(['#8a9a5c', '#4f6f4a']),
    )
    s.line(d`M${w * 0.04} ${h * 0.94}Q${w * 0.5} ${h * 0.8} ${w} ${h * 0.5}`, '#f2d9a8', 12)
    // These points are read off the path's curve and set slightly to its near side; at 0.3 of the
    // width the curve is at about 0.85 of the height. They do not move with it.
    for (const [x, y] of [
      [0.3, 0.845],
      [0.56, 0.755],
      [0.82, 0.625],
    ] as const) {
      person(s, w * x, h * y, 1.65, {
        arms: 'M-7-33L-13-22M7-33L16-24',
        legs: 'M-3-16L-10-3M3-16L11-9',
        hat: s.one(bright),
      })
      // The stick passes the right hand: 16 and -24 times 1.65 is about 26 and -40 from the feet.
      s.line(d`M${w * x + 27} ${h * y - 42}L${w * x + 33} ${h * y + 2}`, paint.navy, 2.6)
    }
  },
}

export const fieldViews = {
  /** Power above, salt below. */
  solar(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h * 0.4, s.fade(light.sky))
    s.disc(w * 0.74, h * 0.2, 110, s.glow(light.sun, 0.9))
    s.disc(w * 0.74, h * 0.2, 19, light.sun)
    s.box(0, h * 0.38, w, h, s.fade(['#dff0f5', '#a9d0de']))
    for (let row = 0; row < 3; row++) {
      const size = 0.62 + row * 0.45
      // One extra panel makes up for the odd row's shift of half a step. At a width of 800 the
      // middle row has steps of 139, so it gets 6 + 1 panels, and the last still reaches past the
      // right edge. Panels are centred on their positions, so the first is cut by the left edge in
      // unshifted rows.
      const count = Math.ceil(w / (130 * size)) + 1
      for (let i = 0; i < count; i++)
        s.place((i + (row % 2) * 0.5) * 130 * size, h * (0.56 + row * 0.2), size, () => {
          s.disc(0, 17, 56, '#7fb0c4', 6)
          s.line('M-36 16V-8M36 16V-12', '#8fa6b5', 5)
          s.path('M-56-4L-38-40H60L44-4z', '#1d4fa0')
          s.line('M-44-16H50M-50-28H55M-30-4L-14-40M-6-4L10-40M20-4L36-40', '#7fb0f0', 2)
        })
    }
    person(s, w * 0.5, h * 0.97, 1.6, { shirt: '#ffffff', hat: paint.sand, arms: 'M-7-33L-11-17M7-33L20-16' })
    s.line(d`M${w * 0.5 + 34} ${h * 0.97 - 40}l14 42`, paint.wood, 4)
  },
}
