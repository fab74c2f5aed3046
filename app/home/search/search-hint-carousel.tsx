import { useLayoutEffect, useRef, useState } from 'react'
import { useOnScreen } from '../../ui/on-screen.ts'
import css from './search-hint-carousel.module.css'

const dwell = 3000
const slide = 350
const turnTime = dwell + slide

interface Props {
  words: string[]
  /** Shown while there are no words. */
  placeholder: string
  active: boolean
}

/** One line that shows the words by turns, each sliding up in place of the last. */
export function HomeSearchHintCarousel({ words, placeholder, active }: Props) {
  const list = [...new Set(words.map((word) => word.trim()).filter(Boolean))]
  const [first, setFirst] = useState('')
  const line = useRef<HTMLDivElement>(null)
  const from = Math.max(0, list.indexOf(first))
  const turns = [...list.slice(from), ...list.slice(0, from)]
  const runs = useOnScreen(line) && active && list.length > 1

  useLayoutEffect(() => {
    if (!runs || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    const rows = line.current!.firstElementChild!
    const round = rows.animate(slides(list.length), {
      duration: list.length * turnTime,
      iterations: Infinity,
    })
    return () => {
      const passed = Math.floor(Number(round.currentTime) / turnTime)
      if (passed) setFirst(turns[passed % turns.length]!)
      round.cancel()
    }
  }, [runs, turns.join()])

  return (
    <div ref={line} className={css.carousel} aria-hidden="true">
      <div className={css.rows}>
        {[...turns, turns[0] ?? placeholder].map((word, i) => (
          <span key={i}>{word}</span>
        ))}
      </div>
    </div>
  )
}

/** All words in one endless animation, which the browser plays without waking the page. */
function slides(count: number): Keyframe[] {
  const row = (i: number) => `translateY(${-100 * i}%)`
  const stays = Array.from({ length: count }, (_, i) => [
    { transform: row(i), offset: i / count },
    { transform: row(i), offset: (i + dwell / turnTime) / count, easing: 'ease-in-out' },
  ])
  return [...stays.flat(), { transform: row(count) }]
}
