/*
 * Paints scenes of school life: some in a shared yard, some by the sea, some indoors, and some as
 * objects laid on a table. Scene functions draw straight onto the sheet, background first and
 * people last or nearly so, while table scenes hand their drawing and colours to onTable and work
 * around a local origin. People are placed by their feet, and their arms and legs are path strings
 * in the figure's own units, with shoulders at height -33. Props held by a person are drawn
 * separately in sheet units, so they must be moved by hand when a figure's size or position
 * changes.
 */
import { openSea, sand } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { trees } from '../street.ts'
import { onTable, person, shadow } from './figures.ts'

/** A yard before the school's long wall. */
function yard(s: Sheet) {
  const { width: w, height: h } = s
  const light = s.light(['day', 'dawn'])
  const ground = h * 0.5
  s.box(0, 0, w, ground, s.fade(light.sky))
  s.box(w * 0.06, h * 0.16, w * 0.88, ground - h * 0.16, '#ffe6c4')
  s.box(w * 0.03, h * 0.12, w * 0.94, 18, paint.coral, 3)
  // Windows are 26 wide with gaps of 16. The loop stops at 0.88 of the width, short of the wall's
  // end at 0.94, which leaves room for the last one.
  for (let x = w * 0.1; x < w * 0.88; x += 42) s.box(x, h * 0.26, 26, 34, '#5aa9d6', 2)
  trees(s, ground + 4, s.wide ? 6 : 4)
  // Painted after the trees so that it covers the 4 units by which they stand below the edge. Its
  // height is the full sheet, so it runs off the bottom.
  s.box(0, ground, w, h, s.fade(['#f0a07f', '#dc7f66']))
}

export const schoolViews = {
  /** The first lesson is two hours of low tide. */
  beach(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn'], 0.36)
    sand(s, light, horizon + near * 0.16)
    const { width: w, height: h } = s
    person(s, w * 0.78, h * 0.74, 2, { shirt: paint.navy, long: true, arms: 'M-7-33L-22-48M7-33L12-18' })
    // The pole stands 44 left of the teacher because the arm reaches -22 at size 2. White goes
    // down first and the red dashes follow on the same path to make stripes. The butt caps matter:
    // round ones would add 3.5 to both ends of a dash and shrink the white gaps from 12 to 5.
    s.line(d`M${w * 0.78 - 44} ${h * 0.76}V${h * 0.28}`, '#ffffff', 7, 'stroke-linecap="butt"')
    s.line(
      d`M${w * 0.78 - 44} ${h * 0.76}V${h * 0.28}`,
      '#e2474f',
      7,
      'stroke-linecap="butt" stroke-dasharray="12 12"',
    )
    const count = s.wide ? 6 : 4
    // Dividing by count - 1 puts the first pupil at 0.09 of the width and the last at 0.67, so
    // count must never be 1. Odd pupils sit in the nearer row.
    s.times(count, (i) =>
      person(s, w * 0.09 + (w * 0.58 * i) / (count - 1), h * (i % 2 ? 0.96 : 0.82), 1.35, {
        long: i % 3 === 0,
        arms: i % 2 ? 'M-7-33L-11-17M7-33L13-52' : undefined,
      }),
    )
  },
  /** Nineteen games in fifteen minutes. */
  playground(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    s.place(w * 0.22, h * 0.9, 1, () => {
      // Even steps are one box 28 wide starting at -14; odd steps are 62 wide starting at -31, so
      // both kinds stay centred. Boxes are 15 high on a pitch of 17.
      for (let i = 0; i < 4; i++)
        s.line(
          d`M${-14 - (i % 2) * 17} ${-i * 17}h${28 + (i % 2) * 34}v-15h${-28 - (i % 2) * 34}z`,
          '#ffffff',
          3,
        )
    })
    person(s, w * 0.22, h * 0.82, 1.7, {
      arms: 'M-7-33L-20-40M7-33L20-40',
      legs: 'M-3-16L-3 0M3-16L12-8 6-2',
    })
    person(s, w * 0.46, h * 0.95, 1.7, { long: true, arms: 'M-7-33L-12-18M7-33L18-24' })
    // An SVG arc whose ends coincide is not drawn at all, so the hoop stops 0.1 short of its start
    // to pass for a full circle.
    s.line(d`M${w * 0.46 + 50} ${h * 0.95 - 22}a21 21 0 1 0 .1 0`, paint.sun, 5)
    person(s, w * 0.7, h * 0.8, 1.6, { arms: 'M-7-33L-18-48M7-33L18-48', legs: 'M-3-16L-12-4M3-16L12-4' })
    person(s, w * 0.88, h * 0.95, 1.7, { long: true, arms: 'M-7-33L-20-30M7-33L11-17' })
  },
  /** Whoever is hit becomes a spy. */
  dodgeball(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    s.line(d`M${w * 0.5} ${h * 0.56}V${h}`, '#ffffff', 5)
    person(s, w * 0.2, h * 0.94, 2, {
      shirt: paint.blue,
      arms: 'M-7-33L-16-24M7-33L22-44',
      legs: 'M-3-16L-11 0M3-16L10 0',
    })
    person(s, w * 0.36, h * 0.8, 1.5, { shirt: paint.blue, long: true })
    person(s, w * 0.68, h * 0.94, 2, {
      shirt: paint.coral,
      long: true,
      arms: 'M-7-33L-20-28M7-33L16-46',
      legs: 'M-3-16L-14-6M3-16L4 0',
    })
    person(s, w * 0.86, h * 0.82, 1.6, { shirt: paint.coral, arms: 'M-7-33L-16-46M7-33L16-46' })
    s.disc(w * 0.48, h * 0.58, 15, '#f2587a')
    // The streaks begin 20 or more left of the ball's centre, clear of its radius of 15, and trail
    // away to the left, so the ball seems to fly toward the coral side.
    s.line(
      d`M${w * 0.48 - 20} ${h * 0.58 + 5}l-26 9M${w * 0.48 - 22} ${h * 0.58 - 5}l-30 4`,
      '#ffffff',
      4,
      'opacity=".8"',
    )
  },
  /** One bag of rubbish, one low tide. */
  ticket: onTable(
    (s) => {
      shadow(s, -56, 44)
      s.path('M-98 0Q-108-58-70-74L-78-92H-36L-44-74Q-4-58-16 0z', '#5f9fd6')
      s.line('M-72-74H-42', '#ffffff', 7)
      s.line('M-72-30l10-15 10 15zM-40-42l8 14h-16', '#ffffff', 4, 'stroke-linejoin="round"')
      // The arrow fills the gap between the bag on the left and the bucket, whose rim begins at
      // 40.
      s.line('M0-40H24M14-52L26-40 14-28', '#ffffff', 8, 'stroke-linejoin="round"')
      shadow(s, 76, 34)
      s.path('M40-56H112L102 0H50z', '#e2474f')
      s.line('M40-56Q76-118 112-56', paint.navy, 4)
      s.path('M52-58q4-24 20-20t12 20zM82-58q2-18 14-16t10 16z', '#ffd9c4')
      s.path('M64-70l5-9 5 9 10 1-7 7 2 9-10-4-10 4 2-9-7-7z', paint.sun)
    },
    ['#ffe3b0', '#f2c58a'],
    ['#e8c189', '#c98f58'],
  ),
  /** Two hundred and eighteen in a minute. */
  rope(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    const [x, y] = [w * 0.5, h * 0.88]
    // The shadow stays on the ground at y + 8 while the jumper's feet are at y - 16; that distance
    // is what shows the leap.
    s.disc(x, y + 8, 44, '#00000026', 6)
    // A faint second position of the same rope, passing overhead. It shares its end points with
    // the solid one below.
    s.line(
      d`M${x - 50} ${y - 92}Q${x - 104} ${y - 250} ${x} ${y - 246}T${x + 50} ${y - 92}`,
      '#ffffff',
      3,
      'opacity=".4"',
    )
    // The ends meet the hands: an arm tip of 17, -26 at size 2.9 is 49.3 out and 75.4 above the
    // feet, so about 50 and y - 92. The rope dips to y + 16, under the feet. Changing the jumper's
    // size means changing both ropes.
    s.line(d`M${x - 50} ${y - 92}Q${x - 84} ${y + 18} ${x} ${y + 16}T${x + 50} ${y - 92}`, paint.sun, 5)
    person(s, x, y - 16, 2.9, {
      shirt: paint.teal,
      arms: 'M-7-33L-17-26M7-33L17-26',
      legs: 'M-3-16L-8-6-4 0M3-16L8-6 4 0',
    })
    person(s, w * 0.12, h * 0.93, 1.7, { arms: 'M-7-33L-15-50M7-33L15-50' })
    person(s, w * 0.88, h * 0.93, 1.7, { long: true, arms: 'M-7-33L-15-50M7-33L15-50' })
  },
  basketball(s: Sheet) {
    yard(s)
    const { width: w, height: h } = s
    s.line(d`M${w * 0.88} ${h * 0.9}V${h * 0.14}`, paint.navy, 8)
    s.box(w * 0.88 - 54, h * 0.06, 66, 48, '#ffffff', 4)
    s.line(d`M${w * 0.88 - 62} ${h * 0.24}h40`, '#e2474f', 6)
    // The net is 38 wide at the top, within the 40 of the hoop, and narrows to 24 over a drop of
    // 26.
    s.line(d`M${w * 0.88 - 60} ${h * 0.25}l7 26h24l7-26`, '#ffffff', 2.4)
    person(s, w * 0.52, h * 0.94, 2.9, { shirt: paint.coral, arms: 'M-7-33L-18-30M7-33L17-42' })
    person(s, w * 0.3, h * 0.95, 1.9, {
      shirt: paint.blue,
      long: true,
      arms: 'M-7-33L-16-26M7-33L20-30',
      legs: 'M-3-16L-12 0M3-16L12 0',
    })
    s.disc(w * 0.41, h * 0.74, 17, '#f0812e')
    s.line(d`M${w * 0.41 - 17} ${h * 0.74}h34M${w * 0.41} ${h * 0.74 - 17}v34`, '#a8521f', 2)
  },
  /** Eleven pupils, one cook, one headmaster. */
  band(s: Sheet) {
    const { light, horizon } = openSea(s, ['day', 'golden'], 0.44)
    const { width: w, height: h } = s
    s.box(0, h * 0.74, w, h, s.fade(['#c98f5c', '#9a6540']))
    for (let x = 0; x < w; x += 40) s.line(d`M${x} ${h * 0.74}V${h}`, '#00000018', 2.4)
    const count = s.wide ? 5 : 3
    s.times(count, (i) => {
      // Adding a half centres each player in an equal slot: with five, they stand at 0.1, 0.3,
      // 0.5, 0.7 and 0.9 of the width.
      const x = (w * (i + 0.5)) / count
      person(s, x, h * (i % 2 ? 0.96 : 0.9), 1.9, {
        shirt: '#ffffff',
        long: i % 2 === 0,
        arms: 'M-7-33L10-38M7-33L16-40',
        hat: paint.coral,
      })
      // The horn repeats the player's foot height and lifts it by 84 to reach the face, so the two
      // expressions must stay the same.
      s.place(
        x + 10,
        h * (i % 2 ? 0.96 : 0.9) - 84,
        1,
        () => {
          s.line('M0 0H34', '#f2b92e', 6)
          s.path('M30-3L50-15V15L30 3z', '#ffcf3d')
          s.line('M10 3q-2 14 10 14t8-14', '#f2b92e', 4)
        },
        -14,
      )
    })
    s.disc(w * 0.5, horizon, 1, light.glint)
  },
  /** Somebody's way to school, in felt pen. */
  uniform: onTable(
    (s) => {
      s.place(0, 8, 1.2, () => {
        s.path('M-34-118L-14-128Q0-114 14-128L34-118 74-84 54-60 40-70V0H-40V-70L-54-60-74-84z', '#ffffff')
        // Reuses the shirt's neck curve exactly, so collar and shirt share that edge without a
        // gap.
        s.path('M-14-128Q0-114 14-128L9-110H-9z', paint.blue)
        // The route starts just under the yellow house and ends on the base line of the rose
        // shape, at -98.
        s.line('M-28-10Q-30-44 0-46T24-78 6-98', paint.coral, 4.4, 'stroke-dasharray="6 6"')
        s.path('M-34-14V-26L-27-33-20-26V-14z', paint.sun)
        s.disc(8, -46, 8, paint.leaf)
        s.line('M8-40V-32M-34-60q5-5 10 0t10 0M-34-52q5-5 10 0t10 0', paint.blue, 3)
        s.path('M-4-98H16V-106L6-113-4-106z', paint.rose)
      })
    },
    ['#bfe3fb', '#7cb8ea'],
  ),
  /** Nobody may write about marks here. */
  notes(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#cfe8df', '#a9d3c4']))
    const tones = ['#fff1a8', '#ffd0c4', '#cfe6ff', '#d9f2c4', '#f0d9ff']
    for (let row = 0; row < 4; row++)
      for (let i = 0; i < (s.wide ? 7 : 5); i++) {
        const x = (w * (i + 0.5)) / (s.wide ? 7 : 5)
        s.place(
          x,
          h * (0.12 + row * 0.18),
          1,
          () => {
            s.box(-22, -20, 44, 42, s.one(tones), 2)
            // Draws a face when the draw is under 0.3, otherwise three lines of writing. The eyes
            // are strokes only 0.1 long, which look like dots because of round line caps.
            if (s.chance() < 0.3) s.line('M-9-3v.1M9-3v.1M-10 6Q0 15 10 6', paint.navy, 3.4)
            else s.line('M-14-9H13M-14 0H9M-14 9H2', '#5c6b85', 2.6)
          },
          s.chance(-8, 8),
        )
      }
    // Feet lie at 1.05 of the height, below the sheet, so the lower legs are cut off and the
    // readers seem close to us.
    person(s, w * 0.3, h * 1.05, 2.5, { away: true, shirt: '#ffffff', arms: 'M-7-33L-11-17M7-33L17-50' })
    person(s, w * 0.68, h * 1.05, 2.4, { away: true, shirt: '#ffffff', long: true })
  },
  /** Forty minutes, and no homework. */
  nap(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#5f78b8', '#8fa3d6']))
    s.path(d`M${w * 0.14} ${h * 0.06}H${w * 0.86}V${h * 0.36}H${w * 0.14}z`, '#7f95cf')
    for (let x = w * 0.16; x < w * 0.86; x += 19) s.line(d`M${x} ${h * 0.06}V${h * 0.36}`, '#6f86c4', 7)
    const count = s.wide ? 3 : 2
    // The far row is drawn first and smaller, at 1.15, so that the near row at 1.35 can overlap
    // it.
    for (let row = 0; row < 2; row++)
      s.times(count, (i) =>
        s.place((w * (i + 0.5)) / count, h * (0.68 + row * 0.27), 1.15 + row * 0.2, () => {
          // The remainder keeps the index inside the palette however many beds there are, and the
          // row shifts it by two so that beds one behind the other differ in colour while the
          // palette has more than two entries and not a length dividing two.
          s.path('M-38-14Q-34-40 0-42T38-14z', bright[(i + row * 2) % bright.length]!)
          s.box(-52, -14, 104, 12, '#e3b07d', 4)
          s.path('M-34-14Q-32-27 0-27T34-14z', '#ffffff')
          s.disc(-4, -32, 15, '#f3c39f')
          s.path('M-21-32Q-22-51-4-51T13-36Q0-41-21-32z', s.one(['#2a2230', '#4a3128']))
          s.line('M-10-28q3 3 6 0M0-28q3 3 6 0', '#33262b', 1.8)
        }),
      )
    for (const [x, y, size] of [
      [0.6, 0.42, 1],
      [0.66, 0.3, 1.5],
    ] as const)
      s.place(w * x, h * y, size, () => s.line('M-7-7H7L-7 7H7', '#ffffff', 3.6, 'stroke-linejoin="round"'))
  },
  buttons: onTable(
    (s) => {
      s.path('M-104 6L-88-104H60L104 6z', '#ffffff')
      s.line('M-14-104L-6 6', '#b9c9dc', 3)
      for (const [y, tone] of [
        [-86, '#ffffff'],
        [-56, paint.leaf],
        [-24, '#ffffff'],
      ] as const) {
        // The larger grey disc shows as a rim 2 units wide around the button.
        s.disc(2, y, 13, '#8fa6b5')
        s.disc(2, y, 11, tone)
        s.line(d`M-2 ${y - 3}v.1M6 ${y - 3}v.1M-2 ${y + 4}v.1M6 ${y + 4}v.1`, paint.navy, 3)
      }
      // The thread runs from the green middle button to the head of the needle.
      s.line('M10-58Q50-112 74-72', paint.coral, 2.6)
      s.line('M72-76L88-22', '#8fa6b5', 4)
      // The spool is built from the bottom up: lower disc, body, upper disc. The body is 40 wide
      // to match the discs' radius of 20, and ends at their centres.
      s.disc(-62, -14, 20, paint.sun, 8)
      s.box(-82, -44, 40, 30, paint.coral)
      s.disc(-62, -44, 20, paint.sun, 8)
    },
    ['#cfe0f7', '#93b4e6'],
  ),
}
