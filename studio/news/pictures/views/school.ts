import { openSea, sand } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { trees } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

/** A yard before the school's long wall. */
function yard(s: Sheet) {
  const { width: w, height: h } = s
  const light = s.light(['day', 'dawn'])
  const ground = h * 0.5
  s.box(0, 0, w, ground, s.fade(light.sky))
  s.box(w * 0.06, h * 0.16, w * 0.88, ground - h * 0.16, '#ffe6c4')
  s.box(w * 0.03, h * 0.12, w * 0.94, 18, paint.coral, 3)
  for (let x = w * 0.1; x < w * 0.88; x += 42) s.box(x, h * 0.26, 26, 34, '#5aa9d6', 2)
  trees(s, ground + 4, s.wide ? 6 : 4)
  s.box(0, ground, w, h, s.fade(['#f0a07f', '#dc7f66']))
}

export const schoolViews = {
  /** The first lesson is two hours of low tide. */
  beach(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn'], 0.36)
    sand(s, light, horizon + near * 0.16)
    const { width: w, height: h } = s
    person(s, w * 0.78, h * 0.74, 2, { shirt: paint.navy, long: true, arms: 'M-7-33L-22-48M7-33L12-18' })
    s.line(d`M${w * 0.78 - 44} ${h * 0.76}V${h * 0.28}`, '#ffffff', 7, 'stroke-linecap="butt"')
    s.line(
      d`M${w * 0.78 - 44} ${h * 0.76}V${h * 0.28}`,
      '#e2474f',
      7,
      'stroke-linecap="butt" stroke-dasharray="12 12"',
    )
    const count = s.wide ? 6 : 4
    s.times(count, (i) =>
      person(s, w * 0.09 + (w * 0.58 * i) / (count - 1), h * (i % 2 ? 0.96 : 0.82), 1.35, {
        long: i % 3 === 0,
        arms: i % 2 ? 'M-7-33L-11-17M7-33L13-52' : undefined,
      }),
    )
  },
  /** Nineteen games in fifteen minutes. */
  playground(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    s.place(w * 0.22, h * 0.9, 1, () => {
      for (let i = 0; i < 4; i++)
        s.line(
          d`M${-14 - (i % 2) * 17} ${-i * 17}h${28 + (i % 2) * 34}v-15h${-28 - (i % 2) * 34}z`,
          '#ffffff',
          3,
        )
    })
    person(s, w * 0.22, h * 0.82, 1.7, {
      arms: 'M-7-33L-20-40M7-33L20-40',
      legs: 'M-3-16L-3 0M3-16L12-8 6-2',
    })
    person(s, w * 0.46, h * 0.95, 1.7, { long: true, arms: 'M-7-33L-12-18M7-33L18-24' })
    s.line(d`M${w * 0.46 + 50} ${h * 0.95 - 22}a21 21 0 1 0 .1 0`, paint.sun, 5)
    person(s, w * 0.7, h * 0.8, 1.6, { arms: 'M-7-33L-18-48M7-33L18-48', legs: 'M-3-16L-12-4M3-16L12-4' })
    person(s, w * 0.88, h * 0.95, 1.7, { long: true, arms: 'M-7-33L-20-30M7-33L11-17' })
  },
  /** Two hundred and eighteen in a minute. */
  rope(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    const [x, y] = [w * 0.5, h * 0.88]
    s.disc(x, y + 8, 44, '#00000026', 6)
    s.line(
      d`M${x - 50} ${y - 92}Q${x - 104} ${y - 250} ${x} ${y - 246}T${x + 50} ${y - 92}`,
      '#ffffff',
      3,
      'opacity=".4"',
    )
    s.line(d`M${x - 50} ${y - 92}Q${x - 84} ${y + 18} ${x} ${y + 16}T${x + 50} ${y - 92}`, paint.sun, 5)
    person(s, x, y - 16, 2.9, {
      shirt: paint.teal,
      arms: 'M-7-33L-17-26M7-33L17-26',
      legs: 'M-3-16L-8-6-4 0M3-16L8-6 4 0',
    })
    person(s, w * 0.12, h * 0.93, 1.7, { arms: 'M-7-33L-15-50M7-33L15-50' })
    person(s, w * 0.88, h * 0.93, 1.7, { long: true, arms: 'M-7-33L-15-50M7-33L15-50' })
  },
  basketball(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    s.line(d`M${w * 0.88} ${h * 0.9}V${h * 0.14}`, paint.navy, 8)
    s.box(w * 0.88 - 54, h * 0.06, 66, 48, '#ffffff', 4)
    s.line(d`M${w * 0.88 - 62} ${h * 0.24}h40`, '#e2474f', 6)
    s.line(d`M${w * 0.88 - 60} ${h * 0.25}l7 26h24l7-26`, '#ffffff', 2.4)
    person(s, w * 0.52, h * 0.94, 2.9, { shirt: paint.coral, arms: 'M-7-33L-18-30M7-33L17-42' })
    person(s, w * 0.3, h * 0.95, 1.9, {
      shirt: paint.blue,
      long: true,
      arms: 'M-7-33L-16-26M7-33L20-30',
      legs: 'M-3-16L-12 0M3-16L12 0',
    })
    s.disc(w * 0.41, h * 0.74, 17, '#f0812e')
    s.line(d`M${w * 0.41 - 17} ${h * 0.74}h34M${w * 0.41} ${h * 0.74 - 17}v34`, '#a8521f', 2)
  },
  /** Eleven pupils, one cook, one headmaster. */
  band(s: Sheet) {
    const { light, horizon } = openSea(s, ['day', 'golden'], 0.44)
    const { width: w, height: h } = s
    s.box(0, h * 0.74, w, h, s.fade(['#c98f5c', '#9a6540']))
    for (let x = 0; x < w; x += 40) s.line(d`M${x} ${h * 0.74}V${h}`, '#00000018', 2.4)
    const count = s.wide ? 5 : 3
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      person(s, x, h * (i % 2 ? 0.96 : 0.9), 1.9, {
        shirt: '#ffffff',
        long: i % 2 === 0,
        arms: 'M-7-33L10-38M7-33L16-40',
        hat: paint.coral,
      })
      s.place(
        x + 10,
        h * (i % 2 ? 0.96 : 0.9) - 84,
        1,
        () => {
          s.line('M0 0H34', '#f2b92e', 6)
          s.path('M30-3L50-15V15L30 3z', '#ffcf3d')
          s.line('M10 3q-2 14 10 14t8-14', '#f2b92e', 4)
        },
        -14,
      )
    })
    s.disc(w * 0.5, horizon, 1, light.glint)
  },
  /** Somebody's way to school, in felt pen. */
  uniform: onTable(
    (s) => {
      s.place(0, 8, 1.2, () => {
        s.path('M-34-118L-14-128Q0-114 14-128L34-118 74-84 54-60 40-70V0H-40V-70L-54-60-74-84z', '#ffffff')
        s.path('M-14-128Q0-114 14-128L9-110H-9z', paint.blue)
        s.line('M-28-10Q-30-44 0-46T24-78 6-98', paint.coral, 4.4, 'stroke-dasharray="6 6"')
        s.path('M-34-14V-26L-27-33-20-26V-14z', paint.sun)
        s.disc(8, -46, 8, paint.leaf)
        s.line('M8-40V-32M-34-60q5-5 10 0t10 0M-34-52q5-5 10 0t10 0', paint.blue, 3)
        s.path('M-4-98H16V-106L6-113-4-106z', paint.rose)
      })
    },
    ['#bfe3fb', '#7cb8ea'],
  ),
  /** Nobody may write about marks here. */
  notes(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#cfe8df', '#a9d3c4']))
    const tones = ['#fff1a8', '#ffd0c4', '#cfe6ff', '#d9f2c4', '#f0d9ff']
    for (let row = 0; row < 4; row++)
      for (let i = 0; i < (s.wide ? 7 : 5); i++) {
        const x = (w * (i + 0.5)) / (s.wide ? 7 : 5)
        s.place(
          x,
          h * (0.12 + row * 0.18),
          1,
          () => {
            s.box(-22, -20, 44, 42, s.one(tones), 2)
            if (s.chance() < 0.3) s.line('M-9-3v.1M9-3v.1M-10 6Q0 15 10 6', paint.navy, 3.4)
            else s.line('M-14-9H13M-14 0H9M-14 9H2', '#5c6b85', 2.6)
          },
          s.chance(-8, 8),
        )
      }
    person(s, w * 0.3, h * 1.05, 2.5, { away: true, shirt: '#ffffff', arms: 'M-7-33L-11-17M7-33L17-50' })
    person(s, w * 0.68, h * 1.05, 2.4, { away: true, shirt: '#ffffff', long: true })
  },
  /** Forty minutes, and no homework. */
  nap(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#5f78b8', '#8fa3d6']))
    s.path(d`M${w * 0.14} ${h * 0.06}H${w * 0.86}V${h * 0.36}H${w * 0.14}z`, '#7f95cf')
    for (let x = w * 0.16; x < w * 0.86; x += 19) s.line(d`M${x} ${h * 0.06}V${h * 0.36}`, '#6f86c4', 7)
    const count = s.wide ? 3 : 2
    for (let row = 0; row < 2; row++)
      s.times(count, (i) =>
        s.place((w * (i + 0.5)) / count, h * (0.68 + row * 0.27), 1.15 + row * 0.2, () => {
          s.path('M-38-14Q-34-40 0-42T38-14z', bright[(i + row * 2) % bright.length]!)
          s.box(-52, -14, 104, 12, '#e3b07d', 4)
          s.path('M-34-14Q-32-27 0-27T34-14z', '#ffffff')
          s.disc(-4, -32, 15, '#f3c39f')
          s.path('M-21-32Q-22-51-4-51T13-36Q0-41-21-32z', s.one(['#2a2230', '#4a3128']))
          s.line('M-10-28q3 3 6 0M0-28q3 3 6 0', '#33262b', 1.8)
        }),
      )
    for (const [x, y, size] of [
      [0.6, 0.42, 1],
      [0.66, 0.3, 1.5],
    ] as const)
      s.place(w * x, h * y, size, () => s.line('M-7-7H7L-7 7H7', '#ffffff', 3.6, 'stroke-linejoin="round"'))
  },
  buttons: onTable(
    (s) => {
      s.path('M-104 6L-88-104H60L104 6z', '#ffffff')
      s.line('M-14-104L-6 6', '#b9c9dc', 3)
      for (const [y, tone] of [
        [-86, '#ffffff'],
        [-56, paint.leaf],
        [-24, '#ffffff'],
      ] as const) {
        s.disc(2, y, 13, '#8fa6b5')
        s.disc(2, y, 11, tone)
        s.line(d`M-2 ${y - 3}v.1M6 ${y - 3}v.1M-2 ${y + 4}v.1M6 ${y + 4}v.1`, paint.navy, 3)
      }
      s.line('M10-58Q50-112 74-72', paint.coral, 2.6)
      s.line('M72-76L88-22', '#8fa6b5', 4)
      s.disc(-62, -14, 20, paint.sun, 8)
      s.box(-82, -44, 40, 30, paint.coral)
      s.disc(-62, -44, 20, paint.sun, 8)
    },
    ['#cfe0f7', '#93b4e6'],
  ),
}

export const labViews = {
  /** Two lemons, and the only light in the building. */
  lemons: onTable(
    (s) => {
      s.disc(0, -104, 120, s.glow('#fff3b0', 1))
      for (const x of [-58, 50]) {
        shadow(s, x, 36)
        s.path(
          d`M${x - 42}-26Q${x - 30}-52 ${x}-52T${x + 34}-32L${x + 43}-26 ${x + 34}-20Q${x + 24} 0 ${x} 0T${x - 42}-26z`,
          '#ffdc3d',
        )
        s.box(x - 20, -66, 7, 26, '#d98a4a')
        s.box(x + 12, -66, 7, 26, '#b9c6d6')
      }
      s.line('M-74-66Q-70-112-10-92M66-66Q70-112 10-92M-43-66Q-8-48 65-66', '#e2474f', 3)
      s.path('M-17-116a17 17 0 1 1 34 0Q17-104 9-96H-9Q-17-104-17-116z', '#fffbe0')
      s.box(-9, -96, 18, 12, '#8fa6b5', 2)
    },
    ['#1d2650', '#33406b'],
    ['#5c4a5c', '#33293f'],
  ),
  satellite(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#070f2c', '#142a5c']))
    s.times(60, () => s.disc(s.chance(0, w), s.chance(0, h * 0.8), s.chance(0.6, 1.9), '#ffffff'))
    s.disc(w * 0.5, h * 1.72, h * 1.1, '#7fd0ff55')
    s.disc(w * 0.5, h * 1.72, h * 1.06, s.fade(['#3fa5e0', '#12538f']))
    s.path(
      d`M${w * 0.2} ${h * 0.86}q${w * 0.1}-${h * 0.1} ${w * 0.2}-${h * 0.07}t${w * 0.16} ${h * 0.05}q-${w * 0.05} ${h * 0.08}-${w * 0.2} ${h * 0.1}z`,
      '#5cc08a',
    )
    s.place(
      w * 0.54,
      h * 0.36,
      1.5,
      () => {
        for (const side of [-1, 1]) {
          s.line(d`M${side * 26} 0h${side * 14}`, '#b9c6d6', 5)
          s.box(side > 0 ? 40 : -98, -21, 58, 42, '#2f6fd0', 3)
          s.line(
            d`M${side * 55}-21v42M${side * 69}-21v42M${side * 84}-21v42M${side * 40} 0h${side * 58}`,
            '#8fc0ff',
            1.8,
          )
        }
        s.box(-27, -27, 54, 54, '#f2d9a0', 5)
        s.disc(0, 0, 14, paint.navy)
        s.disc(-4, -4, 4.4, '#8fd0f5')
        s.line('M0-27V-52M-9-46L0-52 9-46', '#ffffff', 3)
      },
      -16,
    )
  },
  volcano: onTable(
    (s) => {
      s.line('M-104-40A104 104 0 0 1 104-40', '#ff7a5c', 9, 'opacity=".8"')
      s.line('M-94-40A94 94 0 0 1 94-40', '#ffc44d', 9, 'opacity=".8"')
      s.line('M-84-40A84 84 0 0 1 84-40', '#4fc08a', 9, 'opacity=".8"')
      s.line('M-74-40A74 74 0 0 1 74-40', '#4f9fe8', 9, 'opacity=".8"')
      shadow(s, 0, 72)
      s.path('M-70 0L-19-66H19L70 0z', '#a9683f')
      s.path('M-30-50L-19-66H19L32-48 20-34 8-48-4-22-14-46z', '#ff6b4a')
      s.times(16, () =>
        s.disc(
          s.chance(-28, 28),
          s.chance(-112, -66),
          s.chance(4, 10),
          s.one(['#ff8a6b', '#ffd0c4', '#ffffff']),
        ),
      )
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Whoever swam by has left a name in it. */
  drop(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#d9f3fb', '#7fc3e6']))
    s.disc(w / 2, h * 0.5, 190, s.glow('#ffffff', 0.9))
    s.place(w / 2, h * 0.56, 1.5, () => {
      s.path('M0-118Q66-28 66 14A66 66 0 0 1-66 14Q-66-28 0-118z', '#2f9fd8')
      s.path('M0-118Q66-28 66 14A66 66 0 0 1 10 79Q44 20 0-118z', '#1f83bf')
      for (let i = 0; i < 8; i++) {
        const [y, bend] = [-34 + i * 13, Math.sin(i * 0.85) * 20]
        s.line(d`M${-bend} ${y}H${bend}`, '#ffffff', 3)
        s.disc(-bend, y, 5, paint.sun)
        s.disc(bend, y, 5, paint.coral)
      }
      s.path('M-40 30Q-30 16-16 28L-8 22V38L-16 33Q-30 44-40 30z', '#bfe9fa')
    })
  },
  /** A fish's diary. */
  rings(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#12304a', '#1f5f7a']))
    const [x, y] = [w * 0.46, h * 0.46]
    s.disc(x, y, 124, '#dfe9f2')
    s.disc(x, y, 113, '#fffaf0')
    for (let ring = 0; ring < 11; ring++)
      s.disc(x + ring * 0.8, y, 92 - ring * 8.2, ring % 2 ? '#f0cf94' : '#d9a054', 70 - ring * 6.2)
    s.disc(x - 38, y - 46, 30, '#ffffff55', 15)
    s.line(d`M${x + 86} ${y + 86}L${x + 150} ${y + 150}`, '#8a5535', 24)
  },
  /** Shells, ground and pressed. */
  tiles: onTable(
    (s) => {
      for (let row = 0; row < 3; row++)
        for (let i = 0; i < 4; i++) {
          const [x, y] = [-104 + i * 42, -126 + row * 42]
          s.box(x, y, 39, 39, s.one(['#f4efe2', '#cfe9ec', '#f7dcd0', '#d6e6d0']), 3)
          s.line(d`M${x + 7} ${y + 26}q6-9 12 0t12 0`, '#ffffff', 3)
        }
      for (const [x, size] of [
        [84, 1],
        [58, 0.7],
      ] as const)
        s.place(x, 2, size, () => {
          shadow(s, 0, 26)
          s.path('M-28-6Q-34-44 0-46T28-6L9 0H-9z', '#ffc9b0')
          s.line('M0-2V-42M-6-2L-20-34M6-2L20-34', '#f2967a', 3)
        })
    },
    ['#e3f4fb', '#b8dff0'],
  ),
  /** She hears a bubble under the glaze. */
  cups: onTable(
    (s) => {
      for (const [x, tone] of [
        [-80, '#ffffff'],
        [-26, '#cfe6ff'],
        [28, '#ffffff'],
        [82, '#d9f2e6'],
      ] as const) {
        shadow(s, x, 20)
        s.path(d`M${x - 23}-46H${x + 23}L${x + 16} 0H${x - 16}z`, tone)
        s.disc(x, -46, 23, '#e6eef5', 5)
        s.line(d`M${x + 22}-36q14 2 8 14t-12 6`, tone, 5)
      }
      s.line('M40-78L78-128', '#c98a4a', 6)
      s.line('M14-74q-9-8-7-20M2-68q-15-12-12-34M42-66q9-6 9-14', '#ffffff', 4.4)
    },
    ['#8fb8e6', '#cfe0f7'],
  ),
}

export const libraryViews = {
  /** Sixty lamps, and a chair pushed back under every desk. */
  reading(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#2a2148', '#5c3f5c']))
    for (let x = 8; x < w - 8; x += s.chance(7, 12))
      s.box(x, h * 0.08 + s.chance(0, 9), 7, h * 0.2, s.one(['#8f5f7a', '#6f5f94', '#a97a5c', '#5f7a94']), 1)
    s.box(0, h * 0.28, w, 7, '#3a2418')
    for (let row = 0; row < 2; row++) {
      const count = s.wide ? 3 : 2
      s.times(count, (i) =>
        s.place((w * (i + 0.5)) / count, h * (0.64 + row * 0.32), 1.2 + row * 0.25, () => {
          s.disc(0, -36, 90, s.glow('#ffe9a8', 0.75))
          if ((i + row) % 2 === 0)
            person(s, 24, 8, 1.2, { legs: '', arms: 'M-7-33L-14-20-6-18M7-33L9-20 2-18' })
          s.box(-60, -14, 120, 10, '#b9784a', 2)
          s.line('M-50-6V12M50-6V12', '#8a5535', 6)
          s.line('M-24-14V-36', '#c98a2a', 4)
          s.path('M-46-36Q-44-52-24-52T-2-36z', '#2a9a6c')
          s.path('M4-16L22-21 40-16 22-13z', '#ffffff')
        }),
      )
    }
  },
  /** What sells best is the sofa. */
  sofa(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9c9', '#f5c793']))
    for (let row = 0; row < 2; row++) {
      const shelf = h * (0.24 + row * 0.24)
      for (let x = w * 0.04; x < w * 0.95;) {
        const wide = s.chance(8, 14)
        s.box(x, shelf - s.chance(36, 54), wide, 56, s.one([...bright, paint.navy, paint.cream]), 1.5)
        x += wide + 1
      }
      s.box(0, shelf, w, 8, '#a9683f')
      s.box(0, shelf + 8, w, 9, '#f5c793')
    }
    s.box(0, h * 0.84, w, h, s.fade(['#b9784a', '#8a5535']))
    s.place(w * 0.5, h * 0.94, 1.75, () => {
      s.disc(0, 1, 92, '#00000022', 6)
      s.box(-76, -64, 152, 52, '#2f7a5c', 14)
      s.box(-88, -42, 27, 40, '#256a4e', 11)
      s.box(61, -42, 27, 40, '#256a4e', 11)
      s.box(-62, -34, 124, 26, '#3f9470', 8)
    })
    person(s, w * 0.42, h * 0.9, 2, {
      shirt: paint.sun,
      long: true,
      arms: 'M-7-33L-8-20 4-20M7-33L10-20 4-18',
      legs: 'M-4-15L-3 6M4-15L6 6',
    })
    s.place(w * 0.42 + 8, h * 0.9 - 44, 1, () => s.path('M-18-5L0 1 18-5V9L0 14-18 9z', '#ffffff'))
    s.place(w * 0.66, h * 0.84, 1, () => s.box(-22, -9, 44, 9, paint.coral, 2))
  },
  /** Borrowed four hundred and six times. */
  book: onTable((s) => {
    shadow(s, 0, 84)
    s.path('M-80-8L-66-116H62L78-8z', '#1f5f7a')
    s.path('M-80-8L-66-116H-52L-62-8z', '#17485e')
    s.line('M-73-60h13M-76-36h14M-70-88h13', '#e8c189', 6)
    s.path('M-80-8H78L76 4H-78z', '#fff1d9')
    s.path('M-24-40q-14-34 14-46t38 14 4 34q-9 14-15 0t-12 4-11-2-9 4-9-8z', '#8fdcd0')
    s.disc(0, -66, 5, '#ffffff')
    s.disc(16, -64, 5, '#ffffff')
    s.place(
      72,
      -78,
      1,
      () => {
        s.box(-20, -26, 46, 60, '#fff6e0', 2)
        for (let i = 0; i < 6; i++) s.line(d`M-13 ${-16 + i * 8}h${20 + (i % 3) * 5}`, '#8f9fb8', 2.4)
      },
      11,
    )
  }),
  /** Six old boxes, two thousand books. */
  container(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.8, w, h, s.fade(['#b9c6d0', '#8fa0b0']))
    s.box(w * 0.1, h * 0.2, w * 0.8, h * 0.64, paint.blue, 3)
    s.box(w * 0.14, h * 0.27, w * 0.72, h * 0.55, '#fff1d9')
    for (const y of [0.42, 0.57]) {
      for (let x = w * 0.16; x < w * 0.83; x += 11)
        s.box(x, h * y - s.chance(22, 33), 9, 34, s.one([...bright, paint.navy]), 1)
      s.box(w * 0.14, h * y, w * 0.72, 6, '#a9683f')
      s.box(w * 0.14, h * y + 6, w * 0.72, 5, '#fff1d9')
    }
    s.path(
      d`M${w * 0.1} ${h * 0.2}L${w * 0.02} ${h * 0.26}V${h * 0.9}L${w * 0.1} ${h * 0.84}zM${w * 0.9} ${h * 0.2}L${w * 0.98} ${h * 0.26}V${h * 0.9}L${w * 0.9} ${h * 0.84}z`,
      '#1d5fc4',
    )
    s.place(w * 0.58, h * 0.88, 1.5, () => {
      s.line('M-34 0L-24-20M34 0L22-18', '#8a5535', 5)
      s.line('M-44-14L14-16 44-46', paint.sun, 10, 'stroke-linejoin="round"')
    })
    person(s, w * 0.3, h * 0.92, 2, { shirt: paint.sun, hat: paint.coral, arms: 'M-7-33L-11-17M7-33L17-42' })
  },
}

export const deskViews = {
  /** First let him eat. */
  script: onTable((s) => {
    shadow(s, -26, 76)
    s.box(-62, -112, 70, 66, '#ffffff', 2)
    s.line('M-52-98H-8M-52-86H-18M-52-74H-4M-52-62H-22', '#8f9fb8', 3)
    s.path('M-92 0L-78-50H22L36 0z', '#2f8f8a')
    s.line(
      'M-68-36h.1M-50-36h.1M-32-36h.1M-14-36h.1M4-36h.1M-74-20h.1M-54-20h.1M-34-20h.1M-14-20h.1M8-20h.1',
      '#ffffff',
      10,
    )
    s.place(82, 0, 1, () => {
      shadow(s, 0, 26)
      s.path('M-34-34H34Q28 0 0 0T-34-34z', paint.coral)
      s.disc(0, -34, 34, '#ffe9b0', 8)
      s.line('M-16-35q8-6 16 0t16 0M10-44L40-82M18-42L50-76M-8-52q-6-8 0-16', '#c98a4a', 3.4)
    })
  }),
}
