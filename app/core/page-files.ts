import { when } from 'mobx'
import { Files } from '../phone/files.ts'
import { temporaryPath } from '../phone/temporary-files.ts'
import type { Layer } from './navigator/layer.ts'
import { QvNavigator } from './navigator/navigator.ts'

/** The page that the user is on, also beneath a sheet. */
export const currentPage = () => QvNavigator.pages.at(-1)!

/** Writes a temporary file that is removed once its page has gone: what must last longer is copied before. */
export async function writePageFile(page: Layer, kind: string, ending: string, content: Blob) {
  const path = temporaryPath(kind, ending)
  try {
    await Files.write(path, content)
  } finally {
    when(() => !QvNavigator.layers.includes(page))
      .then(() => Files.remove(path))
      .catch(() => {})
  }
  return path
}
