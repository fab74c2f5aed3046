/*
 * Draws a bay bridge at dusk as markup without an svg root, 375 by 250. Cables, roadway, piers and
 * lamps all take their height from deckAt, so a change to that curve moves them together. Pylons
 * and piers end at 160, and the water painted after them from about 155 hides their feet.
 */
import { n } from '../geometry.ts'
import { glints, swell } from '../motifs/sea.ts'
import { cloud, gradient, gull } from '../motifs/sky.ts'
import { deep, glow, lagoon, mist, sun } from '../palette.ts'

/**
 * The road is highest at x 260, where the sine is 1 and y is 132; at 60 and 460 it is 142, and
 * left of 60 it sinks further.
 */
const deckAt = (x: number) => 142 - 10 * Math.sin(((x - 60) / 400) * Math.PI)

/** A pylon with its fan of cables. */
function pylon(x: number, top: number, reach: number) {
  const cables = [-1, 1].flatMap((side) =>
    [1, 2, 3, 4, 5].map((i) => {
      const foot = x + (side * reach * i) / 5
      // The farther the foot, the higher the cable starts: for the pylon at 232 the fifth one
      // joins 56 on the mast to x 176 or 288.
      return `M${x} ${top + 24 - i * 4}L${n(foot)} ${n(deckAt(foot))}`
    }),
  )
  return `<path d="${cables.join('')}" stroke="${mist}" stroke-width=".6" opacity=".32"/>
    <path d="M${x - 1.2} ${top}h2.4L${x + 3.5} 160h-7Z" fill="${lagoon}" opacity=".75"/>
    <circle cx="${x}" cy="${top - 1}" r="4" fill="${sun}" opacity=".25"/><circle cx="${x}" cy="${top - 1}" r="1.4" fill="${sun}"/>`
}

function deck() {
  const along = Array.from({ length: 27 }, (_, i) => i * 15 - 8)
  // Every other point below 170 gets a pier, from 7 to 157; the first pylon's cables take over at
  // 176.
  const piers = along.filter((x, i) => i % 2 && x < 170).map((x) => `M${x} ${n(deckAt(x))}V160`)
  const lamps = along.map((x) => `<circle cx="${x}" cy="${n(deckAt(x) - 2.6)}" r=".8"/>`)
  return `<g fill="none" stroke="${lagoon}" opacity=".7"><path d="M${along.map((x) => `${x} ${n(deckAt(x))}`).join('L')}" stroke-width="2.6"/><path d="${piers.join('')}" stroke-width="2"/></g>
    <g fill="${glow}" opacity=".8">${lamps.join('')}</g>`
}

/** Behind the header of the Me tab: the bay bridge in the blue hour, calm on the left where the name stands. */
export const headerBridge = () => `
  <defs>${gradient('dusk', [0, '#0A3C9E'], [0.35, '#0F55DE'], [0.62, '#2379F2'])}</defs>
  <rect width="375" height="250" fill="url(#dusk)"/>
  ${cloud(70, 34, 0.7, '#fff', 0.06)}${cloud(196, 22, 0.4, '#fff', 0.05)}
  ${gull(150, 44, 0.5, '#8FBFFF')}${gull(166, 37, 0.36, '#8FBFFF')}
  <path d="M-10 156Q30 122 78 146Q104 134 140 156ZM300 156Q350 124 400 140V156Z" fill="${deep}" opacity=".45"/>
  ${pylon(232, 52, 56)}${pylon(344, 62, 54)}${deck()}
  ${swell(155, '#1562DC', { rise: 1.2, length: 90 })}
  <g opacity=".22">${glints(270, 161, 170, 26, 12, mist)}</g>
  ${swell(186, '#2C8BFF', { rise: 5, length: 210, shift: 30 })}${swell(210, '#56ACFF', { rise: 5, length: 180, shift: 120 })}`
