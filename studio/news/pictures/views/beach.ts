/*
 * Paints beach views on a sheet, again from back to front. Most views open the sea first, take the
 * returned light, horizon and near values, and use them to start the sand a little below the
 * horizon; people and objects then go on top. Three views share one wet-sand base, while the one
 * from above and the window of glass build their own backgrounds. Wide sheets get more repeated
 * items in several views, spaced by dividing the width into equal slots. The small helpers draw
 * around a local origin, so a caller chooses just the position and size.
 */
import { openSea, sand } from '../coast.ts'
import { palm } from '../nature.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person } from './figures.ts'

/** A low tide: wet sand from the horizon's water down to the viewer. */
function flats(s: Sheet) {
  const sea = openSea(s, ['dawn', 'day', 'golden'], 0.34)
  // Sixteen percent of near is the smallest offset among the views that lay sand, so this beach
  // leaves the narrowest strip of water.
  sand(s, sea.light, sea.horizon + sea.near * 0.16)
  // The two digits appended to the glint colour are its alpha, 0x66 of 0xff or 40 percent. That
  // works only while glint is a six-digit hex colour; a named or short form would give an invalid
  // value.
  s.times(5, () =>
    s.disc(
      s.chance(0, s.width),
      s.height * s.chance(0.56, 0.94),
      s.chance(26, 60),
      `${sea.light.glint}66`,
      s.chance(4, 8),
    ),
  )
  return sea
}

function crab(s: Sheet, x: number, y: number, size: number) {
  s.place(x, y, size, () => {
    s.line('M-16-8L-30-2M-16-4L-28 6M16-8L30-2M16-4L28 6M-14-14L-26-26M14-14L26-26', '#d8492f', 4)
    s.path('M-26-24q-12-4-6-16l6 8 6-8q6 12-6 16zM26-24q12-4 6-16l-6 8-6-8q-6 12 6 16z', paint.coral)
    // The shell goes over the legs and arms, so their inner ends don't show. The eye stalks and
    // eyes must follow it.
    s.disc(0, -8, 20, paint.coral, 14)
    s.line('M-6-20V-27M6-20V-27', '#d8492f', 2.6)
    s.disc(-6, -28, 3, paint.navy)
    s.disc(6, -28, 3, paint.navy)
    s.line('M-6-6Q0 0 6-6', '#ffffff', 2.4)
  })
}

const starfish = (s: Sheet, x: number, y: number, size: number) =>
  s.place(x, y, size, () => s.path('M0-16L5-5 17-4 8 4 11 16 0 9-11 16-8 4-17-4-5-5z', paint.sun))

function sack(s: Sheet, x: number, y: number, size: number) {
  s.place(x, y, size, () => {
    s.disc(0, 1, 18, '#00000022', 3)
    s.path('M-16 0Q-22-22-6-28L-9-36H9L6-28Q22-22 16 0z', s.one([paint.leaf, paint.blue, paint.navy]))
    s.line('M-6-28H6', paint.cream, 3)
  })
}

export const beachViews = {
  /** From above: the water's edge in one long curve. */
  cove(s: Sheet) {
    const { width: w, height: h } = s
    // The shift is added to the x of the start, both control points and the end, so the curve
    // slides sideways without changing shape. That keeps the shallow water, the foam lines and the
    // sand parallel: edge(-64) is the shoreline moved 64 units left.
    const edge = (shift: number) =>
      d`M${w * 0.3 + shift} 0C${w * 0.62 + shift} ${h * 0.3} ${w * 0.26 + shift} ${h * 0.66} ${w * 0.56 + shift} ${h}`
    s.box(0, 0, w, h, s.fade(['#1583bf', '#2fb4cf'], 1, 0))
    s.line(edge(-64), '#5fd6d8', 90, 'opacity=".55"')
    // The curve ends at the bottom, so running on to the right edge, up to the top and closing
    // turns everything to its right into sand. It is painted after the shallow band to give that
    // band a clean shore side.
    s.path(edge(0) + d`H${w}V0z`, '#ffe2b3')
    s.line(edge(-2), '#ffffff', 12, 'opacity=".9"')
    s.line(edge(-26), '#ffffff', 4, 'opacity=".6"')
    s.times(s.wide ? 12 : 9, (i) => {
      const [x, y] = [w * s.chance(0.82, 1.02), (h * (i + 0.5)) / (s.wide ? 12 : 9)]
      s.disc(x + 5, y + 6, 24, '#00000022')
      // Three leaf shapes, pointed at both ends and turned by 60 degrees, make a crown with six
      // points. Adding nine degrees for each step down the row keeps neighbouring crowns from
      // looking stamped.
      for (const turn of [0, 60, 120])
        s.place(
          x,
          y,
          1,
          () => s.path('M-28 0Q0-9 28 0 0 9-28 0z', i % 2 ? '#1f8a63' : '#2aa876'),
          turn + i * 9,
        )
    })
    s.times(5, () => s.disc(w * s.chance(0.6, 0.74), h * s.chance(0.1, 0.9), 3.4, s.one(bright)))
    // The boat at 0.16 of the width stays left of the shoreline. The curve's control points lie
    // between 0.26 and 0.62, and a Bézier curve can't leave the span of its control points.
    s.place(w * 0.16, h * s.chance(0.3, 0.7), 1, () => {
      s.path('M-16 0Q0-8 18 0 0 8-16 0z', '#ffffff')
      s.line('M-22 0h-22', '#ffffff', 3, 'opacity=".5"')
    })
  },
  /** Shade under palms, and chairs that anyone may carry there. */
  palms(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden', 'day'], 0.42)
    sand(s, light, horizon + near * 0.24)
    const count = s.wide ? 5 : 3
    // Slots are centred: with three palms they stand at one sixth, one half and five sixths of the
    // width. Odd ones stand lower on the sheet, at 0.86 of near instead of 0.66, to break up the
    // row.
    s.times(count, (i) => {
      const x = (s.width * (i + 0.5)) / count
      const y = horizon + near * (i % 2 ? 0.86 : 0.66)
      // The shade falls to the right of the trunk and the chair is set at nearly the same offset,
      // so the two have to move together.
      s.disc(x + 26, y + 4, 46, '#8a5a3c33', 7)
      s.place(x + 30, y + 2, 1.1, () => {
        s.line('M-14 0L-6-12M10 0L4-10', '#8a5a3c', 3)
        s.line('M-18-4L8-9 20-26', s.one(bright), 6, 'stroke-linejoin="round"')
      })
      palm(s, x, y + 4, s.height * s.chance(0.5, 0.6), i % 2 ? '#1f7f6a' : '#2a9a6c')
    })
  },
  glow(s: Sheet) {
    const { horizon, near } = openSea(s, ['night'], 0.4)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.74}Q${w * 0.4} ${h * 0.62} ${w} ${h * 0.78}V${h}H0z`, '#16294f')
    // The triples hold the distance below the horizon, the line width and the strength. Lower
    // waves are wider and brighter, which makes them look closer.
    for (const [at, wide, strength] of [
      [0.24, 5, 0.5],
      [0.4, 7, 0.7],
      [0.56, 10, 1],
    ] as const) {
      const y = horizon + near * at
      // The steps of 0.32, 0.34 and 0.34 add up to the full width, so the wave runs from edge to
      // edge.
      const wave = d`M0 ${y}q${w * 0.16} ${-15} ${w * 0.32} 0t${w * 0.34} 4 ${w * 0.34} 0`
      // A wide faint stroke under a narrow strong one gives the glow. For the lowest wave that is
      // 34 units at 0.2 opacity below 10 units at full opacity.
      s.line(wave, '#2fd8ff', wide * 3.4, `opacity="${0.2 * strength}"`)
      s.line(wave, '#9ff4ff', wide, `opacity="${strength}"`)
    }
    s.times(60, () => s.disc(s.chance(0, w), h * s.chance(0.5, 0.86), s.chance(0.8, 2.4), '#8ff0ff'))
    person(s, w * 0.7, h * 0.93, 1.3, { shirt: '#0d1b3c', arms: 'M-7-33L-13-20M7-33L22-26' })
    person(s, w * 0.78, h * 0.95, 1.05, { shirt: '#0d1b3c', long: true })
  },
  lowtide(s: Sheet) {
    flats(s)
    const { width: w, height: h } = s
    person(s, w * 0.36, h * 0.84, 1.7, { arms: 'M-7-33L-15-15M7-33L18-16', hat: paint.sand })
    // The bucket is placed to hang from the right hand. That arm ends at x 18, which is about 31
    // units at size 1.7, so 34 puts the handle close to it. Changing the person's size or arm
    // means changing this offset too.
    s.place(w * 0.36 + 34, h * 0.84, 1.5, () => {
      s.path('M-9-15H9L7 0H-7z', '#e0403f')
      s.line('M-9-15Q0-28 9-15', paint.navy, 1.6)
    })
    person(s, w * 0.64, h * 0.72, 1.15, { long: true, arms: 'M-7-33L-12-12M7-33L2-12' })
    starfish(s, w * 0.76, h * 0.88, 1)
    crab(s, w * 0.16, h * 0.92, 0.7)
  },
  /** Its letter to the tide: small balls of sand all around the hole. */
  crab(s: Sheet) {
    flats(s)
    const { width: w, height: h } = s
    const [x, y] = [w * 0.5, h * 0.76]
    // Ring n holds 7n balls at a radius of 27n by 10n, so the count grows with the outline and the
    // spacing stays even. Six rings make 7 + 14 + 21 + 28 + 35 + 42 = 147 balls, and the flat
    // ellipse suggests ground seen at a slant.
    for (let ring = 1; ring < 7; ring++)
      for (let i = 0; i < ring * 7; i++) {
        // Adding the ring number turns each ring one radian further than the last, so the balls
        // don't line up in spokes.
        const angle = (i / (ring * 7)) * 2 * Math.PI + ring
        s.disc(x + Math.cos(angle) * ring * 27, y + Math.sin(angle) * ring * 10, 3.4, '#c98f58')
      }
    s.disc(x + 4, y + 3, 22, '#7a5136', 7)
    // This reaches the four-argument function above, not the method it stands in.
    crab(s, x - 4, y - 2, 1.9)
  },
  /** Many hands, and what they carry away. */
  cleanup(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn'], 0.4)
    sand(s, light, horizon + near * 0.2)
    const count = s.wide ? 5 : 3
    s.times(count, (i) => {
      // The person stands slightly left of the slot's middle, which leaves room for the sack 32
      // units to the right.
      const x = (s.width * (i + 0.45)) / count
      const y = s.height * (i % 2 ? 0.92 : 0.78)
      person(s, x, y, 1.4, { arms: 'M-7-33L-11-17M7-33L20-20' })
      sack(s, x + 32, y + 2, 0.95)
    })
    s.times(5, () =>
      s.place(s.width * s.chance(0.05, 0.95), s.height * s.chance(0.66, 0.96), 1, () =>
        s.box(-5, -3, 11, 5, s.one([...bright, '#ffffff']), 2),
      ),
    )
  },
  /** Sea glass set in a window. */
  glass(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#8a5535')
    s.box(12, 12, w - 24, h - 24, '#e9fbff')
    const shades = ['#8fdcc0', '#4fb59a', '#bfe9f2', '#6fc3dd', '#3f8fc4', '#d9f2d0', '#f4efdc', '#c98a4a']
    // Odd rows start 14 units later, at 40 instead of 26. That is about half the step of 29, so
    // the pieces interlock like bricks.
    for (let row = 0; row * 25 < h - 20; row++)
      for (let x = 26 + (row % 2) * 14; x < w - 20; x += 29) {
        // About one piece in fifty is red; the rest take a colour from the list.
        const fill = s.chance() < 0.02 ? '#e2474f' : s.one(shades)
        s.disc(x, 28 + row * 25, s.chance(11, 14.6), fill, s.chance(9, 12.6))
      }
    // The light goes over the glass but under the window bars, which therefore keep their plain
    // colour.
    s.disc(w * 0.36, h * 0.34, 170, s.glow('#ffffff', 0.75))
    s.line(d`M${w / 2} 12V${h - 12}M12 ${h / 2}H${w - 12}`, '#8a5535', 9)
  },
  volleyball(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden'], 0.42)
    sand(s, light, horizon + near * 0.18)
    const { width: w, height: h } = s
    // The far player has to come before the net and the near player after it, or the net wouldn't
    // separate them.
    person(s, w * 0.66, h * 0.76, 1.7, { shirt: paint.teal, long: true, arms: 'M-7-33L-14-52M7-33L9-56' })
    let net = ''
    // The limits sit slightly past the last wanted value, because repeatedly adding 0.04 in
    // floating point can overshoot it. Here the lines fall at 0.36, 0.40, 0.44, 0.48 and 0.52, and
    // the upright ones below run from 0.1 to 0.9.
    for (let y = 0.36; y < 0.53; y += 0.04) net += d`M${w * 0.1} ${h * y}H${w * 0.9}`
    for (let x = 0.1; x < 0.91; x += 0.04) net += d`M${w * x} ${h * 0.36}V${h * 0.52}`
    s.line(net, '#ffffff', 1.8)
    s.line(d`M${w * 0.1} ${h * 0.36}H${w * 0.9}M${w * 0.1} ${h * 0.52}H${w * 0.9}`, '#ffffff', 5)
    s.line(d`M${w * 0.1} ${h * 0.82}V${h * 0.33}M${w * 0.9} ${h * 0.82}V${h * 0.33}`, paint.navy, 6)
    person(s, w * 0.34, h * 0.94, 2.4, {
      away: true,
      shirt: paint.coral,
      arms: 'M-7-33L-13-56M7-33L15-56',
      legs: 'M-3-16L-9-4M3-16L10-6',
    })
    s.place(w * 0.5, h * 0.2, 1.2, () => {
      s.disc(0, 0, 16, '#ffffff')
      s.line('M-15-5Q0 6 15-5M0-16Q-9 0 0 16M-11 11Q0 2 11 11', paint.blue, 2.6)
    })
  },
  /** What a week of low tides left behind. */
  litter(s: Sheet) {
    flats(s)
    const { width: w, height: h } = s
    for (const [x, y, size] of [
      [0.24, 0.78, 1.2],
      [0.64, 0.7, 0.9],
      [0.8, 0.92, 1.4],
    ] as const)
      s.place(
        w * x,
        h * y,
        size,
        () => {
          s.path('M-34-28H30L36 0H-30z', '#ffffff')
          s.path('M-34-28H30L31-20H-33z', '#dfe6ee')
        },
        s.chance(-14, 14),
      )
    // Constants such as -40 directly follow an inserted number because a minus sign also separates
    // values in path data. A positive constant there needs a space, as in the second strand.
    s.line(
      d`M${w * 0.36} ${h * 0.94}q${w * 0.06}-40 ${w * 0.12}-6t${w * 0.12}-10M${w * 0.38} ${h * 0.88}q${w * 0.07} 30 ${w * 0.13}-4t${w * 0.1} 16M${w * 0.42} ${h * 0.82}q10 40 34 36t40-30`,
      '#2f8f7a',
      4,
    )
    // Bottle and cap are drawn inside one placement, so the random turn carries both and the cap
    // stays on its neck.
    s.times(9, () =>
      s.place(
        w * s.chance(0.05, 0.95),
        h * s.chance(0.62, 0.96),
        1,
        () => {
          s.box(-12, -5, 20, 10, s.one(['#8fd0e6', '#b9e0c9', paint.coral]), 4)
          s.box(8, -3, 7, 6, paint.navy, 1)
        },
        s.chance(0, 180),
      ),
    )
  },
  taichi(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dawn'], 0.46)
    sand(s, light, horizon + near * 0.26)
    const count = s.wide ? 5 : 3
    // Arms and legs are the same for the whole group, which makes it move as one; hair colour and
    // the two alternating depths tell the people apart.
    s.times(count, (i) =>
      person(s, (s.width * (i + 0.5)) / count, s.height * (i % 2 ? 0.92 : 0.8), 1.6, {
        shirt: '#ffffff',
        arms: 'M-7-33L-20-36-30-30M7-33L20-36 30-42',
        legs: 'M-3-15L-14 0M3-15L12 0',
        hair: s.one(['#8d8d99', '#d9d9e0', '#3a2a33']),
      }),
    )
  },
  /** A boy's letter, folded into a boat, beside the sign of a nest. */
  letter(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dusk', 'golden'], 0.42)
    sand(s, light, horizon + near * 0.2)
    const { width: w, height: h } = s
    s.place(w * 0.34, h * 0.88, 1.6, () => {
      // The post ends at -60, inside the board that spans -74 to -38, so the board painted next
      // hides its top.
      s.line('M0 0V-60', '#7b5744', 6)
      s.box(-34, -74, 68, 36, '#c98452', 4)
      s.disc(0, -56, 11, '#46a57b', 8)
      s.disc(13, -56, 4, '#8fce9b')
      s.line('M-8-48l-4 4M8-48l4 4M-8-63l-4-3M8-63l4-3', '#8fce9b', 3)
    })
    s.place(w * 0.64, h * 0.88, 1.7, () => {
      s.disc(0, 1, 36, '#00000022', 4)
      s.path('M-40-16H40L22 2H-22z', '#ffffff')
      // The sail's foot shares y -16 with the hull's upper edge, so no gap opens between them.
      s.path('M-20-16L0-42 20-16z', '#e6ecf4')
      s.line('M-24-9H24M-18-3H18', '#b9c6d6', 1.6)
    })
  },
  /** The machine that sieves the sand. */
  machine(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dawn', 'day'], 0.42)
    sand(s, light, horizon + near * 0.2)
    const { width: w, height: h } = s
    // The dashed tracks are laid before the machine and stop at 0.36 and 0.4 of the width, left of
    // its centre at 0.54, so they seem to trail behind it.
    s.line(
      d`M0 ${h * 0.9}H${w * 0.4}M0 ${h * 0.83}H${w * 0.36}`,
      '#ffffff',
      3,
      'stroke-dasharray="14 10" opacity=".6"',
    )
    s.place(w * 0.54, h * 0.9, 1.5, () => {
      s.disc(0, 1, 74, '#00000022', 5)
      s.path('M-70-10L-96-2-70-34z', '#8fa6b5')
      s.box(-72, -42, 84, 32, paint.sun, 5)
      s.path('M10-10V-66H40L52-38V-10z', paint.teal)
      s.path('M16-60H37L46-38H16z', '#d9f3fb')
      // Tyres go over the body and hubs over the tyres. The centres are written twice, so moving a
      // wheel means changing both of its discs.
      s.disc(-46, -6, 13, paint.navy)
      s.disc(30, -8, 17, paint.navy)
      s.disc(30, -8, 7, '#8fa6b5')
      s.disc(-46, -6, 5, '#8fa6b5')
      s.line('M-62-34H0M-62-26H0', '#c98a2a', 2.4)
    })
  },
}
