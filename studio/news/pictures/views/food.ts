import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, shadow } from './figures.ts'

const steam = (s: Sheet, x: number, y: number) =>
  s.line(
    d`M${x - 20} ${y}q-8-10 0-20t0-20M${x + 2} ${y - 4}q-8-10 0-20t0-20M${x + 24} ${y}q-8-10 0-20t0-20`,
    '#ffffff',
    5,
    'opacity=".7"',
  )

function plate(s: Sheet, width: number) {
  shadow(s, 0, width)
  s.disc(0, -6, width, '#ffffff', width * 0.2)
  s.disc(0, -8, width * 0.78, '#e6eef5', width * 0.14)
}

export const foodViews = {
  fish: onTable((s) => {
    plate(s, 104)
    s.path('M-74-12Q-30-52 34-22L72-40Q64-14 74 4L34-10Q-30 12-74-12z', '#8fa6b5')
    s.path('M-74-12Q-30-52 34-22 20-14-20-12T-74-12z', '#b9cad4')
    s.line('M-30-32L-20-8M-8-34L2-8M14-30L22-10', '#ffffff', 3, 'opacity=".8"')
    s.disc(-56, -18, 3.6, paint.navy)
    for (const [x, y, turn] of [
      [-24, -36, 20],
      [0, -40, -16],
      [22, -32, 40],
      [-8, -28, 70],
    ] as const)
      s.place(x, y, 1, () => s.path('M-16 0Q0-5 16 0 0 5-16 0z', paint.leaf), turn)
    steam(s, 0, -58)
  }),
  wok: onTable((s) => {
    s.path('M-34 6Q-52-20-22-34-26-14-10-18-16-44 8-54 4-30 20-30 20-18 30-34 50-14 32 6z', '#ff9d3f')
    s.path('M-16 6Q-24-12-4-22 0-8 10-20 22-6 14 6z', paint.sun)
    s.path('M-92-66H92Q74-16 0-16T-92-66z', '#2f3a55')
    s.line('M90-64L148-88', '#8a5535', 11)
    s.disc(0, -66, 88, '#ffe9a8', 13)
    s.times(46, () =>
      s.disc(
        s.chance(-72, 72),
        -70 + s.chance(-7, 5),
        s.chance(2.6, 4.6),
        s.one(['#ffffff', '#ffffff', paint.sun, paint.leaf, '#ff9d6b']),
      ),
    )
    s.times(12, () =>
      s.disc(s.chance(-50, 50), s.chance(-118, -86), 3.4, s.one(['#ffffff', paint.sun, paint.leaf])),
    )
  }),
  cake: onTable((s) => {
    plate(s, 92)
    s.path('M-62-10V-58H62V-10Q0 4-62-10z', '#ffd9b0')
    s.path(
      'M-64-58Q0-76 64-58V-42Q54-28 46-42 36-24 26-40 14-22 2-40-12-22-22-40-34-26-44-42-54-28-64-44z',
      '#ffffff',
    )
    s.disc(0, -60, 62, '#fff6f2', 10)
    for (const x of [-36, -12, 12, 36]) {
      s.disc(x, -68, 8, '#e2474f')
      s.line(d`M${x} ${-76}l3-5`, paint.leaf, 3)
    }
    s.line('M0-76V-104', paint.blue, 5)
    s.path('M0-120Q7-110 0-104-7-110 0-120z', paint.sun)
  }),
  /** Six of twenty-six. */
  teas: onTable(
    (s) => {
      const flavours = ['#d9a06b', '#f2b6c1', '#9fd6a8', '#c9a0dc', '#f5c76a', '#b07a4c']
      flavours.forEach((tea, i) => {
        const x = -100 + i * 40
        s.place(x, i % 2 ? 0 : -9, 1, () => {
          s.disc(0, 1, 17, '#00000022', 3)
          s.line('M4-62L10-92', paint.coral, 5)
          s.path('M-17-62H17L12 0H-12z', '#ffffffcc')
          s.path('M-15-46H15L12 0H-12z', tea)
          s.path('M-19-62Q0-80 19-62z', '#ffffffdd')
          for (const [bx, by] of [
            [-7, -5],
            [0, -8],
            [7, -5],
            [-3, -14],
            [5, -15],
          ] as const)
            s.disc(bx, by, 3, '#3a2a33')
        })
      })
    },
    ['#ffe1e6', '#f7b9c6'],
  ),
  /** Four hours on the fire, and every bone picked out. */
  porridge: onTable((s) => {
    shadow(s, 0, 92)
    s.path('M-84-74H84L76-8Q74 0 64 0H-64Q-74 0-76-8z', '#8fa6b5')
    s.line('M-84-56h-20M84-56h20', '#5c7488', 12)
    s.disc(0, -74, 84, '#fff8ec', 15)
    for (const [x, y, tone] of [
      [-40, -76, '#ff9d7a'],
      [-8, -80, paint.leaf],
      [28, -72, '#ff9d7a'],
      [48, -78, paint.leaf],
      [-24, -69, paint.leaf],
    ] as const)
      s.disc(x, y, 7, tone, 4)
    s.line('M20-76L62-142', '#8a5535', 8)
    steam(s, -34, -96)
  }),
  /** Both shops have half the name. */
  sweets: onTable((s) => {
    for (const [x, tone] of [
      [-60, '#8f2f3a'],
      [60, '#c98a3f'],
    ] as const) {
      shadow(s, x, 42)
      s.path(d`M${x - 48}-44H${x + 48}Q${x + 38} 0 ${x} 0T${x - 48}-44z`, x < 0 ? paint.blue : paint.coral)
      s.disc(x, -44, 48, '#ffffff', 12)
      s.disc(x, -44, 41, tone, 9)
      s.times(6, () => s.disc(x + s.chance(-26, 26), -45 + s.chance(-4, 3), 5, '#fff6e6', 3.6))
      steam(s, x, -62)
    }
  }),
  coconut: onTable(
    (s) => {
      shadow(s, 0, 74)
      s.path('M-66-40Q-70-4-26 0H26Q70-4 66-40 60-84 0-88T-66-40z', '#4fae5c')
      s.path('M-66-40Q-60-84 0-88T66-40Q40-60 0-60T-66-40z', '#79cf7c')
      s.disc(0, -80, 30, '#fff6e6', 9)
      s.disc(0, -80, 22, '#cfeaf0', 6)
      s.line('M6-80L26-128 44-132', paint.coral, 6, 'stroke-linejoin="round"')
      s.path('M74 0Q70-34 98-36T124 0z', '#8a5535')
      s.disc(99, -16, 20, '#fffaf0', 15)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  seafood: onTable((s) => {
    plate(s, 92)
    for (const [x, turn] of [
      [-44, -14],
      [-12, 8],
      [20, -6],
    ] as const)
      s.place(
        x,
        -18,
        1,
        () => {
          s.line('M-16 4Q-18-26 10-24', '#ff7a5c', 13)
          s.line('M-17-4l10-4M-14-15l10 0M-4-22l2 8', '#ffc2ae', 2.6)
          s.path('M-22 6l-7 10 16-3z', '#e2553f')
        },
        turn,
      )
    s.path('M40-20q-4-24 20-22t22 22-22 10-20-10z', '#e2553f')
    s.line('M42-28L34-42M80-28L88-42', '#e2553f', 6)
    s.place(-92, 4, 1, () => {
      s.path('M-20-74H20L16 0H-16z', s.fade(['#ffe9a8', '#f5b52e']))
      s.path('M-22-74Q-20-90-6-84 4-96 14-84 26-84 22-70 0-64-22-74z', '#ffffff')
    })
  }),
  /** Children help themselves. */
  ladles: onTable((s) => {
    for (const [x, fill] of [
      [-76, '#8fd05c'],
      [0, '#ffb35c'],
      [76, '#ff8f7a'],
    ] as const) {
      shadow(s, x, 34)
      s.path(d`M${x - 34}-34H${x + 34}L${x + 28} 0H${x - 28}z`, '#c3d0da')
      s.disc(x, -34, 34, fill, 8)
      s.times(9, () => s.disc(x + s.chance(-24, 24), -36 + s.chance(-4, 3), 4.4, '#ffffff55'))
    }
    for (const [x, size] of [
      [-76, 0.7],
      [0, 1],
      [76, 1.3],
    ] as const)
      s.place(x, -60, size, () => {
        s.line('M0 0V-50q0-9 9-7', '#8fa6b5', 5)
        s.path('M-15-2H15Q13 16 0 16T-15-2z', '#a9bccb')
      })
  }),
}

/** One kind of fruit, as it lies on a market table. */
const heap = (fruit: (s: Sheet) => void, wall: string[]) =>
  onTable((s) => {
    shadow(s, 0, 100)
    for (const [row, count] of [
      [0, 5],
      [1, 4],
      [2, 3],
    ] as const)
      s.times(count, (i) =>
        s.place((i - (count - 1) / 2) * 43, -20 - row * 34, 1, () => fruit(s), s.chance(-14, 14)),
      )
  }, wall)

const leaf = (s: Sheet) => s.path('M2-20Q18-36 32-24 20-12 2-20z', paint.leaf)

export const orchardViews = {
  mangoes: heap(
    (s) => {
      s.path('M-20 6Q-26-22 2-23T22 2Q14 22-4 20T-20 6z', '#ffb52e')
      s.path('M-20 6Q-26-22 2-23-10-4-4 20-16 18-20 6z', '#ff7f4a', 'opacity=".5"')
      s.line('M2-23L4-29', '#7b5744', 4)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  lemons: heap(
    (s) => {
      s.path('M-27 0Q-20-19 0-19T22-5L28 0 22 5Q16 19 0 19T-27 0z', '#ffdc3d')
      s.disc(-6, -7, 6, '#ffffff66', 4)
      if (s.chance() < 0.4) leaf(s)
    },
    ['#bfe3fb', '#7cb8ea'],
  ),
  coconuts: heap(
    (s) => {
      s.disc(0, 0, 21, '#8a5535')
      s.line('M-14-9q9-6 20-5M-17 3q14-6 30-2M-12 12q11-4 22 0', '#6b3f2c', 2.6)
      s.line('M-3-10v.1M5-10v.1M1-3v.1', '#3a2218', 4.4)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  /** With soy sauce, and a little chilli salt. */
  slices: onTable((s) => {
    shadow(s, -30, 70)
    s.disc(-30, -6, 74, '#ffffff', 14)
    for (let i = 0; i < 7; i++)
      s.place(
        -76 + i * 15,
        -12 - (i % 2) * 7,
        1,
        () => {
          s.box(-7, -46, 14, 48, i % 2 ? '#ffc23d' : '#ffb02e', 6)
          s.box(-7, -46, 5, 48, '#8fc46a', 3)
        },
        -24 + i * 8,
      )
    shadow(s, 82, 30)
    s.path('M48-30H116Q110 0 82 0T48-30z', '#ffffff')
    s.disc(82, -30, 34, '#3a2218', 8)
    s.disc(74, -32, 9, '#ffffff55', 2.4)
    s.disc(92, -29, 4, '#e2474f', 2.4)
  }),
  lychees: heap(
    (s) => {
      s.disc(0, 0, 20, '#d8404f')
      s.line('M-10-9v.1M0-13v.1M10-8v.1M-14 2v.1M-4-2v.1M7 2v.1M-8 12v.1M3 12v.1M14 6v.1', '#a8283a', 4)
      if (s.chance() < 0.5) leaf(s)
    },
    ['#fff1d9', '#f7d39c'],
  ),
  pineapples: onTable(
    (s) => {
      s.times(3, (i) => {
        const x = (i - 1) * 74
        shadow(s, x, 32)
        for (const turn of [-38, -18, 0, 18, 38])
          s.place(x, -62, 1, () => s.path('M-6 0Q-9-24 0-44 9-24 6 0z', turn ? '#2f9a6a' : '#3fb57d'), turn)
        s.box(x - 30, -66, 60, 66, '#f0a52e', 5)
        s.line(
          d`M${x - 28}-50L${x + 14}-4M${x - 16}-64L${x + 28}-16M${x + 28}-50L${x - 14}-4M${x + 16}-64L${x - 28}-16`,
          '#c9781f',
          3,
        )
      })
    },
    ['#ffe3b0', '#ffb98a'],
  ),
  /** The plants, with their heavy bunches. */
  bananas(s: Sheet) {
    const light = s.light(['dawn', 'day'])
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(light.sky))
    s.disc(w * 0.7, h * 0.3, 130, s.glow(light.sun, 0.8))
    s.path(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.64} ${w} ${h * 0.74}V${h}H0z`, s.fade(['#5fb56f', '#2f8a5c']))
    const count = s.wide ? 3 : 2
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * 0.96, 1.35, () => {
        s.path('M-9 0L-6-116H6L9 0z', '#9fbf6a')
        for (const turn of [-104, -64, -26, 14, 52, 96])
          s.place(
            0,
            -114,
            1,
            () => {
              s.path('M0 0Q-17-36 0-76 17-36 0 0z', turn % 4 ? '#2f9a5f' : '#49b573')
              s.line('M0-4V-70', '#a8dc9a', 2)
            },
            turn,
          )
        s.line('M4-108Q30-106 30-78', '#6f8f3f', 5)
        for (const [row, size] of [
          [0, 1],
          [1, 0.9],
          [2, 0.74],
        ] as const)
          for (const side of [-1, -0.4, 0.4, 1])
            s.place(30, -78 + row * 19, size, () =>
              s.line(d`M0 0Q${side * 22} 2 ${side * 21}-15`, i % 2 ? '#ffd23f' : '#d6dd4a', 8),
            )
        s.path('M24-22Q30-2 36-22z', '#8f3f6f')
      }),
    )
  },
  /** Its own fruit stall, seen from close by. */
  bunches: onTable(
    (s) => {
      for (const [x, y, size] of [
        [-64, -2, 1],
        [66, -2, 1],
        [0, 0, 1.25],
      ] as const)
        s.place(x, y, size, () => {
          shadow(s, 0, 40)
          for (const [bend, tone] of [
            [-44, '#f2b92e'],
            [44, '#f2b92e'],
            [-24, '#ffcf3d'],
            [24, '#ffcf3d'],
            [0, '#ffdc5c'],
          ] as const)
            s.line(d`M0-70Q${bend * 1.5}-44 ${bend} -9`, tone, 17)
          s.line('M0-70V-82', '#8a6a2f', 9)
        })
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Half the audience asks for the dog. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.path(d`M0 ${h * 0.7}Q${w / 2} ${h * 0.62} ${w} ${h * 0.7}V${h}H0z`, s.fade(['#7cc66a', '#3f9a5f']))
    s.disc(w * 0.18, h * 0.2, 110, '#2a9a6c')
    s.disc(w * 0.48, h * 0.06, 100, '#35ab78')
    s.times(16, () => s.disc(w * s.chance(0.02, 0.56), h * s.chance(0.1, 0.44), 8, '#e2474f'))
    s.place(w * 0.52, h * 0.94, 2.1, () => {
      s.disc(0, 1, 32, '#00000022', 4)
      s.line('M24-12Q44-16 40-36', '#e8a94a', 8)
      s.path('M-22 0Q-26-40 0-42T26 0z', '#f0b658')
      s.line('M-10 0V-16M10 0V-16', '#fff1d0', 8)
      s.disc(-2, -52, 17, '#f0b658', 15)
      s.path('M-16-60L-24-78-6-66zM10-64Q26-66 24-46L14-54z', '#c9853a')
      s.disc(-2, -46, 8, '#fff1d0', 6)
      s.disc(-2, -49, 3, paint.navy, 2.2)
      s.disc(-9, -56, 2, paint.navy)
      s.disc(5, -56, 2, paint.navy)
      s.path('M-3-42Q0-34 3-42z', '#f2587a')
    })
    s.place(w * 0.84, h * 0.95, 1.4, () => {
      s.box(-34, -36, 68, 36, '#c98452', 3)
      s.times(7, (i) => s.disc(-26 + i * 9, -38 - (i % 2) * 5, 7, '#e2474f'))
    })
  },
}
