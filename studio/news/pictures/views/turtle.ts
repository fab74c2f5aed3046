/*
 * Follows sea turtles from nest to water, in pictures painted from the far sea to the near sand.
 * Three views begin with openSea(), which returns the light, the horizon and a length that sets
 * where the sand starts; sand() must follow before anything stands on it. The hatchlings' view is
 * seen from above and builds its own shoreline, using crawler() for each small turtle.
 */
import { openSea, sand } from '../coast.ts'
import { d, type Sheet } from '../sheet.ts'
import { paint } from '../paint.ts'
import { person } from './figures.ts'

/** Seen from above, on its way upwards through the picture. */
function crawler(s: Sheet, x: number, y: number, size: number, turn = 0, shell = '#46a57b') {
  s.place(
    x,
    y,
    size,
    () => {
      // Flippers first, so the shell drawn over them hides where they join. The head points up
      // when the turn is 0.
      s.path(
        'M-8-8Q-30-18-30-2-20 2-9 2zM8-8Q30-18 30-2 20 2 9 2zM-7 10l-12 12 14-5zM7 10l12 12-14-5z',
        '#8fce9b',
      )
      s.disc(0, -21, 6.6, '#8fce9b', 8)
      s.disc(0, 0, 15, '#2f7f63', 18)
      s.disc(0, -1, 12, shell, 14.6)
      s.line('M0-14V13M-11-4L11-4M-10 6H10', '#c8ecbf', 1.6, 'opacity=".8"')
    },
    turn,
  )
}

export const turtleViews = {
  /** The first hundred metres: from the nest to the water. */
  hatchlings(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night', 'dawn', 'dusk'])
    s.box(0, 0, w, h, s.fade(light.dark ? ['#7a5a86', '#c98d8d'] : ['#f2cfa0', '#e0ad78']))
    // A closed shape from the wavy edge up to the top of the sheet. Painted at 0.34, 0.31 and 0.28
    // in that order, each covers the upper part of the last and leaves a band of foam.
    const edge = (y: number) => d`M0 ${y}Q${w * 0.25} ${y + 22} ${w * 0.5} ${y}T${w} ${y + 6}V0H0z`
    s.path(edge(h * 0.34), light.glint, 'opacity=".5"')
    s.path(edge(h * 0.31), light.glint)
    s.path(edge(h * 0.28), s.fade([light.sea[1], light.sea[0]]))
    s.disc(w * 0.7, h * 0.1, 90, s.glow(light.sun, 0.6), 34)
    const count = s.wide ? 13 : 9
    s.times(count, (i) => {
      // Multiplying by 5 scatters the columns while using each one once, as 5 shares no factor
      // with 13 or 9. Nine turtles take 0, 5, 1, 6, 2, 7, 3, 8, 4; a count of 10 would repeat
      // columns.
      const x = w * (0.1 + (0.8 * ((i * 5) % count)) / (count - 1)) + s.chance(-8, 8)
      const y = h * (0.46 + (0.46 * i) / (count - 1))
      // Tracks and turtle share this turn, so the dotted trail stays behind the body.
      const turn = s.chance(-22, 22)
      s.place(x, y, 1, () => s.line('M-9 22V60M9 22V60', '#00000018', 4, 'stroke-dasharray="2 7"'), turn)
      crawler(s, x, y, s.chance(0.8, 1.05), turn)
    })
  },
  /** She comes ashore where the village keeps its lamps red. */
  nesting(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['night'], 0.42)
    const { width: w, height: h } = s
    sand(s, light, horizon + near * 0.2)
    for (const x of [0.08, 0.17, 0.9]) {
      s.box(w * x - 13, horizon - 20, 26, 24, '#0e2148', 2)
      s.path(d`M${w * x - 17} ${horizon - 18}l17-14 17 14z`, '#0e2148')
      s.disc(w * x, horizon - 8, 20, s.glow('#ff5a4c', 0.8))
      s.disc(w * x, horizon - 8, 3, '#ff7a5c')
    }
    s.disc(w * 0.56, h * 0.88, 104, '#2b2347', 13)
    s.place(w * 0.52, h * 0.86, 1.75, () => {
      s.path('M28-8Q56-2 62 8 44 12 22 2zM-34-4Q-56 0-58 8-44 10-30 2z', '#6fae8c')
      s.disc(50, -16, 13, '#6fae8c', 10)
      s.disc(55, -18, 2, paint.navy)
      s.path('M-46 2Q-44-40 2-42 42-40 42 2z', '#2f7f63')
      s.path('M-38-2Q-34-34 2-36 34-34 34-2z', '#46a57b')
      s.line('M-16-34L-20-2M18-33L20-2M-34-16H34', '#c8ecbf', 2.4, 'opacity=".7"')
    })
  },
  /** The way home by day, with those who carried it there. */
  shore(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn'], 0.4)
    const { width: w, height: h } = s
    sand(s, light, horizon + near * 0.42)
    // The same body, point for point, as the nesting turtle, with paler skin and a smaller scale;
    // a change of shape belongs in both.
    s.place(w * 0.52, h * 0.82, 1.5, () => {
      s.path('M28-8Q56-2 62 8 44 12 22 2zM-34-4Q-56 0-58 8-44 10-30 2z', '#8fce9b')
      s.disc(50, -16, 13, '#8fce9b', 10)
      s.disc(55, -18, 2, paint.navy)
      s.path('M-46 2Q-44-40 2-42 42-40 42 2z', '#2f7f63')
      s.path('M-38-2Q-34-34 2-36 34-34 34-2z', '#46a57b')
      s.line('M-16-34L-20-2M18-33L20-2M-34-16H34', '#c8ecbf', 2.4, 'opacity=".7"')
    })
    person(s, w * 0.16, h * 0.93, 1.7, { shirt: paint.teal, arms: 'M-7-33L-11-17M7-33L18-44' })
    person(s, w * 0.27, h * 0.9, 1.6, { shirt: paint.teal, long: true })
  },
  /** A nest in section, with the thermometer that tells sisters from brothers. */
  eggs(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden'], 0.26)
    const { width: w, height: h } = s
    sand(s, light, horizon + near * 0.12)
    s.path(d`M0 ${h * 0.46}Q${w / 2} ${h * 0.41} ${w} ${h * 0.47}V${h}H0z`, s.fade(['#dca873', '#b07a4c']))
    s.disc(w * 0.46, h * 0.74, 82, '#8f5f3c', 54)
    for (const [row, count] of [
      [0, 6],
      [1, 5],
      [2, 4],
    ] as const)
      s.times(count, (i) => {
        // Rows are centred on the hollow, so each egg lies over a gap in the row below: six run
        // from -62.5 to 62.5, five from -50 to 50.
        const [x, y] = [w * 0.46 + (i - (count - 1) / 2) * 25, h * 0.85 - row * 22]
        s.disc(x, y, 12.6, '#fff6e6')
        s.disc(x - 4, y - 4, 3, '#ffffff')
      })
    s.place(w * 0.78, h * 0.9, 1.5, () => {
      s.box(-6, -118, 12, 112, '#ffffff', 6)
      s.disc(0, -4, 11, '#ffffff')
      s.disc(0, -4, 7.6, '#e2474f')
      s.line('M0-8V-72', '#e2474f', 5)
      s.line('M6-40h6M6-56h6M6-72h6M6-88h6', '#ffffff', 2)
    })
  },
}
