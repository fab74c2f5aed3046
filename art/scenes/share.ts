import { place } from '../geometry.ts'
import { mark } from '../motifs/mark.ts'
import { palmTree } from '../motifs/palm.ts'
import { glints, swell } from '../motifs/sea.ts'
import { boat, house, lighthouse } from '../motifs/shore.ts'
import { cloud, gradient, gull, sunlight } from '../motifs/sky.ts'
import { coral, deep, lagoon, palm, palmDeep, primary, sand, sky, sun } from '../palette.ts'

/** 120 × 120: beside a shared link that has no picture of its own. */
export const shareCover = () => `
  <defs>${gradient('air', [0, '#55B4FF'], [0.8, primary])}</defs><rect width="120" height="120" fill="url(#air)"/>
  ${swell(98, '#155FDC', { rise: 3.5, length: 100, shift: 10, width: 120 })}${swell(109, deep, { rise: 3, length: 110, shift: 60, width: 120 })}
  ${place(20, 10, mark(), { scale: 0.4 })}`

/** 320 × 220, on such a link's poster: the lighthouse sends the morning's news across the bay. */
export const sharePoster = () => `
  <defs>
    ${gradient('air', [0, '#4FA9FA'], [0.38, '#A6DAFF'], [0.64, '#FFF1D4'])}
    ${gradient('bay', [0, '#8FD2FF'], [0.5, lagoon])}
  </defs>
  <rect width="320" height="220" fill="url(#air)"/>
  ${sunlight(92, 126, 30, sun, '#fff')}
  ${cloud(52, 44, 0.62, '#fff', 0.85)}${cloud(166, 92, 0.4, '#fff', 0.75)}
  ${gull(132, 42, 0.7)}${gull(154, 30, 0.5)}
  <rect y="142" width="320" height="78" fill="url(#bay)"/>
  ${glints(86, 147, 50, 24, 9, '#FFF1CC')}
  <path d="M168 166C196 148 250 142 330 146V170Z" fill="${sand}"/>
  <path d="M190 156C206 132 250 124 276 132C296 122 314 126 330 132V158Z" fill="${palm}"/>
  ${place(240, 142, lighthouse(), { scale: 0.56 })}
  ${place(300, 140, palmTree({ height: 42, crown: 21, lean: 7 }))}${house(274, 148, coral, 0.62)}
  <path d="M186 158C216 140 270 146 330 150V160Z" fill="${palmDeep}"/>
  ${swell(168, sky, { rise: 2.5, length: 120, shift: 70 })}
  ${boat(140, 170, 0.6)}
  ${swell(182, lagoon, { rise: 4, length: 170, shift: 20 })}${swell(196, primary, { rise: 5, length: 200, shift: 110 })}${swell(211, deep, { rise: 4, length: 230, shift: 30 })}`
