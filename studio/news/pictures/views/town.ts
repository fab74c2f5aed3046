/*
 * Draws roads, works and a city seen from a height, on a sheet that is passed in. Street views
 * first take a backdrop down to a chosen ground line, then paint the ground from that line on,
 * then vehicles and people. Depth comes from order and size: what is nearer is drawn later, lower
 * or larger. Vehicles have their origin on the road between the wheels, so placing one means
 * giving the spot where it stands.
 */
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
    // The near corners lie 0.06 of the width outside the sheet on both sides, so the road fills
    // the whole bottom edge.
    s.path(d`M${w * 0.46} ${horizon}H${w * 0.54}L${w * 1.06} ${h}H${w * -0.06}z`, '#566079')
    for (let row = 0; row < 6; row++) {
      // The power bunches the rows near the horizon: 0, 0.09, 0.25, 0.46, 0.72, 1. Size grows with
      // it from 0.3 to 1.65, and going from far to near lets closer cars cover those behind.
      const near = (row / 5) ** 1.5
      const [y, size] = [horizon + 14 + near * (h * 0.6), 0.3 + near * 1.35]
      for (const side of [-1, 1])
        car(s, w * 0.5 + side * (w * 0.05 + near * w * 0.31), y, size, s.one([...bright, paint.cream]))
    }
    // Drawn after the cars, in the lane they leave open: even the farthest pair stands 0.05 of the
    // width off the centre line.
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
    // Eight stripes, starting at 0.2 of the width and ending with the one at 0.725. Each leans
    // right by 0.05 on its way down and is slightly wider at its foot, 0.045 against 0.04.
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
    // The trench is wider at the front than at the back. The workers' feet at 0.7 of the height
    // fall between its edges, 0.68 and 0.78, so they seem to stand in it.
    s.path(d`M${w * 0.3} ${h * 0.78}L${w * 0.38} ${h * 0.68}H${w * 0.74}L${w * 0.8} ${h * 0.78}z`, '#151a2e')
    s.line(d`M${w * 0.32} ${h * 0.76}H${w * 0.78}`, paint.blue, 11)
    s.place(w * 0.86, h * 0.78, 1.3, () => {
      s.path('M-6-116L-150-20H40z', s.fade(['#fff3c4', '#fff3c400']), 'opacity=".5"')
      s.line('M0 0V-110', '#8fa6b5', 5)
      s.box(-24, -122, 38, 15, '#fffbe0', 3)
    })
    // `as const` keeps every pair as a number and a path; otherwise both would be typed as number
    // or string and the multiplication would not compile.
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
    // Heights are the ground line less the top, so wall and doorway both end exactly on the ground
    // however tall the sheet is.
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
      // The ladder on the roof: two rails 8 apart and seven rungs, one every 20 units from -80 to
      // 40.
      s.line(
        'M-92-84H60M-92-92H60M-80-92v8M-60-92v8M-40-92v8M-20-92v8M0-92v8M20-92v8M40-92v8',
        '#dfe6ee',
        3.4,
      )
      s.box(62, -84, 20, 10, paint.blue, 3)
      // The wheels go on last, to cover the lower edge of the body.
      for (const x of [-60, 58]) {
        s.disc(x, -6, 16, paint.navy)
        s.disc(x, -6, 7, '#b9c6d6')
      }
    })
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
    // Houses 21 wide every 25 units leave gaps of 4. The roofs vary between 0.72 and 0.84 of the
    // height, and the walls run on past the bottom.
    for (let x = -4; x < w; x += 25)
      s.box(x, h * s.chance(0.72, 0.84), 21, h, s.one(['#f2d9c4', '#dfe8f2', '#c9d9e6', '#ffe3b8']), 2)
    // The window frame comes after the whole view and before the people, which puts them inside,
    // looking out.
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
