/*
 * Paints football and running scenes, with a pair of shoes on a table among them. The stadium
 * views build in layers: pitch lays sky, crowd and grass, goal adds a net and frame over that, and
 * the view then puts its people and ball in front. The running views use a backdrop, trees and a
 * road or track instead. Hands and the things they hold are matched by arithmetic: an arm's end
 * times the figure's size gives the offset of the object from the feet.
 */
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { backdrop, trees } from '../street.ts'
import { onTable, person } from './figures.ts'

/** Grass before a full stand. */
function pitch(s: Sheet) {
  // The light chosen here is returned so that a view can match its own effects to it, as the flag
  // scene does with the sun's colour.
  const { width: w, height: h } = s
  const light = s.light(['day', 'dusk', 'night'])
  s.box(0, 0, w, h, s.fade(light.sky))
  s.box(0, h * 0.16, w, h * 0.34, light.dark ? '#4a4585' : '#7fa3c9')
  // Odd rows shift by 6, about half the step of 13, so that heads sit between those in front. The
  // draw of 0.85 leaves some seats empty.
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
  // Threads are 17 apart whatever the sheet, so the last may stop short of the right post by less
  // than 17. The thick frame is drawn afterwards, over the edge threads.
  for (let x = left; x <= right; x += 17) net += d`M${x} ${top}V${foot}`
  for (let y = top; y <= foot; y += 17) net += d`M${left} ${y}H${right}`
  s.line(net, '#ffffff', 1.4, 'opacity=".6"')
  s.line(d`M${left} ${foot}V${top}H${right}V${foot}`, '#ffffff', 9, 'stroke-linejoin="round"')
}

export const stadiumViews = {
  keeper(s: Sheet) {
    goal(s)
    const { width: w, height: h } = s
    // The figure is wrapped in place so that it can be tipped by -58. Setting its feet at 20 puts
    // the pivot near the hips, not at the soles.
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
    // The gloves follow the arm ends: 26 and 42 at size 3 give 78 out and 126 up, here 79 and 127.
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
    // Shares the side and lower edge of the cloth above, so the darker half must be changed along
    // with it.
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
    // The raised arm ends 55.5 right and 222 above the feet at size 3.7. The card is 34 tall and
    // centred at 238, so its lower edge meets the hand.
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
    // Butt caps cut the arch's feet flat at 0.86 of the height; a round cap on a stroke of 32
    // would push them 16 lower.
    s.line(
      d`M${w * 0.2} ${h * 0.86}V${h * 0.26}Q${w * 0.2} ${h * 0.12} ${w * 0.3} ${h * 0.12}H${w * 0.7}Q${w * 0.8} ${h * 0.12} ${w * 0.8} ${h * 0.26}V${h * 0.86}`,
      paint.coral,
      32,
      'stroke-linecap="butt"',
    )
    // Fourteen cells fill 0.31 to 0.69 of the width. Alternate ones drop by 9, their own height,
    // which makes a chequer with the coral showing between.
    for (let i = 0; i < 14; i++)
      s.box(w * 0.31 + (i * w * 0.38) / 14, h * 0.09 + (i % 2) * 9, (w * 0.38) / 14, 9, '#ffffff')
    s.line(d`M${w * 0.25} ${h * 0.68}H${w * 0.75}`, '#ffffff', 5)
    person(s, w * 0.5, h * 0.92, 2.3, {
      shirt: paint.sun,
      hair: '#b9bcc9',
      arms: 'M-7-33L-20-52M7-33L20-52',
      legs: 'M-3-16L-9-2M3-16L9 0',
    })
    // The sign of turn picks one of two mirrored arm poses, so both onlookers reach toward the
    // middle.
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
    // Chosen once, before the loop, so that both shoes have the same colour.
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
    // The string joins two hands: at size 2.6 the left runner's arm ends at x + 7.6 and the right
    // runner's at x + 5, both 57.2 above the feet. Moving either runner breaks the join.
    s.line(d`M${x + 8} ${y - 57}q-3 15-3 0`, '#ffffff', 4)
    s.line(d`M${x + 7} ${y - 57}Q${x + 5} ${y - 44} ${x + 6} ${y - 57}`, '#ffffff', 4)
    // The band is centred at x - 34.5, on the left runner's head, and must come after that figure
    // to cover the eyes.
    s.box(x - 46, y - 129, 23, 7, paint.navy, 3)
  },
}
