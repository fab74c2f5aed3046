/*
 * Paints three evening and night scenes, back to front: sky first, then ground or sea, then the
 * main subject. There is no depth setting in these views, so the order of the calls decides what
 * covers what. Places on the sheet are fractions of its width and height, while the subjects are
 * drawn in small fixed coordinates inside s.place, which is given their spot and size.
 */
import { crowd } from '../culture.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { towers } from '../street.ts'
import { person } from './figures.ts'

export const festivalViews = {
  /** One of twelve, along two kilometres of seafront. */
  float(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.74
    const light = s.light(['dusk', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    towers(s, light, ground, h * 0.4, light.land[1], light.dark)
    s.box(0, ground, w, h, s.fade(['#57508a', '#2b2a58']))
    s.place(w * 0.5, h * 0.86, s.wide ? 1.5 : 1.15, () => {
      s.disc(0, -40, 130, s.glow('#ffd98a', 0.7))
      s.path('M-104-10Q-112-46-84-46H84Q112-46 104-10 88 6 0 6T-104-10z', paint.rose)
      // Nine discs 23 apart run from -92 to 92, so the row stays centred on the float; even ones
      // are white.
      for (let i = 0; i < 9; i++) s.disc(-92 + i * 23, -14, 12, i % 2 ? paint.sun : '#ffffff')
      s.path('M-66-46Q-60-96-12-98 40-98 54-68L82-92 80-46z', paint.blue)
      s.path('M-66-46Q-50-62-8-60T54-46z', '#ffffff')
      s.disc(-36, -74, 5, '#ffffff')
      s.disc(-37, -74, 2.6, paint.navy)
      s.line('M-14-98q-8-20-22-20M-14-98q4-22 18-24', '#9ff4ff', 6)
      // A dash of length 0 shows nothing but its caps, so the line becomes dots 11 apart. It needs
      // round or square caps to be seen.
      s.line('M-100-46Q-50-34 0-46T100-46', '#ffe9a8', 5, 'stroke-dasharray="0 11"')
    })
    for (const x of [0.2, 0.82])
      person(s, w * x, h * 0.92, 1.7, { long: x < 0.5, arms: 'M-7-33L-20-52M7-33L20-52' })
    s.times(34, () => s.disc(s.chance(0, w), s.chance(0, h * 0.7), s.chance(2, 4), s.one(bright)))
    crowd(s, h * 0.97, '#171136')
  },
  tents(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night', 'dusk'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.times(40, () => s.disc(s.chance(0, w), s.chance(0, h * 0.5), s.chance(0.6, 1.7), '#ffffff'))
    s.box(0, h * 0.52, w, h * 0.1, s.fade(light.sea))
    s.box(0, h * 0.6, w, h, s.fade(['#6b6a94', '#4a4370']))
    // The three small tents come first and the two large ones last, so the nearer pair covers what
    // stands behind.
    for (const [x, y, size] of [
      [0.16, 0.7, 0.9],
      [0.5, 0.68, 0.85],
      [0.84, 0.71, 0.9],
      [0.32, 0.9, 1.5],
      [0.72, 0.92, 1.5],
    ] as const)
      s.place(w * x, h * y, size, () => {
        const tone = s.one(bright)
        s.disc(0, -14, 58, s.glow('#ffd98a', 0.7))
        s.path('M-46 0L0-52 46 0z', tone)
        s.path('M-15 0L0-40 15 0z', '#fff3c4')
        s.path('M0-52L46 0H15L0-40z', '#00000022')
      })
  },
  /** Two hundred drones, and one that is the eyelid. */
  whale(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.76, w, h, s.fade(light.sea))
    // The relative steps cancel out (-16+24-34+26=0), so the skyline ends 198 units along at the
    // height where it began, and V can close it on any sheet.
    s.path(d`M0 ${h * 0.77}V${h * 0.7}h40v-16h26v24h50v-34h22v26h60V${h * 0.77}z`, '#0e2148')
    const outline =
      'M-116-4Q-104-56-28-58T92-12Q104-26 128-44 136-22 118-4 138 10 126 26 104 18 92 8 40 44-36 42T-116-4z'
    s.place(w * 0.5, h * 0.38, s.wide ? 1.2 : 0.95, () => {
      s.disc(0, 0, 150, s.glow('#5fd6ff', 0.45), 90)
      s.line(outline, '#bff2ff', 5.4, 'stroke-dasharray="0 10.5"')
      s.line(
        'M-108 12Q-60 24-10 20M-20 24Q-6 54 18 58 20 34 8 18',
        '#ffffff',
        4.6,
        'stroke-dasharray="0 10.5"',
      )
      s.line('M-82-16q7 7 14 0', '#ffe9a8', 5, 'stroke-dasharray="0 6"')
      s.line('M-30-66q-4-16-16-20M-30-66q4-18 16-22', '#7fe3e0', 4.4, 'stroke-dasharray="0 9"')
    })
    crowd(s, h * 0.92, '#0d1536')
  },
}
