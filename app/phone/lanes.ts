import { toldByGateway } from './gateway.ts'

// A browser opens six connections to a host, and whatever hangs holds one. On the device the gateway also
// answers to every name below `localhost`, each with six of its own: the lanes. Behind a front, HTTP/2 has no
// such limit. A lane is named by its origin; the page's own is ''.

const connections = 6
/** Of the page's own connections. The others stay free for the app's code and artwork. */
const ownForCalls = 3
/** So many that twenty hanging pictures hardly ever fill one. */
const mediaLanes = 16

const lane = (name: string) => `http://${name}.localhost:${location.port}`

let open = toldByGateway('lanes') === 'open'
/** Not every browser knows those names. */
const tried = open && fetch(`${lane('calls-1')}/lane`).catch(() => (open = false))

/** The calls under way: by the page's own origin, then by each lane. */
const calls: number[] = []

/** A connection that no other call waits on. */
export async function takeConnection() {
  let index = 0
  while ((calls[index] ?? 0) >= (index ? connections : ownForCalls)) index++
  calls[index] = (calls[index] ?? 0) + 1
  if (index) await tried
  let held = true
  return {
    lane: open && index ? lane(`calls-${index}`) : '',
    release() {
      if (held) calls[index]!--
      held = false
    },
  }
}

/** The lane of a picture or film: always the same one, so that the browser's cache knows it again. */
export function mediaLane(path: string) {
  if (!open) return ''
  let hash = 0
  for (const character of path) hash = Math.imul(hash ^ character.charCodeAt(0), 0x9e3779b1)
  return lane(`media-${1 + Math.floor(((hash >>> 0) / 2 ** 32) * mediaLanes)}`)
}

/** An address by a lane, as one of the page's own origin; others stay as they are. */
export const withoutLane = (url: string) =>
  url.replace(/^http:\/\/media-\d+\.localhost:(\d*)(?=\/)/, (origin, port) =>
    port === location.port ? location.origin : origin,
  )
