import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef, useState, type KeyboardEvent, type ReactNode } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { wantsLessMotion } from '../../phone/less-motion.ts'
import { arrowWay } from '../arrow-keys.ts'
import { useFinger } from '../finger.ts'
import { useOnScreen } from '../on-screen.ts'
import type { SwiperMotion } from './swiper-motion.ts'
import css from './swiper-track.module.css'

interface Props {
  motion: SwiperMotion
  count: number
  /** Advances by itself, while it is seen, under no dialog, and neither a finger nor a keyboard's focus rests on it. */
  autoPlay: boolean
  onTap: (index: number) => void
  /** One page; it holds a button, so that keyboards and screen readers reach it. */
  children: (index: number) => ReactNode
}

/** A row of pages without an end, to be swiped through; it fills its box. A single page stands still. */
export const SwiperTrack = observer(function SwiperTrack(props: Props) {
  const { motion, count, autoPlay, onTap, children } = props
  const box = useRef<HTMLDivElement>(null)
  const many = count > 1
  // A page that leaves would take a keyboard's focus with it.
  const [focused, setFocused] = useState(false)
  const playing = useOnScreen(box) && autoPlay && many && !focused && !wantsLessMotion()
  const layer = useLayer()
  useEffect(() => {
    const isOnTop = () => QvNavigator.top === layer
    const play = () => motion.play(playing && isOnTop())
    play()
    // What a tap opens comes in first.
    return reaction(isOnTop, play, { delay: 400 })
  }, [motion, playing, layer])

  // Which banner lies where. A finger that stops a scroll, or under which the list changes, means no banner.
  const spot = () => {
    const { x, y } = box.current!.getBoundingClientRect()
    return [motion.indexIn(count), x, y].join()
  }
  const touched = useRef('')
  const finger = useFinger({
    down(time) {
      if (many) motion.hold(time)
      touched.current = spot()
    },
    drag: (way, step, time) => motion.drag(way, step, time),
    up: (time) => motion.release(time),
    tap: (byFinger) => (!byFinger || touched.current === spot()) && onTap(motion.indexIn(count)),
  })
  const turned = useRef(false)
  const turn = (event: KeyboardEvent) => {
    const way = arrowWay(event)
    if (!way || !many) return
    event.preventDefault()
    turned.current = true
    motion.turn(way)
  }
  useLayoutEffect(() => {
    // The page that leaves can't keep the focus.
    const button = turned.current && box.current!.querySelector<HTMLElement>('button:not([inert] *)')
    if (button) button.focus({ preventScroll: true })
    turned.current = false
  }, [motion.page])
  const pages = usePages(motion, count)
  return (
    // Not the row hears the finger: it lies beside its box, and a page that is leaving takes no touch.
    <div
      ref={box}
      className={many ? css.swiped : css.box}
      onFocus={({ target }) => setFocused(target.matches(':focus-visible'))}
      onBlur={() => setFocused(false)}
      onKeyDown={turn}
      {...finger}
    >
      <div ref={motion.attach} className={many ? css.track : css.still}>
        {pages.map(({ place, page }) => (
          <div
            key={place}
            className={css.page}
            style={{ transform: `translateX(${100 * page}%)` }}
            inert={page !== motion.page}
          >
            {children(motion.indexIn(count, page))}
          </div>
        ))}
      </div>
    </div>
  )
})

/**
 * The shown page and its neighbours, and all that were so before: to build one anew in each round would cost a
 * resting page most of its work.
 */
function usePages(motion: SwiperMotion, count: number) {
  const shown = motion.page
  const [places] = useState(() => new Set<number>())
  if (count < 2) return [{ place: 0, page: shown }]
  // Few pages need their doubles: two quick swipes show what lies two pages away on either side.
  const round = count * Math.ceil(5 / count)
  const placeOf = (page: number) => motion.indexIn(round, page)
  for (const page of [shown - 1, shown, shown + 1]) places.add(placeOf(page))
  return [...places]
    .filter((place) => place < round)
    .map((place) => {
      const ahead = placeOf(place - shown)
      return { place, page: shown + (ahead > round / 2 ? ahead - round : ahead) }
    })
}
