/*
 * Holds the pictures for sharing as bare SVG elements, so whatever shows them must supply the svg
 * element and its box. The glyphs are built once, when the module loads, while posterWave builds
 * its string on each call. Outlined signs go through line and get its round ends; the filled ones
 * write their own markup, where a later shape covers an earlier one. The record accepts any string
 * as a key, so the compiler does not catch a misspelt one. In posterWave the three bands all reach
 * down to 72, and the darkest is drawn last, at the front.
 */
import { coral, deep, lagoon, palm, primary, sun } from '../palette.ts'
import { line } from './lines.ts'

/**
 * Used by the close cross and the link. The save arrow is drawn by line as well but takes primary,
 * so a change here does not reach it.
 */
const grey = '#4E5969'

/** The share sheet's signs, each in a box of 24. */
export const shareGlyphs: Record<string, string> = {
  share_close: line('M5 5L19 19M19 5L5 19', grey, 2),
  share_copy_link: line(
    'M10 14L14 10M8.5 11L6 13.5A3.54 3.54 0 0 0 11 18.5L13 16.5M11 7.5L13 5.5A3.54 3.54 0 0 1 18 10.5L15.5 13',
    grey,
    1.8,
  ),
  share_wechat: `<path d="M6 4H18A3.5 3.5 0 0 1 21.5 7.5V14A3.5 3.5 0 0 1 18 17.5H11.5L7 21V17.5H6A3.5 3.5 0 0 1 2.5 14V7.5A3.5 3.5 0 0 1 6 4Z" fill="${palm}"/><path d="M7 9H17M7 12.8H13" stroke="#fff" stroke-width="1.9" stroke-linecap="round"/>`,
  share_moments: `<rect x="3" y="5" width="13" height="13" rx="3" fill="${sun}" transform="rotate(-9 9.5 11.5)"/><rect x="8" y="7" width="13" height="13" rx="3" fill="${primary}" stroke="#fff" stroke-width="1.2"/><circle cx="12" cy="11" r="1.5" fill="#fff"/><path d="M9.5 18L13 14.5L15 16L17 13.5L19.5 17.5" fill="none" stroke="#fff" stroke-width="1.5" stroke-linejoin="round" stroke-linecap="round"/>`,
  share_qq: `<path d="M12 3.5C7 3.5 3 7 3 11.3C3 14 4.5 16.3 6.9 17.7L6.5 20.8L10 19A11 11 0 0 0 12 19.2C17 19.2 21 15.7 21 11.3S17 3.5 12 3.5Z" fill="${lagoon}"/><path d="M8.5 12.5Q12 16 15.5 12.5" fill="none" stroke="#fff" stroke-width="1.8" stroke-linecap="round"/><circle cx="9" cy="9.3" r="1.3" fill="#fff"/><circle cx="15" cy="9.3" r="1.3" fill="#fff"/>`,
  share_weibo: `<path d="M4 10H7.5L15 5.5V18.5L7.5 14H4A1.5 1.5 0 0 1 2.5 12.5V11.5A1.5 1.5 0 0 1 4 10Z" fill="${coral}"/><path d="M5.5 14.5H8L9 18.5H6.8Z" fill="${deep}"/><path d="M17.5 9A4 4 0 0 1 17.5 15M19.5 6.5A7.5 7.5 0 0 1 19.5 17.5" fill="none" stroke="${sun}" stroke-width="1.8" stroke-linecap="round"/>`,
  share_poster: `<rect x="4.5" y="3" width="15" height="18" rx="2.5" fill="${primary}"/><rect x="7" y="5.5" width="10" height="7" rx="1.2" fill="#fff"/><path d="M7.5 12L10.5 8.8L12.5 10.7L14 9.5L16.5 12Z" fill="${sun}"/><path d="M7.5 15.5H12M7.5 18H10.5" stroke="#fff" stroke-width="1.5" stroke-linecap="round"/><rect x="13.8" y="14.8" width="3.6" height="3.6" rx=".8" fill="#fff"/>`,
  share_loading: `<circle cx="12" cy="12" r="8.5" fill="none" stroke="#D6E6FB" stroke-width="2.6"/><path d="M12 3.5A8.5 8.5 0 0 1 20.5 12" fill="none" stroke="${primary}" stroke-width="2.6" stroke-linecap="round"/>`,
  share_save_image: line(
    'M12 3.5V14.5M7.5 10.5L12 15L16.5 10.5M4 16V18.5A2 2 0 0 0 6 20.5H18A2 2 0 0 0 20 18.5V16',
    primary,
    2.2,
  ),
}

/** 320 × 72: the shore under a shared poster. */
export const posterWave = () =>
  `<path d="M0 22C54 2 96 4 152 18S262 36 320 12V72H0Z" fill="#E6F2FF"/><path d="M0 38C60 22 110 30 168 38S276 46 320 30V72H0Z" fill="#D3E8FF"/><path d="M0 56C70 44 130 56 190 58S286 58 320 50V72H0Z" fill="#BFDEFF"/>`
