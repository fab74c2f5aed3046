/*
 * Serves the films and the news clips as MP4, HLS and, for clips, DASH. Nearly everything goes
 * through `sendTake`, which reads the wanted kind from the name, gets the footage for scene, seed
 * and shape, and sends a playlist, a segment or a film cut to length. Without ffmpeg the test card
 * takes their place, except for DASH. Whatever can't be found ends in `sendNothing`.
 */
import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import type { Studio, StudioRequest } from '../studio.ts'
import { cut, footage, segmentSeconds } from './footage.ts'
import { loopSeconds } from './music.ts'
import { livePlaylist, replayPlaylist } from './playlists.ts'
import { openToAll, sendMedia, sendNothing } from './send-media.ts'
import { hasFfmpeg } from './workshop.ts'

const types: Record<string, string> = {
  '.mp4': 'video/mp4',
  '.m4s': 'video/mp4',
  '.m2ts': 'video/mp2t',
  '.mpd': 'application/dash+xml',
}

/** What all films and sounds are without ffmpeg: one segment long. */
export const testCard = (extension: string) => join(import.meta.dirname, `test-card${extension}`)

/** `/media/news/clip-1.mp4` and so on, written in the ways in which a newsroom's tools write them. */
const clips: { scene: string; shape: string; seconds: number; layout?: string }[] = [
  { scene: 'fishing', shape: 'wide', seconds: 16 },
  { scene: 'market', shape: 'wide', seconds: 16 },
  { scene: 'surf', shape: 'upright', seconds: 16 },
  // The index at the end.
  { scene: 'oldtown', shape: 'wide', seconds: 16, layout: '-c copy -ss 0 -copypriorss 0 film.mp4' },
  // Several MiB, with all of the picture before all of the sound.
  {
    scene: 'harbour',
    shape: 'wide',
    seconds: 64,
    layout: '-c copy -chunk_duration 2000000000 -max_interleave_delta 0 -movflags +faststart film.mp4',
  },
  { scene: 'lighthouse', shape: 'wide', seconds: 16 },
]

/** What `addresses.ts` names, and the news clips; each of these also as `clip-1/film.m3u8` and `clip-1/film.mpd`. */
export function filmRoutes(studio: Studio) {
  // Any failed read counts as not found, such as a segment number beyond the footage. An extension
  // missing from `types` isn't sent either.
  const send = async (request: StudioRequest, file: string) => {
    const bytes = await readFile(file).catch(() => undefined)
    const type = types[extname(file)]
    return bytes && type ? sendMedia(studio, request, bytes, type) : sendNothing(request)
  }

  /** `name` is a length or "live" with the kind of file, or the number of a segment. */
  async function sendTake(
    request: StudioRequest,
    take: [string, string, string],
    name: string,
    layout?: string,
  ) {
    // "16.mp4" gives the length 16, while in "3.ts" the number is that of a segment. "live" fits
    // playlists alone, so "live.mp4" finds nothing.
    const [, length, kind] = /^(\d{1,6}|live(?=\.m3u8))\.(mp4|m3u8|ts)$/.exec(name) ?? []
    if (!length) return sendNothing(request)
    // Asked before the footage, so no scene is looked up here. The loop is 1 because the test card
    // is a single segment.
    if (!hasFfmpeg()) {
      if (kind === 'm3u8') return sendPlaylist(request, length, 1)
      return send(request, testCard(kind === 'ts' ? '.m2ts' : '.mp4'))
    }
    const source = await footage(...take)
    if (!source) return sendNothing(request)
    if (kind === 'm3u8') return sendPlaylist(request, length, loopSeconds / segmentSeconds)
    if (kind === 'ts') return send(request, join(source, `${length}.m2ts`))
    // Lengths are held between 1 and 600 seconds: 0 becomes 1, and 900 becomes 600.
    return send(request, join(await cut(source, Math.min(Number(length) || 1, 600), layout), 'film.mp4'))
  }

  studio.get('/films/:scene/:seed/:shape/:name', (request) => {
    const { scene = '', seed = '', shape = '', name = '' } = request.params
    return sendTake(request, [scene, seed, shape], name)
  })

  studio.get('/media/news/clip-:number.mp4', (request) => {
    // Clips count from 1. Number 0, one too high or no number at all finds no entry.
    const clip = clips[Number(request.params.number) - 1]
    if (!clip) return sendNothing(request)
    return sendTake(request, [clip.scene, 'clip', clip.shape], `${clip.seconds}.mp4`, clip.layout)
  })

  studio.get('/media/news/clip-:number/:name', async (request) => {
    const { number, name = '' } = request.params
    const clip = clips[Number(number) - 1]
    if (!clip) return sendNothing(request)
    const take: [string, string, string] = [clip.scene, 'clip', clip.shape]
    // For clip 1 "film.m3u8" becomes "16.m3u8". Other names pass unchanged, since the playlist
    // names its segments relative to itself, as in "0.ts", and they are asked for here too. The
    // pattern allows neither slash nor a second dot, so a DASH name stays within its folder.
    if (!/^[\w-]+\.(mpd|m4s)$/.test(name))
      return sendTake(request, take, name === 'film.m3u8' ? `${clip.seconds}.m3u8` : name)
    const source = hasFfmpeg() && (await footage(...take))
    if (!source) return sendNothing(request)
    const dash = await cut(source, clip.seconds, `-c copy -seg_duration ${segmentSeconds} film.mpd`)
    return send(request, join(dash, name))
  })
}

/**
 * A live playlist depends on the time of asking, so no copy may be stored; replays are sent with
 * the same headers.
 */
function sendPlaylist({ response }: StudioRequest, length: string, loop: number) {
  response.writeHead(200, {
    ...openToAll,
    'content-type': 'application/vnd.apple.mpegurl',
    'cache-control': 'no-store',
  })
  response.end(length === 'live' ? livePlaylist(loop) : replayPlaylist(loop, Number(length)))
}
