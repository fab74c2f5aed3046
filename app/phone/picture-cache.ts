import { request } from './network.ts'

/** Pictures of earlier days make room for new ones. */
const most = 20

const name = 'pictures'
const open = () => caches.open(name)

/** Pictures from the network, kept on the device by their address. */
export const PictureCache = {
  has: async (address: string) => (await (await open()).match(address)) !== undefined,

  remove: async (address: string) => void (await (await open()).delete(address)),

  /** In bytes; 0 where the browser keeps none. */
  async measure() {
    const copies = await globalThis.caches?.open(name).catch(() => undefined)
    let bytes = 0
    for (const copy of (await copies?.matchAll()) ?? []) bytes += (await copy.blob()).size
    return bytes
  },

  clear: async () => void (await globalThis.caches?.delete(name)),

  /** The kept picture, else the one from the network, which is kept from then on. */
  async load(address: string, signal?: AbortSignal): Promise<Blob> {
    const copy = await open()
      .then((copies) => copies.match(address))
      .catch(() => undefined)
    if (copy) return copy.blob()
    const answer = await request({ method: 'GET', url: address, signal })
    if (answer.status !== 200) throw new Error(`The picture's server answers ${answer.status}`)
    const picture = await answer.blob()
    // Whoever waits for the picture doesn't wait for the disk, nor for one that is full or forbidden.
    keep(address, picture).catch(() => {})
    return picture
  },
}

async function keep(address: string, picture: Blob) {
  const copies = await open()
  await copies.put(address, new Response(picture))
  for (const old of (await copies.keys()).slice(0, -most)) await copies.delete(old)
}
