/*
 * Draws people and boats on the waves, and two rooms of a lighthouse. The sea views start with
 * `openSea`, which paints the water and says where the horizon lies; the rooms pick their own
 * light and build walls and floor from boxes. Everything goes straight onto the sheet, so whatever
 * must hide something else has to be drawn after it.
 */
import { openSea } from '../coast.ts'
import { paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'
import { person, shadow } from './figures.ts'

export const surfViews = {
  /** Number thirty. */
  fall(s: Sheet) {
    const { light, horizon } = openSea(s, ['day'], 0.36)
    const { width: w, height: h } = s
    s.path(
      d`M0 ${h * 0.66}Q${w * 0.3} ${h * 0.44} ${w * 0.62} ${h * 0.6}T${w} ${h * 0.56}V${h}H0z`,
      s.fade(['#5fd6d8', '#1583bf']),
    )
    // Repeats the wave's upper edge without closing it, so the white doesn't run down the sides;
    // change both curves together. `T` mirrors the control point: 0.3 and 0.44 around 0.62 and 0.6
    // give 0.94 and 0.76.
    s.line(d`M0 ${h * 0.66}Q${w * 0.3} ${h * 0.44} ${w * 0.62} ${h * 0.6}T${w} ${h * 0.56}`, '#ffffff', 9)
    s.place(w * 0.68, horizon * 0.74, 1.7, () => s.path('M-52 0Q0-17 52 0 0 15-52 0z', paint.sun), -34)
    s.place(w * 0.42, h * 0.72, 2, () => {
      s.line('M-7 0L-16-30M7 0L18-28', '#f3c39f', 8)
      s.path('M-15 4Q-15-14 0-15T15 4z', paint.coral)
    })
    // Spray and foam come after the swimmer, to cover the place where the body enters the water.
    s.times(22, () =>
      s.disc(w * 0.42 + s.chance(-84, 84), h * 0.72 - s.chance(0, 70), s.chance(2, 7), '#ffffff'),
    )
    s.disc(w * 0.42, h * 0.74, 92, '#ffffff', 15)
    s.disc(w * 0.42, h * 0.78, 120, light.glint, 10)
  },
}

export const sailViews = {
  dragon(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day', 'golden'], 0.42)
    s.place(s.width * 0.47, horizon + near * 0.62, s.wide ? 1.5 : 1.05, () => {
      s.disc(0, 7, 128, light.land[2], 8)
      for (let i = 0; i < 8; i++) {
        person(s, -92 + i * 22, -8, 0.86, {
          shirt: i % 2 ? paint.coral : paint.sun,
          legs: '',
          arms: 'M-7-33L14-22M7-33L16-24',
        })
        // Paddler 2 sits at -48; the paddle runs from -34 down to -48. It ends at 16 while the
        // hull, drawn later, ends at 8, so only the blade's tip shows below the boat.
        s.line(d`M${-78 + i * 22}-28L${-92 + i * 22} 16`, paint.wood, 3.4)
      }
      s.path('M-132-30Q-104-12 0-12T98-16L92 8H-92Q-124 4-132-30z', '#d8404f')
      s.line('M-112-8Q0 2 92-4', paint.sun, 4)
      s.path('M92-14Q108-22 106-44 112-64 130-58L150-48 134-42Q142-34 126-32 124-8 94 4z', '#2aa876')
      s.path('M108-56L102-76 116-62 120-78 124-60z', paint.sun)
      s.disc(126, -52, 4.4, '#ffffff')
      s.disc(127, -52, 2.2, paint.navy)
    })
  },
  windsurf(s: Sheet) {
    const { light, horizon, near } = openSea(s, ['day'], 0.42)
    // Far to near: the small surfer close to the horizon comes first, so the large one would cover
    // it where they meet.
    for (const [x, y, size] of [
      [0.76, 0.2, 0.8],
      [0.32, 0.66, 1.7],
    ] as const)
      s.place(s.width * x, horizon + near * y, size, () => {
        s.disc(0, 5, 50, light.land[2], 4)
        s.path('M-52 0Q0-9 56-2 40 8-40 7z', '#ffffff')
        s.path('M4-2L14-104Q58-62 62-22z', s.one([paint.coral, paint.rose, paint.sun]))
        // Tints whichever colour was picked. The sail's straight edge runs from 4,-2 to 14,-104,
        // so at -50 it lies near 8.7: the band's corner at 9 must follow if the sail changes.
        s.path('M9-50Q40-40 61-28L62-22 5-12z', paint.navy, 'opacity=".2"')
        person(s, -18, -1, 0.95, { shirt: paint.teal, arms: 'M-4-34L20-36M6-33L22-28' })
      })
    s.place(s.width * 0.8, horizon + near * 0.76, 1.6, () => {
      s.line('M-10 0L-17-22M10 0L19-20', '#f3c39f', 8)
      s.disc(0, 3, 40, '#ffffff', 9)
      s.disc(-30, -12, 4, '#ffffff')
      s.disc(32, -9, 5, '#ffffff')
    })
  },
}

export const lighthouseViews = {
  /** The last polish before the keys go. */
  lens(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['dusk', 'night'])
    s.box(0, 0, w, h, s.fade(light.sky))
    s.box(0, h * 0.62, w, h * 0.2, s.fade(light.sea))
    for (const x of [0.02, 0.26, 0.74, 0.98]) s.line(d`M${w * x} 0V${h * 0.84}`, '#2a2148', 10)
    s.disc(w * 0.5, h * 0.42, 190, s.glow(light.lamp, 0.95))
    // Largest first, or the outer rings would hide the inner ones: widths 74, 60, 46, 32, 18 with
    // heights 92, 74, 56, 38, 20.
    for (let ring = 0; ring < 5; ring++)
      s.disc(w * 0.5, h * 0.42, 74 - ring * 14, ring % 2 ? '#ffe9a8' : '#fff8dc', 92 - ring * 18)
    // Two half arcs, since one arc can't close on itself. 148 is twice 74, so the rim fits the
    // outermost ring.
    s.line(d`M${w * 0.5 - 74} ${h * 0.42}a74 92 0 1 0 148 0a74 92 0 1 0-148 0`, '#c98a2a', 7)
    s.box(w * 0.5 - 34, h * 0.72, 68, h * 0.14, '#c98a2a', 4)
    s.box(0, h * 0.84, w, h, '#3a2f5c')
    person(s, w * 0.78, h * 0.97, 2.7, {
      away: true,
      shirt: paint.navy,
      hair: '#b9bcc9',
      arms: 'M-7-33L-24-46M7-33L12-18',
    })
  },
  /** One bed, one round window. */
  room(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night', 'dusk'])
    s.box(0, 0, w, h, s.fade(['#f6e3c9', '#e3bd94']))
    s.disc(w * 0.5, h * 0.34, 84, '#ffffff')
    s.disc(w * 0.5, h * 0.34, 72, light.sky[0]!)
    // Giving the sea's colour twice ends the fade in a flat band, which reads as water.
    s.disc(w * 0.5, h * 0.34, 72, s.fade([...light.sky, light.sea[1], light.sea[1]]))
    // Nothing clips the beam, so its corners must stay within the glass's radius of 72: -66,-28
    // lies about 71.7 from the centre and 70,-16 about 71.8.
    s.path(
      d`M${w * 0.5 - 66} ${h * 0.34 - 28}L${w * 0.5 + 70} ${h * 0.34 - 16}V${h * 0.34 + 8}z`,
      '#fff3c4',
      'opacity=".8"',
    )
    s.disc(w * 0.5 + 26, h * 0.34 - 40, 7, light.sun)
    s.box(0, h * 0.84, w, h, s.fade(['#b9784a', '#8a5535']))
    s.place(w * 0.5, h * 0.94, 1.5, () => {
      s.box(-98, -64, 12, 64, '#8a5535', 3)
      s.box(86, -44, 12, 44, '#8a5535', 3)
      s.box(-90, -34, 180, 24, '#ffffff', 4)
      s.box(-84, -50, 44, 20, '#ffffff', 8)
      s.path('M-36-38Q20-50 90-38V-14H-36z', paint.blue)
    })
    onTableBook(s, w * 0.9, h * 0.84)
  },
}

/**
 * The point given is where it stands on the floor; the parts rise from there to -82. The glow
 * comes before stem and shade, so as not to veil them.
 */
function onTableBook(s: Sheet, x: number, y: number) {
  s.place(x, y, 1, () => {
    shadow(s, 0, 26)
    s.box(-24, -44, 48, 44, '#c98452', 3)
    s.disc(0, -72, 46, s.glow('#ffe9b0', 0.9))
    s.line('M0-44V-60', paint.navy, 4)
    s.path('M-14-60L-9-82H9L14-60z', paint.sun)
  })
}
