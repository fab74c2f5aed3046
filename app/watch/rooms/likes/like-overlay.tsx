import { useEffect, useRef } from 'react'
import { QvSize } from '../../../core/screen/size.ts'
import { between, either, heartFlight } from './heart-flight.ts'
import css from './like-overlay.module.css'
import type { LikeBurstNotifier } from './room-likes.ts'

const mostHearts = 36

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
  const heart = box.appendChild(new Image())
  heart.src = `/assets/zan/${either(1, 2)}.png`
  heart.width = heart.height = Math.round(QvSize.px(between(16, 22)))
  heart.animate(heartFlight(QvSize.scale), between(1100, 1600)).onfinish = () => heart.remove()
}
