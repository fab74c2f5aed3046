/*
 * Builds street scenes out of houses and larger public buildings. A scene fixes its ground line as
 * a share of the height, chooses a light, and paints from back to front: sky or backdrop,
 * buildings, trees where it has them, then the ground and the passers-by. The light is passed on
 * to the helpers so that walls and windows agree with the sky.
 */
import { paint } from './paint.ts'
import type { Light } from './light.ts'
import { ridge, sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'
import { backdrop, passers, street, trees } from './street.ts'

export function house(s: Sheet, x: number, ground: number, width: number, height: number, light: Light) {
  const wall = s.one(['#ffe3b8', '#ffcdb5', '#cfeae0', '#d7e3fb', '#fff1d9', '#f9c9cf'])
  const shade = s.one([paint.teal, paint.coral, paint.blue, paint.leaf, '#8a6fd1'])
  const top = ground - height
  const glass = light.dark ? light.lamp : '#6fb3d2'
  s.box(x, top, width, height, wall)
  s.box(x - 3, top - 6, width + 6, 9, shade, 2)
  // A house 84 wide gets three columns of windows and two doors; very narrow ones still get two
  // and one.
  const columns = Math.max(2, Math.round(width / 26))
  // Rows stop short of the ground to leave room for the doors, which are 42 high. At a height of
  // 150 they start 136, 102 and 68 above the ground.
  for (let row = top + 14; row < ground - 58; row += 34)
    for (let c = 0; c < columns; c++) {
      // The half step centres windows in equal shares of the wall: 14, 42 and 70 for a width of
      // 84.
      const at = x + (width * (c + 0.5)) / columns
      s.path(d`M${at - 7} ${row + 22}v-14a7 7 0 0 1 14 0v14z`, glass)
      s.box(at - 9, row + 22, 18, 3, shade)
    }
  const doors = Math.max(1, Math.round(width / 40))
  for (let c = 0; c < doors; c++) {
    const at = x + (width * (c + 0.5)) / doors
    s.path(d`M${at - 14} ${ground}v-28a14 14 0 0 1 28 0v28z`, light.dark ? '#ffd98a' : '#7b5a55')
  }
}

/** A civic building with columns; what stands in its gable tells what it is for. */
function hall(s: Sheet, light: Light, ground: number, emblem: (s: Sheet) => void, accent: string) {
  // From here on zero is the middle of the building at ground level, so the figures below hold for
  // any sheet and heights are negative.
  s.place(s.width / 2, ground, s.wide ? 1.25 : 1.05, () => {
    const stone = light.dark ? '#d9cfe6' : paint.cream
    s.box(-122, -10, 244, 10, '#cdbfb4')
    s.box(-114, -20, 228, 10, stone)
    s.box(-104, -98, 208, 78, light.dark ? '#8b7fb6' : '#e9d8c4')
    // Six columns at a step of 37 run from -100 to 100, evenly about the middle. The thin strip
    // shades the right-hand third of a column.
    for (let i = 0; i < 6; i++) {
      s.box(-100 + i * 37, -96, 15, 76, stone, 2)
      s.box(-90 + i * 37, -96, 5, 76, '#00000014')
    }
    // The door reaches 17 to either side while the middle columns begin at 11, so it has to follow
    // the loop to cover their inner edges.
    s.path('M-17-20v-42a17 17 0 0 1 34 0v42z', accent)
    s.box(-116, -110, 232, 14, stone, 2)
    s.path('M-112-110L0-164 112-110z', accent)
    // A smaller triangle over the accent one leaves a coloured rim, and the emblem is set on it
    // with its own zero 126 above the ground.
    s.path('M-92-113L0-156 92-113z', stone)
    s.place(0, -126, 0.9, () => emblem(s))
  })
}

export const buildingScenes = {
  oldtown(s: Sheet) {
    const ground = s.height * 0.82
    const light = s.light(['day', 'golden', 'dusk', 'dawn'])
    sky(s, light, ground)
    // Starts left of the sheet and runs until x passes the right edge, so the row has no gap at
    // either side. The step is in the body: a house at -20 that is 80 wide puts the next at 62.
    for (let x = s.chance(-40, -8); x < s.width;) {
      const width = s.chance(70, 104)
      house(s, x, ground, width, s.height * s.chance(0.46, 0.64), light)
      x += width + 2
    }
    street(s, light, ground)
    passers(s, ground + 18, s.wide ? 5 : 3)
  },
  homes(s: Sheet) {
    const ground = s.height * 0.78
    const light = backdrop(s, ['day', 'dawn', 'golden'], ground)
    const count = s.wide ? 3 : 2
    // Houses are centred in equal shares of the width; 42 is half their fixed width of 84. On a
    // wide sheet of 600 they start at 58, 258 and 458.
    s.times(count, (i) =>
      house(s, (s.width * (i + 0.5)) / count - 42, ground, 84, s.height * s.chance(0.36, 0.5), light),
    )
    trees(s, ground + 2, s.wide ? 6 : 4)
    street(s, light, ground)
    passers(s, ground + 26, 3)
  },
  museum(s: Sheet) {
    const ground = s.height * 0.8
    const light = backdrop(s, ['golden', 'day', 'dusk'], ground)
    hall(
      s,
      light,
      ground,
      () => s.path('M-8 8Q-14-2-5-8V-13H5V-8Q14-2 8 8z', paint.coral),
      s.one([paint.coral, '#8a6fd1']),
    )
    street(s, light, ground)
    passers(s, ground + 22, 5)
  },
  court(s: Sheet) {
    const ground = s.height * 0.8
    const light = backdrop(s, ['day', 'dawn', 'day'], ground)
    hall(
      s,
      light,
      ground,
      () => s.line('M0-14V8M-16-10H16M-16-10l-5 10h10zM16-10l-5 10h10zM-7 8H7', paint.navy, 2.4),
      '#3c62b3',
    )
    street(s, light, ground)
    passers(s, ground + 22, 4)
  },
  clinic(s: Sheet) {
    const ground = s.height * 0.8
    const light = backdrop(s, ['day', 'dawn'], ground)
    s.place(s.width * 0.5, ground, s.wide ? 1.2 : 1, () => {
      s.box(-116, -88, 80, 88, '#dbeef2', 3)
      s.box(36, -104, 80, 104, '#dbeef2', 3)
      // The main block spans -44 to 44 and the wings begin at 36, so it is drawn after them to
      // cover the joins.
      s.box(-44, -132, 88, 132, paint.cream, 4)
      s.box(-44, -132, 88, 8, paint.teal, 3)
      s.line(
        'M-102-70h14M-78-70h14M-102-42h14M-78-42h14M50-86h14M76-86h14M50-58h14M76-58h14M50-30h14M76-30h14',
        '#64afcf',
        14,
        'stroke-linecap="butt"',
      )
      s.disc(0, -92, 21, '#ffffff')
      s.path('M-5-106H5v9h9V-87H5v9H-5v-9h-9V-97h9z', paint.coral)
      s.box(-20, -44, 40, 44, '#8fd0dd', 3)
      s.line('M0-44V0', '#ffffff', 2)
      s.box(-30, -52, 60, 8, paint.teal, 2)
    })
    trees(s, ground + 3, s.wide ? 6 : 4)
    street(s, light, ground)
    passers(s, ground + 22, 4)
  },
  school(s: Sheet) {
    const ground = s.height * 0.76
    const light = s.light(['day', 'dawn', 'day'])
    sky(s, light, ground)
    ridge(s, ground, 60, light.land[0], 3)
    s.place(s.width * 0.5, ground, s.wide ? 1.3 : 1.05, () => {
      s.box(-112, -74, 224, 74, '#ffe6c4')
      s.path('M-118-74L-104-92H104L118-74z', paint.coral)
      // Windows are strokes 18 long and 16 thick, so the stroke width is their height.
      s.line(
        'M-92-48h18M-62-48h18M44-48h18M74-48h18M-92-20h18M-62-20h18M44-20h18M74-20h18',
        '#5aa9d6',
        16,
        'stroke-linecap="butt"',
      )
      s.box(-28, -104, 56, 104, paint.cream)
      s.path('M-34-104L0-132 34-104z', paint.coral)
      s.disc(0, -88, 11, '#ffffff')
      s.line('M0-88V-95M0-88L5-85', paint.navy, 2)
      s.path('M-13 0v-30a13 13 0 0 1 26 0v30z', paint.teal)
      s.line('M0-132V-160', paint.wood, 2)
      s.path('M0-160L20-153 0-146z', paint.sun)
    })
    trees(s, ground + 3, s.wide ? 6 : 4)
    // The grass comes after the building and the trees to cover whatever reaches below the ground
    // line, and before the people who stand on it.
    s.box(0, ground, s.width, s.height - ground, s.fade(['#8fd08a', '#4fae7c']))
    passers(s, ground + 36, s.wide ? 7 : 5, 0.82)
  },
}
