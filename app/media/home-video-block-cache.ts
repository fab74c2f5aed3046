import type { CacheOrder, CacheQuestion, CacheReply } from '../../gateway/video-cache/cache-messages.ts'
import { gatewayOnDevice } from '../phone/gateway.ts'

/** One player's share in a cached film. */
export interface HomeVideoSource {
  /** The address to play: the cache's, or the film's own. Ask again before each opening. Never fails. */
  playbackUrl(): Promise<string>
  /** A film's downloads wait while all of its sources hold them. */
  holdDownloads(held: boolean): void
  release(): void
}

let link: Link | undefined
let lastSource = 0

/** Behind a front there is no cache. */
function connect() {
  if (gatewayOnDevice() && (!link || link.lost)) link = new Link()
  return link
}

/** The gateway's cache for MP4s that would stall if they were played from their own address. */
export const HomeVideoBlockCache = {
  /** `address` is the film's true one, not the `reachable` one. Nothing for what is no remote MP4. */
  acquire(id: string, address: string): HomeVideoSource | undefined {
    if (!/^https?:\/\/[^/]/i.test(address) || !URL.canParse(address)) return undefined
    const { href: url, pathname } = new URL(address)
    if (!/\.mp4$/i.test(pathname)) return undefined

    const cache = connect()
    const source = ++lastSource
    cache?.tell({ order: 'acquire', source, id, url })
    return {
      playbackUrl: async () => String((await cache?.ask({ order: 'address', source })) ?? url),
      holdDownloads: (held) => cache?.tell({ order: 'hold', source, held }),
      release: () => cache?.tell({ order: 'release', source }),
    }
  },

  /** The bytes of the blocks on the disk. */
  measure: async () => Number((await connect()?.ask({ order: 'measure' })) ?? 0),

  async clear() {
    const cache = connect()
    if (cache && !(await cache.ask({ order: 'clear' }))) throw new Error('The video blocks were not cleared')
  },
}

/** One connection to the cache. Its sources end with it, and its questions then go unanswered. */
class Link {
  lost = false
  #socket = new WebSocket(`${location.origin.replace(/^http/, 'ws')}/video-cache`)
  #opened = new Promise((done) => (this.#socket.onopen = done))
  #lastQuestion = 0
  #waiting = new Map<number, (answer?: CacheReply['answer']) => void>()

  constructor() {
    this.#socket.onmessage = ({ data }) => {
      const { question, answer }: CacheReply = JSON.parse(data)
      this.#waiting.get(question)?.(answer)
      this.#waiting.delete(question)
    }
    this.#socket.onclose = () => {
      this.lost = true
      for (const giveUp of this.#waiting.values()) giveUp()
    }
  }

  tell(message: CacheOrder | (CacheQuestion & { question: number })) {
    void this.#opened.then(() => this.lost || this.#socket.send(JSON.stringify(message)))
  }

  async ask(message: CacheQuestion) {
    if (this.lost) return undefined
    const question = ++this.#lastQuestion
    this.tell({ ...message, question })
    return new Promise<CacheReply['answer']>((done) => this.#waiting.set(question, done))
  }
}
