import { mist, sun } from '../palette.ts'

/**
 * The product mark, 200 × 200: a wave that makes a T, and the rings that it sends out of the well.
 */
export function mark(wave = '#fff', near = sun, far = mist) {
  return `
    <path d="M21 80C37 40 72 32 101 50C130 68 153 65 180 35C176 79 148 98 118 86Q112 84 112 92V107A11.5 11.5 0 0 1 89 107V85Q89 74 79 70C58 62 36 66 21 80Z" fill="${wave}"/>
    <g fill="none" stroke-linecap="round" stroke-width="13">
      <path d="M62 112A38 38 0 0 0 139 112" stroke="${near}"/>
      <path d="M35 114A65.5 65.5 0 0 0 166 114" stroke="${far}"/>
    </g>`
}

/** The launch icon's field; the mark keeps inside the circle that phones may cut out. */
export function tile(corner: number, scale: number) {
  const rest = (200 - 200 * scale) / 2
  return `
    <defs><linearGradient id="tile" x2="0" y2="1"><stop stop-color="#55B4FF"/><stop offset="1" stop-color="#1A6BF2"/></linearGradient></defs>
    <rect width="200" height="200" rx="${corner}" fill="url(#tile)"/>
    <g transform="translate(${rest} ${rest}) scale(${scale})">${mark()}</g>`
}
