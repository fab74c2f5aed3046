const sounds = (video: unknown): video is HTMLVideoElement =>
  video instanceof HTMLVideoElement && !video.paused && !video.muted

/** The videos that can be heard, whichever player they belong to. */
export const SoundingVideos = {
  pauseAll() {
    for (const video of document.querySelectorAll('video')) if (sounds(video)) video.pause()
  },

  /** Tells whenever one starts or gets its sound, until the answer is called. */
  listen(listener: () => void) {
    const listening = new AbortController()
    const options = { capture: true, signal: listening.signal }
    for (const type of ['playing', 'volumechange'])
      document.addEventListener(type, ({ target }) => sounds(target) && listener(), options)
    return () => listening.abort()
  },
}
