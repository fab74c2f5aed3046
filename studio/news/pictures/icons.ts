/*
 * Holds stroked glyphs by name and draws one of them in white on a coloured disc. The icon routine
 * takes the colour from the position it is given and the drawing from the name, then lays disc,
 * sheen and glyph over each other in that order. Its coordinates are fixed, so the sheet must be
 * laid out around a centre of 150, 150.
 */
import type { Sheet } from './sheet.ts'

/** Line drawings on a grid of 24, for the columns of a channel. */
export const glyphs: Record<string, string> = {
  anchor: 'M12 8V21M12 3.5a2.2 2.2 0 1 0 .01 0M8 11h8M4 14q1 7 8 7t8-7',
  boat: 'M3 15h18l-3 5H6zM11 12V3l7 9M8 12l3-7',
  fish: 'M3 12Q9 4 16 12q-7 8-13 0M16 12l5-4v8zM7 11.5v.01',
  train: 'M6 4h12v12H6zM6 10h12M9 16l-3 4M15 16l3 4M9 13v.01M15 13v.01',
  bus: 'M3 17V6h15l3 6v5h-2M3 17h2M9 17h6M7 15a2 2 0 1 0 .01 0M17 15a2 2 0 1 0 .01 0M3 12h18M8 6v6M13.5 6v6',
  bike: 'M5.5 12a3.7 3.7 0 1 0 .01 0M18.5 12a3.7 3.7 0 1 0 .01 0M5.5 15.7L9 9.5h7.3L12 15.7 8.3 7M7 7h3M18.5 15.7L15 5.5h2.5',
  plane: 'M12 2.5q1.7 1 1.7 6.5l7.3 5v2l-7.3-2v4l2.3 2v1l-4-1-4 1v-1l2.3-2v-4L3 16v-2l7.3-5q0-5.5 1.7-6.5z',
  parking: 'M4 4h16v16H4zM9.5 16.5v-9H13a2.7 2.7 0 0 1 0 5.4H9.5',
  megaphone: 'M3 9.5h5l9-5v15l-9-5H3zM8 9.5v5l1.5 5.5H7l-1.5-5.5M20.5 10v4',
  rain: 'M7 14a4 4 0 0 1 0-8 5.5 5.5 0 0 1 10.5 1A3.6 3.6 0 0 1 17 14zM8 17l-1 3M12.5 17l-1 3M17 17l-1 3',
  basket: 'M4 10h16l-2 10H6zM8 10l3-6M16 10l-3-6M10 13v4M14 13v4',
  home: 'M4 11l8-7 8 7M6 10v10h12V10M10 20v-6h4v6',
  ball: 'M12 3a9 9 0 1 0 .01 0M12 8l4 3-1.5 4.5h-5L8 11zM12 3v5M16 11l4.5-1.5M14.5 15.5l2.7 4M9.5 15.5l-2.7 4M8 11L3.5 9.5',
  run: 'M14 4.5v.01M8 9l5-1 2 4h4M13 8l-3 6 4 2-1 5M10 14l-2 3H4',
  sail: 'M4 17h16l-3 4H7zM12 15V3q7 5 7 12zM9 15V8q-4 3-4 7z',
  palm: 'M12 21q0-7 1-11M13 10Q8 5 4 9M13 10Q12 4 7 4M13 10Q15 4 19 5M13 10Q19 8 20 13',
  bag: 'M5 8h14v12H5zM9 8V5h6v3M5 13h14',
  bowl: 'M3 11h18q0 8-6 9H9Q3 19 3 11M9 8q-1-2 0-4M14 8q-1-2 0-4',
  book: 'M12 7Q8 4 3 5v13q5-1 9 2 4-3 9-2V5q-5-1-9 2zM12 7v13',
  cap: 'M2 9l10-5 10 5-10 5zM6 11v5q6 4 12 0v-5M21 10v5',
  flask: 'M9 3h6M10 3v6L5 19q0 2 2 2h10q2 0 2-2L14 9V3M7.5 15h9',
  mask: 'M4 5q8 3 16 0 0 14-8 15Q4 19 4 5M8 10h2M14 10h2M9 14q3 3 6 0',
  music: 'M9 18V5l10-2v13M9 18a2.5 2.5 0 1 1-2.5-2.5M19 16a2.5 2.5 0 1 1-2.5-2.5M9 9l10-2',
  shell: 'M12 20Q3 16 4 10 8 3 12 4q4-1 8 6 1 6-8 10M12 20V5M12 20L7 6M12 20l5-14M9 21h6',
  wave: 'M2 9q4-5 7 0t7 0 6-2M2 15q4-5 7 0t7 0 6-2M2 20q4-4 7 0t7 0 6-2',
  scales: 'M12 4v16M8 20h8M5 7h14M5 7l-3 7h6zM19 7l-3 7h6z',
  shield: 'M12 3l8 3q0 11-8 15Q4 17 4 6zM8.5 12l2.5 2.5 5-5',
  heart: 'M12 20Q3 14 3 8.5 3 4 7.5 4 11 4 12 7q1-3 4.5-3Q21 4 21 8.5 21 14 12 20z',
  pulse: 'M2 12h5l2-6 4 13 3-9 1 2h5',
  coin: 'M12 3a9 9 0 1 0 .01 0M9 8l3 4 3-4M12 12v5M9 12h6M9 15h6',
  chart: 'M4 20h17M6 20v-6h3v6M11 20V9h3v11M16 20V4h3v16',
  cup: 'M5 9h12v7q0 4-6 4t-6-4zM17 11h3v4h-3M9 6q-1-2 0-3M13 6q-1-2 0-3',
  leaf: 'M5 20Q3 7 20 4q1 15-12 13M5 20Q8 12 14 9',
  bulb: 'M9 17Q5 14 5 10a7 7 0 0 1 14 0q0 4-4 7zM9.5 20h5',
  people: 'M9 5a3 3 0 1 0 .01 0M3 20q0-7 6-7t6 7M16 6a2.5 2.5 0 0 1 0 5M17 14q4 0 4 6',
  ticket: 'M3 7h18v3a2 2 0 0 0 0 4v3H3v-3a2 2 0 0 0 0-4zM14 7v10',
  museum: 'M3 9l9-5 9 5zM5 20h14M6 12v6M10 12v6M14 12v6M18 12v6',
}

const grounds = [
  ['#5ab8ff', '#1f7df0'],
  ['#ffb36b', '#f7744f'],
  ['#63d6b6', '#1b9f8f'],
  ['#ffd267', '#f2a02e'],
  ['#b79bff', '#7d62dd'],
  ['#ff9aa8', '#ea5674'],
]

export function icon(s: Sheet, name: string, place: number) {
  // Places count from 0 and the colours repeat after six: place 7 takes the second pair. A
  // negative or fractional place finds no pair, and the exclamation mark hides that from the type
  // checker.
  s.disc(150, 150, 146, s.fade(grounds[place % grounds.length]!, 0.6, 1))
  s.disc(104, 92, 120, s.glow('#ffffff', 0.35))
  // The grid of 24 scaled by 8 is 192 wide and runs from 54 to 246, centred on 150; its corners
  // lie about 136 from the centre, inside the radius of 146. An unknown name falls back to the
  // wave, so that entry must stay. Circles among the glyphs end .01 beside their start because SVG
  // drops an arc whose ends coincide.
  s.place(54, 54, 8, () => s.line(glyphs[name] ?? glyphs.wave!, '#ffffff', 1.7, 'stroke-linejoin="round"'))
}
