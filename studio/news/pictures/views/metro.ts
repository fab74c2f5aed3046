/*
 * Paints scenes in and around trains onto the sheet the caller passes in; the methods return
 * nothing and don't call one another. Positions are mostly shares of the sheet's width and height,
 * so a scene stretches with its format, while small details keep fixed sizes. Shapes go down from
 * back to front, which makes the order of the calls part of the picture: move one and it covers
 * something else, or disappears.
 */
import { openSea } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

export const metroViews = {
  /** The fourth carriage: please whisper. */
  inside(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#eef4f8', '#cfdde6']))
    s.box(0, h * 0.14, w, h * 0.34, '#8fa6b5')
    // Panes are 104 wide and start 118 apart, which leaves a pillar of 14 between them. The green
    // hill spans the same 104, as two curves of 52.
    for (let x = 12; x < w; x += 118) {
      s.box(x, h * 0.16, 104, h * 0.3, s.fade(['#7cc6f6', '#d9f3fb']), 8)
      s.path(d`M${x} ${h * 0.42}q26-20 52-4t52-2v${h * 0.04}H${x}z`, '#4fae9c')
    }
    s.box(0, h * 0.6, w, h * 0.16, paint.teal, 6)
    s.box(0, h * 0.76, w, h, s.fade(['#dfe6ec', '#b9c6d0']))
    const count = s.wide ? 4 : 3
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      // Both hands end 19 units above the feet; at scale 1.9 that makes about 36, the height at
      // which the white paper is placed. Change the scale or the arms and the paper has to move
      // too.
      person(s, x, h * 0.8, 1.9, {
        long: i % 2 === 1,
        arms: 'M-7-33L-11-22-1-19M7-33L11-22 1-19',
        legs: 'M-4-15L-5 4M4-15L5 4',
      })
      if (i % 2 === 0) s.place(x, h * 0.8 - 36, 1, () => s.path('M-15-6L0-1 15-6V7L0 12-15 7z', '#ffffff'))
    })
    s.place(w * 0.5, h * 0.93, 1.4, () => {
      s.path('M-44 4Q-42-18-10-18T34 0L52-12 50 4 34 10Q-30 14-44 4z', '#2f7de1')
      s.disc(-28, -4, 2.6, '#ffffff')
    })
    s.line(d`M0 ${h * 0.09}H${w}`, '#8fa6b5', 5)
    for (let x = 40; x < w; x += 70)
      s.line(d`M${x} ${h * 0.09}v16l-7 11h14l-7-11`, '#8fa6b5', 3, 'stroke-linejoin="round"')
  },
  /** He finds the loose ones by ear. */
  tunnel(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#10152b')
    // Largest ring first, because each smaller and lighter one covers the middle of the ring
    // before it.
    for (const [size, tone] of [
      [1.1, '#1d2544'],
      [0.84, '#2b3560'],
      [0.6, '#3d4a80'],
      [0.36, '#5666a3'],
    ] as const)
      s.disc(w / 2, h * 0.46, w * 0.46 * size, tone, h * 0.5 * size)
    s.disc(w / 2, h * 0.46, 40, '#ffe9a8', 44)
    s.disc(w / 2, h * 0.46, 150, s.glow('#ffe9a8', 0.8))
    s.path(d`M${w * 0.46} ${h * 0.6}H${w * 0.54}L${w * 0.94} ${h}H${w * 0.06}z`, '#2a2f4a')
    for (let i = 1; i < 7; i++) {
      // The power crowds the sleepers far away and spreads them towards the viewer: i = 1 gives
      // 0.04, i = 3 gives 0.29 and i = 6 gives 1, so they lie at about 0.625, 0.72 and 0.99 of the
      // height.
      const near = (i / 6) ** 1.8
      s.line(
        d`M${w * (0.47 - near * 0.36)} ${h * (0.61 + near * 0.38)}H${w * (0.53 + near * 0.36)}`,
        '#6b4f45',
        3 + near * 10,
      )
    }
    s.line(
      d`M${w * 0.485} ${h * 0.6}L${w * 0.28} ${h}M${w * 0.515} ${h * 0.6}L${w * 0.72} ${h}`,
      '#c3d0da',
      6,
    )
    for (const [x, arms] of [
      [0.24, 'M-7-33L-12-18M7-33L20-10'],
      [0.8, 'M-7-33L-17-26M7-33L12-18'],
    ] as const) {
      person(s, w * x, h * 0.94, 2.2, { shirt: '#ff9d2e', hat: paint.sun, arms })
      s.disc(w * x, h * 0.94 - 118, 34, s.glow('#fffbe0', 1))
    }
    // Starts in the first worker's right hand: 20 and -10 in the arm path, times the scale of 2.2,
    // make 44 and -22.
    s.line(d`M${w * 0.24 + 44} ${h * 0.94 - 22}l14 16`, paint.wood, 5)
  },
  /** The hall was built around it. */
  banyan(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#eaf4f6', '#bcd6de']))
    s.disc(w * 0.5, h * 0.02, w * 0.3, '#8fd0f5', 42)
    s.path(d`M${w * 0.24} 0H${w * 0.76}L${w * 0.66} ${h * 0.8}H${w * 0.34}z`, '#ffffff', 'opacity=".45"')
    s.box(0, h * 0.8, w, h, s.fade(['#cfdbe2', '#a9bcc8']))
    s.place(w * 0.5, h * 0.84, 1.7, () => {
      s.disc(0, 2, 70, '#8fa6b5', 10)
      s.path('M-18 0Q-10-46-26-74H26Q10-46 18 0z', '#7b5744')
      s.line('M-30-70V-22M-42-66V-34M30-70V-24M44-66V-36', '#7b5744', 3)
      for (const [x, y, r] of [
        [-48, -84, 32],
        [48, -86, 32],
        [0, -108, 42],
        [-20, -78, 28],
        [24, -78, 28],
      ] as const)
        s.disc(x, y, r, y < -100 ? '#3fb57d' : '#258a63')
    })
    const count = s.wide ? 10 : 6
    // Figures 0, 3, 6 and 9 get no streak, so 4 of 10 stay plain on a wide sheet and 2 of 6
    // otherwise. The streak appends two alpha digits, so `bright` must hold six-digit hex colours.
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      // The longest exposure leaves only colours of those who hurry.
      if (i % 3)
        s.path(
          d`M${x - 26} ${h * 0.97}V${h * 0.97 - 50}h44V${h * 0.97}z`,
          s.fade([`${bright[i % bright.length]!}00`, `${bright[i % bright.length]!}aa`], 1, 0),
        )
      person(s, x, h * 0.97, 1.25, { legs: 'M-3-16L-8 0M3-16L8 0' })
    })
  },
  /** Four seconds in which nobody looks at a telephone. */
  sea(s: Sheet) {
    const { light, horizon } = openSea(s, ['day', 'golden', 'dawn'], 0.5)
    const { width: w, height: h } = s
    s.path(
      d`M0 ${h * 0.26}Q${w * 0.2} ${h * 0.2} ${w * 0.24} ${h * 0.5}L${w * 0.28} ${h * 0.82}H0z`,
      light.land[2],
    )
    s.disc(w * 0.16, h * 0.68, 46, '#151a2e')
    s.box(0, h * 0.76, w, 15, '#e8e4e0')
    for (let x = w * 0.3; x < w; x += 92) s.path(d`M${x} ${h * 0.8}h22l-5 ${h}h-12z`, '#cfc9c6')
    // The deck starts at this height and the train is measured up from it. The coral stripe
    // repeats the end of the nose curve, so change both paths together.
    const top = h * 0.76
    s.path(
      d`M${w * 0.16} ${top}V${top - 62}H${w * 0.8}Q${w * 0.92} ${top - 60} ${w * 0.95} ${top - 14}Q${w * 0.95} ${top} ${w * 0.9} ${top}z`,
      paint.cream,
    )
    s.path(
      d`M${w * 0.16} ${top - 14}H${w * 0.95}Q${w * 0.95} ${top} ${w * 0.9} ${top}H${w * 0.16}z`,
      paint.coral,
    )
    for (let x = w * 0.21; x < w * 0.74; x += 50) {
      s.box(x, top - 51, 40, 27, '#4d91bd', 4)
      s.disc(x + 20, top - 32, 7, s.one(['#f3c39f', '#d99a72']))
      s.path(d`M${x + 9} ${top - 24}q11-9 22 0z`, s.one(bright))
    }
    s.path(d`M${w * 0.8} ${top - 51}Q${w * 0.89} ${top - 48} ${w * 0.92} ${top - 24}H${w * 0.8}z`, paint.navy)
    s.line(d`M${w * 0.5} ${horizon + 9}h60`, light.glint, 2.4)
  },
}
