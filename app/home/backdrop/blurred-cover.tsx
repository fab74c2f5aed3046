import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { isApiAddress } from '../../phone/network.ts'
import { awaitedPicture, pictureAddress } from '../../phone/pictures.ts'
import css from './blurred-cover.module.css'

/** The picture is blurred on a canvas this much smaller than the sheet, which costs next to nothing. */
const scale = 1 / 8
const blur = 30
const enlarged = 1.28
/** Takes the glare from bright pictures, since white letters stand on them, and leaves dark ones as they are. */
const toning = 'contrast(0.75) brightness(0.72) saturate(1.6)'

interface Cover {
  source: string
  pixels: ImageBitmap | HTMLImageElement
}

/** The latest picture: the header and the page ask for the same one and have to change in the same frame. */
let latest: { source: string; cover: Promise<Cover> } | undefined

function load(source: string) {
  if (latest?.source !== source)
    latest = { source, cover: pixelsOf(source).then((pixels) => ({ source, pixels })) }
  return latest.cover
}

/** A canvas decodes an image element once more, on the page's thread; a picture that may be fetched spares it that. */
async function pixelsOf(source: string) {
  const address = pictureAddress(source)
  if (isApiAddress(source)) {
    const small = fetch(address).then(async (answer) =>
      createImageBitmap(await answer.blob(), { resizeWidth: 96 }),
    )
    const bitmap = await small.catch(() => undefined)
    if (bitmap) return bitmap
  }
  const picture = awaitedPicture(address)
  await picture.decode()
  return picture
}

/** Fills its box with a blurred picture, which fades to the next one. Without one, what lies beneath shows. */
export function BlurredCover({ cover }: { cover: string }) {
  const box = useRef<HTMLDivElement>(null)
  const [picture, setPicture] = useState<Cover>()

  useEffect(() => {
    let wanted = true
    const take = (loaded?: Cover) => wanted && setPicture(loaded)
    if (cover) load(cover).then(take, () => take())
    else take()
    return () => void (wanted = false)
  }, [cover])

  useLayoutEffect(() => picture && fadeTo(box.current!, picture), [picture])

  return <div ref={box} className={picture ? css.shown : css.hidden} />
}

/** Each picture is painted once, on a canvas of its own over the last: the fade costs the page no frames. */
function fadeTo(box: HTMLElement, picture: Cover) {
  const canvas = blurred(picture, Math.ceil(box.clientWidth * scale), Math.ceil(box.clientHeight * scale))
  const earlier = [...box.children]
  box.append(canvas)
  if (!earlier.length) return
  const fade = canvas.animate({ opacity: [0, 1] }, { duration: 500, easing: 'ease-out' })
  fade.onfinish = () => earlier.forEach((covered) => covered.remove())
}

/** Header and page show the same blur, and the banners come round again: the latest few are kept. */
const blurs = new Map<string, HTMLCanvasElement>()
const keptBlurs = 16

function blurred({ source, pixels }: Cover, width: number, height: number) {
  const key = `${width} ${height} ${source}`
  const made = blurs.get(key)
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  if (!width || !height) return canvas
  const context = canvas.getContext('2d')!
  if (made) {
    context.drawImage(made, 0, 0)
    return canvas
  }
  const size = Math.max(width / pixels.width, height / pixels.height) * enlarged
  const [w, h] = [pixels.width * size, pixels.height * size]
  context.filter = `blur(${blur * scale}px) ${toning}`
  context.drawImage(pixels, (width - w) / 2, (height - h) / 2, w, h)
  blurs.set(key, canvas)
  for (const old of [...blurs.keys()].slice(0, -keptBlurs)) blurs.delete(old)
  return canvas
}
