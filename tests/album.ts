import { onTestFinished, vi } from 'vitest'

/** A picture whose left half is red and whose right half is blue. */
export async function pictureFile(width: number, height: number, name = 'IMG_0001.JPG') {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d')!
  for (const [i, colour] of ['#f00', '#00f'].entries()) {
    context.fillStyle = colour
    context.fillRect((i * width) / 2, 0, width, height)
  }
  return new File([await canvas.convertToBlob({ type: 'image/jpeg' })], name, { type: 'image/jpeg' })
}

/** From now on the user takes these files whenever album or camera opens; without any, they cancel. */
export function userPicks(...files: File[]) {
  const opened = vi.spyOn(HTMLInputElement.prototype, 'showPicker')
  opened.mockImplementation(function (this: HTMLInputElement) {
    const chosen = new DataTransfer()
    for (const file of files) chosen.items.add(file)
    this.files = chosen.files
    this.dispatchEvent(new Event(files.length ? 'change' : 'cancel'))
  })
  onTestFinished(() => opened.mockRestore())
}

/** Half a second of film. */
export async function videoFile() {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width: 64, height: 32 })
  const context = canvas.getContext('2d', { alpha: false })!
  const recorder = new MediaRecorder(canvas.captureStream(20))
  const film = new Promise<Blob>((done) => (recorder.ondataavailable = ({ data }) => done(data)))
  recorder.start()
  const painting = setInterval(() => context.fillRect(Math.random() * 64, 0, 8, 32), 40)
  await new Promise((done) => setTimeout(done, 500))
  clearInterval(painting)
  recorder.stop()
  return new File([await film], 'VID_0001.webm', { type: 'video/webm' })
}
