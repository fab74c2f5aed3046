import { Files } from '../../phone/files.ts'
import type { ApplicationPictures } from './receipt.ts'

const folder = 'documents/selvora_apply'
const names = ['avatarPath', 'licensePath', 'authorizationPath'] as const

const isKept = (path: string) => path.startsWith(`${folder}/`)

/** Copies the pictures that would go with their page to where they last: all of them, or none. */
export async function keepPictures(pictures: ApplicationPictures) {
  const kept: ApplicationPictures = {}
  try {
    for (const name of names) {
      const path = (kept[name] = pictures[name])
      if (!path || isKept(path)) continue
      const copy = (kept[name] = `${folder}/${crypto.randomUUID()}.${path.split('.').at(-1)}`)
      await Files.write(copy, await Files.read(path))
    }
    return kept
  } catch (error) {
    await dropPictures(kept, pictures)
    throw error
  }
}

/** Removes the copies that `dropped` names and `staying` doesn't. Never fails. */
export async function dropPictures(dropped: ApplicationPictures, staying: ApplicationPictures) {
  for (const name of names) {
    const path = dropped[name]
    if (path && isKept(path) && path !== staying[name]) await Files.remove(path).catch(console.warn)
  }
}
