/*
 * Keeps the media notification in step with the session: `sync` runs again whenever the listening,
 * the phase or the logo it read changes, and the buttons call the session back.
 */
import { autorun, observable, reaction } from 'mobx'
import { MediaNotification } from '../../../phone/media-notification.ts'
import { RadioMediaArtwork } from './radio-media-artwork.ts'
import { RadioPlaybackSession } from './radio-playback-session.ts'

const session = RadioPlaybackSession.instance
const artwork = observable.box<string | undefined>()
let attached = false

/** Mirrors the radio in the system's media notification, whose buttons command it. */
export const RadioMediaBridge = {
  ensureAttached() {
    if (attached) return
    attached = true
    // Title updates replace `listening` but not its cover, so they don't draw the logo again.
    reaction(() => session.listening?.coverUrl, showCover, { fireImmediately: true })
    autorun(sync)
  },
}

function sync() {
  if (!session.listening) return MediaNotification.remove()
  const { programTitle, stationName, frequency } = session.listening
  MediaNotification.show({
    title: programTitle || stationName || '听广播',
    subtitle: [stationName, frequency]
      .filter(Boolean)
      .join(' · ')
      .replace(/\s*[\r\n]\s*/g, ' '),
    playing: session.isOn,
    artwork: artwork.get(),
    // `resume` and not `resumeIfWanted`, which would ignore a press after the user's own pause.
    onPlay: () => void session.resume(),
    onPause: () => void session.pauseByUser(),
  })
}

/** The built-in cover stands in until the station's own has come, and where it doesn't come. */
async function showCover(cover?: string) {
  artwork.set(undefined)
  if (!cover) return
  for (const composing of [RadioMediaArtwork.composePlaceholder(), RadioMediaArtwork.compose(cover)]) {
    // Both are begun together but awaited in order, so the station's logo replaces the built-in
    // one.
    const logo = await composing
    if (logo && session.listening?.coverUrl === cover) artwork.set(logo)
  }
}
