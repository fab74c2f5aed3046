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
    const hearts = new Hearts(corner.current!)
    const end = burst.add(() => hearts.spawn(burst.consumeBurst()))
    return () => {
      end()
      hearts.clearAll()
    }
  }, [burst, enabled])
  return <div ref={corner} className={css.corner} aria-hidden="true" />
}

/** While the taps go on, a heart that has landed flies again: making one costs more than its whole flight. */
class Hearts {
  #box: HTMLElement
  #flights: Animation[] = []
  #tidying?: ReturnType<typeof setTimeout>

  constructor(box: HTMLElement) {
    this.#box = box
  }

  spawn(taps: number) {
    for (let tap = 0; tap < taps; tap++) {
      for (let hearts = either(1, 2); hearts > 0; hearts--) this.#spawnOne()
    }
    clearTimeout(this.#tidying)
    this.#tidying = setTimeout(() => this.clearAll(), 2000)
  }

  clearAll() {
    clearTimeout(this.#tidying)
    for (const flight of this.#flights.splice(0)) flight.cancel()
    this.#box.replaceChildren()
  }

  #spawnOne() {
    const landed = this.#flights.filter((flight) => flight.playState === 'finished')
    if (landed.length) return landed[Math.floor(between(0, landed.length))]!.play()
    if (this.#flights.length >= mostHearts) return
    const heart = this.#box.appendChild(new Image())
    heart.src = `/assets/zan/${either(1, 2)}.png`
    heart.width = heart.height = Math.round(QvSize.px(between(16, 22)))
    this.#flights.push(heart.animate(heartFlight(QvSize.scale), between(1100, 1600)))
  }
}
