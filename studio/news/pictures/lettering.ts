import { paint } from './paint.ts'
import { d, type Sheet } from './sheet.ts'

const font = `font-family="'PingFang SC','Noto Sans SC','Noto Sans CJK SC','Source Han Sans SC',system-ui,sans-serif" font-weight="800"`

const escape = (text: string) => text.replace(/[&<>]/g, (char) => `&#${char.charCodeAt(0)};`)

const words = (text: string, x: number, y: number, size: number, fill: string, more = '') =>
  `<text ${d`x="${x}" y="${y}" font-size="${size}"`} fill="${fill}" ${font}${more}>${escape(text)}</text>`

/** A channel's name drawn large and white, with a wave under it. Around it the picture is clear. */
export function wordmark(s: Sheet, text: string) {
  const size = s.height * 0.56
  const x = s.height * 0.2
  const wave = (text.length * (size + 6)) / 4
  s.path(
    d`M${x} ${s.height * 0.8}q${wave / 2} -34 ${wave} 0t${wave} 0 ${wave} 0 ${wave} 0`,
    'none',
    `stroke="${paint.sun}" stroke-width="15"`,
  )
  s.add(words(text, x, s.height * 0.6, size, '#ffffff', ' letter-spacing="6"'))
}

/** Plates lie side by side: each scene has a colour of its own. */
const tints: Record<string, string> = {
  ship: '#1268f9',
  forest: '#0f8a63',
  clinic: '#c2407c',
  school: '#e0682f',
}

/** The plate of a report collection: its name on a colour, its scene beside it. */
export function plate(s: Sheet, text: string, scene: string, drawScene: () => void) {
  const { width: w, height: h } = s
  const tint = tints[scene] ?? '#6a4fc9'
  s.place(w * 0.26, 0, 1, drawScene)
  s.box(0, 0, w, h, s.fade([tint, tint, `${tint}b0`, `${tint}00`], 0.9, 0))
  s.add(words(text, h * 0.18, h * 0.5, h * 0.24, '#ffffff'))
  s.add(words('报道集', h * 0.18, h * 0.79, h * 0.16, '#ffffffcc'))
}

/** An advertisement: its scene with the slogan on it, one line for each half of the sentence. */
export function poster(s: Sheet, text: string, drawScene: () => void) {
  const { width: w, height: h } = s
  const lines = text.split('，')
  s.place(s.wide ? w * 0.2 : 0, 0, 1, drawScene)
  if (s.wide) s.box(0, 0, w, h, s.fade(['#0b2a66', '#0b2a66', '#0b2a6699', '#0b2a6600'], 0.85, 0))
  else s.box(0, 0, w, h * 0.5, s.fade(['#0b2a66aa', '#0b2a6600']))
  const size = s.wide ? h * 0.2 : w * 0.115
  const top = s.wide ? h * 0.5 - size * 0.65 * (lines.length - 1) + size * 0.36 : h * 0.17
  lines.forEach((line, i) =>
    s.add(words(line, s.wide ? h * 0.16 : w * 0.09, top + size * 1.34 * i, size, '#ffffff')),
  )
}

/**
 * The cover of a film or a topic: its scene, with the title at the foot in as many lines as it takes.
 * A `centred` title stays whole where a page crops the sides.
 */
export function cover(s: Sheet, text: string, drawScene: () => void, centred = false) {
  const { width: w, height: h } = s
  const size = s.wide ? h * 0.18 : w * 0.108
  const count = Math.ceil((text.length * size) / (w * 0.86))
  const lines = text.match(new RegExp(`.{1,${Math.ceil(text.length / count)}}[，。？！：、]?`, 'g')) ?? []
  const [x, anchor] = centred ? [w / 2, ' text-anchor="middle"'] : [w * 0.07, '']
  drawScene()
  s.box(0, h * 0.4, w, h * 0.6, s.fade(['#0a1f4400', '#0a1f44e6']))
  lines.forEach((line, i) =>
    s.add(words(line, x, h - size * (0.9 + 1.36 * (lines.length - 1 - i)), size, '#ffffff', anchor)),
  )
}
