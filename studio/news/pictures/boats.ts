/*
 * Draws four kinds of boat around their own origin, with heights as negative y, leaving place and
 * scale to the caller. The light supplies the tone of the flat disc under the hull and, on some
 * boats, colours that differ in the dark. The disc comes first so that the hull covers it.
 */
import type { Light } from './light.ts'
import { paint } from './paint.ts'
import { d, type Sheet } from './sheet.ts'

const boxes = [paint.coral, paint.sun, paint.teal, paint.blue, paint.cream, paint.rose, paint.leaf]

// Every boat floats on the line through its own zero.

export function containerShip(s: Sheet, light: Light) {
  s.disc(0, 5, 108, light.land[2], 7)
  s.path('M-110-20H104L92 6H-98z', light.dark ? '#3b3566' : '#c8473f')
  s.path('M-105-7H98L92 6H-98z', paint.navy)
  s.box(66, -62, 22, 42, paint.cream, 2)
  s.box(62, -68, 30, 8, paint.cream, 2)
  s.box(69, -57, 16, 4, paint.navy)
  s.box(73, -80, 6, 12, paint.coral)
  // The row limit is drawn anew at every test. Rows 0 and 1 pass whatever comes, and row 2 needs a
  // draw of at least 1, so stacks are two or three high. The seventh column ends at 58, clear of
  // the bridge at 62.
  for (let column = 0; column < 7; column++)
    for (let row = 0; row < 2 + Math.floor(s.chance(0, 2)); row++)
      s.box(-94 + column * 22, -32 - row * 12, 20, 11, s.one(boxes), 1)
}

export function fishingBoat(s: Sheet, light: Light) {
  const hull = s.one([paint.blue, paint.coral, paint.teal, paint.leaf])
  s.disc(0, 3, 46, light.land[2], 4)
  s.path('M-46-20Q-20-11 22-14L50-25Q44-2 30 4H-30Q-42-2-46-20z', hull)
  s.path('M-46-20Q-20-11 22-14L50-25 48-18Q20-8-18-9-36-11-45-15z', paint.cream)
  s.box(-22, -40, 24, 27, paint.cream, 2)
  s.box(-26, -44, 32, 5, hull, 2)
  s.box(-17, -35, 14, 9, paint.navy, 1)
  s.line('M12-13V-66M12-62L-24-44M12-62L46-24', light.land[2], 1.8)
  s.path('M12-66l16 5-16 5z', paint.coral)
}

export function ferry(s: Sheet, light: Light) {
  s.disc(0, 4, 84, light.land[2], 6)
  s.path('M-86-18H82Q78 2 62 5H-66Q-82 0-86-18z', paint.blue)
  s.box(-70, -36, 134, 19, paint.cream, 3)
  s.box(-54, -52, 98, 17, paint.cream, 3)
  s.box(-4, -66, 34, 15, paint.cream, 3)
  s.box(-84, -20, 164, 4, paint.coral)
  // Windows are short dashes joined into one path, so a single stroke paints both decks. A dash of
  // 7 at a stroke width of 6 makes a 7 by 6 pane, and butt caps keep it from growing.
  const windows = Array.from({ length: 9 }, (_, i) => d`M${-60 + i * 14}-27h7`).join('')
  const upper = Array.from({ length: 6 }, (_, i) => d`M${-45 + i * 15}-43h8`).join('')
  s.line(windows + upper, light.dark ? light.lamp : '#5aa9d6', 6, 'stroke-linecap="butt"')
  s.path('M-34-52l3-18h14l3 18z', paint.coral)
}

export function sailboat(s: Sheet, light: Light) {
  const sail = s.one([paint.cream, paint.coral, paint.sun, paint.rose])
  s.disc(0, 3, 30, light.land[2], 3)
  s.path('M-32-10H34Q28 4 14 4H-18Q-28 2-32-10z', paint.navy)
  // The sails stop at 2 and -3, and the gap between them stands in for a mast.
  s.path('M2-14V-96Q36-56 36-14z', sail)
  s.path('M-3-14V-84Q-20-46-28-14z', paint.cream)
  s.path('M2-42Q24-40 33-34L35-24Q20-30 2-31z', paint.navy, 'opacity=".18"')
}
