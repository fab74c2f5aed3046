import { FilesInCache, leaveCache } from './files-in-cache.ts'
import { FilesInFolders } from './files-in-folders.ts'

/** Whether a text names one of the app's own files, which all lie in these three folders. */
export const isLocalFile = (source: string) => /^(temp|documents|support)\//.test(source)

let folders: Promise<typeof FilesInFolders> | undefined

/** Fails where the browser writes no folders: in Safari before version 26, and in many a private window. */
async function findFolders() {
  await navigator.storage.getDirectory()
  if (!('createWritable' in FileSystemFileHandle.prototype)) throw new Error('Folders are only read here')
  await leaveCache().catch((error) => console.warn(error))
  return FilesInFolders
}

async function files() {
  try {
    return await (folders ??= findFolders())
  } catch {
    // Asked again each time: a passing fault must not hide what lies in the folders.
    folders = undefined
    return FilesInCache
  }
}

/** The app's own files, by paths such as "support/splash_welcome/1.img". */
export const Files: typeof FilesInFolders = {
  read: async (path) => (await files()).read(path),

  /** Replaces the file as a whole: whoever reads sees the old content or the new one. */
  write: async (path, content) => (await files()).write(path, content),

  /** Takes the place of a file that is there. */
  move: async (from, to) => (await files()).move(from, to),

  exists: async (path) => (await files()).exists(path),

  /** Removes a file or a folder with all that it holds; nothing happens when it isn't there. */
  remove: async (path) => (await files()).remove(path),

  /** The paths of the files in a folder. */
  list: async (path) => (await files()).list(path),
}
