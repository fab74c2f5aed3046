/*
 * Holds the three icons of the search page, each a single stroked path that `draw` passes to
 * `line`. None sets a density, so the renderer's default of 3 makes them 72 pixels wide.
 */
import { back, line } from '../icons/lines.ts'
import type { Pictures } from './picture.ts'

const icon = { width: 24, height: 24 }
const folder = 'assets/images/home_search'
/**
 * The handle comes first, then a circle of radius 7.75 around 10.75, 10.75, made of two half arcs.
 */
const lens = 'M16.5 16.5L21 21M18.5 10.75a7.75 7.75 0 1 1-15.5 0a7.75 7.75 0 0 1 15.5 0Z'
const bin =
  'M3.5 6H20.5M9 6V3H15V6M5.5 6V19A2 2 0 0 0 7.5 21H16.5A2 2 0 0 0 18.5 19V6M10 10.5V16.5M14 10.5V16.5'

export const searchPictures: Pictures = {
  [`${folder}/nav_back.png`]: { ...icon, draw: () => line(back, '#1D2129', 2) },
  [`${folder}/input_search.png`]: { ...icon, draw: () => line(lens, '#86909C', 2) },
  [`${folder}/history_clear.png`]: { ...icon, draw: () => line(bin, '#86909C') },
}
