import { beforeAll, expect, onTestFinished, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { films, makeFilms, reaches, streamNetwork } from '../../../tests/films.ts'
import { nextFrame } from '../../../tests/show.tsx'
import { Files } from '../../phone/files.ts'
import { pause } from '../../phone/waiting.ts'
import { AppVideoEngine, type AppVideoProfile } from './video-engine.ts'

beforeAll(async () => {
  await makeFilms()
  await Files.write('temp/我的 film.mp4', await (await fetch(films.clip)).blob())
  // Browsers play no sound before the first touch.
  await userEvent.click(document.body)
}, 120_000)

function newEngine(profile: AppVideoProfile = 'vod') {
  const engine = new AppVideoEngine(profile)
  onTestFinished(() => engine.dispose())
  const errors: string[] = []
  engine.streams.error.add((message) => errors.push(message))
  return { engine, state: engine.state, errors }
}

test.each([
  ['an MP4', films.clip],
  ['HLS, named in capitals', `${films.hls.replace('http', 'HTTP')}?kind=.M3U8`],
  ['DASH', films.dash],
  ['a path of the server', '/media/news/clip-1.mp4'],
  ['a file by its path', '/temp/我的 film.mp4'],
  ['a file by its address', 'FILE:///temp/我的%20film.mp4'],
])('plays %s to its end', async (_, url) => {
  const { engine, state, errors } = newEngine()
  const heard: string[] = []
  engine.streams.completed.add(() => heard.push('completed'))
  engine.streams.playing.add((playing) => heard.push(playing ? 'playing' : 'standing'))
  await engine.open(url, true)
  await reaches(() => state.playing && state.position > 0)
  expect(state.width).toBeGreaterThan(state.height!)
  expect(state.duration / 1000).toBeCloseTo(16, 0)
  expect(await engine.seek(state.duration - 400)).toBe(true)
  await reaches(() => state.completed)
  expect(heard).toEqual(['playing', 'completed', 'standing'])
  expect(errors).toEqual([])
})

test.each(['', ' ', films.brokenFilm, films.brokenStream, `${films.brokenFilm}.mpd`, 'temp/none.mp4'])(
  'fails the opening of "%s", and only that',
  async (url) => {
    const { engine, state, errors } = newEngine()
    await expect(engine.open(url, true)).rejects.toThrow(url ? 'Source error' : 'empty url')
    expect(state).toMatchObject({ playing: false, buffering: false, firstFrame: false })
    await engine.open(films.clip, false)
    await reaches(() => state.firstFrame)
    expect(errors).toEqual([])
  },
)

test('leaves a stream whose host lets no page read it to the element', async ({ skip }) => {
  const { engine, state } = newEngine()
  skip(!engine.element.canPlayType('application/vnd.apple.mpegurl'), 'this browser has no HLS of its own')
  streamNetwork().state = 'unreadable'
  await engine.open(films.hls, true)
  await reaches(() => state.playing)
  expect(engine.element.src).toBe(films.hls)
})

test('a stream that never answers is not playing, and holds up nothing that comes after it', async () => {
  const network = streamNetwork()
  network.state = 'silent'
  const { engine, state } = newEngine('live')
  const hanging = engine.open(films.live, true, { live: true })
  await reaches(() => network.asked.length)
  expect(state).toMatchObject({ playing: false, buffering: true })
  const opened = engine.open(films.clip, true)
  engine.pause()
  await Promise.all([hanging, opened])
  await reaches(() => state.firstFrame)
  expect(engine.element.paused).toBe(true)
})

test('tells the last of many quick seeks, also while paused', async () => {
  const { engine, state } = newEngine('home')
  await engine.open(films.clip, false)
  await reaches(() => state.buffered > 15_000)
  const heard: number[] = []
  engine.streams.position.add((position) => heard.push(position))
  for (let position = 1000; position <= 9000; position += 100) engine.scrub(position)
  expect(state.position).toBe(9000)
  await reaches(() => heard.at(-1) === 9000 && engine.element.currentTime === 9)
  expect(heard.length).toBeLessThan(5)
})

test('after an error the next play goes on where it stood, as loud and as fast', async () => {
  const network = streamNetwork()
  const { engine, state, errors } = newEngine()
  engine.setVolume(40)
  await engine.open(films.replay, true)
  engine.setRate(1.5)
  await reaches(() => state.playing)
  await engine.seek(600_000)
  engine.element.dispatchEvent(new Event('error'))
  expect(errors).toHaveLength(1)
  expect(state).toMatchObject({ playing: false, interrupted: true, duration: 5_700_000 })

  network.state = 'refusing'
  engine.play()
  await reaches(() => errors.length === 2)
  network.recover()
  engine.play()
  await reaches(() => state.playing && state.position > 600_100)
  expect(engine.element).toMatchObject({ volume: 0.4, playbackRate: 1.5 })
})

test('a film that breaks off is to go on, unless somebody has paused it, also outside the app', async () => {
  const bytes = new Uint8Array(await (await fetch(films.clip)).arrayBuffer())
  await Files.write('temp/torn.mp4', new Blob([bytes.fill(7, bytes.length * 0.3, bytes.length * 0.9)]))
  const { engine, state, errors } = newEngine()
  engine.showIn(document.body)
  await engine.open('temp/torn.mp4', true)
  await reaches(() => errors.length)
  expect(state).toMatchObject({ playing: false, interrupted: true, firstFrame: true })

  await engine.open(films.clip, true)
  await reaches(() => state.playing)
  engine.element.pause()
  await reaches(() => !state.playing)
  engine.element.dispatchEvent(new Event('error'))
  expect(state.interrupted).toBe(false)
})

test('a live stream has no length, and downloads nothing while paused or stopped', async () => {
  const network = streamNetwork()
  const [paused, stopped] = [newEngine('live'), newEngine('live')]
  for (const { engine } of [paused, stopped]) await engine.open(films.live, true, { live: true })
  await reaches(() => paused.state.playing && stopped.state.playing)
  expect(paused.state.duration).toBe(0)
  paused.engine.pause()
  stopped.engine.stop()
  network.asked = []
  // Longer than a playlist holds.
  await pause(2500)
  expect(network.asked).toEqual([])
  paused.engine.play()
  await reaches(() => paused.state.playing && network.asked.length)
})

test('the picture plays on from view to view, also without any; disposed, it leaves nothing', async () => {
  const { engine, state } = newEngine()
  const [first, second] = [1, 2].map(() => document.body.appendChild(document.createElement('div')))
  const leaveFirst = engine.showIn(first!)!
  await engine.open(films.clip, true)
  await reaches(() => state.playing)
  engine.showIn(second!)!()
  expect(engine.element.parentElement).toBe(first)
  leaveFirst()
  first!.remove()
  second!.remove()
  await nextFrame()
  expect(engine.element.paused).toBe(false)
  engine.dispose()
  await engine.open(films.clip, true)
  engine.play()
  expect(document.querySelector('video')).toBeNull()
  expect(engine.element).toMatchObject({ src: '', paused: true })
})
