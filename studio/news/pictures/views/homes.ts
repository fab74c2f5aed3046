/*
 * Draws small scenes about homes as vector shapes, each under its own key in `homesViews`. Still
 * lifes are passed to `onTable`, and those shown on a handset go through `phone` first, which
 * frames their content as a screen. The other entries work on the whole sheet: places are
 * fractions of its width and height, while figures keep their own units and are set down with
 * `place`. Depth comes from call order alone, since a later shape covers an earlier one, so
 * background, ground, figures and foreground must stay in that sequence.
 */
import { house } from '../buildings.ts'
import { cat, plant } from '../interiors.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { backdrop, street, trees } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

/** A telephone that fills the table; `draw` has a screen of 84 by 140 around zero. */
const phone = (draw: (s: Sheet) => void, wall?: string[]) =>
  onTable((s) => {
    shadow(s, 0, 56)
    s.box(-50, -162, 100, 164, paint.navy, 14)
    s.box(-43, -152, 86, 142, '#f4f9ff', 6)
    // The screen box runs from -152 to -10, so its middle lies at -81, and an origin at -80 lets
    // `draw` count from zero. A point at y 64 lands at -16, still above the lower rim. No clipping
    // is set here, so content has to keep within the stated size.
    s.place(0, -80, 1, () => draw(s))
  }, wall)

/**
 * Room, moon, bed and the person in it are shared by two entries. `asleep` switches the eyes, the
 * blanket colour and what fills the space beside the bed: rising letters when true, an alarm clock
 * when false.
 */
function bedroom(s: Sheet, asleep: boolean) {
  const { width: w, height: h } = s
  s.box(0, 0, w, h, s.fade(['#1d2b5c', '#3f4f94']))
  s.box(w * 0.1, h * 0.1, 96, 84, '#6f83c9', 6)
  s.box(w * 0.1 + 7, h * 0.1 + 7, 82, 70, '#0b1a45', 3)
  s.disc(w * 0.1 + 56, h * 0.1 + 32, 13, '#fff3c4')
  // The height is a full `h` though only 0.14 of it is left below this point; the surplus falls
  // outside the sheet and saves working out the remainder. Other floors here do the same.
  s.box(0, h * 0.86, w, h, '#1a2450')
  s.place(w * 0.5, h * 0.9, 1.45, () => {
    s.box(-104, -82, 14, 82, '#8a5535', 4)
    s.box(90, -50, 12, 50, '#8a5535', 4)
    s.box(-94, -34, 188, 24, '#dfe8fb', 5)
    s.path('M-90-34Q-88-56-62-56T-34-34z', '#ffffff')
    s.disc(-54, -50, 14, '#f3c39f')
    s.path('M-70-50Q-70-68-54-67T-39-54Q-54-60-70-50z', '#2a2230')
    // Open eyes are strokes 0.1 long, so the mark gets its size from the width of 4, not from its
    // length.
    if (asleep) s.line('M-58-49q3 3 6 0M-48-49q3 3 6 0', '#33262b', 2)
    else s.line('M-57-50v.1M-47-50v.1', '#33262b', 4)
    s.path('M-38-36Q-10-66 30-58T94-36V-18H-38z', asleep ? paint.teal : '#7d8fe0')
  })
  // The letters grow from 1 to 2.1 as they climb from 0.4 to 0.13 of the height, so a glyph 16
  // wide ends up about 34 wide.
  if (asleep)
    for (const [x, y, size] of [
      [0.42, 0.4, 1],
      [0.5, 0.27, 1.5],
      [0.62, 0.13, 2.1],
    ] as const)
      s.place(w * x, h * y, size, () => s.line('M-8-8H8L-8 8H8', '#ffe9a8', 4, 'stroke-linejoin="round"'))
  else
    s.place(w * 0.84, h * 0.86, 1.3, () => {
      s.box(-30, -6, 60, 8, '#8a5535', 2)
      // Feet and bells start about 26 from the centre of a body with radius 25. Drawing the body
      // afterwards tucks the inner ends of these thick strokes under its edge.
      s.line('M-15-8l-5 6M15-8l5 6M-16-50l-9-6M16-50l9-6', paint.coral, 5)
      s.disc(0, -30, 25, paint.coral)
      // Its face is turned to the wall.
      s.disc(0, -30, 17, '#d8492f')
      s.disc(0, -30, 5, '#8f2f22')
    })
}

export const homesViews = {
  phone: phone((s) => {
    s.path('M-32-44H32V-10H-10L-22 2V-10H-32z', '#ffd3cf')
    s.line('M-22-33H22M-22-22H8', paint.coral, 5)
    s.path('M0 8Q14 16 28 16 28 52 0 64-28 52-28 16-14 16 0 8z', paint.blue)
    s.line('M-11 36L-2 45 13 27', '#ffffff', 6, 'stroke-linejoin="round"')
  }),
  /** Three steps, and no queue. */
  form: phone(
    (s) => {
      // Rows are 34 apart, and the last one at 22 leaves room for the button, which fills 46 to 62
      // of the 70 units below zero. A fourth row at the same spacing would collide with it.
      for (const [y, tone] of [
        [-46, paint.leaf],
        [-12, paint.leaf],
        [22, paint.sun],
      ] as const) {
        s.disc(-24, y, 11, tone)
        s.line(d`M-29 ${y}L-25 ${y + 5}-18 ${y - 5}`, '#ffffff', 3.6, 'stroke-linejoin="round"')
        s.line(d`M-4 ${y}H30`, '#b9c9dc', 6)
      }
      s.box(-30, 46, 60, 16, paint.blue, 8)
    },
    ['#ffe3b0', '#ffb98a'],
  ),
  /** Five yuan on a hook. */
  hook: phone(
    (s) => {
      // The line starts at -72, which `phone` moves to -152, the upper edge of the screen, so it
      // seems to hang from there. It ends at -22 16, where the barb in the next call begins; the
      // two must move together.
      s.line('M14-72V14q0 20-18 20T-22 16', '#8fa6b5', 6)
      s.path('M-22 16l-7 12 13-2z', '#8fa6b5')
      s.disc(-4, 46, 19, paint.sun)
      s.disc(-4, 46, 13.6, '#f2a02e')
      s.line('M-11 38L-4 46 3 38M-4 46V56M-10 49H2', '#ffffff', 3)
    },
    ['#ffd3cf', '#f59a9a'],
  ),
  lock: phone(
    (s) => {
      // The legs of the shackle reach down to -6 and the body starts at -8, so the body has to be
      // drawn second to cover their ends.
      s.line('M-17-6V-20a17 17 0 0 1 34 0V-6', paint.navy, 8)
      s.box(-30, -8, 60, 48, paint.sun, 9)
      s.disc(0, 12, 7, paint.navy)
      s.line('M0 14V26', paint.navy, 6)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  keys: onTable((s) => {
    shadow(s, 0, 84)
    // An SVG arc whose start and end coincide is not drawn at all, so this one stops 0.1 short of
    // a full turn. The ring has radius 32 around y -100 and its lowest point is at -68, close to
    // where the keys pivot.
    s.line('M0-132a32 32 0 1 0 .1 0', '#8fa6b5', 8)
    const tones = ['#e8c14f', '#b9c6d6', '#c98a4a', '#e8c14f', '#b9c6d6', '#d8a13d', '#8fa6b5']
    // Seven tones at 23 degrees each give turns from -69 to 69, with the fourth key upright.
    // Adding or removing a tone makes the fan lopsided unless the starting angle changes too.
    tones.forEach((tone, i) =>
      s.place(
        0,
        -74,
        1,
        () => {
          s.line('M0 6V62M0 48H12M0 60H10', tone, 7, 'stroke-linecap="butt"')
          s.disc(0, 8, 12, tone)
          s.disc(0, 5, 4, '#ffffff88')
        },
        -69 + i * 23,
      ),
    )
    s.line('M-30-96q-24 2-30 20', '#e2474f', 5)
    s.line('M30-96q24 2 30 20', paint.blue, 5)
  }),
  tea: onTable((s) => {
    shadow(s, 0, 90)
    for (const x of [-84, 84]) {
      s.path(d`M${x - 22}-30H${x + 22}L${x + 14} 0H${x - 14}z`, '#ffffff')
      s.disc(x, -30, 22, '#d98a3f', 5)
      s.line(d`M${x - 7}-46q-6-8 0-16t0-16M${x + 7}-46q-6-8 0-16t0-16`, '#ffffff', 4, 'opacity=".75"')
    }
    s.path('M-40-40Q-44 0-20 0H20Q44 0 40-40T0-70-40-40z', '#b9573f')
    s.line('M38-44L62-62M-38-46Q-66-50-62-26T-36-14', '#b9573f', 9)
    s.box(-22, -74, 44, 8, '#8f3f2f', 4)
    s.disc(0, -78, 6, '#8f3f2f')
  }),
  parcel: onTable((s) => {
    shadow(s, 0, 92)
    // The sum of `y` and `high` is the base of a parcel: 0 for the first two, -60 for the third.
    // That is the top of the first parcel, so the third rests on it and has to follow if the first
    // changes height.
    for (const [x, y, wide, high] of [
      [-78, -60, 84, 60],
      [12, -74, 72, 74],
      [-60, -112, 68, 52],
    ] as const) {
      s.box(x, y, wide, high, '#d9a568', 3)
      // The tape starts at 42 percent and is 16 percent wide, which centres it on a parcel of any
      // width.
      s.box(x + wide * 0.42, y, wide * 0.16, high, '#c08848')
      s.box(x + 6, y + high - 26, 26, 18, '#ffffff', 2)
      s.line(d`M${x + 10} ${y + high - 20}h18M${x + 10} ${y + high - 14}h12`, paint.navy, 2.4)
    }
  }),
  roof(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.66
    const light = backdrop(s, ['dusk', 'golden'], ground)
    s.box(0, ground, w, h, s.fade(['#d98f6a', '#b0674f']))
    s.box(0, ground - 12, w, 14, '#efc7a4')
    s.line(d`M0 ${ground - 54}Q${w / 2} ${ground - 24} ${w} ${ground - 56}`, '#5a3a55', 1.6)
    for (let i = 0; i < 9; i++) {
      // The lamps follow the wire by a sine instead of solving its curve. At the middle lamp the
      // sine gives 15, so y is `ground - 39`, while the wire itself sags to `ground - 39.5`.
      // Changing the wire's end or control heights means changing 54 and 15 here.
      const [x, y] = [(w * (i + 0.5)) / 9, ground - 54 + Math.sin(((i + 0.5) / 9) * 3.14) * 15]
      s.disc(x, y + 6, 17, s.glow(light.lamp, 0.9))
      s.disc(x, y + 6, 4.4, '#fff6d0')
    }
    // The gap between 0.36 and 0.64 is left for the table, which comes next and stands slightly
    // nearer at 0.92 of the height.
    for (const x of [0.22, 0.36, 0.64, 0.78])
      person(s, w * x, h * 0.87, 1.8, { arms: 'M-7-33L-14-18M7-33L16-26' })
    s.place(w * 0.5, h * 0.92, 1.5, () => {
      s.disc(0, -18, 56, '#8a5535', 13)
      s.line('M-30-10V6M30-10V6', '#8a5535', 7)
      s.path('M-25-36H25L18-18H-18z', '#8fa6b5')
      s.disc(0, -36, 25, '#e2553f', 6)
      s.line('M-8-50q-6-8 0-16M8-50q-6-8 0-16', '#ffffff', 4, 'opacity=".8"')
    })
  },
  /** What nobody wants any more is fetched on the fifteenth. */
  furniture(s: Sheet) {
    const ground = s.height * 0.76
    const light = backdrop(s, ['day', 'dawn'], ground)
    street(s, light, ground)
    s.place(s.width * 0.5, s.height * 0.92, s.wide ? 1.45 : 1.2, () => {
      s.disc(0, 2, 108, '#00000022', 6)
      s.box(-88, -112, 44, 84, '#a9683f', 3)
      s.line('M-66-110V-30M-72-70v8M-60-70v8', '#7b4a2c', 3)
      s.box(-38, -62, 70, 34, paint.coral, 9)
      s.box(-42, -52, 15, 26, '#d8492f', 6)
      s.box(20, -52, 15, 26, '#d8492f', 6)
      s.line('M-20-66L-8-100M2-66L8-92', '#8a5535', 5)
      // The load ends at -28 and the truck bed starts at -30, so drawing the bed after it hides
      // the lower edges and makes the furniture sit inside. The wheels come last for the same
      // reason.
      s.box(-96, -30, 136, 22, paint.blue, 3)
      s.path('M42-8V-66H70L92-36V-8z', paint.blue)
      s.path('M50-60H68L83-38H50z', '#d9f3fb')
      s.disc(-62, -6, 15, paint.navy)
      s.disc(62, -6, 15, paint.navy)
      s.disc(-62, -6, 6, '#b9c6d6')
      s.disc(62, -6, 6, '#b9c6d6')
    })
  },
  cats(s: Sheet) {
    const ground = s.height * 0.7
    const light = backdrop(s, ['golden', 'day'], ground)
    trees(s, ground, 5)
    s.box(0, ground - 6, s.width, s.height, s.fade(['#f1dcc2', '#dcb995']))
    s.box(0, ground - 8, s.width, 15, light.dark ? '#8f83b0' : '#fff6e6')
    // A dash of 34 and a gap of 12 make up the step of 46. The second row is shifted by 22, nearly
    // half a step, which gives the joints of paving.
    for (let x = 0; x < s.width; x += 46)
      s.line(d`M${x} ${ground + 24}h34M${x + 22} ${ground + 48}h34`, '#00000012', 5)
    // Each cat sits in the middle of an equal share of the width: with three, at 1/6, 1/2 and 5/6.
    // Sizes alternate between 1.35 and 1.6.
    const count = s.wide ? 5 : 3
    s.times(count, (i) => cat(s, (s.width * (i + 0.5)) / count, ground - 4, 1.35 + (i % 2) * 0.25))
  },
  lift(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(w * 0.1, h * 0.04, w * 0.48, h * 0.84, '#ffe3b8')
    for (let floor = 0; floor < 5; floor++)
      for (const x of [0.15, 0.29, 0.43]) {
        s.box(w * x, h * (0.09 + floor * 0.16), w * 0.09, h * 0.09, '#6fb3d2', 2)
        s.box(w * x - 3, h * (0.18 + floor * 0.16), w * 0.09 + 6, 5, paint.coral)
      }
    // Both colours carry an alpha value, so the sky stays visible through the shaft. The cabin is
    // drawn later and lies inside it, from 0.62 to 0.79 of the width.
    s.box(w * 0.6, 0, w * 0.21, h * 0.88, s.fade(['#bfe9fa99', '#e9fbffcc']))
    s.line(d`M${w * 0.6} 0V${h * 0.88}M${w * 0.81} 0V${h * 0.88}`, '#8fa6b5', 7)
    s.box(0, h * 0.88, w, h, s.fade(['#8fd08a', '#4fae7c']))
    s.box(w * 0.62, h * 0.42, w * 0.17, h * 0.34, '#ffffff', 5)
    person(s, w * 0.705, h * 0.75, 1.55, {
      shirt: paint.rose,
      hair: '#d9d9e0',
      long: true,
      arms: 'M-7-33L-12-17M7-33L14-45',
    })
    // 0.705 is the middle of the cabin, and 0.42 is its roof, where the cable has to stop.
    s.line(d`M${w * 0.705} 0V${h * 0.42}`, '#8fa6b5', 3)
    s.times(9, (i) => s.disc(w * (0.05 + i * 0.115), h * 0.91, 9, i % 2 ? paint.rose : '#ff9ab0'))
  },
  bedroom: (s: Sheet) => bedroom(s, false),
  snore: (s: Sheet) => bedroom(s, true),
  /** Upstairs and downstairs, in section. */
  floors(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h * 0.48, s.fade(['#dfe8fb', '#b6c9f0']))
    s.box(0, h * 0.52, w, h * 0.48, s.fade(['#ffe9cf', '#fbd0ab']))
    s.box(0, h * 0.46, w, 20, '#8a5535')
    s.line(d`M${w * 0.92} 0V${h}`, '#b9c6d6', 13)
    s.line(d`M${w * 0.92} ${h * 0.38}h.1M${w * 0.92} ${h * 0.64}h.1`, '#8fa6b5', 22)
    person(s, w * 0.3, h * 0.455, 1.9, { shirt: paint.teal, legs: 'M-4 0V-17M4-5L8-17' })
    plant(s, w * 0.64, h * 0.455, 1)
    s.line(
      d`M${w * 0.84} ${h * 0.46}l-12-9M${w * 0.84} ${h * 0.5}l-14 0M${w * 0.84} ${h * 0.54}l-12 9`,
      '#e2474f',
      4,
    )
    person(s, w * 0.34, h * 0.97, 1.9, {
      shirt: paint.coral,
      hair: '#8d8d99',
      arms: 'M-7-33L-13-52M7-33L13-52',
    })
    // The stick starts near the raised right hand: 13 and -52 in the figure's units, times 1.9, is
    // about 25 to the right and 99 above the feet. It does not follow if the figure's size or arms
    // change.
    s.line(d`M${w * 0.34 + 26} ${h * 0.97 - 92}V${h * 0.57}`, paint.wood, 5)
    s.box(w * 0.56, h * 0.8, 96, 34, '#7d8fe0', 12)
    s.box(w * 0.56 - 8, h * 0.85, 112, 26, '#6a7acc', 10)
  },
  laundry(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#dff4fb', '#a9dcec']))
    s.line(d`M0 ${h * 0.13}Q${w / 2} ${h * 0.2} ${w} ${h * 0.13}`, '#8fa6b5', 3)
    // The remainder wraps the palette, so there may be more shirts than colours; the `!` holds as
    // long as `bright` is not empty.
    s.times(s.wide ? 7 : 5, (i) =>
      s.place((w * (i + 0.5)) / (s.wide ? 7 : 5), h * 0.16, 1, () =>
        s.path('M-20 2L-8-2Q0 5 8-2L20 2 27 18 17 22V50H-17V22L-27 18z', bright[i % bright.length]!),
      ),
    )
    s.box(0, h * 0.82, w, h, '#7fb8cc')
    s.times(s.wide ? 4 : 3, (i) => {
      const x = (w * (i + 0.5)) / (s.wide ? 4 : 3)
      s.box(x - 46, h * 0.5, 92, h * 0.36, '#ffffff', 8)
      s.box(x - 40, h * 0.52, 80, 13, '#dfe8ee', 3)
      s.disc(x, h * 0.71, 33, '#8fa6b5')
      s.disc(x, h * 0.71, 27, '#2f7fae')
      // Two mirrored waves span 52 units, and a half circle of radius 26 closes the shape below,
      // which keeps the water just inside the window of radius 27.
      s.path(d`M${x - 26} ${h * 0.71}q13-10 26 0t26 0a26 26 0 0 1-52 0z`, '#8fdcf2')
      s.disc(x - 8, h * 0.735, 8, s.one(bright))
      s.disc(x + 9, h * 0.75, 7, s.one(bright))
    })
  },
  renovation(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#f1e6d6')
    s.path(
      d`M0 0H${w * 0.56}L${w * 0.52} ${h * 0.2} ${w * 0.58} ${h * 0.42} ${w * 0.5} ${h * 0.82}H0z`,
      '#7fcdbb',
    )
    s.box(0, h * 0.82, w, h, s.fade(['#d99a63', '#b9784a']))
    // The rungs are worked out by hand to meet the sloping rails. At 0.56 of the height the left
    // rail is at about 0.633 of the width and the right one at 0.736, hence 0.635 and 0.735.
    // Moving a rail means redoing the rungs.
    s.line(
      d`M${w * 0.58} ${h * 0.9}L${w * 0.68} ${h * 0.26} ${w * 0.8} ${h * 0.9}M${w * 0.61} ${h * 0.72}H${w * 0.76}M${w * 0.635} ${h * 0.56}H${w * 0.735}M${w * 0.655} ${h * 0.42}H${w * 0.71}`,
      paint.sun,
      8,
    )
    person(s, w * 0.4, h * 0.95, 2.5, {
      away: true,
      shirt: paint.blue,
      arms: 'M-7-33L-13-18M7-33L20-52',
      hat: '#ffffff',
    })
    // The right hand is at 20 and -52, which at size 2.5 is 50 and -130 from the feet, so the
    // handle begins there. The roller is centred one unit beside its upper end.
    s.line(d`M${w * 0.4 + 50} ${h * 0.95 - 128}l0-26`, '#8fa6b5', 4)
    s.box(w * 0.4 + 26, h * 0.95 - 172, 50, 20, '#4fb59a', 8)
    s.place(w * 0.17, h * 0.95, 1.3, () => {
      s.path('M-22-34H22L18 0H-18z', '#b9c6d6')
      s.disc(0, -34, 22, '#4fb59a', 5)
    })
  },
  /** Whose roots they are, and whose floor. */
  banyan(s: Sheet) {
    const { width: w, height: h } = s
    const ground = h * 0.74
    const light = backdrop(s, ['day', 'golden'], ground)
    house(s, w * 0.04, ground, w * 0.26, h * 0.42, light)
    house(s, w * 0.7, ground, w * 0.26, h * 0.46, light)
    s.box(0, ground, w, h, s.fade(['#c9a177', '#8f6747']))
    s.place(w * 0.5, ground, 1.5, () => {
      // Points below zero height in this list lie under the ground line, so the roots must follow
      // the soil box. They reach 92 times 1.5, or 138, to each side, while the houses begin 0.2 of
      // the width from the middle: on sheets narrower than 690 the tips run beneath them.
      const roots = 'M-8 4Q-40 14-92 10M-6 6Q-30 30-64 34M0 6V44M6 6Q30 30 62 34M8 4Q40 14 92 8'
      s.line(roots, '#6b4430', 8)
      s.path('M-15 4Q-9-40-16-66H16Q9-40 15 4z', '#7b5744')
      for (const [x, y, r] of [
        [-46, -74, 32],
        [46, -76, 32],
        [0, -96, 42],
        [-22, -70, 28],
        [24, -70, 28],
      ] as const)
        s.disc(x, y, r, y < -90 ? '#35ab78' : '#258a63')
      s.line('M-36-50V-22M-50-50V-30M36-50V-24M50-50V-32', '#7b5744', 2.4)
    })
  },
}
