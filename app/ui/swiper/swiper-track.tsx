import { observer } from 'mobx-react-lite'
import { useEffect, useRef, type ReactNode } from 'react'
import { useFinger } from '../finger.ts'
import { useOnScreen } from '../on-screen.ts'
import type { SwiperMotion } from './swiper-motion.ts'
import css from './swiper-track.module.css'

interface Props {
  motion: SwiperMotion
  count: number
  /** Advances by itself, while it is seen and no finger rests on it. */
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
  const playing = useOnScreen(box) && autoPlay && many
  useEffect(() => motion.play(playing), [motion, playing])

  const index = motion.indexIn(count)
  const touched = useRef(index)
  const finger = useFinger({
    down(time) {
      touched.current = index
      if (many) motion.hold(time)
    },
    drag: (way, step, time) => many && motion.drag(way, step, time),
    up: (time) => many && motion.release(time),
    tap: () => touched.current === index && onTap(index),
  })
  const pages = many ? [motion.page - 1, motion.page, motion.page + 1] : [0]
  return (
    <div ref={box} className={css.box}>
      <div ref={motion.attach} className={many ? css.track : css.still} {...finger}>
        {pages.map((page) => (
          <div
            key={page}
            className={css.page}
            style={{ transform: `translateX(${100 * page}%)` }}
            inert={page !== pages[pages.length >> 1]}
          >
            {children(motion.indexIn(count, page))}
          </div>
        ))}
      </div>
    </div>
  )
})
