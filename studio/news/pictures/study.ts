/*
 * Draws three interiors for learning and research: a laboratory, a desk and a library. None of
 * them asks the sheet for a light, so an hour given to the picture doesn't change their palette.
 * Each fills the background, adds what stands or hangs at the back, covers the lower part with a
 * table and places the main objects on it. Those objects are drawn around their own origin, which
 * sits a little below the table's far edge.
 */
import { bright, paint } from './paint.ts'
import { lights } from './light.ts'
import { d, type Sheet } from './sheet.ts'

export const studyScenes = {
  lab(s: Sheet) {
    const { width: w, height: h } = s
    s.box(
      0,
      0,
      w,
      h,
      s.fade(
        s.one([
          ['#e3f4fb', '#b8dff0'],
          ['#e6f6ee', '#b9e2cf'],
          ['#efe9fb', '#cfc2ee'],
        ]),
      ),
    )
    s.box(w * 0.56, h * 0.1, w * 0.36, h * 0.42, '#ffffff', 6)
    // The window shows the day's sky at any hour.
    s.box(w * 0.58, h * 0.13, w * 0.32, h * 0.36, s.fade(lights.day.sky), 4)
    s.line(d`M${w * 0.74} ${h * 0.12}V${h * 0.5}`, '#ffffff', 5)
    s.box(w * 0.06, h * 0.24, w * 0.38, 6, '#8fb9cf', 2)
    const liquids = [paint.coral, paint.teal, paint.sun, paint.rose, paint.leaf]
    // Must not exceed the number of liquids, which are taken by place.
    s.times(5, (i) => {
      const x = w * 0.1 + i * w * 0.07
      s.box(x, h * 0.24 - 34, 12, 34, '#ffffffaa', 3)
      // The liquid's top lies 12 to 26 above the shelf and it is 12 high, so it stays within the
      // glass of 34.
      s.box(x, h * 0.24 - s.chance(12, 26), 12, 12, liquids[i]!, 3)
    })
    s.box(0, h * 0.76, w, h * 0.24, s.fade(['#d9e8f0', '#a9c8d9']))
    s.box(0, h * 0.76, w, 7, '#8fb9cf')
    s.place(w * 0.27, h * 0.77, 1.35, () => {
      s.path('M-10-66h20v24L34-6Q37 0 30 0H-30Q-37 0-34-6L-10-42z', '#ffffffcc')
      // Repeats the lower outline of the flask above; a change to one belongs in both.
      s.path('M-20-28H20L34-6Q37 0 30 0H-30Q-37 0-34-6z', s.one(liquids))
      s.line('M-13-66H13', '#8fb9cf', 5)
      // Two bubbles lie in the liquid, whose surface is at -28, and two rise above it.
      for (const [x, y, r] of [
        [-8, -14, 4],
        [8, -20, 3],
        [2, -38, 2.6],
        [4, -50, 2],
      ] as const)
        s.disc(x, y, r, '#ffffffbb')
    })
    s.place(w * 0.66, h * 0.77, 1.5, () => {
      s.path('M-34 0V-6H34V0zM-6-6Q30-16 22-44L14-40Q18-22-10-14z', '#4a6fa5')
      // Tilts the tube by 22 degrees about its own origin, where it meets the arm, while the foot
      // stays level.
      s.place(
        4,
        -44,
        1,
        () => {
          s.box(-8, -30, 16, 44, paint.navy, 3)
          s.box(-6, -40, 12, 12, '#4a6fa5', 2)
          s.box(-5, 14, 10, 8, paint.sun, 1)
        },
        22,
      )
      s.box(-26, -18, 30, 4, paint.navy, 1)
    })
  },
  /** A desk under a lamp: plans, a globe and a magnifying glass. */
  desk(s: Sheet) {
    const { width: w, height: h } = s
    s.box(
      0,
      0,
      w,
      h,
      s.fade(
        s.one([
          ['#2b3f78', '#5a6fb0'],
          ['#1f5f6b', '#4ba39c'],
          ['#7a4a63', '#d98a7a'],
        ]),
      ),
    )
    // Painted before the desk, which cuts off its lower part, and placed roughly where the lamp's
    // shade will be.
    s.disc(w * 0.3, h * 0.34, 190, s.glow('#fff0c2', 0.9))
    s.box(0, h * 0.7, w, h, s.fade(['#d99a63', '#a9683f']))
    s.place(w * 0.2, h * 0.74, 1.25, () => {
      s.line('M0 0V-6L-18-64 18-104', paint.navy, 5, 'stroke-linejoin="round"')
      s.path('M8-112L40-104 46-74 4-90z', paint.sun)
      s.disc(0, 0, 24, paint.navy, 6)
    })
    s.place(w * 0.76, h * 0.74, 1.2, () => {
      s.line('M0 0V-18M-22 0H22', '#8a5535', 6)
      s.disc(0, -52, 34, '#3b9fe0')
      s.path('M-26-66q14-14 24-4t-6 16-8 16-12-12zM8-46q14-10 22 0-2 18-16 22-10-12-6-22z', '#6fce8a')
      s.line('M-14-90A40 40 0 1 1 10-13', paint.sun, 4)
    })
    s.place(w * 0.48, h * 0.86, 1.3, () => {
      s.path('M-62-12L44-18 62 14-56 20z', '#ffffff')
      // One of three drawings for the sheet of paper: a jagged line, a curve or a plan.
      s.line(
        s.one([
          'M-40 2h26l12-10 14 12h24',
          'M-36 8q12-24 26-6t26-4 22-2',
          'M-38-4h30v14h-30zM4-8h34M6 0h26M8 8h30',
        ]),
        paint.blue,
        3,
        'stroke-linejoin="round"',
      )
      s.line('M50-2L74 18', '#6b4430', 7)
      // The rim covers the end of the handle. The lens, 4 smaller, is opaque and hides the drawing
      // beneath it.
      s.disc(40, -12, 16, paint.navy)
      s.disc(40, -12, 12, '#d9f3fb')
    })
  },
  library(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9c9', '#f5c793']))
    for (let row = 0; row < 3; row++) {
      // Shelves lie 0.235 of the height apart, at least 70 units, so books of up to 52 fit under
      // the board above.
      const shelf = h * (0.27 + row * 0.235)
      for (let x = w * 0.03; x < w * 0.97;) {
        const width = s.chance(7, 13)
        const height = s.chance(34, 52)
        // Now and then a book is left out, but `x` moves on all the same, which leaves a gap in
        // the row.
        if (s.chance() < 0.93)
          s.box(x, shelf - height, width, height, s.one([...bright, paint.navy, '#8a6fd1', paint.cream]), 1.5)
        x += width + 1
      }
      s.box(0, shelf, w, 7, '#a9683f')
    }
    s.disc(w / 2, h * 0.62, w * 0.5, s.glow('#fff6d8', 0.7), h * 0.5)
    s.box(0, h * 0.84, w, h, s.fade(['#b9784a', '#8a5535']))
    // Two mirrored halves make the open book; the right one is darker, so that the fold shows.
    s.place(w * 0.5, h * 0.86, 1.7, () => {
      s.path('M0-4Q-24-20-56-10V16Q-24 6 0 20z', '#ffffff')
      s.path('M0-4Q24-20 56-10V16Q24 6 0 20z', '#efe4d6')
      s.line('M-46-2Q-26-8-8 2M-46 6Q-26 0-8 10M46-2Q26-8 8 2M46 6Q26 0 8 10', '#c3a58c', 2)
    })
  },
}
