/*
 * Paints indoor and close-up scenes: a class, a living room, a window sill, a lit performer and
 * crates of goods. Each scene paints on its Sheet from the back forward, since later shapes cover
 * earlier ones. The plant and the cat draw around a local origin at their foot, which lets the
 * room and the sill reuse them at other sizes. The class alone is a factory: it is called with its
 * options first and returns the painter.
 */
import { cloud, ridge } from './nature.ts'
import { bright, paint } from './paint.ts'
import { d, type Sheet } from './sheet.ts'

const walls = [
  ['#ffe9cf', '#fbd0ab'],
  ['#d8efe9', '#a9d9cd'],
  ['#dfe8fb', '#b6c9f0'],
  ['#ffe0dc', '#f7bcb4'],
  ['#ece3fb', '#cbb8ee'],
]

/** A window with the sea or the hills behind it. */
function view(s: Sheet, x: number, y: number, width: number, height: number) {
  const light = s.light(['day', 'golden', 'dawn', 'dusk'])
  // The sea takes the 0.34 of the height that the horizon leaves, so the two shares must add up to
  // 1: of a height of 100, sky and hills have 66 and the sea 34.
  const horizon = y + height * 0.66
  s.box(x - 8, y - 8, width + 16, height + 16, '#ffffff', 6)
  s.box(x, y, width, height, s.fade(light.sky), 3)
  s.disc(x + width * s.chance(0.25, 0.75), y + height * 0.38, height * 0.09, light.sun)
  // The second half of this curve dips below the horizon, since t mirrors the control point. The
  // sea is painted next and hides that part.
  s.path(
    d`M${x} ${horizon}q${width * 0.25} ${-height * 0.16} ${width * 0.5} 0t${width * 0.5} -4v10H${x}z`,
    light.land[0],
  )
  s.box(x, horizon, width, height * 0.34, s.fade(light.sea))
  s.line(d`M${x + width / 2} ${y}v${height}`, '#ffffff', 5)
}

export function plant(s: Sheet, x: number, y: number, size: number) {
  s.place(x, y, size, () => {
    // Turns that divide by 4 get the darker green: -4, 24 and 52 do, while -58 and -30 leave a
    // remainder. The leaves grow from 22 above the foot, so the pot, 26 high and drawn last, hides
    // where they meet.
    for (const turn of [-58, -30, -4, 24, 52])
      s.place(0, -22, 1, () => s.path('M0 0Q-15-26 0-58 15-26 0 0z', turn % 4 ? '#35ab78' : '#1f8a63'), turn)
    s.path('M-18-26H18L13 0H-13z', s.one([paint.coral, paint.cream, paint.blue, paint.sun]))
  })
}

export function cat(s: Sheet, x: number, y: number, size: number) {
  const fur = s.one(['#f0a052', '#5c5768', '#fff6e6', '#3a3442'])
  s.place(x, y, size, () => {
    s.line('M20-4Q44-2 38-24', fur, 6)
    s.path('M-20 0Q-26-34-2-40 24-36 24 0z', fur)
    s.path('M-20-40L-18-60-8-52H2L12-60 14-40Q12-26-3-26T-20-40z', fur)
    // White eyes would hardly show on the cream fur, which gets navy ones; the string must stay
    // equal to the entry in the list above.
    s.line('M-11-42v2M5-42v2', fur === '#fff6e6' ? paint.navy : '#ffffff', 3)
  })
}

/** What the lesson is about. */
const boards = {
  ship: 'M-50 12q16-16 32 0t32 0 32 0M-34-6h36l-8 14h-20zM-16-8v-26l18 22',
  fish: 'M-44 0Q-16-30 14 0-16 30-44 0M14 0l18-16v32zM-30-4v.1M-60-24q8-10 0-20M-52-20q8-10 0-20',
  globe: 'M0-26a26 26 0 1 0 .1 0M-26 0h52M0-26q-22 26 0 52M0-26q22 26 0 52M44-20l10-10M48 0h14',
  sums: 'M-52 22L-16-26 20 22zM-16-26V22M34-20h30M34-4h24M34 12h30',
  film: 'M-44-24h60v48h-60zM16-6l26-14v40L16 6M-26-10a10 10 0 1 0 .1 0M-4-10a10 10 0 1 0 .1 0',
}

/** A class from behind; its heads reach into the board. */
export const classroom =
  (board?: keyof typeof boards, grown = false) =>
  (s: Sheet) => {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(s.one(walls)))
    const left = w * 0.1
    s.box(left - 7, h * 0.1 - 7, w * 0.8 + 14, h * 0.46 + 14, '#b9784a', 5)
    s.box(left, h * 0.1, w * 0.8, h * 0.46, s.fade(['#2f7f6a', '#1f6354']), 3)
    s.place(w * s.chance(0.3, 0.7), h * 0.35, 1.2, () => {
      // Picked even when board names a drawing, so the number of picks is the same either way. The
      // film is not in this list and appears only on request.
      const drawn = s.one([boards.ship, boards.fish, boards.globe, boards.sums])
      s.line(board ? boards[board] : drawn, '#ffffff', 3, 'opacity=".85" stroke-linejoin="round"')
    })
    s.box(0, h * 0.74, w, h, s.fade(['#e3b07d', '#c98a58']))
    const count = s.wide ? 4 : 3
    s.times(count, (i) =>
      s.place((w * (i + 0.5)) / count, h * 0.98, 1.3, () => {
        const hair = s.one(grown ? ['#e6e6ee', '#b9bcc9', '#d3d3dc'] : ['#2a2230', '#4a3128', '#3a2a33'])
        if (s.chance() < 0.4) s.line('M18-46L26-88', '#f3c39f', 8)
        s.path('M-28 8Q-30-50 0-50T28 8z', s.one(bright))
        s.disc(0, -64, 18, hair)
        if (!grown && s.chance() < 0.5) {
          s.disc(-19, -62, 7, hair)
          s.disc(19, -62, 7, hair)
        }
      }),
    )
  }

/** A living room with a view. */
export function room(s: Sheet) {
  const { width: w, height: h } = s
  const floor = h * 0.78
  s.box(0, 0, w, h, s.fade(s.one(walls)))
  view(s, w * 0.3, h * 0.12, w * 0.4, h * 0.34)
  s.box(0, floor, w, h, s.fade(['#d99a63', '#b9784a']))
  s.disc(w / 2, floor + 34, w * 0.36, s.one(['#ffffff55', '#ff7a5c55', '#17a3a555']), 16)
  const sofa = s.one(bright)
  s.place(w * s.chance(0.44, 0.56), floor + 14, 1.25, () => {
    s.box(-74, -62, 148, 52, sofa, 14)
    s.box(-84, -40, 26, 38, sofa, 11)
    s.box(58, -40, 26, 38, sofa, 11)
    s.box(-60, -32, 120, 24, '#ffffff33', 8)
    s.box(-50, -52, 26, 24, s.one([paint.cream, paint.sun]), 5)
    s.line('M-66 0v6M66 0v6', '#6b4430', 5)
    // Drawn inside the sofa's own place, so the cat moves with the sofa and both scales multiply:
    // 0.62 times 1.25 is about 0.78. At -30 it sits just below the top of the seat cushion, which
    // is -32.
    cat(s, 22, -30, 0.62)
  })
  plant(s, w * 0.12, floor + 16, 1.15)
  s.place(w * 0.88, floor + 10, 1, () => {
    s.disc(0, -118, 70, s.glow('#ffe9b0', 0.9))
    s.line('M0 0V-112M-12 0H12', paint.navy, 3.4)
    s.path('M-12-134H12L24-104H-24z', paint.sun)
  })
}

/** A sill with plants, a cup and a cat that looks outside. */
export function sill(s: Sheet) {
  const { width: w, height: h } = s
  const light = s.light(['day', 'dawn', 'golden', 'dusk', 'grey'])
  const edge = h * 0.8
  s.box(0, 0, w, h, s.fade(light.sky))
  s.disc(w * s.chance(0.25, 0.75), h * 0.34, 24, light.sun)
  s.times(3, () => cloud(s, light, s.chance(0, w), h * s.chance(0.15, 0.4), s.chance(0.8, 1.3)))
  ridge(s, h * 0.64, 50, light.land[0], 3)
  ridge(s, h * 0.78, 40, light.land[1], 4)
  const curtain = s.one(['#ffffffcc', '#ffe0dccc', '#fff1cfcc'])
  s.path(d`M0 0H${w * 0.24}Q${w * 0.2} ${h * 0.5} ${w * 0.05} ${edge}H0z`, curtain)
  s.path(d`M${w} 0H${w * 0.76}Q${w * 0.8} ${h * 0.5} ${w * 0.95} ${edge}H${w}z`, curtain)
  s.line(d`M${w / 2} 0V${edge}`, '#ffffff', 7)
  s.box(0, edge, w, h - edge, s.fade(['#f6dcb6', '#e0b17e']))
  cat(s, w * s.chance(0.3, 0.42), edge + 6, 1.7)
  plant(s, w * 0.7, edge + 10, 1.2)
  plant(s, w * 0.84, edge + 12, 0.9)
  s.place(w * 0.57, edge + 12, 1, () => {
    s.line('M13-20q11 0 9 9t-11 5M-6-36q-5-7 0-13M4-36q-5-7 0-13', paint.coral, 3.4)
    s.path('M-15-27H15L12 0H-12z', paint.coral)
  })
}

/** One figure in the cone of a lamp. */
export function spotlight(s: Sheet) {
  const { width: w, height: h } = s
  const floor = h * 0.8
  const x = w * s.chance(0.38, 0.62)
  // Each pair has its lighter tone first. The backdrop fades between the two, and the floor in
  // plain deep stands out against its lighter end.
  const [dark, deep] = s.one([
    ['#3b2a6b', '#1a1238'],
    ['#5c1f3f', '#260c1f'],
    ['#134a5c', '#08202c'],
    ['#5a3a1e', '#22140a'],
  ])
  s.box(0, 0, w, h, s.fade([deep, dark]))
  s.box(0, floor, w, h, deep)
  // The cone ends 118 to each side at floor + 14, the same radius and height as the pool of light
  // drawn next; change both together.
  s.path(
    d`M${x - 14} 0h28L${x + 118} ${floor + 14}H${x - 118}z`,
    s.fade(['#fff3c4', '#fff3c400']),
    'opacity=".75"',
  )
  s.disc(x, floor + 14, 118, '#ffe9b0', 20)
  s.place(x, floor + 16, 1.75, () => {
    const robe = s.one(bright)
    // One draw decides between a figure with raised arms and a seated one with a bow. The head is
    // painted after either, so both robes must end near -50.
    const instrument = s.chance()
    if (instrument < 0.5) {
      s.path('M-20 0Q-16-46 0-48T20 0z', robe)
      s.line('M-8-40L-34-56M8-40L34-60', '#f3c39f', 5)
      s.path('M34-60q16-8 20 6-10-2-20-6z', paint.sun)
    } else {
      s.line('M-10 0V-20M12 0V-20M-14-22H16M16-22V-52', '#b9784a', 3.6)
      s.path('M-12-20Q-12-52 0-52T12-20z', robe)
      s.line('M-6-20L-14-8-12 2M6-20L-2-8 0 2', paint.navy, 6, 'stroke-linejoin="round"')
      s.path('M-20-30q-8-10 2-14 6-12 14-6l20 12-6 10-16-4q-6 8-14 2z', '#c9733c')
      s.line('M-8-36L30-52', '#6b3f2c', 3)
    }
    s.disc(0, -57, 8, '#f3c39f')
    s.path('M-9-56Q-10-68 0-68T9-56Q2-62-9-56z', '#2a1c2c')
  })
  s.times(16, () => s.disc(x + s.chance(-90, 90), s.chance(h * 0.1, floor), s.chance(0.8, 1.8), '#fff3c4aa'))
}

/** Full crates, seen from close by. */
export function crates(s: Sheet) {
  const { width: w, height: h } = s
  s.box(0, 0, w, h, s.fade(['#ffe7c2', '#f2b981']))
  const columns = s.wide ? 3 : 2
  const rows = Math.ceil(h / 104)
  const cell = w / columns
  const goods = [
    ['#f0553f', '#d83b34'],
    ['#ff9d3f', '#ee7f22'],
    ['#ffd24d', '#f2b72b'],
    ['#7cc65c', '#56a845'],
    ['#8d5bb5', '#6f419a'],
    ['#b8dd6b', '#93c248'],
  ]
  const first = Math.floor(s.chance(0, goods.length))
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      // The column counts for more in lower rows, so the colours do not line up: with three
      // columns and first at 0, the top row takes goods 0, 1, 2 and the next one 3, 5, 1. The
      // remainder keeps the index inside the list.
      const [light, dark] = goods[(first + row * columns + column * (row + 1)) % goods.length]!
      const [x, y] = [column * cell + 6, row * 104 + 8]
      s.box(x, y + 14, cell - 12, 80, '#8a5535', 4)
      // Discs of radius 13 sit 23 apart and so overlap by 3, and the odd line shifts by 11, about
      // half a step. The limit of cell - 26 keeps the last one inside the crate: its edge stays
      // below cell - 13, and the crate is cell - 12 wide.
      for (let line = 0; line < 3; line++)
        for (let at = 15 + (line % 2) * 11; at < cell - 26; at += 23) {
          s.disc(x + at, y + 18 + line * 19, 13, line % 2 ? dark! : light!)
          s.disc(x + at - 4, y + 14 + line * 19, 3.4, '#ffffff66')
        }
      s.box(x - 2, y + 68, cell - 8, 15, '#d99a63', 2)
      s.box(x - 2, y + 84, cell - 8, 13, '#c98452', 2)
    }
  s.place(w * s.chance(0.3, 0.7), h * 0.42, 1, () => {
    s.path('M-30-22H30V16H-30z', paint.cream)
    s.line('M-16-9H16M-16 3H6', paint.coral, 4)
  })
}
