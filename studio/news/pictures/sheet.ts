import { spread } from '../spread.ts'
import { lights, type Hour, type Light } from './light.ts'

/** Rounds the numbers of a path, so that pictures stay small. */
export function d(texts: TemplateStringsArray, ...numbers: number[]) {
  return texts.reduce((path, text, i) => path + Math.round(numbers[i - 1]! * 10) / 10 + text)
}

/** A picture in the making. Its shorter side is 300 units, so that things keep their size in every format. */
export class Sheet {
  readonly width: number
  readonly height: number
  readonly wide: boolean
  readonly #seed: string
  readonly #light?: Light
  #draws = 0
  #defs: string[] = []
  #shapes: string[] = []

  /** Where a light is given, whatever lies outdoors is painted in it. */
  constructor(seed: string, ratio: number, light?: Light) {
    this.#seed = seed
    this.#light = light
    this.wide = ratio >= 1
    this.width = this.wide ? Math.round(300 * ratio) : 300
    this.height = this.wide ? 300 : Math.round(300 / ratio)
  }

  /** The next number of this picture's own row of chances. */
  chance(from = 0, to = 1) {
    return from + (spread(`${this.#seed} ${this.#draws++}`, 10_000) / 10_000) * (to - from)
  }
  one<const T>(list: readonly T[]) {
    return list[Math.floor(this.chance(0, list.length))]!
  }
  /** The light of one of these hours, unless the picture has its own. */
  light(from: readonly Hour[]): Light {
    const drawn = this.one(from)
    return this.#light ?? lights[drawn]
  }
  times(count: number, draw: (place: number) => void) {
    for (let place = 0; place < count; place++) draw(place)
  }

  /** A fill that runs from top to bottom through the colours, or along `x2`, `y2`. */
  fade(colors: readonly string[], x2 = 0, y2 = 1) {
    const stops = colors.map((color, i) => stop(color, i / (colors.length - 1)))
    return this.#define(`linearGradient`, `x1="0" y1="0" x2="${x2}" y2="${y2}"`, stops)
  }
  /** A fill that shines in the middle and is gone at the edge. */
  glow(color: string, strength = 1) {
    return this.#define(`radialGradient`, '', [
      stop(color, 0, strength),
      stop(color, 0.35, strength * 0.45),
      stop(color, 1, 0),
    ])
  }
  #define(kind: string, attributes: string, stops: string[]) {
    const id = `f${this.#defs.length}`
    this.#defs.push(`<${kind} id="${id}" ${attributes}>${stops.join('')}</${kind}>`)
    return `url(#${id})`
  }

  add(...shapes: string[]) {
    this.#shapes.push(...shapes)
  }
  path(path: string, fill: string, more = '') {
    this.add(`<path d="${path}" fill="${fill}"${more && ` ${more}`}/>`)
  }
  line(path: string, stroke: string, width: number, more = '') {
    this.path(path, 'none', `stroke="${stroke}" stroke-width="${width}"${more && ` ${more}`}`)
  }
  box(x: number, y: number, width: number, height: number, fill: string, round = 0) {
    const size = d`x="${x}" y="${y}" width="${width}" height="${height}"`
    this.add(`<rect ${size} fill="${fill}"${round ? ` rx="${round}"` : ''}/>`)
  }
  disc(x: number, y: number, radius: number, fill: string, radiusY = radius) {
    if (radius === radiusY) this.add(`<circle ${d`cx="${x}" cy="${y}" r="${radius}"`} fill="${fill}"/>`)
    else this.add(`<ellipse ${d`cx="${x}" cy="${y}" rx="${radius}" ry="${radiusY}"`} fill="${fill}"/>`)
  }
  /** Draws something moved, sized and turned as a whole. */
  place(x: number, y: number, size: number, draw: () => void, turn = 0) {
    this.add(
      `<g transform="${d`translate(${x} ${y}) scale(${size} ${Math.abs(size)})`}${turn ? d` rotate(${turn})` : ''}">`,
    )
    draw()
    this.add('</g>')
  }

  svg(width: number, height: number) {
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ` +
      `viewBox="0 0 ${this.width} ${this.height}" preserveAspectRatio="xMidYMid slice" stroke-linecap="round">` +
      `<defs>${this.#defs.join('')}</defs>${this.#shapes.join('')}</svg>`
    )
  }
}

const stop = (color: string, at: number, strength = 1) =>
  `<stop offset="${Math.round(at * 100) / 100}" stop-color="${color}"${strength < 1 ? ` stop-opacity="${strength}"` : ''}/>`
