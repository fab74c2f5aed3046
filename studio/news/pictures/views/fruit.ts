/*
 * Paints fruit on tables, on plants and beside a dog. Three sorts share heap, which takes a
 * function that draws a single fruit around its own centre and stacks twelve of them through
 * onTable. The other table views place their pieces themselves, and the two outdoor scenes paint
 * their own sky and ground. Painting order gives the depth: roots and stalks go under what hides
 * them.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, shadow } from './figures.ts'

/** One kind of fruit, as it lies on a market table. */
const heap = (fruit: (s: Sheet) => void, wall: string[]) =>
  onTable((s) => {
    shadow(s, 0, 100)
    // Rows of 5, 4 and 3 fruits, painted from the bottom up. Taking off (count - 1) / 2 centres a
    // row, so five run from -86 to 86 and four from -64.5 to 64.5, resting over the gaps. A fruit
    // should stay about 43 wide, or the heap shows holes or crowds together.
    for (const [row, count] of [
      [0, 5],
      [1, 4],
      [2, 3],
    ] as const)
      s.times(count, (i) =>
        s.place((i - (count - 1) / 2) * 43, -20 - row * 34, 1, () => fruit(s), s.chance(-14, 14)),
      )
  }, wall)

/**
 * Measured from the centre of a fruit, so it must be called inside that fruit's own drawing, and
 * after it to lie on top.
 */
const leaf = (s: Sheet) => s.path('M2-20Q18-36 32-24 20-12 2-20z', paint.leaf)

export const orchardViews = {
  mangoes: heap(
    (s) => {
      s.path('M-20 6Q-26-22 2-23T22 2Q14 22-4 20T-20 6z', '#ffb52e')
      s.path('M-20 6Q-26-22 2-23-10-4-4 20-16 18-20 6z', '#ff7f4a', 'opacity=".5"')
      s.line('M2-23L4-29', '#7b5744', 4)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  lemons: heap(
    (s) => {
      s.path('M-27 0Q-20-19 0-19T22-5L28 0 22 5Q16 19 0 19T-27 0z', '#ffdc3d')
      s.disc(-6, -7, 6, '#ffffff66', 4)
      // Asked anew for each fruit, so leaves turn up here and there in the heap.
      if (s.chance() < 0.4) leaf(s)
    },
    ['#bfe3fb', '#7cb8ea'],
  ),
  coconuts: heap(
    (s) => {
      s.disc(0, 0, 21, '#8a5535')
      s.line('M-14-9q9-6 20-5M-17 3q14-6 30-2M-12 12q11-4 22 0', '#6b3f2c', 2.6)
      // Strokes 0.1 long and 4.4 wide: with round caps they show as dots.
      s.line('M-3-10v.1M5-10v.1M1-3v.1', '#3a2218', 4.4)
    },
    ['#cfeee2', '#7fcdbb'],
  ),
  /** With soy sauce, and a little chilli salt. */
  slices: onTable((s) => {
    shadow(s, -30, 70)
    s.disc(-30, -6, 74, '#ffffff', 14)
    // Seven slices fan out: the first stands at -76 turned by -24, the middle one upright, the
    // last at 14 turned by 24. Odd ones sit 7 higher.
    for (let i = 0; i < 7; i++)
      s.place(
        -76 + i * 15,
        -12 - (i % 2) * 7,
        1,
        () => {
          s.box(-7, -46, 14, 48, i % 2 ? '#ffc23d' : '#ffb02e', 6)
          s.box(-7, -46, 5, 48, '#8fc46a', 3)
        },
        -24 + i * 8,
      )
    shadow(s, 82, 30)
    s.path('M48-30H116Q110 0 82 0T48-30z', '#ffffff')
    s.disc(82, -30, 34, '#3a2218', 8)
    s.disc(74, -32, 9, '#ffffff55', 2.4)
    s.disc(92, -29, 4, '#e2474f', 2.4)
  }),
  lychees: heap(
    (s) => {
      s.disc(0, 0, 20, '#d8404f')
      s.line('M-10-9v.1M0-13v.1M10-8v.1M-14 2v.1M-4-2v.1M7 2v.1M-8 12v.1M3 12v.1M14 6v.1', '#a8283a', 4)
      if (s.chance() < 0.5) leaf(s)
    },
    ['#fff1d9', '#f7d39c'],
  ),
  pineapples: onTable(
    (s) => {
      s.times(3, (i) => {
        const x = (i - 1) * 74
        shadow(s, x, 32)
        // The crown is rooted at -62 and the body painted next begins at -66, so the leaf ends
        // disappear behind it. A turn of 0 counts as false, which gives the upright middle leaf
        // the lighter green.
        for (const turn of [-38, -18, 0, 18, 38])
          s.place(x, -62, 1, () => s.path('M-6 0Q-9-24 0-44 9-24 6 0z', turn ? '#2f9a6a' : '#3fb57d'), turn)
        s.box(x - 30, -66, 60, 66, '#f0a52e', 5)
        s.line(
          d`M${x - 28}-50L${x + 14}-4M${x - 16}-64L${x + 28}-16M${x + 28}-50L${x - 14}-4M${x + 16}-64L${x - 28}-16`,
          '#c9781f',
          3,
        )
      })
    },
    ['#ffe3b0', '#ffb98a'],
  ),
  /** The plants, with their heavy bunches. */
  bananas(s: Sheet) {
    const light = s.light(['dawn', 'day'])
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(light.sky))
    s.disc(w * 0.7, h * 0.3, 130, s.glow(light.sun, 0.8))
    s.path(d`M0 ${h * 0.72}Q${w / 2} ${h * 0.64} ${w} ${h * 0.74}V${h}H0z`, s.fade(['#5fb56f', '#2f8a5c']))
    const count = s.wide ? 3 : 2
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * 0.96, 1.35, () => {
        s.path('M-9 0L-6-116H6L9 0z', '#9fbf6a')
        for (const turn of [-104, -64, -26, 14, 52, 96])
          s.place(
            0,
            -114,
            1,
            () => {
              // The remainder is only a way to mix two greens: -26 and 14 don't divide by 4 and
              // get the darker one, while the other four turns get the lighter.
              s.path('M0 0Q-17-36 0-76 17-36 0 0z', turn % 4 ? '#2f9a5f' : '#49b573')
              s.line('M0-4V-70', '#a8dc9a', 2)
            },
            turn,
          )
        // The stalk ends at 30,-78, which is the origin of the first row of bananas below; the two
        // have to move together.
        s.line('M4-108Q30-106 30-78', '#6f8f3f', 5)
        for (const [row, size] of [
          [0, 1],
          [1, 0.9],
          [2, 0.74],
        ] as const)
          for (const side of [-1, -0.4, 0.4, 1])
            s.place(30, -78 + row * 19, size, () =>
              s.line(d`M0 0Q${side * 22} 2 ${side * 21}-15`, i % 2 ? '#ffd23f' : '#d6dd4a', 8),
            )
        // The bud hangs from -22, below the third row, whose origin is at -40.
        s.path('M24-22Q30-2 36-22z', '#8f3f6f')
      }),
    )
  },
  /** Its own fruit stall, seen from close by. */
  bunches: onTable(
    (s) => {
      // The larger middle bunch is listed last, so it is painted in front of the two beside it.
      for (const [x, y, size] of [
        [-64, -2, 1],
        [66, -2, 1],
        [0, 0, 1.25],
      ] as const)
        s.place(x, y, size, () => {
          shadow(s, 0, 40)
          // Outer bananas come first and the middle one last, so the lightest colour lies on top.
          // They all start at 0,-70, where the stem drawn afterwards covers the meeting point.
          for (const [bend, tone] of [
            [-44, '#f2b92e'],
            [44, '#f2b92e'],
            [-24, '#ffcf3d'],
            [24, '#ffcf3d'],
            [0, '#ffdc5c'],
          ] as const)
            s.line(d`M0-70Q${bend * 1.5}-44 ${bend} -9`, tone, 17)
          s.line('M0-70V-82', '#8a6a2f', 9)
        })
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Half the audience asks for the dog. */
  dog(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.path(d`M0 ${h * 0.7}Q${w / 2} ${h * 0.62} ${w} ${h * 0.7}V${h}H0z`, s.fade(['#7cc66a', '#3f9a5f']))
    s.disc(w * 0.18, h * 0.2, 110, '#2a9a6c')
    s.disc(w * 0.48, h * 0.06, 100, '#35ab78')
    // The red fruits are scattered over a box around the two crowns, so they must follow the green
    // discs.
    s.times(16, () => s.disc(w * s.chance(0.02, 0.56), h * s.chance(0.1, 0.44), 8, '#e2474f'))
    s.place(w * 0.52, h * 0.94, 2.1, () => {
      s.disc(0, 1, 32, '#00000022', 4)
      // The tail goes before the body, which hides its root, and the head comes after the body to
      // cover the neck.
      s.line('M24-12Q44-16 40-36', '#e8a94a', 8)
      s.path('M-22 0Q-26-40 0-42T26 0z', '#f0b658')
      s.line('M-10 0V-16M10 0V-16', '#fff1d0', 8)
      s.disc(-2, -52, 17, '#f0b658', 15)
      s.path('M-16-60L-24-78-6-66zM10-64Q26-66 24-46L14-54z', '#c9853a')
      s.disc(-2, -46, 8, '#fff1d0', 6)
      s.disc(-2, -49, 3, paint.navy, 2.2)
      s.disc(-9, -56, 2, paint.navy)
      s.disc(5, -56, 2, paint.navy)
      s.path('M-3-42Q0-34 3-42z', '#f2587a')
    })
    s.place(w * 0.84, h * 0.95, 1.4, () => {
      s.box(-34, -36, 68, 36, '#c98452', 3)
      // The fruits sit at -38 or -43 with a radius of 7, so they reach past the crate's top edge
      // at -36. Painted after the crate, they seem heaped above it.
      s.times(7, (i) => s.disc(-26 + i * 9, -38 - (i % 2) * 5, 7, '#e2474f'))
    })
  },
}
