/*
 * Sets theatre scenes on a sheet, back to front. Many views begin with stage(), which covers the
 * whole sheet and so has to come before anything else; the height it returns is where chairs,
 * puppets and people are then placed. velvet() hangs a mirrored pair of curtains over what is
 * already there, and where it is joined by crowd() the two come last, as the nearest layer. Views
 * that need another room paint their own background instead of calling stage().
 */
import { crowd } from '../culture.ts'
import { lighthouse } from '../coast.ts'
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

/** A stage in one colour, with a pool of light; answers where its floor is. */
export function stage(s: Sheet, colors: readonly string[], at = 0.5) {
  const { width: w, height: h } = s
  // The back edge of the floor. The number handed back is 12 lower, so that feet stand on the
  // boards and inside the pool of light: at a height of 1000 the edge is 820, feet go to 832 and
  // the pool spans 815 to 853.
  const floor = h * 0.82
  s.box(0, 0, w, h, s.fade(colors))
  // The beam widens from 40 units at the top to 300 at the floor, around `at`, a fraction of the
  // width. Its second colour is the first with alpha 00, so it fades without changing hue.
  s.path(
    d`M${w * at - 20} 0h40L${w * at + 150} ${floor + 10}H${w * at - 150}z`,
    s.fade(['#fff3c4', '#fff3c400']),
    'opacity=".6"',
  )
  // A quarter-strength black over the backdrop, so the floor is a darker shade of whatever colours
  // were passed in. The height overshoots the bottom edge, which saves working out the remainder.
  s.box(0, floor, w, h, '#00000040')
  s.disc(w * at, floor + 14, 150, '#ffe9b055', 19)
  return floor + 12
}

/**
 * `share` is the part of the width that each curtain covers at the top, so 0.5 would make the two
 * meet. The inner edge is drawn in a little halfway down and ends at 0.98 of the share.
 */
const velvet = (s: Sheet, share: number) => {
  const { width: w, height: h } = s
  for (const left of [true, false]) {
    // Mirrors for the right side, so one set of numbers serves both curtains: 0.1 becomes 0.1 of
    // the width on the left and 0.9 on the right.
    const x = (at: number) => (left ? at : 1 - at) * w
    s.path(
      d`M${x(0)} 0H${x(share)}Q${x(share * 0.94)} ${h * 0.5} ${x(share * 0.98)} ${h * 0.9}H${x(0)}z`,
      s.fade(['#d8404f', '#8f1f3b']),
    )
    // Folds start at 0.06 and come every 0.07, stopping 0.02 short of the edge. A share of 0.1
    // gets one fold, 0.16 gets two and 0.495 gets six.
    for (let fold = 0.06; fold < share - 0.02; fold += 0.07)
      s.line(d`M${x(fold)} 0Q${x(fold + 0.01)} ${h * 0.5} ${x(fold)} ${h * 0.9}`, '#00000030', 7)
  }
}

export const theatreViews = {
  /** He watches their feet. */
  curtain(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, '#2a1024')
    // The strip of light goes in before the curtains, which cover it except for the slit between
    // them: 0.495 to 0.505 of the width at the top, a little wider at the hem.
    s.box(w * 0.49, 0, w * 0.02, h * 0.9, '#ffe9b0')
    velvet(s, 0.495)
    s.disc(w / 2, h * 0.5, 110, s.glow('#ffe9b0', 0.7), h * 0.6)
    // Starts above the hem at 0.9 of the height, so the boards hide where the cloth ends.
    s.box(0, h * 0.88, w, h, s.fade(['#8a5535', '#5c3a2a']))
    const x = w * (s.wide ? 0.76 : 0.72)
    // The rope hangs at x + 30 to run through both hands, which the arms path puts at 9 and 12;
    // times 2.7 that is 24 and 32.
    s.line(d`M${x + 30} 0V${h * 0.96}`, '#f0d09a', 5)
    person(s, x, h * 0.97, 2.7, {
      away: true,
      shirt: paint.navy,
      hair: '#b9bcc9',
      arms: 'M-7-33L9-46M7-33L12-56',
    })
  },
  /** Three people and a boat that has to be whole by the third act. */
  workshop(s: Sheet) {
    const floor = stage(s, ['#16324a', '#c98a5c'])
    const { width: w, height: h } = s
    s.place(w * 0.5, floor - 8, s.wide ? 1.5 : 1.15, () => {
      s.line('M-46 6L-34-14M46 6L34-14', '#5c3a2a', 7)
      s.path('M-96-58Q-50-40 0-40T98-62Q84-16 46-10H-48Q-84-18-96-58z', '#3f8fb0')
      s.path('M-96-58Q-50-40 0-40T98-62L95-50Q50-30 0-30T-91-47z', paint.cream)
      s.path('M18-28h26v16H18z', '#d99a63')
      s.line('M22-24v.1M40-24v.1M22-16v.1M40-16v.1', '#5c3a2a', 3)
    })
    // These three stand 14 units lower than the boat and are drawn after it, so they are in front.
    // `as const` keeps each pair a number and a look; without it both would be typed as either.
    for (const [at, look] of [
      [0.16, { shirt: paint.coral, hair: '#b9bcc9', arms: 'M-7-33L-13-18M7-33L24-40' }],
      [0.58, { shirt: '#ffffff', away: true, arms: 'M-7-33L-20-42M7-33L10-48' }],
      [0.86, { shirt: paint.sun, arms: 'M-7-33L-24-36M7-33L13-18' }],
    ] as const)
      person(s, w * at, floor + 6, 2.2, look)
    // Starts at the first worker's raised hand: 24 and 40 times 2.2 are about 53 across and 88 up,
    // from feet at floor + 6, which gives floor - 82.
    s.line(d`M${w * 0.16 + 50} ${floor - 82}l24-15`, '#dfe6ee', 6)
    velvet(s, 0.08)
    crowd(s, h * 0.95, '#0d1b2a')
  },
  /** The chair played seven parts. */
  chair(s: Sheet) {
    const floor = stage(s, ['#08202c', '#1f5a6b'])
    const x = s.width * 0.5
    s.place(x + 40, floor, 1.7, () => {
      s.line('M-16 0V-34M16 0V-34M-18-34H18M16-34V-76M-14-34V-76M-14-72H16M-14-58H16', '#d99a63', 5)
    })
    // The hand reaches the back of the chair: 22 times 2.5, less 40, is x + 15, and the nearer
    // post stands at about x + 16.
    person(s, x - 40, floor, 2.5, { shirt: '#ffffff', long: true, arms: 'M-7-33L-20-48M7-33L22-36' })
  },
  /** The fishwife of the old play: flags, beads and a pole for her baskets. */
  opera(s: Sheet) {
    const floor = stage(s, ['#7a1f3f', '#d9673c'])
    s.place(s.width * 0.5, floor, 2.15, () => {
      // The flags share one pivot behind the shoulders and are drawn before the robe, which hides
      // where they meet.
      for (const turn of [-52, -26, 26, 52])
        s.place(0, -44, 1, () => s.path('M-2 0L-4-44 16-34 2-24z', turn < 0 ? paint.sun : paint.teal), turn)
      s.path('M-24 0Q-20-30-10-42H10Q20-30 24 0z', paint.rose)
      s.path('M-24 0Q-22-10-20-14H20Q22-10 24 0z', paint.sun)
      s.path('M-10-40L-40-26-38-10-8-24zM10-40L40-26 38-10 8-24z', '#ffffff')
      s.disc(0, -52, 9.6, '#fff1e6', 10.6)
      s.disc(-5, -49, 3, '#ff8aa0')
      s.disc(5, -49, 3, '#ff8aa0')
      s.line('M-6-54h3M3-54h3', '#33262b', 2)
      s.path('M-12-56Q-16-74 0-74T12-56Q0-64-12-56z', '#2a1c2c')
      // The beads follow an arch: the outer ones sit at -71, the middle one at -77.5. Only 0 is
      // even here, so only the middle bead gets the pale blue; -13 % 2 is -1, which still counts
      // as true.
      for (const x of [-13, -7, 0, 7, 13])
        s.disc(x, -71 - (13 - Math.abs(x)) * 0.5, 4.2, x % 2 ? paint.sun : '#7fe3e0')
      // Dashes of length zero show as beads only when the line has round or square caps. This call
      // sets none, so s.line has to supply them.
      s.line('M-15-66V-44M15-66V-44', '#ffffff', 1.8, 'stroke-dasharray="0 4"')
    })
  },
  /** Three people make him blink. */
  puppet(s: Sheet) {
    const floor = stage(s, ['#14235c', '#3f5fb8'])
    const { width: w, height: h } = s
    s.place(w * 0.83, floor, 0.9, () => lighthouse(s, s.light(['night'])))
    const x = w * 0.46
    s.box(x - 62, h * 0.05, 124, 9, '#d99a63', 3)
    // The outer strings end at -44 and 46 to meet the puppet's hands, -20 and 21 times its scale
    // of 2.2. Drawn first, they pass behind the body.
    s.line(
      d`M${x - 52} ${h * 0.07}L${x - 44} ${h * 0.46}M${x + 52} ${h * 0.07}L${x + 46} ${h * 0.4}M${x - 12} ${h * 0.07}V${h * 0.3}M${x + 12} ${h * 0.07}V${h * 0.3}`,
      '#ffffff',
      1.5,
    )
    s.place(x, floor, 2.2, () => {
      s.line('M-7-20L-10-2M7-20L10-2', '#e8b98a', 6)
      s.path('M-15-18Q-15-48 0-48T15-18z', paint.sun)
      s.line('M-12-42L-21-30-20-46M12-42L22-34 21-52', '#e8b98a', 5, 'stroke-linejoin="round"')
      s.disc(0, -62, 16, '#f3c79f')
      s.path('M-17-64Q-17-82 0-82T17-64Q0-74-17-64z', '#8f3f2f')
      s.disc(-6, -61, 3.4, '#33262b')
      s.line('M3-61h7', '#33262b', 2.6)
      s.disc(0, -56, 2, '#e2705c')
    })
  },
  headdress: onTable(
    (s) => {
      shadow(s, 0, 84)
      s.path('M-80-6Q-84-84 0-92T80-6Q40-34 0-34T-80-6z', '#1f7fae')
      for (const [radius, count, tone] of [
        [74, 13, paint.sun],
        [58, 11, '#7fe3e0'],
        [42, 8, paint.rose],
      ] as const)
        for (let i = 0; i < count; i++) {
          // Sweeps from 1.07 to 1.93 of a half turn. With y pointing down, 1.5 is the top, so the
          // pearls arch over the head. A count of 1 would divide by zero.
          const angle = Math.PI * (1.07 + (0.86 * i) / (count - 1))
          s.disc(Math.cos(angle) * radius, -14 + Math.sin(angle) * radius, 6.4, tone)
          s.disc(Math.cos(angle) * radius - 2, -16 + Math.sin(angle) * radius, 2, '#ffffff')
        }
      // Zero counts as false in the tests below, which makes the middle stem the taller one: its
      // ball sits at -128, the others at -116.
      for (const x of [-44, 0, 44]) {
        s.line(d`M${x} ${x ? -88 : -96}V${x ? -112 : -124}`, '#c98a2a', 2.4)
        s.disc(x, x ? -116 : -128, 8, '#e2383f')
      }
      s.line('M-78-8V26M-66-12V18M78-8V26M66-12V18', '#ffffff', 4, 'stroke-dasharray="0 7"')
    },
    ['#5c1f3f', '#b9406c'],
    ['#5c3a2a', '#3a2418'],
  ),
  organ(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#3a2418', '#7b4a2c']))
    const count = s.wide ? 15 : 11
    for (let i = 0; i < count; i++) {
      // 0 at the middle pipe and 1 at the outermost. The sine then leaves pipes tallest at the
      // middle and both ends, with tops near 0.06 of the height, and shortest about halfway
      // between, near 0.36.
      const far = Math.abs(i - (count - 1) / 2) / ((count - 1) / 2)
      const [x, top] = [(w * (i + 0.5)) / count, h * (0.06 + Math.sin(far * 3.14) * 0.3)]
      // The height is measured back from 0.74, so the pipes all end on one line, which the case at
      // 0.72 then covers.
      s.box(x - 9, top, 18, h * 0.74 - top, s.fade(['#f7f9fc', '#b9c6d6', '#e8eef4'], 1, 0), 5)
      s.path(d`M${x - 6} ${h * 0.64}h12l-3 13h-6z`, '#33406b')
    }
    s.box(0, h * 0.72, w, h, s.fade(['#a9683f', '#7b4a2c']))
    person(s, w * 0.5, h * 0.98, 2.3, { away: true, shirt: paint.teal, arms: 'M-7-33L-24-44M7-33L24-44' })
    s.disc(w * 0.5, h * 0.3, 190, s.glow('#ffe9b0', 0.45))
  },
  /** Sixty of them, in two hours. */
  dresses(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#f3e6fb', '#cdb6e6']))
    s.box(0, h * 0.86, w, h, '#a98fc4')
    s.line(
      d`M${w * 0.06} ${h * 0.9}V${h * 0.16}H${w * 0.94}V${h * 0.9}`,
      '#5c4a7c',
      6,
      'stroke-linejoin="round"',
    )
    const count = s.wide ? 6 : 4
    // Hangers run from 0.13 to 0.69 of the width, on the rail's own height, leaving the right end
    // free for the person at 0.86.
    s.times(count, (i) =>
      s.place(w * 0.13 + (w * 0.56 * i) / (count - 1), h * 0.16, 1.1, () => {
        s.line('M0 0v9M-14 18L0 9 14 18', '#5c4a7c', 3)
        s.path('M-14 17L-5 24H5L14 17 11 52 32 140H-32L-11 52z', bright[i % bright.length]!)
        s.line('M-11 52H11', '#ffffff', 5)
        s.line('M-12 70L-20 136M0 70V136M12 70L20 136', '#00000018', 4)
      }),
    )
    person(s, w * 0.86, h * 0.96, 2.3, { shirt: paint.navy, long: true, arms: 'M-7-33L-20-30M7-33L11-17' })
  },
  /** The old shipyard crane lifts one thing a night. */
  moon(s: Sheet) {
    const floor = stage(s, ['#0b1a45', '#2d4f94'])
    const { width: w, height: h } = s
    s.line(
      d`M${w * 0.12} ${floor}V${h * 0.08}M${w * 0.2} ${floor}V${h * 0.08}M${w * 0.04} ${h * 0.1}H${w * 0.62}`,
      paint.sun,
      8,
    )
    s.line(
      d`M${w * 0.12} ${h * 0.5}L${w * 0.2} ${h * 0.3}M${w * 0.12} ${h * 0.3}L${w * 0.2} ${h * 0.1}M${w * 0.56} ${h * 0.1}V${h * 0.24}`,
      '#c98a2a',
      4,
    )
    // The glow comes before the disc and is wider, 120 against 47, so it is left as a halo. Both
    // share 0.56 of the width with the crane's cable; move them together.
    s.disc(w * 0.56, h * 0.4, 120, s.glow('#fff6d8', 0.9))
    s.disc(w * 0.56, h * 0.4, 47, '#fff6d8')
    s.disc(w * 0.53, h * 0.36, 9, '#efe0b4')
    s.disc(w * 0.6, h * 0.44, 6, '#efe0b4')
    person(s, w * 0.48, floor, 1.9, { shirt: paint.coral, arms: 'M-7-33L-13-50M7-33L15-50' })
    person(s, w * 0.64, floor, 1.9, { shirt: '#ffffff', long: true })
  },
  /** Twelve curtain calls. */
  bow(s: Sheet) {
    const floor = stage(s, ['#5c1f3f', '#e2705c'])
    const { width: w, height: h } = s
    const count = s.wide ? 7 : 5
    s.times(count, (i) =>
      person(s, w * (0.14 + (0.72 * i) / (count - 1)), floor - 10, 2, {
        long: i % 2 === 0,
        arms: 'M-7-33L-18-50M7-33L18-50',
      }),
    )
    s.times(9, () =>
      s.place(
        s.chance(w * 0.1, w * 0.9),
        s.chance(h * 0.12, h * 0.42),
        1,
        () => {
          s.line('M0 0L7 16', paint.leaf, 3)
          s.disc(0, 0, 6.4, s.one([paint.rose, paint.sun, '#ffffff']))
        },
        s.chance(-60, 60),
      ),
    )
    velvet(s, 0.1)
    crowd(s, h * 0.93, '#2a1024')
  },
  /** He was tired, too. */
  wolf(s: Sheet) {
    const floor = stage(s, ['#2aa0a8', '#bfe9d2'])
    const x = s.width * 0.5
    s.place(x, floor, 2.3, () => {
      s.line('M-18 0V-26M18 0V-26M-20-26H20M18-26V-62M-18-26V-62M-18-58H18', '#d99a63', 5)
      s.path('M-15-24Q-16-54 0-54T15-24z', '#7d879c')
      s.line('M-7-24L-9-2M7-24L9-2', '#7d879c', 8)
      s.path('M-17-84L-13-62H13L17-84 7-76H-7z', '#7d879c')
      s.disc(0, -64, 15, '#7d879c')
      s.disc(0, -61, 10.6, '#f3c39f')
      s.line('M-5-63v.1M5-63v.1', '#33262b', 3.4)
      s.line('M-4-56Q0-53 4-56', '#a8473f', 2)
    })
    // Offsets in sheet units from the chair. The sign of the turn picks the arms, so those on
    // either side reach towards the middle.
    for (const [at, turn] of [
      [-96, 1],
      [90, -1],
      [126, -1],
    ] as const)
      person(s, x + at, floor, 1.6, {
        shirt: '#ffb3c4',
        arms: turn > 0 ? 'M-7-33L-11-17M7-33L22-34' : 'M-7-33L-22-34M7-33L11-17',
      })
  },
  /** A family divides a refrigerator. */
  fridge(s: Sheet) {
    const floor = stage(s, ['#3b2a6b', '#a06fb8'])
    const x = s.width * 0.56
    s.box(x, floor - 168, 92, 168, '#dff4f0', 8)
    s.box(x + 8, floor - 160, 76, 44, '#fffbe0', 4)
    s.box(x, floor - 112, 92, 4, '#9fc9c0')
    // The open door covers the same 56 units as the upper compartment, from the top down to the
    // dividing line, and hangs to the left of x.
    s.box(x - 52, floor - 168, 52, 56, '#c3e3dc', 6)
    s.disc(x + 30, floor - 130, 12, '#e2474f')
    s.box(x + 50, floor - 146, 15, 30, paint.leaf, 4)
    person(s, x - 74, floor, 2.6, {
      shirt: paint.rose,
      hair: '#d9d9e0',
      long: true,
      arms: 'M-7-33L-12-18M7-33L20-42',
    })
  },
  /** Which shoes? Quiet ones. */
  seats(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#f2a65f', '#7a3347']))
    s.disc(w / 2, h * 0.2, 190, s.glow('#ffe9b0', 1))
    velvet(s, 0.16)
    for (let row = 0; row < 3; row++) {
      const size = 0.9 + row * 0.35
      // One seat more than the width needs, because odd rows shift by half a seat. At a width of
      // 800 the back row gets 17 seats, the last centred on 835.
      const count = Math.ceil(w / (58 * size)) + 1
      for (let i = 0; i < count; i++)
        s.place((i + (row % 2) * 0.5) * 58 * size, h * (0.6 + row * 0.2), size, () => {
          // About half the seats are taken. The guest is drawn before the seat back, which hides
          // all but the head and shoulders.
          if (s.chance() < 0.5) {
            s.disc(0, -18, 13, s.one(['#2a2230', '#4a3128', '#8d8d99']))
            s.path('M-20 10Q-20-6 0-6T20 10z', s.one(bright))
          }
          s.path('M-25 70V8Q-25-4 0-4T25 8V70z', '#b9303f')
          s.path('M-20 70V12Q-20 2 0 2T20 12V70z', '#d8404f')
        })
    }
  },
}
