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
