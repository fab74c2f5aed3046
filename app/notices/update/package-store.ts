import { fieldsFrom } from '../../core/server/fields.ts'
import { Files } from '../../phone/files.ts'
import { decideAppUpdate } from './versions.ts'

class AppUpdatePackageUnusable extends Error {}

const partialPath = 'support/updates/selvora-update.partial'
const packagePath = 'support/updates/selvora-update.apk'
const markerPath = 'support/updates/selvora-update.ready'

/** The one downloaded package, with a marker that tells what it is. It outlives the app's run. */
export const AppUpdatePackageStore = {
  /** Where a download goes. */
  partialPath,

  /** Makes the finished download the package, and answers its path. */
  async commit(address: string, version: string) {
    const url = address.trim()
    const { size } = await Files.read(partialPath)
    if (!url || !size) throw new AppUpdatePackageUnusable('The download is empty')
    // If the app ends in between, the old marker must not vouch for the new package.
    await Files.remove(markerPath)
    await Files.move(partialPath, packagePath)
    await Files.write(markerPath, JSON.stringify({ url, size, version: version.trim() }))
    return packagePath
  },

  /** The path of this release's package, if all of it is there. Releases may share one address. */
  async findReady(address: string, version: string) {
    const marker = await readMarker()
    if (!marker?.url || marker.url !== address.trim() || marker.version !== version.trim()) return undefined
    if (marker.size <= 0 || !(await Files.exists(packagePath))) return undefined
    return (await Files.read(packagePath)).size === marker.size ? packagePath : undefined
  },

  async discardReady() {
    for (const path of [packagePath, partialPath, markerPath]) await Files.remove(path)
  },

  async discardIfInstalled(build: string, version: string) {
    const marker = await readMarker()
    if (marker && decideAppUpdate(build, version, marker.version) === 'current')
      await AppUpdatePackageStore.discardReady()
  },
}

async function readMarker() {
  if (!(await Files.exists(markerPath))) return undefined
  const { url, size, version } = fieldsFrom(await (await Files.read(markerPath)).text())
  if (typeof url !== 'string' || typeof size !== 'number' || !Number.isInteger(size)) return undefined
  return { url, size, version: typeof version === 'string' ? version : '' }
}
