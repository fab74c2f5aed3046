/*
 * Draws rain and storm, outdoors and through a window. Each view paints its background first, then
 * figures and things in the order in which they overlap. The rain views and the window gather
 * their drops in one string of short strokes and draw it with a single `line` call, so where that
 * call stands decides what the rain falls in front of. Drops and stars are scattered with
 * `s.chance`; the rest has fixed places.
 */
import { cat } from '../interiors.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

export const rainViews = {
  /** The villain holds it over the dog. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#33475f', '#6f8ba0']))
    // The cloud's lower edge hangs at 0.16 of the height on both sides and rises in the middle to
    // 0.05: a quarter of each end plus half of the control point at -0.06.
    s.path(d`M0 ${h * 0.16}Q${w / 2} ${h * -0.06} ${w} ${h * 0.16}V0H0z`, '#22324a')
    s.box(0, h * 0.8, w, h, s.fade(['#5c7488', '#3f566b']))
    person(s, w * 0.38, h * 0.93, 2.6, {
      shirt: '#2a2230',
      hat: '#1d1826',
      arms: 'M-7-33L-12-18M7-33L26-36',
      legs: 'M-4 0V-17M4 0V-17',
    })
    s.place(w * 0.62, h * 0.93, 1.7, () => {
      s.disc(0, 1, 24, '#00000033', 3)
      s.line('M18-8Q34-14 30-28', '#d9a54a', 6)
      s.path('M-17 0Q-20-30 0-32T20 0z', '#e8b458')
      s.disc(-3, -40, 13, '#e8b458')
      s.path('M-14-46L-19-58-6-50zM5-50L17-56 14-42z', '#c9853a')
      s.disc(-8, -42, 1.8, paint.navy)
      s.disc(3, -42, 1.8, paint.navy)
      s.disc(-3, -37, 2.4, paint.navy, 1.8)
    })
    s.place(w * 0.6, h * 0.62, 1.5, () => {
      s.line('M-26 34L0-26', '#c98a4a', 3.4)
      s.path('M-62-6Q-54-52 2-50T62 2Q48-10 36-2 22-14 8-4-8-16-22-6-38-18-62-6z', paint.coral)
    })
    let drops = ''
    // Every drop begins with its own `M`, so the strokes stay separate although they share one
    // path, colour and opacity.
    s.times(64, () => (drops += d`M${s.chance(0, w)} ${s.chance(0, h)}l-4 17`))
    s.line(drops, '#eaf3f4', 1.7, 'opacity=".55"')
  },
  /** Nobody quite wet, nobody quite dry. */
  children(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#7f9ab0', '#c3d3da']))
    s.box(0, h * 0.8, w, h, s.fade(['#8fa8b8', '#5f7d91']))
    s.disc(w / 2, h * 0.96, 150, '#b9ccd6', 9)
    // The first number is both a child's place and its key below: 26 is the tall one with the
    // raised arm, -28 the one with `long`. Thanks to `as const` the compiler rejects a comparison
    // with a place that is no longer listed.
    for (const [x, shirt] of [
      [-78, paint.coral],
      [-28, paint.teal],
      [26, paint.rose],
      [78, paint.blue],
    ] as const)
      person(s, w / 2 + x, h * 0.95, x === 26 ? 2.1 : 1.85, {
        shirt,
        long: x === -28,
        arms: x === 26 ? 'M-7-33L-11-17M7-33L5-52' : 'M-7-33L-11-17M7-33L11-17',
      })
    // At 1.75 the canopy reaches from about -126 to 141 around the middle, beyond the outer
    // children at -78 and 78.
    s.place(w / 2 + 4, h * 0.52, 1.75, () => {
      s.line('M12 24V-30', '#8a5535', 3.4)
      s.path('M-74 4Q-64-54 2-56T78 4Q62-8 46 2 30-10 14 0-4-12-20 0-38-12-74 4z', paint.sun)
      s.path('M2-56Q-14-44-20 0-38-12-74 4-64-54 2-56z', '#ffffff33')
    })
    let drops = ''
    s.times(60, () => (drops += d`M${s.chance(0, w)} ${s.chance(0, h)}l-4 17`))
    s.line(drops, '#ffffff', 1.7, 'opacity=".6"')
  },
  /** Six tonnes for one scene. */
  machine(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1d2650', '#4a5a94']))
    s.box(0, h * 0.84, w, h, '#1a2144')
    s.line(d`M${w * 0.3} ${h * 0.84}V${h * 0.1}H${w * 0.94}`, '#8fa6b5', 8, 'stroke-linejoin="round"')
    let drops = ''
    // A sheet 800 wide gets 15 nozzles, from 304 to 724, and 105 drops. Each drop starts within 19
    // of its nozzle, so the rain stays under the pipe.
    for (let x = w * 0.38; x < w * 0.94; x += 30) {
      s.path(d`M${x - 9} ${h * 0.14}h18l5 9h-28z`, '#dfe6ee')
      for (let i = 0; i < 7; i++) drops += d`M${x + s.chance(-19, 19)} ${h * s.chance(0.22, 0.8)}l-2 18`
    }
    s.disc(w * 0.68, h * 0.5, 140, s.glow('#ffe9b0', 0.6))
    person(s, w * 0.6, h * 0.9, 2.2, { shirt: paint.coral, long: true, arms: 'M-7-33L-11-17M7-33L18-30' })
    person(s, w * 0.76, h * 0.9, 2.3, { shirt: '#ffffff', arms: 'M-7-33L-18-30M7-33L11-17' })
    // Drawn after both actors, so it falls in front of them. The camera follows at 0.16 of the
    // width, left of the first nozzle at 0.38.
    s.line(drops, '#eaf6ff', 2.4, 'opacity=".8"')
    s.place(w * 0.16, h * 0.94, 1.7, () => {
      s.line('M0-40L-20 0M0-40L20 0M0-40V0', '#8fa6b5', 4)
      s.box(-22, -66, 44, 28, '#0b1024', 4)
      s.path('M22-60L36-66V-38L22-44z', '#0b1024')
      s.disc(-9, -72, 10, '#2a3560')
      s.disc(11, -72, 10, '#2a3560')
    })
  },
}

export const stormViews = {
  /** Forty minutes in which the birds are silent. */
  eye(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#3d566e')
    // Counts down because each ring covers the middle of the one before: the radius goes from 306
    // to 34, and the eye is laid on top last.
    for (let ring = 9; ring > 0; ring--) {
      const radius = ring * 34
      s.disc(w * 0.5, h * 0.46, radius * 1.35, ring % 2 ? '#8fa9ba' : '#6f8ca0', radius)
      s.line(
        d`M${w * 0.5 - radius * 1.3} ${h * 0.46}A${radius * 1.3} ${radius * 0.95} 0 0 1 ${w * 0.5} ${h * 0.46 - radius * 0.95}`,
        '#dfe9ee',
        5,
        'opacity=".55"',
      )
    }
    s.disc(w * 0.5, h * 0.46, 62, '#122a5c', 46)
    // Even a star at the farthest corner, 44 across and 30 down, has its centre inside the eye of
    // 62 by 46: 0.50 + 0.43 is below 1.
    s.times(16, () =>
      s.disc(w * 0.5 + s.chance(-44, 44), h * 0.46 + s.chance(-30, 30), s.chance(0.8, 1.9), '#ffffff'),
    )
    s.path(d`M${w * 0.14} ${h}Q${w * 0.4} ${h * 0.84} ${w * 0.6} ${h * 0.9}T${w} ${h}z`, '#14253f')
    s.place(w * 0.5, h * 0.9, 0.8, () => {
      s.path('M-13 0L-8-70H8L13 0z', paint.cream)
      s.disc(0, -78, 46, s.glow('#ffe9a8', 1))
      s.disc(0, -78, 7, '#fff3c4')
    })
  },
  /** Tape or no tape. */
  window(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9cf', '#f2cfa8']))
    const [x, y, wide, high] = [w * 0.2, h * 0.08, w * 0.6, h * 0.7]
    s.box(x - 13, y - 13, wide + 26, high + 26, '#ffffff', 5)
    s.box(x, y, wide, high, s.fade(['#33475f', '#7f9ab0']))
    s.path(
      d`M${x} ${y + high}V${y + high * 0.8}q${wide * 0.25}-26 ${wide * 0.5} 0t${wide * 0.5} 0V${y + high}z`,
      '#3f6478',
    )
    s.line(
      d`M${x + wide * 0.72} ${y + high}Q${x + wide * 0.74} ${y + high * 0.6} ${x + wide * 0.5} ${y + high * 0.42}`,
      '#1d3a44',
      7,
    )
    // The leaves grow from the point where the trunk's curve ends, and all turn to the same side,
    // 22 apart, as if blown. Move both together.
    for (const turn of [-80, -58, -36, -14])
      s.place(x + wide * 0.5, y + high * 0.42, 1, () => s.path('M0 0Q-9-24 0-56 9-24 0 0z', '#1d4a48'), turn)
    let drops = ''
    // Nothing clips the drops, so the ranges allow for the stroke of -17, 9: the leftmost ends 3
    // inside the pane, the lowest 3 above its edge.
    s.times(40, () => (drops += d`M${s.chance(x + 20, x + wide)} ${s.chance(y, y + high - 12)}l-17 9`))
    s.line(drops, '#eaf3f4', 2, 'opacity=".7"')
    s.line(d`M${x + wide / 2} ${y}V${y + high}`, '#ffffff', 12)
    // Tapes only the left half: the strips stop 9 before the middle, where the bar takes up 6 on
    // each side.
    s.line(
      d`M${x + 4} ${y + 4}L${x + wide / 2 - 9} ${y + high - 4}M${x + wide / 2 - 9} ${y + 4}L${x + 4} ${y + high - 4}`,
      '#f2d9a0',
      9,
      'opacity=".9"',
    )
    s.box(w * 0.1, h * 0.84, w * 0.8, 15, '#ffffff', 3)
    cat(s, w * 0.72, h * 0.85, 1.2)
  },
}
