import { FilesInFolders, type FileContent } from './files-in-folders.ts'

const name = 'files'
const writtenAt = 'x-written'

const open = () => caches.open(name)
const keyOf = (path: string) => `/${encodeURIComponent(path)}`
const allPaths = async () =>
  (await (await open()).keys()).map(({ url }) => decodeURIComponent(new URL(url).pathname.slice(1)))

/** The app's files in the browser's cache, where it can't write any in folders. */
export const FilesInCache = {
  async read(path: string) {
    const kept = await (await open()).match(keyOf(path))
    if (!kept) throw new DOMException(path, 'NotFoundError')
    const content = await kept.blob()
    const lastModified = Number(kept.headers.get(writtenAt))
    return new File([content], path.replace(/.*\//, ''), { type: content.type, lastModified })
  },

  async write(path: string, content: FileContent) {
    const headers = { [writtenAt]: String(Date.now()) }
    await (await open()).put(keyOf(path), new Response(content as BodyInit, { headers }))
  },

  async move(from: string, to: string) {
    await FilesInCache.write(to, await FilesInCache.read(from))
    await FilesInCache.remove(from)
  },

  exists: async (path: string) => (await allPaths()).includes(path),

  async remove(path: string) {
    const cache = await open()
    for (const each of await allPaths())
      if (`${each}/`.startsWith(`${path}/`)) await cache.delete(keyOf(each))
  },

  list: async (path: string) => (await allPaths()).filter((each) => each.replace(/\/[^/]*$/, '') === path),
}

/** Moves all to folders: the browser has learnt to write them with an update. */
export async function leaveCache() {
  if (!(await caches.has(name))) return
  // Another window may be at it.
  await navigator.locks.request(name, async () => {
    for (const path of await allPaths()) {
      await FilesInFolders.write(path, await FilesInCache.read(path))
      await FilesInCache.remove(path)
    }
    await caches.delete(name)
  })
}
