import { cat } from '../interiors.ts'
import { openSea } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { backdrop } from '../street.ts'
import { person } from './figures.ts'

/** Seen from behind. */
function car(s: Sheet, x: number, y: number, size: number, color: string) {
  s.place(x, y, size, () => {
    s.disc(0, 2, 30, '#00000033', 4)
    s.path('M-26 0V-16L-17-36H17L26-16V0z', color)
    s.path('M-14-32H14L20-18H-20z', '#bfe0ee')
    s.box(-24, -12, 10, 6, '#ff5a4c', 2)
    s.box(14, -12, 10, 6, '#ff5a4c', 2)
    s.box(-22, -2, 9, 7, paint.navy, 2)
    s.box(13, -2, 9, 7, paint.navy, 2)
  })
}

export const roadViews = {
  /** Two hundred cars, and the gap between them. */
  ambulance(s: Sheet) {
    const { width: w, height: h } = s
    const horizon = h * 0.36
    backdrop(s, ['golden', 'dusk'], horizon)
    s.box(0, horizon, w, h, '#8d9a6f')
    s.path(d`M${w * 0.46} ${horizon}H${w * 0.54}L${w * 1.06} ${h}H${w * -0.06}z`, '#566079')
    for (let row = 0; row < 6; row++) {
      const near = (row / 5) ** 1.5
      const [y, size] = [horizon + 14 + near * (h * 0.6), 0.3 + near * 1.35]
      for (const side of [-1, 1])
        car(s, w * 0.5 + side * (w * 0.05 + near * w * 0.31), y, size, s.one([...bright, paint.cream]))
    }
    s.place(w * 0.5, h * 0.8, 1.55, () => {
      s.disc(0, 2, 36, '#00000033', 5)
      s.box(-31, -66, 62, 64, '#ffffff', 6)
      s.box(-31, -24, 62, 8, paint.coral)
      s.box(-24, -58, 22, 22, '#bfe0ee', 2)
      s.box(2, -58, 22, 22, '#bfe0ee', 2)
      s.path('M-4-34h8v8h8v8H4v8h-8v-8h-8v-8h8z', '#e2474f')
      s.disc(-14, -70, 34, s.glow('#4fa5ff', 1))
      s.box(-21, -74, 14, 9, '#2f7de1', 3)
      s.disc(14, -70, 34, s.glow('#ff5a4c', 1))
      s.box(7, -74, 14, 9, '#ff5a4c', 3)
    })
  },
  /** Fifteen degrees, so that people face what comes. */
  crossing(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.44
    backdrop(s, ['day', 'dawn'], ground)
    s.box(0, ground, w, h, s.fade(['#f1e3d0', '#e3cfba']))
    s.box(0, h * 0.54, w, h * 0.36, '#566079')
    for (let i = 0; i < 8; i++) {
      const x = w * 0.2 + i * w * 0.075
      s.path(d`M${x} ${h * 0.55}h${w * 0.04}l${w * 0.05} ${h * 0.34}h${-w * 0.045}z`, '#ffffff')
    }
    person(s, w * 0.36, h * 0.74, 1.8, {
      long: true,
      arms: 'M-7-33L-12-18M7-33L14-20',
      legs: 'M-3-16L-9 0M3-16L9-1',
    })
    person(s, w * 0.5, h * 0.84, 1.9, {
      hair: '#b9bcc9',
      arms: 'M-7-33L-12-18M7-33L16-18',
      legs: 'M-3-16L-8 0M3-16L8 0',
    })
    person(s, w * 0.62, h * 0.72, 1.3, { legs: 'M-3-16L-9 0M3-16L9 0' })
    person(s, w * 0.88, h * 0.98, 2.2, { shirt: '#2f5f9c', hat: '#1d2f5c', arms: 'M-7-33L-24-40M7-33L12-54' })
    s.place(w * 0.07, h * 0.74, 1.3, () => {
      s.disc(0, 2, 40, '#00000033', 4)
      s.path('M-44 0V-16L-24-18-12-34H22L34-16 42-12V0z', paint.coral)
      s.path('M-8-30H4V-18H-17zM8-30H19L29-18H8z', '#bfe0ee')
      s.disc(-24, 0, 8, paint.navy)
      s.disc(25, 0, 8, paint.navy)
    })
  },
  works(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.56
    backdrop(s, ['night'], ground)
    s.box(0, ground, w, h, s.fade(['#3d4663', '#262d47']))
    s.path(d`M${w * 0.3} ${h * 0.78}L${w * 0.38} ${h * 0.68}H${w * 0.74}L${w * 0.8} ${h * 0.78}z`, '#151a2e')
    s.line(d`M${w * 0.32} ${h * 0.76}H${w * 0.78}`, paint.blue, 11)
    s.place(w * 0.86, h * 0.78, 1.3, () => {
      s.path('M-6-116L-150-20H40z', s.fade(['#fff3c4', '#fff3c400']), 'opacity=".5"')
      s.line('M0 0V-110', '#8fa6b5', 5)
      s.box(-24, -122, 38, 15, '#fffbe0', 3)
    })
    for (const [x, arms] of [
      [0.42, 'M-7-33L10-18M7-33L16-20'],
      [0.62, 'M-7-33L-18-22M7-33L12-18'],
    ] as const)
      person(s, w * x, h * 0.7, 1.7, { shirt: '#ff9d2e', hat: paint.sun, arms })
    for (const x of [0.1, 0.24, 0.4, 0.56, 0.72])
      s.place(w * x, h * 0.96, 1.2, () => {
        s.path('M-5-42H5L14-4H-14z', '#ff7a3d')
        s.path('M-9-26H9L12-15H-12z', '#ffffff')
        s.box(-18, -5, 36, 6, '#ff7a3d', 2)
      })
  },
  /** A station whose youngest chief is afraid of the dark. */
  engine(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.78
    backdrop(s, ['dusk', 'dawn'], ground)
    s.box(w * 0.08, h * 0.14, w * 0.84, ground - h * 0.14, '#f7e3d0', 4)
    s.box(w * 0.14, h * 0.24, w * 0.72, ground - h * 0.24, '#33406b', 3)
    s.box(0, ground, w, h, s.fade(['#d8c4b2', '#b9a28f']))
    s.place(w * 0.5, h * 0.92, s.wide ? 1.5 : 1.25, () => {
      s.disc(0, 2, 104, '#00000026', 6)
      s.box(-96, -74, 132, 66, '#e2383f', 5)
      s.path('M36-8V-74H72Q90-74 94-44V-8z', '#e2383f')
      s.path('M46-66H70Q80-66 83-42H46z', '#bfe0ee')
      s.box(-96, -36, 190, 9, '#ffffff')
      s.box(-84, -66, 34, 22, '#b9c6d6', 2)
      s.box(-42, -66, 34, 22, '#b9c6d6', 2)
      s.line(
        'M-92-84H60M-92-92H60M-80-92v8M-60-92v8M-40-92v8M-20-92v8M0-92v8M20-92v8M40-92v8',
        '#dfe6ee',
        3.4,
      )
      s.box(62, -84, 20, 10, paint.blue, 3)
      for (const x of [-60, 58]) {
        s.disc(x, -6, 16, paint.navy)
        s.disc(x, -6, 7, '#b9c6d6')
      }
    })
  },
}

export const metroViews = {
  /** The fourth carriage: please whisper. */
  inside(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#eef4f8', '#cfdde6']))
    s.box(0, h * 0.14, w, h * 0.34, '#8fa6b5')
    for (let x = 12; x < w; x += 118) {
      s.box(x, h * 0.16, 104, h * 0.3, s.fade(['#7cc6f6', '#d9f3fb']), 8)
      s.path(d`M${x} ${h * 0.42}q26-20 52-4t52-2v${h * 0.04}H${x}z`, '#4fae9c')
    }
    s.box(0, h * 0.6, w, h * 0.16, paint.teal, 6)
    s.box(0, h * 0.76, w, h, s.fade(['#dfe6ec', '#b9c6d0']))
    const count = s.wide ? 4 : 3
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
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

export const skylineViews = {
  /** Green, blue, and a line of silver. */
  lookout(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h * 0.3, s.fade(['#4fa5e8', '#d9f3fb']))
    s.box(0, h * 0.28, w, 11, '#ffffff')
    s.box(0, h * 0.31, w, h * 0.26, s.fade(['#1263ad', '#1f83cf']))
    s.path(d`M0 ${h * 0.56}Q${w / 2} ${h * 0.49} ${w} ${h * 0.57}V${h}H0z`, s.fade(['#3fc9bf', '#8fe6cf']))
    for (let x = -4; x < w; x += 25)
      s.box(x, h * s.chance(0.72, 0.84), 21, h, s.one(['#f2d9c4', '#dfe8f2', '#c9d9e6', '#ffe3b8']), 2)
    for (const x of [0.02, 0.34, 0.66, 0.98]) s.line(d`M${w * x} 0V${h}`, '#33406b', 11)
    s.box(0, h * 0.92, w, h, '#33406b')
    s.line(d`M0 ${h * 0.7}H${w}`, '#dfe6ee', 6)
    person(s, w * 0.46, h * 0.98, 2.6, {
      away: true,
      shirt: paint.coral,
      long: true,
      arms: 'M-7-33L-11-17M7-33L18-46',
    })
    person(s, w * 0.6, h * 0.98, 1.8, { shirt: paint.sun })
  },
}

export const rainViews = {
  /** The villain holds it over the dog. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#33475f', '#6f8ba0']))
    s.path(d`M0 ${h * 0.16}Q${w / 2} ${h * -0.06} ${w} ${h * 0.16}V0H0z`, '#22324a')
    s.box(0, h * 0.8, w, h, s.fade(['#5c7488', '#3f566b']))
    person(s, w * 0.38, h * 0.93, 2.6, {
      shirt: '#2a2230',
      hat: '#1d1826',
      arms: 'M-7-33L-12-18M7-33L26-36',
      legs: 'M-4 0V-17M4 0V-17',
    })
    s.place(w * 0.62, h * 0.93, 1.7, () => {
      s.disc(0, 1, 24, '#00000033', 3)
      s.line('M18-8Q34-14 30-28', '#d9a54a', 6)
      s.path('M-17 0Q-20-30 0-32T20 0z', '#e8b458')
      s.disc(-3, -40, 13, '#e8b458')
      s.path('M-14-46L-19-58-6-50zM5-50L17-56 14-42z', '#c9853a')
      s.disc(-8, -42, 1.8, paint.navy)
      s.disc(3, -42, 1.8, paint.navy)
      s.disc(-3, -37, 2.4, paint.navy, 1.8)
    })
    s.place(w * 0.6, h * 0.62, 1.5, () => {
      s.line('M-26 34L0-26', '#c98a4a', 3.4)
      s.path('M-62-6Q-54-52 2-50T62 2Q48-10 36-2 22-14 8-4-8-16-22-6-38-18-62-6z', paint.coral)
    })
    let drops = ''
    s.times(64, () => (drops += d`M${s.chance(0, w)} ${s.chance(0, h)}l-4 17`))
    s.line(drops, '#eaf3f4', 1.7, 'opacity=".55"')
  },
  /** Nobody quite wet, nobody quite dry. */
  children(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#7f9ab0', '#c3d3da']))
    s.box(0, h * 0.8, w, h, s.fade(['#8fa8b8', '#5f7d91']))
    s.disc(w / 2, h * 0.96, 150, '#b9ccd6', 9)
    for (const [x, shirt] of [
      [-78, paint.coral],
      [-28, paint.teal],
      [26, paint.rose],
      [78, paint.blue],
    ] as const)
      person(s, w / 2 + x, h * 0.95, x === 26 ? 2.1 : 1.85, {
        shirt,
        long: x === -28,
        arms: x === 26 ? 'M-7-33L-11-17M7-33L5-52' : 'M-7-33L-11-17M7-33L11-17',
      })
    s.place(w / 2 + 4, h * 0.52, 1.75, () => {
      s.line('M12 24V-30', '#8a5535', 3.4)
      s.path('M-74 4Q-64-54 2-56T78 4Q62-8 46 2 30-10 14 0-4-12-20 0-38-12-74 4z', paint.sun)
      s.path('M2-56Q-14-44-20 0-38-12-74 4-64-54 2-56z', '#ffffff33')
    })
    let drops = ''
    s.times(60, () => (drops += d`M${s.chance(0, w)} ${s.chance(0, h)}l-4 17`))
    s.line(drops, '#ffffff', 1.7, 'opacity=".6"')
  },
  /** Six tonnes for one scene. */
  machine(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1d2650', '#4a5a94']))
    s.box(0, h * 0.84, w, h, '#1a2144')
    s.line(d`M${w * 0.3} ${h * 0.84}V${h * 0.1}H${w * 0.94}`, '#8fa6b5', 8, 'stroke-linejoin="round"')
    let drops = ''
    for (let x = w * 0.38; x < w * 0.94; x += 30) {
      s.path(d`M${x - 9} ${h * 0.14}h18l5 9h-28z`, '#dfe6ee')
      for (let i = 0; i < 7; i++) drops += d`M${x + s.chance(-19, 19)} ${h * s.chance(0.22, 0.8)}l-2 18`
    }
    s.disc(w * 0.68, h * 0.5, 140, s.glow('#ffe9b0', 0.6))
    person(s, w * 0.6, h * 0.9, 2.2, { shirt: paint.coral, long: true, arms: 'M-7-33L-11-17M7-33L18-30' })
    person(s, w * 0.76, h * 0.9, 2.3, { shirt: '#ffffff', arms: 'M-7-33L-18-30M7-33L11-17' })
    s.line(drops, '#eaf6ff', 2.4, 'opacity=".8"')
    s.place(w * 0.16, h * 0.94, 1.7, () => {
      s.line('M0-40L-20 0M0-40L20 0M0-40V0', '#8fa6b5', 4)
      s.box(-22, -66, 44, 28, '#0b1024', 4)
      s.path('M22-60L36-66V-38L22-44z', '#0b1024')
      s.disc(-9, -72, 10, '#2a3560')
      s.disc(11, -72, 10, '#2a3560')
    })
  },
}

export const stormViews = {
  /** Forty minutes in which the birds are silent. */
  eye(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#3d566e')
    for (let ring = 9; ring > 0; ring--) {
      const radius = ring * 34
      s.disc(w * 0.5, h * 0.46, radius * 1.35, ring % 2 ? '#8fa9ba' : '#6f8ca0', radius)
      s.line(
        d`M${w * 0.5 - radius * 1.3} ${h * 0.46}A${radius * 1.3} ${radius * 0.95} 0 0 1 ${w * 0.5} ${h * 0.46 - radius * 0.95}`,
        '#dfe9ee',
        5,
        'opacity=".55"',
      )
    }
    s.disc(w * 0.5, h * 0.46, 62, '#122a5c', 46)
    s.times(16, () =>
      s.disc(w * 0.5 + s.chance(-44, 44), h * 0.46 + s.chance(-30, 30), s.chance(0.8, 1.9), '#ffffff'),
    )
    s.path(d`M${w * 0.14} ${h}Q${w * 0.4} ${h * 0.84} ${w * 0.6} ${h * 0.9}T${w} ${h}z`, '#14253f')
    s.place(w * 0.5, h * 0.9, 0.8, () => {
      s.path('M-13 0L-8-70H8L13 0z', paint.cream)
      s.disc(0, -78, 46, s.glow('#ffe9a8', 1))
      s.disc(0, -78, 7, '#fff3c4')
    })
  },
  /** Tape or no tape. */
  window(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9cf', '#f2cfa8']))
    const [x, y, wide, high] = [w * 0.2, h * 0.08, w * 0.6, h * 0.7]
    s.box(x - 13, y - 13, wide + 26, high + 26, '#ffffff', 5)
    s.box(x, y, wide, high, s.fade(['#33475f', '#7f9ab0']))
    s.path(
      d`M${x} ${y + high}V${y + high * 0.8}q${wide * 0.25}-26 ${wide * 0.5} 0t${wide * 0.5} 0V${y + high}z`,
      '#3f6478',
    )
    s.line(
      d`M${x + wide * 0.72} ${y + high}Q${x + wide * 0.74} ${y + high * 0.6} ${x + wide * 0.5} ${y + high * 0.42}`,
      '#1d3a44',
      7,
    )
    for (const turn of [-80, -58, -36, -14])
      s.place(x + wide * 0.5, y + high * 0.42, 1, () => s.path('M0 0Q-9-24 0-56 9-24 0 0z', '#1d4a48'), turn)
    let drops = ''
    s.times(40, () => (drops += d`M${s.chance(x + 20, x + wide)} ${s.chance(y, y + high - 12)}l-17 9`))
    s.line(drops, '#eaf3f4', 2, 'opacity=".7"')
    s.line(d`M${x + wide / 2} ${y}V${y + high}`, '#ffffff', 12)
    s.line(
      d`M${x + 4} ${y + 4}L${x + wide / 2 - 9} ${y + high - 4}M${x + wide / 2 - 9} ${y + 4}L${x + 4} ${y + high - 4}`,
      '#f2d9a0',
      9,
      'opacity=".9"',
    )
    s.box(w * 0.1, h * 0.84, w * 0.8, 15, '#ffffff', 3)
    cat(s, w * 0.72, h * 0.85, 1.2)
  },
}
