/*
 * Paints scenes of boats, catch and gear. Most of the outdoor ones begin with openSea, which hands
 * back the light and sometimes the horizon and the depth of near water, and later positions are
 * worked out from these. Two views are wrapped in onTable instead, which paints wall and table
 * itself and calls the drawing around a zero line on the table top. Within a view, what is painted
 * later lies in front.
 */
import { fishingBoat } from '../boats.ts'
import { openSea } from '../coast.ts'
import { cat } from '../interiors.ts'
import { birds } from '../nature.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

/**
 * Takes sheet coordinates, unlike the table drawings. The floor is smaller than the rim and 2
 * higher, so about 4.4 of rim shows at the front and only 0.4 at the back, which makes the tray
 * look tilted towards the viewer. The fish come last to lie on it.
 */
const tray = (s: Sheet, x: number, y: number) => {
  s.disc(x, y + 4, 48, '#00000022', 13)
  s.disc(x, y, 48, '#c98f58', 13)
  s.disc(x, y - 2, 43, '#e8c189', 10.6)
  for (const [dx, dy] of [
    [-24, -1],
    [-8, -6],
    [10, 0],
    [26, -4],
    [-6, 4],
  ] as const)
    s.place(x + dx, y + dy - 2, 0.62, () => s.path('M-14 0Q-2-9 12 0L19-6V6L12 0Q-2 9-14 0z', '#8fa6b5'))
}

export const fishingViews = {
  /** Without an engine for the last mile. */
  wooden(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['golden', 'dawn'], 0.5)
    const size = s.wide ? 1.7 : 1.35
    const [x, y] = [s.width * 0.5, horizon + near * 0.56]
    // People are placed in sheet units, so offsets measured on the boat must be multiplied by size
    // here to follow it when the sheet is wide. They are drawn before the hull, whose planks then
    // hide their feet.
    person(s, x - 26 * size, y - 7 * size, size * 0.95, {
      shirt: paint.navy,
      hat: paint.sand,
      arms: 'M-7-33L12-26M7-33L14-24',
    })
    person(s, x + 40 * size, y - 8 * size, size * 0.82, {
      shirt: paint.coral,
      arms: 'M-7-33L12-28M7-33L16-26',
    })
    s.place(x, y, size, () => {
      s.disc(0, 5, 82, light.land[2], 7)
      s.path('M-92-28Q-60-8 0-9T92-30Q80 4 48 6H-50Q-80 2-92-28z', paint.wood)
      s.path('M-92-28Q-60-8 0-9T92-30L88-21Q50-1 0-1T-87-20z', '#d99a63')
      s.line('M-14-32L-52 14M54-34L18 14', '#7b5744', 3.4)
    })
  },
  /** Light on the water, and the squid around its edge. */
  lamps(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['night'], 0.46)
    const [x, y] = [s.width * 0.5, horizon + near * 0.36]
    // The glow goes down before the boat and the squid, so it lights the water without washing
    // over them. The last argument is the vertical radius, which flattens the disc.
    s.disc(x, y + 34, s.width * 0.42, s.glow('#7dffd8', 0.95), near * 0.62)
    s.place(x, y, s.wide ? 1.7 : 1.35, () => {
      fishingBoat(s, light)
      for (let i = 0; i < 7; i++) {
        // Seven lamps stand 14 apart from -42 to 42. The sine lifts the middle one by 9, to -61,
        // while the two ends stay near -52, so the string forms a low arch.
        const [at, up] = [-42 + i * 14, -52 - Math.sin((i / 6) * 3.1) * 9]
        s.disc(at, up, 15, s.glow('#f2fff4', 1))
        s.disc(at, up, 3.6, '#ffffff')
      }
    })
    // Taking 3 from i centres the seven squid on the boat, from -0.255 to 0.255 of the width. Odd
    // ones sit 0.13 of near lower, which breaks the row into a zigzag.
    s.times(7, (i) =>
      s.place(x + (i - 3) * s.width * 0.085, y + near * (0.36 + (i % 2) * 0.13), 0.8, () => {
        s.path('M0-18Q9-8 6 6H-6Q-9-8 0-18z', '#ffd9d0')
        s.line('M-4 6v10M0 6v13M4 6v10', '#ffd9d0', 2)
      }),
    )
  },
  /** His chart is drawn on the back of his hand. */
  hand(s: Sheet) {
    const { width: w, height: h } = s
    const { light } = openSea(s, ['dawn', 'golden'], 0.42)
    s.place(w * 0.5, h * 0.98, 1.75, () => {
      s.path('M-36 30V-34Q-44-84-24-100H26Q44-92 40-40L34 30z', '#c98a62')
      // These have the palm's colour and reach below its top edge at -100 (the second one down to
      // -97), so they merge with it without a seam.
      for (const [x, y] of [
        [-28, -104],
        [-9, -112],
        [11, -111],
        [29, -101],
      ] as const)
        s.disc(x, y, 12.6, '#c98a62', 15)
      s.line('M40-60Q62-70 60-92', '#c98a62', 18)
      s.line('M-20-6Q-30-40-6-52T8-88', light.land[2], 3.4, 'stroke-dasharray="5 6"')
      for (const [x, y] of [
        [-20, -6],
        [-22, -36],
        [8, -34],
        [20, -66],
        [-18, -74],
      ] as const)
        s.disc(x, y, 3.4, light.land[2])
      s.path('M4-86L8-100 12-86z', '#e2474f')
      // Painted last to hide the lower edge of the hand: the cuff covers 8 to 38, and the palm
      // ends at 30.
      s.box(-44, 8, 88, 30, paint.navy, 6)
    })
  },
  /** One telephone looks at the sky, the other sells. */
  phones: onTable(
    (s) => {
      // The third value picks the screen. The second is the tilt, which s.place takes after the
      // drawing callback, so it turns up at the very end of the call.
      for (const [x, turn, sky] of [
        [-54, -7, true],
        [54, 7, false],
      ] as const)
        s.place(
          x,
          0,
          1,
          () => {
            shadow(s, 0, 40)
            s.box(-38, -134, 76, 136, paint.navy, 11)
            s.box(-32, -125, 64, 116, sky ? '#bfe3fb' : '#fff1d9', 5)
            if (sky) {
              s.disc(12, -88, 15, paint.sun)
              s.path('M-24-58q-2-17 14-17 5-15 20-11 14 2 14 16 6 12-6 12z', '#ffffff')
              s.line('M-14-44l-4 12M0-44l-4 12M14-44l-4 12', paint.blue, 4)
            } else {
              s.path('M-24-74Q-4-94 14-76L26-86V-62L14-72Q-4-54-24-74z', paint.coral)
              s.disc(-12, -76, 2.6, '#ffffff')
              s.box(-22, -42, 44, 15, paint.leaf, 7)
            }
          },
          turn,
        )
    },
    ['#8fd0f5', '#e2f5fb'],
  ),
  drying(s: Sheet) {
    const { light } = openSea(s, ['day', 'golden'], 0.4)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.6}H${w}V${h}H0z`, s.fade([light.land[1], light.land[2]]))
    const columns = s.wide ? 4 : 3
    // Rows run from far to near, at 0.68, 0.80 and 0.92 of the height. The middle row shifts 9 to
    // the right and the other two 9 to the left, so trays don't line up in columns.
    for (let row = 0; row < 3; row++)
      s.times(columns, (i) =>
        tray(s, (w * (i + 0.5)) / columns + (row % 2) * 18 - 9, h * (0.68 + row * 0.12)),
      )
    s.line(
      d`M${w * 0.05} ${h * 0.58}V${h * 0.22}M${w * 0.95} ${h * 0.58}V${h * 0.22}M${w * 0.05} ${h * 0.25}Q${w / 2} ${h * 0.31} ${w * 0.95} ${h * 0.25}`,
      paint.wood,
      4,
    )
    // The divisors 8 and 5 are one less than the counts 9 and 6, so the last fish lands exactly on
    // 0.88 of the width. Change count and divisor together.
    for (let i = 0; i < (s.wide ? 9 : 6); i++)
      s.place(
        w * 0.12 + (i * w * 0.76) / (s.wide ? 8 : 5),
        h * 0.275 + Math.sin((i / (s.wide ? 8 : 5)) * 3.14) * 9,
        1,
        () => s.path('M0 0Q-9 18 0 38L-7 48H7L0 38Q9 18 0 0z', '#8fa6b5'),
      )
    cat(s, w * 0.86, h * 0.94, 1.1)
  },
  /** A morning's harbour from three hundred metres up. */
  above(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#2fa5cf', '#1263ad']))
    s.path(d`M0 0H${w * 0.5}Q${w * 0.16} ${h * 0.2} ${w * 0.12} ${h * 0.5}T0 ${h * 0.86}z`, '#c9d2c0')
    s.line(d`M${w * 0.5} 0Q${w * 0.16} ${h * 0.2} ${w * 0.12} ${h * 0.5}T0 ${h * 0.86}`, '#ffffff', 7)
    s.times(54, () => {
      const [x, y] = [w * s.chance(0.2, 0.98), h * s.chance(0.06, 0.96)]
      // Skips boats that would lie on the land at the upper left. With a width of 1000 and y at
      // 200 the limit is 340, so x = 300 is dropped. A skipped try isn't repeated, so fewer than
      // 54 boats may appear.
      if (x < w * 0.5 - y * 0.8) return
      s.place(
        x,
        y,
        s.chance(0.7, 1),
        () => {
          if (s.chance() < 0.3) s.line('M-12 0h-38', '#ffffff', 3, 'opacity=".45"')
          // White is listed twice to make it more likely than either colour.
          s.path('M-12-4H4L13 0 4 4H-12z', s.one(['#ffffff', '#ffffff', paint.coral, paint.sun]))
        },
        -24,
      )
    })
    birds(s, w * 0.4, h * 0.3, '#ffffff', 7)
  },
  nets(s: Sheet) {
    const { light } = openSea(s, ['day', 'golden'], 0.4)
    const { width: w, height: h } = s
    s.path(d`M0 ${h * 0.64}H${w}V${h}H0z`, s.fade(['#e9cfa6', '#cfa373']))
    // person draws a face only above size 2.1, so at exactly 2.1 these two have none.
    person(s, w * 0.28, h * 0.86, 2.1, {
      shirt: paint.navy,
      arms: 'M-7-33L14-24M7-33L20-28',
      hair: '#3a2a33',
    })
    person(s, w * 0.74, h * 0.88, 2.1, {
      shirt: paint.rose,
      long: true,
      hat: paint.sand,
      arms: 'M-7-33L-20-28M7-33L-14-23',
    })
    // Seven strands, 11 apart at the ends. Each begins with its own absolute move, so they can be
    // joined into a single path.
    const net = [0, 1, 2, 3, 4, 5, 6].map(
      (i) =>
        d`M${w * 0.3} ${h * 0.62 + i * 11}Q${w / 2} ${h * 0.7 + i * 12} ${w * 0.72} ${h * 0.62 + i * 11}`,
    )
    s.line(net.join(''), light.dark ? '#ffffff' : '#2f8f7a', 2.4)
    for (let i = 0; i < 13; i++) {
      const x = w * (0.3 + (0.42 * i) / 12)
      const sag = Math.sin((i / 12) * 3.14) * 12
      // The 66 is six gaps of 11, the depth of the seven strands at their ends, so changing the
      // strands' number or spacing means changing this too.
      s.line(d`M${x} ${h * 0.62 + sag}v66`, '#2f8f7a', 1.8)
      s.disc(x, h * 0.62 + sag, 4.4, paint.sun)
    }
  },
  knot: onTable(
    (s) => {
      // One path is stroked three times, widest first: at width 13 that is a 17 edge, a 13 body
      // and a 6.5 dashed twist. In another order the wide strokes would bury the narrow ones.
      const rope = (path: string, width = 13) => {
        s.line(path, '#a9683f', width + 4)
        s.line(path, '#e8c189', width)
        s.line(path, '#c98f58', width * 0.5, 'stroke-dasharray="1 9"')
      }
      shadow(s, 0, 92)
      rope('M-130-30Q-70-36-34-54T26-84Q62-88 56-58T6-26')
      rope('M130-34Q70-30 34-46T-26-84Q-62-90-58-60T-8-26')
      // Drawn after both ropes, this short piece starts where the first one ended, at 6,-26, and
      // passes over the second. The order of the three calls makes the knot.
      rope('M6-26Q-16-10 0-4T20-20')
    },
    ['#8fd0f5', '#e2f5fb'],
    ['#b98a5c', '#8a5c3c'],
  ),
}
