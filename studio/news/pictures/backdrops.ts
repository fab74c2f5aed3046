/*
 * Paints four wide backgrounds, each a function that fills the whole sheet with a gradient and
 * then layers shapes over it. Positions are mostly shares of the sheet's width and height, and
 * later calls cover earlier ones, so the order of the calls is the depth of the picture.
 */
import { d, type Sheet } from './sheet.ts'

/** What lies behind a channel's head. The tabs and the big logo stand on it in white, so its middle is calm. */
export const backdrops: Record<string, (s: Sheet) => void> = {
  track(s) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1257d6', '#2f8df5', '#8fd0ff']))
    for (const [x, turn] of [
      [0, 1],
      [w, -1],
    ] as const)
      s.place(x, h * 0.78, turn, () => {
        s.disc(-24, 0, 124, '#f0714f')
        s.times(5, (lane) => {
          // Radii run 124, 110, 96, 82, 68, so the innermost line lies just outside the green disc
          // of 67. The centre is 24 beyond the edge, and only the right half of the circle is
          // drawn.
          const radius = 124 - lane * 14
          s.line(d`M-24 ${-radius}a${radius} ${radius} 0 0 1 0 ${2 * radius}`, '#ffffffb0', 1.6)
        })
        s.disc(-24, 0, 67, '#3fb56b')
      })
  },

  shore(s) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#3f5fc4', '#c86f9e', '#f79a68', '#ffd9a0']))
    s.disc(w * 0.83, h * 0.46, 70, s.glow('#ffe9b0'))
    s.disc(w * 0.83, h * 0.46, 19, '#ffe9b0')
    s.path(
      d`M0 ${h * 0.42}Q${w * 0.1} ${h * 0.33} ${w * 0.2} ${h * 0.46}T${w * 0.42} ${h * 0.6}H0z`,
      '#7a559f',
    )
    s.path(d`M${w} ${h * 0.46}Q${w * 0.85} ${h * 0.5} ${w * 0.66} ${h * 0.6}H${w}z`, '#8d5ba0')
    // The water starts at 0.58 of the height and the hills end at 0.6, so it must come after them
    // to cover their feet.
    s.box(0, h * 0.58, w, h * 0.42, s.fade(['#f3a06f', '#c47a9c', '#8d7cc0']))
  },

  deep(s) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1aa6c9', '#0f74b8', '#0b4f9c']))
    s.times(5, (ray) => s.path(d`M${w * (0.04 + ray * 0.21)} 0h26l44 ${h}h-52z`, '#ffffff12'))
    // The fish's nose points to positive x, so the negative sizes turn the right-hand pair round
    // to face the middle.
    for (const [x, y, size] of [
      [0.1, 0.41, 1],
      [0.19, 0.47, 0.7],
      [0.81, 0.4, -0.7],
      [0.89, 0.46, -1],
    ] as const)
      s.place(w * x, h * y, size, () => s.path('M14 0Q2-11-9-2l-7-5v14l7-5Q2 11 14 0z', '#ffd166'))
    s.times(7, (i) =>
      s.disc(w * (i % 2 ? 0.27 : 0.73) + s.chance(-9, 9), h * (0.36 + i * 0.025), 2, '#ffffff55'),
    )
  },

  curtain(s) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#240f26', '#4a1a38', '#7a3347']))
    // The beam widens from a tenth of the width at the top to six tenths at the bottom.
    s.path(d`M${w * 0.45} 0h${w * 0.1}L${w * 0.8} ${h}H${w * 0.2}z`, '#ffe9b01f')
    for (const [x, turn] of [
      [0, 1],
      [w, -1],
    ] as const)
      s.place(x, 0, turn, () => {
        s.path(d`M0 0H104Q98 130 34 190Q56 250 46 ${h}H0z`, s.fade(['#7d1a36', '#c23a4c']))
        s.line('M26 0Q28 120 10 190M54 0Q54 120 20 190M80 0Q76 120 28 188', '#00000026', 4)
      })
  },
}
