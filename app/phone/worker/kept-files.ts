import type { Build, BuildFile } from './messages.ts'
import { openPages, worker, type FetchEvent } from './scope.ts'

/** Written in by the build. */
declare const BUILD: Build
export const build = BUILD

/** From this size on a file is a player's library or the like, which a metered line gets only on its first use. */
const heavy = 150_000
/** So many files come between two looks at whether the user still rests. */
const portion = 4

const files = new Map(build.files.map((file) => [file.path, file]))
const filesAt = (paths: string[]) => paths.flatMap((path) => files.get(path) ?? [])
/** All builds share one store: what a new one leaves unchanged isn't fetched again. */
const cacheName = 'app'
const keyOf = ({ path, revision }: BuildFile) => location.origin + (revision ? `${path}?${revision}` : path)
export const pageKey = `${location.origin}/?${build.entry}`

export const findKept = (key: string) =>
  caches.match(key, { cacheName, ignoreVary: true }).catch(() => undefined)
export const store = async (key: string, answer: Response) => (await caches.open(cacheName)).put(key, answer)

/** Remembered from one portion to the next: listing the store costs far more than fetching a portion. */
let missing: BuildFile[] = []

let nextComes = false

/** The code and the artwork on the device. */
export const KeptFiles = {
  /** Nothing for a path that isn't the app's own. Code may also be that of an earlier build. */
  answer(path: string, event: FetchEvent) {
    const file = files.get(path)
    if (!file && !path.startsWith('/code/')) return undefined
    const key = keyOf(file ?? { path, size: 0 })
    return findKept(key).then(async (kept) => {
      if (kept) return kept
      const answer = await fetch(event.request)
      if (isFile(answer)) event.waitUntil(store(key, answer.clone()).catch(() => {}))
      return answer
    })
  },

  keepStart: () => Promise.all(filesAt(build.start).map(keep)),

  /** The start of a newer build, while its own worker isn't there yet. */
  keepNextStart(paths: string[]) {
    nextComes = true
    return Promise.all(paths.map((path) => keep({ path, size: 0 })))
  },

  async keepUsed(paths: string[]) {
    for (const file of filesAt(paths)) await keep(file)
  },

  async keepMore({ metered }: { metered: boolean }) {
    if (!missing.length) {
      const kept = new Set(await keptKeys())
      missing = build.files.filter((file) => !kept.has(keyOf(file)))
    }
    const light = missing.filter(({ size }) => size < heavy)
    const next = light.length || metered ? light.slice(0, portion) : missing.slice(0, 1)
    await Promise.all(next.map(keep))
    missing = missing.filter((file) => !next.includes(file))
    return next.length > 0
  },

  async dropEarlierBuilds(loadedByPage: string[]) {
    const alone = (await openPages()).length === 1 && !worker.registration.installing
    if (!alone || nextComes || !loadedByPage.includes(build.entry)) return
    const needed = new Set([pageKey, ...build.files.map(keyOf)])
    const cache = await caches.open(cacheName)
    for (const key of await keptKeys()) if (!needed.has(key)) await cache.delete(key, { ignoreVary: true })
  },
}

const keptKeys = async () => (await (await caches.open(cacheName)).keys()).map(({ url }) => url)

/** A front may answer any path with a page of its own. */
const isFile = ({ status, headers }: Response) =>
  status === 200 && !headers.get('content-type')?.includes('html')

async function keep(file: BuildFile) {
  if (await findKept(keyOf(file))) return
  // What hangs for ever would take a connection away from everything else.
  const answer = await fetch(file.path, { priority: 'low', signal: AbortSignal.timeout(60_000) })
  if (!isFile(answer)) throw new Error(`${file.path} is not served`)
  await store(keyOf(file), answer)
}
