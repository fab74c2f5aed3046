/*
 * Paints underwater scenes on the sheet that is handed in, one function to a scene. Water goes
 * down first, then in some scenes a floor, then the subject, and that order matters because later
 * shapes cover earlier ones. Large positions are fractions of the sheet's width and height, while
 * details inside a place callback use small local units around its origin. The views return
 * nothing; what they draw stays with the sheet.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { coral, deep, fish, floor } from '../underwater.ts'

function diver(s: Sheet, x: number, y: number, size: number, turn = -12) {
  s.place(
    x,
    y,
    size,
    () => {
      s.line('M-22 4L-54 10M-22-2L-50-10', paint.navy, 9)
      s.path('M-54 4L-80 0-78 18-54 14zM-50-16L-76-24-72-6-50-6z', paint.sun)
      s.box(-26, -11, 50, 20, paint.navy, 9)
      s.box(-22, -22, 36, 12, '#e2474f', 6)
      s.disc(32, -4, 12, '#f3c39f')
      s.path('M22-6a12 12 0 0 1 20-6L40-2z', '#2a2230')
      s.box(33, -9, 13, 9, '#bfe9fa', 3)
      s.line('M16 4L40 18', paint.navy, 7)
      s.disc(44, 20, 4, '#f3c39f')
    },
    turn,
  )
  // The bubbles lie outside the place callback, so the mouth offset must be scaled by hand and the
  // turn does not bend them. At size 1.6 they start 54.4 right of and 41.6 above the diver, then
  // climb 15 units apiece while the radius grows from 3 to 6.5.
  s.times(6, (i) => s.disc(x + 34 * size + s.chance(-6, 6), y - 26 * size - i * 15, 3 + i * 0.7, '#ffffff88'))
}

export const reefViews = {
  /** A vineyard eight metres down. */
  nursery(s: Sheet) {
    deep(s)
    const { width: w, height: h } = s
    // The back row sits at 0.72 of the height with coral at 0.62, the front row at 0.91 with coral
    // at 0.82, which gives the depth.
    for (let row = 0; row < 2; row++) {
      const y = h * (0.72 + row * 0.19)
      s.line(d`M${w * 0.04} ${y}H${w * 0.96}`, '#b9d0dc', 5)
      // Posts and coral use fixed steps of 72 and 46 units, so a wider sheet gets more of them,
      // not wider gaps.
      for (let x = w * 0.06; x < w * 0.96; x += 72) s.line(d`M${x} ${y}v34`, '#b9d0dc', 5)
      for (let x = w * 0.1; x < w * 0.94; x += 46) coral(s, x, y - 2, 0.62 + row * 0.2)
    }
    diver(s, w * 0.42, h * 0.4, 1.6)
  },
  /** Once a year, at a quarter past nine. */
  spawn(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#1d3f7c', '#0f2456', '#0a1638']))
    s.disc(w * 0.5, 0, 130, s.glow('#cfe2f5', 0.7), 60)
    floor(s)
    s.times(120, () => {
      const [x, y] = [s.chance(0, w), h * s.chance(0.04, 0.86)]
      s.disc(x, y, s.chance(2, 4.6), s.one(['#ff9ac0', '#ffb8d0', '#ff7fae']))
    })
  },
  anemone(s: Sheet) {
    deep(s)
    const { width: w, height: h } = s
    s.disc(w * 0.5, h * 0.96, 130, '#7a5f94', 44)
    // Seventeen arms fan out around the middle one, i = 8. The outermost roots are 120 units from
    // the centre and their tips 147.2, while the constant -9 bows them all a little to the left.
    for (let i = 0; i < 17; i++) {
      const x = w * 0.5 + (i - 8) * 15
      s.line(
        d`M${x} ${h * 0.86}q${(i - 8) * 1.6 - 9} -34 ${(i - 8) * 3.4} -76`,
        i % 2 ? '#e3a0d0' : '#c97fc0',
        13,
      )
    }
    const clown = (x: number, y: number, size: number) =>
      s.place(x, y, size, () => {
        s.path('M-26 0Q-2-24 26 0-2 24-26 0zM-22 0L-42-15Q-36 0-42 15z', '#ff8a2e')
        s.path('M8-14Q15 0 8 14L1 16Q7 0 1-16zM-11-11Q-6 0-11 11L-17 8Q-13 0-17-8z', '#ffffff')
        s.disc(17, -4, 3, paint.navy)
      })
    clown(w * 0.4, h * 0.42, 1.6)
    clown(w * 0.64, h * 0.52, -1.2)
    clown(w * 0.52, h * 0.7, 0.8)
  },
  /** It goes on fishing for nobody. */
  net(s: Sheet) {
    deep(s)
    floor(s)
    const { width: w, height: h } = s
    // The threads are gathered into one path so that the opacity applies to the net as a whole;
    // separate strokes would show brighter where they cross.
    let mesh = ''
    for (let i = 0; i < 12; i++)
      mesh += d`M${w * 0.2 + i * w * 0.055} ${h * 0.2 + Math.abs(i - 5) * 5}Q${w * 0.3 + i * w * 0.04} ${h * 0.5} ${w * 0.16 + i * w * 0.062} ${h * 0.86}`
    for (let i = 0; i < 9; i++)
      mesh += d`M${w * 0.2 - i * 2} ${h * 0.24 + i * h * 0.073}Q${w * 0.5} ${h * 0.16 + i * h * 0.08} ${w * 0.82 + i * 2} ${h * 0.26 + i * h * 0.073}`
    // The crabs are drawn before the mesh, which puts them behind the net.
    for (const [x, y] of [
      [0.36, 0.46],
      [0.6, 0.4],
      [0.5, 0.66],
      [0.7, 0.64],
    ] as const)
      s.place(w * x, h * y, 1, () => {
        s.line('M-14-4L-28 5M14-4L28 5M-13-12L-24-22M13-12L24-22', '#d8492f', 4)
        s.disc(0, -7, 18, paint.coral, 13)
        s.disc(-5, -20, 2.6, paint.navy)
        s.disc(5, -20, 2.6, paint.navy)
      })
    s.line(mesh, '#d9f2e6', 2, 'opacity=".85"')
    // Floats hang symmetrically about i = 3.5: the two middle ones drop 3 units, the end ones 21.
    for (let i = 0; i < 8; i++)
      s.disc(w * 0.2 + i * w * 0.083, h * 0.21 + Math.abs(i - 3.5) * 6, 6, paint.sun)
  },
  /** Both of them were startled. */
  squid(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#0a1c44', '#050d24']))
    s.path(
      d`M${w * 0.1} ${h * 0.62}L${w * 0.9} ${h * 0.06}V${h * 0.98}z`,
      s.fade(['#bfe9ff', '#bfe9ff00'], 1, 0),
      'opacity=".35"',
    )
    s.place(w * 0.66, h * 0.48, 1.6, () => {
      // The arms are rooted at x = -26, inside the body's edge at -36, so the body drawn next
      // hides where they begin.
      for (let i = 0; i < 8; i++)
        s.line(
          d`M-26 ${-20 + i * 6}Q${-64 - (i % 3) * 9} ${-44 + i * 13} ${-104 + (i % 2) * 16} ${-40 + i * 13}`,
          i % 2 ? '#d9705c' : '#e8897a',
          8,
        )
      s.path('M-36-24Q10-50 90-8 10 48-36 24z', '#e2705c')
      s.path('M62-20L98-40 90-2 100 30 60 14z', '#d9604f')
      s.disc(-16, 0, 20, '#fff6d8')
      s.disc(-18, 0, 12, '#0a1020')
      s.disc(-22, -5, 4, '#ffffff')
    })
    // Comes last so that the yellow box lies over the narrow end of the beam.
    s.place(w * 0.15, h * 0.64, 1.4, () => {
      s.box(-32, -22, 56, 42, paint.sun, 9)
      s.disc(24, 0, 15, '#e2474f')
      s.disc(24, 0, 11, '#bfe9fa')
      s.line('M-20-22V-34H10V-22', '#c98a2a', 5)
    })
  },
  /** It would like to keep the microphone. */
  octopus(s: Sheet) {
    deep(s)
    floor(s)
    s.place(s.width * 0.5, s.height * 0.6, 1.6, () => {
      // Here bend is the side and reach the distance outward. A reach of 92 ends at height 21.6
      // and one of 34 at 33.2, so long arms finish higher before the final curl.
      for (const [bend, reach] of [
        [-1, 92],
        [-1, 62],
        [-1, 34],
        [1, 34],
        [1, 62],
        [1, 92],
      ] as const)
        s.line(
          d`M${bend * 12} 6Q${bend * reach * 0.5} 52 ${bend * reach} ${40 - reach * 0.2}q${bend * 12}-7 ${bend * 5}-16`,
          '#c9507a',
          13,
        )
      s.path('M-40 12Q-56-66 0-72T40 12Q0 30-40 12z', '#e2688f')
      for (const x of [-15, 15]) {
        s.disc(x, -16, 11, '#ffffff')
        s.disc(x + 2, -14, 5.6, paint.navy)
      }
      s.line('M-7 4Q0 9 7 4', paint.navy, 3)
      s.line('M52 44L74 84', '#8fa6b5', 5)
      s.box(36, 14, 26, 36, '#33406b', 13)
      s.line('M39 26H59M39 35H59', '#8fc0ff', 2.6)
      // This arm has to follow the microphone, or it would pass behind it instead of gripping it.
      s.line('M14 20Q34 44 58 34', '#c9507a', 12)
    })
  },
  divers(s: Sheet) {
    deep(s)
    floor(s)
    diver(s, s.width * 0.34, s.height * 0.3, 1.5)
    diver(s, s.width * 0.72, s.height * 0.52, 1.2, 8)
    s.times(5, () => fish(s, s.chance(0, s.width), s.height * s.chance(0.1, 0.7), 0.6, paint.sun))
  },
}
