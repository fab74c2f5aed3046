import type { EngineNews, EngineOrder, EngineState } from './engine-messages.ts'
import type { Libmpv, MpvEvent } from './libmpv.ts'
import { demuxerOption, pageProperty } from './page-properties.ts'
import { playlistAddress } from './playlists.ts'

const options = {
  config: 'no',
  'load-scripts': 'no',
  ytdl: 'no',
  terminal: 'no',
  idle: 'yes',
  vid: 'no',
  vo: 'null',
  // Other demuxers read play lists and edit lists that name further addresses.
  demuxer: 'lavf',
  'audio-fallback-to-null': 'yes',
}

/** Only a play list leads on to other addresses, and never to files. */
const playlistProtocols = 'http,https,httpproxy,tcp,tls,crypto'
/** Besides the play list, only formats that name no further addresses. */
const formats = 'hls,mpegts,aac,loas,mp3,mov,ac3,eac3,flv,ogg,flac,wav,matroska,asf,amr,webvtt'

type Media = 'none' | 'loading' | 'running' | 'finished'

/** One player of the engine: carries out a page's orders and tells how playback goes. */
export class MpvPlayer {
  #libmpv: Libmpv
  #player: unknown
  #tell: (news: EngineNews) => void
  #media: Media = 'none'
  #started = false
  /** What is being opened as a stream, and may turn out to be a play list. */
  #mayBePlaylist?: string
  #paused = false
  #starved = false
  #told = ''
  #openings = 0
  #lastCommand = 0
  #replies = new Map<number, (failure?: string) => void>()

  constructor(libmpv: Libmpv, audio: string | undefined, tell: (news: EngineNews) => void) {
    this.#libmpv = libmpv
    this.#tell = tell
    this.#player = libmpv.createPlayer(audio ? { ...options, ao: audio } : options)
    libmpv.observeFlag(this.#player, 'paused-for-cache')
    void this.#follow()
  }

  async obey(order: EngineOrder) {
    switch (order.order) {
      case 'property': {
        const property = pageProperty(order.name, order.value)
        if (!property) throw new Error(`${order.name} can't be set`)
        return this.#command(...property)
      }
      case 'volume':
        return this.#command('set', 'volume', String(Math.min(100, Math.max(0, Number(order.volume) || 0))))
      case 'open':
        return this.#open(order.url)
      case 'play':
        if (this.#media === 'none' || this.#media === 'finished') throw new Error('nothing is open')
        return this.#pause(false)
      case 'pause':
        return this.#pause(true)
      case 'stop':
        this.#openings++
        this.#mayBePlaylist = undefined
        await this.#command('stop')
        return this.#enter('none')
    }
  }

  async #open(address: string) {
    const url = new URL(address)
    if (url.protocol !== 'http:' && url.protocol !== 'https:')
      throw new Error('only web addresses are played')
    // Both are queued at once, so that a pause that comes meanwhile has the last word.
    await Promise.all([this.#load(url.href, /\.m3u8$/i.test(url.pathname)), this.#pause(false)])
  }

  async #load(url: string, isPlaylist: boolean) {
    const opening = ++this.#openings
    this.#mayBePlaylist = undefined
    const options = [
      `protocol_whitelist=${isPlaylist ? playlistProtocols : 'none'}`,
      `format_whitelist=${formats}`,
    ]
    await Promise.all([
      ...options.map((option) => this.#command(...demuxerOption(option))),
      this.#command('loadfile', isPlaylist ? playlistAddress(url) : url, 'replace'),
    ])
    if (!isPlaylist && opening === this.#openings) this.#mayBePlaylist = url
    this.#started = false
    this.#enter('loading')
  }

  async #pause(paused: boolean) {
    await this.#command('set', 'pause', paused ? 'yes' : 'no')
    this.#paused = paused
    this.#tellState()
  }

  #command(...words: string[]) {
    const id = ++this.#lastCommand
    return new Promise<void>((done, fail) => {
      this.#replies.set(id, (failure) => (failure ? fail(new Error(failure)) : done()))
      this.#libmpv.command(this.#player, id, ...words)
    })
  }

  async #follow() {
    for (;;) {
      const event = await this.#libmpv.nextEvent(this.#player)
      if (event.name === 'shutdown') return
      this.#hear(event)
    }
  }

  #hear({ name, id, failure, end, flag }: MpvEvent) {
    if (name === 'reply') {
      this.#replies.get(id)?.(failure)
      this.#replies.delete(id)
    } else if (name === 'start-file') this.#started = true
    else if (name === 'playback-restart' && this.#started) this.#enter('running')
    else if (name === 'property-change') {
      this.#starved = flag ?? false
      this.#tellState()
    }
    // An end before the start belongs to the media that the last opening replaced.
    else if (end && this.#started) {
      if (this.#mayBePlaylist && end.message === 'unrecognized file format')
        return void this.#load(this.#mayBePlaylist, true).catch(() => this.#enter('none'))
      // The error goes first: a silence without it would show as a pause.
      if (end.reason === 'failed') this.#tell({ news: 'error', message: end.message })
      this.#enter(end.reason === 'finished' ? 'finished' : 'none')
    }
  }

  #enter(media: Media) {
    this.#media = media
    this.#tellState()
  }

  #tellState() {
    const open = this.#media === 'loading' || this.#media === 'running'
    const state: EngineState = {
      playing: open && !this.#paused,
      buffering: this.#media === 'loading' || (open && this.#starved),
      completed: this.#media === 'finished',
    }
    const told = JSON.stringify(state)
    if (told === this.#told) return
    this.#told = told
    this.#tell({ news: 'state', state })
  }
}
