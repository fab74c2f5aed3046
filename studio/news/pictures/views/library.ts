/*
 * Draws reading places in `libraryViews` and a writer's table in `deskViews`. The room views fill
 * shelves with loops that vary the books by chance, then paint boards over their lower ends and
 * put furniture and people in front. The table pieces go through `onTable` and use coordinates
 * around zero. Objects held by a person are placed separately, from the figure's position, so the
 * two have to be changed together.
 */
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

export const libraryViews = {
  /** Sixty lamps, and a chair pushed back under every desk. */
  reading(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#2a2148', '#5c3f5c']))
    // The step is drawn anew for each book. Its lower limit of 7 equals the width of a book, so
    // neighbours do not overlap, and it also guarantees that the loop moves on.
    for (let x = 8; x < w - 8; x += s.chance(7, 12))
      s.box(x, h * 0.08 + s.chance(0, 9), 7, h * 0.2, s.one(['#8f5f7a', '#6f5f94', '#a97a5c', '#5f7a94']), 1)
    s.box(0, h * 0.28, w, 7, '#3a2418')
    for (let row = 0; row < 2; row++) {
      const count = s.wide ? 3 : 2
      s.times(count, (i) =>
        s.place((w * (i + 0.5)) / count, h * (0.64 + row * 0.32), 1.2 + row * 0.25, () => {
          s.disc(0, -36, 90, s.glow('#ffe9a8', 0.75))
          // Readers sit in a chequered pattern: with three desks, the first and third in the back
          // row and the middle one in front. The reader is drawn before the desk, so the desk top
          // covers the lower body.
          if ((i + row) % 2 === 0)
            person(s, 24, 8, 1.2, { legs: '', arms: 'M-7-33L-14-20-6-18M7-33L9-20 2-18' })
          s.box(-60, -14, 120, 10, '#b9784a', 2)
          s.line('M-50-6V12M50-6V12', '#8a5535', 6)
          s.line('M-24-14V-36', '#c98a2a', 4)
          s.path('M-46-36Q-44-52-24-52T-2-36z', '#2a9a6c')
          s.path('M4-16L22-21 40-16 22-13z', '#ffffff')
        }),
      )
    }
  },
  /** What sells best is the sofa. */
  sofa(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#ffe9c9', '#f5c793']))
    for (let row = 0; row < 2; row++) {
      const shelf = h * (0.24 + row * 0.24)
      // The loop has no step of its own because the book's width is needed for both the box and
      // the advance. A width of 8 to 14 plus 1 keeps `x` growing, which is what ends the loop.
      for (let x = w * 0.04; x < w * 0.95;) {
        const wide = s.chance(8, 14)
        s.box(x, shelf - s.chance(36, 54), wide, 56, s.one([...bright, paint.navy, paint.cream]), 1.5)
        x += wide + 1
      }
      // Books are 56 high whatever their top, so their lower ends are uneven. The board and the
      // strip of wall colour below it cover them down to 17 under the shelf line, and therefore
      // come after the books.
      s.box(0, shelf, w, 8, '#a9683f')
      s.box(0, shelf + 8, w, 9, '#f5c793')
    }
    s.box(0, h * 0.84, w, h, s.fade(['#b9784a', '#8a5535']))
    s.place(w * 0.5, h * 0.94, 1.75, () => {
      s.disc(0, 1, 92, '#00000022', 6)
      s.box(-76, -64, 152, 52, '#2f7a5c', 14)
      s.box(-88, -42, 27, 40, '#256a4e', 11)
      s.box(61, -42, 27, 40, '#256a4e', 11)
      s.box(-62, -34, 124, 26, '#3f9470', 8)
    })
    person(s, w * 0.42, h * 0.9, 2, {
      shirt: paint.sun,
      long: true,
      arms: 'M-7-33L-8-20 4-20M7-33L10-20 4-18',
      legs: 'M-4-15L-3 6M4-15L6 6',
    })
    // Both hands meet near 4 and -20, which doubled is 8 and -40 from the feet; the open book is
    // centred close to that and drawn over them.
    s.place(w * 0.42 + 8, h * 0.9 - 44, 1, () => s.path('M-18-5L0 1 18-5V9L0 14-18 9z', '#ffffff'))
    s.place(w * 0.66, h * 0.84, 1, () => s.box(-22, -9, 44, 9, paint.coral, 2))
  },
  /** Borrowed four hundred and six times. */
  book: onTable((s) => {
    shadow(s, 0, 84)
    s.path('M-80-8L-66-116H62L78-8z', '#1f5f7a')
    s.path('M-80-8L-66-116H-52L-62-8z', '#17485e')
    s.line('M-73-60h13M-76-36h14M-70-88h13', '#e8c189', 6)
    s.path('M-80-8H78L76 4H-78z', '#fff1d9')
    s.path('M-24-40q-14-34 14-46t38 14 4 34q-9 14-15 0t-12 4-11-2-9 4-9-8z', '#8fdcd0')
    s.disc(0, -66, 5, '#ffffff')
    s.disc(16, -64, 5, '#ffffff')
    s.place(
      72,
      -78,
      1,
      () => {
        s.box(-20, -26, 46, 60, '#fff6e0', 2)
        for (let i = 0; i < 6; i++) s.line(d`M-13 ${-16 + i * 8}h${20 + (i % 3) * 5}`, '#8f9fb8', 2.4)
      },
      11,
    )
  }),
  /** Six old boxes, two thousand books. */
  container(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['day', 'golden'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.8, w, h, s.fade(['#b9c6d0', '#8fa0b0']))
    s.box(w * 0.1, h * 0.2, w * 0.8, h * 0.64, paint.blue, 3)
    s.box(w * 0.14, h * 0.27, w * 0.72, h * 0.55, '#fff1d9')
    // As on the other shelves, the board and a strip in the colour of the inner wall hide the
    // ragged lower ends of the books, here down to 11 below the line.
    for (const y of [0.42, 0.57]) {
      for (let x = w * 0.16; x < w * 0.83; x += 11)
        s.box(x, h * y - s.chance(22, 33), 9, 34, s.one([...bright, paint.navy]), 1)
      s.box(w * 0.14, h * y, w * 0.72, 6, '#a9683f')
      s.box(w * 0.14, h * y + 6, w * 0.72, 5, '#fff1d9')
    }
    // The outer edge of each door is 0.06 of the height lower than its hinge, at the top and at
    // the bottom alike, which makes the doors look swung open towards the viewer.
    s.path(
      d`M${w * 0.1} ${h * 0.2}L${w * 0.02} ${h * 0.26}V${h * 0.9}L${w * 0.1} ${h * 0.84}zM${w * 0.9} ${h * 0.2}L${w * 0.98} ${h * 0.26}V${h * 0.9}L${w * 0.9} ${h * 0.84}z`,
      '#1d5fc4',
    )
    s.place(w * 0.58, h * 0.88, 1.5, () => {
      s.line('M-34 0L-24-20M34 0L22-18', '#8a5535', 5)
      s.line('M-44-14L14-16 44-46', paint.sun, 10, 'stroke-linejoin="round"')
    })
    person(s, w * 0.3, h * 0.92, 2, { shirt: paint.sun, hat: paint.coral, arms: 'M-7-33L-11-17M7-33L17-42' })
  },
}

export const deskViews = {
  /** First let him eat. */
  script: onTable((s) => {
    shadow(s, -26, 76)
    s.box(-62, -112, 70, 66, '#ffffff', 2)
    s.line('M-52-98H-8M-52-86H-18M-52-74H-4M-52-62H-22', '#8f9fb8', 3)
    // The body starts at -50 and the sheet of paper ends at -46, so drawing the body second makes
    // the paper seem to come out of it.
    s.path('M-92 0L-78-50H22L36 0z', '#2f8f8a')
    // Keys are strokes 0.1 long and 10 wide, which show as dots. The lower row is spaced 20 apart
    // instead of 18 to follow the widening body.
    s.line(
      'M-68-36h.1M-50-36h.1M-32-36h.1M-14-36h.1M4-36h.1M-74-20h.1M-54-20h.1M-34-20h.1M-14-20h.1M8-20h.1',
      '#ffffff',
      10,
    )
    s.place(82, 0, 1, () => {
      shadow(s, 0, 26)
      s.path('M-34-34H34Q28 0 0 0T-34-34z', paint.coral)
      s.disc(0, -34, 34, '#ffe9b0', 8)
      s.line('M-16-35q8-6 16 0t16 0M10-44L40-82M18-42L50-76M-8-52q-6-8 0-16', '#c98a4a', 3.4)
    })
  }),
}
