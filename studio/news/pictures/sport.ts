/*
 * Draws a football match in a full stadium and a street run, both with the same small runner. Each
 * scene picks a light, paints the sky, then the surroundings, then the ground, and sets its
 * figures on top. Ground boxes are as high as the whole sheet and simply run out of view at the
 * bottom.
 */
import { bright, paint } from './paint.ts'
import { sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'
import { towers, trees } from './street.ts'

/**
 * `x` and `y` mark the ground beneath the runner; the body is drawn upwards from there, facing
 * right.
 */
function runner(s: Sheet, x: number, y: number, size: number, color: string) {
  s.place(x, y, size, () => {
    s.disc(0, 2, 17, '#00000022', 3)
    const skin = s.one(['#f3c39f', '#d99a72', '#a86e4c'])
    s.line('M0-24L12-13 6 0M0-24L-8-12-20-10', skin, 5, 'stroke-linejoin="round"')
    s.line('M2-26L5-44', color, 11)
    s.line('M5-44L-8-38-12-28M6-44L18-36 25-43', skin, 4, 'stroke-linejoin="round"')
    s.disc(9, -56, 6.4, skin)
    s.path('M2.5-57Q4-65 11-63T15-56Q8-60 2.5-57z', '#3a2a33')
  })
}

export const sportScenes = {
  stadium(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'dusk', 'golden', 'night'])
    const rim = h * 0.36
    sky(s, light, h * 0.5)
    s.path(
      d`M0 ${rim + 30}Q${w / 2} ${rim - 26} ${w} ${rim + 30}V${h * 0.66}H0z`,
      light.dark ? '#4a4585' : '#7fa3c9',
    )
    for (let row = 0; row < 5; row++) {
      const y = rim + 26 + row * 15
      for (let x = 5; x < w; x += 13)
        if (s.chance() < 0.85)
          s.disc(
            x + (row % 2) * 6,
            y - Math.sin((x / w) * Math.PI) * 24,
            3.6,
            s.one([...bright, paint.cream, paint.cream]),
          )
    }
    for (const at of [0.1, 0.9]) {
      s.line(d`M${w * at} ${h * 0.6}V${h * 0.12}`, light.land[2], 4)
      if (light.dark) s.disc(w * at, h * 0.11, 80, s.glow('#fff6d0', 0.9))
      s.box(w * at - 20, h * 0.08, 40, 18, '#fffbe8', 3)
    }
    const pitch = h * 0.62
    s.box(0, pitch, w, h, s.fade(['#5cc274', '#2b9a5e']))
    // Mown stripes, every second sixth of the pitch. They fan out from the middle: a point at x on
    // the far edge lands at 1.4x - 0.2w on the near one. The stripe from 0.33w to 0.5w thus
    // reaches from about 0.27w to 0.5w.
    for (let i = 0; i < 6; i += 2)
      s.path(
        d`M${(w * i) / 6} ${pitch}h${w / 6}L${w * ((i + 1) / 6) * 1.4 - w * 0.2} ${h}h${-w * 0.234}z`,
        '#ffffff',
        'opacity=".09"',
      )
    s.line(d`M0 ${pitch + 5}H${w}M${w / 2} ${pitch + 5}V${h}`, '#ffffff', 2.4, 'opacity=".85"')
    s.line(d`M${w / 2 - 66} ${h * 0.84}a66 22 0 1 0 132 0a66 22 0 1 0-132 0`, '#ffffff', 2.4, 'opacity=".85"')
    const team = s.one(bright)
    runner(s, w * s.chance(0.3, 0.42), h * 0.86, 1.2, team)
    // A negative size mirrors the runner without turning him upside down, because `place` takes
    // the absolute value for the height. Cream is not among the bright colours, so the two sides
    // differ.
    s.place(w * s.chance(0.64, 0.72), h * 0.92, -1.35, () => runner(s, 0, 0, 1, paint.cream))
    s.disc(w * 0.53, h * 0.9, 7, '#ffffff')
    s.disc(w * 0.53, h * 0.9, 2.6, paint.navy)
  },
  run(s: Sheet) {
    const ground = s.height * 0.66
    const light = s.light(['dawn', 'day', 'golden'])
    sky(s, light, ground)
    towers(s, light, ground, s.height * 0.32, light.land[0], false)
    trees(s, ground + 2, s.wide ? 8 : 5)
    s.box(0, ground, s.width, s.height, s.fade(['#f08b6b', '#d9604f']))
    s.line(
      d`M0 ${ground + 16}H${s.width}M0 ${ground + 44}H${s.width}M0 ${ground + 80}H${s.width}`,
      '#ffffff',
      2.4,
      'opacity=".7"',
    )
    const count = s.wide ? 4 : 3
    // Odd places run 32 lower and 0.3 larger, as if nearer. Feet at 34 and 66 fall between the
    // lines at 16, 44 and 80.
    s.times(count, (i) =>
      runner(
        s,
        (s.width * (i + 0.55)) / count + s.chance(-12, 12),
        ground + 34 + (i % 2) * 32,
        1.35 + (i % 2) * 0.3,
        s.one([paint.blue, paint.sun, paint.teal, paint.cream, paint.navy]),
      ),
    )
  },
}
