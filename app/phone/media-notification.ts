import { MediaEngine } from './media-engine.ts'

interface Shown {
  title: string
  subtitle: string
  playing: boolean
  /** The address of a PNG of 512 × 512. */
  artwork?: string
  onPlay(): void
  onPause(): void
}

let silence: HTMLAudioElement | undefined
/** What the pause button, also a headset's, has paused: the next press is for that and not for the radio. */
let pausedByButton: HTMLMediaElement | undefined

/** The system's notification of what the media engine plays, with its play and pause buttons. */
export const MediaNotification = {
  show({ title, subtitle, playing, artwork, onPlay, onPause }: Shown) {
    const session = navigator.mediaSession
    if (!session) return
    const pictures = artwork ? [{ src: artwork, sizes: '512x512', type: 'image/png' }] : []
    session.metadata = new MediaMetadata({ title, artist: subtitle, artwork: pictures })
    session.playbackState = playing ? 'playing' : 'paused'
    // A page has one media session, and the buttons of a video's own window come by it too.
    session.setActionHandler('play', () => {
      const other = document.pictureInPictureElement ?? pausedByButton
      if (other instanceof HTMLMediaElement && mayGoOn(other)) other.play().catch(() => {})
      else onPlay()
    })
    session.setActionHandler('pause', () => {
      if (playing) return onPause()
      for (const other of document.querySelectorAll<HTMLMediaElement>('video, audio')) {
        if (!other.paused && !other.muted) pausedByButton = other
        other.pause()
      }
    })
    if (playing) pausedByButton = undefined
    // The browser shows a notification only for sound of its own.
    if (playing && MediaEngine.isNative) (silence ??= silentLoop()).play().catch(() => {})
    else silence?.pause()
  },

  remove() {
    const session = navigator.mediaSession
    if (!session) return
    session.metadata = null
    session.playbackState = 'none'
    session.setActionHandler('play', null)
    session.setActionHandler('pause', null)
    if (!silence) return
    URL.revokeObjectURL(silence.src)
    silence.removeAttribute('src')
    silence.load()
    silence = undefined
  },
}

/** A voice can be heard from anywhere; a video goes on only where it is seen. */
function mayGoOn(media: HTMLMediaElement) {
  if (media instanceof HTMLAudioElement) return media.isConnected
  return media === document.pictureInPictureElement || (!document.hidden && media.checkVisibility())
}

/** Ten seconds, unmuted: what is muted or short doesn't count as sound. */
function silentLoop() {
  const rate = 8000
  const samples = new Int16Array(10 * rate)
  const numbers = (...values: number[]) => new Uint32Array(values)
  const [monoPcm, sixteenBits] = [0x0001_0001, 0x0010_0002]
  const wav = [
    ['RIFF', numbers(36 + samples.byteLength), 'WAVE'],
    ['fmt ', numbers(16, monoPcm, rate, 2 * rate, sixteenBits)],
    ['data', numbers(samples.byteLength), samples],
  ]
  const audio = new Audio(URL.createObjectURL(new Blob(wav.flat(), { type: 'audio/wav' })))
  audio.loop = true
  return audio
}
