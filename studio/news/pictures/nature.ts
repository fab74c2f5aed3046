/*
 * Paints the outdoors that scenes share: sky, clouds, hills, water, palms and birds. A scene
 * usually starts with the sky, whose glow can reach below the horizon and has to be covered by
 * whatever ground or water follows. The sky returns where its sun stands, and the water takes that
 * number to lay the reflection beneath it. Shapes vary through the sheet's row of chances, so the
 * order of draws is part of the picture.
 */
import type { Light } from './light.ts'
import { d, type Sheet } from './sheet.ts'

/** The sky down to the horizon, with its sun or moon and clouds. */
export function sky(s: Sheet, light: Light, horizon: number, sunAt = s.chance(0.18, 0.82)) {
  // Two units more than needed, so that no gap opens along the horizon.
  s.box(0, 0, s.width, horizon + 2, s.fade(light.sky))
  const x = sunAt * s.width
  // Measured from the top: a dark sky has its light high up, a bright one has it nearer the
  // horizon.
  const y = horizon * (light.dark ? s.chance(0.2, 0.35) : s.chance(0.4, 0.72))
  s.disc(x, y, 150, s.glow(light.sun, light.dark ? 0.45 : 0.85))
  const radius = light.dark ? 15 : 21
  s.disc(x, y, radius, light.sun)
  if (light.dark)
    s.times(14, () =>
      s.disc(s.chance(0, s.width), s.chance(0, horizon * 0.6), s.chance(0.5, 1.3), light.glint),
    )
  s.times(s.wide ? 3 : 2, () =>
    cloud(s, light, s.chance(0, s.width), horizon * s.chance(0.12, 0.55), s.chance(0.6, 1.3)),
  )
  return x
}

export function cloud(s: Sheet, light: Light, x: number, y: number, size: number) {
  const width = s.chance(34, 52) * size
  const lift = s.chance(10, 15) * size
  // `x` is the middle: the steps of 0.5, 0.75 and 0.75 widths add up to two, from x - width to x +
  // width. The lifts cancel out (-0.8 - 0.3 + 1.1), so the underside is level.
  const path = d`M${x - width} ${y}q${width * 0.1} ${-lift} ${width * 0.5} ${-lift * 0.8}q${width * 0.3} ${-lift * 1.3} ${width * 0.75} ${-lift * 0.3}q${width * 0.6} ${-lift * 0.3} ${width * 0.75} ${lift * 1.1}z`
  s.path(path, light.cloud, `opacity="${light.dark ? 0.4 : 0.72}"`)
}

/** A row of hills or mountains across the picture, each of its own width and height. */
export function ridge(s: Sheet, base: number, lift: number, fill: string, count = 4) {
  let x = -s.chance(0, 60)
  let path = d`M${x} ${base}`
  // Every hill climbs by `height` and falls by the same, so the next one starts on `base` again.
  // `count` only sets the average size; the loop runs until the picture's width is covered.
  while (x < s.width) {
    const width = (s.width / count) * s.chance(0.7, 1.5)
    const height = lift * s.chance(0.4, 1)
    const peak = s.chance(0.38, 0.62)
    path += d`c${width * peak * 0.55} 0 ${width * peak * 0.6} ${-height} ${width * peak} ${-height}s${width * (1 - peak) * 0.45} ${height} ${width * (1 - peak)} ${height}`
    x += width
  }
  // Fills down to the bottom edge, so water or ground must be painted afterwards. The corner at
  // -60 keeps the left side out of view wherever the first hill began.
  s.path(path + d`V${s.height}H-60z`, fill)
}

/** Water from the horizon down, with the light's road on it. */
export function sea(s: Sheet, light: Light, horizon: number, sunX?: number) {
  const depth = s.height - horizon
  s.box(0, horizon, s.width, depth, s.fade(light.sea))
  const ripples: string[] = []
  const ripple = (x: number, y: number, length: number) => ripples.push(d`M${x - length / 2} ${y}h${length}`)
  if (sunX !== undefined)
    s.times(11, (i) => {
      // Runs from about 0.05 to 0.96. The power of 1.5 below crowds the ripples near the horizon,
      // and they grow longer towards the viewer.
      const far = (i + 0.6) / 11
      ripple(
        sunX + s.chance(-8, 8) * (1 + far * 2),
        horizon + 3 + depth * far ** 1.5,
        16 + far * s.chance(14, 46),
      )
    })
  if (ripples.length) s.line(ripples.join(''), light.glint, 2.4, 'opacity=".62"')
  // The list is used again; without emptying it, the road of light would be painted a second time.
  ripples.length = 0
  s.times(12, () => {
    const far = s.chance()
    ripple(s.chance(0, s.width), horizon + 6 + depth * far, 8 + far * 34)
  })
  s.line(ripples.join(''), light.glint, 1.6, 'opacity=".3"')
}

/** A palm whose foot stands at the place; `lean` bends it sideways. */
export function palm(
  s: Sheet,
  x: number,
  y: number,
  height: number,
  fill: string,
  lean = s.chance(-0.35, 0.35),
) {
  // `top` is how far across the crown sits, `crown` how far down. A palm of height 100 at x 100
  // with a lean of 0.2 has its crown at x 120.
  const top = x + lean * height
  const crown = y - height
  const thick = height * 0.032 + 1
  s.path(
    d`M${x - thick} ${y}Q${x + lean * height * 0.15} ${y - height * 0.6} ${top} ${crown}Q${x + lean * height * 0.15 + thick} ${y - height * 0.55} ${x + thick} ${y}z`,
    fill,
  )
  const leaf = height * 0.44
  for (const turn of [-172, -140, -104, -70, -36, -6]) {
    const angle = ((turn + s.chance(-9, 9)) * Math.PI) / 180
    const tipX = top + Math.cos(angle) * leaf
    // Flattened and then lowered, so that the leaves droop: one pointing sideways ends 0.34 of a
    // leaf below the crown.
    const tipY = crown + Math.sin(angle) * leaf * 0.55 + leaf * 0.34
    const bendX = top + Math.cos(angle) * leaf * 0.55
    const bendY = crown + Math.sin(angle) * leaf * 0.72 - leaf * 0.14
    s.path(
      d`M${top} ${crown}Q${bendX} ${bendY - leaf * 0.1} ${tipX} ${tipY}Q${bendX} ${bendY + leaf * 0.2} ${top} ${crown}z`,
      fill,
    )
  }
}

export function birds(s: Sheet, x: number, y: number, color: string, count = 3) {
  let path = ''
  s.times(count, () => {
    const size = s.chance(4, 8)
    path += d`M${x + s.chance(-34, 34)} ${y + s.chance(-16, 16)}q${size * 0.6} ${-size * 0.8} ${size} 0q${size * 0.4} ${-size * 0.8} ${size} 0`
  })
  s.line(path, color, 1.5)
}
