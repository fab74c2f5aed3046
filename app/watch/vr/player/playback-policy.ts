import type { PanoramaPlayback } from '../../../phone/panorama/panorama-view.ts'

/** A seek on its way. */
export interface VrSeek {
  id: number
  targetMs: number
  /** It is to play afterwards. */
  resume: boolean
  /** The view's count when the seek was sent. */
  frameSerial: number
}

export const VrSeekPolicy = {
  /** A new picture near the target shows, and moves if it should; at the film's end nothing can. */
  isSettled: (seek: VrSeek, now: PanoramaPlayback) =>
    !now.buffering &&
    now.frameSerial > seek.frameSerial &&
    Math.abs(now.positionMs - seek.targetMs) <= 3000 &&
    (!seek.resume || now.playing || now.ended),
}

export const VrPlaybackLifecyclePolicy = {
  /** In its last second a film may well stand still. */
  shouldWatchResume: ({ durationMs, positionMs }: PanoramaPlayback) =>
    durationMs <= 0 || positionMs < durationMs - 1000,

  hasMoved: (before: PanoramaPlayback, now: PanoramaPlayback) =>
    now.positionMs >= before.positionMs + 500 && now.frameSerial > before.frameSerial,
}
