/*
 * Makes still lifes about coffee, from the roasting pan to the cup and the price board. Each is a
 * callback handed to onTable, most with a pair of background colours, and draws in local units
 * with the table near y 0 and negative y upwards. Shadows and supports come first, contents and
 * steam after the vessels they belong to.
 */
import { paint } from '../paint.ts'
import { d } from '../sheet.ts'
import { onTable, shadow } from './figures.ts'

export const coffeeViews = {
  cup: onTable(
    (s) => {
      shadow(s, 0, 74)
      s.disc(0, -5, 78, '#ffffff', 13)
      s.path('M-52-60H52Q46-6 14-4H-14Q-46-6-52-60z', s.one([paint.teal, paint.coral, '#ffffff']))
      // The coffee is a disc of 46 on a cream one of 52, which leaves a rim of 6 around it.
      s.disc(0, -60, 52, '#fff6e6', 13)
      s.disc(0, -60, 46, '#8a5535', 10)
      s.path('M0-53Q-24-58-15-66-6-70 0-63 6-70 15-66 24-58 0-53z', '#fff1d9')
      s.line('M52-50q26-2 20 20t-30 14', '#ffffff', 8)
      s.line('M-16-84q-8-9 0-18t0-18M6-88q-8-9 0-18t0-18', '#ffffff', 5, 'opacity=".7"')
      for (const [x, turn] of [
        [-96, 20],
        [-82, 70],
        [92, 40],
        [104, 110],
      ] as const)
        s.place(
          x,
          0,
          1,
          () => {
            s.disc(0, 0, 10, '#6b3f2c', 7)
            s.line('M-8 0q4-3 8 0t8 0', '#3a2218', 2)
          },
          turn,
        )
    },
    ['#f6dcb6', '#e0ad7c'],
  ),
  /** Around the fire, for the first pan. */
  roast: onTable(
    (s) => {
      // Flames go before the pan: they reach up to -52 and its underside is at -48, so the pan
      // hides their tips.
      s.path('M-44 6Q-62-18-30-36-32-16-16-20-20-44 6-52 2-30 18-32 20-18 34-36 58-14 42 6z', '#ff9d3f')
      s.path('M-20 6Q-28-12-6-22-2-8 10-20 24-6 16 6z', paint.sun)
      s.path('M-84-68H84L70-48H-70z', '#2f3a55')
      s.line('M82-62L140-74', '#8a5535', 11)
      s.disc(0, -68, 82, '#3f4d70', 14)
      // The beans spread at most 64 sideways and 8 up or down, less than the pan's opening of 82
      // by 14, so they stay in the pan.
      s.times(40, () =>
        s.place(
          s.chance(-64, 64),
          -69 + s.chance(-8, 8),
          1,
          () => s.disc(0, 0, 7, s.one(['#8a5535', '#6b3f2c', '#a9683f']), 4.6),
          s.chance(0, 180),
        ),
      )
      s.line('M-20-94q-8-9 0-18t0-18M14-96q-8-9 0-18t0-18', '#ffffff', 5, 'opacity=".6"')
    },
    ['#4a3b6b', '#c96f5c'],
  ),
  /** One of the three is different. */
  tasting: onTable(
    (s) => {
      // The different cup shows by tone alone, so the shapes must stay the same. Cups are 60 wide
      // and 78 apart, which leaves 18 between them.
      for (const [x, tone] of [
        [-78, '#8a5535'],
        [0, '#a9683f'],
        [78, '#8a5535'],
      ] as const) {
        shadow(s, x, 28)
        s.path(d`M${x - 30}-38H${x + 30}Q${x + 26} 0 ${x} 0T${x - 30}-38z`, '#ffffff')
        s.disc(x, -38, 30, tone, 8)
        s.line(d`M${x - 6}-54q-6-8 0-16t0-16M${x + 8}-54q-6-8 0-16t0-16`, '#ffffff', 4, 'opacity=".7"')
      }
      s.line('M14-42L58-104', '#8fa6b5', 5)
      s.disc(10, -40, 9, '#b9c6d6', 6)
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Why it costs three yuan more. */
  board: onTable((s) => {
    s.line('M-62 6L-46-136M62 6L46-136', '#a9683f', 9)
    s.box(-66, -144, 132, 122, '#a9683f', 4)
    // The slate is inset by 8 on every side, so 132 by 122 becomes 116 by 106 and the wooden frame
    // shows.
    s.box(-58, -136, 116, 106, '#2f4a44')
    s.line('M-46-118H-8M-46-100H-16M-46-82H-4M-46-64H-20', '#ffffff', 4.4, 'opacity=".9"')
    // The prices use the same four heights as the names on the left, -118, -100, -82 and -64;
    // shift both lines together to keep the rows level.
    s.line('M20-118H44M28-100H44M20-82H44M30-64H44', '#ffd98a', 4.4)
    s.line('M-46-46H44', '#ff9d8a', 3)
    s.place(92, 4, 1, () => {
      shadow(s, 0, 22)
      s.path('M-22-40H22L15 0H-15z', '#ffffff')
      s.box(-20, -28, 40, 16, '#c98a4a')
      s.box(-24, -47, 48, 8, paint.coral, 3)
    })
  }),
}
