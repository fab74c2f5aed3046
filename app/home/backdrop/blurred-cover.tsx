import { useLayoutEffect, useRef, useState } from 'react'
import { awaitedPicture, pictureAddress } from '../../phone/pictures.ts'
import { animateBriefly } from '../../ui/animate-briefly.ts'
import css from './blurred-cover.module.css'

/** The latest picture: the header and the page ask for the same one and have to change in the same frame. */
let latest: { cover: string; picture: HTMLImageElement; decoded: Promise<void> } | undefined

function load(cover: string) {
  if (latest?.cover === cover) return latest
  const picture = awaitedPicture(pictureAddress(cover))
  return (latest = { cover, picture, decoded: picture.decode() })
}

/** Fills its box with a blurred picture, which fades to the next one. Without one, what lies beneath shows. */
export function BlurredCover({ cover }: { cover: string }) {
  const box = useRef<HTMLDivElement>(null)
  const [picture, setPicture] = useState<HTMLImageElement>()

  useLayoutEffect(() => {
    let wanted = true
    const take = (loaded?: HTMLImageElement) => wanted && setPicture(loaded)
    if (!cover) return void take()
    const { picture: next, decoded } = load(cover)
    // A carousel has mostly loaded it before: then both change in one frame.
    if (next.complete && next.naturalWidth) take(next)
    decoded.then(
      () => take(next),
      () => take(),
    )
    return () => void (wanted = false)
  }, [cover])

  useLayoutEffect(() => picture && fadeTo(box.current!, picture), [picture])

  return <div ref={box} className={picture ? css.shown : css.hidden} />
}

/** Each picture is blurred once, inside a sheet of its own over the last: only that sheet fades. */
function fadeTo(box: HTMLElement, picture: HTMLImageElement) {
  const sheet = document.createElement('div')
  sheet.append(Object.assign(new Image(), { src: picture.src, alt: '' }))
  const sheets = [...box.children]
  // What a whole sheet covers goes only with the next change: a change of its own would wake the page once more.
  const whole = sheets.findLastIndex((each) => !each.getAnimations().length)
  for (const covered of sheets.slice(0, whole)) covered.remove()
  box.append(sheet)
  if (sheets.length)
    animateBriefly(sheet, [{ opacity: 0 }, { opacity: 1 }], { duration: 500, easing: 'ease-out' })
}
