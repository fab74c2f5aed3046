import { segmentSeconds } from './footage.ts'

const windowSegments = 6

/** `count` segments from number `first` on, out of a loop of `loop` files, whose times start anew at each wrap. */
function playlist(first: number, count: number, loop: number, tags: string[]) {
  const lines = ['#EXTM3U', '#EXT-X-VERSION:3', `#EXT-X-TARGETDURATION:${segmentSeconds}`]
  lines.push(`#EXT-X-MEDIA-SEQUENCE:${first}`, ...tags)
  for (let n = first; n < first + count; n++) {
    if (n > first && n % loop === 0) lines.push('#EXT-X-DISCONTINUITY')
    lines.push(`#EXTINF:${segmentSeconds}.000,`, `${n % loop}.ts`)
  }
  return `${lines.join('\n')}\n`
}

export function livePlaylist(loop: number, now = Date.now()) {
  const first = Math.floor(now / 1000 / segmentSeconds)
  return playlist(first, windowSegments, loop, [`#EXT-X-DISCONTINUITY-SEQUENCE:${Math.floor(first / loop)}`])
}

export const replayPlaylist = (loop: number, seconds: number) =>
  `${playlist(0, Math.ceil(seconds / segmentSeconds), loop, ['#EXT-X-PLAYLIST-TYPE:VOD'])}#EXT-X-ENDLIST\n`
