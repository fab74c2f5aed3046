/*
 * Draws a day market, a night market and a bowl of food onto a sheet. The sheet keeps shapes in
 * call order, so what comes later covers what came before, and both markets work from back to
 * front: sky, towers, stalls, pavement, people. Their light is chosen once and handed on, so that
 * the whole scene shares one hour. Every random choice takes the sheet's next number, so adding or
 * moving one changes the choices after it.
 */
import { bright, paint } from './paint.ts'
import type { Light } from './light.ts'
import { sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'
import { passers, street, towers, trees } from './street.ts'

function stall(s: Sheet, x: number, ground: number, width: number, goods: string[], light: Light) {
  const color = s.one(bright)
  // The back wall starts 14 below this and is 78 high, so it ends on the ground: -92 + 14 + 78 =
  // 0. Change the three together.
  const top = ground - 92
  s.box(x + 6, top + 14, width - 12, 78, light.dark ? '#6b3f5e' : '#fff1dc')
  s.line(d`M${x + 5} ${ground}V${top}M${x + width - 5} ${ground}V${top}`, '#8a5a3c', 4)
  const stripes = 6
  for (let i = 0; i < stripes; i++) {
    const w = width / stripes
    // The arc runs back from right to left and bulges downwards, which gives each stripe its
    // scalloped edge. A stall 120 wide has stripes of 20.
    s.path(d`M${x + i * w} ${top - 8}h${w}v20a${w / 2} 8 0 0 1 ${-w} 0z`, i % 2 ? paint.cream : color)
  }
  s.box(x, ground - 36, width, 36, '#b9784a', 2)
  s.box(x, ground - 36, width, 5, '#d99a63', 2)
  for (let pile = 0; pile < 3; pile++) {
    const fill = s.one(goods)
    // Piles are centred at 1/6, 1/2 and 5/6 of the counter. Their colours are drawn separately, so
    // two piles can match.
    const at = x + (width * (pile + 0.5)) / 3
    // Rows of three, two and one. With radius 5 and centres 41 above the ground, the lowest row
    // rests on the counter, which is 36 high.
    for (const [dx, dy] of [
      [-8, 0],
      [0, 0],
      [8, 0],
      [-4, -7],
      [4, -7],
      [0, -14],
    ] as const)
      s.disc(at + dx, ground - 41 + dy, 5, fill)
  }
}

function lanterns(s: Sheet, y: number, light: Light) {
  const w = s.width
  s.line(d`M0 ${y}Q${w / 2} ${y + 44} ${w} ${y - 6}`, '#5a3a55', 1.4)
  const count = s.wide ? 8 : 6
  for (let i = 0; i < count; i++) {
    const t = (i + 0.5) / count
    // The height of the cord's own curve at `t`, worked out from its ends `y` and `y - 6` and its
    // control point `y + 44`. Halfway that is y + 22 - 1.5. Whoever changes the cord must change
    // this too, or the lanterns come off it.
    const hang = y + 88 * t * (1 - t) - 6 * t * t
    if (light.dark) s.disc(w * t, hang + 12, 30, s.glow('#ffb35c', 0.7))
    s.disc(w * t, hang + 12, 9, i % 3 ? paint.coral : paint.sun, 10.5)
    s.line(d`M${w * t} ${hang + 1}v22`, '#ffffff', 1.2, 'opacity=".6"')
  }
}

export const marketScenes = {
  market(s: Sheet) {
    const ground = s.height * 0.82
    const light = s.light(['dawn', 'day', 'dawn'])
    sky(s, light, ground)
    towers(s, light, ground, s.height * 0.5, light.land[0], false)
    // The trees reach at most 90 above the ground and the awnings 100, so they show mainly in the
    // gaps between stalls.
    trees(s, ground - 30, 4)
    const count = s.wide ? 3 : 2
    s.times(count, (i) =>
      stall(
        s,
        (s.width * (i + 0.06)) / count,
        ground,
        (s.width / count) * 0.88,
        [paint.leaf, '#f0553f', paint.sun, '#ff9d3f', '#8fd05c', '#7a4fa3'],
        light,
      ),
    )
    // Painted after the stalls, so that it covers the round ends of their posts, which reach just
    // below the ground.
    street(s, light, ground)
    passers(s, ground + 26, s.wide ? 5 : 4, 1.2)
  },
  nightmarket(s: Sheet) {
    const ground = s.height * 0.84
    const light = s.light(['dusk', 'night'])
    sky(s, light, ground)
    towers(s, light, ground, s.height * 0.56, light.land[1], true)
    // Lies over the towers but behind the stalls, so the light seems to come from between them.
    s.disc(s.width / 2, ground - 30, s.width * 0.6, s.glow('#ff9d5c', 0.7), 130)
    const count = s.wide ? 3 : 2
    s.times(count, (i) =>
      stall(
        s,
        (s.width * (i + 0.06)) / count,
        ground,
        (s.width / count) * 0.88,
        [paint.sun, '#ff9d3f', '#f0553f', paint.cream],
        light,
      ),
    )
    street(s, light, ground)
    lanterns(s, s.height * 0.14, light)
    lanterns(s, s.height * 0.25, light)
    passers(s, ground + 24, s.wide ? 6 : 4, 1.2)
  },
  food(s: Sheet) {
    const { width: w, height: h } = s
    s.box(
      0,
      0,
      w,
      h,
      s.fade(
        s.one([
          ['#ffe3b0', '#ffb98a'],
          ['#cfeee2', '#7fcdbb'],
          ['#ffd3cf', '#f59a9a'],
          ['#d3e8fb', '#86bdea'],
        ]),
      ),
    )
    s.disc(w * 0.5, h * 0.3, 190, s.glow('#ffffff', 0.8))
    s.path(d`M0 ${h * 0.74}H${w}V${h}H0z`, s.fade(['#c98452', '#9a5b38']))
    s.line(d`M0 ${h * 0.86}H${w}`, '#00000018', 3)
    s.place(w / 2, h * 0.76, s.wide ? 1.5 : 1.35, () => {
      // Drawn before the soup's colour; swapping the two would change both choices.
      const bowl = s.one([paint.blue, paint.coral, paint.teal, paint.cream])
      s.disc(0, 26, 74, '#00000022', 8)
      s.line(
        'M-22-70q-9-11 0-22t0-22M4-76q-9-11 0-22t0-22M30-70q-9-11 0-22t0-22',
        '#ffffff',
        5,
        'opacity=".65"',
      )
      s.disc(0, -34, 78, s.one(['#ffd98a', '#fff1cf', '#ff9d6b']), 18)
      s.line('M-56-38q12-10 24 0t24 0 24 0 24 0M-48-30q12-9 24 0t24 0 24 0', '#fff6dc', 4)
      s.disc(-28, -42, 14, '#ffffff', 9)
      s.disc(-28, -43, 6.5, paint.sun, 4.6)
      s.path('M8-44q14-16 30-4 4 12-8 12-12-2-22-8z', paint.coral)
      s.line('M14-43q8 4 20 3', '#ffffff', 2, 'opacity=".7"')
      for (const [x, y] of [
        [-4, -48],
        [4, -30],
        [46, -32],
        [-50, -32],
        [-8, -26],
      ] as const)
        s.disc(x, y, 3.6, paint.leaf, 2.4)
      // The front rim dips to -16, where the soup's ellipse ends too. Painted after the soup and
      // its toppings, it closes the bowl in front of them.
      s.path('M-80-34Q-74 22-30 24H30Q74 22 80-34 72-16 0-16T-80-34z', bowl)
      // White would hardly show on a cream bowl.
      s.line('M-62 0Q0 14 62 0', bowl === paint.cream ? paint.coral : '#ffffff', 3.4, 'opacity=".75"')
      s.line('M58-50L112-104M66-46L122-98', '#6b3f2c', 4.4)
    })
  },
}
