/*
 * Paints views of the sea, from three plain studies of one place to scenes with boats, swimmers
 * and people on the bank. The three studies come from one factory that keeps its colours and sun
 * height and returns the view. Most of the others ask openSea for a background and use the light,
 * horizon and near that it gives back, placing things at the horizon plus a share of near so that
 * they sit on the water. Shapes are laid from back to front.
 */
import { openSea } from '../coast.ts'
import { fishingBoat } from '../boats.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

/** One place at three hours: nothing changes but the blue. */
const blue = (sky: string[], water: string[], sunAt: number) => (s: Sheet) => {
  const { width: w, height: h } = s
  s.box(0, 0, w, h * 0.42, s.fade(sky))
  s.disc(w * 0.6, h * sunAt, 90, s.glow('#ffffff', 0.8))
  s.disc(w * 0.6, h * sunAt, 15, '#ffffff')
  // Must follow the sun, because it cuts off the glow at the horizon. In the evening the sun's
  // centre is only 0.08 of the height above the water, so a radius of 90 reaches past it on any
  // sheet lower than 1125.
  s.box(0, h * 0.42, w, h, s.fade(water))
  s.times(16, () =>
    s.line(
      d`M${s.chance(0, w)} ${h * s.chance(0.46, 0.96)}h${s.chance(12, 46)}`,
      '#ffffff',
      2.4,
      'opacity=".4"',
    ),
  )
  // Anchored to the bottom edge, so the post and the bucket stand in the foreground whatever the
  // height.
  s.place(w * 0.24, h, 1.5, () => {
    s.line('M0 0V-132M0-130H24', paint.navy, 5)
    s.path('M14-130H34L30-116H18z', paint.sun)
    s.path('M28-22H56L52 0H32z', paint.blue)
    s.line('M28-22Q42-40 56-22', paint.navy, 2)
  })
}

/**
 * The first three entries are built when the module loads; the palette and sun height are fixed
 * then, and each call only supplies a sheet.
 */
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
      // The wheels begin at their tops, so their centres fall on the origin line where the frame's
      // ends meet. The 0.1 left open keeps the arc from having identical ends, which SVG would
      // skip.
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
      // The glow comes before the lamp housing so that the lamp stays crisp on top of it.
      s.disc(0, -110, 34, s.glow('#ff8a6b', 0.9))
      s.box(-7, -118, 14, 18, '#e2474f', 4)
      s.path('M-36-30q-9-9-17-2-2 7 6 9h12zM-52-33l-7 2 6 3z', '#ffffff')
    })
  },
  swimmers(s: Sheet) {
    const { horizon, near, light } = openSea(s, ['day', 'dawn'], 0.38)
    const { width: w } = s
    // Each row holds x, distance down from the horizon and size. Size rises with distance, from
    // 0.9 at 0.26 to 1.8 at 0.76, so a new swimmer should keep to that scale.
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
        // A half circle of radius 8.6 over a head of radius 8, so the cap stands out slightly all
        // round.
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
      // The beam starts at a point 6 units above the deck and widens to 62. Its second colour has
      // zero alpha, so it fades away.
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
    // Sea starts at 0.6 while the sky reaches 0.62; the overlap prevents a seam between them.
    s.box(0, h * 0.6, w, h * 0.4, s.fade(light.sea))
    s.disc(w * 0.5, h * 0.3, 130, s.glow('#fff6d8', 0.8))
    s.disc(w * 0.5, h * 0.3, 46, '#fff6d8')
    for (const [x, y, r] of [
      [-14, -10, 9],
      [16, 6, 12],
      [-6, 20, 6],
    ] as const)
      s.disc(w * 0.5 + x, h * 0.3 + y, r, '#e9dcb4')
    // One q and five mirrored t steps, each a sixth of the width, cross the whole sheet. A
    // quadratic curve rises only half as far as its control point, so -66 gives crests of 33.
    const wave = d`M0 ${h * 0.76}q${w / 12} -66 ${w / 6} 0t${w / 6} 0 ${w / 6} 0 ${w / 6} 0 ${w / 6} 0 ${w / 6} 0`
    s.line(wave, light.lamp, 5)
    // Dots sit in the middle of each sixth, on a crest when i is even and in a trough when it is
    // odd, using that same 33.
    for (let i = 0; i < 6; i++)
      s.disc(w / 12 + (i * w) / 6, h * 0.76 + (i % 2 ? 33 : -33), 6, i % 2 ? paint.teal : paint.coral)
  },
  /** He is in the water, she stands on the bank. */
  couple(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dusk', 'golden'], 0.44)
    const { width: w, height: h } = s
    person(s, w * 0.34, horizon + near * 0.56, 1.7, { shirt: paint.navy, hat: paint.sand })
    // Sea colour laid over the feet makes him stand in the water; it has to come after the figure.
    s.disc(w * 0.34, horizon + near * 0.57, 36, light.sea[1], 13)
    s.line(d`M${w * 0.34 - 46} ${horizon + near * 0.56}h92`, light.glint, 3, 'opacity=".7"')
    s.path(d`M${w * 0.52} ${h}Q${w * 0.6} ${h * 0.84} ${w * 0.78} ${h * 0.82}H${w}V${h}z`, light.land[2])
    person(s, w * 0.78, h * 0.85, 2, { shirt: paint.coral, long: true, arms: 'M-7-33L-14-42M7-33L11-17' })
  },
  /** Not alone: the patrol beside the boat that it has stopped. */
  patrol(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'grey', 'dawn'], 0.46)
    // Further off, so it is smaller and drawn first, and the patrol can overlap it.
    s.place(s.width * 0.74, horizon + near * 0.3, 1, () => fishingBoat(s, light))
    s.place(s.width * 0.4, horizon + near * 0.66, s.wide ? 1.5 : 1.2, () => {
      s.disc(0, 4, 88, light.land[2], 6)
      s.path('M-84-16H92Q82 4 66 5H-72z', '#ffffff')
      s.path('M-30-16H-8L-26 5H-44zM2-16h10L-6 5H-16z', '#e2474f')
      s.path('M-46-16L-36-46H30L44-16z', '#dfe9f2')
      // Butt caps keep the window band at 52 units; round ones would add 4.5 to either end.
      s.line('M-24-34H28', paint.navy, 9, 'stroke-linecap="butt"')
      s.line('M0-46V-74M-12-62H12', '#8fa6b5', 3.4)
      s.disc(-8, -50, 4.4, paint.blue)
      s.disc(8, -50, 4.4, '#e2474f')
    })
  },
}
