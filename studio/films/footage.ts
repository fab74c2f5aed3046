import { join } from 'node:path'
import sharp from 'sharp'
import { Sheet } from '../news/pictures/sheet.ts'
import { spread } from '../news/spread.ts'
import { loopSeconds, music } from './music.ts'
import { bayLayers, type Layer } from './panorama.ts'
import { ffmpeg, made } from './workshop.ts'

export const segmentSeconds = 2
const fps = 25

/** Drawings, and the filters that make a moving picture of them. */
interface Shot {
  drawings: string[]
  filters: string
}

const sizes: Record<string, [number, number]> = { wide: [854, 480], upright: [480, 854], square: [600, 600] }

/** Decodes a drawing once and repeats it. */
const held = (input: number, format: string) => `[${input}]format=${format},loop=-1:1,settb=1/${fps},setpts=N`

const layered = (ground: string, layers: Layer[]) =>
  layers.reduce(
    (below, { x, y }, i) =>
      `${below}[b${i}];${held(i + 1, 'yuva420p')}[l${i}];[b${i}][l${i}]overlay=x='${x}':y='${y}'`,
    ground,
  )

/** The camera floats into the scene and back, through specks of light that rise. */
async function floatOver(
  scene: string,
  seed: string,
  [width, height]: [number, number],
): Promise<Shot | undefined> {
  const { drawPicture } = await import('../news/pictures/pictures.ts')
  const drawing = drawPicture(scene, seed, width, height)
  if (!drawing) return
  const angle = `2*PI*in/${fps * loopSeconds}`
  const closer = `0.08*(1-cos(${angle}))`
  const across = `(0.5${spread(seed, 2) ? '+' : '-'}0.45*sin(${angle}))`
  const [left, right] = [`W*${closer}*${across}`, `W-W*${closer}*(1-${across})`]
  const [top, bottom] = [`H*${closer}*0.6`, `H-H*${closer}*0.4`]
  // Unlike a crop it moves by fractions of a pixel, and so doesn't tremble.
  const camera = `perspective=${[left, top, right, top, left, bottom, right, bottom].join(':')}:eval=frame`
  const light = { drawing: specks(seed, width, height), x: '0', y: `-H*t/${loopSeconds}` }
  return {
    drawings: [drawing, light.drawing],
    filters: layered(`${held(0, 'yuv420p')},${camera}`, [light]),
  }
}

/** Twice as high as the film, with both halves alike. */
function specks(seed: string, width: number, height: number) {
  const s = new Sheet(`specks ${seed}`, width / (2 * height))
  const glow = s.glow('#ffffff', 0.6)
  s.times(14, () => {
    const [x, y, radius] = [s.chance(0, s.width), s.chance(0, s.height / 2), s.chance(2, 6)]
    for (const half of [-1, 0, 1, 2]) s.disc(x, y + (half * s.height) / 2, radius, glow)
  })
  return s.svg(width, 2 * height)
}

function allAround(hour: string): Shot | undefined {
  const bay = bayLayers(hour, `2*PI*t/${loopSeconds}`)
  if (!bay) return
  return {
    drawings: [bay.ground, ...bay.layers.map(({ drawing }) => drawing)],
    filters: layered(held(0, 'yuv420p'), bay.layers),
  }
}

/** The folder with a scene's seamless `loop.mp4`, and with the same as `0.m2ts`, `1.m2ts` … for HLS. */
export async function footage(scene: string, seed: string, shape: string) {
  const size = sizes[shape]
  const shot = shape === 'round' ? allAround(seed) : size && (await floatOver(scene, seed, size))
  if (!shot) return
  const tune = await music(`${scene} ${seed}`)
  return made([shot, tune], async (folder) => {
    const names = shot.drawings.map((_, i) => `${i}.png`)
    await Promise.all(
      shot.drawings.map((svg, i) =>
        sharp(Buffer.from(svg)).png({ compressionLevel: 1 }).toFile(join(folder, names[i]!)),
      ),
    )
    await ffmpeg(
      folder,
      ...names.map((name) => `-i ${name}`),
      ['-i', join(tune, 'music.m4a'), '-filter_complex', shot.filters],
      // On a busy machine more threads only wait for each other.
      '-filter_complex_threads 1 -threads 2',
      `-t ${loopSeconds} -r ${fps} -c:a copy -c:v libx264 -preset ${size ? 'superfast' : 'ultrafast'} -crf 25`,
      `-bf 0 -g ${fps * segmentSeconds} -sc_threshold 0 -colorspace smpte170m loop.mp4`,
    )
    await ffmpeg(
      folder,
      `-i loop.mp4 -c copy -f hls -hls_time ${segmentSeconds} -hls_list_size 0`,
      '-hls_segment_filename %d.m2ts loop.m3u8',
    )
  })
}

/** The index first, then picture and sound by turns, from the first picture on. */
const forStreaming = '-c copy -ss 0 -copypriorss 0 -movflags +faststart film.mp4'

/** The folder with a film that repeats the footage for so long; `layout` is how ffmpeg is to write it. */
export function cut(source: string, seconds: number, layout = forStreaming) {
  return made([source, seconds, layout], (folder) =>
    ffmpeg(folder, ['-stream_loop', '-1', '-i', join(source, 'loop.mp4')], `-t ${seconds} ${layout}`),
  )
}
