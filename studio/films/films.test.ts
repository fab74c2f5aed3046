/*
 * Tests films, sounds and uploads against a real studio, started once and asked over HTTP, with
 * ffmpeg as the player. Playlists and the workshop are also called directly where a test needs a
 * certain time or a race. All tests share the studio, so one that changes its settings has to put
 * them back.
 */
import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { afterAll, expect, onTestFinished, test, vi } from 'vitest'
import { createStudio } from '../features.ts'
import { broken, film, liveStream, radioReplay, radioStream, replay, voice } from './addresses.ts'
import { livePlaylist } from './playlists.ts'
import * as workshop from './workshop.ts'

const studio = await createStudio().start()
afterAll(() => studio.stop())
const get = (path: string, headers = {}) => fetch(studio.address + path, { headers })

/** Decodes the first seconds, and fails at the first fault. */
const play = (path: string, seconds = 3) =>
  workshop.ffmpeg('.', `-xerror -i ${studio.address}${path} -t ${seconds} -f null -`)

const everything = [
  film('fishing', 'clip', 'wide', 20),
  liveStream('fishing', 'clip'),
  replay('fishing', 'clip', 5700),
  '/media/news/clip-1/film.m3u8',
  radioStream(1),
  radioReplay(1),
  voice(1),
]

// The DASH manifest is added here and not in `everything`, because without ffmpeg that route has
// no test card and answers 404. The long timeout leaves room for making the films at the first
// request.
test.for([...everything, '/media/news/clip-1/film.mpd'])('%s plays', { timeout: 90_000 }, (path) =>
  play(path),
)

test.for(everything)('without ffmpeg, the test card plays as %s', async (path) => {
  // Only the answer of `hasFfmpeg` is replaced; `play` still runs the real ffmpeg to decode what
  // comes.
  const missing = vi.spyOn(workshop, 'hasFfmpeg').mockReturnValue(false)
  onTestFinished(() => missing.mockRestore())
  await play(path, 0.5)
  expect(missing).toHaveBeenCalled()
})

// With "%2F" the last path stays one segment, so fetch doesn't resolve the ".." before sending it.
test.for([...Object.values(broken), film('nowhere', 1), '/media/news/clip-1/..%2Ffilm.mpd'])(
  'there is no %s',
  async (path) => expect((await get(path)).status).toBe(404),
)

test('a range is sent only of the file that the asker knows, and by a server that has ranges', async () => {
  const path = radioReplay(1, 9)
  // Nine seconds make 72000 bytes, numbered 0 to 71999: the last 500 begin at 71500, and a range
  // from 72000 has nothing to send.
  const etag = (await get(path)).headers.get('etag')
  const part = async (range: string) => {
    const { status, headers } = await get(path, { range, 'if-range': etag })
    return `${status} ${headers.get('content-range')}`
  }
  // Registered before the settings change, so they are restored even if an expectation fails.
  onTestFinished(() => void Object.assign(studio.settings, { edition: 1, ranges: true }))

  expect(await part('bytes=10-19')).toBe('206 bytes 10-19/72000')
  expect(await part('bytes=-500')).toBe('206 bytes 71500-71999/72000')
  expect(await part('bytes=72000-')).toBe('416 bytes */72000')
  // A new edition makes the remembered etag stale, so the whole file comes with 200 and no
  // content-range, which reads as "null". Afterwards the edition goes back to 1, so that the
  // missing ranges alone explain the second 200.
  studio.settings.edition = 2
  expect(await part('bytes=10-19')).toBe('200 null')
  Object.assign(studio.settings, { edition: 1, ranges: false })
  expect(await part('bytes=10-19')).toBe('200 null')
})

test('a live segment keeps its discontinuity number while the window moves over the wrap', () => {
  // In a loop of 8, segment 16 is `0.ts` again, after two wraps. Its number is the one in the
  // playlist's head plus the discontinuity lines before it, and must be 2 wherever the window
  // begins.
  const numberOfSegment16 = (first: number) => {
    const playlist = livePlaylist(8, first * 2000)
    const before = playlist.slice(0, playlist.indexOf('\n0.ts'))
    return (
      Number(/DISCONTINUITY-SEQUENCE:(\d+)/.exec(playlist)![1]) + before.split('DISCONTINUITY\n').length - 1
    )
  }
  expect([11, 15, 16].map(numberOfSegment16)).toEqual([2, 2, 2])
})

test('of two studios that make the same thing at once, both serve the first one’s, and no scraps stay', async () => {
  // Plays the other studio: it takes the suffix off the folder being worked in and fills the final
  // folder before this one is done. The random key makes sure that the folder is new.
  const folder = await workshop.made([Math.random()], async (aside) => {
    const theirs = aside.replace(/-\w+$/, '')
    await mkdir(theirs)
    await writeFile(join(theirs, 'film'), 'theirs')
    await writeFile(join(aside, 'film'), 'ours')
  })
  onTestFinished(() => rm(folder, { recursive: true }))
  expect(await readFile(join(folder, 'film'), 'utf8')).toBe('theirs')
  expect((await readdir(dirname(folder))).filter((name) => name.startsWith(basename(folder)))).toHaveLength(1)
})

test('uploads of one name come back each under a full address of its own', async () => {
  const upload = async (content: string) => {
    const body = new FormData()
    body.append('file', new Blob([content]), '海边.JPG')
    const answer = await fetch(`${studio.address}/vrk-web/webuser/upload`, { method: 'POST', body })
    return (await answer.json()).url
  }
  // Both uploads are done before the first is fetched, so a second file that replaced the first
  // would show.
  const [first] = [await upload('first'), await upload('second')]
  const answer = await fetch(first)
  expect([answer.headers.get('content-type'), await answer.text()]).toEqual(['image/jpeg', 'first'])
})
