import { request } from './network.ts'

/** Pictures of earlier days make room for new ones. */
const most = 20

const open = () => caches.open('pictures')

/** Pictures from the network, kept on the device by their address. */
export const PictureCache = {
  has: async (address: string) => (await (await open()).match(address)) !== undefined,

  remove: async (address: string) => void (await (await open()).delete(address)),

  /** The kept picture, else the one from the network, which is kept then. */
  async load(address: string, signal?: AbortSignal): Promise<Blob> {
    const copies = await open().catch(() => undefined)
    const kept = await copies?.match(address)
    if (kept) return kept.blob()
    const answer = await request({ method: 'GET', url: address, signal })
    if (answer.status !== 200) throw new Error(`The picture's server answers ${answer.status}`)
    const picture = await answer.blob()
    // A full or forbidden store is no reason to show nothing.
    await copies?.put(address, new Response(picture)).catch(() => {})
    for (const old of ((await copies?.keys()) ?? []).slice(0, -most)) await copies?.delete(old)
    return picture
  },
}
