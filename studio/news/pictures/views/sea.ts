import { openSea } from '../coast.ts'
import { ferry, fishingBoat } from '../boats.ts'
import type { Light } from '../light.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

/** One place at three hours: nothing changes but the blue. */
const blue = (sky: string[], water: string[], sunAt: number) => (s: Sheet) => {
  const { width: w, height: h } = s
  s.box(0, 0, w, h * 0.42, s.fade(sky))
  s.disc(w * 0.6, h * sunAt, 90, s.glow('#ffffff', 0.8))
  s.disc(w * 0.6, h * sunAt, 15, '#ffffff')
  s.box(0, h * 0.42, w, h, s.fade(water))
  s.times(16, () =>
    s.line(
      d`M${s.chance(0, w)} ${h * s.chance(0.46, 0.96)}h${s.chance(12, 46)}`,
      '#ffffff',
      2.4,
      'opacity=".4"',
    ),
  )
  s.place(w * 0.24, h, 1.5, () => {
    s.line('M0 0V-132M0-130H24', paint.navy, 5)
    s.path('M14-130H34L30-116H18z', paint.sun)
    s.path('M28-22H56L52 0H32z', paint.blue)
    s.line('M28-22Q42-40 56-22', paint.navy, 2)
  })
}

export const seaViews = {
  morning: blue(['#8fd0f5', '#e2f5fb'], ['#b5e6f2', '#6fc3e6'], 0.3),
  noon: blue(['#2f94e6', '#9ad6f7'], ['#5fe0d2', '#1f9fc4'], 0.1),
  evening: blue(['#3f6fc0', '#c3d3ee'], ['#2f6fc0', '#0c2f74'], 0.34),
  /** The bench at the seventh bend. */
  bench(s: Sheet) {
    const { light } = openSea(s, ['golden'], 0.5)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.86}Q${w * 0.5} ${h * 0.76} ${w} ${h * 0.88}V${h}H0z`, light.land[2])
    s.place(w * 0.5, h * 0.84, 1.7, () => {
      s.line('M-46 0V-20M46 0V-20', paint.navy, 5)
      s.line('M-56-20H56M-56-34H56M-56-44H56M-46-20V-46M46-20V-46', paint.leaf, 6)
      s.path('M-32-22Q-34-58-20-58T-8-22zM4-22Q2-54 15-54T27-22z', paint.navy)
      s.disc(-20, -66, 8, '#3a2a33')
      s.disc(15, -62, 7.4, '#6b4430')
    })
    s.place(w * 0.84, h * 0.9, 1.3, () => {
      s.line('M-24-12a12 12 0 1 0 .1 0M24-12a12 12 0 1 0 .1 0', paint.navy, 2.6)
      s.line('M-24 0L-8-26H14L24 0M-8-26L2 0 14-26M-24 0H2M14-26V-36H22M-10-30H-2', paint.coral, 3)
    })
  },
  buoy(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn', 'golden'], 0.5)
    s.place(s.width * 0.5, horizon + near * 0.62, s.wide ? 1.7 : 1.45, () => {
      s.disc(0, 4, 54, light.land[2], 7)
      s.path('M-44-18H44L34 4H-34z', paint.sun)
      s.line('M-26-18L-9-92M26-18L9-92M-21-44H21M-15-68H15M-21-44L15-68', '#c98a2a', 4.6)
      s.box(-15, -100, 30, 9, '#e2474f', 2)
      s.disc(0, -110, 34, s.glow('#ff8a6b', 0.9))
      s.box(-7, -118, 14, 18, '#e2474f', 4)
      s.path('M-36-30q-9-9-17-2-2 7 6 9h12zM-52-33l-7 2 6 3z', '#ffffff')
    })
  },
  swimmers(s: Sheet) {
    const { horizon, near, light } = openSea(s, ['day', 'dawn'], 0.38)
    const { width: w } = s
    for (const [x, y, size] of [
      [0.16, 0.26, 0.9],
      [0.52, 0.36, 1.1],
      [0.84, 0.3, 1],
      [0.3, 0.64, 1.6],
      [0.72, 0.76, 1.8],
    ] as const)
      s.place(w * x, horizon + near * y, size, () => {
        s.line('M-30 5q10-5 20 0t20 0 20 0', light.glint, 3, 'opacity=".8"')
        s.line('M2 0Q14-22 26-4', '#e8ad84', 6)
        s.disc(0, -4, 8, '#e8ad84')
        s.path('M-8.6-4a8.6 8.6 0 0 1 17.2 0z', s.one([paint.coral, paint.sun, '#ffffff', paint.rose]))
      })
    s.place(w * 0.9, horizon + near * 0.52, 1, () => {
      s.path('M-14 4L0-26 14 4z', paint.coral)
      s.box(-15, 2, 30, 5, paint.coral, 2)
    })
  },
  rescue(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['night'], 0.4)
    const { width: w, height: h } = s
    s.path(d`M${w * 0.58} ${h}Q${w * 0.64} ${h * 0.68} ${w * 0.76} ${h * 0.66}T${w * 0.98} ${h}z`, '#0b1836')
    person(s, w * 0.77, h * 0.69, 1.3, { shirt: paint.coral, arms: 'M-7-33L-15-48M7-33L12-18' })
    s.disc(w * 0.77, h * 0.69 - 64, 70, s.glow('#fff2c0', 1))
    s.disc(w * 0.77, h * 0.69 - 64, 4, '#ffffff')
    s.place(w * 0.27, horizon + near * 0.46, 1.5, () => {
      s.path('M26-20L190-46V16z', s.fade(['#fff2c0', '#fff2c000'], 1, 0), 'opacity=".5"')
      s.path('M-44-14H40Q34 4 22 4H-34z', paint.coral)
      s.box(-20, -34, 28, 20, paint.cream, 3)
      s.box(-14, -30, 16, 9, light.lamp, 1)
    })
    s.line(
      d`M0 ${h * 0.78}q${w * 0.08}-20 ${w * 0.16} 0t${w * 0.16} 0 ${w * 0.16} 0M${w * 0.1} ${h * 0.92}q${w * 0.1}-22 ${w * 0.2} 0t${w * 0.2} 0 ${w * 0.2} 0 ${w * 0.2} 0`,
      light.glint,
      4,
      'opacity=".5"',
    )
  },
  /** What moves the water, and the line that it writes. */
  moon(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night'])
    s.box(0, 0, w, h * 0.62, s.fade(light.sky))
    s.box(0, h * 0.6, w, h * 0.4, s.fade(light.sea))
    s.disc(w * 0.5, h * 0.3, 130, s.glow('#fff6d8', 0.8))
    s.disc(w * 0.5, h * 0.3, 46, '#fff6d8')
    for (const [x, y, r] of [
      [-14, -10, 9],
      [16, 6, 12],
      [-6, 20, 6],
    ] as const)
      s.disc(w * 0.5 + x, h * 0.3 + y, r, '#e9dcb4')
    const wave = d`M0 ${h * 0.76}q${w / 12} -66 ${w / 6} 0t${w / 6} 0 ${w / 6} 0 ${w / 6} 0 ${w / 6} 0 ${w / 6} 0`
    s.line(wave, light.lamp, 5)
    for (let i = 0; i < 6; i++)
      s.disc(w / 12 + (i * w) / 6, h * 0.76 + (i % 2 ? 33 : -33), 6, i % 2 ? paint.teal : paint.coral)
  },
  /** He is in the water, she stands on the bank. */
  couple(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dusk', 'golden'], 0.44)
    const { width: w, height: h } = s
    person(s, w * 0.34, horizon + near * 0.56, 1.7, { shirt: paint.navy, hat: paint.sand })
    s.disc(w * 0.34, horizon + near * 0.57, 36, light.sea[1], 13)
    s.line(d`M${w * 0.34 - 46} ${horizon + near * 0.56}h92`, light.glint, 3, 'opacity=".7"')
    s.path(d`M${w * 0.52} ${h}Q${w * 0.6} ${h * 0.84} ${w * 0.78} ${h * 0.82}H${w}V${h}z`, light.land[2])
    person(s, w * 0.78, h * 0.85, 2, { shirt: paint.coral, long: true, arms: 'M-7-33L-14-42M7-33L11-17' })
  },
  /** Not alone: the patrol beside the boat that it has stopped. */
  patrol(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'grey', 'dawn'], 0.46)
    s.place(s.width * 0.74, horizon + near * 0.3, 1, () => fishingBoat(s, light))
    s.place(s.width * 0.4, horizon + near * 0.66, s.wide ? 1.5 : 1.2, () => {
      s.disc(0, 4, 88, light.land[2], 6)
      s.path('M-84-16H92Q82 4 66 5H-72z', '#ffffff')
      s.path('M-30-16H-8L-26 5H-44zM2-16h10L-6 5H-16z', '#e2474f')
      s.path('M-46-16L-36-46H30L44-16z', '#dfe9f2')
      s.line('M-24-34H28', paint.navy, 9, 'stroke-linecap="butt"')
      s.line('M0-46V-74M-12-62H12', '#8fa6b5', 3.4)
      s.disc(-8, -50, 4.4, paint.blue)
      s.disc(8, -50, 4.4, '#e2474f')
    })
  },
}

/** The rail of a deck, before a horizon that may lean. */
function deck(s: Sheet, lean: number, light: Light) {
  const { width: w, height: h } = s
  s.place(
    w / 2,
    h * 0.4,
    1.3,
    () => {
      s.box(-w, -h, w * 2, h, s.fade(light.sky))
      s.disc(w * 0.12, -h * 0.14, 90, s.glow(light.sun, 0.9))
      s.disc(w * 0.12, -h * 0.14, 13, light.sun)
      s.box(-w, -4, w * 2, h * 2, s.fade(light.sea))
      s.path(d`M${-w * 0.4}-4q40-34 86-8t70 8z`, light.land[0])
    },
    lean,
  )
  s.box(0, h * 0.8, w, h * 0.2, s.fade(['#d99a63', '#b9784a']))
  s.line(d`M0 ${h * 0.48}H${w}M0 ${h * 0.62}H${w}`, '#ffffff', 6)
  for (let x = 30; x < w; x += 84) s.line(d`M${x} ${h * 0.48}V${h * 0.82}`, '#ffffff', 6)
}

export const ferryViews = {
  deck(s: Sheet) {
    deck(s, -7, s.light(['day']))
    const { width: w, height: h } = s
    s.place(w * 0.74, h * 0.6, 1.5, () => {
      s.line('M0-21a21 21 0 1 0 .1 0', '#ffffff', 13)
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
    s.times(46, () =>
      s.disc(s.chance(0, s.width), s.chance(0, horizon * 0.94), s.chance(0.7, 2.2), '#ffffff'),
    )
    s.disc(s.width * 0.24, horizon * 0.8, 26, s.glow('#fff3c4', 1))
    s.disc(s.width * 0.24, horizon * 0.8, 3.4, '#ffffff')
    s.place(s.width * 0.6, horizon + near * 0.6, 1.2, () => ferry(s, light))
  },
}
