import { useEffect, useRef } from 'react'
import { QvSize } from '../../../core/screen/size.ts'
import css from './like-overlay.module.css'
import type { LikeBurstNotifier } from './room-likes.ts'

const mostHearts = 36

const between = (least: number, most: number) => least + Math.random() * (most - least)
const either = <T,>(one: T, other: T) => (Math.random() < 0.5 ? one : other)

/** Hearts that rise from the like button, one or two for each tap. They come and go without React. */
export function LiveRoomLikeOverlay({ burst, enabled }: { burst: LikeBurstNotifier; enabled: boolean }) {
  const corner = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (!enabled) return undefined
    const box = corner.current!
    const end = burst.add(() => spawn(box, burst.consumeBurst()))
    return () => {
      end()
      box.replaceChildren()
    }
  }, [burst, enabled])
  return <div ref={corner} className={css.corner} aria-hidden="true" />
}

function spawn(box: HTMLElement, taps: number) {
  for (let tap = 0; tap < taps; tap++) {
    for (let hearts = either(1, 2); hearts > 0; hearts--) {
      if (box.childElementCount >= mostHearts) return
      spawnOne(box)
    }
  }
}

function spawnOne(box: HTMLElement) {
  const flight = box.appendChild(document.createElement('span'))
  const heart = flight.appendChild(new Image())
  const life = between(1100, 1600)
  const tilt = between(-0.6, 0.6)
  const spin = either(-1, 1) * between(0.35, 1.25)
  heart.src = `/assets/zan/${either(1, 2)}.png`
  flight.style.width = `${QvSize.px(between(16, 22))}px`
  flight.style.offsetPath = `path('${buildFlightPath()}')`
  flight.animate({ offsetDistance: ['0%', '100%'] }, { duration: life, easing: 'ease-in-out' }).onfinish =
    () => flight.remove()
  heart.animate(
    [
      { offset: 0, opacity: 0, rotate: `${tilt}rad` },
      { offset: 0, scale: 0.35, easing: 'cubic-bezier(0.175, 0.885, 0.32, 1.275)' },
      { offset: 0.08, opacity: 1 },
      { offset: 0.18, scale: 1.25 },
      { offset: 0.7, scale: 1.05 },
      { offset: 0.72, opacity: 1 },
      { offset: 1, opacity: 0, scale: 0.6, rotate: `${tilt + spin}rad` },
    ],
    { duration: life, fill: 'forwards' },
  )
}

/** A curve that sways upward, measured from the corner. */
function buildFlightPath() {
  const [startX, startY] = [-between(28, 46), -between(36, 46)]
  const [endX, rise] = [-between(28, 76), between(110, 180)]
  const at = (x: number, risen: number) => `${QvSize.px(x)} ${QvSize.px(startY - rise * risen)}`
  const first = at(startX + either(-1, 1) * between(12, 40), between(0.22, 0.4))
  const second = at(endX + either(-1, 1) * between(8, 30), between(0.55, 0.77))
  return `M ${at(startX, 0)} C ${first} ${second} ${at(endX, 1)}`
}
