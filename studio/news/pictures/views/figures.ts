import { bright, paint } from '../paint.ts'
import { d, type Sheet } from '../sheet.ts'

interface Look {
  shirt?: string
  /** Lines on the figure's own grid: its feet stand at 0, its shoulders at -36. */
  arms?: string
  legs?: string
  hair?: string
  long?: boolean
  hat?: string
  /** Turned to what it looks at. */
  away?: boolean
}

const skins = ['#f3c39f', '#d99a72', '#a86e4c']

/** Somebody at work or play, as simple as a passer-by and fit to be seen larger. */
export function person(s: Sheet, x: number, y: number, size: number, look: Look = {}) {
  const skin = s.one(skins)
  const { shirt = s.one(bright), hair = s.one(['#3a2a33', '#2a2230', '#6b4430']), long, hat, away } = look
  const { arms = 'M-7-33L-11-17M7-33L11-17', legs = 'M-4 0V-17M4 0V-17' } = look
  s.place(x, y, size, () => {
    s.disc(0, 1, 13, '#00000022', 2.6)
    if (long) s.path('M-8-30Q-9-56 0-56T8-30z', hair)
    s.line(legs, paint.navy, 4.4, 'stroke-linejoin="round"')
    s.line(arms, skin, 3.6, 'stroke-linejoin="round"')
    s.path('M-8-14Q-10-39 0-39T8-14z', shirt)
    s.disc(0, -46, 6.6, skin)
    s.path('M-7-46Q-7.6-54.5 0-54.5T7-46Q1-50.5-7-46z', hair)
    // From near by, people have faces.
    if (size > 2.1 && !away) s.line('M-2.4-46.4v.1M2.8-46.4v.1M-1.6-42.4q1.8 1.3 3.6 0', '#33262b', 1.1)
    if (hat) s.path('M-13-49Q0-54 13-49Q6-50 6-53 0-60-6-53-6-50-13-49z', hat)
  })
}

const walls = [
  ['#ffe3b0', '#ffb98a'],
  ['#cfeee2', '#7fcdbb'],
  ['#ffd3cf', '#f59a9a'],
  ['#d3e8fb', '#86bdea'],
  ['#e6dcfb', '#b9a2e6'],
] as const

/** Things seen from close by, on a table. They stand on the line through zero, 200 wide and 150 high. */
export const onTable =
  (draw: (s: Sheet) => void, wall?: readonly string[], wood = ['#c98452', '#9a5b38']) =>
  (s: Sheet) => {
    const { width: w, height: h } = s
    const drawn = s.one(walls)
    s.box(0, 0, w, h, s.fade(wall ?? drawn))
    s.disc(w / 2, h * 0.36, 190, s.glow('#ffffff', 0.7))
    s.box(0, h * 0.72, w, h * 0.28, s.fade(wood))
    s.line(d`M0 ${h * 0.72}H${w}`, '#ffffff55', 3)
    s.place(w / 2, h * 0.84, s.wide ? 1.5 : 1.25, () => draw(s))
  }

/** The soft shadow of what stands on a table. */
export const shadow = (s: Sheet, x: number, width: number) => s.disc(x, 1, width, '#00000022', width * 0.1)
