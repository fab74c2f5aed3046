import { Files } from './files.ts'

const folder = 'temp'
/** Held by every window of the app that has temporary files, until it closes. */
const inUse = 'temporary files'

let newest = 0

/** A path for a new temporary file that no other has. */
export function temporaryPath(kind: string, ending: string) {
  if (!newest) void navigator.locks?.request(inUse, { mode: 'shared' }, () => new Promise(() => {}))
  newest = Math.max(newest + 1, Date.now() * 1000)
  return `${folder}/${kind}_${newest}.${ending}`
}

/** Removes what earlier runs have left, unless another window may still need it. */
export async function removeLeftovers() {
  await navigator.locks?.request(inUse, { ifAvailable: true }, async (alone) => {
    if (!alone) return
    for (const path of await Files.list(folder)) {
      const { lastModified } = await Files.read(path)
      if (lastModified < performance.timeOrigin) await Files.remove(path)
    }
  })
}
