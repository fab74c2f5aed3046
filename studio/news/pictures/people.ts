/*
 * Draws one head-and-shoulders portrait, which the exported scenes vary by hair style and by the
 * hair colours allowed. Background, skin, hair and shirt are chosen first; then the figure is
 * built from back to front around its own origin and scaled as a whole. The order of the shapes
 * makes the overlaps work.
 */
import { paint } from './paint.ts'
import type { Sheet } from './sheet.ts'

type Hair = 'long' | 'short'

const young = ['#2a2230', '#4a3128', '#6b4430']
const grey = '#8d8d99'

/** A friendly face on a soft ground. */
function face(s: Sheet, hairStyle?: Hair, tones = young) {
  const { width: w, height: h } = s
  s.box(
    0,
    0,
    w,
    h,
    s.fade(
      s.one([
        ['#bfe6f5', '#7cc0e8'],
        ['#ffe0b8', '#ffb98a'],
        ['#cdeedd', '#7fcfb0'],
        ['#e3d8fb', '#b39be8'],
        ['#ffd6d6', '#f79aa5'],
      ]),
    ),
  )
  s.disc(w * 0.5, h * 0.42, 190, s.glow('#ffffff', 0.7))
  const skin = s.one(['#f7cda8', '#eeb48c', '#d3946a', '#a9704e'])
  const hair = s.one(tones)
  const shirt = s.one([paint.coral, paint.blue, paint.teal, paint.navy, paint.sun, paint.leaf])
  // Drawn even when the style is given, so that every scene has used equally many chances by this
  // point.
  const drawn: Hair = s.chance() < 0.5 ? 'long' : 'short'
  const long = (hairStyle ?? drawn) === 'long'
  s.place(w / 2, h / 2 + 20, 1.45, () => {
    // Long hair comes in two parts: this one lies behind shoulders and neck, the other goes over
    // the forehead once the face is there.
    if (long) s.path('M-46 52Q-54-66 0-66T46 52z', hair)
    s.path('M-74 110Q-72 48-22 44H22Q72 48 74 110z', shirt)
    s.path('M-15 22h30v24Q0 64-15 46z', skin)
    s.path('M-15 34Q0 46 15 34V42Q0 52-15 44z', '#00000018')
    s.path('M-22 44L0 66 22 44 30 48 4 84H-4L-30 48z', '#ffffff')
    s.disc(0, -8, 35, skin, 39)
    s.disc(-35, -4, 6, skin, 8)
    s.disc(35, -4, 6, skin, 8)
    if (long) s.path('M-38-8Q-40-56 0-56T38-8Q32-34 6-38-18-34-38-8z', hair)
    else
      s.path(
        s.one([
          'M-37-10Q-44-58 2-56 42-54 37-10 32-30 18-34-10-30-28-36-34-26-37-10z',
          'M-37-12Q-40-54-4-56 44-58 37-12 30-34 0-30T-37-12z',
        ]),
        hair,
      )
    s.disc(-13, -6, 3.6, '#33262b')
    s.disc(13, -6, 3.6, '#33262b')
    s.line('M-19-16q6-4 12 0M7-16q6-4 12 0', hair, 2.6)
    s.line('M-10 12Q0 21 10 12', '#a8473f', 3)
    s.disc(-22, 5, 6, '#ff7a5c44')
    s.disc(22, 5, 6, '#ff7a5c44')
    // About one face in three wears glasses. Their circles of radius 10 are centred on the eyes,
    // at -13 and 13, and have to move with them.
    if (s.chance() < 0.35)
      s.line(
        'M-23-6a10 10 0 1 0 20 0a10 10 0 1 0-20 0M3-6a10 10 0 1 0 20 0a10 10 0 1 0-20 0M-3-7Q0-9 3-7',
        '#33262b',
        2,
      )
  })
}

export const peopleScenes = {
  // Four tones with equal chances, so about one portrait in four is grey.
  portrait: (s: Sheet) => face(s, undefined, [...young, grey]),
  /** For stories that tell who it is: only the old are grey. */
  woman: (s: Sheet) => face(s, 'long'),
  man: (s: Sheet) => face(s, 'short'),
  granny: (s: Sheet) => face(s, 'long', [grey]),
  elder: (s: Sheet) => face(s, 'short', [grey]),
}
