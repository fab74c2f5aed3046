/*
 * Paints lanes, a dance, a kiosk, a peeling wall and several still lifes. Two ways lead to a
 * picture: some views take the whole sheet and work in shares of its width and height, while
 * others hand `onTable` a drawing function, some with colours, and draw around a local origin with
 * y 0 near the foot of the objects. The two lane pictures share `alley`, which has to run first
 * because it fills the sheet. Shapes drawn later cover earlier ones throughout.
 */
import { house } from '../buildings.ts'
import { cat } from '../interiors.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { street } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

const plaster = ['#ffe3b8', '#ffcdb5', '#cfeae0', '#d7e3fb', '#f9c9cf']

/** Between two rows of houses, towards the light at the end. */
function alley(s: Sheet, colors: { wall: string[]; ground: string[]; end: string[] }) {
  // The light at the end fills the sheet first; both walls and the ground are then laid over it
  // and leave the gap in the middle open. `colors.wall` needs two entries, left before right.
  const { width: w, height: h } = s
  s.box(0, 0, w, h, s.fade(colors.end))
  const [left, right, foot] = [w * 0.4, w * 0.6, h * 0.66]
  s.path(d`M0 0H${left - 26}L${left} ${h * 0.2}V${foot}L0 ${h * 0.98}z`, colors.wall[0]!)
  s.path(d`M${w} 0H${right + 26}L${right} ${h * 0.2}V${foot}L${w} ${h * 0.98}z`, colors.wall[1]!)
  s.path(d`M${left} ${foot}H${right}L${w} ${h * 0.98}V${h}H0V${h * 0.98}z`, s.fade(colors.ground))
  for (const [near, far] of [
    [0.03, 0.13],
    [0.18, 0.27],
    [0.31, 0.375],
  ] as const)
    for (const side of [0, 1]) {
      // A share counts inwards from the edge of its own wall, so one pair of numbers serves both
      // sides: 0.03 lands at 0.03 of the width on the left and at 0.97 on the right.
      const x = (share: number) => (side ? 1 - share : share) * w
      // Doors and windows shrink towards the end of the lane.
      const y = (share: number, level: number) =>
        foot + (h * 0.98 - foot) * (1 - share / 0.4) - level * h * (0.46 - share * 0.62)
      s.path(d`M${x(near)} ${y(near, 0)}V${y(near, 0.78)}L${x(far)} ${y(far, 0.78)}V${y(far, 0)}z`, '#7b5a55')
      s.path(
        d`M${x(near)} ${y(near, 1.1)}V${y(near, 1.6)}L${x(far)} ${y(far, 1.6)}V${y(far, 1.1)}z`,
        '#6fb3d2',
      )
    }
  return { left, right, foot }
}

export const oldtownViews = {
  lane(s: Sheet) {
    const { width: w, height: h } = s
    alley(s, { wall: ['#ffd9a8', '#f7bfa4'], ground: ['#e9cfb0', '#c9a68a'], end: ['#7cc6f6', '#ffe9cf'] })
    for (const [x, y, size] of [
      [0.16, 0.34, 1.3],
      [0.84, 0.3, 1.3],
      [0.31, 0.4, 0.85],
      [0.69, 0.38, 0.85],
    ] as const)
      s.place(w * x, h * y, size, () => {
        s.line('M0-26V-14', '#7b5744', 2.4)
        s.disc(0, 0, 17, s.one([paint.coral, paint.sun, paint.rose]), 15)
        s.line('M-8-13Q-12 0-8 13M8-13Q12 0 8 13M0 15v10', '#ffffff', 2, 'opacity=".7"')
      })
    person(s, w * 0.54, h * 0.76, 1.1, { arms: 'M-7-33L-11-17M7-33L12-46' })
    // Held in the raised hand: 12 and -46 in the arm path, times 1.1, give about 13 and -51.
    s.place(w * 0.54 + 13, h * 0.76 - 51, 1.1, () =>
      s.path('M-26 6Q-18-16 0-18T26 6Q13 0 0 4-13 0-26 6z', paint.sun),
    )
  },
  /** No words, no crowds, only the water that leaves the tiles. */
  umbrella(s: Sheet) {
    const { width: w, height: h } = s
    alley(s, { wall: ['#6f7f94', '#62738a'], ground: ['#8da0b0', '#52667c'], end: ['#8ba0b4', '#d3dde2'] })
    s.place(w * 0.5, h * 0.87, 1.9, () => {
      s.disc(0, 6, 34, '#e2474f55', 6)
      s.line('M-4 0V-18M4 0V-18', paint.navy, 5)
      s.path('M-12-14Q-12-46 0-46T12-14z', '#2a3a55')
      s.line('M0-40V-84', '#3a2a33', 2.4)
      s.path('M-44-50Q-38-88 0-90 38-88 44-50 33-58 22-50 11-59 0-50-11-59-22-50-33-58-44-50z', '#e2383f')
      s.path('M0-90Q-14-78-22-50-33-58-44-50-38-88 0-90z', '#ffffff2e')
    })
    // All sixty drops are collected in one path, so a single stroke and a single opacity cover
    // them and crossing drops don't grow denser. Drawn last, the rain falls in front of the
    // figure.
    let drops = ''
    s.times(60, () => (drops += d`M${s.chance(0, w)} ${s.chance(0, h)}l-4 17`))
    s.line(drops, '#eaf3f4', 1.7, 'opacity=".6"')
  },
  tailor: onTable((s) => {
    shadow(s, 0, 96)
    s.path('M-104-4Q-60-22-20-10T60-14 104-6L96 6H-98z', s.one([paint.blue, paint.coral, paint.teal]))
    s.path('M-66-10V-22H60V-10z', '#1d2f5c')
    s.path('M30-22V-64H-40V-44H-56V-86H44Q60-86 60-70V-22z', '#1d2f5c')
    // The needle sits in the middle of the machine's head, which reaches from -56 to -40, and the
    // red thread below ends at the same x.
    s.line('M-48-44V-16', '#dfe6ee', 4)
    s.disc(68, -62, 17, '#2f4680')
    s.disc(68, -62, 7, paint.sun)
    s.line('M-30-74H28', paint.sun, 4)
    s.box(4, -100, 15, 15, '#e2474f', 2)
    s.line('M11-92Q-30-112-48-84', '#e2474f', 1.8)
  }),
  watchmaker: onTable(
    (s) => {
      shadow(s, -16, 62)
      s.disc(-16, -44, 46, '#c98a2a')
      s.disc(-16, -44, 39, '#fffaf0')
      // The four hour marks end 35 units from the centre at -16, -44, which keeps them inside the
      // face of radius 39.
      s.line('M-16-44V-70M-16-44L2-34M-16-79v5M-16-14v5M-51-44h5M14-44h5', paint.navy, 4.4)
      // An arc that ends exactly where it starts draws nothing in SVG, so this one stops 0.1
      // beside its start and still looks like a closed ring.
      s.line('M-16-92a8 8 0 1 0 .1 0', '#c98a2a', 5)
      s.line('M46 0L100-48M54 4L102-40', '#8fa6b5', 4)
      s.line('M-96 0q-18-44 6-62t22 22', '#1d2f5c', 6)
      s.disc(-92, 0, 9, paint.coral)
      s.disc(64, -6, 9, '#c98a2a')
      s.disc(64, -6, 3, '#fffaf0')
    },
    ['#33406b', '#6b6fa3'],
  ),
  /** Borrowed from the neighbours, and returned. */
  props: onTable(
    (s) => {
      shadow(s, 0, 108)
      s.place(-74, 0, 1, () => {
        s.line('M0-4V-40M-18-2H18', '#8fa6b5', 6)
        s.disc(0, -70, 36, '#c9e9e2')
        s.line('M0-106a36 36 0 1 0 .1 0', '#3fa08c', 5)
        // Each blade is drawn from the hub outwards and turned about it, a third of a circle
        // apart. The white disc comes afterwards to hide the roots.
        for (const turn of [0, 120, 240])
          s.place(0, -70, 1, () => s.path('M0 0Q-18-12-9-30 10-34 0 0z', '#3fa08c'), turn)
        s.disc(0, -70, 6, '#ffffff')
      })
      s.box(-24, -66, 64, 62, '#a9683f', 5)
      s.box(-17, -58, 38, 40, '#bfe0ee', 6)
      s.disc(31, -50, 4, paint.cream)
      s.disc(31, -36, 4, paint.cream)
      s.line('M4-66L-12-96M8-66L30-98', '#8fa6b5', 3)
      s.place(80, 0, 1, () => {
        s.path('M-20-10Q-24-62-10-72H10Q24-62 20-10z', '#e2474f')
        s.box(-20, -12, 40, 12, '#b9c6d6', 3)
        s.box(-10, -88, 20, 18, '#b9c6d6', 4)
        s.disc(0, -40, 11, '#ffd27a')
        s.line('M20-58Q42-54 36-24L21-20', '#b9c6d6', 5)
      })
    },
    ['#f6dcb6', '#e8b98a'],
  ),
  /** The old coats of paint, left like the pages of a book. */
  layers(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#f6dcb0')
    // Each coat starts further in and is smaller than the one before, so a rim of the older coats
    // stays visible. Some values follow a written minus sign and must stay above zero: at inset 42
    // the tightest needs 0.22 of the width to exceed 25.2, a sheet wider than about 115.
    for (const [inset, tone] of [
      [0, '#8fcdb2'],
      [22, '#7fb0dc'],
      [42, '#efe6d8'],
    ] as const)
      s.path(
        d`M${w * 0.24 + inset} ${h * 0.28 + inset}l${w * 0.16 - inset * 0.3} -26 ${w * 0.2 - inset * 0.5} 18 ${w * 0.14 - inset * 0.4} ${h * 0.2 - inset * 0.2}-10 ${h * 0.24 - inset * 0.6}-${w * 0.2 - inset * 0.4} ${h * 0.12 - inset * 0.4}-${w * 0.22 - inset * 0.6}-${h * 0.08}z`,
        tone,
      )
    s.box(w * 0.74, h * 0.06, w * 0.2, h * 0.5, '#2f8f7a', 3)
    for (let y = h * 0.09; y < h * 0.53; y += 12) s.line(d`M${w * 0.76} ${y}H${w * 0.92}`, '#1f6f60', 4)
    s.box(w * 0.64, h * 0.78, 46, 17, '#c98a2a', 3)
    s.line(d`M${w * 0.64 + 8} ${h * 0.78 + 8.5}h30`, '#fff1d0', 3)
    s.line(d`M${w * 0.08} 0q-9 70 8 110t-10 90`, '#d9b888', 2.4)
  },
  /** Three days, and neither will call it a draw. */
  chess: onTable(
    (s) => {
      s.path('M-112 6L-84-64H84L112 6z', '#e8c189')
      s.line(
        'M-90-48H90M-95-34H95M-100-20H100M-106-6H106M-56-64L-74 6M-28-64L-37 6M0-64V6M28-64L37 6M56-64L74 6',
        '#8a5535',
        2,
      )
      // Each piece is two flattened discs; the darker one, 4 units lower, shows as its thickness.
      for (const [x, y, tone] of [
        [-56, -50, paint.navy],
        [-28, -50, paint.navy],
        [2, -36, paint.navy],
        [34, -20, '#d8404f'],
        [-66, -6, '#d8404f'],
        [0, -8, '#d8404f'],
      ] as const) {
        s.disc(x, y + 4, 14.6, '#a9683f', 9)
        s.disc(x, y, 14.6, '#fff1d9', 9)
        s.line(d`M${x - 6} ${y}h12M${x} ${y - 4}v8`, tone, 2.6)
      }
      s.box(98, -74, 24, 32, '#ffffffdd', 3)
      s.box(100, -62, 20, 18, '#c98a3f', 3)
    },
    ['#cfeee2', '#8fcdb2'],
    ['#8f9aa8', '#6b7788'],
  ),
  /** One man with leeks takes the second beat. */
  dance(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.74
    // Picked once and handed to the houses and the street, so that all of them stand in the same
    // light as the sky.
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, ground, s.fade(light.sky))
    for (let x = -12; x < w; x += 92) house(s, x, ground, 88, h * s.chance(0.5, 0.62), light)
    street(s, light, ground)
    const steps = [
      { arms: 'M-7-33L-22-50M7-33L22-50', legs: 'M-3-16L-14 0M3-16L10 0', shirt: paint.navy, long: true },
      { arms: 'M-7-33L-24-34M7-33L18-54', legs: 'M-3-16L-9 0M3-16L18-8', shirt: '#ffffff' },
      { arms: 'M-7-33L-18-54M7-33L24-34', legs: 'M-3-16L-16-6M3-16L8 0', shirt: paint.coral, long: true },
    ]
    steps.forEach((step, i) => person(s, w * (0.24 + i * 0.26), h * 0.95, 2, step))
    // The leek belongs to the second dancer, whose right hand at 18, -54 lands at 36, -108 with
    // scale 2. The leaves start 10 higher and overlap the stem of 12; both parts share the same
    // turn. A new pose or scale for that step needs new offsets here.
    s.place(w * 0.5 + 36, h * 0.95 - 108, 1, () => s.line('M0 0V-12', '#ffffff', 7), 20)
    s.place(w * 0.5 + 36, h * 0.95 - 118, 1, () => s.line('M0 0L-6-30M0 0L6-32', paint.leaf, 6), 20)
  },
  /** The kiosk by the stairs. */
  shop(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.one(plaster))
    s.box(0, h * 0.86, w, h, s.fade(['#d8c4b2', '#b9a28f']))
    s.box(w * 0.16, h * 0.2, w * 0.68, h * 0.66, '#7b4a2c', 4)
    s.box(w * 0.19, h * 0.3, w * 0.62, h * 0.36, '#ffe9b8', 2)
    // Goods are 26 high and start 16 to 26 above the shelf, so their feet end up to 10 below its
    // upper edge. The second, thicker board is drawn after them to tuck those feet away.
    for (const y of [0.42, 0.54]) {
      s.box(w * 0.19, h * y, w * 0.62, 5, '#a9683f')
      for (let x = w * 0.21; x < w * 0.78; x += 17)
        s.box(x, h * y - s.chance(16, 26), 12, 26, s.one(bright), 2)
      s.box(w * 0.19, h * y, w * 0.62, 7, '#a9683f')
    }
    for (let i = 0; i < 8; i++)
      s.path(
        d`M${w * (0.14 + i * 0.09)} ${h * 0.17}h${w * 0.09}v22a${w * 0.045} 10 0 0 1 ${-w * 0.09} 0z`,
        i % 2 ? '#ffffff' : paint.leaf,
      )
    // The seller comes before the counter, which then covers the lower body. The customer and the
    // cat follow later and stand in front.
    person(s, w * 0.46, h * 0.74, 2, { shirt: paint.blue, legs: '', arms: 'M-7-33L-16-20M7-33L16-20' })
    s.box(w * 0.13, h * 0.66, w * 0.74, 13, '#d99a63', 3)
    s.box(w * 0.16, h * 0.7, w * 0.68, h * 0.16, '#a9683f')
    person(s, w * 0.8, h * 0.96, 2, { shirt: paint.cream, hair: '#d9d9e0', arms: 'M-7-33L-20-34M7-33L11-17' })
    cat(s, w * 0.22, h * 0.95, 0.9)
  },
}
