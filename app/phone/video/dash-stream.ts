import { lateCode } from '../late-code.ts'
import { segmentAddress, type StreamOptions } from './stream.ts'

const library = lateCode(() => import('dashjs'))

/** Plays a DASH stream in the element. */
export async function attachDash(
  video: HTMLVideoElement,
  url: string,
  { limits, signal, onError }: StreamOptions,
): Promise<undefined> {
  const { MediaPlayer } = await library()
  if (signal.aborted) return
  const player = MediaPlayer().create()
  signal.addEventListener('abort', () => player.destroy())
  player.updateSettings({
    streaming: {
      buffer: limits && {
        initialBufferLevel: limits.forPlayback / 1000,
        bufferTimeDefault: limits.min / 1000,
        bufferTimeAtTopQuality: limits.max / 1000,
        bufferTimeAtTopQualityLongForm: limits.max / 1000,
      },
    },
  })
  player.addRequestInterceptor(async (request) =>
    Object.assign(request, { url: segmentAddress(request.url) }),
  )
  player.on(MediaPlayer.events.ERROR, ({ error }) =>
    onError(typeof error === 'object' && 'message' in error ? error.message : String(error)),
  )
  player.initialize(video, new URL(url, location.href).href, false)
}
