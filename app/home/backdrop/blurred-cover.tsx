import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
import css from './blurred-cover.module.css'

/** The picture is blurred on a canvas this much smaller than the sheet, which costs next to nothing. */
const scale = 1 / 8
const blur = 30
const enlarged = 1.28
/** Takes the glare from bright pictures, since white letters stand on them, and leaves dark ones as they are. */
const toning = 'contrast(0.75) brightness(0.72) saturate(1.6)'

/** The latest picture: the header and the page ask for the same one and have to change in the same frame. */
let latest: { cover: string; picture: Promise<HTMLImageElement> } | undefined

function load(cover: string) {
  if (latest?.cover === cover) return latest.picture
  const picture = new Image()
  picture.src = pictureAddress(cover)
  latest = { cover, picture: picture.decode().then(() => picture) }
  return latest.picture
}

/** Fills its box with a blurred picture, which fades to the next one. Without one, what lies beneath shows. */
export function BlurredCover({ cover }: { cover: string }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const [picture, setPicture] = useState<HTMLImageElement>()

  useEffect(() => {
    let wanted = true
    const take = (loaded?: HTMLImageElement) => wanted && setPicture(loaded)
    if (cover) load(cover).then(take, () => take())
    else take()
    return () => void (wanted = false)
  }, [cover])

  useLayoutEffect(() => (picture ? paint(canvas.current!, picture) : undefined), [picture])

  return (
    <div className={picture ? css.shown : css.hidden}>
      <canvas ref={canvas} width={0} />
    </div>
  )
}

function paint(canvas: HTMLCanvasElement, picture: HTMLImageElement) {
  const width = Math.ceil(canvas.clientWidth * scale)
  const height = Math.ceil(canvas.clientHeight * scale)
  const fresh = canvas.width !== width || canvas.height !== height
  if (fresh) Object.assign(canvas, { width, height })
  const context = canvas.getContext('2d')!
  const size = Math.max(width / picture.naturalWidth, height / picture.naturalHeight) * enlarged
  const [w, h] = [picture.naturalWidth * size, picture.naturalHeight * size]
  let frame = 0
  const draw = (share: number) => {
    context.filter = `blur(${blur * scale}px) ${toning}`
    context.globalAlpha = share
    context.drawImage(picture, (width - w) / 2, (height - h) / 2, w, h)
  }
  const step = (left: number) => {
    draw(left ? 0.15 : 1)
    if (left) frame = requestAnimationFrame(() => step(left - 1))
  }
  step(fresh ? 0 : 24)
  return () => cancelAnimationFrame(frame)
}
