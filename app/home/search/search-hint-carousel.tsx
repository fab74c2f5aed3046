import { useEffect, useRef, useState } from 'react'
import css from './search-hint-carousel.module.css'

const dwell = 3000
const slide = 350

interface Props {
  words: string[]
  /** Shown while there are no words. */
  placeholder: string
  active: boolean
}

/** One line that shows the words by turns, each sliding up in place of the last. */
export function HomeSearchHintCarousel({ words, placeholder, active }: Props) {
  const list = [...new Set(words.map((word) => word.trim()).filter(Boolean))]
  const [shown, setShown] = useState('')
  const rows = useRef<HTMLDivElement>(null)
  const current = list.includes(shown) ? shown : (list[0] ?? placeholder)
  const next = list.length > 1 ? list[(list.indexOf(current) + 1) % list.length] : undefined
  const runs = active && next !== undefined

  useEffect(() => {
    if (!runs || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const motion = rows.current!.animate(
      { transform: ['none', 'translateY(-50%)'] },
      { delay: dwell, duration: slide, easing: 'ease-in-out', fill: 'forwards' },
    )
    motion.onfinish = () => setShown(next)
    return () => motion.cancel()
  }, [runs, next])

  return (
    <div className={css.carousel} aria-hidden="true">
      <div ref={rows} className={css.rows}>
        <span>{current}</span>
        <span>{next}</span>
      </div>
    </div>
  )
}
