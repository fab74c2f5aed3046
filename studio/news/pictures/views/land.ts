import { hills } from '../land.ts'
import { birds, palm, ridge } from '../nature.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

/** A forest at night: stems before a little light. */
function darkForest(s: Sheet) {
  const { width: w, height: h } = s
  s.box(0, 0, w, h, s.fade(['#0b2238', '#14463f', '#0c2f2c']))
  s.disc(w * 0.6, h * 0.2, 150, s.glow('#cfe9d2', 0.35))
  for (let x = s.chance(-10, 20); x < w; x += s.chance(40, 74)) s.box(x, 0, s.chance(9, 22), h, '#0a2424')
  s.path(d`M0 ${h * 0.8}Q${w * 0.3} ${h * 0.7} ${w * 0.6} ${h * 0.8}T${w} ${h * 0.76}V${h}H0z`, '#0a2a26')
}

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
  /** Crooked houses that have stood for two centuries. */
  village(s: Sheet) {
    const { light } = hills(s, ['golden', 'day', 'dawn'], 0.3)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.62}Q${w * 0.4} ${h * 0.42} ${w} ${h * 0.5}V${h}H0z`, s.fade(['#7cb86a', '#3f8a5c']))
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
      s.line(d`M${w * x + 27} ${h * y - 42}L${w * x + 33} ${h * y + 2}`, paint.navy, 2.6)
    }
  },
}

export const forestViews = {
  /** They had been there all along. */
  fireflies(s: Sheet) {
    darkForest(s)
    const { width: w, height: h } = s
    s.times(34, () => {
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
    s.line(d`M0 ${h * 0.77}Q${w / 2} ${h * 0.71} ${w} ${h * 0.79}`, '#5cb07a', 9)
    s.place(w * 0.48, h * 0.74, 1.7, () => {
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
    s.box(0, h * 0.2, w, h * 0.3, '#ffffff2a')
    for (const x of [0.04, 0.95]) palm(s, w * x, h * 1.1, h * 0.6, '#1f6f5c')
  },
  /** Twenty-four people around one trunk. */
  giant(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#bfe6c4', '#5fae84']))
    for (let x = 0; x < w; x += 54) s.box(x + s.chance(0, 20), 0, 13, h, '#4f9a76')
    s.disc(w * 0.5, -20, w * 0.42, '#2a8a62', h * 0.3)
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

export const coffeeViews = {
  cup: onTable(
    (s) => {
      shadow(s, 0, 74)
      s.disc(0, -5, 78, '#ffffff', 13)
      s.path('M-52-60H52Q46-6 14-4H-14Q-46-6-52-60z', s.one([paint.teal, paint.coral, '#ffffff']))
      s.disc(0, -60, 52, '#fff6e6', 13)
      s.disc(0, -60, 46, '#8a5535', 10)
      s.path('M0-53Q-24-58-15-66-6-70 0-63 6-70 15-66 24-58 0-53z', '#fff1d9')
      s.line('M52-50q26-2 20 20t-30 14', '#ffffff', 8)
      s.line('M-16-84q-8-9 0-18t0-18M6-88q-8-9 0-18t0-18', '#ffffff', 5, 'opacity=".7"')
      for (const [x, turn] of [
        [-96, 20],
        [-82, 70],
        [92, 40],
        [104, 110],
      ] as const)
        s.place(
          x,
          0,
          1,
          () => {
            s.disc(0, 0, 10, '#6b3f2c', 7)
            s.line('M-8 0q4-3 8 0t8 0', '#3a2218', 2)
          },
          turn,
        )
    },
    ['#f6dcb6', '#e0ad7c'],
  ),
  /** Around the fire, for the first pan. */
  roast: onTable(
    (s) => {
      s.path('M-44 6Q-62-18-30-36-32-16-16-20-20-44 6-52 2-30 18-32 20-18 34-36 58-14 42 6z', '#ff9d3f')
      s.path('M-20 6Q-28-12-6-22-2-8 10-20 24-6 16 6z', paint.sun)
      s.path('M-84-68H84L70-48H-70z', '#2f3a55')
      s.line('M82-62L140-74', '#8a5535', 11)
      s.disc(0, -68, 82, '#3f4d70', 14)
      s.times(40, () =>
        s.place(
          s.chance(-64, 64),
          -69 + s.chance(-8, 8),
          1,
          () => s.disc(0, 0, 7, s.one(['#8a5535', '#6b3f2c', '#a9683f']), 4.6),
          s.chance(0, 180),
        ),
      )
      s.line('M-20-94q-8-9 0-18t0-18M14-96q-8-9 0-18t0-18', '#ffffff', 5, 'opacity=".6"')
    },
    ['#4a3b6b', '#c96f5c'],
  ),
  /** One of the three is different. */
  tasting: onTable(
    (s) => {
      for (const [x, tone] of [
        [-78, '#8a5535'],
        [0, '#a9683f'],
        [78, '#8a5535'],
      ] as const) {
        shadow(s, x, 28)
        s.path(d`M${x - 30}-38H${x + 30}Q${x + 26} 0 ${x} 0T${x - 30}-38z`, '#ffffff')
        s.disc(x, -38, 30, tone, 8)
        s.line(d`M${x - 6}-54q-6-8 0-16t0-16M${x + 8}-54q-6-8 0-16t0-16`, '#ffffff', 4, 'opacity=".7"')
      }
      s.line('M14-42L58-104', '#8fa6b5', 5)
      s.disc(10, -40, 9, '#b9c6d6', 6)
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Why it costs three yuan more. */
  board: onTable((s) => {
    s.line('M-62 6L-46-136M62 6L46-136', '#a9683f', 9)
    s.box(-66, -144, 132, 122, '#a9683f', 4)
    s.box(-58, -136, 116, 106, '#2f4a44')
    s.line('M-46-118H-8M-46-100H-16M-46-82H-4M-46-64H-20', '#ffffff', 4.4, 'opacity=".9"')
    s.line('M20-118H44M28-100H44M20-82H44M30-64H44', '#ffd98a', 4.4)
    s.line('M-46-46H44', '#ff9d8a', 3)
    s.place(92, 4, 1, () => {
      shadow(s, 0, 22)
      s.path('M-22-40H22L15 0H-15z', '#ffffff')
      s.box(-20, -28, 40, 16, '#c98a4a')
      s.box(-24, -47, 48, 8, paint.coral, 3)
    })
  }),
}
