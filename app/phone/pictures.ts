import { isApiAddress, reachable } from './network.ts'

/** Where the page finds a picture that a record names: on the web, at the API server or among the assets. */
export function pictureAddress(source: string) {
  const isAsset = /^\/?assets\//.test(source) || !/^(https?:\/)?\//i.test(source)
  return isAsset ? source.replace(/^(?!\/)/, '/') : reachable(source)
}

/** The picture, decoded. A canvas can read its pixels, unless it comes from another server than the API's. */
export async function readablePicture(source: string) {
  const picture = awaitedPicture(pictureAddress(source), isApiAddress(source) ? 'anonymous' : null)
  await picture.decode()
  return picture
}

/** A picture that loads off the screen while somebody waits. Unasked, browsers load only ten of those at a time. */
export const awaitedPicture = (src: string, crossOrigin: string | null = null) =>
  Object.assign(new Image(), { fetchPriority: 'high', crossOrigin, src })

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
