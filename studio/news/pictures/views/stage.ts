/*
 * Paints musical pictures by calling drawing methods on the sheet it is given, working from the
 * background forward, so the order of calls decides what covers what. Some views fill the whole
 * sheet themselves; others start from stage(), which fills it for them and hands back the height
 * where feet belong. The table pieces give onTable a callback that draws around zero, with y
 * negative upwards. Places are largely fractions of width and height, while bodies and instruments
 * keep fixed units and grow by a scale.
 */
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { onTable, person, shadow } from './figures.ts'
import { stage } from './theatre.ts'

export const stageViews = {
  choir(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#12306b', '#5c8fd8', '#ffd9a0']))
    s.disc(w / 2, h * 0.3, 190, s.glow('#fff3c4', 0.9))
    const tones = [paint.coral, paint.sun, paint.teal, paint.blue]
    for (let row = 0; row < 3; row++) {
      // The rows hold 8, 9, 8 singers on a wide sheet and 5, 6, 5 otherwise; the extra one in the
      // middle row staggers the heads.
      const count = (s.wide ? 8 : 5) + (row % 2)
      // Each step reaches past the bottom edge, and the next row's step paints over it, so the
      // rows must run from back to front.
      s.box(0, h * (0.54 + row * 0.14) - 4, w, h, row % 2 ? '#8a5535' : '#a9683f')
      for (let i = 0; i < count; i++)
        person(s, (w * (i + 0.5)) / count, h * (0.54 + row * 0.14), 1.35, {
          shirt: tones[Math.floor((i / count) * 4)]!,
          long: (i + row) % 3 === 0,
          arms: 'M-7-33L-9-24 4-22M7-33L9-24-4-22',
        })
    }
    person(s, w * 0.5, h * 1.03, 2.4, { away: true, shirt: paint.navy, arms: 'M-7-33L-22-50M7-33L22-50' })
  },
  piano(s: Sheet) {
    const floor = stage(s, ['#4a3b7c', '#e0a0b0'])
    const x = s.width * 0.4
    s.place(x, floor, 1.9, () => {
      s.line('M-44 0V-30M34 0V-30', '#1d2340', 6)
      s.path('M-56-30V-52H50V-30z', '#1d2340')
      s.path('M-46-52Q-50-96-10-92T44-52z', '#2f3a6b')
      s.box(-56, -40, 108, 8, '#ffffff')
      // Eleven dark keys, from -50 to 40 in steps of 9; the last ends at 44, inside the white
      // strip that ends at 52.
      for (let key = -50; key < 48; key += 9) s.box(key, -40, 4, 5, '#1d2340')
    })
    person(s, s.width * 0.76, floor, 2.5, {
      shirt: paint.rose,
      hair: '#e6e6ee',
      long: true,
      arms: 'M-7-33L-20-40M7-33L20-40',
    })
    for (const [at, y] of [
      [0.6, 0.24],
      [0.72, 0.14],
      [0.86, 0.24],
    ] as const)
      s.place(s.width * at, s.height * y, 1.3, () => {
        s.line('M5 0V-24L17-20', '#ffe9a8', 3.4)
        s.disc(0, 0, 5.6, '#ffe9a8', 4.4)
      })
  },
  erhu: onTable(
    (s) => {
      shadow(s, 0, 60)
      // Only what this callback draws leans by 14. The shadow before it and the bow after it stay
      // level because they are outside.
      s.place(
        0,
        0,
        1,
        () => {
          s.line('M0-14V-152', '#8a3f2f', 7)
          s.line('M-18-134H6M-18-120H6', '#5c2a1f', 6)
          s.path('M-22-4L-17-36H17L22-4z', '#a84f35')
          s.disc(0, -20, 15, '#f3d9a8', 13)
          s.line('M-3-22V-144M3-22V-144', '#ffffff', 1.5)
          s.path('M0-152Q-14-160-9-170 4-172 4-150z', '#8a3f2f')
        },
        14,
      )
      s.line('M-92-12Q-20-70 74-62', '#c98a4a', 5)
      s.line('M-88-10L72-58', '#fff6e0', 3)
    },
    ['#ffe3b0', '#f2b27c'],
  ),
  microphone: onTable(
    (s) => {
      shadow(s, 0, 42)
      s.line('M0 0V-44M-30-2H30', '#8fa6b5', 8)
      s.line('M-38-92V-76a38 38 0 0 0 76 0V-92', '#8fa6b5', 7)
      s.box(-25, -150, 50, 90, '#33406b', 25)
      s.line('M-20-124H20M-20-110H20M-20-96H20M-20-82H20', '#6f83c9', 4)
      // Reach and opacity go in pairs, so each pair of arcs is fainter the farther out it stands.
      // Each arc runs from 132 up to 82 up.
      for (const [reach, strength] of [
        [60, 1],
        [78, 0.6],
        [96, 0.35],
      ] as const)
        s.line(d`M${-reach}-132q-10 24 0 50M${reach}-132q10 24 0 50`, '#ffffff', 5, `opacity="${strength}"`)
    },
    ['#7f4fa0', '#e08aa8'],
  ),
  /** Broken quickly it is a bone, slowly a ship. */
  celery: onTable(
    (s) => {
      shadow(s, 0, 96)
      for (const [x, turn] of [
        [-70, -12],
        [-44, 4],
        [-22, 16],
      ] as const)
        s.place(
          x,
          0,
          1,
          () => {
            s.path('M-10 0Q-7-60-4-84H5Q9-50 10 0z', '#b9e08a')
            s.line('M-3-2V-70M4-2V-70', '#8fc46a', 2.4)
            // One leaf shape drawn three times, fanned around a point just below the top of the
            // stalk; the stalk's own turn is added to each.
            for (const side of [-34, 0, 34])
              s.place(0, -80, 1, () => s.path('M0 0Q-15-14 0-36 15-14 0 0z', '#4fae5c'), side)
          },
          turn,
        )
      s.line('M62 0V-54M42-2H82', '#8fa6b5', 6)
      s.place(
        62,
        -74,
        1,
        () => {
          s.box(-17, -34, 34, 62, '#33406b', 17)
          s.line('M-13-16H13M-13-6H13M-13 4H13', '#6f83c9', 3.4)
        },
        -38,
      )
      s.line('M18-104l-7-9M28-112l-3-12M8-94l-11-4', '#ff7a5c', 5)
    },
    ['#d3e8fb', '#86bdea'],
  ),
  /** Thirty-seven kinds of dusk. */
  lights(s: Sheet) {
    const { width: w, height: h } = s
    s.box(0, 0, w, h, s.fade(['#120e2c', '#2a1f4d']))
    // Needs at least as many colours as there are lamps, six at most. They must stay six-digit
    // hex, since an alpha pair is glued on below: #ffb35c becomes #ffb35c22, about 13% opaque.
    const dusks = ['#ffb35c', '#ff8a6b', '#f0567f', '#b86ad9', '#6f83e8', '#ffd98a']
    const count = s.wide ? 6 : 4
    s.box(0, h * 0.1, w, 8, '#4a4473')
    s.times(count, (i) => {
      const x = (w * (i + 0.5)) / count
      s.path(
        d`M${x - 14} ${h * 0.24}h28L${x + 62} ${h * 0.9}H${x - 62}z`,
        s.fade([dusks[i]!, `${dusks[i]!}22`]),
        'opacity=".8"',
      )
      s.path(d`M${x - 12} ${h * 0.13}h24l7 32h-38z`, '#0b0820')
      s.disc(x, h * 0.24, 17, dusks[i]!, 5)
      s.disc(x, h * 0.91, 60, `${dusks[i]!}88`, 11)
    })
    person(s, w * 0.5, h * 0.97, 2.2, { shirt: '#0b0820', arms: 'M-7-33L-15-20-2-18M7-33L18-50' })
  },
  /** The old fish hall kept its tiles and its scales. */
  fishhall(s: Sheet) {
    const { width: w, height: h } = s
    const floor = h * 0.8
    s.box(0, 0, w, h, s.fade(['#cfeaf0', '#8fc3d0']))
    // The whole grid is collected into one path, so its crossings are painted once and do not turn
    // brighter at .7 opacity.
    let joints = ''
    for (let y = 24; y < floor; y += 24) joints += d`M0 ${y}H${w}`
    for (let x = 24; x < w; x += 24) joints += d`M${x} 0V${floor}`
    s.line(joints, '#ffffff', 2, 'opacity=".7"')
    s.disc(w * 0.5, h * 0.4, 190, s.glow('#fff3c4', 0.9))
    s.box(0, floor, w, h, s.fade(['#5f8f9f', '#3f6b7c']))
    s.place(w * 0.5, 0, 1.2, () => {
      s.line('M0 0V26M0 74V92M-26 92H26', '#4a5a6b', 4)
      s.disc(0, 50, 27, paint.coral)
      s.disc(0, 50, 21, '#ffffff')
      s.line('M0 50L10 38M0 34v.1M-16 50v.1M16 50v.1', '#33262b', 3)
      s.path('M-32 92H32Q26 108 0 108T-32 92z', '#8fa6b5')
    })
    const players = s.wide ? [0.16, 0.39, 0.63, 0.86] : [0.22, 0.78]
    for (const at of players) {
      person(s, w * at, h * 0.95, 2.2, {
        shirt: paint.navy,
        long: at > 0.5,
        arms: 'M-7-33L-20-24M7-33L15-42',
      })
      // Drawn after the player, so the instrument lies in front. The 14 is in sheet units, outside
      // the player's scale of 2.2.
      s.place(w * at + 14, h * 0.95, 1.15, () => {
        s.line('M0 2V-96', '#5c2a1f', 5)
        s.path('M0-66Q-20-66-17-48-14-38-20-28-26-4 0-4T20-28Q14-38 17-48 20-66 0-66z', '#b9603a')
        s.line('M-3-24V-92M3-24V-92', '#ffe9b0', 1.4)
        s.line('M-44-36L30-44', '#fff6e0', 3)
      })
    }
  },
  orchestra(s: Sheet) {
    const floor = stage(s, ['#241a57', '#7a2f8f', '#f0567f'])
    const { width: w, height: h } = s
    s.disc(w * 0.5, h * 0.4, 56, '#8a3f2f')
    s.disc(w * 0.5, h * 0.4, 47, '#f3d9a8')
    person(s, w * 0.5, floor, 2.3, { shirt: paint.navy, arms: 'M-7-33L-17-50M7-33L17-50' })
    for (const side of [0.2, 0.8]) {
      person(s, w * side, floor, 2, { shirt: paint.teal, long: true, arms: 'M-7-33L-22-44M7-33L22-44' })
      // The offsets 46 and 92 follow the dancer's hands: 22 and 44 in the arms path, times the
      // scale of 2, give 44 and 88. Change the scale or the arms and these must move too.
      for (const hand of [-1, 1])
        s.place(
          w * side + hand * 46,
          floor - 92,
          1,
          () => {
            s.path('M0 4L-24-20Q0-38 24-20z', '#ffe9b0')
            s.line('M0 4L-13-24M0 4V-29M0 4L13-24', '#c98a4a', 2)
          },
          hand * 16,
        )
    }
    // Each ribbon is a rise and its mirrored dip, from 0.04 to 0.36 of the width and again from
    // 0.66 to 0.98, leaving the middle clear.
    for (const y of [0.14, 0.2, 0.27])
      s.line(
        d`M${w * 0.04} ${h * y}q${w * 0.08}-18 ${w * 0.16} 0t${w * 0.16} 0M${w * 0.66} ${h * y}q${w * 0.08}-18 ${w * 0.16} 0t${w * 0.16} 0`,
        '#ffffff',
        4,
        'opacity=".35"',
      )
  },
}
