import { readablePicture } from '../../phone/pictures.ts'

interface Bounds {
  left: number
  top: number
  right: number
  bottom: number
}

export interface LogoArtwork {
  source: string
  width: number
  /** Where the logo is; its margins are transparent. Nothing when all of it is. */
  bounds?: Bounds
}

/** Each logo is measured once in a run of the app. */
const measured = new Map<string, Promise<LogoArtwork>>()

export function measureLogo(source: string): Promise<LogoArtwork> {
  const known = measured.get(source)
  if (known) return known
  const found = measure(source)
  measured.set(source, found)
  found.catch(() => measured.delete(source))
  return found
}

/** No logo is drawn wider than this many pixels of the screen. */
export const widestLogo = 700

async function measure(source: string): Promise<LogoArtwork> {
  const picture = await readablePicture(source)
  const scale = Math.min(1, widestLogo / picture.naturalWidth)
  const width = Math.round(picture.naturalWidth * scale)
  const height = Math.round(picture.naturalHeight * scale)
  const whole = { left: 0, top: 0, right: width, bottom: height }
  try {
    const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!
    context.drawImage(picture, 0, 0, width, height)
    const { data } = context.getImageData(0, 0, width, height)
    return { source, width, bounds: homeLogoOpaqueBounds(data, width, height) }
  } catch {
    // The pixels of another server's picture can't be read.
    return { source, width, bounds: whole }
  }
}

/** The smallest box around all pixels that can be seen. */
function homeLogoOpaqueBounds(rgba: ArrayLike<number>, width: number, height: number) {
  const bounds = { left: width, top: height, right: 0, bottom: 0 }
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((rgba[(y * width + x) * 4 + 3] ?? 0) <= 16) continue
      bounds.left = Math.min(bounds.left, x)
      bounds.top = Math.min(bounds.top, y)
      bounds.right = Math.max(bounds.right, x + 1)
      bounds.bottom = y + 1
    }
  }
  return bounds.right ? bounds : undefined
}
