import { createServer, type RequestListener } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import { afterAll, afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { NativeEnginePlayer } from '../../app/phone/native-engine-player.ts'
import { engineRoad } from './engine-road.ts'

process.env.TIDEWELL_AUDIO = 'null'

async function serve(listener: RequestListener) {
  const server = createServer(listener)
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  afterAll(() => void server.close())
  return { server, address: `127.0.0.1:${(server.address() as AddressInfo).port}` }
}

/** A quiet tone. */
function wave(seconds: number) {
  const rate = 8000
  const sound = Buffer.alloc(rate * seconds, 128).map((_, i) => 128 + 20 * Math.sin(i / 3))
  const head = Buffer.from('RIFF....WAVEfmt ....................data....')
  head.writeUInt32LE(36 + sound.length, 4)
  head.writeUInt32LE(16, 16)
  head.writeUInt16LE(1, 20)
  head.writeUInt16LE(1, 22)
  head.writeUInt32LE(rate, 24)
  head.writeUInt32LE(rate, 28)
  head.writeUInt16LE(1, 32)
  head.writeUInt16LE(8, 34)
  head.writeUInt32LE(sound.length, 40)
  return Buffer.concat([head, sound])
}

const neighbour = { asked: 0 }
const neighbourhood = await serve((_, response) => {
  neighbour.asked++
  response.end(wave(1))
})

const api = await serve((request, response) => {
  const seconds = /^\/(\d+)-seconds/.exec(request.url ?? '')?.[1]
  if (seconds) response.end(wave(Number(seconds)))
  else if (request.url === '/astray')
    response.writeHead(302, { location: `http://${neighbourhood.address}/` }).end()
  else if (request.url === '/astray.m3u8')
    response.end(
      `#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\nhttp://${neighbourhood.address}/1.ts\n#EXT-X-ENDLIST\n`,
    )
  else response.writeHead(404).end()
})
const media = `http://${api.address}`

const gateway = await serve(() => {})
const sockets = new WebSocketServer({ server: gateway.server })
sockets.on('connection', engineRoad(new URL(media)).accept)

const newPlayer = () => new NativeEnginePlayer(`ws://${gateway.address}/engine`)
const absence = await newPlayer()
  .connect()
  .then(
    (socket) => void socket.close(),
    (error: Error) => error.message,
  )
if (absence) console.warn(`The media engine can't be tested: ${absence}`)

// Sound takes its time, and a busy machine more.
describe.skipIf(absence === 'libmpv is not installed')('the native media engine', { timeout: 30_000 }, () => {
  let player: NativeEnginePlayer
  let errors: string[]
  /** What a listener sees at each change. */
  let phases: string[]

  beforeEach(() => {
    player = newPlayer()
    errors = []
    phases = []
    const note = () => {
      const phase = player.buffering ? 'buffering' : player.playing ? 'playing' : 'silent'
      if (phases.at(-1) !== phase) phases.push(phase)
    }
    player.onPlaying(note)
    player.onBuffering(note)
    player.onError((message) => errors.push(message))
  })
  afterEach(() => player.dispose())

  const reaches = (check: () => boolean) => vi.waitFor(() => expect(check()).toBe(true), { timeout: 12_000 })
  const isHeard = () => reaches(() => player.playing && !player.buffering)

  test('plays a stream to its end, and then another', async () => {
    await player.setVolume(100)
    for (const _ of [1, 2]) {
      phases.length = 0
      await player.open(`${media}/1-seconds`)
      await reaches(() => player.completed)
      expect(phases).toEqual(['buffering', 'playing', 'silent'])
    }
    expect(errors).toEqual([])
  })

  test('a pause holds the stream where it is', async () => {
    await player.open(`${media}/1-seconds`)
    await isHeard()
    await player.pause()
    expect(player.playing).toBe(false)
    await new Promise((done) => setTimeout(done, 1300))
    expect(player.completed).toBe(false)
    await player.play()
    expect(player.playing).toBe(true)
    await reaches(() => player.completed)
  })

  test('a pause during the opening has the last word', async () => {
    const opened = player.open(`${media}/1-seconds`)
    await player.pause()
    await opened
    await reaches(() => !player.buffering)
    expect(player.playing).toBe(false)
  })

  test('only the newest of two openings counts', async () => {
    await Promise.all([player.open(`${media}/missing`), player.open(`${media}/9-seconds`)])
    await isHeard()
    expect(errors).toEqual([])
    await player.stop()
    expect(player).toMatchObject({ playing: false, buffering: false, completed: false })
    await expect(player.play()).rejects.toThrow('nothing is open')
  })

  test.each(['missing', 'astray', 'astray.m3u8'])('reports that /%s can’t be played, once', async (path) => {
    let playingAtError: boolean | undefined
    player.onError(() => (playingAtError = player.playing))
    await player.open(`${media}/${path}`)
    await reaches(() => errors.length > 0)
    expect(playingAtError).toBe(false)
    expect(phases).toEqual(['buffering', 'silent'])
    await player.open(`${media}/1-seconds`)
    await isHeard()
    expect(errors).toHaveLength(1)
    expect(neighbour.asked).toBe(0)
  })

  test('keeps away from files and from the local network', async () => {
    for (const address of ['file:///etc/hostname', '/etc/hostname', 'lavf://file:/etc/hostname', 'edl://x'])
      await expect(player.open(address)).rejects.toThrow()
    for (const host of [neighbourhood.address, neighbourhood.address.replace('127.0.0.1', 'localhost')]) {
      errors = []
      await player.open(`http://${host}/`)
      await reaches(() => errors.length > 0)
    }
    expect(neighbour.asked).toBe(0)
  })

  test('takes the properties that tune a stream and no others', async () => {
    await player.setProperty('cache-secs', '1.5')
    await player.setProperty('demuxer-lavf-o-add', 'live_start_index=-3')
    await expect(player.setProperty('cache-secs', 'soon')).rejects.toThrow()
    await expect(player.setProperty('demuxer-lavf-o-add', 'protocol_whitelist=[file]')).rejects.toThrow()
    await expect(player.setProperty('stream-record', '/tmp/x')).rejects.toThrow()
  })

  test('a lost connection is an error, and the next opening works', async () => {
    await player.open(`${media}/9-seconds`)
    await isHeard()
    for (const socket of sockets.clients) socket.terminate()
    await reaches(() => errors.length === 1)
    expect(player.playing).toBe(false)
    await player.open(`${media}/9-seconds`)
    await isHeard()
  })
})
