import type { Hour } from '../news/pictures/light.ts'

// The paths of the studio's films and sounds; each is made when it is first asked for. A scene and a seed are
// those of `picture`, and show the same drawing. Radio and voices take any seed, which picks the tune.

export type Shape = 'wide' | 'upright' | 'square'
type Seed = string | number

const take = (scene: string, seed: Seed, shape: string) =>
  `/films/${scene}/${encodeURIComponent(seed)}/${shape}`

/** An MP4 with sound, of up to ten minutes. */
export const film = (scene: string, seed: Seed, shape: Shape = 'wide', seconds = 16) =>
  `${take(scene, seed, shape)}/${seconds}.mp4`

/** HLS that never ends. */
export const liveStream = (scene: string, seed: Seed, shape: Shape = 'wide') =>
  `${take(scene, seed, shape)}/live.m3u8`

/** HLS of any length, which can be sought in. */
export const replay = (scene: string, seed: Seed, seconds: number, shape: Shape = 'wide') =>
  `${take(scene, seed, shape)}/${seconds}.m3u8`

/** The view all around from an islet in the bay, as a seamless 2:1 MP4. */
export const panorama = (hour: Hour = 'day', seconds = 48) => `${take('bay', hour, 'round')}/${seconds}.mp4`

export const livePanorama = (hour: Hour = 'day') => `${take('bay', hour, 'round')}/live.m3u8`

/** An MP3 stream that never ends. */
export const radioStream = (seed: Seed) => `/sounds/radio/${encodeURIComponent(seed)}/live.mp3`

/** One that begins only after so many seconds. */
export const lateRadioStream = (seed: Seed, seconds: number) => `${radioStream(seed)}?late=${seconds}`

/** An MP3 file of up to two hours. */
export const radioReplay = (seed: Seed, seconds = 90) =>
  `/sounds/radio/${encodeURIComponent(seed)}/${seconds}.mp3`

/** A narrator over soft music, as an MP3 file. */
export const voice = (seed: Seed, seconds = 32) => `/sounds/voice/${encodeURIComponent(seed)}/${seconds}.mp3`

/** Addresses under which nothing plays. */
export const broken = { film: '/films/gone.mp4', stream: '/films/gone.m3u8', sound: '/sounds/gone.mp3' }
