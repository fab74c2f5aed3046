/*
 * Holds two icons whose names end in `.svg`, so the renderer writes their markup out as it is
 * instead of photographing it.
 */
import { line } from '../icons/lines.ts'
import { primary } from '../palette.ts'
import type { Pictures } from './picture.ts'

const icon = (drawing: string) => ({ width: 24, height: 24, draw: () => drawing })

/**
 * Three rows of three: 5 wide and 2.5 apart, the last ending at 22, which leaves a margin of 2 on
 * both sides.
 */
const squares = [2, 9.5, 17].flatMap((y) =>
  [2, 9.5, 17].map((x) => `<rect x="${x}" y="${y}" width="5" height="5" rx="1.4"/>`),
)

export const servicePictures: Pictures = {
  'assets/service/icons/chevron_right.svg': icon(line('M8.5 4.5L16 12L8.5 19.5', '#A9B1BD', 2.4)),
  'assets/service/icons/apps.svg': icon(`<g fill="${primary}">${squares.join('')}</g>`),
}
