/*
 * Drives the page's player against real engine processes, through servers on this device. Orders
 * go over a WebSocket to `engineRoad`, which forks an engine for each connection it admits; the
 * media come from `api`, while `neighbourhood` stands for a local machine that must stay out of
 * reach, and counts who connects. The servers and a trial connection are awaited before the tests
 * are declared, as its outcome decides whether they are skipped. Each test starts with a fresh
 * player, empty notes and a count of zero.
 */
import { createServer, type RequestListener, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { WebSocketServer } from 'ws'
import { afterAll, afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { NativeEnginePlayer } from '../../app/phone/native-engine-player.ts'
import { engineRoad, mostPlayers } from './engine-road.ts'

// Has to be set before the first connection: `engineRoad` copies the environment into each engine
// that it forks, where this becomes the audio output.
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
  // One unsigned byte is one sample, with silence at 128, so the tone swings between 108 and 148.
  const sound = Buffer.alloc(rate * seconds, 128).map((_, i) => 128 + 20 * Math.sin(i / 3))
  const head = Buffer.from('RIFF....WAVEfmt ....................data....')
  // Everything after the first 8 bytes counts here: 36 of the 44 in the head, and the samples. One
  // second gives 36 + 8000 = 8036.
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
const neighbourhood = await serve((_, response) => response.end(wave(1)))
// Counts connections, not requests, so that even a bare `tcp` one that asks for nothing is
// noticed.
neighbourhood.server.on('connection', () => neighbour.asked++)

const segments = (...lines: string[]) =>
  ['#EXTM3U', '#EXT-X-TARGETDURATION:1', ...lines, '#EXT-X-ENDLIST', ''].join('\n')
const variants = (...lines: string[]) =>
  ['#EXTM3U', ...lines.slice(0, -1), '#EXT-X-STREAM-INF:BANDWIDTH=1,AUDIO="a"', lines.at(-1), ''].join('\n')
const tcp = `tcp://${neighbourhood.address}`
const tunnel = `httpproxy://${neighbourhood.address}/example.org:80/1.ts`

/** Play lists that name other protocols than the proxy is asked for. */
const detours: Record<string, string> = {
  'variant.m3u8': variants(tcp),
  'variant-without-ending': variants(tcp),
  'nested.m3u8': variants('variant.m3u8'),
  'rendition.m3u8': variants(`#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",NAME="URI=",URI=${tcp}`, '/astray.m3u8'),
  'hidden-line.m3u8': variants(`#\r${tcp}\0${tcp}`),
  'segment.m3u8': segments('#EXTINF:1,', tunnel),
  'key.m3u8': segments(`#EXT-X-KEY:METHOD=AES-128,URI="${tunnel}"`, '#EXTINF:1,', '/1-seconds.ts'),
  'edit-list': 'ffconcat version 1.0\nfile variant.m3u8\n',
  'edit-list-as-segment.m3u8': segments('#EXTINF:1,', 'edit-list.ts'),
}
function detour(name: string, response: ServerResponse) {
  if (name === 'redirect') response.writeHead(302, { location: tcp }).end()
  else response.end(detours[name.replace(/\.ts$/, '')])
}

/** A station whose list leads by a redirect and a variant to a second of silence, as AAC. */
function station(path: string, response: ServerResponse) {
  const silence = Buffer.from('fff16c40017ffc01182007'.repeat(8), 'hex')
  // `low/list.m3u8` is found only if it is resolved against the address after the redirect, as
  // `/station/lists/low/list.m3u8`; from `/station` it would be `/low/list.m3u8`, which is a 404.
  if (path === '/station/lists/all') response.end(variants('low/list.m3u8'))
  else if (path === '/station/lists/low/list.m3u8') response.end(segments('#EXTINF:1,', '1.aac'))
  else if (path === '/station/lists/low/1.aac') response.end(silence)
  else response.writeHead(302, { location: '/station/lists/all' }).end()
}

const api = await serve((request, response) => {
  const seconds = /^\/(\d+)-seconds/.exec(request.url ?? '')?.[1]
  if (seconds) response.end(wave(Number(seconds)))
  else if (request.url === '/astray')
    response.writeHead(302, { location: `http://${neighbourhood.address}/` }).end()
  else if (request.url?.startsWith('/detour/')) detour(request.url.slice('/detour/'.length), response)
  else if (request.url?.startsWith('/station')) station(request.url, response)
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
// Any reason is printed, but only a missing library skips the tests; after another one they run.
if (absence) console.warn(`The media engine can't be tested: ${absence}`)

// Sound takes its time, and a busy machine more.
describe.skipIf(absence === 'libmpv is not installed')('the native media engine', { timeout: 30_000 }, () => {
  let player: NativeEnginePlayer
  let errors: string[]
  /** What a listener sees at each change. */
  let phases: string[]

  beforeEach(() => {
    player = newPlayer()
    neighbour.asked = 0
    errors = []
    phases = []
    const note = () => {
      // Loading media counts as playing and buffering at once, so buffering is asked first.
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
    // The second round meets an engine that has finished before. It sends its loading state ahead
    // of the reply to `open`, so that the old `completed` doesn't end the wait early.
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
    // Longer than the whole stream: had it gone on, it would be completed by now.
    await new Promise((done) => setTimeout(done, 1300))
    expect(player.completed).toBe(false)
    await player.play()
    expect(player.playing).toBe(true)
    await reaches(() => player.completed)
  })

  test('a pause during the opening has the last word', async () => {
    const opened = player.open(`${media}/1-seconds`)
    // Sent without waiting for `opened`: the engine queues its own unpausing together with the
    // load, so this order comes after it.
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
    // Counts the errors when the player first tells that it isn't playing, a microtask later so
    // that the other listeners of that moment have run.
    const errorsAtSilence = new Promise((tell) =>
      player.onPlaying((playing) => playing || queueMicrotask(() => tell(errors.length))),
    )
    await player.open(`${media}/${path}`)
    await reaches(() => errors.length > 0)
    expect(await errorsAtSilence).toBe(1)
    // The engine sends the error ahead of its new state, yet whoever hears it must find the player
    // silent already.
    expect(playingAtError).toBe(false)
    expect(phases).toEqual(['buffering', 'silent'])
    await player.open(`${media}/1-seconds`)
    await isHeard()
    expect(errors).toHaveLength(1)
    expect(neighbour.asked).toBe(0)
  })

  // The first is loaded as a play list for its ending. The second is tried as a stream, fails as
  // an unrecognized format and is loaded again as a list, which may show neither as an error nor
  // as a silence.
  test.each(['station.m3u8', 'station'])('plays the play list /%s', async (path) => {
    await player.setProperty('demuxer-lavf-o-add', 'live_start_index=-3')
    await player.open(`${media}/${path}`)
    await reaches(() => player.completed || errors.length > 0)
    expect(errors).toEqual([])
    expect(phases).toEqual(['buffering', 'playing', 'silent'])
  })

  test.each([...Object.keys(detours), 'redirect'])('no way round the proxy by %s', async (name) => {
    await player.open(`${media}/detour/${name}`)
    // Waits for either outcome: a detour that worked might bring no error, and would otherwise
    // show only as a timeout.
    await reaches(() => errors.length > 0 || neighbour.asked > 0)
    expect(neighbour.asked).toBe(0)
  })

  test('only so many players at a time', async () => {
    // Players of earlier tests hold their places until their sockets close. The new `player` holds
    // none before it connects.
    await reaches(() => sockets.clients.size === 0)
    const others = Array.from({ length: mostPlayers }, newPlayer)
    await Promise.all(others.map((other) => other.connect()))
    await expect(newPlayer().connect()).rejects.toThrow('too many')
    await Promise.all(others.map((other) => other.dispose()))
    await reaches(() => sockets.clients.size === 0)
    await player.connect()
  })

  test('keeps away from files and from the local network', async () => {
    for (const address of ['file:///etc/hostname', '/etc/hostname', 'lavf://file:/etc/hostname', 'edl://x'])
      await expect(player.open(address)).rejects.toThrow()
    // Node looks up names but not numbers, so the two spellings of one address need a check each.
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
    // The name is allowed but this option isn't: it would touch the protocols that each opening
    // limits.
    await expect(player.setProperty('demuxer-lavf-o-add', 'protocol_whitelist=[file]')).rejects.toThrow()
    await expect(player.setProperty('stream-record', '/tmp/x')).rejects.toThrow()
  })

  test('a lost connection is an error, and the next opening works', async () => {
    await player.open(`${media}/9-seconds`)
    await isHeard()
    // Ends the sockets without a closing handshake, and the gateway kills the engine with them;
    // the next opening needs a new connection and a new engine.
    for (const socket of sockets.clients) socket.terminate()
    await reaches(() => errors.length === 1)
    expect(player.playing).toBe(false)
    await player.open(`${media}/9-seconds`)
    await isHeard()
  })
})
