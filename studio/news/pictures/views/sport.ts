import { openSea } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { backdrop, trees } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

/** Grass before a full stand. */
function pitch(s: Sheet) {
  const { width: w, height: h } = s
  const light = s.light(['day', 'dusk', 'night'])
  s.box(0, 0, w, h, s.fade(light.sky))
  s.box(0, h * 0.16, w, h * 0.34, light.dark ? '#4a4585' : '#7fa3c9')
  for (let row = 0; row < 6; row++)
    for (let x = 6 + (row % 2) * 6; x < w; x += 13)
      if (s.chance() < 0.85) s.disc(x, h * 0.2 + row * 15, 4, s.one([...bright, paint.cream]))
  s.box(0, h * 0.5, w, h, s.fade(['#5cc274', '#2b9a5e']))
  return light
}

function ball(s: Sheet, x: number, y: number, size: number) {
  s.place(x, y, size, () => {
    s.disc(0, 0, 11, '#ffffff')
    s.path('M0-5L5-1 3 5H-3L-5-1z', paint.navy)
    s.line('M0-5V-11M5-1L10-4M3 5L7 9M-3 5L-7 9M-5-1L-10-4', paint.navy, 1.8)
  })
}

function goal(s: Sheet) {
  pitch(s)
  const { width: w, height: h } = s
  const [left, right, top, foot] = [w * 0.12, w * 0.88, h * 0.2, h * 0.84]
  let net = ''
  for (let x = left; x <= right; x += 17) net += d`M${x} ${top}V${foot}`
  for (let y = top; y <= foot; y += 17) net += d`M${left} ${y}H${right}`
  s.line(net, '#ffffff', 1.4, 'opacity=".6"')
  s.line(d`M${left} ${foot}V${top}H${right}V${foot}`, '#ffffff', 9, 'stroke-linejoin="round"')
}

export const stadiumViews = {
  keeper(s: Sheet) {
    goal(s)
    const { width: w, height: h } = s
    s.place(
      w * 0.54,
      h * 0.56,
      2,
      () =>
        person(s, 0, 20, 1, {
          shirt: s.one([paint.sun, paint.rose]),
          arms: 'M-6-34L-12-58M6-34L4-60',
          legs: 'M-4-15L-9 4M4-15L10 0',
        }),
      -58,
    )
    ball(s, w * 0.27, h * 0.37, 1.5)
  },
  /** She came to shell beans. */
  grandmother(s: Sheet) {
    goal(s)
    const { width: w, height: h } = s
    person(s, w * 0.46, h * 0.9, 3, {
      shirt: paint.rose,
      hair: '#e6e6ee',
      long: true,
      arms: 'M-7-33L-26-42M7-33L26-42',
      legs: 'M-3-16L-9 0M3-16L9 0',
    })
    for (const side of [-1, 1]) s.disc(w * 0.46 + side * 79, h * 0.9 - 127, 11, '#ffffff')
    ball(s, w * 0.73, h * 0.44, 1.3)
    s.place(w * 0.86, h * 0.96, 1.2, () => {
      s.path('M-26-18H26L18 0H-18z', paint.blue)
      s.disc(0, -18, 26, paint.leaf, 6)
    })
  },
  flag(s: Sheet) {
    const light = pitch(s)
    const { width: w, height: h } = s
    s.path(
      d`M${w * 0.1} ${h * 0.2}Q${w * 0.3} ${h * 0.1} ${w * 0.5} ${h * 0.2}T${w * 0.9} ${h * 0.18}V${h * 0.7}Q${w * 0.7} ${h * 0.8} ${w * 0.5} ${h * 0.7}T${w * 0.1} ${h * 0.72}z`,
      paint.blue,
    )
    s.path(
      d`M${w * 0.1} ${h * 0.5}Q${w * 0.3} ${h * 0.42} ${w * 0.5} ${h * 0.5}T${w * 0.9} ${h * 0.48}V${h * 0.7}Q${w * 0.7} ${h * 0.8} ${w * 0.5} ${h * 0.7}T${w * 0.1} ${h * 0.72}z`,
      '#1d5fc4',
    )
    s.place(w * 0.5, h * 0.42, 1.8, () =>
      s.path('M-54 4Q-26-26-2 0 22-28 54 0 24-10 0 16-26-8-54 4z', '#ffffff'),
    )
    const count = s.wide ? 9 : 6
    s.times(count, (i) =>
      person(s, (w * (i + 0.5)) / count, h * 1.02, 1.7, {
        shirt: paint.blue,
        arms: 'M-7-33L-11-62M7-33L11-62',
      }),
    )
    s.disc(w * 0.5, 0, 90, s.glow(light.sun, 0.5))
  },
  referee(s: Sheet) {
    pitch(s)
    const { width: w, height: h } = s
    person(s, w * 0.5, h * 0.99, 3.7, { shirt: '#ffe14d', arms: 'M-7-33L-13-18M7-33L15-60', hair: '#2a2230' })
    s.place(w * 0.5 + 60, h * 0.99 - 238, 1, () => s.box(-12, -17, 24, 34, paint.sun, 3), 9)
    s.disc(w * 0.5 + 2, h * 0.99 - 158, 5, paint.navy)
  },
}

export const runViews = {
  /** The gate was let down already; somebody blew it up again. */
  finish(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.7
    backdrop(s, ['golden', 'day'], ground)
    trees(s, ground, s.wide ? 8 : 5)
    s.box(0, ground, w, h, s.fade(['#6f7c92', '#4f5b73']))
    s.line(
      d`M${w * 0.2} ${h * 0.86}V${h * 0.26}Q${w * 0.2} ${h * 0.12} ${w * 0.3} ${h * 0.12}H${w * 0.7}Q${w * 0.8} ${h * 0.12} ${w * 0.8} ${h * 0.26}V${h * 0.86}`,
      paint.coral,
      32,
      'stroke-linecap="butt"',
    )
    for (let i = 0; i < 14; i++)
      s.box(w * 0.31 + (i * w * 0.38) / 14, h * 0.09 + (i % 2) * 9, (w * 0.38) / 14, 9, '#ffffff')
    s.line(d`M${w * 0.25} ${h * 0.68}H${w * 0.75}`, '#ffffff', 5)
    person(s, w * 0.5, h * 0.92, 2.3, {
      shirt: paint.sun,
      hair: '#b9bcc9',
      arms: 'M-7-33L-20-52M7-33L20-52',
      legs: 'M-3-16L-9-2M3-16L9 0',
    })
    for (const [x, turn] of [
      [0.08, 1],
      [0.92, -1],
    ] as const)
      person(s, w * x, h * 0.97, 2, {
        shirt: paint.teal,
        arms: turn > 0 ? 'M-7-33L5-22M7-33L16-42' : 'M-7-33L-16-42M7-33L-5-22',
      })
  },
  shoes: onTable((s) => {
    const tone = s.one([paint.coral, paint.blue, paint.teal])
    for (const [x, y] of [
      [-34, -22],
      [26, 2],
    ] as const)
      s.place(x, y, 1.05, () => {
        s.disc(4, 2, 78, '#00000022', 7)
        s.path('M-64-52Q-46-44-28-50L14-24Q58-22 66-6V0H-66Q-72-30-64-52z', tone)
        s.path('M-68-8H68Q70 4 62 6H-62Q-70 4-68-8z', '#ffffff')
        s.line('M-22-44l10 10M-8-37l10 10M5-29l10 9', '#ffffff', 5)
        s.path('M-60-26Q-30-10 10-14L-4-22Q-36-20-60-38z', '#ffffff')
      })
  }),
  /** A string of thirty centimetres between them. */
  pair(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    backdrop(s, ['dawn', 'day', 'golden'], ground)
    trees(s, ground, s.wide ? 8 : 5)
    s.box(0, ground, w, h, s.fade(['#f08b6b', '#d9604f']))
    s.line(d`M0 ${ground + 14}H${w}M0 ${h * 0.96}H${w}`, '#ffffff', 3, 'opacity=".7"')
    const [x, y] = [w * 0.5, h * 0.92]
    person(s, x - 34, y, 2.6, {
      shirt: paint.sun,
      arms: 'M-7-33L-17-24-10-18M7-33L16-22',
      legs: 'M-3-16L-12-2M3-16L13-8 8 0',
      hair: '#2a2230',
    })
    person(s, x + 44, y, 2.6, {
      shirt: paint.blue,
      arms: 'M-7-33L-15-22M7-33L17-24 12-18',
      legs: 'M-3-16L-11-8-14 0M3-16L13-2',
    })
    s.line(d`M${x + 8} ${y - 57}q-3 15-3 0`, '#ffffff', 4)
    s.line(d`M${x + 7} ${y - 57}Q${x + 5} ${y - 44} ${x + 6} ${y - 57}`, '#ffffff', 4)
    s.box(x - 46, y - 129, 23, 7, paint.navy, 3)
  },
}

export const parkViews = {
  /** Around the bay, never faster than one can talk. */
  ride(s: Sheet) {
    const { light } = openSea(s, ['golden', 'day', 'dawn'], 0.46)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.66} ${w} ${h * 0.74}V${h}H0z`, s.fade(['#e9927a', '#cf6a58']))
    s.line(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.66} ${w} ${h * 0.74}`, light.glint, 5)
    const count = s.wide ? 3 : 2
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * 0.93 - (i % 2) * 9, 1.75, () => {
        s.line(
          'M-36-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0M10-10a10 10 0 1 0 20 0a10 10 0 1 0-20 0',
          paint.navy,
          2.6,
        )
        s.line(
          'M-26-10L-14-28H12L20-10M-14-28L-4-10 12-28M-26-10H-4',
          s.one([paint.blue, '#ffffff', paint.teal]),
          3,
        )
        s.line('M-12-32L-2-20-6-8', paint.navy, 5, 'stroke-linejoin="round"')
        s.line('M-13-33L-2-52', s.one(bright), 10)
        s.line('M-1-50L13-32', '#f3c39f', 3.6)
        s.disc(4, -62, 6.4, '#f3c39f')
        s.path('M-4-62a8 8 0 0 1 16-2z', paint.cream)
      }),
    )
  },
  walk(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    backdrop(s, ['day'], ground)
    s.box(0, ground, w, h, s.fade(['#8fd08a', '#4fae7c']))
    s.path(
      d`M0 ${h * 0.82}Q${w / 2} ${h * 0.76} ${w} ${h * 0.84}V${h * 0.98}Q${w / 2} ${h * 0.9} 0 ${h * 0.97}z`,
      '#ffe9c4',
    )
    for (const x of [0.12, 0.5, 0.88])
      s.place(w * x, h * 0.76, 1.3, () => {
        s.line('M0 0V-50', '#7b5744', 7)
        s.disc(-18, -62, 26, '#2a9a6c')
        s.disc(20, -64, 26, '#218a62')
        s.disc(0, -82, 29, '#35ab78')
        for (const [fx, fy] of [
          [-20, -70],
          [4, -90],
          [22, -62],
          [-4, -64],
        ] as const)
          s.disc(fx, fy, 5, '#ff7a5c')
      })
    for (const [x, shirt] of [
      [0.26, '#ffffff'],
      [0.38, paint.blue],
      [0.7, paint.coral],
    ] as const)
      person(s, w * x, h * 0.93, 1.8, {
        shirt,
        arms: 'M-7-33L-13-19M7-33L13-19',
        legs: 'M-3-16L-9 0M3-16L9-1',
        long: x > 0.5,
      })
  },
  kites(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.72
    backdrop(s, ['day', 'golden'], ground)
    s.path(d`M0 ${ground}Q${w / 2} ${ground - 26} ${w} ${ground}V${h}H0z`, s.fade(['#8fd08a', '#4fae7c']))
    for (const [x, y, child] of [
      [0.2, 0.2, 0.34],
      [0.56, 0.12, 0.6],
      [0.84, 0.28, 0.82],
    ] as const) {
      s.line(d`M${w * x} ${h * y}Q${w * child} ${h * 0.5} ${w * child + 16} ${h * 0.9 - 64}`, '#ffffff', 1.8)
      s.place(
        w * x,
        h * y,
        1.5,
        () => {
          s.path('M0-24L17 0 0 26-17 0z', s.one(bright))
          s.line('M0-24V26M-17 0H17M0 26q9 8 0 16t0 16', '#ffffff', 2)
        },
        14,
      )
      person(s, w * child, h * 0.92, 1.7, {
        long: child > 0.7,
        arms: 'M-7-33L-12-18M7-33L10-46',
        legs: 'M-3-16L-9 0M3-16L9-1',
      })
    }
  },
  sandpit(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.5
    backdrop(s, ['day', 'golden'], ground)
    trees(s, ground + 4, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(['#8fd08a', '#4fae7c']))
    s.disc(w / 2, h * 0.8, w * 0.47, '#c98452', h * 0.2)
    s.disc(w / 2, h * 0.785, w * 0.445, '#ffe0ad', h * 0.18)
    s.disc(w * 0.34, h * 0.83, 38, '#d9a568', 13)
    s.path(d`M${w * 0.52} ${h * 0.83}v-34h11v9h9v-9h11v9h9v-9h11v34z`, '#e0ad70')
    person(s, w * 0.34, h * 0.82, 1.5, { legs: '', arms: 'M-7-33L-13-50M7-33L13-50' })
    person(s, w * 0.74, h * 0.88, 1.6, { long: true, arms: 'M-7-33L-20-22M7-33L11-17' })
    person(s, w * 0.2, h * 0.8, 1.4, { arms: 'M-7-33L-11-17M7-33L18-20' })
    s.place(w * 0.86, h * 0.84, 1, () => s.path('M-13-20H13L10 0H-10z', '#e2474f'))
  },
  /** Two metres of lead, and not one more. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    backdrop(s, ['day', 'golden'], ground)
    trees(s, ground + 2, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(['#ffe9c4', '#f0cf9f']))
    person(s, w * 0.3, h * 0.93, 2.5, {
      shirt: paint.rose,
      hair: '#d9d9e0',
      long: true,
      arms: 'M-7-33L-11-17M7-33L17-26',
    })
    s.line(d`M${w * 0.3 + 42} ${h * 0.93 - 65}Q${w * 0.5} ${h * 0.88} ${w * 0.64} ${h * 0.78}`, '#e2474f', 4)
    s.place(w * 0.7, h * 0.93, 1.7, () => {
      s.disc(0, 1, 36, '#00000022', 4)
      s.line('M-28-26Q-46-34-44-48', '#f0b658', 7)
      s.line('M-22-12V0M-13-12V0M15-12V0M24-12V0', '#e8a94a', 7)
      s.box(-32, -36, 64, 24, '#f0b658', 12)
      s.disc(34, -44, 15, '#f0b658', 13)
      s.path('M24-52Q18-38 24-28 32-36 32-52z', '#c9853a')
      s.disc(45, -41, 7, '#fff1d0', 5)
      s.disc(50, -43, 2.6, paint.navy)
      s.disc(38, -48, 1.9, paint.navy)
      s.line('M22-33L32-30', '#e2474f', 4)
    })
  },
  /** First sit down, then begin. */
  wheelchairs(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.62
    const light = backdrop(s, ['dusk', 'golden'], ground)
    trees(s, ground, s.wide ? 7 : 5)
    s.box(0, ground, w, h, s.fade(light.dark ? ['#8f83b0', '#6a5f94'] : ['#f1e3d0', '#d8c4b2']))
    const count = s.wide ? 4 : 3
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * (i % 2 ? 0.96 : 0.86), 1.7, () => {
        s.disc(0, 1, 22, '#00000022', 3)
        s.line('M-10-15a13 13 0 1 0 .1 0', paint.navy, 3)
        s.line('M-13-46L-8-18H12L16-3', '#8fa6b5', 3.6, 'stroke-linejoin="round"')
        s.line('M-4-20H9L13-5', paint.navy, 6, 'stroke-linejoin="round"')
        s.path('M-11-18Q-12-43 0-43T8-18z', bright[i % bright.length]!)
        s.line('M-7-38L-22-54M5-38L20-54', '#f3c39f', 4)
        s.disc(-1, -51, 7, '#f3c39f')
        s.path('M-9-51Q-9-61-1-61T7-51Q0-55-9-51z', s.one(['#b9bcc9', '#e6e6ee', '#3a2a33']))
      }),
    )
  },
}

export const surfViews = {
  /** Number thirty. */
  fall(s: Sheet) {
    const { light, horizon } = openSea(s, ['day'], 0.36)
    const { width: w, height: h } = s
    s.path(
      d`M0 ${h * 0.66}Q${w * 0.3} ${h * 0.44} ${w * 0.62} ${h * 0.6}T${w} ${h * 0.56}V${h}H0z`,
      s.fade(['#5fd6d8', '#1583bf']),
    )
    s.line(d`M0 ${h * 0.66}Q${w * 0.3} ${h * 0.44} ${w * 0.62} ${h * 0.6}T${w} ${h * 0.56}`, '#ffffff', 9)
    s.place(w * 0.68, horizon * 0.74, 1.7, () => s.path('M-52 0Q0-17 52 0 0 15-52 0z', paint.sun), -34)
    s.place(w * 0.42, h * 0.72, 2, () => {
      s.line('M-7 0L-16-30M7 0L18-28', '#f3c39f', 8)
      s.path('M-15 4Q-15-14 0-15T15 4z', paint.coral)
    })
    s.times(22, () =>
      s.disc(w * 0.42 + s.chance(-84, 84), h * 0.72 - s.chance(0, 70), s.chance(2, 7), '#ffffff'),
    )
    s.disc(w * 0.42, h * 0.74, 92, '#ffffff', 15)
    s.disc(w * 0.42, h * 0.78, 120, light.glint, 10)
  },
}

export const sailViews = {
  dragon(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden'], 0.42)
    s.place(s.width * 0.47, horizon + near * 0.62, s.wide ? 1.5 : 1.05, () => {
      s.disc(0, 7, 128, light.land[2], 8)
      for (let i = 0; i < 8; i++) {
        person(s, -92 + i * 22, -8, 0.86, {
          shirt: i % 2 ? paint.coral : paint.sun,
          legs: '',
          arms: 'M-7-33L14-22M7-33L16-24',
        })
        s.line(d`M${-78 + i * 22}-28L${-92 + i * 22} 16`, paint.wood, 3.4)
      }
      s.path('M-132-30Q-104-12 0-12T98-16L92 8H-92Q-124 4-132-30z', '#d8404f')
      s.line('M-112-8Q0 2 92-4', paint.sun, 4)
      s.path('M92-14Q108-22 106-44 112-64 130-58L150-48 134-42Q142-34 126-32 124-8 94 4z', '#2aa876')
      s.path('M108-56L102-76 116-62 120-78 124-60z', paint.sun)
      s.disc(126, -52, 4.4, '#ffffff')
      s.disc(127, -52, 2.2, paint.navy)
    })
  },
  windsurf(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day'], 0.42)
    for (const [x, y, size] of [
      [0.76, 0.2, 0.8],
      [0.32, 0.66, 1.7],
    ] as const)
      s.place(s.width * x, horizon + near * y, size, () => {
        s.disc(0, 5, 50, light.land[2], 4)
        s.path('M-52 0Q0-9 56-2 40 8-40 7z', '#ffffff')
        s.path('M4-2L14-104Q58-62 62-22z', s.one([paint.coral, paint.rose, paint.sun]))
        s.path('M9-50Q40-40 61-28L62-22 5-12z', paint.navy, 'opacity=".2"')
        person(s, -18, -1, 0.95, { shirt: paint.teal, arms: 'M-4-34L20-36M6-33L22-28' })
      })
    s.place(s.width * 0.8, horizon + near * 0.76, 1.6, () => {
      s.line('M-10 0L-17-22M10 0L19-20', '#f3c39f', 8)
      s.disc(0, 3, 40, '#ffffff', 9)
      s.disc(-30, -12, 4, '#ffffff')
      s.disc(32, -9, 5, '#ffffff')
    })
  },
}

export const lighthouseViews = {
  /** The last polish before the keys go. */
  lens(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['dusk', 'night'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.62, w, h * 0.2, s.fade(light.sea))
    for (const x of [0.02, 0.26, 0.74, 0.98]) s.line(d`M${w * x} 0V${h * 0.84}`, '#2a2148', 10)
    s.disc(w * 0.5, h * 0.42, 190, s.glow(light.lamp, 0.95))
    for (let ring = 0; ring < 5; ring++)
      s.disc(w * 0.5, h * 0.42, 74 - ring * 14, ring % 2 ? '#ffe9a8' : '#fff8dc', 92 - ring * 18)
    s.line(d`M${w * 0.5 - 74} ${h * 0.42}a74 92 0 1 0 148 0a74 92 0 1 0-148 0`, '#c98a2a', 7)
    s.box(w * 0.5 - 34, h * 0.72, 68, h * 0.14, '#c98a2a', 4)
    s.box(0, h * 0.84, w, h, '#3a2f5c')
    person(s, w * 0.78, h * 0.97, 2.7, {
      away: true,
      shirt: paint.navy,
      hair: '#b9bcc9',
      arms: 'M-7-33L-24-46M7-33L12-18',
    })
  },
  /** One bed, one round window. */
  room(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night', 'dusk'])
    s.box(0, 0, w, h, s.fade(['#f6e3c9', '#e3bd94']))
    s.disc(w * 0.5, h * 0.34, 84, '#ffffff')
    s.disc(w * 0.5, h * 0.34, 72, light.sky[0]!)
    s.disc(w * 0.5, h * 0.34, 72, s.fade([...light.sky, light.sea[1], light.sea[1]]))
    s.path(
      d`M${w * 0.5 - 66} ${h * 0.34 - 28}L${w * 0.5 + 70} ${h * 0.34 - 16}V${h * 0.34 + 8}z`,
      '#fff3c4',
      'opacity=".8"',
    )
    s.disc(w * 0.5 + 26, h * 0.34 - 40, 7, light.sun)
    s.box(0, h * 0.84, w, h, s.fade(['#b9784a', '#8a5535']))
    s.place(w * 0.5, h * 0.94, 1.5, () => {
      s.box(-98, -64, 12, 64, '#8a5535', 3)
      s.box(86, -44, 12, 44, '#8a5535', 3)
      s.box(-90, -34, 180, 24, '#ffffff', 4)
      s.box(-84, -50, 44, 20, '#ffffff', 8)
      s.path('M-36-38Q20-50 90-38V-14H-36z', paint.blue)
    })
    onTableBook(s, w * 0.9, h * 0.84)
  },
}

function onTableBook(s: Sheet, x: number, y: number) {
  s.place(x, y, 1, () => {
    shadow(s, 0, 26)
    s.box(-24, -44, 48, 44, '#c98452', 3)
    s.disc(0, -72, 46, s.glow('#ffe9b0', 0.9))
    s.line('M0-44V-60', paint.navy, 4)
    s.path('M-14-60L-9-82H9L14-60z', paint.sun)
  })
}
