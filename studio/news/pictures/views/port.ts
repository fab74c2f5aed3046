/*
 * Paints the container port and the people who work there, as two groups of views that share the
 * `steel` colours. A method sets the sky, sea or room first and then adds machines and figures
 * towards the front, because later shapes cover earlier ones. Where a light is picked, the same
 * one is passed on to helpers such as `gantry`, so that a scene keeps to one time of day. `stacks`
 * builds the yard's container wall and lets chance decide its colours, gaps and lamps.
 */
import { containerShip, fishingBoat } from '../boats.ts'
import { gantry, openSea } from '../coast.ts'
import { birds } from '../nature.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

const steel = ['#e0553f', '#2f7de1', '#f2a02e', '#17a3a5', '#7d62dd', '#2aa876', '#dfe6ee']

/** A wall of containers, `lit` like windows at night. */
function stacks(s: Sheet, top: number, lit: boolean) {
  // Rounded up so the wall reaches the lower edge: with a height of 600 and a top of 240, 360 / 34
  // is 10.6 and gives 11 rows.
  const rows = Math.ceil((s.height - top) / 34)
  for (let row = 0; row < rows; row++)
    for (let x = row % 2 ? -30 : 0; x < s.width; x += 82) {
      // Gaps are allowed in the top row alone, where they make an uneven skyline; lower down, a
      // container would float above a hole.
      if (row === 0 && s.chance() < 0.4) continue
      const y = top + row * 34
      s.box(x, y, 79, 31, s.one(steel), 2)
      s.line(d`M${x + 12} ${y + 5}v21m11-21v21m11-21v21m11-21v21m11-21v21m11-21v21`, '#00000022', 2.6)
      // The dark veil goes over the container before its lamp, otherwise it would dim the lamp as
      // well. About seven in ten get one.
      if (lit) s.box(x, y, 79, 31, '#0b1a4577')
      if (lit && s.chance() < 0.7) {
        s.disc(x + 68, y + 7, 17, s.glow('#ffe9a8', 0.9))
        s.disc(x + 68, y + 7, 2.6, '#fffbe0')
      }
    }
}

export const harbourViews = {
  /** Up the ladder, at the top of the wave. */
  pilot(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['night'], 0.56)
    const { width: w, height: h } = s
    s.path(d`M${w * 0.42} 0H${w}V${h * 0.86}H${w * 0.5}Q${w * 0.44} ${h * 0.5} ${w * 0.42} 0z`, '#c8473f')
    // The dark band starts at 0.468 of the width because the curved bow passes close to that point
    // at this height.
    s.path(d`M${w * 0.468} ${h * 0.66}H${w}V${h * 0.86}H${w * 0.5}z`, paint.navy)
    s.line(d`M${w * 0.5} ${h * 0.2}H${w}`, '#ffffff', 4, 'opacity=".5"')
    const [left, right] = [w * 0.6, w * 0.6 + 26]
    s.line(d`M${left} 0V${h * 0.8}M${right} 0V${h * 0.8}`, paint.cream, 3.4)
    for (let y = 14; y < h * 0.8; y += 21) s.line(d`M${left} ${y}H${right}`, paint.cream, 5)
    // He hangs midway between the ropes, which are 26 apart. His hands, at -8 and 9 times 1.6,
    // come out about 13 and 14 from the middle and so close to the ropes.
    person(s, w * 0.6 + 13, h * 0.62, 1.6, {
      shirt: paint.sun,
      arms: 'M-7-33L-8-56M7-33L9-48',
      legs: 'M-4-4L-5-18M4 0L4-17',
      hat: paint.coral,
    })
    s.place(w * 0.27, horizon + near * 0.6, 1.25, () => {
      s.disc(0, 4, 62, light.land[2], 6)
      s.path('M-58-16H64Q50 4 40 5H-46z', paint.sun)
      s.box(-24, -40, 44, 25, '#ffffff', 4)
      s.box(-18, -35, 32, 11, paint.navy, 2)
      s.line('M-4-40V-62', paint.navy, 3)
      s.path('M-4-62h20v12H-4z', '#ffffff')
      // Covers the right half of the white flag, which is 20 wide.
      s.path('M6-62h10v12H6z', '#e2474f')
    })
  },
  yard(s: Sheet) {
    const light = s.light(['night', 'dusk', 'golden'])
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(light.sky))
    if (light.dark)
      s.times(22, () => s.disc(s.chance(0, w), s.chance(0, h * 0.34), s.chance(0.7, 1.6), '#ffffff'))
    // Both cranes stand at half the height, while the containers begin at 0.4 and are drawn
    // afterwards, so the wall hides the cranes' feet.
    s.place(w * 0.24, h * 0.5, 1.1, () => gantry(s, light))
    s.place(w * 0.74, h * 0.5, 1.25, () => gantry(s, light))
    stacks(s, h * 0.4, light.dark)
  },
  barber(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#d8efe9', '#a9d9cd']))
    s.box(w * 0.5 - 82, h * 0.1, 164, h * 0.42, paint.wood, 8)
    s.box(w * 0.5 - 74, h * 0.13, 148, h * 0.36, s.fade(['#8fd0f5', '#e9fbff']), 4)
    s.line(d`M${w * 0.5 - 74} ${h * 0.41}h148`, '#4fa5bf', 12, 'stroke-linecap="butt"')
    // The ship in the mirror gets a light of its own, picked from a list with day as its single
    // entry.
    s.place(w * 0.5 + 30, h * 0.4, 0.42, () => containerShip(s, s.light(['day'])))
    for (const [x, y] of [
      [0.06, 0.14],
      [0.14, 0.22],
      [0.05, 0.32],
      [0.88, 0.12],
      [0.8, 0.24],
      [0.9, 0.34],
    ] as const)
      s.place(w * x, h * y, 1, () => s.box(0, 0, 30, 20, s.one(bright), 1), s.chance(-9, 9))
    s.box(0, h * 0.78, w, h, s.fade(['#d99a63', '#b9784a']))
    s.place(w * 0.46, h * 0.95, 1.9, () => {
      s.line('M0 0V-18M-16 0H16', '#8fa6b5', 6)
      s.path('M-24-18H22V-28H-14V-58H-24z', '#c8473f')
      s.path('M-15-26Q-17-56 3-56T20-26z', '#ffffff')
      s.disc(3, -64, 9.6, '#d99a72')
      s.path('M-7-63Q-8-76 3-76T13-65Q6-70-7-63z', '#2a2230')
    })
    // Both arms point left, towards the chair. The higher hand, at -20 and -46 times 2, ends 22 to
    // the right of the chair's middle and 92 above the floor.
    person(s, w * 0.46 + 62, h * 0.95, 2, {
      shirt: paint.teal,
      arms: 'M-7-33L-20-46M7-33L-9-37',
      hair: '#8d8d99',
    })
    s.place(w * 0.93, h * 0.74, 1.3, () => {
      s.box(-9, -62, 18, 58, '#ffffff', 8)
      s.line('M-7-10L7-22M-7-26L7-38M-7-42L7-54', '#e2474f', 5, 'stroke-linecap="butt"')
      // The two navy caps are drawn last to cover the ends of the white pole.
      s.box(-11, -68, 22, 9, paint.navy, 3)
      s.box(-11, -7, 22, 9, paint.navy, 3)
    })
  },
  /** The band records where its members work. */
  band(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#f0a58f', '#ffc875']))
    s.box(0, h * 0.82, w, h, '#46456f')
    s.box(w * 0.08, h * 0.14, w * 0.84, h * 0.7, '#2f7de1', 4)
    s.box(w * 0.12, h * 0.2, w * 0.76, h * 0.62, s.fade(['#1d2f5c', '#3d4b8c']))
    s.line(d`M${w * 0.15} ${h * 0.2}V${h * 0.5}M${w * 0.85} ${h * 0.2}V${h * 0.5}`, '#00000033', 22)
    s.disc(w / 2, h * 0.3, 120, s.glow('#ffe9b0', 0.8))
    // The dark interior ends here as well, since 0.2 and 0.62 of the height add up to 0.82. Move
    // one and the band no longer stands on the floor.
    const floor = h * 0.82
    person(s, w * 0.3, floor, 2, { shirt: paint.coral, arms: 'M-7-33L12-22M7-33L-16-24' })
    // Placed 46 above the floor, between the player's hands, which are at 22 and 24 units and thus
    // 44 and 48 high at scale 2.
    s.place(w * 0.3, floor - 46, 1, () =>
      s.path('M-24 14q-10-18 8-18 8-2 12 2L40-22l5 6L12 16Q-4 28-24 14z', paint.sun),
    )
    person(s, w * 0.5, floor, 2.1, { shirt: paint.teal, arms: 'M-7-33L4-42M7-33L14-17' })
    s.line(d`M${w * 0.5 + 14} ${floor}V${floor - 96}l-8 -4`, '#dfe6ee', 3)
    // The drummer is set 8 further back and painted before the drum, which then hides the legs.
    person(s, w * 0.7, floor - 8, 2, { shirt: paint.sun, arms: 'M-7-33L-18-28M7-33L18-28' })
    s.place(w * 0.7, floor, 1, () => {
      s.disc(0, -22, 24, '#e2474f')
      s.disc(0, -22, 18, paint.cream)
      s.line('M-44 0V-40M44 0V-46', '#dfe6ee', 3)
      s.disc(-44, -42, 17, paint.sun, 4)
      s.disc(44, -48, 17, paint.sun, 4)
    })
  },
}

export const craneViews = {
  /** Forty metres up, with a pot of mint. */
  cab(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden', 'dawn'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.7, w, h, s.fade(light.sea))
    birds(s, w * 0.16, h * 0.3, light.land[2], 4)
    // Each column gets a random number of containers: a draw of 1.7 is cut to 1 and gives two.
    // They grow upwards from the lower edge in steps of 14, with 1 left free between them.
    for (let x = -10; x < w; x += 30)
      s.times(1 + Math.floor(s.chance(0, 3)), (row) => s.box(x, h - 14 - row * 14, 28, 13, s.one(steel), 1))
    s.box(0, h * 0.06, w, 20, paint.coral)
    s.place(w * 0.5, h * 0.76, 1.7, () => {
      s.line('M-40-104V-126M40-104V-126', '#c8473f', 8)
      s.box(-62, -106, 124, 100, '#f7f9fc', 10)
      s.path('M-54-98H54V-40L40-14H-40L-54-40z', s.fade(['#bfe9fa', '#e9fbff']))
    })
    person(s, w * 0.48, h * 0.7, 2.3, {
      shirt: paint.sun,
      long: true,
      hair: '#2a2230',
      legs: '',
      arms: 'M-7-33L-16-20-8-14M7-33L16-20 22-16',
    })
    s.place(w * 0.5 + 62, h * 0.7, 1.2, () => {
      // Three leaves fan out from a point inside the pot, and the pot is painted afterwards to
      // cover their stems.
      for (const turn of [-40, 0, 40])
        s.place(0, -16, 1, () => s.path('M0 0Q-11-14 0-28 11-14 0 0z', paint.leaf), turn)
      s.path('M-11-18H11L8 0H-8z', paint.coral)
    })
    // Painted after the driver and the plant, and starting at the height where both are placed, so
    // it reads as the sill in front of them.
    s.box(w * 0.5 - 92, h * 0.7, 184, 10, '#c8473f', 3)
  },
  welder(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1d2340', '#3a3f6b']))
    s.path(d`M0 ${h * 0.5}H${w * 0.62}V${h}H0z`, s.fade(['#5d6c94', '#46527a']))
    for (let x = 20; x < w * 0.6; x += 44) s.line(d`M${x} ${h * 0.5}V${h}`, '#00000026', 3)
    s.line(d`M0 ${h * 0.66}H${w * 0.6}`, '#ffd27a', 4, 'stroke-dasharray="5 4"')
    // The point being welded, at the right end of the glowing seam. The glow, the sparks and the
    // white core are all centred on it, so keep it in step with the seam above.
    const [x, y] = [w * 0.6, h * 0.66]
    s.disc(x, y, 150, s.glow('#bfe9ff', 0.95))
    person(s, w * 0.78, h * 0.95, 2.7, {
      shirt: '#2f6f9c',
      arms: 'M-7-33L-20-30M7-33L-14-26',
      legs: 'M-4 0V-17M6 0L4-17',
    })
    // The mask lies over the head that `person` has drawn and has to come after it.
    s.place(w * 0.78, h * 0.95 - 122, 2.3, () => {
      s.path('M-13-12H9V10L0 17H-8z', '#e2474f')
      s.box(-11, -4, 14, 8, '#12304a', 1)
    })
    // Sparks leave in any direction, since 6.28 is nearly a full turn in radians, and are
    // flattened vertically. The nearest start 14 to the side or 9.8 above, just outside the core
    // of radius 9. With turn 0 and distance 50, a spark runs from x + 50 to x + 59.
    s.times(22, () => {
      const turn = s.chance(0, 6.28)
      const far = s.chance(14, 70)
      s.line(
        d`M${x + Math.cos(turn) * far} ${y + Math.sin(turn) * far * 0.7}l${Math.cos(turn) * 9} ${Math.sin(turn) * 6}`,
        s.one(['#ffe9a8', '#ffc44d', '#ffffff']),
        2.4,
      )
    })
    s.disc(x, y, 9, '#ffffff')
  },
  /** Number one hundred waits for the water. */
  shipyard(s: Sheet) {
    const { light } = openSea(s, ['dawn', 'day'], 0.5)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.86}L${w} ${h * 0.72}V${h}H0z`, s.fade(['#a9b8c4', '#75889a']))
    s.place(w * 0.82, h * 0.84, 1.1, () => gantry(s, light))
    // The boat is turned by -5 because the slip beneath it climbs to the right, from 0.86 of the
    // height to 0.72. The two wooden props lean inwards against it from either side.
    s.place(w * 0.44, h * 0.74, s.wide ? 2 : 1.7, () => fishingBoat(s, light), -5)
    s.line(d`M${w * 0.3} ${h * 0.84}l8-18M${w * 0.54} ${h * 0.82}l-8-18`, paint.wood, 8)
    s.place(w * 0.68, h * 0.9, 1, () => {
      s.box(-12, -50, 24, 50, paint.leaf, 5)
      s.path('M3-42L-7-24H0L-3-10 8-28H1z', '#ffffff')
      s.line('M-12-30Q-50-20-58-56', paint.leaf, 4)
    })
  },
}
