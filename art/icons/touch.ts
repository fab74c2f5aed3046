import { coral, sun } from '../palette.ts'

/** 88 × 32: the name plate of the international channel, for blue headers. */
export const touchPlate = () => `
  <g font-family="Noto Sans CJK SC, sans-serif" font-weight="900" fill="#fff" transform="skewX(-8) translate(4 0)">
    <text x="2" y="14.5" font-size="14.6" textLength="70" lengthAdjust="spacingAndGlyphs">SELVORA</text>
    <text x="2" y="28" font-size="12" textLength="44" lengthAdjust="spacingAndGlyphs">TOUCH</text>
  </g>
  <path d="M51 25.5Q56 19.5 62 22.5T75 18" fill="none" stroke="${sun}" stroke-width="3" stroke-linecap="round"/><circle cx="80" cy="16.5" r="2.6" fill="${coral}"/>`
