/*
 * Hands taps to a worker that draws the hearts on a canvas placed in a corner box. The effect ties
 * listener, worker and canvas together: when the notifier or the switch changes, all three go.
 */
import { useEffect, useRef } from 'react'
import { QvSize } from '../../../core/screen/size.ts'
import type { HeartOrder } from './heart-painter.ts'
import css from './like-overlay.module.css'
import type { LikeBurstNotifier } from './room-likes.ts'

/** Hearts that rise from the like button, one or two for each tap. Their painter starts with the first. */
export function LiveRoomLikeOverlay({ burst, enabled }: { burst: LikeBurstNotifier; enabled: boolean }) {
  const corner = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (!enabled) return undefined
    const box = corner.current!
    let painter: Worker | undefined
    const end = burst.add(() => (painter ??= startPainter(box)).postMessage(burst.consumeBurst(), []))
    return () => {
      end()
      painter?.terminate()
      // A canvas can hand over its drawing only once, so the next painter needs a new one.
      box.replaceChildren()
    }
  }, [burst, enabled])
  return <div ref={corner} className={css.corner} aria-hidden="true" />
}

function startPainter(box: HTMLElement) {
  const element = box.appendChild(document.createElement('canvas'))
  // Sized before the transfer, after which the element no longer lets its size be set.
  element.width = box.clientWidth * devicePixelRatio
  element.height = box.clientHeight * devicePixelRatio
  const canvas = element.transferControlToOffscreen()
  const painter = new Worker(new URL('./heart-painter.ts', import.meta.url), { type: 'module' })
  // The canvas has to arrive before the first number, as the painter needs it to draw.
  painter.postMessage({ canvas, scale: QvSize.scale * devicePixelRatio } satisfies HeartOrder, [canvas])
  return painter
}
