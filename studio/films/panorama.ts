import { containerShip, ferry, fishingBoat, sailboat } from '../news/pictures/boats.ts'
import { gantry, island, lighthouse, umbrella } from '../news/pictures/coast.ts'
import { lights, type Hour, type Light } from '../news/pictures/light.ts'
import { birds, cloud, palm } from '../news/pictures/nature.ts'
import { bright, paint } from '../news/pictures/paint.ts'
import { d, Sheet } from '../news/pictures/sheet.ts'

/** A drawing that slides over those beneath it: `x` and `y` are ffmpeg's expressions. */
export interface Layer {
  drawing: string
  x: string
  y: string
}

// Once around, and from the zenith to the feet. The viewer first looks at the middle.
const around = 2560
const horizon = around / 4
const perRadian = around / (2 * Math.PI)

/** A strip of the panorama, from `top` to `bottom`. What leaves it on one side comes in on the other. */
function strip(top: number, bottom: number, draw: (s: Sheet) => void, width = around) {
  const s = new Sheet(`bay ${top}`, 1)
  s.add('<g id="all">')
  draw(s)
  s.add('</g>', ...[-1, 1].map((side) => `<use href="#all" x="${side * around}"/>`))
  return s.svg(width, bottom - top).replace(/viewBox="[^"]*"/, `viewBox="0 ${top} ${width} ${bottom - top}"`)
}

/** A level band, once around. */
const band = (s: Sheet, top: number, bottom: number, fill: string) =>
  s.box(0, top, around, bottom - top, fill)

/** Where the ground shows that lies so many eye heights away. */
const groundAt = (distance: number) => horizon + Math.atan(1 / distance) * perRadian

/** The islet's shore, `further` out. It is near where the viewer first looks, and far behind him. */
function shore(further: number) {
  let path = ''
  for (let x = 0; x <= around; x += 8) {
    const turn = x / perRadian
    const distance =
      3 + 0.9 * Math.cos(turn) + 0.3 * Math.sin(3 * turn) + 0.1 * Math.sin(7 * turn + further * 4)
    path += `${path ? 'L' : 'M'}${d`${x} ${groundAt(distance * (1 + further))}`}`
  }
  return `${path}V${2 * horizon}H0z`
}

/** A shape that lies flat on the sand: drawn as the sphere bends it, so that it looks true from above. */
function onSand(s: Sheet, x: number, distance: number, fill: string, radiusAt: (turn: number) => number) {
  let path = ''
  for (let turn = 0; turn < 2 * Math.PI; turn += Math.PI / 30) {
    const [aside, ahead] = [radiusAt(turn) * Math.sin(turn), distance + radiusAt(turn) * Math.cos(turn)]
    const place = d`${x + Math.atan2(aside, ahead) * perRadian} ${groundAt(Math.hypot(aside, ahead))}`
    path += `${path ? 'L' : 'M'}${place}`
  }
  s.path(path, fill)
}

function skyAndSea(s: Sheet, light: Light) {
  // One colour at each pole, where all columns meet.
  band(s, 0, horizon, light.sky[0]!)
  band(s, 200, horizon + 1, s.fade(light.sky))
  const [sunX, sunY] = [1370, horizon - (light === lights.day || light.dark ? 170 : 90)]
  if (light.dark)
    s.times(260, () => {
      const height = Math.asin(s.chance(0.2, 0.97))
      const size = s.chance(0.6, 1.5)
      s.disc(s.chance(0, around), horizon - height * perRadian, size / Math.cos(height), light.glint, size)
    })
  s.disc(sunX, sunY, 230, s.glow(light.sun, light.dark ? 0.4 : 0.8))
  s.disc(sunX, sunY, 22, light.sun, 21)
  s.times(9, (i) => cloud(s, light, (i + s.chance(0, 0.7)) * 284, s.chance(330, 440), s.chance(1.1, 1.7)))

  for (const x of [90, 330, 560, 1030, 1690, 1900, 2130, 2400])
    island(s, light, horizon, x, s.chance(150, 290))
  const nearer = { ...light, land: [light.land[1], light.land[1], light.land[2]] } satisfies Light
  for (const x of [200, 450, 2290]) island(s, nearer, horizon, x, s.chance(110, 190))
  town(s, light, 1560, 1990)
  for (const x of [690, 750, 810]) s.place(x, horizon - 3, 0.4, () => gantry(s, light))
  s.box(640, horizon - 4, 220, 5, light.land[1])

  band(s, horizon, horizon + 260, s.fade([light.sea[0], light.sea[1], light.sea[1]]))
  s.times(16, (i) => {
    const length = 14 + i * s.chance(2, 5)
    const path = d`M${sunX + s.chance(-1, 1) * (4 + i) - length / 2} ${horizon + 3 + i ** 1.7}h${length}`
    s.line(path, light.glint, 1 + i / 9, 'opacity=".6"')
  })
  s.path(`M1060 ${horizon + 22}q40-44 100-40t110 40q-100 8-210 0z`, light.land[2])
  s.place(1162, horizon - 14, 0.8, () => lighthouse(s, light))
  palm(s, 1120, horizon - 4, 44, light.land[2], -0.25)
  s.place(740, horizon + 16, 0.6, () => containerShip(s, light))
}

function town(s: Sheet, light: Light, from: number, to: number) {
  for (let x = from; x < to; x += s.chance(13, 22)) {
    const height = 12 + 70 * Math.sin(((x - from) / (to - from)) * Math.PI) * s.chance(0.35, 1)
    s.box(x, horizon - height, 17, height + 1, s.one([light.land[1], light.land[1], light.land[2]]), 1)
    for (let y = horizon - height + 5; y < horizon - 4; y += 7)
      for (const column of [3, 10]) if (s.chance() < 0.55) s.box(x + column, y, 3.5, 3, light.lamp)
  }
}

function ripples(s: Sheet, light: Light) {
  s.times(230, () => {
    const near = s.chance()
    const path = d`M${s.chance(0, around)} ${horizon + 8 + near * 150}h${8 + near * 34}`
    s.line(path, light.glint, 1 + near, 'opacity=".3"')
  })
}

function beach(s: Sheet, light: Light) {
  const [wet, dry, grain] = light.dark ? ['#75608c', '#9c7f9c', '#86698f'] : ['#e3b27a', '#fbe0b2', '#efc893']
  s.path(shore(0), wet)
  s.path(shore(-0.1), dry)
  s.times(150, () => {
    const size = s.chance(0.008, 0.022)
    onSand(s, s.chance(0, around), s.chance(0.15, 1.6), grain, () => size)
  })
  for (const [x, distance] of [
    [1330, 1.45],
    [1130, 0.8],
    [700, 1.5],
    [1900, 1.2],
    [150, 1.1],
  ] as const)
    onSand(s, x, distance, s.one([paint.coral, paint.rose]), (turn) => 0.08 + 0.035 * Math.cos(5 * turn + x))
  for (const [x, distance] of [
    [2080, 2.2],
    [2330, 2.7],
    [420, 2.5],
  ] as const) {
    s.place(x, groundAt(distance), 3, () => umbrella(s, 0, 0, s.one(bright)))
  }
  for (const [x, distance, height, lean] of [
    [930, 2, 330, 0.22],
    [880, 2.1, 250, -0.2],
    [1640, 1.9, 340, -0.2],
    [2500, 3.1, 300, -0.15],
    [30, 3, 360, 0.1],
    [140, 3.2, 260, 0.28],
  ] as const) {
    onSand(s, x, distance, grain, () => 0.2)
    palm(s, x, groundAt(distance), height, light.land[2], lean)
  }
}

/** A bay seen from an islet, with all that moves in it. `angle` goes once round in a loop. */
export function bayLayers(hour: string, angle: string): { ground: string; layers: Layer[] } | undefined {
  if (!Object.hasOwn(lights, hour)) return
  const light = lights[hour as Hour]
  /** A strip that sways sideways by up to `reach`, and up and down by `lift`. */
  const swaying = (top: number, bottom: number, reach: number, lift: string, draw: (s: Sheet) => void) => ({
    drawing: strip(top, bottom, draw, around + 2 * Math.abs(reach)),
    x: `${-Math.abs(reach)}+${reach}*sin(${angle})`,
    y: `${top}+${lift}`,
  })
  const layers = [
    swaying(420, 600, 60, '0', (s) => {
      s.times(10, (i) =>
        cloud(s, light, (i + s.chance(0, 0.6)) * 256, s.chance(470, 530), s.chance(0.6, 1.1)),
      )
    }),
    swaying(horizon, 810, -40, '0', (s) => ripples(s, light)),
    swaying(570, 730, 70, '0', (s) => {
      for (const [boat, x, below, size] of [
        [sailboat, 1250, 62, 0.8],
        [sailboat, 1400, 20, 0.3],
        [ferry, 1490, 40, 0.6],
        [fishingBoat, 1040, 58, 0.7],
        [sailboat, 1880, 44, 0.6],
        [fishingBoat, 2260, 36, 0.5],
        [sailboat, 380, 40, 0.6],
        [fishingBoat, 620, 60, 0.7],
      ] as const)
        s.place(x, horizon + below, size, () => boat(s, light))
    }),
    swaying(690, 880, 0, `9*sin(3*${angle})`, (s) => {
      s.path(shore(0.3), light.sea[0], 'opacity=".4"')
      s.path(shore(0.17), light.glint, 'opacity=".35"')
      s.path(shore(0.08), light.glint, 'opacity=".85"')
    }),
    swaying(450, 550, -150, `10*sin(2*${angle})`, (s) =>
      s.times(5, (i) => birds(s, i * 512 + 400, 500, light.land[2], 5)),
    ),
    swaying(320, 2 * horizon, 0, '0', (s) => beach(s, light)),
  ]
  return { ground: strip(0, 2 * horizon, (s) => skyAndSea(s, light)), layers }
}
