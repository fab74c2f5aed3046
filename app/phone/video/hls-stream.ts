import type { HlsConfig, Loader, LoaderContext } from 'hls.js'
import workerPath from 'hls.js/dist/hls.worker.js?url'
import { lateCode } from '../late-code.ts'
import { segmentAddress, type Stream, type StreamOptions } from './stream.ts'

const library = lateCode(() => import('hls.js'))

/** Plays an HLS stream in the element; answers nothing where the browser has to do that by itself. */
export async function attachHls(
  media: HTMLMediaElement,
  url: string,
  { limits, detour, signal, onError }: StreamOptions,
): Promise<Stream | undefined> {
  const { default: Hls } = await library()
  if (signal.aborted) return undefined
  if (!Hls.isSupported()) {
    media.src = url
    return undefined
  }
  const ahead = (limits?.max ?? 30_000) / 1000
  const hls = new Hls({
    // Else each segment is repacked between the page's frames.
    workerPath,
    maxBufferLength: ahead,
    maxMaxBufferLength: ahead,
    backBufferLength: ahead,
    liveDurationInfinity: true,
    // After a long pause, live goes on with what is on air.
    liveSyncDurationCount: 3,
    liveMaxLatencyDurationCount: 10,
    startFragPrefetch: true,
    xhrSetup: (request, address) => request.open('GET', segmentAddress(address)),
    ...(detour && {
      xhrSetup: async (request, address) => request.open('GET', await detour(segmentAddress(address))),
      loader: knowingItsPlace(Hls.DefaultConfig.loader),
    }),
  })
  let state: 'loading' | 'resting' | 'ended' = 'loading'
  const end = () => {
    if (state !== 'ended') hls.destroy()
    state = 'ended'
  }
  signal.addEventListener('abort', end)
  hls.on(Hls.Events.ERROR, (_, { fatal, details, response }) => {
    if (!fatal) return
    // A host that allows no foreign page to read its playlist may still be played by the element itself.
    const unreadable = details === Hls.ErrorDetails.MANIFEST_LOAD_ERROR && !response?.code
    if (!unreadable || !media.canPlayType('application/vnd.apple.mpegurl')) return onError(details)
    end()
    media.src = url
  })
  hls.loadSource(url)
  hls.attachMedia(media)
  return {
    rest() {
      if (state !== 'loading') return
      state = 'resting'
      hls.stopLoad()
    },
    wake() {
      if (state !== 'resting') return
      state = 'loading'
      hls.startLoad()
    },
  }
}

/** What a playlist names lies beside its own address, not beside that of the gateway which fetched it. */
function knowingItsPlace(Plain: HlsConfig['loader']) {
  return class extends Plain {
    load(...[context, config, callbacks]: Parameters<Loader<LoaderContext>['load']>) {
      super.load(context, config, {
        ...callbacks,
        onSuccess(answer, stats, asked, request) {
          const { url } = answer
          const wanted = url.includes('/download?') && new URL(url).searchParams.get('url')
          const fetched =
            wanted && request instanceof XMLHttpRequest && request.getResponseHeader('x-fetched-from')
          callbacks.onSuccess({ ...answer, url: fetched || wanted || url }, stats, asked, request)
        },
      })
    }
  }
}
