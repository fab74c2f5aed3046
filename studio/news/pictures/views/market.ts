/*
 * Draws market stalls in `marketViews` and evening street scenes in `nightmarketViews`. `fish` and
 * `greens` are drawn around their own origin, so a view can repeat them at any place, size, angle
 * or colour. Views with people put the figure down first and then the counter, table or grill that
 * hides or overlaps it. Table pieces stack goods in the same way, back to front. The column counts
 * of some evening views depend on `wide`, and the spacing and colour lists have to agree with
 * those counts.
 */
import { paint } from '../paint.ts'
import type { Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

/**
 * The snout is at -34 and the tail at 42, so with `turn` at 0 the fish looks left. The pale shape
 * repeats the upper edge of the body and has to follow any change to it.
 */
function fish(s: Sheet, x: number, y: number, size: number, turn: number, tone: string) {
  s.place(
    x,
    y,
    size,
    () => {
      s.path('M-34 0Q-8-19 26-3L42-14Q37 0 42 14L26 3Q-8 19-34 0z', tone)
      s.path('M-34 0Q-8-19 26-3-4-3-34 0z', '#ffffff66')
      s.disc(-22, -3, 3, '#ffffff')
      s.disc(-22, -3, 1.7, paint.navy)
    },
    turn,
  )
}

/**
 * One leaf is drawn upright and repeated at five turns of 17 degrees around the foot of the stalk,
 * where the stems cross. The red tie comes last so that it lies over all of them. A leaf's tip is
 * 82 above the origin before scaling.
 */
function greens(s: Sheet, x: number, y: number, size: number, tone: string) {
  s.place(x, y, size, () => {
    for (const turn of [-34, -17, 0, 17, 34])
      s.place(
        0,
        0,
        1,
        () => {
          s.line('M0 0V-40', '#cdeaa8', 5)
          s.path('M0-34Q-17-54 0-82 17-54 0-34z', tone)
        },
        turn,
      )
    s.line('M-9-9H9', '#e2474f', 6)
  })
}

export const marketViews = {
  /** On ice, at three in the morning. */
  fish(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#16305e', '#2f5f94']))
    for (const x of [0.2, 0.5, 0.8]) {
      s.line(`M${w * x} 0V${h * 0.12}`, '#0d1b3c', 3)
      s.disc(w * x, h * 0.15, 110, s.glow('#ffe9b0', 0.85))
      s.path(`M${w * x - 15} ${h * 0.15}q15-24 30 0z`, paint.coral)
      s.disc(w * x, h * 0.155, 7, '#fffbe0')
    }
    person(s, w * 0.3, h * 0.6, 2, {
      shirt: paint.rose,
      long: true,
      arms: 'M-7-33L-16-20M7-33L17-24',
      hat: paint.sand,
    })
    person(s, w * 0.7, h * 0.6, 2, { shirt: paint.teal, arms: 'M-7-33L-17-24M7-33L15-18' })
    // The counter starts at half the height and the sellers' feet are at 0.6, so it must be drawn
    // after them to hide their legs. Ice and fish then go on top.
    s.path(`M0 ${h * 0.5}H${w}V${h}H0z`, s.fade(['#eaf6fb', '#b9d6e6']))
    s.times(40, () => s.box(s.chance(0, w), s.chance(h * 0.52, h), 12, 9, '#ffffff99', 2))
    const tones = ['#7f9fb8', '#e2705c', '#9fb8c9', '#5f8fb0']
    // The middle row starts at 10 instead of 50, about half a step of 84, which staggers the fish.
    // Each row is also turned 6 degrees less than the one before: -12, -6, 0. `x` is never
    // negative, so the remainder stays within the four tones; the first fish of the top row gets
    // index 0 + 1.
    for (let row = 0; row < 3; row++)
      for (let x = row % 2 ? 10 : 50; x < w + 20; x += 84)
        fish(s, x, h * (0.6 + row * 0.145), 1, -12 + row * 6, tones[(row + Math.round(x / 84)) % 4]!)
  },
  greens: onTable((s) => {
    shadow(s, 0, 100)
    greens(s, -62, 0, 1.1, '#3fae5f')
    greens(s, 62, 0, 1.1, '#5cc06a')
    // The middle bundle is larger, stands slightly lower and comes last, so it overlaps the two
    // beside it.
    greens(s, 0, 4, 1.3, '#2f9a5a')
    s.place(92, 0, 1, () => s.box(-26, -34, 50, 26, paint.cream, 3))
    s.line('M78-26H104M78-18H94', paint.coral, 3.4)
  }),
  basket: onTable((s) => {
    shadow(s, 0, 82)
    greens(s, -36, -36, 0.9, '#3fae5f')
    s.place(26, -44, 1, () => s.path('M-11 0Q-14-46 0-66 14-46 11 0z', '#ff9d3f'), 18)
    s.disc(2, -56, 18, '#e2474f')
    s.disc(36, -50, 16, '#7a4fa3', 20)
    fish(s, 62, -62, 0.9, -52, '#8fa6b5')
    // The front of the basket covers everything below -46, which is why the goods may end at any
    // depth but have to be drawn before it.
    s.path('M-76-46H76L58 0H-58z', '#d99a63')
    s.line('M-70-31H70M-65-16H65', '#b9784a', 4, 'stroke-dasharray="12 5"')
    // The control point at -158 is not where the handle passes: the curve's highest point is
    // halfway to it, at -102.
    s.line('M-66-46Q0-158 66-46', '#b9784a', 8)
  }),
  scale: onTable((s) => {
    shadow(s, 0, 62)
    s.path('M-54 0L-44-50H44L54 0z', paint.blue)
    s.disc(0, -24, 19, '#ffffff')
    s.line('M0-24L9-35M-12-24h2M10-24h2M0-36v2', paint.coral, 3)
    s.box(-8, -64, 16, 16, '#8fa6b5')
    s.path('M-72-72H72L58-60H-58z', '#c3d0da')
    // With radius 15 and a centre at -86, the fruit ends at -71 and touches the pan, whose top is
    // at -72. Steps of 24 to 26 are less than a fruit's width, so each overlaps the one before.
    for (const [x, tone] of [
      [-36, '#e2474f'],
      [-10, '#ff9d3f'],
      [16, '#e2474f'],
      [40, '#8fd05c'],
    ] as const) {
      s.disc(x, -86, 15, tone)
      s.disc(x - 4, -91, 4, '#ffffff66')
    }
  }),
  eggs: onTable((s) => {
    shadow(s, 0, 100)
    s.path('M-100-30H100L88 0H-88z', '#b9c6a8')
    for (const [row, count] of [
      [0, 6],
      [1, 5],
    ] as const)
      s.times(count, (i) => {
        // Centring the row on zero makes the upper one fall into the gaps: six eggs stand at -80,
        // -48, -16 and so on, five at -64, -32, 0, 32 and 64. The lower row is drawn first so that
        // the upper one rests on it.
        const x = (i - (count - 1) / 2) * 32
        s.disc(x, -34 - row * 20, 14, i % 2 ? '#ffe9cf' : '#f2c79a', 18)
        s.disc(x - 4, -42 - row * 20, 3.4, '#ffffff88')
      })
    s.place(
      70,
      -84,
      1,
      () => {
        s.box(-24, -34, 48, 68, paint.navy, 7)
        s.box(-19, -27, 38, 52, '#ffffff', 3)
        s.line('M-11-19h8v8h-8zM4-19h8v8H4zM-11-4h8v8h-8zM5-3h2M11 4h1M4 9h9M-10 14h6', paint.navy, 3.4)
      },
      12,
    )
  }),
  /** Soy milk and what one dips into it. */
  breakfast: onTable((s) => {
    for (const x of [-74, 74]) {
      shadow(s, x, 32)
      s.path(`M${x - 34}-44H${x + 34}Q${x + 28} 0 ${x} 0T${x - 34}-44z`, x < 0 ? paint.blue : '#ffffff')
      s.disc(x, -44, 34, '#fff6e0', 8)
      s.line(`M${x - 10}-62q-7-9 0-18t0-18M${x + 10}-62q-7-9 0-18t0-18`, '#ffffff', 4.4, 'opacity=".75"')
    }
    s.disc(0, -3, 40, '#ffffff', 9)
    // Each pair is two strokes 8 apart and 11 wide, so they merge into one twin stick. All three
    // turn around the same point on the plate.
    for (const turn of [-28, 0, 26]) s.place(0, -8, 1, () => s.line('M-3 0V-74M5 0V-74', '#e8a94a', 11), turn)
  }),
}

export const nightmarketViews = {
  /** Five tables, fifty nights. */
  table(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#0f1a40', '#33316b', '#4a3f6b']))
    for (let x = 14; x < w; x += 62) s.box(x, h * 0.2, 40, h * 0.5, '#1d2450', 3)
    s.disc(w * 0.5, h * 0.36, 190, s.glow('#ffe0a0', 0.95))
    s.line(`M${w * 0.5} 0V${h * 0.13}`, '#8fa6b5', 3)
    s.path(`M${w * 0.5 - 26} ${h * 0.2}Q${w * 0.5} ${h * 0.06} ${w * 0.5 + 26} ${h * 0.2}z`, paint.coral)
    s.disc(w * 0.5, h * 0.21, 9, '#fffbe0')
    s.box(0, h * 0.74, w, h, '#2b2750')
    // The two guests are mirrored, each with one arm stretched towards the middle. That hand is 17
    // times 2.2, about 37, from the figure's centre, or 45 from the middle of the table, whose
    // half width is 69. It therefore reaches over the top.
    person(s, w * 0.5 - 82, h * 0.92, 2.2, { shirt: '#ff9d2e', arms: 'M-7-33L-11-20M7-33L17-28' })
    person(s, w * 0.5 + 82, h * 0.92, 2.2, { shirt: '#ffffff', long: true, arms: 'M-7-33L-17-28M7-33L11-20' })
    s.place(w * 0.5, h * 0.95, 1.5, () => {
      s.line('M-32 0L-24-38M32 0L24-38', '#c3d0da', 5)
      s.box(-46, -44, 92, 8, '#e2474f', 3)
      for (const x of [-22, 22]) {
        // The bowls end at -44, which is the upper edge of the table top, so they stand on it.
        s.path(`M${x - 14}-58H${x + 14}Q${x + 10}-44 ${x}-44T${x - 14}-58z`, '#ffffff')
        s.line(`M${x - 4}-64q-5-6 0-12t0-12M${x + 5}-64q-5-6 0-12t0-12`, '#ffffff', 3, 'opacity=".6"')
      }
    })
  },
  /** Follow the slippers. */
  slippers(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#3a2a6b', '#c95f6b', '#ffb35c']))
    s.disc(w / 2, h * 0.2, 200, s.glow('#ffd98a', 0.9), 120)
    s.box(0, h * 0.72, w, h, s.fade(['#6b5a7c', '#4a3f63']))
    const trousers = [paint.teal, paint.coral, paint.blue, paint.sun, paint.rose]
    const soles = [paint.sun, paint.leaf, paint.rose, '#ffffff', paint.blue]
    // `trousers` and `soles` hold five entries, as many as the wider count. They are indexed
    // directly, so a larger count needs longer lists; the skin tones and straps wrap around
    // instead.
    const count = s.wide ? 5 : 3
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      for (const foot of [-20, 20]) {
        // The order is leg, trousers, sole, foot, strap. The trousers hide the upper part of the
        // leg, the foot stands on the sole, and the strap has to cross over the foot.
        s.line(`M${x + foot} ${h * 0.3}V${h * 0.84}`, ['#f3c39f', '#d99a72', '#a86e4c'][i % 3]!, 19)
        s.box(x + foot - 16, -10, 32, h * 0.44, trousers[i]!, 6)
        s.disc(x + foot + 5, h * 0.89, 25, soles[i]!, 9)
        s.disc(x + foot + 5, h * 0.865, 19, ['#f3c39f', '#d99a72', '#a86e4c'][i % 3]!, 8)
        // The strap takes its colour two places further on than the sole, so with five different
        // colours they never match: the first person has a yellow-toned `sun` sole and a `rose`
        // strap.
        s.line(
          `M${x + foot - 9} ${h * 0.87}Q${x + foot + 9} ${h * 0.82} ${x + foot + 20} ${h * 0.87}`,
          soles[(i + 2) % 5]!,
          5,
        )
      }
    })
  },
  grill(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#241a4d', '#6b2f5c']))
    s.disc(w / 2, h * 0.6, 200, s.glow('#ff9d4a', 0.9), 130)
    for (let x = 20; x < w; x += 56) s.disc(x, h * 0.1 + (x % 3) * 5, 12, x % 4 ? paint.coral : paint.sun, 14)
    // The cook's feet are at 0.76 of the height, but the grill drawn next begins at 0.66 and
    // covers the figure from there down.
    person(s, w * 0.5, h * 0.76, 2.3, { shirt: '#ffffff', long: true, arms: 'M-7-33L-22-26M7-33L20-24' })
    s.box(w * 0.08, h * 0.66, w * 0.84, h * 0.34, '#3a2f3f', 6)
    s.box(w * 0.08, h * 0.66, w * 0.84, 13, '#ff7a3d', 6)
    // The spread is divided by one less than the count, 7 for 8 skewers and 5 for 6, so the first
    // stands at 0.16 of the width and the last at 0.84. Both pairs of numbers must change
    // together.
    s.times(s.wide ? 8 : 6, (i) =>
      s.place(w * 0.16 + (i * w * 0.68) / (s.wide ? 7 : 5), h * 0.68, 1.15, () => {
        s.line('M0 34V-30', '#e8c189', 3)
        s.path('M-10 8Q-14-14 0-30 14-14 10 8z', '#f7cdb8')
        s.path('M-9 8l-3 12M-3 8v14M3 8v14M9 8l3 12', 'none', 'stroke="#e0a58c" stroke-width="3"')
        s.line('M-7-6H7M-8 2H8', '#a85a3f', 2.4)
      }),
    )
    s.line(
      `M${w * 0.3} ${h * 0.44}q-10-12 0-24t0-24M${w * 0.7} ${h * 0.44}q-10-12 0-24t0-24`,
      '#ffffff',
      6,
      'opacity=".3"',
    )
  },
  /** Thirty seconds of sugar: the tail came out short. */
  sugar: onTable(
    (s) => {
      s.box(-96, -9, 192, 13, '#eef2f6', 3)
      // The stick is drawn before the sugar figure, so the figure's lines lie over it where they
      // cross.
      s.line('M0 0V-52', '#f6dcb6', 5)
      s.line(
        'M-30-60Q-38-96-24-108L-28-130-10-116H8L24-130 22-106Q34-90 28-60 0-46-30-60M28-68Q46-66 44-84M-10-100v.1M10-100v.1M-8-88Q0-82 8-88M-30-92h-14M-30-86l-13 4M30-92h12M30-86l11 4',
        '#d9822b',
        5.4,
        'stroke-linejoin="round"',
      )
      s.line('M62-12L98-44', '#c98f3f', 6)
      s.disc(58, -12, 13, '#c98f3f', 8)
    },
    ['#4a2a5c', '#a1406f'],
    ['#8a5535', '#5c3a2a'],
  ),
}
