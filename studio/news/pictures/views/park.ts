/*
 * Paints outdoor scenes by the bay and in the park. The methods begin with a background, from
 * `openSea` or `backdrop`, then lay the ground over its lower part and put people, bicycles, trees
 * or toys on top. Some take the returned light for later colours, so the background has to come
 * first for that reason too. Figures drawn inside `place` use local coordinates with y 0 near the
 * ground, which lets one drawing be repeated at other spots and sizes.
 */
import { openSea } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { backdrop, trees } from '../street.ts'
import { person } from './figures.ts'

export const parkViews = {
  /** Around the bay, never faster than one can talk. */
  ride(s: Sheet) {
    const { light } = openSea(s, ['golden', 'day', 'dawn'], 0.46)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.66} ${w} ${h * 0.74}V${h}H0z`, s.fade(['#e9927a', '#cf6a58']))
    // Repeats the upper edge of the road point for point, so the bright line stays on it; change
    // both curves together.
    s.line(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.66} ${w} ${h * 0.74}`, light.glint, 5)
    const count = s.wide ? 3 : 2
    // Riders stand in the middle of equal slots: with two they are at a quarter and three quarters
    // of the width. The one with odd index sits 9 higher, which breaks up the row.
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * 0.93 - (i % 2) * 9, 1.75, () => {
        // Each wheel is two half circles of radius 10, the first around -26, -10, so the tyres
        // touch y 0. The frame below begins and ends at the two hubs.
        s.line(
          'M-36-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0M10-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0',
          paint.navy,
          2.6,
        )
        s.line(
          'M-26-10L-14-28H12L20-10M-14-28L-4-10 12-28M-26-10H-4',
          s.one([paint.blue, '#ffffff', paint.teal]),
          3,
        )
        s.line('M-12-32L-2-20-6-8', paint.navy, 5, 'stroke-linejoin="round"')
        s.line('M-13-33L-2-52', s.one(bright), 10)
        s.line('M-1-50L13-32', '#f3c39f', 3.6)
        s.disc(4, -62, 6.4, '#f3c39f')
        s.path('M-4-62a8 8 0 0 1 16-2z', paint.cream)
      }),
    )
  },
  /** Eleven stops on thirty-one kilometres. */
  stop(s: Sheet) {
    const { light } = openSea(s, ['day', 'golden'], 0.4)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.62}Q${w / 2} ${h * 0.56} ${w} ${h * 0.64}V${h}H0z`, s.fade(['#f2d9a8', '#dcb07c']))
    s.line(d`M0 ${h * 0.62}Q${w / 2} ${h * 0.56} ${w} ${h * 0.64}`, light.glint, 4)
    for (const [x, tone] of [
      [0.16, paint.blue],
      [0.84, paint.coral],
    ] as const)
      s.place(w * x, h * 0.82, 1.6, () => {
        s.line(
          'M-36-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0M10-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0',
          paint.navy,
          2.6,
        )
        s.line('M-26-10L-14-28H12L20-10M-14-28L-4-10 12-28M-26-10H-4M12-28V-38H22M-18-32H-8', tone, 3)
      })
    s.place(w * 0.5, h * 0.94, 1.6, () => {
      s.line('M0 0V-100', paint.wood, 5)
      s.path('M-62-84Q-50-122 0-124T62-84Q42-94 30-84 14-96 0-84-14-96-30-84-46-94-62-84z', paint.sun)
      s.box(-42, -28, 84, 8, '#c98452', 3)
      s.line('M-34-22V0M34-22V0', '#8a5535', 5)
      // The cups are 10 deep from -38 and so rest on the bench at -28. Zero counts as false, which
      // makes the middle cup coral and the outer two white.
      for (const x of [-24, 0, 24]) s.path(d`M${x - 9}-38h18q-2 10-9 10t-9-10z`, x ? '#ffffff' : paint.coral)
    })
    person(s, w * 0.36, h * 0.95, 1.9, { hat: '#ffffff', arms: 'M-7-33L-12-18M7-33L15-26' })
    person(s, w * 0.64, h * 0.95, 1.9, { hat: paint.coral, long: true, arms: 'M-7-33L-15-26M7-33L12-18' })
  },
  walk(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    backdrop(s, ['day'], ground)
    s.box(0, ground, w, h, s.fade(['#8fd08a', '#4fae7c']))
    // The upper edge runs from left to right and the lower one back again, which closes the curves
    // into a band of path.
    s.path(
      d`M0 ${h * 0.82}Q${w / 2} ${h * 0.76} ${w} ${h * 0.84}V${h * 0.98}Q${w / 2} ${h * 0.9} 0 ${h * 0.97}z`,
      '#ffe9c4',
    )
    for (const x of [0.12, 0.5, 0.88])
      s.place(w * x, h * 0.76, 1.3, () => {
        s.line('M0 0V-50', '#7b5744', 7)
        // Trunk first, then the crown, then the blossoms, since each layer has to lie over the one
        // before.
        s.disc(-18, -62, 26, '#2a9a6c')
        s.disc(20, -64, 26, '#218a62')
        s.disc(0, -82, 29, '#35ab78')
        for (const [fx, fy] of [
          [-20, -70],
          [4, -90],
          [22, -62],
          [-4, -64],
        ] as const)
          s.disc(fx, fy, 5, '#ff7a5c')
      })
    for (const [x, shirt] of [
      [0.26, '#ffffff'],
      [0.38, paint.blue],
      [0.7, paint.coral],
    ] as const)
      person(s, w * x, h * 0.93, 1.8, {
        shirt,
        arms: 'M-7-33L-13-19M7-33L13-19',
        legs: 'M-3-16L-9 0M3-16L9-1',
        long: x > 0.5,
      })
  },
  kites(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.72
    backdrop(s, ['day', 'golden'], ground)
    s.path(d`M0 ${ground}Q${w / 2} ${ground - 26} ${w} ${ground}V${h}H0z`, s.fade(['#8fd08a', '#4fae7c']))
    // The third number is the child's place, separate from the kite's, so the string can slant. It
    // ends 16 to the right of the child, close to the raised hand at 10 times 1.7, and the kite is
    // drawn over its upper end.
    for (const [x, y, child] of [
      [0.2, 0.2, 0.34],
      [0.56, 0.12, 0.6],
      [0.84, 0.28, 0.82],
    ] as const) {
      s.line(d`M${w * x} ${h * y}Q${w * child} ${h * 0.5} ${w * child + 16} ${h * 0.9 - 64}`, '#ffffff', 1.8)
      s.place(
        w * x,
        h * y,
        1.5,
        () => {
          s.path('M0-24L17 0 0 26-17 0z', s.one(bright))
          s.line('M0-24V26M-17 0H17M0 26q9 8 0 16t0 16', '#ffffff', 2)
        },
        14,
      )
      person(s, w * child, h * 0.92, 1.7, {
        long: child > 0.7,
        arms: 'M-7-33L-12-18M7-33L10-46',
        legs: 'M-3-16L-9 0M3-16L9-1',
      })
    }
  },
  sandpit(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.5
    backdrop(s, ['day', 'golden'], ground)
    // Trees are set 4 below the edge of the grass and drawn before it, so the grass covers their
    // feet.
    trees(s, ground + 4, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(['#8fd08a', '#4fae7c']))
    // Two ellipses make the wooden rim. The sand is smaller and sits slightly higher, which leaves
    // about 0.005 of the height visible at the back but 0.035 at the front.
    s.disc(w / 2, h * 0.8, w * 0.47, '#c98452', h * 0.2)
    s.disc(w / 2, h * 0.785, w * 0.445, '#ffe0ad', h * 0.18)
    s.disc(w * 0.34, h * 0.83, 38, '#d9a568', 13)
    // Three battlements of 11 and two gaps of 9 add up to 51, the width of the castle.
    s.path(d`M${w * 0.52} ${h * 0.83}v-34h11v9h9v-9h11v9h9v-9h11v34z`, '#e0ad70')
    person(s, w * 0.34, h * 0.82, 1.5, { legs: '', arms: 'M-7-33L-13-50M7-33L13-50' })
    person(s, w * 0.74, h * 0.88, 1.6, { long: true, arms: 'M-7-33L-20-22M7-33L11-17' })
    person(s, w * 0.2, h * 0.8, 1.4, { arms: 'M-7-33L-11-17M7-33L18-20' })
    s.place(w * 0.86, h * 0.84, 1, () => s.path('M-13-20H13L10 0H-10z', '#e2474f'))
  },
  /** Two metres of lead, and not one more. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    backdrop(s, ['day', 'golden'], ground)
    trees(s, ground + 2, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(['#ffe9c4', '#f0cf9f']))
    person(s, w * 0.3, h * 0.93, 2.5, {
      shirt: paint.rose,
      hair: '#d9d9e0',
      long: true,
      arms: 'M-7-33L-11-17M7-33L17-26',
    })
    // The lead leaves the right hand: 17 and -26, times the scale of 2.5, come to about 42 and
    // -65. The dog is drawn afterwards and covers the lead wherever they overlap.
    s.line(d`M${w * 0.3 + 42} ${h * 0.93 - 65}Q${w * 0.5} ${h * 0.88} ${w * 0.64} ${h * 0.78}`, '#e2474f', 4)
    s.place(w * 0.7, h * 0.93, 1.7, () => {
      s.disc(0, 1, 36, '#00000022', 4)
      s.line('M-28-26Q-46-34-44-48', '#f0b658', 7)
      s.line('M-22-12V0M-13-12V0M15-12V0M24-12V0', '#e8a94a', 7)
      // A corner radius of 12 is half the height of 24, which rounds both ends of the body fully.
      // The legs come earlier, so the body hides their upper ends.
      s.box(-32, -36, 64, 24, '#f0b658', 12)
      s.disc(34, -44, 15, '#f0b658', 13)
      s.path('M24-52Q18-38 24-28 32-36 32-52z', '#c9853a')
      s.disc(45, -41, 7, '#fff1d0', 5)
      s.disc(50, -43, 2.6, paint.navy)
      s.disc(38, -48, 1.9, paint.navy)
      s.line('M22-33L32-30', '#e2474f', 4)
    })
  },
  /** First sit down, then begin. */
  wheelchairs(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.62
    // The ground takes its colours from the light that was picked here: violet tones when it is
    // dark, sandy ones otherwise.
    const light = backdrop(s, ['dusk', 'golden'], ground)
    trees(s, ground, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(light.dark ? ['#8f83b0', '#6a5f94'] : ['#f1e3d0', '#d8c4b2']))
    const count = s.wide ? 4 : 3
    // Even indexes stand at 0.86 of the height and odd ones at 0.96, so neighbours alternate
    // between a back and a front row.
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * (i % 2 ? 0.96 : 0.86), 1.7, () => {
        s.disc(0, 1, 22, '#00000022', 3)
        // The wheel's arc stops 0.1 beside its start, because SVG leaves out an arc whose two ends
        // coincide.
        s.line('M-10-15a13 13 0 1 0 .1 0', paint.navy, 3)
        s.line('M-13-46L-8-18H12L16-3', '#8fa6b5', 3.6, 'stroke-linejoin="round"')
        s.line('M-4-20H9L13-5', paint.navy, 6, 'stroke-linejoin="round"')
        s.path('M-11-18Q-12-43 0-43T8-18z', bright[i % bright.length]!)
        s.line('M-7-38L-22-54M5-38L20-54', '#f3c39f', 4)
        s.disc(-1, -51, 7, '#f3c39f')
        s.path('M-9-51Q-9-61-1-61T7-51Q0-55-9-51z', s.one(['#b9bcc9', '#e6e6ee', '#3a2a33']))
      }),
    )
  },
}
