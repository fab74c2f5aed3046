/*
 * Draws scenes of science and craft, grouped in `labViews`. Table pieces are callbacks given to
 * `onTable` with their own background colours, and the others fill the sheet themselves from
 * `width` and `height`. Small loops place repeated parts by arithmetic, and `chance` and `one`
 * vary stars, smoke and tile colours. Since later shapes cover earlier ones, glows and backgrounds
 * come first and highlights last.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, shadow } from './figures.ts'

export const labViews = {
  /** Two lemons, and the only light in the building. */
  lemons: onTable(
    (s) => {
      s.disc(0, -104, 120, s.glow('#fff3b0', 1))
      // The lemons and their strips follow `x`, but the wires after the loop use fixed numbers:
      // -74, for example, lies over the strip from -78 to -71. Moving a lemon means editing the
      // wires too.
      for (const x of [-58, 50]) {
        shadow(s, x, 36)
        s.path(
          d`M${x - 42}-26Q${x - 30}-52 ${x}-52T${x + 34}-32L${x + 43}-26 ${x + 34}-20Q${x + 24} 0 ${x} 0T${x - 42}-26z`,
          '#ffdc3d',
        )
        s.box(x - 20, -66, 7, 26, '#d98a4a')
        s.box(x + 12, -66, 7, 26, '#b9c6d6')
      }
      s.line('M-74-66Q-70-112-10-92M66-66Q70-112 10-92M-43-66Q-8-48 65-66', '#e2474f', 3)
      s.path('M-17-116a17 17 0 1 1 34 0Q17-104 9-96H-9Q-17-104-17-116z', '#fffbe0')
      s.box(-9, -96, 18, 12, '#8fa6b5', 2)
    },
    ['#1d2650', '#33406b'],
    ['#5c4a5c', '#33293f'],
  ),
  satellite(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#070f2c', '#142a5c']))
    s.times(60, () => s.disc(s.chance(0, w), s.chance(0, h * 0.8), s.chance(0.6, 1.9), '#ffffff'))
    // The centre is far below the sheet, so just a cap of the planet shows. Its top is at 1.72 -
    // 1.06 = 0.66 of the height, and the paler disc starts at 0.62, leaving a thin band of air
    // above the surface.
    s.disc(w * 0.5, h * 1.72, h * 1.1, '#7fd0ff55')
    s.disc(w * 0.5, h * 1.72, h * 1.06, s.fade(['#3fa5e0', '#12538f']))
    // The minus signs are literal text in front of the inserted numbers, so those values have to
    // stay positive.
    s.path(
      d`M${w * 0.2} ${h * 0.86}q${w * 0.1}-${h * 0.1} ${w * 0.2}-${h * 0.07}t${w * 0.16} ${h * 0.05}q-${w * 0.05} ${h * 0.08}-${w * 0.2} ${h * 0.1}z`,
      '#5cc08a',
    )
    s.place(
      w * 0.54,
      h * 0.36,
      1.5,
      () => {
        for (const side of [-1, 1]) {
          s.line(d`M${side * 26} 0h${side * 14}`, '#b9c6d6', 5)
          // `box` starts from its left edge, so the left panel cannot simply be the right one
          // multiplied by -1. It begins at -98, which is 40 plus the width of 58, and ends at -40.
          s.box(side > 0 ? 40 : -98, -21, 58, 42, '#2f6fd0', 3)
          s.line(
            d`M${side * 55}-21v42M${side * 69}-21v42M${side * 84}-21v42M${side * 40} 0h${side * 58}`,
            '#8fc0ff',
            1.8,
          )
        }
        s.box(-27, -27, 54, 54, '#f2d9a0', 5)
        s.disc(0, 0, 14, paint.navy)
        s.disc(-4, -4, 4.4, '#8fd0f5')
        s.line('M0-27V-52M-9-46L0-52 9-46', '#ffffff', 3)
      },
      -16,
    )
  },
  volcano: onTable(
    (s) => {
      // Each radius is half the distance between the arc's ends, which makes a half circle. Radii
      // fall by 10 and strokes are 9 wide, so a gap of 1 stays between bands.
      s.line('M-104-40A104 104 0 0 1 104-40', '#ff7a5c', 9, 'opacity=".8"')
      s.line('M-94-40A94 94 0 0 1 94-40', '#ffc44d', 9, 'opacity=".8"')
      s.line('M-84-40A84 84 0 0 1 84-40', '#4fc08a', 9, 'opacity=".8"')
      s.line('M-74-40A74 74 0 0 1 74-40', '#4f9fe8', 9, 'opacity=".8"')
      shadow(s, 0, 72)
      s.path('M-70 0L-19-66H19L70 0z', '#a9683f')
      s.path('M-30-50L-19-66H19L32-48 20-34 8-48-4-22-14-46z', '#ff6b4a')
      // The puffs lie between -112 and -66, the height of the crater's rim, so the cloud rises
      // from the opening.
      s.times(16, () =>
        s.disc(
          s.chance(-28, 28),
          s.chance(-112, -66),
          s.chance(4, 10),
          s.one(['#ff8a6b', '#ffd0c4', '#ffffff']),
        ),
      )
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Whoever swam by has left a name in it. */
  drop(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#d9f3fb', '#7fc3e6']))
    s.disc(w / 2, h * 0.5, 190, s.glow('#ffffff', 0.9))
    s.place(w / 2, h * 0.56, 1.5, () => {
      s.path('M0-118Q66-28 66 14A66 66 0 0 1-66 14Q-66-28 0-118z', '#2f9fd8')
      s.path('M0-118Q66-28 66 14A66 66 0 0 1 10 79Q44 20 0-118z', '#1f83bf')
      // One sine drives both strands, one at `-bend` and the other at `bend`. It is 0 at the first
      // rung, about 20 at the third and about -5 at the fifth, so the colours change sides and the
      // ladder looks twisted. On the first rung both beads fall on one spot and the coral one
      // wins.
      for (let i = 0; i < 8; i++) {
        const [y, bend] = [-34 + i * 13, Math.sin(i * 0.85) * 20]
        s.line(d`M${-bend} ${y}H${bend}`, '#ffffff', 3)
        s.disc(-bend, y, 5, paint.sun)
        s.disc(bend, y, 5, paint.coral)
      }
      s.path('M-40 30Q-30 16-16 28L-8 22V38L-16 33Q-30 44-40 30z', '#bfe9fa')
    })
  },
  /** A fish's diary. */
  rings(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#12304a', '#1f5f7a']))
    const [x, y] = [w * 0.46, h * 0.46]
    s.disc(x, y, 124, '#dfe9f2')
    s.disc(x, y, 113, '#fffaf0')
    // Rings go from large to small, since each covers the middle of the one before. The last has
    // radius 92 - 82 = 10, and two more steps would turn it negative. Shifting by 0.8 per ring
    // crowds them towards the right, by 8 in the end.
    for (let ring = 0; ring < 11; ring++)
      s.disc(x + ring * 0.8, y, 92 - ring * 8.2, ring % 2 ? '#f0cf94' : '#d9a054', 70 - ring * 6.2)
    s.disc(x - 38, y - 46, 30, '#ffffff55', 15)
    // The handle starts about 122 from the centre, inside the rim's radius of 124, so no gap shows
    // between the two.
    s.line(d`M${x + 86} ${y + 86}L${x + 150} ${y + 150}`, '#8a5535', 24)
  },
  /** Shells, ground and pressed. */
  tiles: onTable(
    (s) => {
      for (let row = 0; row < 3; row++)
        for (let i = 0; i < 4; i++) {
          // A step of 42 with tiles of 39 leaves joints of 3. The lowest row ends at -3, just
          // above the table's zero line.
          const [x, y] = [-104 + i * 42, -126 + row * 42]
          s.box(x, y, 39, 39, s.one(['#f4efe2', '#cfe9ec', '#f7dcd0', '#d6e6d0']), 3)
          s.line(d`M${x + 7} ${y + 26}q6-9 12 0t12 0`, '#ffffff', 3)
        }
      for (const [x, size] of [
        [84, 1],
        [58, 0.7],
      ] as const)
        s.place(x, 2, size, () => {
          shadow(s, 0, 26)
          s.path('M-28-6Q-34-44 0-46T28-6L9 0H-9z', '#ffc9b0')
          s.line('M0-2V-42M-6-2L-20-34M6-2L20-34', '#f2967a', 3)
        })
    },
    ['#e3f4fb', '#b8dff0'],
  ),
  /** She hears a bubble under the glaze. */
  cups: onTable(
    (s) => {
      for (const [x, tone] of [
        [-80, '#ffffff'],
        [-26, '#cfe6ff'],
        [28, '#ffffff'],
        [82, '#d9f2e6'],
      ] as const) {
        // Shadow, cup, opening and handle are finished for one cup before the next begins. Centres
        // are 54 apart and a cup is 46 wide, so the rims stay 8 apart.
        shadow(s, x, 20)
        s.path(d`M${x - 23}-46H${x + 23}L${x + 16} 0H${x - 16}z`, tone)
        s.disc(x, -46, 23, '#e6eef5', 5)
        s.line(d`M${x + 22}-36q14 2 8 14t-12 6`, tone, 5)
      }
      s.line('M40-78L78-128', '#c98a4a', 6)
      s.line('M14-74q-9-8-7-20M2-68q-15-12-12-34M42-66q9-6 9-14', '#ffffff', 4.4)
    },
    ['#8fb8e6', '#cfe0f7'],
  ),
}
