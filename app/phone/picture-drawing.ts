import type { Size } from './pictures.ts'

export interface Rect extends Size {
  left: number
  top: number
}

/** The size itself, or the same shape with this as its longer side. */
function sizeWithin({ width, height }: Size, longest: number): Size {
  const scale = Math.min(1, longest / Math.max(width, height))
  const scaled = (side: number) => Math.max(1, Math.round(side * scale))
  return { width: scaled(width), height: scaled(height) }
}

interface Drawing {
  /** No side of the new picture is longer. */
  longest: number
  /** What to draw of a picture of that size; otherwise all of it. */
  part?: (whole: Size) => Rect
  /** Makes it a JPEG; otherwise it is a PNG. */
  quality?: number
}

/** Draws a picture anew, upright as its camera meant it. Fails when it isn't one. */
export async function redrawPicture(source: Blob, { longest, part, quality }: Drawing) {
  const bitmap = await createImageBitmap(source)
  try {
    const whole: Size = { width: bitmap.width, height: bitmap.height }
    const { left, top, width, height } = part?.(whole) ?? { left: 0, top: 0, ...whole }
    const size = sizeWithin({ width: Math.round(width), height: Math.round(height) }, longest)
    const canvas = new OffscreenCanvas(size.width, size.height)
    const context = canvas.getContext('2d')!
    // What is transparent would turn black in a JPEG.
    context.fillStyle = quality ? '#fff' : 'transparent'
    context.fillRect(0, 0, size.width, size.height)
    context.imageSmoothingQuality = 'high'
    context.drawImage(bitmap, left, top, width, height, 0, 0, size.width, size.height)
    const picture = await canvas.convertToBlob({ type: quality ? 'image/jpeg' : 'image/png', quality })
    return { picture, size, whole }
  } finally {
    bitmap.close()
  }
}
