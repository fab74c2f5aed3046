/*
 * Paints dishes and drinks as table scenes. Each view is a drawing passed to onTable, which first
 * lays down wall, table and light, then runs it with zero at the middle of the table line, so
 * heights above the table are negative. Shadows and plates go down first, then food, then steam or
 * garnish. Small random offsets scatter grains and toppings, while the main shapes stay fixed.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, shadow } from './figures.ts'

/**
 * Three wisps start at or just above y and rise 40. The second half of each curve mirrors the
 * first, which gives the S shape. Call it after the dish, or the dish would paint over it.
 */
const steam = (s: Sheet, x: number, y: number) =>
  s.line(
    d`M${x - 20} ${y}q-8-10 0-20t0-20M${x + 2} ${y - 4}q-8-10 0-20t0-20M${x + 24} ${y}q-8-10 0-20t0-20`,
    '#ffffff',
    5,
    'opacity=".7"',
  )

/**
 * Call it before the food. The depths follow from the width, so a plate of 104 gets a vertical
 * radius of 20.8 and a hollow of about 81 by 14.6.
 */
function plate(s: Sheet, width: number) {
  shadow(s, 0, width)
  s.disc(0, -6, width, '#ffffff', width * 0.2)
  s.disc(0, -8, width * 0.78, '#e6eef5', width * 0.14)
}

export const foodViews = {
  fish: onTable((s) => {
    plate(s, 104)
    s.path('M-74-12Q-30-52 34-22L72-40Q64-14 74 4L34-10Q-30 12-74-12z', '#8fa6b5')
    s.path('M-74-12Q-30-52 34-22 20-14-20-12T-74-12z', '#b9cad4')
    s.line('M-30-32L-20-8M-8-34L2-8M14-30L22-10', '#ffffff', 3, 'opacity=".8"')
    s.disc(-56, -18, 3.6, paint.navy)
    for (const [x, y, turn] of [
      [-24, -36, 20],
      [0, -40, -16],
      [22, -32, 40],
      [-8, -28, 70],
    ] as const)
      s.place(x, y, 1, () => s.path('M-16 0Q0-5 16 0 0 5-16 0z', paint.leaf), turn)
    steam(s, 0, -58)
  }),
  wok: onTable((s) => {
    // The flames reach up to -54, but the bowl painted next covers them down to its underside at
    // -16, so they seem to lick out from below.
    s.path('M-34 6Q-52-20-22-34-26-14-10-18-16-44 8-54 4-30 20-30 20-18 30-34 50-14 32 6z', '#ff9d3f')
    s.path('M-16 6Q-24-12-4-22 0-8 10-20 22-6 14 6z', paint.sun)
    s.path('M-92-66H92Q74-16 0-16T-92-66z', '#2f3a55')
    s.line('M90-64L148-88', '#8a5535', 11)
    s.disc(0, -66, 88, '#ffe9a8', 13)
    s.times(46, () =>
      s.disc(
        s.chance(-72, 72),
        -70 + s.chance(-7, 5),
        s.chance(2.6, 4.6),
        s.one(['#ffffff', '#ffffff', paint.sun, paint.leaf, '#ff9d6b']),
      ),
    )
    // These grains are in the air: their lowest height, -86, is still above the far rim of the pan
    // at -79.
    s.times(12, () =>
      s.disc(s.chance(-50, 50), s.chance(-118, -86), 3.4, s.one(['#ffffff', paint.sun, paint.leaf])),
    )
  }),
  cake: onTable((s) => {
    plate(s, 92)
    s.path('M-62-10V-58H62V-10Q0 4-62-10z', '#ffd9b0')
    // The scalloped icing overlaps the cake's side, and the pale disc painted after it closes the
    // top, so the seams between the three shapes stay hidden.
    s.path(
      'M-64-58Q0-76 64-58V-42Q54-28 46-42 36-24 26-40 14-22 2-40-12-22-22-40-34-26-44-42-54-28-64-44z',
      '#ffffff',
    )
    s.disc(0, -60, 62, '#fff6f2', 10)
    for (const x of [-36, -12, 12, 36]) {
      s.disc(x, -68, 8, '#e2474f')
      s.line(d`M${x} ${-76}l3-5`, paint.leaf, 3)
    }
    // The stick ends at -104, just where the flame's lower tip begins; move them together.
    s.line('M0-76V-104', paint.blue, 5)
    s.path('M0-120Q7-110 0-104-7-110 0-120z', paint.sun)
  }),
  /** Six of twenty-six. */
  teas: onTable(
    (s) => {
      const flavours = ['#d9a06b', '#f2b6c1', '#9fd6a8', '#c9a0dc', '#f5c76a', '#b07a4c']
      flavours.forEach((tea, i) => {
        // Six cups stand 40 apart from -100 to 100. A lid is 38 wide, so neighbours don't touch.
        // Even ones sit 9 further back.
        const x = -100 + i * 40
        s.place(x, i % 2 ? 0 : -9, 1, () => {
          s.disc(0, 1, 17, '#00000022', 3)
          // The straw goes in before the cup and lid, whose colours are slightly see-through, so
          // it shows faintly inside and clearly above.
          s.line('M4-62L10-92', paint.coral, 5)
          s.path('M-17-62H17L12 0H-12z', '#ffffffcc')
          s.path('M-15-46H15L12 0H-12z', tea)
          s.path('M-19-62Q0-80 19-62z', '#ffffffdd')
          for (const [bx, by] of [
            [-7, -5],
            [0, -8],
            [7, -5],
            [-3, -14],
            [5, -15],
          ] as const)
            s.disc(bx, by, 3, '#3a2a33')
        })
      })
    },
    ['#ffe1e6', '#f7b9c6'],
  ),
  /** Four hours on the fire, and every bone picked out. */
  porridge: onTable((s) => {
    shadow(s, 0, 92)
    s.path('M-84-74H84L76-8Q74 0 64 0H-64Q-74 0-76-8z', '#8fa6b5')
    s.line('M-84-56h-20M84-56h20', '#5c7488', 12)
    s.disc(0, -74, 84, '#fff8ec', 15)
    // The toppings are flattened to 7 by 4 to lie on the slanted surface, and must follow the pale
    // disc that fills the pot.
    for (const [x, y, tone] of [
      [-40, -76, '#ff9d7a'],
      [-8, -80, paint.leaf],
      [28, -72, '#ff9d7a'],
      [48, -78, paint.leaf],
      [-24, -69, paint.leaf],
    ] as const)
      s.disc(x, y, 7, tone, 4)
    s.line('M20-76L62-142', '#8a5535', 8)
    steam(s, -34, -96)
  }),
  /** Both shops have half the name. */
  sweets: onTable((s) => {
    for (const [x, tone] of [
      [-60, '#8f2f3a'],
      [60, '#c98a3f'],
    ] as const) {
      shadow(s, x, 42)
      // The side of zero picks the bowl's colour, blue at -60 and coral at 60, while tone colours
      // only the contents.
      s.path(d`M${x - 48}-44H${x + 48}Q${x + 38} 0 ${x} 0T${x - 48}-44z`, x < 0 ? paint.blue : paint.coral)
      s.disc(x, -44, 48, '#ffffff', 12)
      s.disc(x, -44, 41, tone, 9)
      s.times(6, () => s.disc(x + s.chance(-26, 26), -45 + s.chance(-4, 3), 5, '#fff6e6', 3.6))
      steam(s, x, -62)
    }
  }),
  coconut: onTable(
    (s) => {
      shadow(s, 0, 74)
      s.path('M-66-40Q-70-4-26 0H26Q70-4 66-40 60-84 0-88T-66-40z', '#4fae5c')
      s.path('M-66-40Q-60-84 0-88T66-40Q40-60 0-60T-66-40z', '#79cf7c')
      // The white disc is the cut flesh and the smaller one the water inside it. The straw begins
      // at their shared centre, so it has to come after both.
      s.disc(0, -80, 30, '#fff6e6', 9)
      s.disc(0, -80, 22, '#cfeaf0', 6)
      s.line('M6-80L26-128 44-132', paint.coral, 6, 'stroke-linejoin="round"')
      s.path('M74 0Q70-34 98-36T124 0z', '#8a5535')
      s.disc(99, -16, 20, '#fffaf0', 15)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  seafood: onTable((s) => {
    plate(s, 92)
    for (const [x, turn] of [
      [-44, -14],
      [-12, 8],
      [20, -6],
    ] as const)
      s.place(
        x,
        -18,
        1,
        () => {
          // The body is a single thick curved stroke; the thin pale bands and the tail are laid
          // over it, and the whole is then tilted by turn.
          s.line('M-16 4Q-18-26 10-24', '#ff7a5c', 13)
          s.line('M-17-4l10-4M-14-15l10 0M-4-22l2 8', '#ffc2ae', 2.6)
          s.path('M-22 6l-7 10 16-3z', '#e2553f')
        },
        turn,
      )
    s.path('M40-20q-4-24 20-22t22 22-22 10-20-10z', '#e2553f')
    s.line('M42-28L34-42M80-28L88-42', '#e2553f', 6)
    // The glass has its own origin at the left edge of the plate, 4 below the table line, and is
    // painted last because it stands nearer than the plate.
    s.place(-92, 4, 1, () => {
      s.path('M-20-74H20L16 0H-16z', s.fade(['#ffe9a8', '#f5b52e']))
      s.path('M-22-74Q-20-90-6-84 4-96 14-84 26-84 22-70 0-64-22-74z', '#ffffff')
    })
  }),
  /** Children help themselves. */
  ladles: onTable((s) => {
    for (const [x, fill] of [
      [-76, '#8fd05c'],
      [0, '#ffb35c'],
      [76, '#ff8f7a'],
    ] as const) {
      shadow(s, x, 34)
      s.path(d`M${x - 34}-34H${x + 34}L${x + 28} 0H${x - 28}z`, '#c3d0da')
      s.disc(x, -34, 34, fill, 8)
      s.times(9, () => s.disc(x + s.chance(-24, 24), -36 + s.chance(-4, 3), 4.4, '#ffffff55'))
    }
    // The ladles hang from the same height and grow from 0.7 to 1.3. As s.place scales around
    // their own zero, the largest reaches both higher and lower than the others.
    for (const [x, size] of [
      [-76, 0.7],
      [0, 1],
      [76, 1.3],
    ] as const)
      s.place(x, -60, size, () => {
        s.line('M0 0V-50q0-9 9-7', '#8fa6b5', 5)
        s.path('M-15-2H15Q13 16 0 16T-15-2z', '#a9bccb')
      })
  }),
}
