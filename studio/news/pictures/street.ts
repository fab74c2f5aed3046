/*
 * Supplies the pieces of a city that scenes put together: towers, trees, pavement and people. Each
 * helper spreads its pieces over the sheet's full width and takes the height of the ground from
 * the caller, who also decides what covers what. Only `backdrop` chooses a light itself.
 */
import { paint } from './paint.ts'
import type { Hour, Light } from './light.ts'
import { sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'

/** A row of towers standing on the line. */
export function towers(s: Sheet, light: Light, ground: number, tall: number, fill: string, lit: boolean) {
  // Starts at or beyond the left edge, and the loop goes on past the right one, so the row looks
  // cut off, not ended.
  let x = s.chance(-20, 0)
  let windows = ''
  while (x < s.width) {
    const width = s.chance(24, 44)
    const height = tall * s.chance(0.4, 1)
    const top = ground - height
    if (s.chance() < 0.25) s.path(d`M${x} ${ground}V${top + 14}L${x + width} ${top - 6}V${ground}z`, fill)
    else s.box(x, top, width, height, fill, s.chance() < 0.4 ? 5 : 0)
    if (s.chance() < 0.25) s.line(d`M${x + width / 2} ${top}v-16`, fill, 2)
    // Unlit towers skip these loops and use no chances for windows. A tower 30 wide has columns at
    // 6 and 15, and roughly half of the places are lit.
    for (let row = top + 14; lit && row < ground - 6; row += 11)
      for (let column = x + 6; column < x + width - 7; column += 9)
        if (s.chance() < 0.55) windows += d`M${column} ${row}h4`
    x += width + s.chance(1, 8)
  }
  // All windows share one path. The sheet sets round line ends, which would swell these short
  // dashes, hence `butt`.
  if (windows) s.line(windows, light.lamp, 5, `stroke-linecap="butt" opacity="${light.dark ? 0.95 : 0.55}"`)
}

/**
 * Returns the light it chose. The caller should go on with that one, as asking the sheet again
 * could give another hour.
 */
export function backdrop(s: Sheet, from: Hour[], ground: number) {
  const light = s.light(from)
  sky(s, light, ground)
  // The taller, farther row comes first, so that the lower one stands in front of it.
  towers(s, light, ground, s.height * 0.34, light.land[0], false)
  towers(s, light, ground, s.height * 0.24, light.land[1], light.dark)
  return light
}

/** Street trees with round crowns. */
export function trees(s: Sheet, ground: number, count: number, color = paint.leaf) {
  s.times(count, (i) => {
    const x = (s.width * (i + 0.5)) / count + s.chance(-14, 14)
    const size = s.chance(13, 20)
    // The trunk ends 1.6 sizes up, inside the crown, which begins at one size.
    s.line(d`M${x} ${ground}v${-size * 1.6}`, '#7b5744', 3)
    s.disc(x, ground - size * 2, size, color)
    s.disc(x - size * 0.25, ground - size * 2.25, size * 0.55, '#ffffff22')
  })
}

export function street(s: Sheet, light: Light, top: number) {
  s.box(0, top, s.width, s.height - top, s.fade(light.dark ? ['#57508a', '#2b2a58'] : ['#f1e3d0', '#d8c4b2']))
  s.box(0, top, s.width, 3, '#ffffff66')
}

/** People on their way, as small and simple as a city shows them. */
export function passers(s: Sheet, ground: number, count: number, size = 1) {
  s.times(count, (i) =>
    s.place(
      (s.width * (i + 0.5)) / count + s.chance(-20, 20),
      ground + s.chance(0, 6),
      size * s.chance(0.9, 1.1),
      () => {
        s.line('M-3 0L-2-16M4 0L2-16', paint.navy, 4)
        s.path(
          'M-7-14Q-8-38 0-38T7-14z',
          s.one([paint.coral, paint.sun, paint.teal, paint.rose, paint.cream, paint.blue]),
        )
        s.disc(0, -44, 5.6, s.one(['#f3c39f', '#d99a72', '#a86e4c']))
        s.path('M-6-44Q-6-52 0-52T6-45Q1-48-6-44z', '#3a2a33')
      },
    ),
  )
}
