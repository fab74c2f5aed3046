/*
 * Composes seaside pictures from a shared opening and a set of movable objects. Scenes begin with
 * openSea, which paints sky, islands and water and returns the light, the horizon and the depth of
 * water below it; the scene then places boats, cranes or shore by those measures. Objects are
 * drawn around their own foot or waterline, so one drawing serves at several sizes. What is
 * painted later lies in front.
 */
import { containerShip, ferry, fishingBoat, sailboat } from './boats.ts'
import { paint } from './paint.ts'
import type { Hour, Light } from './light.ts'
import { birds, cloud, palm, sea, sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'

const hours: Hour[] = ['dawn', 'day', 'day', 'golden', 'dusk']

/** Sky, far islands and water: where all scenes of the coast begin. */
export function openSea(s: Sheet, from: Hour[] = hours, level = s.chance(0.5, 0.62)) {
  // When no level is given, the default has already taken a number from chance, so fixing the
  // level also shifts the draws that follow.
  const light = s.light(from)
  const horizon = s.height * level
  const sun = sky(s, light, horizon)
  // The islands reach one unit below the horizon, so the sea has to be painted after them to hide
  // their base.
  island(s, light, horizon, s.width * s.chance(0.05, 0.95), s.chance(80, 170))
  island(s, light, horizon, s.width * s.chance(0.05, 0.95), s.chance(50, 110))
  sea(s, light, horizon, sun)
  // near is the height of the water, so horizon plus a share of near stays within it. On a sheet
  // of 400 with its horizon at 200, a share of 0.42 lies at 284.
  return { light, horizon, sun, near: s.height - horizon }
}

export function island(s: Sheet, light: Light, horizon: number, x: number, width: number) {
  // width is the reach to either side, so an island of 100 spans 200. It rises 16 to 28, and its
  // peak strays up to 20 from the middle.
  const lift = width * s.chance(0.16, 0.28)
  const peak = s.chance(-0.2, 0.2) * width
  s.path(
    d`M${x - width} ${horizon + 1}C${x - width * 0.5} ${horizon} ${x + peak - width * 0.3} ${horizon - lift} ${x + peak} ${horizon - lift}S${x + width * 0.5} ${horizon} ${x + width} ${horizon + 1}z`,
    light.land[0],
  )
}

/** A shore that sweeps in from the lower edge. */
export function sand(s: Sheet, light: Light, top: number) {
  // Builds a shape from the shoreline down to the bottom of the sheet. Painted at top - 12, top -
  // 5 and top, each covers most of the one before, which leaves two bands of foam, 7 and 5 high,
  // along the sand.
  const edge = (y: number) =>
    d`M0 ${y}Q${s.width * 0.3} ${y - 20} ${s.width * 0.6} ${y + 10}T${s.width} ${y + 22}V${s.height}H0z`
  s.path(edge(top - 12), light.glint, 'opacity=".35"')
  s.path(edge(top - 5), light.glint, 'opacity=".85"')
  s.path(edge(top), s.fade(light.dark ? ['#c98d8d', '#7a5a86'] : ['#ffe9c4', '#eebd83']))
}

/** Palm crowns that lean into the picture from one side. */
export function palmFrame(s: Sheet, light: Light, foot = s.height + 8) {
  const left = s.chance() < 0.5
  // Mirrors a share of the width when the palms stand on the right: 0.05 becomes 0.95. The lean
  // changes sign with it, so the crowns still tilt inwards.
  const x = (share: number) => (left ? share : 1 - share) * s.width
  const lean = left ? 1 : -1
  palm(s, x(0.05), foot, s.height * 0.66, light.land[2], 0.2 * lean)
  palm(s, x(0.13), foot, s.height * 0.48, light.land[2], 0.32 * lean)
}

export function umbrella(s: Sheet, x: number, y: number, color: string) {
  s.place(x, y, 1, () => {
    s.disc(10, 1, 26, '#8a5a3c44', 4)
    s.line('M0 0L6-40', paint.cream, 2.4)
    s.path('M-24-32Q2-62 36-24Q6-40-24-32z', color)
    s.path('M-8-36Q6-56 18-32Q4-38-8-36z', paint.cream)
  })
}

export function lighthouse(s: Sheet, light: Light) {
  s.disc(0, -112, 90, s.glow(light.lamp, 0.9))
  // The beam fades out by adding 00 as alpha to the lamp's colour, so light.lamp must be a
  // six-digit hex value.
  s.path('M0-112L260-178V-56z', s.fade([light.lamp, `${light.lamp}00`], 1, 0), 'opacity=".5"')
  s.path('M-15 0L-9-98H9L15 0z', paint.cream)
  s.path('M-13.6-22L-11.6-46H11.6L13.6-22zM-10.2-68L-8.8-90H8.8L10.2-68z', paint.coral)
  s.path('M2 0L3-98H9L15 0z', paint.navy, 'opacity=".16"')
  s.box(-13, -102, 26, 4, paint.navy)
  s.box(-7, -119, 14, 17, light.lamp)
  s.path('M-10-119L0-131 10-119z', paint.coral)
}

function windTurbine(s: Sheet, light: Light) {
  s.line('M-22 2H20M-10 8H30', light.glint, 2.4, 'opacity=".6"')
  s.box(-5, -14, 10, 16, paint.sun, 1)
  s.path('M-3.4-14L-1.4-108H1.4L3.4-14z', paint.cream)
  // Drawn once, outside the loop, so the three blades stay 120 degrees apart. A range of 120 is
  // enough, as the rotor looks the same after a third of a turn.
  const turn = s.chance(0, 120)
  for (const blade of [0, 120, 240])
    s.place(0, -108, 1, () => s.path('M-2 0Q-7-30 0-58 5-28 2 0z', paint.cream), blade + turn)
  s.disc(0, -108, 4.4, light.land[2])
}

export function gantry(s: Sheet, light: Light) {
  const steel = light.dark ? '#4a4f92' : paint.coral
  s.line('M-30 0V-92M16 0V-92M-30-34H16M-30-92L16-34', steel, 5, 'stroke-linecap="butt"')
  s.box(-96, -98, 150, 8, steel)
  s.line('M-6-98V-134L-90-96M-6-134L50-96', steel, 2.5)
  s.box(-62, -90, 14, 10, paint.cream, 2)
  s.line('M-55-80V-52', light.land[2], 1.4)
  s.box(-67, -52, 24, 11, paint.sun, 1)
}

function quay(s: Sheet, light: Light, top: number) {
  s.box(0, top, s.width, s.height - top, s.fade([light.land[1], light.land[2]]))
  s.box(0, top, s.width, 3, light.glint)
  // The first pile starts at a random offset, and then boxes 23 wide at a step of 25 leave gaps of
  // 2. Piles are one to three high, the count being drawn once for each.
  for (let x = s.chance(0, 20); x < s.width; x += 25)
    s.times(1 + Math.floor(s.chance(0, 3)), (row) =>
      s.box(
        x,
        top - 11 - row * 12,
        23,
        11,
        s.one([paint.coral, paint.sun, paint.teal, paint.blue, paint.cream]),
        1,
      ),
    )
}

export const coastScenes = {
  sea(s: Sheet) {
    const { light, horizon, near } = openSea(s)
    birds(s, s.width * s.chance(0.2, 0.8), horizon * 0.5, light.land[2])
    // The boat's waterline lies about a third of the way down the water, and its size varies from
    // one picture to the next.
    s.place(s.width * s.chance(0.25, 0.75), horizon + near * 0.32, s.chance(0.45, 0.7), () =>
      sailboat(s, light),
    )
    palmFrame(s, light)
  },
  beach(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'day', 'golden', 'dawn'])
    sand(s, light, horizon + near * 0.42)
    umbrella(
      s,
      s.width * s.chance(0.42, 0.52),
      horizon + near * 0.72,
      s.one([paint.coral, paint.rose, paint.teal]),
    )
    umbrella(s, s.width * s.chance(0.68, 0.86), horizon + near * 0.82, s.one([paint.sun, paint.blue]))
    palmFrame(s, light)
  },
  harbour(s: Sheet) {
    const { light, horizon, near } = openSea(s, hours, 0.56)
    s.place(s.width * 0.42, horizon + near * 0.42, s.chance(0.85, 1), () => containerShip(s, light))
    const top = s.height * 0.88
    s.place(s.width * s.chance(0.72, 0.84), top, 1.15, () => gantry(s, light))
    // The quay is painted last, so its containers stand in front of the crane's legs.
    quay(s, light, top)
  },
  crane(s: Sheet) {
    const { light } = openSea(s, hours, 0.62)
    const top = s.height * 0.86
    const count = s.wide ? 3 : 2
    // A crane reaches 96 to the left but 54 to the right, so it stands at three quarters of its
    // share instead of the middle. Three cranes come at 0.25, 0.58 and 0.92 of the width, growing
    // from 1.3 to 1.54.
    s.times(count, (i) =>
      s.place(s.width * ((i + 0.75) / count), top, 1.3 + i * 0.12, () => gantry(s, light)),
    )
    quay(s, light, top)
  },
  ship(s: Sheet) {
    const { light, horizon, near } = openSea(s)
    birds(s, s.width * s.chance(0.2, 0.4), horizon * 0.55, light.land[2])
    s.place(s.width * s.chance(0.46, 0.56), horizon + near * 0.5, s.wide ? 1.35 : 1.1, () =>
      containerShip(s, light),
    )
  },
  ferry(s: Sheet) {
    const { light, horizon, near } = openSea(s)
    // The ferry called here is the imported drawing, not this scene: a method's own name is not in
    // scope inside its body.
    s.place(s.width * s.chance(0.42, 0.58), horizon + near * 0.5, s.wide ? 1.4 : 1.15, () => ferry(s, light))
    s.line(d`M${s.width * 0.2} ${horizon + near * 0.62}h${s.width * 0.5}`, light.glint, 3, 'opacity=".5"')
    birds(s, s.width * 0.75, horizon * 0.5, light.land[2], 4)
  },
  fishing(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dawn', 'dawn', 'golden', 'day'])
    // Ordered from far to near: lower boats are larger and painted later, so they overlap the
    // distant ones correctly. Keep both y and size rising when adding one.
    for (const [x, y, size] of [
      [0.72, 0.14, 0.42],
      [0.22, 0.2, 0.5],
      [0.5, 0.3, 0.7],
      [0.3, 0.66, 1.25],
    ] as const)
      s.place(s.width * (x + s.chance(-0.06, 0.06)), horizon + near * y, size, () => fishingBoat(s, light))
    birds(s, s.width * 0.4, horizon * 0.75, light.land[2], 6)
  },
  sail(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'day', 'golden'])
    for (const [x, y, size] of [
      [0.14, 0.12, 0.4],
      [0.84, 0.16, 0.46],
      [0.62, 0.3, 0.8],
      [0.34, 0.64, 1.5],
    ] as const)
      s.place(s.width * (x + s.chance(-0.05, 0.05)), horizon + near * y, size, () => sailboat(s, light))
  },
  windfarm(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'dawn', 'golden'])
    // These places have no random shift, unlike the boats of the other scenes; the variety comes
    // from the sky and the turn of the rotors.
    for (const [x, y, size] of [
      [0.34, 0.04, 0.5],
      [0.6, 0.08, 0.62],
      [0.14, 0.22, 1],
      [0.82, 0.44, 1.3],
    ] as const)
      s.place(s.width * x, horizon + near * y, size, () => windTurbine(s, light))
    birds(s, s.width * 0.46, horizon * 0.4, light.land[2], 4)
  },
  lighthouse(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['dusk', 'golden', 'dawn', 'night'])
    // Tall pictures carry their words on the left.
    const x = s.width * (s.height > s.width ? 0.74 : s.chance(0.3, 0.7))
    const foot = horizon + near * 0.5
    // Scales the tower with the sheet up to twice its size: a height of 300 gives 1.56, and the
    // limit applies from about 385.
    const size = Math.min(s.height * 0.0052, 2)
    s.path(
      d`M${x - 150} ${s.height}Q${x - 90} ${foot - 4} ${x - 20} ${foot}T${x + 170} ${s.height}z`,
      light.land[2],
    )
    // Placed after the rock and 6 below its top, so that the base stands on it without a gap. The
    // inner call reaches the exported function, as in ferry.
    s.place(x, foot + 6, size, () => lighthouse(s, light))
    cloud(s, light, s.width * 0.2, horizon * 0.4, 1)
  },
  surf(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden', 'day'], 0.42)
    const { width: w } = s
    const crest = horizon + near * 0.06
    s.path(
      d`M0 ${crest + 62}C${w * 0.2} ${crest - 34} ${w * 0.46} ${crest - 26} ${w * 0.62} ${crest + 24}C${w * 0.7} ${crest + 60} ${w * 0.8} ${crest + 78} ${w} ${crest + 70}V${s.height}H0z`,
      s.fade(light.dark ? light.sea : ['#5fd6d8', '#1583bf', '#0d5ea3']),
    )
    // The foam repeats the first curve of the wave's edge, then returns below it. Both paths must
    // change together, or the foam comes away from the crest.
    s.path(
      d`M0 ${crest + 62}C${w * 0.2} ${crest - 34} ${w * 0.46} ${crest - 26} ${w * 0.62} ${crest + 24}C${w * 0.48} ${crest - 4} ${w * 0.24} ${crest + 6} 0 ${crest + 84}z`,
      light.glint,
      'opacity=".9"',
    )
    // The board is drawn before the rider, whose body is one thick stroked path with a disc for
    // the head.
    s.place(w * 0.56, crest + 92, 1.2, () => {
      s.path('M-44 12Q0 22 46-4Q20 24-22 22-38 20-44 12z', paint.sun)
      s.line('M-12 14L-4-8 12 8M-4-8L4-32M2-26L-22-20M2-26L24-36', paint.navy, 7, 'stroke-linejoin="round"')
      s.disc(8, -42, 7.5, paint.navy)
    })
    s.line(
      d`M${w * 0.1} ${s.height * 0.82}q40-14 90 0M${w * 0.56} ${s.height * 0.9}q50-12 100 2`,
      light.glint,
      3,
      'opacity=".5"',
    )
  },
}
