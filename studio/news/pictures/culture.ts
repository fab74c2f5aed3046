/*
 * Draws three scenes of shows and feasts on a Sheet: a concert, a play and fireworks over water.
 * Positions are mostly shares of the sheet's width and height, so a scene stretches with the
 * format. Nothing is returned; shapes land on the sheet in call order and later ones cover earlier
 * ones, so each scene goes from backdrop to foreground and ends with the crowd.
 */
import { paint } from './paint.ts'
import { d, type Sheet } from './sheet.ts'
import { towers } from './street.ts'

/** Heads and raised hands along the lower edge. */
export function crowd(s: Sheet, y: number, fill: string) {
  // Heads start left of the sheet and run past its right edge, so neither side is left bare.
  // Shoulders reach 13 to either side, 26 in all, which is more than the widest step of 23, so
  // neighbours overlap into one mass; steps above 26 would open gaps.
  for (let x = -6; x < s.width + 10; x += s.chance(15, 23)) {
    const top = y + s.chance(-7, 9)
    s.disc(x, top, 8, fill)
    s.path(d`M${x - 13} ${s.height}V${top + 18}Q${x} ${top + 4} ${x + 13} ${top + 18}V${s.height}z`, fill)
    if (s.chance() < 0.4) s.line(d`M${x + 9} ${top + 18}L${x + s.chance(8, 18)} ${top - 17}`, fill, 4.5)
  }
}

function firework(s: Sheet, x: number, y: number, radius: number, color: string) {
  // The rays are gathered in one path because it is stroked twice, in colour and then in white. A
  // ray runs from 0.3 of the radius to its full length and the tip sinks by 0.08 of it: with
  // radius 50, the ray to the right goes from x + 15 to x + 50 and ends 4 lower.
  let rays = ''
  for (let i = 0; i < 14; i++) {
    const angle = (i * Math.PI) / 7
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
    rays += d`M${x + cos * radius * 0.3} ${y + sin * radius * 0.3}L${x + cos * radius} ${y + sin * radius + radius * 0.08}`
  }
  s.disc(x, y, radius * 1.4, s.glow(color, 0.6))
  s.line(rays, color, 2.6)
  // Dashes of length 0 show as dots only when the stroke has round or square caps, so this depends
  // on the caps that line gives.
  s.line(rays, '#ffffff', 2, 'stroke-dasharray="0 9"')
}

export const cultureScenes = {
  stage(s: Sheet) {
    const { width: w, height: h } = s
    s.box(
      0,
      0,
      w,
      h,
      s.fade(
        s.one([
          ['#241a57', '#7a2f8f', '#f0567f'],
          ['#14235c', '#3b4bb3', '#b86ad9'],
          ['#2b1650', '#a1356f', '#ff8f5c'],
        ]),
      ),
    )
    const beam = s.fade(['#ffffff', '#ffffff00'])
    s.times(s.wide ? 6 : 4, (i) => {
      const x = (w * (i + 0.5)) / (s.wide ? 6 : 4)
      const lean = s.chance(-90, 90)
      s.path(d`M${x - 4} 20h8L${x + lean + 34} ${h * 0.8}h-68z`, beam, 'opacity=".3"')
      s.disc(x, 20, 6, '#fff3c4')
    })
    s.box(0, 12, w, 6, '#1a1340')
    const floor = h * 0.72
    s.disc(w / 2, floor, w * 0.42, s.glow('#ffe2a0', 0.7), 60)
    s.path(d`M${w * 0.08} ${h}L${w * 0.18} ${floor}H${w * 0.82}L${w * 0.92} ${h}z`, '#2a1c5c')
    s.box(w * 0.18, floor - 3, w * 0.64, 6, '#ffb7d0')
    for (const side of [0.2, 0.74])
      s.times(3, (i) => {
        // Boxes are 25 high on a pitch of 27, and the lowest ends at floor - 3, the top of the
        // pink strip.
        s.box(w * side, floor - 28 - i * 27, w * 0.06, 25, '#1a1340', 2)
        s.disc(w * (side + 0.03), floor - 15.5 - i * 27, 8, '#4b3a8f')
      })
    for (const [at, tone] of [
      [0.36, paint.teal],
      [0.5, paint.sun],
      [0.64, paint.coral],
    ] as const)
      s.place(w * at, floor, at === 0.5 ? 1.5 : 1.25, () => {
        s.line('M-4 0L-2-18M6 0L3-18', '#171136', 5)
        s.path('M-8-16Q-9-40 0-40T9-16z', tone)
        s.disc(0, -47, 6.4, '#f3c39f')
        s.path('M-7-47Q-8-56 0-56T7-47Q0-52-7-47z', '#3a2a33')
        if (at === 0.5) s.line('M8-34L14-42M14-42V0', '#ffe2a0', 2)
        else s.path('M-14-22l24-12 3 5-24 13q-8 2-3-6z', paint.cream)
      })
    crowd(s, h * 0.86, '#140e33')
  },
  theatre(s: Sheet) {
    const { width: w, height: h } = s
    const velvet = s.one([
      ['#e2474f', '#8f1f3b'],
      ['#b93f8c', '#5d1f63'],
      ['#d9573c', '#7e2430'],
    ])
    s.box(0, 0, w, h, s.fade(['#3a1830', '#7a3347', '#f2a65f']))
    s.disc(w / 2, h * 0.78, w * 0.36, s.glow('#ffe9b0', 1), h * 0.3)
    s.disc(w / 2, h * 0.36, 54, '#ffe2a0')
    s.path(d`M0 ${h * 0.66}Q${w * 0.3} ${h * 0.5} ${w * 0.52} ${h * 0.64}T${w} ${h * 0.6}V${h}H0z`, '#8a3f4f')
    s.path(d`M0 ${h * 0.82}H${w}V${h}H0z`, s.fade(['#d98a52', '#8a4a34']))
    for (const [at, tone, turn] of [
      [0.41, paint.teal, 1],
      [0.59, paint.cream, -1],
    ] as const)
      s.place(w * at, h * 0.87, 1.6 * turn, () => {
        s.path('M-14 0Q-10-30 0-44 12-30 16 0z', tone)
        s.line('M2-38L22-50M-2-36L-14-24', '#f3c39f', 4)
        s.disc(1, -50, 7, '#f3c39f')
        s.path('M-7-49Q-8-60 2-59T8-51Q0-55-7-49z', '#2a1c2c')
        s.path('M22-50l4-12 10 8z', paint.coral)
      })
    for (const left of [true, false]) {
      // Mirrors the curtain: at a width of 800, 0.3 gives 240 on the left and 560 on the right.
      // This works for absolute coordinates only, so the paths below must stay free of relative
      // commands.
      const x = (share: number) => (left ? share : 1 - share) * w
      s.path(
        d`M${x(0)} 0H${x(0.3)}Q${x(0.28)} ${h * 0.5} ${x(0.1)} ${h * 0.62}Q${x(0.17)} ${h * 0.8} ${x(0.14)} ${h}H${x(0)}z`,
        s.fade(velvet),
      )
      s.line(
        d`M${x(0.07)} 0Q${x(0.08)} ${h * 0.4} ${x(0.03)} ${h * 0.62}M${x(0.15)} 0Q${x(0.15)} ${h * 0.4} ${x(0.06)} ${h * 0.6}M${x(0.23)} 0Q${x(0.22)} ${h * 0.4} ${x(0.09)} ${h * 0.6}M${x(0.06)} ${h * 0.66}Q${x(0.09)} ${h * 0.8} ${x(0.07)} ${h}`,
        '#00000033',
        5,
      )
      s.path(d`M${x(0)} ${h * 0.59}L${x(0.11)} ${h * 0.6}V${h * 0.64}L${x(0)} ${h * 0.65}z`, paint.sun)
    }
    const scallops = s.wide ? 8 : 6
    // Each scallop hangs 18 straight down and 20 more in its arc. They come after the curtains to
    // cover their upper ends.
    for (let i = 0; i < scallops; i++)
      s.path(
        d`M${(w * i) / scallops} 0h${w / scallops}v18a${w / scallops / 2} 20 0 0 1 ${-w / scallops} 0z`,
        velvet[i % 2]!,
      )
    crowd(s, h * 0.95, '#2a1024')
  },
  festival(s: Sheet) {
    const { width: w, height: h } = s
    const light = s.light(['night', 'dusk'])
    const shore = h * 0.72
    s.box(0, 0, w, h, s.fade(light.sky))
    firework(s, w * s.chance(0.2, 0.35), h * s.chance(0.2, 0.32), s.chance(44, 60), paint.sun)
    firework(s, w * s.chance(0.65, 0.8), h * s.chance(0.16, 0.3), s.chance(46, 66), paint.rose)
    firework(s, w * s.chance(0.45, 0.55), h * s.chance(0.36, 0.46), s.chance(28, 40), '#7fe3e0')
    towers(s, light, shore, h * 0.2, light.land[1], true)
    s.box(0, shore, w, h, s.fade(light.sea))
    s.times(10, () =>
      s.line(
        d`M${s.chance(0, w)} ${s.chance(shore + 5, h * 0.9)}h${s.chance(12, 40)}`,
        s.one([paint.sun, paint.rose, '#7fe3e0']),
        2,
        'opacity=".5"',
      ),
    )
    crowd(s, h * 0.9, '#0d1536')
  },
}
