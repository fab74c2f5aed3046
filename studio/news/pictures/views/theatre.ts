import { crowd } from '../culture.ts'
import { lighthouse } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { towers } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

/** A stage in one colour, with a pool of light; answers where its floor is. */
function stage(s: Sheet, colors: readonly string[], at = 0.5) {
  const { width: w, height: h } = s
  const floor = h * 0.82
  s.box(0, 0, w, h, s.fade(colors))
  s.path(
    d`M${w * at - 20} 0h40L${w * at + 150} ${floor + 10}H${w * at - 150}z`,
    s.fade(['#fff3c4', '#fff3c400']),
    'opacity=".6"',
  )
  s.box(0, floor, w, h, '#00000040')
  s.disc(w * at, floor + 14, 150, '#ffe9b055', 19)
  return floor + 12
}

const velvet = (s: Sheet, share: number) => {
  const { width: w, height: h } = s
  for (const left of [true, false]) {
    const x = (at: number) => (left ? at : 1 - at) * w
    s.path(
      d`M${x(0)} 0H${x(share)}Q${x(share * 0.94)} ${h * 0.5} ${x(share * 0.98)} ${h * 0.9}H${x(0)}z`,
      s.fade(['#d8404f', '#8f1f3b']),
    )
    for (let fold = 0.06; fold < share - 0.02; fold += 0.07)
      s.line(d`M${x(fold)} 0Q${x(fold + 0.01)} ${h * 0.5} ${x(fold)} ${h * 0.9}`, '#00000030', 7)
  }
}

export const theatreViews = {
  /** He watches their feet. */
  curtain(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#2a1024')
    s.box(w * 0.49, 0, w * 0.02, h * 0.9, '#ffe9b0')
    velvet(s, 0.495)
    s.disc(w / 2, h * 0.5, 110, s.glow('#ffe9b0', 0.7), h * 0.6)
    s.box(0, h * 0.88, w, h, s.fade(['#8a5535', '#5c3a2a']))
    const x = w * (s.wide ? 0.76 : 0.72)
    s.line(d`M${x + 30} 0V${h * 0.96}`, '#f0d09a', 5)
    person(s, x, h * 0.97, 2.7, {
      away: true,
      shirt: paint.navy,
      hair: '#b9bcc9',
      arms: 'M-7-33L9-46M7-33L12-56',
    })
  },
  /** The chair played seven parts. */
  chair(s: Sheet) {
    const floor = stage(s, ['#08202c', '#1f5a6b'])
    const x = s.width * 0.5
    s.place(x + 40, floor, 1.7, () => {
      s.line('M-16 0V-34M16 0V-34M-18-34H18M16-34V-76M-14-34V-76M-14-72H16M-14-58H16', '#d99a63', 5)
    })
    person(s, x - 40, floor, 2.5, { shirt: '#ffffff', long: true, arms: 'M-7-33L-20-48M7-33L22-36' })
  },
  /** The fishwife of the old play: flags, beads and a pole for her baskets. */
  opera(s: Sheet) {
    const floor = stage(s, ['#7a1f3f', '#d9673c'])
    s.place(s.width * 0.5, floor, 2.15, () => {
      for (const turn of [-52, -26, 26, 52])
        s.place(0, -44, 1, () => s.path('M-2 0L-4-44 16-34 2-24z', turn < 0 ? paint.sun : paint.teal), turn)
      s.path('M-24 0Q-20-30-10-42H10Q20-30 24 0z', paint.rose)
      s.path('M-24 0Q-22-10-20-14H20Q22-10 24 0z', paint.sun)
      s.path('M-10-40L-40-26-38-10-8-24zM10-40L40-26 38-10 8-24z', '#ffffff')
      s.disc(0, -52, 9.6, '#fff1e6', 10.6)
      s.disc(-5, -49, 3, '#ff8aa0')
      s.disc(5, -49, 3, '#ff8aa0')
      s.line('M-6-54h3M3-54h3', '#33262b', 2)
      s.path('M-12-56Q-16-74 0-74T12-56Q0-64-12-56z', '#2a1c2c')
      for (const x of [-13, -7, 0, 7, 13])
        s.disc(x, -71 - (13 - Math.abs(x)) * 0.5, 4.2, x % 2 ? paint.sun : '#7fe3e0')
      s.line('M-15-66V-44M15-66V-44', '#ffffff', 1.8, 'stroke-dasharray="0 4"')
    })
  },
  /** Three people make him blink. */
  puppet(s: Sheet) {
    const floor = stage(s, ['#14235c', '#3f5fb8'])
    const { width: w, height: h } = s
    s.place(w * 0.83, floor, 0.9, () => lighthouse(s, s.light(['night'])))
    const x = w * 0.46
    s.box(x - 62, h * 0.05, 124, 9, '#d99a63', 3)
    s.line(
      d`M${x - 52} ${h * 0.07}L${x - 44} ${h * 0.46}M${x + 52} ${h * 0.07}L${x + 46} ${h * 0.4}M${x - 12} ${h * 0.07}V${h * 0.3}M${x + 12} ${h * 0.07}V${h * 0.3}`,
      '#ffffff',
      1.5,
    )
    s.place(x, floor, 2.2, () => {
      s.line('M-7-20L-10-2M7-20L10-2', '#e8b98a', 6)
      s.path('M-15-18Q-15-48 0-48T15-18z', paint.sun)
      s.line('M-12-42L-21-30-20-46M12-42L22-34 21-52', '#e8b98a', 5, 'stroke-linejoin="round"')
      s.disc(0, -62, 16, '#f3c79f')
      s.path('M-17-64Q-17-82 0-82T17-64Q0-74-17-64z', '#8f3f2f')
      s.disc(-6, -61, 3.4, '#33262b')
      s.line('M3-61h7', '#33262b', 2.6)
      s.disc(0, -56, 2, '#e2705c')
    })
  },
  headdress: onTable(
    (s) => {
      shadow(s, 0, 84)
      s.path('M-80-6Q-84-84 0-92T80-6Q40-34 0-34T-80-6z', '#1f7fae')
      for (const [radius, count, tone] of [
        [74, 13, paint.sun],
        [58, 11, '#7fe3e0'],
        [42, 8, paint.rose],
      ] as const)
        for (let i = 0; i < count; i++) {
          const angle = Math.PI * (1.07 + (0.86 * i) / (count - 1))
          s.disc(Math.cos(angle) * radius, -14 + Math.sin(angle) * radius, 6.4, tone)
          s.disc(Math.cos(angle) * radius - 2, -16 + Math.sin(angle) * radius, 2, '#ffffff')
        }
      for (const x of [-44, 0, 44]) {
        s.line(d`M${x} ${x ? -88 : -96}V${x ? -112 : -124}`, '#c98a2a', 2.4)
        s.disc(x, x ? -116 : -128, 8, '#e2383f')
      }
      s.line('M-78-8V26M-66-12V18M78-8V26M66-12V18', '#ffffff', 4, 'stroke-dasharray="0 7"')
    },
    ['#5c1f3f', '#b9406c'],
    ['#5c3a2a', '#3a2418'],
  ),
  organ(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#3a2418', '#7b4a2c']))
    const count = s.wide ? 15 : 11
    for (let i = 0; i < count; i++) {
      const far = Math.abs(i - (count - 1) / 2) / ((count - 1) / 2)
      const [x, top] = [(w * (i + 0.5)) / count, h * (0.06 + Math.sin(far * 3.14) * 0.3)]
      s.box(x - 9, top, 18, h * 0.74 - top, s.fade(['#f7f9fc', '#b9c6d6', '#e8eef4'], 1, 0), 5)
      s.path(d`M${x - 6} ${h * 0.64}h12l-3 13h-6z`, '#33406b')
    }
    s.box(0, h * 0.72, w, h, s.fade(['#a9683f', '#7b4a2c']))
    person(s, w * 0.5, h * 0.98, 2.3, { away: true, shirt: paint.teal, arms: 'M-7-33L-24-44M7-33L24-44' })
    s.disc(w * 0.5, h * 0.3, 190, s.glow('#ffe9b0', 0.45))
  },
  /** Sixty of them, in two hours. */
  dresses(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#f3e6fb', '#cdb6e6']))
    s.box(0, h * 0.86, w, h, '#a98fc4')
    s.line(
      d`M${w * 0.06} ${h * 0.9}V${h * 0.16}H${w * 0.94}V${h * 0.9}`,
      '#5c4a7c',
      6,
      'stroke-linejoin="round"',
    )
    const count = s.wide ? 6 : 4
    s.times(count, (i) =>
      s.place(w * 0.13 + (w * 0.56 * i) / (count - 1), h * 0.16, 1.1, () => {
        s.line('M0 0v9M-14 18L0 9 14 18', '#5c4a7c', 3)
        s.path('M-14 17L-5 24H5L14 17 11 52 32 140H-32L-11 52z', bright[i % bright.length]!)
        s.line('M-11 52H11', '#ffffff', 5)
        s.line('M-12 70L-20 136M0 70V136M12 70L20 136', '#00000018', 4)
      }),
    )
    person(s, w * 0.86, h * 0.96, 2.3, { shirt: paint.navy, long: true, arms: 'M-7-33L-20-30M7-33L11-17' })
  },
  /** The old shipyard crane lifts one thing a night. */
  moon(s: Sheet) {
    const floor = stage(s, ['#0b1a45', '#2d4f94'])
    const { width: w, height: h } = s
    s.line(
      d`M${w * 0.12} ${floor}V${h * 0.08}M${w * 0.2} ${floor}V${h * 0.08}M${w * 0.04} ${h * 0.1}H${w * 0.62}`,
      paint.sun,
      8,
    )
    s.line(
      d`M${w * 0.12} ${h * 0.5}L${w * 0.2} ${h * 0.3}M${w * 0.12} ${h * 0.3}L${w * 0.2} ${h * 0.1}M${w * 0.56} ${h * 0.1}V${h * 0.24}`,
      '#c98a2a',
      4,
    )
    s.disc(w * 0.56, h * 0.4, 120, s.glow('#fff6d8', 0.9))
    s.disc(w * 0.56, h * 0.4, 47, '#fff6d8')
    s.disc(w * 0.53, h * 0.36, 9, '#efe0b4')
    s.disc(w * 0.6, h * 0.44, 6, '#efe0b4')
    person(s, w * 0.48, floor, 1.9, { shirt: paint.coral, arms: 'M-7-33L-13-50M7-33L15-50' })
    person(s, w * 0.64, floor, 1.9, { shirt: '#ffffff', long: true })
  },
  /** Twelve curtain calls. */
  bow(s: Sheet) {
    const floor = stage(s, ['#5c1f3f', '#e2705c'])
    const { width: w, height: h } = s
    const count = s.wide ? 7 : 5
    s.times(count, (i) =>
      person(s, w * (0.14 + (0.72 * i) / (count - 1)), floor - 10, 2, {
        long: i % 2 === 0,
        arms: 'M-7-33L-18-50M7-33L18-50',
      }),
    )
    s.times(9, () =>
      s.place(
        s.chance(w * 0.1, w * 0.9),
        s.chance(h * 0.12, h * 0.42),
        1,
        () => {
          s.line('M0 0L7 16', paint.leaf, 3)
          s.disc(0, 0, 6.4, s.one([paint.rose, paint.sun, '#ffffff']))
        },
        s.chance(-60, 60),
      ),
    )
    velvet(s, 0.1)
    crowd(s, h * 0.93, '#2a1024')
  },
  /** He was tired, too. */
  wolf(s: Sheet) {
    const floor = stage(s, ['#2aa0a8', '#bfe9d2'])
    const x = s.width * 0.5
    s.place(x, floor, 2.3, () => {
      s.line('M-18 0V-26M18 0V-26M-20-26H20M18-26V-62M-18-26V-62M-18-58H18', '#d99a63', 5)
      s.path('M-15-24Q-16-54 0-54T15-24z', '#7d879c')
      s.line('M-7-24L-9-2M7-24L9-2', '#7d879c', 8)
      s.path('M-17-84L-13-62H13L17-84 7-76H-7z', '#7d879c')
      s.disc(0, -64, 15, '#7d879c')
      s.disc(0, -61, 10.6, '#f3c39f')
      s.line('M-5-63v.1M5-63v.1', '#33262b', 3.4)
      s.line('M-4-56Q0-53 4-56', '#a8473f', 2)
    })
    for (const [at, turn] of [
      [-96, 1],
      [90, -1],
      [126, -1],
    ] as const)
      person(s, x + at, floor, 1.6, {
        shirt: '#ffb3c4',
        arms: turn > 0 ? 'M-7-33L-11-17M7-33L22-34' : 'M-7-33L-22-34M7-33L11-17',
      })
  },
  /** A family divides a refrigerator. */
  fridge(s: Sheet) {
    const floor = stage(s, ['#3b2a6b', '#a06fb8'])
    const x = s.width * 0.56
    s.box(x, floor - 168, 92, 168, '#dff4f0', 8)
    s.box(x + 8, floor - 160, 76, 44, '#fffbe0', 4)
    s.box(x, floor - 112, 92, 4, '#9fc9c0')
    s.box(x - 52, floor - 168, 52, 56, '#c3e3dc', 6)
    s.disc(x + 30, floor - 130, 12, '#e2474f')
    s.box(x + 50, floor - 146, 15, 30, paint.leaf, 4)
    person(s, x - 74, floor, 2.6, {
      shirt: paint.rose,
      hair: '#d9d9e0',
      long: true,
      arms: 'M-7-33L-12-18M7-33L20-42',
    })
  },
  /** Which shoes? Quiet ones. */
  seats(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#f2a65f', '#7a3347']))
    s.disc(w / 2, h * 0.2, 190, s.glow('#ffe9b0', 1))
    velvet(s, 0.16)
    for (let row = 0; row < 3; row++) {
      const size = 0.9 + row * 0.35
      const count = Math.ceil(w / (58 * size)) + 1
      for (let i = 0; i < count; i++)
        s.place((i + (row % 2) * 0.5) * 58 * size, h * (0.6 + row * 0.2), size, () => {
          if (s.chance() < 0.5) {
            s.disc(0, -18, 13, s.one(['#2a2230', '#4a3128', '#8d8d99']))
            s.path('M-20 10Q-20-6 0-6T20 10z', s.one(bright))
          }
          s.path('M-25 70V8Q-25-4 0-4T25 8V70z', '#b9303f')
          s.path('M-20 70V12Q-20 2 0 2T20 12V70z', '#d8404f')
        })
    }
  },
}

export const stageViews = {
  choir(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#12306b', '#5c8fd8', '#ffd9a0']))
    s.disc(w / 2, h * 0.3, 190, s.glow('#fff3c4', 0.9))
    const tones = [paint.coral, paint.sun, paint.teal, paint.blue]
    for (let row = 0; row < 3; row++) {
      const count = (s.wide ? 8 : 5) + (row % 2)
      s.box(0, h * (0.54 + row * 0.14) - 4, w, h, row % 2 ? '#8a5535' : '#a9683f')
      for (let i = 0; i < count; i++)
        person(s, (w * (i + 0.5)) / count, h * (0.54 + row * 0.14), 1.35, {
          shirt: tones[Math.floor((i / count) * 4)]!,
          long: (i + row) % 3 === 0,
          arms: 'M-7-33L-9-24 4-22M7-33L9-24-4-22',
        })
    }
    person(s, w * 0.5, h * 1.03, 2.4, { away: true, shirt: paint.navy, arms: 'M-7-33L-22-50M7-33L22-50' })
  },
  piano(s: Sheet) {
    const floor = stage(s, ['#4a3b7c', '#e0a0b0'])
    const x = s.width * 0.4
    s.place(x, floor, 1.9, () => {
      s.line('M-44 0V-30M34 0V-30', '#1d2340', 6)
      s.path('M-56-30V-52H50V-30z', '#1d2340')
      s.path('M-46-52Q-50-96-10-92T44-52z', '#2f3a6b')
      s.box(-56, -40, 108, 8, '#ffffff')
      for (let key = -50; key < 48; key += 9) s.box(key, -40, 4, 5, '#1d2340')
    })
    person(s, s.width * 0.76, floor, 2.5, {
      shirt: paint.rose,
      hair: '#e6e6ee',
      long: true,
      arms: 'M-7-33L-20-40M7-33L20-40',
    })
    for (const [at, y] of [
      [0.6, 0.24],
      [0.72, 0.14],
      [0.86, 0.24],
    ] as const)
      s.place(s.width * at, s.height * y, 1.3, () => {
        s.line('M5 0V-24L17-20', '#ffe9a8', 3.4)
        s.disc(0, 0, 5.6, '#ffe9a8', 4.4)
      })
  },
  erhu: onTable(
    (s) => {
      shadow(s, 0, 60)
      s.place(
        0,
        0,
        1,
        () => {
          s.line('M0-14V-152', '#8a3f2f', 7)
          s.line('M-18-134H6M-18-120H6', '#5c2a1f', 6)
          s.path('M-22-4L-17-36H17L22-4z', '#a84f35')
          s.disc(0, -20, 15, '#f3d9a8', 13)
          s.line('M-3-22V-144M3-22V-144', '#ffffff', 1.5)
          s.path('M0-152Q-14-160-9-170 4-172 4-150z', '#8a3f2f')
        },
        14,
      )
      s.line('M-92-12Q-20-70 74-62', '#c98a4a', 5)
      s.line('M-88-10L72-58', '#fff6e0', 3)
    },
    ['#ffe3b0', '#f2b27c'],
  ),
  microphone: onTable(
    (s) => {
      shadow(s, 0, 42)
      s.line('M0 0V-44M-30-2H30', '#8fa6b5', 8)
      s.line('M-38-92V-76a38 38 0 0 0 76 0V-92', '#8fa6b5', 7)
      s.box(-25, -150, 50, 90, '#33406b', 25)
      s.line('M-20-124H20M-20-110H20M-20-96H20M-20-82H20', '#6f83c9', 4)
      for (const [reach, strength] of [
        [60, 1],
        [78, 0.6],
        [96, 0.35],
      ] as const)
        s.line(d`M${-reach}-132q-10 24 0 50M${reach}-132q10 24 0 50`, '#ffffff', 5, `opacity="${strength}"`)
    },
    ['#7f4fa0', '#e08aa8'],
  ),
  /** Broken quickly it is a bone, slowly a ship. */
  celery: onTable(
    (s) => {
      shadow(s, 0, 96)
      for (const [x, turn] of [
        [-70, -12],
        [-44, 4],
        [-22, 16],
      ] as const)
        s.place(
          x,
          0,
          1,
          () => {
            s.path('M-10 0Q-7-60-4-84H5Q9-50 10 0z', '#b9e08a')
            s.line('M-3-2V-70M4-2V-70', '#8fc46a', 2.4)
            for (const side of [-34, 0, 34])
              s.place(0, -80, 1, () => s.path('M0 0Q-15-14 0-36 15-14 0 0z', '#4fae5c'), side)
          },
          turn,
        )
      s.line('M62 0V-54M42-2H82', '#8fa6b5', 6)
      s.place(
        62,
        -74,
        1,
        () => {
          s.box(-17, -34, 34, 62, '#33406b', 17)
          s.line('M-13-16H13M-13-6H13M-13 4H13', '#6f83c9', 3.4)
        },
        -38,
      )
      s.line('M18-104l-7-9M28-112l-3-12M8-94l-11-4', '#ff7a5c', 5)
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Thirty-seven kinds of dusk. */
  lights(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#120e2c', '#2a1f4d']))
    const dusks = ['#ffb35c', '#ff8a6b', '#f0567f', '#b86ad9', '#6f83e8', '#ffd98a']
    const count = s.wide ? 6 : 4
    s.box(0, h * 0.1, w, 8, '#4a4473')
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      s.path(
        d`M${x - 14} ${h * 0.24}h28L${x + 62} ${h * 0.9}H${x - 62}z`,
        s.fade([dusks[i]!, `${dusks[i]!}22`]),
        'opacity=".8"',
      )
      s.path(d`M${x - 12} ${h * 0.13}h24l7 32h-38z`, '#0b0820')
      s.disc(x, h * 0.24, 17, dusks[i]!, 5)
      s.disc(x, h * 0.91, 60, `${dusks[i]!}88`, 11)
    })
    person(s, w * 0.5, h * 0.97, 2.2, { shirt: '#0b0820', arms: 'M-7-33L-15-20-2-18M7-33L18-50' })
  },
  orchestra(s: Sheet) {
    const floor = stage(s, ['#241a57', '#7a2f8f', '#f0567f'])
    const { width: w, height: h } = s
    s.disc(w * 0.5, h * 0.4, 56, '#8a3f2f')
    s.disc(w * 0.5, h * 0.4, 47, '#f3d9a8')
    person(s, w * 0.5, floor, 2.3, { shirt: paint.navy, arms: 'M-7-33L-17-50M7-33L17-50' })
    for (const side of [0.2, 0.8]) {
      person(s, w * side, floor, 2, { shirt: paint.teal, long: true, arms: 'M-7-33L-22-44M7-33L22-44' })
      for (const hand of [-1, 1])
        s.place(
          w * side + hand * 46,
          floor - 92,
          1,
          () => {
            s.path('M0 4L-24-20Q0-38 24-20z', '#ffe9b0')
            s.line('M0 4L-13-24M0 4V-29M0 4L13-24', '#c98a4a', 2)
          },
          hand * 16,
        )
    }
    for (const y of [0.14, 0.2, 0.27])
      s.line(
        d`M${w * 0.04} ${h * y}q${w * 0.08}-18 ${w * 0.16} 0t${w * 0.16} 0M${w * 0.66} ${h * y}q${w * 0.08}-18 ${w * 0.16} 0t${w * 0.16} 0`,
        '#ffffff',
        4,
        'opacity=".35"',
      )
  },
}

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
      for (let i = 0; i < 9; i++) s.disc(-92 + i * 23, -14, 12, i % 2 ? paint.sun : '#ffffff')
      s.path('M-66-46Q-60-96-12-98 40-98 54-68L82-92 80-46z', paint.blue)
      s.path('M-66-46Q-50-62-8-60T54-46z', '#ffffff')
      s.disc(-36, -74, 5, '#ffffff')
      s.disc(-37, -74, 2.6, paint.navy)
      s.line('M-14-98q-8-20-22-20M-14-98q4-22 18-24', '#9ff4ff', 6)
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
