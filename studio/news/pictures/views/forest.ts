/*
 * Paints six woodland scenes in layers: a fading backdrop, upright stems, the ground or a branch,
 * then the animals, people or plants. The night scene gets its backdrop from darkForest, while the
 * others build their own. Stems are spaced at random or with a random shift, so a scene varies
 * with what the sheet's chance calls return, but the main subjects have fixed places.
 */
import { palm } from '../nature.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

/** A forest at night: stems before a little light. */
function darkForest(s: Sheet) {
  const { width: w, height: h } = s
  s.box(0, 0, w, h, s.fade(['#0b2238', '#14463f', '#0c2f2c']))
  s.disc(w * 0.6, h * 0.2, 150, s.glow('#cfe9d2', 0.35))
  // The step of 40 to 74 is larger than the widest stem, 22, so at least 18 of backdrop shows
  // between two stems. The loop runs to the sheet's width, so wide sheets get more of them.
  for (let x = s.chance(-10, 20); x < w; x += s.chance(40, 74)) s.box(x, 0, s.chance(9, 22), h, '#0a2424')
  // The ground comes last because it has to cover the feet of the stems, which run the full
  // height.
  s.path(d`M0 ${h * 0.8}Q${w * 0.3} ${h * 0.7} ${w * 0.6} ${h * 0.8}T${w} ${h * 0.76}V${h}H0z`, '#0a2a26')
}

export const forestViews = {
  /** They had been there all along. */
  fireflies(s: Sheet) {
    darkForest(s)
    const { width: w, height: h } = s
    s.times(34, () => {
      // The place is drawn once and kept, so that the glow and its bright core share a centre.
      const [x, y] = [s.chance(0, w), h * s.chance(0.24, 0.94)]
      s.disc(x, y, 15, s.glow('#d9ff7a', 0.9))
      s.disc(x, y, 2.2, '#fbffd9')
    })
    for (const [x, size] of [
      [0.16, 1],
      [0.24, 0.7],
      [0.86, 1.1],
    ] as const)
      s.place(w * x, h * 0.92, size, () => {
        s.disc(0, -24, 42, s.glow('#7dffd8', 0.8))
        s.line('M0 0V-22', '#cffff0', 8)
        s.path('M-24-20Q-20-42 0-42T24-20Q0-12-24-20z', '#8ff5d6')
      })
    // A shirt nearly as dark as the wood turns these three into silhouettes; person still chooses
    // their skin and hair at random.
    for (const x of [0.44, 0.54, 0.63])
      person(s, w * x, h * 0.95, 1.6, {
        shirt: '#0a1f24',
        legs: 'M-4 0V-17M4 0V-17',
        arms: 'M-7-33L-10-20M7-33L12-24',
      })
  },
  /** Four years and two months for eleven seconds. */
  leopard(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#cfe3d2', '#8fb89f', '#4f8a6f']))
    for (let x = 10; x < w; x += s.chance(52, 84)) s.box(x, 0, s.chance(12, 26), h, '#6f9a82')
    s.line(d`M0 ${h * 0.8}Q${w / 2} ${h * 0.74} ${w} ${h * 0.82}`, '#7b5744', 34)
    // The moss follows the branch 0.03 of the height above its middle line. Halfway along it lies
    // at 0.745, close to the 0.74 where the leopard is placed, so the curves and the animal must
    // move together.
    s.line(d`M0 ${h * 0.77}Q${w / 2} ${h * 0.71} ${w} ${h * 0.79}`, '#5cb07a', 9)
    s.place(w * 0.48, h * 0.74, 1.7, () => {
      // Tail and legs come before the body, which then covers the places where they join.
      s.line('M-52-30Q-86-34-84-2', '#d9b070', 11)
      s.line('M-42-8V2M-28-10V2M26-10V4M40-8V4', '#d9b070', 12)
      s.path('M-62-18Q-58-48-20-46H30Q56-44 50-14 0 0-62-18z', '#e3bd7d')
      for (const [x, y] of [
        [-44, -30],
        [-24, -34],
        [-6, -28],
        [14, -34],
        [30, -26],
        [-32, -18],
        [6, -15],
      ] as const) {
        // A dark oval with a lighter one inside makes a spot. The inner one sits 1 to the right,
        // so the ring is 4.4 thick on the left and 2.4 on the right.
        s.disc(x, y, 9, '#8a6238', 6.4)
        s.disc(x + 1, y, 5.6, '#d9aa62', 3.6)
      }
      s.disc(58, -44, 19, '#e3bd7d', 17)
      s.path('M42-54L44-70 56-60zM62-60L74-70 74-52z', '#c98f4f')
      s.disc(52, -47, 2.8, paint.navy)
      s.disc(66, -47, 2.8, paint.navy)
      s.disc(60, -36, 9, '#fff1d9', 7)
      s.path('M56-41H64L60-36z', '#8a4a3f')
      s.line('M48-60v5M58-61v5M68-60v5', '#8a6238', 2.6)
    })
    // A thin white veil of mist. It dims what was painted before it, but not the palms, which come
    // after and start below the bottom edge.
    s.box(0, h * 0.2, w, h * 0.3, '#ffffff2a')
    for (const x of [0.04, 0.95]) palm(s, w * x, h * 1.1, h * 0.6, '#1f6f5c')
  },
  /** Twenty-four people around one trunk. */
  giant(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#bfe6c4', '#5fae84']))
    // A shift of up to 20 and a width of 13 fit within the step of 54, leaving at least 21 between
    // stems.
    for (let x = 0; x < w; x += 54) s.box(x + s.chance(0, 20), 0, 13, h, '#4f9a76')
    s.disc(w * 0.5, -20, w * 0.42, '#2a8a62', h * 0.3)
    // The trunk mirrors itself around the middle and widens from 46 to 128 on either side. These
    // are fixed units, so it doesn't grow with the sheet. Its foot ends at 0.88 of the height, and
    // the ground painted from 0.86 hides that edge.
    s.path(
      d`M${w * 0.5 - 46} 0Q${w * 0.5 - 42} ${h * 0.5} ${w * 0.5 - 128} ${h * 0.88}H${w * 0.5 + 128}Q${w * 0.5 + 42} ${h * 0.5} ${w * 0.5 + 46} 0z`,
      s.fade(['#a9826a', '#7b5744']),
    )
    s.path(
      d`M${w * 0.5 - 12} 0Q${w * 0.5 - 9} ${h * 0.5} ${w * 0.5 - 36} ${h * 0.88}H${w * 0.5 + 22}Q${w * 0.5 + 8} ${h * 0.5} ${w * 0.5 + 14} 0z`,
      '#00000018',
    )
    s.box(0, h * 0.86, w, h, '#2f7a5c')
    const count = s.wide ? 9 : 6
    // Adding 0.5 puts each person in the middle of an equal share of the width. The second of
    // every three has long hair.
    for (let i = 0; i < count; i++)
      person(s, (w * (i + 0.5)) / count, h * 0.97, 1.25, {
        arms: 'M-7-33L-22-30M7-33L22-30',
        long: i % 3 === 1,
      })
  },
  /** To look at, not to pick. */
  mushrooms(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#cfe9cf', '#7fb88f', '#3f8a62']))
    for (let x = 10; x < w; x += s.chance(60, 96)) s.box(x, 0, s.chance(14, 28), h, '#6fa583')
    s.path(
      d`M0 ${h * 0.78}Q${w * 0.3} ${h * 0.66} ${w * 0.6} ${h * 0.78}T${w} ${h * 0.74}V${h}H0z`,
      '#2f7a52',
    )
    for (const [x, y, size, cap] of [
      [0.18, 0.9, 1.5, '#e2553f'],
      [0.3, 0.95, 1, '#e2553f'],
      [0.52, 0.88, 2, '#e8a94a'],
      [0.64, 0.95, 1.2, '#e8a94a'],
      [0.84, 0.9, 1.6, '#e2553f'],
    ] as const)
      s.place(w * x, h * y, size, () => {
        s.path('M-8 2L-5-30H5L8 2z', '#fff6e0')
        // The cap overlaps the top of the stem, so it has to be painted after it; the pale spots
        // follow for the same reason.
        s.path('M-30-26Q-26-58 0-58T30-26Q0-16-30-26z', cap)
        s.disc(-12, -40, 4, '#ffffffcc')
        s.disc(6, -46, 5, '#ffffffcc')
        s.disc(15, -33, 3.4, '#ffffffcc')
      })
  },
  /** Seventeen more than last year. */
  birds(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#d9f3e0', '#8fd0a4', '#4fa57f']))
    s.times(9, () =>
      s.disc(
        s.chance(0, w),
        h * s.chance(0.6, 1),
        s.chance(40, 80),
        s.one(['#3f9a70', '#2f8a62', '#5cb585']),
      ),
    )
    // The ends lie 10 outside the sheet, so no cut end shows. The curve passes 0.56 of the height
    // halfway along, the same height at which the birds and leaves are placed.
    s.line(d`M${-10} ${h * 0.64}Q${w * 0.4} ${h * 0.5} ${w + 10} ${h * 0.6}`, '#7b5744', 12)
    for (const [x, size, coat, breast, turn] of [
      [0.24, 1.6, '#2f7de1', '#ff9d5c', 1],
      [0.52, 1.9, '#e2474f', '#ffd98a', -1],
      [0.8, 1.5, '#17a3a5', '#fff1c4', -1],
    ] as const)
      s.place(w * x, h * 0.56, size * turn, () => {
        s.path('M-20-12L-54 14-34 12-16 0z', coat)
        s.path('M-26-8Q-22-40 8-42T30-20Q24 2-2 2T-26-8z', coat)
        s.path('M30-20Q24 2-2 2 10-8 12-26z', breast)
        s.path('M28-34L44-28 29-24z', paint.sun)
        s.disc(18, -32, 3.4, '#ffffff')
        s.disc(19, -32, 1.9, paint.navy)
        s.path('M-18-14Q-4-24 8-14-2 0-18-14z', '#ffffff44')
        s.line('M-2 2V9M5 2V9', paint.navy, 2)
      })
    for (const [x, turn] of [
      [0.1, 30],
      [0.4, -20],
      [0.66, 24],
      [0.94, -30],
    ] as const)
      s.place(w * x, h * 0.56, 1, () => s.path('M0 0Q-22-28 0-62 22-28 0 0z', '#2f8a62'), turn)
  },
}
