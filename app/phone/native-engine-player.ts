import type { EngineNews, EngineOrder } from '../../gateway/media-engine/engine-messages.ts'
import { FollowedPlayer, type EnginePlayer } from './engine-player.ts'

type Order = EngineOrder extends infer Each ? (Each extends unknown ? Omit<Each, 'id'> : never) : never

/** The device's native engine, lent by the gateway. A lost connection is made again by the next opening. */
export class NativeEnginePlayer extends FollowedPlayer implements EnginePlayer {
  #address: string
  #link?: Promise<WebSocket>
  #volume?: number
  #lastOrder = 0
  #replies = new Map<number, (failure?: string) => void>()

  constructor(address: string) {
    super()
    this.#address = address
  }

  setProperty = (name: string, value: string) => this.#order({ order: 'property', name, value })
  open = (url: string) => this.#order({ order: 'open', url })
  play = () => this.#order({ order: 'play' })
  pause = () => this.#order({ order: 'pause' })
  stop = () => this.#order({ order: 'stop' })

  async setVolume(volume: number) {
    this.#volume = volume
    await this.#order({ order: 'volume', volume })
  }

  async dispose() {
    this.forgetListeners()
    const socket = await this.#link?.catch(() => undefined)
    socket?.close()
  }

  /** Fails when the gateway has no engine for this page. */
  connect() {
    return (this.#link ??= this.#join())
  }

  #join() {
    const socket = new WebSocket(this.#address)
    const link = new Promise<WebSocket>((done, fail) => {
      socket.onmessage = ({ data }) => {
        const news: EngineNews = JSON.parse(data)
        if (news.news === 'ready') {
          if (this.#volume !== undefined) this.#send(socket, { order: 'volume', volume: this.#volume })
          done(socket)
        } else if (news.news === 'unavailable') fail(new Error(news.reason))
        else this.#hear(news)
      }
      socket.onclose = () => {
        fail(new Error('the media engine does not answer'))
        if (this.#link === link) this.#lose()
      }
    })
    return link
  }

  #lose() {
    this.#link = undefined
    const busy = this.playing || this.buffering
    this.change({ playing: false, buffering: false, completed: false })
    for (const reply of this.#replies.values()) reply('the media engine has gone')
    this.#replies.clear()
    if (busy) this.fail('the media engine has gone')
  }

  #hear(news: EngineNews) {
    if (news.news === 'state') this.change(news.state)
    else if (news.news === 'error') this.fail(news.message)
    else if (news.news === 'reply') {
      this.#replies.get(news.id)?.(news.failure)
      this.#replies.delete(news.id)
    }
  }

  async #order(order: Order) {
    const socket = await this.connect()
    await new Promise<void>((done, fail) => {
      const id = this.#send(socket, order)
      this.#replies.set(id, (failure) => (failure ? fail(new Error(failure)) : done()))
    })
  }

  #send(socket: WebSocket, order: Order) {
    const id = ++this.#lastOrder
    socket.send(JSON.stringify({ id, ...order }))
    return id
  }
}
