/*
 * Paints open-air scenes, from terraced hills and orchards to rain and storm. Six of the eight
 * begin with the hills function, which lays sky and ridges and hands back the light, the height y
 * that the ground is placed from, and four slope tones; rain and storm set up their own sky
 * instead. Later shapes cover earlier ones, so ridges, terraces and rows of trees must be painted
 * from far to near.
 */
import { paint } from './paint.ts'
import { lights, type Hour, type Light } from './light.ts'
import { birds, cloud, palm, ridge, sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'

const green = ['#8fd3a4', '#4db583', '#27906f', '#176a5c']

/** Mountains that come nearer, green under a clear sky and in the light's own colours otherwise. */
export function hills(s: Sheet, from: Hour[], horizon = 0.5) {
  const light = s.light(from)
  const y = s.height * horizon
  sky(s, light, y + 30)
  ridge(s, y + 26, 96, light.land[0], 3)
  // Haze over the foot of the far ridge, painted before the near ridge so that only the far one
  // pales.
  s.box(0, y + 10, s.width, 40, s.fade(['#ffffff00', '#ffffff88']))
  // The lights are compared as objects, so s.light has to hand out the entries of lights
  // themselves and not copies. Dawn keeps its own ridge colour here, although its slopes below are
  // green.
  ridge(s, y + 52, 70, light === lights.day ? green[0]! : light.land[1], 4)
  return {
    light,
    y,
    slope:
      light === lights.day || light === lights.dawn ? green : ['#c3a06a', '#8c8a55', '#55744f', '#2f5347'],
  }
}

/** One hillside across the picture; the rows planted on it follow its curve. */
function terrace(s: Sheet, y: number, fill: string, rows: string, gap: number) {
  const w = s.width
  // Drawn once per terrace, outside curve, so the edge and its rows share one tilt; a draw inside
  // curve would tilt each row differently.
  const lift = s.chance(-26, 26)
  const curve = (at: number) =>
    d`M-4 ${at + lift}C${w * 0.3} ${at - 26} ${w * 0.65} ${at + 26} ${w + 4} ${at - lift}`
  s.path(curve(y) + d`V${s.height}H-4z`, fill)
  // Four dotted rows follow the edge: a gap of 12 puts them 12, 24, 36 and 48 lower, about 5
  // thick, with a dot every 7. The dashes have length 0 and show only with round or square caps.
  for (let i = 1; i < 5; i++)
    s.line(
      curve(y + i * gap),
      rows,
      gap * 0.42,
      `stroke-dasharray="0 ${Math.round(gap * 0.56)}" opacity=".9"`,
    )
}

function coffeeBranch(s: Sheet, x: number, y: number, size: number) {
  s.place(x, y, size, () => {
    s.line('M-70 26Q0-8 84-34', '#6b4a34', 5)
    for (const [at, up, turn] of [
      [-40, 12, -70],
      [-34, 14, 60],
      [8, -6, -60],
      [14, -6, 74],
      [52, -20, -54],
      [60, -24, 70],
    ] as const)
      s.place(
        at,
        up,
        1,
        () => {
          s.path('M0 0Q14-20 46-14 30 10 0 0z', '#1f8a63')
          s.line('M2 0Q20-8 40-12', '#8fd3a4', 1.6)
        },
        turn,
      )
    for (const [at, up] of [
      [-30, 6],
      [-18, 12],
      [-22, -4],
      [18, -14],
      [28, -4],
      [14, 2],
      [66, -32],
      [74, -20],
    ] as const) {
      s.disc(at, up, 8.5, s.one([paint.coral, '#e0403f', '#c92f3d', '#f0a13a']))
      s.disc(at - 2.5, up - 3, 2.4, '#ffffff88')
    }
  })
}

/**
 * The origin is the foot of the trunk. The last argument colours just the seven small discs, which
 * is how the park turns the same tree into one in blossom.
 */
function fruitTree(s: Sheet, x: number, y: number, size: number, fruit: string) {
  s.place(x, y, size, () => {
    s.disc(0, 1, 36, '#00000022', 5)
    s.line('M0 0V-40M0-26L-14-42M0-30L14-46', '#7b5744', 6)
    s.disc(-20, -52, 22, '#2a9a6c')
    s.disc(20, -54, 23, '#218a62')
    s.disc(0, -70, 27, '#35ab78')
    s.disc(-8, -78, 13, '#ffffff1c')
    for (const [at, up] of [
      [-24, -46],
      [-8, -54],
      [10, -48],
      [26, -58],
      [-14, -74],
      [8, -76],
      [-28, -60],
    ] as const)
      s.disc(at, up, 4.8, fruit)
  })
}

function rainfall(s: Sheet, light: Light, slant: number) {
  const near: string[] = []
  // A stroke falls 18 and moves sideways by -slant times 18: a slant of 0.3 gives 5.4 to the left,
  // -1.1 gives 19.8 to the right.
  s.times(46, () => near.push(d`M${s.chance(-20, s.width)} ${s.chance(0, s.height)}l${-slant * 18} 18`))
  // The whole shower is one path, so the opacity applies once and crossing strokes do not build
  // up.
  s.line(near.join(''), light.glint, 1.7, 'opacity=".6"')
}

export const landScenes = {
  hills(s: Sheet) {
    // Calls the function above and not this method, whose name is not in scope in its own body.
    const { slope, y, light } = hills(s, ['dawn', 'day', 'golden', 'day'])
    terrace(s, y + 70, slope[1]!, slope[2]!, 12)
    terrace(s, y + 120, slope[2]!, slope[3]!, 18)
    birds(s, s.width * 0.3, y * 0.6, light.land[2])
  },
  field(s: Sheet) {
    const { slope, y } = hills(s, ['day', 'golden', 'dawn'], 0.42)
    // Ripe tones replace the slope in about half of the pictures. The list needs four entries,
    // since ripe[3] is read below without a check.
    const ripe = s.chance() < 0.5 ? ['#ffe08a', '#f5c04f', '#e3a338', '#b97f2b'] : slope
    terrace(s, y + 60, ripe[0]!, ripe[1]!, 12)
    terrace(s, y + 104, ripe[1]!, ripe[2]!, 16)
    terrace(s, y + 150, ripe[2]!, ripe[3]!, 22)
    s.place(s.width * s.chance(0.25, 0.75), y + 118, 1.1, () => {
      s.line('M-3 0V-18M4 0V-18', paint.navy, 4)
      s.path('M-8-16Q-9-38 0-38T9-16z', paint.blue)
      s.disc(0, -42, 6, '#d99a72')
      s.path('M-15-43L0-56 15-43z', paint.sand)
    })
  },
  coffee(s: Sheet) {
    const { slope, y } = hills(s, ['dawn', 'day', 'dawn', 'golden'], 0.42)
    terrace(s, y + 66, slope[1]!, slope[2]!, 13)
    terrace(s, y + 120, slope[2]!, slope[3]!, 19)
    coffeeBranch(s, s.width * s.chance(0.25, 0.7), s.height * 0.74, s.wide ? 1.5 : 1.25)
  },
  orchard(s: Sheet) {
    const { slope, y } = hills(s, ['day', 'golden', 'day'], 0.44)
    s.path(
      d`M0 ${y + 64}Q${s.width * 0.5} ${y + 34} ${s.width} ${y + 66}V${s.height}H0z`,
      s.fade([slope[0]!, slope[1]!]),
    )
    const fruit = s.one([paint.sun, '#ff9d3f', paint.rose, '#f2d13d'])
    // Offset below y, number of trees and size: many small ones behind, few large ones in front.
    // On a width of 800, five trees start at 80 and step by 160, give or take 8.
    for (const [row, count, size] of [
      [72, 7, 0.5],
      [104, 5, 0.85],
      [152, 3, 1.4],
    ] as const)
      s.times(count, (i) =>
        fruitTree(s, (s.width * (i + 0.5)) / count + s.chance(-8, 8), y + row, size, fruit),
      )
  },
  forest(s: Sheet) {
    const { y, light, slope } = hills(s, ['day', 'dawn', 'day'], 0.4)
    for (const [row, fill, count, size] of [
      [60, slope[1]!, 12, 22],
      [100, slope[2]!, 9, 32],
      [160, slope[3]!, 7, 46],
    ] as const) {
      s.times(count, (i) =>
        s.disc((s.width * (i + 0.5)) / count, y + row + s.chance(-10, 10), size * s.chance(0.9, 1.25), fill),
      )
      // Fills all below the crowns so that they merge into one mass, which the nearer rows then
      // cover in turn.
      s.box(0, y + row, s.width, s.height, fill)
      if (row < 160) s.box(0, y + row + 4, s.width, 44, s.fade(['#ffffff00', '#ffffff55']))
    }
    palm(s, s.width * 0.14, s.height + 10, s.height * 0.62, '#0f4f48')
    palm(s, s.width * 0.9, s.height + 10, s.height * 0.5, '#0f4f48')
    birds(s, s.width * 0.5, y * 0.7, light.land[2], 5)
  },
  park(s: Sheet) {
    const { y, slope } = hills(s, ['day', 'golden', 'day'], 0.44)
    s.path(
      d`M0 ${y + 56}Q${s.width * 0.5} ${y + 30} ${s.width} ${y + 58}V${s.height}H0z`,
      s.fade([slope[0]!, slope[1]!]),
    )
    // The path widens from 0.04 of the width at the far end to 0.3 at the foot. It starts at y +
    // 46, just under the crest of the lawn, which is about y + 43.5 in the middle.
    s.path(
      d`M${s.width * 0.46} ${y + 46}C${s.width * 0.7} ${y + 80} ${s.width * 0.2} ${y + 110} ${s.width * 0.36} ${s.height}H${s.width * 0.66}C${s.width * 0.5} ${y + 120} ${s.width * 0.8} ${y + 80} ${s.width * 0.5} ${y + 46}z`,
      '#ffe9c4',
    )
    const blossom = s.one([paint.rose, '#ffb3c4', paint.sun])
    for (const [at, up, size] of [
      [0.12, 82, 0.8],
      [0.84, 80, 0.8],
      [0.06, 140, 1.3],
      [0.92, 146, 1.4],
    ] as const)
      fruitTree(s, s.width * at, y + up, size, blossom)
    // The origin lies at the axles, not on the ground: the wheels have radius 10 around -17 and
    // 17, where the frame ends, so wheels and frame change together.
    s.place(s.width * 0.5, y + 110, 1.25, () => {
      s.line(
        'M-27 0a10 10 0 1 0 20 0a10 10 0 1 0-20 0M7 0a10 10 0 1 0 20 0a10 10 0 1 0-20 0',
        paint.navy,
        2.6,
      )
      s.line('M-17 0L-6-16H10L17 0M-6-16L2 0L10-16M-17 0H2', paint.coral, 2.6)
      s.line('M-4-22L4-42M4-40L13-22M-4-22L4-6', paint.blue, 6, 'stroke-linejoin="round"')
      s.disc(7, -50, 6, '#f3c39f')
      s.path('M0-51a7 7 0 0 1 14 0z', paint.sun)
    })
  },
  rain(s: Sheet) {
    const light = lights.grey
    const y = s.height * 0.56
    s.box(0, 0, s.width, s.height, s.fade(light.sky))
    ridge(s, y + 30, 70, light.land[0], 3)
    ridge(s, y + 50, 40, light.land[1], 4)
    // The light is copied with another cloud colour, dark for odd and pale for even clouds, so the
    // shared grey entry stays as it is.
    s.times(5, (i) =>
      cloud(
        s,
        { ...light, cloud: i % 2 ? '#7f99ad' : '#e2ebee' },
        (s.width * (i + 0.5)) / 5,
        s.height * s.chance(0.14, 0.3),
        s.chance(1.3, 2),
      ),
    )
    s.path(
      d`M0 ${y + 60}Q${s.width / 2} ${y + 44} ${s.width} ${y + 62}V${s.height}H0z`,
      s.fade(['#6d94a6', '#3c6478']),
    )
    rainfall(s, light, 0.3)
    const colors = [paint.coral, paint.sun, paint.teal, paint.rose]
    // At most three figures take turns through four colours, so no two umbrellas match: a first of
    // 3 gives rose, coral and sun.
    const first = Math.floor(s.chance(0, 4))
    s.times(s.wide ? 3 : 2, (i) =>
      s.place((s.width * (i + 0.6)) / (s.wide ? 3.2 : 2.2), s.height * 0.9 + s.chance(-8, 8), 1.35, () => {
        const color = colors[(first + i) % 4]!
        s.disc(0, 1, 20, '#2b4a5c55', 4)
        s.line('M-4 0V-20M5 0V-20', paint.navy, 4.6)
        s.path('M-10-18Q-10-46 0-46T10-18z', paint.cream)
        s.line('M7-34V-76', paint.navy, 2)
        s.path('M-31-56Q-26-84 7-86 40-84 45-56 36-63 26-57 17-64 7-57-4-64-13-57-22-63-31-56z', color)
        s.path('M7-86Q-8-80-13-57-22-63-31-56-26-84 7-86z', '#ffffff33')
      }),
    )
  },
  storm(s: Sheet) {
    const { width: w, height: h } = s
    const light = lights.grey
    s.box(0, 0, w, h, s.fade(['#33475f', '#5f7f98', '#a9c0c8']))
    const [x, y] = [w * s.chance(0.35, 0.65), h * 0.34]
    // Open arcs shrink inward, each 6 lower and 2 thinner than the last, with strokes from 15 down
    // to 9.
    for (const [turn, radius] of [
      [0, 120],
      [1, 92],
      [2, 64],
      [3, 38],
    ] as const)
      s.line(
        d`M${x - radius * 1.25} ${y + turn * 6}A${radius * 1.25} ${radius * 0.62} 0 1 1 ${x + radius * 0.4} ${y + radius * 0.58}`,
        turn % 2 ? '#dfe9ec' : '#8ea7b6',
        15 - turn * 2,
        'opacity=".75"',
      )
    // The steps of each swell add up to the full width, four times 0.25 here and 0.3 + 0.3 + 0.4
    // in the next; a smaller sum would leave the right side open.
    s.path(
      d`M0 ${h * 0.78}q${w * 0.12}-46 ${w * 0.25}-8t${w * 0.25} 0 ${w * 0.25} 0 ${w * 0.25}-4V${h}H0z`,
      '#3f7890',
    )
    s.path(d`M0 ${h * 0.87}q${w * 0.14}-40 ${w * 0.3}-8t${w * 0.3} 0 ${w * 0.4}-4V${h}H0z`, '#275a74')
    s.line(
      d`M${w * 0.06} ${h * 0.74}q${w * 0.07}-18 ${w * 0.14} 0M${w * 0.56} ${h * 0.74}q${w * 0.07}-18 ${w * 0.14} 0`,
      '#ffffff',
      4,
      'opacity=".7"',
    )
    palm(s, w * 0.12, h + 6, h * 0.6, '#173a4c', 0.62)
    rainfall(s, light, -1.1)
  },
}
