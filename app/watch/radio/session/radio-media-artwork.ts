import { request } from '../../../phone/network.ts'
import { pictureAddress } from '../../../phone/pictures.ts'
import { radioCoverPlaceholder } from '../live-radio-repository.ts'

const side = 512
const margin = 8
const composed = new Map<string, Promise<string | undefined>>()

/** A station's cover as the round logo of the media notification. */
export const RadioMediaArtwork = {
  /** The logo's address; nothing for a cover that can't be had now. */
  compose(cover: string) {
    const logo =
      composed.get(cover) ??
      drawLogo(cover).catch((error: unknown) => {
        console.debug(`[RadioMediaArtwork] compose failed: ${error}`)
        return void composed.delete(cover)
      })
    composed.set(cover, logo)
    return logo
  },

  composePlaceholder: (): Promise<string | undefined> => RadioMediaArtwork.compose(radioCoverPlaceholder),
}

async function drawLogo(cover: string) {
  const picture = await decodeCover(cover)
  const canvas = new OffscreenCanvas(side, side)
  const context = canvas.getContext('2d')!
  const diameter = side - 2 * margin
  const square = Math.min(picture.width, picture.height)
  const [left, top] = [(picture.width - square) / 2, (picture.height - square) / 2]
  context.arc(side / 2, side / 2, diameter / 2, 0, 2 * Math.PI)
  context.clip()
  context.imageSmoothingQuality = 'high'
  context.drawImage(picture, left, top, square, square, margin, margin, diameter, diameter)
  return URL.createObjectURL(await canvas.convertToBlob())
}

/** By its bytes: a canvas gives nothing back of a picture that it got from another host. */
async function decodeCover(cover: string) {
  const url = cover.startsWith('assets/') ? location.origin + pictureAddress(cover) : cover
  const answer = await request({ method: 'GET', url })
  if (answer.status >= 300) throw new Error(`HTTP ${answer.status}`)
  const picture = Object.assign(new Image(), { src: URL.createObjectURL(await answer.blob()) })
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  return picture
}
