import { pause, withLimit } from './waiting.ts'

/** The first frame of a video as JPEG, no wider than asked. */
export const firstFrame = (video: Blob, quality: number, maxWidth = Infinity): Promise<Blob> =>
  withVideo(video, async (player) => {
    const scale = Math.min(1, maxWidth / player.videoWidth)
    const canvas = new OffscreenCanvas(player.videoWidth * scale, player.videoHeight * scale)
    const context = canvas.getContext('2d')!
    const draw = () => {
      context.drawImage(player, 0, 0, canvas.width, canvas.height)
      return context.getImageData(0, 0, 1, 1).data[3]
    }
    // WebKit may still lack the picture when it says that it has sought it, and then draws nothing.
    for (let tries = 0; tries < 50 && !draw(); tries++) await pause(20)
    return canvas.convertToBlob({ type: 'image/jpeg', quality })
  })

/** How long a video is; zero where its file doesn't tell. */
export const videoSeconds = (video: Blob) =>
  withVideo(video, async ({ duration }) => (Number.isFinite(duration) ? duration : 0))

async function withVideo<T>(video: Blob, read: (player: HTMLVideoElement) => Promise<T>) {
  const player = document.createElement('video')
  player.muted = true
  player.preload = 'auto'
  player.src = URL.createObjectURL(video)
  try {
    const loaded = new Promise((done, fail) => {
      // An iPhone decodes no picture of a film that nobody plays, except to seek.
      player.onloadedmetadata = () => (player.currentTime = 0.001)
      player.onseeked = done
      player.onerror = () => fail(player.error)
    })
    await withLimit(loaded, 10_000)
    return await read(player)
  } finally {
    URL.revokeObjectURL(player.src)
    player.removeAttribute('src')
    player.load()
  }
}
