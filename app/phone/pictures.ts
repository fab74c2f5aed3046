import { reachable } from './network.ts'

/** Where the page finds a picture that a record names: on the web, at the API server or among the assets. */
export function pictureAddress(source: string) {
  const isAsset = /^\/?assets\//.test(source) || !/^(https?:\/)?\//i.test(source)
  return isAsset ? source.replace(/^(?!\/)/, '/') : reachable(source)
}

export interface Size {
  width: number
  height: number
}

/** The size in which a picture shows; fails when it isn't one. */
export async function pictureSize(picture: Blob): Promise<Size> {
  const bitmap = await createImageBitmap(picture)
  const { width, height } = bitmap
  bitmap.close()
  return { width, height }
}

/** The picture drawn anew at another size, as PNG. */
export async function resizePicture(picture: Blob, { width, height }: Size): Promise<Blob> {
  const bitmap = await createImageBitmap(picture, {
    resizeWidth: width,
    resizeHeight: height,
    resizeQuality: 'high',
  })
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0)
  bitmap.close()
  return canvas.convertToBlob({ type: 'image/png' })
}

/** The first frame of a video as JPEG, no wider than asked. */
export async function firstFrame(video: Blob, quality: number, maxWidth = Infinity): Promise<Blob> {
  const player = document.createElement('video')
  player.muted = true
  player.preload = 'auto'
  player.src = URL.createObjectURL(video)
  try {
    await new Promise((done, fail) => {
      player.onloadeddata = done
      player.onerror = () => fail(player.error)
    })
    const scale = Math.min(1, maxWidth / player.videoWidth)
    const canvas = new OffscreenCanvas(player.videoWidth * scale, player.videoHeight * scale)
    canvas.getContext('2d')?.drawImage(player, 0, 0, canvas.width, canvas.height)
    return await canvas.convertToBlob({ type: 'image/jpeg', quality })
  } finally {
    URL.revokeObjectURL(player.src)
    player.removeAttribute('src')
  }
}
