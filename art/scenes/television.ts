import { place } from '../geometry.ts'
import { monkeyHead } from '../motifs/monkey.ts'
import { mark } from '../motifs/mark.ts'
import { limb } from '../motifs/limb.ts'
import { swell } from '../motifs/sea.ts'
import { cloud, gradient, sunlight } from '../motifs/sky.ts'
import { coral, deep, fur, ink, lagoon, primary, sky, sun } from '../palette.ts'

/** 375 × 211: the dark water behind a picture that is still on its way. */
export const playerBackdrop = () => `
  <defs>${gradient('air', [0, '#0A1E44'], [1, '#123F86'])}</defs><rect width="375" height="211" fill="url(#air)"/>
  <g fill="#fff" opacity=".03"><circle cx="187" cy="130" r="60"/><circle cx="187" cy="130" r="110"/><circle cx="187" cy="130" r="170"/></g>
  ${swell(150, '#15478F', { rise: 7, length: 230, shift: 20 })}${swell(170, '#12397A', { rise: 6, length: 200, shift: 110 })}${swell(190, '#0E2C62', { rise: 5, length: 250, shift: 60 })}`

/** 375 × 211: stands in for a programme that may not be shown here; a quiet sea and a drawn curtain. */
export const notShown = () => `
  <defs>${gradient('air', [0, '#B9DFFE'], [1, '#E6F5FF'])}</defs><rect width="375" height="211" fill="url(#air)"/>
  ${cloud(70, 46, 0.8, '#fff', 0.9)}${cloud(312, 62, 0.7, '#fff', 0.8)}
  ${swell(158, '#9AD0FE', { rise: 6, length: 220, shift: 10 })}
  <path d="M158 34L176 52M216 34L198 52" stroke="${ink}" stroke-width="4" stroke-linecap="round"/>
  <rect x="122" y="50" width="130" height="96" rx="16" fill="${sun}"/><rect x="132" y="60" width="110" height="76" rx="9" fill="${deep}"/>
  <path d="M132 96H242V127A9 9 0 0 1 233 136H141A9 9 0 0 1 132 127Z" fill="#0E3F9E"/>
  ${place(187, 106, monkeyHead('calm'), { scale: 0.5 })}
  <path d="M140 146L134 160M234 146L240 160" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>
  <g transform="translate(232 116)"><circle r="19" fill="#fff"/><circle r="15.5" fill="${coral}"/><rect x="-8.5" y="-2.3" width="17" height="4.6" rx="2.3" fill="#fff"/></g>
  ${swell(172, '#6FBDFB', { rise: 5, length: 190, shift: 90 })}${swell(190, '#4CA6FB', { rise: 4, length: 240, shift: 30 })}`

/** 375 × 211: any live picture that has no still of its own. */
export const liveCover = () => `
  <defs>${gradient('air', [0, primary], [0.7, '#8ACDFF'])}</defs><rect width="375" height="211" fill="url(#air)"/>
  ${sunlight(322, 122, 22, sun, '#fff')}${cloud(80, 50, 0.8, '#fff', 0.8)}
  ${swell(130, lagoon, { rise: 5, length: 220, shift: 10 })}${swell(156, primary, { rise: 6, length: 200, shift: 90 })}${swell(184, deep, { rise: 5, length: 240, shift: 30 })}
  ${place(141, 22, mark(), { scale: 0.46 })}`

/** 120 × 120: somebody without a picture of their own. */
export const guest = () => `
  <defs>${gradient('air', [0, '#DDF0FF'], [1, '#A5D7FF'])}</defs><rect width="120" height="120" fill="url(#air)"/>
  <path d="M0 96Q30 86 60 94T120 92V120H0Z" fill="${sky}"/>${limb('M60 104V120', 46, fur)}
  ${place(60, 62, monkeyHead(), { scale: 0.88 })}`
