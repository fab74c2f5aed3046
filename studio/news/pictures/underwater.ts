/*
 * Draws sea-bed pictures by painting shapes back to front. A scene lays the full-size water
 * backdrop first, then the sea floor, then the animals, so whatever is called later covers what
 * came before. The scenes and helpers share one sheet, which supplies the size, the random numbers
 * and the drawing calls. Backdrop positions are mostly fractions of the sheet's width and height,
 * while the animals are drawn around a local origin and put in place with a size.
 */
import { paint } from './paint.ts'
import { d, type Sheet } from './sheet.ts'

export function deep(s: Sheet) {
  const { width: w, height: h } = s
  s.box(
    0,
    0,
    w,
    h,
    s.fade(
      s.one([
        ['#8fe6e4', '#25a5cf', '#0d5ba3', '#0a3a7a'],
        ['#a6efe0', '#1fb0b8', '#0c6c96', '#0b3d70'],
      ]),
    ),
  )
  const ray = s.fade(['#ffffff', '#ffffff00'])
  s.times(4, (i) => {
    // The shafts start near 10, 34, 58 and 82 percent of the width, then shift by up to 20 units
    // so that the spacing looks uneven.
    const x = w * (0.1 + i * 0.24) + s.chance(-20, 20)
    s.path(
      d`M${x} 0h${s.chance(16, 40)}l${s.chance(30, 70)} ${h * 0.8}h${-s.chance(50, 90)}z`,
      ray,
      'opacity=".22"',
    )
  })
  s.path(d`M0 ${h * 0.8}Q${w * 0.25} ${h * 0.7} ${w * 0.5} ${h * 0.82}T${w} ${h * 0.78}V${h}H0z`, '#0b4a83')
  s.path(d`M0 ${h * 0.92}Q${w * 0.3} ${h * 0.82} ${w * 0.6} ${h * 0.93}T${w} ${h * 0.9}V${h}H0z`, '#e3c38f')
}

export function coral(s: Sheet, x: number, y: number, size: number) {
  const color = s.one([paint.coral, paint.rose, '#b06ad9', paint.sun])
  s.place(x, y, size, () => {
    if (s.chance() < 0.5)
      s.line('M0 0V-34M0-8Q-18-14-18-32M0-14Q16-18 18-40M-18-24L-27-36M18-30L28-42M0-26L-7-44', color, 6.5)
    else {
      s.disc(0, -8, 26, color, 18)
      s.line('M-15-14q6-6 12 0t12 0M-12-4q6-6 12 0t12 0', '#ffffff', 2, 'opacity=".5"')
    }
  })
}

/**
 * Two stalks share one path. The first climbs the full height in two equal halves, then the move
 * steps 10 right and back down to the base, and the second climbs 0.4 + 0.36, or 76 percent of the
 * height.
 */
const weed = (s: Sheet, x: number, y: number, height: number) =>
  s.line(
    d`M${x} ${y}q-9 ${-height * 0.3} 0 ${-height * 0.5}t0 ${-height * 0.5}m10 ${height}q9 ${-height * 0.25} 0 ${-height * 0.4}t0 ${-height * 0.36}`,
    '#1f9d83',
    5,
  )

export function fish(s: Sheet, x: number, y: number, size: number, color: string) {
  s.place(x, y, size, () => {
    s.path('M-20 0Q-2-17 20 0 -2 17-20 0zM-16 0L-32-11Q-28 0-32 11z', color)
    s.path('M-2-8.4Q3 0-2 8.4L4 8Q9 0 4-8z', '#ffffff', 'opacity=".85"')
    s.disc(12, -2.5, 1.9, paint.navy)
  })
}

export function turtle(s: Sheet) {
  const skin = '#8fce9b'
  s.path(
    'M30-14Q62-50 82-46 80-18 40 2zM22 16Q34 46 56 56 56 34 38 12zM-40-10Q-66-26-78-18-70-2-44 4zM-36 14Q-50 34-64 34-60 18-42 6z',
    skin,
  )
  s.disc(66, -2, 16, skin, 12.5)
  s.disc(71, -6, 2.3, paint.navy)
  // The shell comes after the limbs and head because it has to hide their inner ends.
  s.disc(0, 0, 52, '#2f7f63', 33)
  s.disc(0, -3, 46, '#46a57b', 27)
  s.path(
    'M-14-16h26l12 14-12 14h-26l-12-14zM-26-2h-17M24-2h18M-14-16l-8-10M12-16l8-10M-14 12l-8 9M12 12l8 9',
    'none',
    'stroke="#c8ecbf" stroke-width="3"',
  )
}

export function floor(s: Sheet) {
  const { width: w, height: h } = s
  s.times(s.wide ? 7 : 5, (i) =>
    coral(
      s,
      w * ((i + 0.5) / (s.wide ? 7 : 5)) + s.chance(-16, 16),
      h * s.chance(0.9, 0.99),
      s.chance(0.8, 1.4),
    ),
  )
  s.times(4, () => weed(s, s.chance(0, w), h * 0.97, s.chance(50, 100)))
  s.times(12, () => s.disc(s.chance(0, w), s.chance(0, h * 0.8), s.chance(1.5, 4), '#ffffff55'))
}

const scales = [paint.coral, paint.sun, '#ff9d5c', '#ffe27a', paint.rose]

export const underwaterScenes = {
  reef(s: Sheet) {
    deep(s)
    floor(s)
    const color = s.one(scales)
    const [x, y] = [s.width * s.chance(0.3, 0.7), s.height * s.chance(0.3, 0.45)]
    s.times(9, () => fish(s, x + s.chance(-90, 90), y + s.chance(-42, 42), s.chance(0.5, 0.8), color))
    fish(s, s.width * s.chance(0.2, 0.8), s.height * 0.66, 1.5, s.one(scales))
  },
  turtle(s: Sheet) {
    deep(s)
    floor(s)
    const size = s.wide ? 1.25 : 1.1
    // The bare name calls the module's function, not this method: a shorthand method adds no name
    // to its own scope. The last argument tilts the finished animal.
    s.place(s.width * s.chance(0.42, 0.56), s.height * 0.45, size, () => turtle(s), s.chance(-22, 4))
    s.times(4, () =>
      fish(s, s.width * s.chance(0.05, 0.95), s.height * s.chance(0.12, 0.75), 0.5, s.one(scales)),
    )
  },
}
