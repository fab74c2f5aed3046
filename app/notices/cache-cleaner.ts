import { HomeVideoBlockCache } from '../media/home-video-block-cache.ts'
import { Files } from '../phone/files.ts'
import { PictureCache } from '../phone/picture-cache.ts'
import { formatDownloadSize } from './download-size.ts'

/** What can be fetched again: kept pictures, blocks of films, files of live rooms. Never the app's own files. */
export const AppCacheCleaner = {
  async measureBytes() {
    const files = (await liveRoomFiles()).map(sizeOf)
    const sizes = await Promise.all([PictureCache.measure(), HomeVideoBlockCache.measure(), ...files])
    return sizes.reduce((sum, size) => sum + size, 0)
  },

  async clear() {
    await PictureCache.clear()
    await HomeVideoBlockCache.clear()
    // One that is in use stays.
    await Promise.allSettled((await liveRoomFiles()).map(Files.remove))
  },

  formatBytes: formatDownloadSize,
}

const liveRoomFiles = async () =>
  (await Files.list('temp')).filter((path) => path.startsWith('temp/live-room-'))

const sizeOf = (path: string) =>
  Files.read(path).then(
    ({ size }) => size,
    () => 0,
  )
