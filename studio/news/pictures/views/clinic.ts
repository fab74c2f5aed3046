/*
 * Draws hospital scenes and a newsreader's portrait. Table-top pictures pass a callback to onTable
 * and build their subject from layered shapes around a local origin; the full-sheet ones paint a
 * wall or backdrop first and finish with people and whatever stands before them. One skin colour
 * is shared by the hands, arms and the baby's face, so they match across pictures. Props held by a
 * person are placed by hand-worked offsets that depend on that person's size.
 */
import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'

const skin = '#f3c39f'

/** An open hand that stands on its wrist. */
function hand(s: Sheet, x: number, y: number, size: number, fingers: readonly number[]) {
  s.place(x, y, size, () => {
    // The butt cap stops the wrist exactly at y 0, where the cuff begins.
    s.line('M0 0V-24', skin, 34, 'stroke-linecap="butt"')
    s.box(-24, -68, 48, 52, skin, 17)
    // The numbers are finger lengths from left to right: 26 puts a tip at -92, while 2 leaves it
    // at -68, on the edge of the palm, and reads as folded. Four fingers fill the palm, from x -17
    // to 17.2; a fifth would land at 28.6, past its edge at 24.
    fingers.forEach((length, i) => s.line(d`M${-17 + i * 11.4}-60V${-66 - length}`, skin, 11))
    s.line('M20-34Q38-42 40-62', skin, 12)
    s.path('M-22 30V0H22V30z', '#ffffff')
  })
}

export const clinicViews = {
  /** A pillow filled with sand, and two fingers that listen. */
  pulse: onTable(
    (s) => {
      shadow(s, 0, 74)
      s.path('M-60-4Q-70-38-48-38H48Q70-38 60-4 0 6-60-4z', '#a8323f')
      s.path('M-54-30Q0-40 54-30', 'none', 'stroke="#d8606b" stroke-width="4"')
      s.line('M150-48H16', skin, 30)
      s.line('M18-54H-20M18-42H-24', skin, 11)
      s.path('M92-68H170V-26H92z', paint.blue)
      // The second arm comes after the resting one, so its three fingers lie on top. Both sleeves
      // follow their own arms and hide where these end.
      s.line('M-150-104L-44-74', skin, 30)
      s.line('M-46-74Q-14-72-8-58M-46-68Q-24-64-16-54M-44-64Q-36-58-30-52', skin, 10)
      s.path('M-170-128L-84-104-92-64-170-86z', '#ffffff')
    },
    ['#f6e3c9', '#e3bd94'],
  ),
  /** "Don't be afraid", without a sound. */
  signs(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#d8f2ee', '#8fd0cb']))
    s.disc(w / 2, h * 0.4, 190, s.glow('#ffffff', 0.9))
    hand(s, w * 0.34, h * 0.86, 1.8, [26, 32, 4, 2])
    hand(s, w * 0.66, h * 0.86, -1.8, [22, 30, 32, 26])
    s.line(d`M${w * 0.47} ${h * 0.2}q9-10 18 0M${w * 0.44} ${h * 0.13}q18-18 36 0`, paint.coral, 6)
    s.line(d`M${w * 0.12} ${h * 0.4}q-10 14 0 28M${w * 0.88} ${h * 0.4}q10 14 0 28`, paint.teal, 6)
  },
  /** The hippo goes first. */
  toys: onTable((s) => {
    shadow(s, -6, 78)
    s.path('M-66 0Q-72-44-36-54H28Q60-44 54 0z', '#8f9fd6')
    s.path('M-62-56Q-66-112-6-116T52-56Q28-40-6-40T-62-56z', '#a5b4e6')
    s.disc(-38, -112, 11, '#8f9fd6')
    s.disc(28, -112, 11, '#8f9fd6')
    s.disc(-26, -94, 5, paint.navy)
    s.disc(16, -94, 5, paint.navy)
    s.path('M-44-70Q-6-78 34-70 30-46-6-46T-44-70z', '#c9485c')
    // Teeth are 12 wide in steps of 16, which leaves gaps of 4. The last ends at 28, short of the
    // mouth's right corner at 34.
    for (const x of [-32, -16, 0, 16]) s.box(x, -73, 12, 13, '#ffffff', 3)
    s.line('M96-24L38-62', '#8fa6b5', 5)
    // A pale disc of 8 on a grey one of 11 leaves a rim of 3 for the little mirror.
    s.disc(34, -64, 11, '#8fa6b5')
    s.disc(34, -64, 8, '#e3f4fb')
    s.line('M-92 0V-34', paint.leaf, 7)
    s.box(-98, -54, 12, 21, '#ffffff', 3)
  }),
  /** Eight hundred and seventy grams, and now this. */
  baby: onTable(
    (s) => {
      shadow(s, 0, 70)
      s.path('M-64 0Q-76-56-26-62H26Q76-56 64 0z', '#cfe6ff')
      s.path('M-64-4Q-20-34 26-62H10Q-50-50-64-4z', '#ffffff', 'opacity=".7"')
      s.disc(0, -74, 33, skin)
      s.disc(-18, -66, 6, '#ff9a8a66')
      s.disc(18, -66, 6, '#ff9a8a66')
      s.line('M-15-76q4 4 8 0M7-76q4 4 8 0M-5-62Q0-57 5-62', '#33262b', 2.8)
      s.path('M-28-94Q0-84 28-94V-106H-28z', '#ffffff')
      s.path('M-46-112L0-128 46-112 0-98z', '#ffffff')
      // The darker strip repeats the front edge of the board 4 units lower, which gives the cap
      // its thickness. The tassel goes on afterwards.
      s.path('M-46-112L0-98 46-112V-108L0-94-46-108z', '#dfe6ee')
      s.line('M0-112L36-104V-80', paint.blue, 3)
    },
    ['#ffe1e6', '#f7b9c6'],
  ),
  /** Drawn on paper, it no longer lives in the stomach. */
  crayons: onTable(
    (s) => {
      // Paper and drawing share one placement, so the tilt of -4 turns them together. The crayons
      // below are placed separately, with turns of their own.
      s.place(
        -4,
        2,
        1,
        () => {
          s.box(-96, -138, 192, 138, '#ffffff', 2)
          s.path('M-70-46Q-60-78-12-76H26L82-66 80-54 30-52Q20-30-24-30T-70-46z', '#5cc06a')
          s.path('M30-52L38-46 46-52 54-46 62-52 70-46 78-54z', '#ffffff')
          s.line('M-48-32V-18M-30-30V-16M2-32V-18M-70-46L-88-36', '#4aa85a', 8)
          s.disc(18, -80, 8, '#5cc06a')
          s.disc(19, -82, 4, paint.navy)
          s.path('M-2-92H38L34-98H30V-118H6V-98H2z', paint.coral)
          s.line('M-52-74l6-9 6 9 6-9 6 9 6-9 6 9', '#4aa85a', 5)
        },
        -4,
      )
      for (const [x, tone, turn] of [
        [-104, paint.sun, 70],
        [98, paint.blue, -62],
        [66, paint.rose, 84],
      ] as const)
        s.place(
          x,
          4,
          1,
          () => {
            s.box(-6, -26, 12, 42, tone, 2)
            s.path('M-6-26L0-40 6-26z', tone)
          },
          turn,
        )
    },
    ['#e6dcfb', '#b9a2e6'],
  ),
  ward(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#16305e', '#3f6aa6']))
    s.box(w * 0.08, h * 0.1, 90, 74, '#0b1a45', 5)
    s.disc(w * 0.08 + 60, h * 0.1 + 26, 10, '#fff3c4')
    // The light, its fitting and the bed are centred on 0.62 of the width; move them together.
    s.disc(w * 0.62, h * 0.1, 150, s.glow('#e3f4ff', 0.7))
    s.box(w * 0.62 - 44, h * 0.04, 88, 10, '#ffffff', 4)
    s.box(0, h * 0.84, w, h, '#1d2f5c')
    s.place(w * 0.62, h * 0.94, 1.4, () => {
      s.line('M-74-8V-40M70-8V-40', '#b9c6d6', 6)
      s.disc(-74, -2, 7, paint.navy)
      s.disc(70, -2, 7, paint.navy)
      s.box(-84, -46, 166, 15, '#ffffff', 5)
      s.box(-78, -60, 40, 16, '#dfe8fb', 7)
      s.line('M96 0V-128M84-124H108', '#b9c6d6', 4)
      s.box(86, -122, 18, 30, '#bfe6f5', 5)
    })
    person(s, w * 0.28, h * 0.97, 2.6, {
      shirt: '#ffffff',
      long: true,
      arms: 'M-7-33L-15-22-4-22M7-33L16-24 4-22',
    })
    // The mug sits between the hands. Both forearms end at a height of -22, and at size 2.6 that
    // is about 57 above the feet, close to the 56 used here.
    s.place(w * 0.28, h * 0.97 - 56, 1, () => s.box(-9, -10, 18, 16, paint.coral, 3))
  },
}

export const portraitViews = {
  /** A reporter at the end of her twentieth year on the screen. */
  anchor(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#12408f', '#3f8fe8']))
    // Four steps of a quarter of the width carry each wave from edge to edge, and the smooth joins
    // make it bend up and down in turn.
    for (let i = 0; i < 5; i++)
      s.line(
        d`M0 ${h * (0.16 + i * 0.1)}q${w * 0.12}-18 ${w * 0.25} 0t${w * 0.25} 0 ${w * 0.25} 0 ${w * 0.25} 0`,
        '#ffffff',
        3,
        'opacity=".22"',
      )
    s.box(w * 0.64, h * 0.12, w * 0.28, h * 0.34, '#0b2a66', 5)
    // The chart line stays on its panel: it runs from 0.67 to 0.86 of the width and from 0.36 up
    // to 0.19 of the height, inside a box of 0.64 to 0.92 by 0.12 to 0.46.
    s.line(
      d`M${w * 0.67} ${h * 0.36}l${w * 0.06}-${h * 0.1} ${w * 0.05} ${h * 0.05} ${w * 0.08}-${h * 0.12}`,
      paint.sun,
      5,
      'stroke-linejoin="round"',
    )
    person(s, w * 0.4, h * 0.86, 3.6, {
      shirt: paint.coral,
      long: true,
      hair: '#2a2230',
      legs: '',
      arms: 'M-7-33L-17-18M7-33L17-18',
    })
    s.path(d`M0 ${h * 0.74}Q${w / 2} ${h * 0.66} ${w} ${h * 0.74}V${h}H0z`, '#ffffff')
    // The same curve 0.06 of the height lower leaves a white rim along the desk. Both desk shapes
    // follow the newsreader to cover the lower body.
    s.path(d`M0 ${h * 0.8}Q${w / 2} ${h * 0.72} ${w} ${h * 0.8}V${h}H0z`, s.fade(['#d3e4fb', '#9fc2ee']))
    s.place(w * 0.2, h * 0.95, 1, () => {
      // The pair takes two different colours, the left one from entry 1 and the right one from
      // entry 0. The exclamation mark asserts that the list has at least two entries.
      for (const x of [-11, 11]) s.path(d`M${x - 10} 0V-11q10-9 20 0V0z`, bright[x > 0 ? 0 : 1]!)
    })
  },
}
