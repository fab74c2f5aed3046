import { useLayoutEffect, useRef, useState } from 'react'
import { wantsLessMotion } from '../../phone/less-motion.ts'
import { useOnScreen } from '../../ui/on-screen.ts'
import css from './search-hint-carousel.module.css'

const dwell = 3000
const slide = 350
/** With room in which a late pause goes unseen. */
const turn = 1000

interface Props {
  words: string[]
  /** Shown while there are no words. */
  placeholder: string
  active: boolean
}

/**
 * One line that shows the words by turns, each sliding up in place of the last. It is paused between two turns: while
 * anything moves, the whole page is drawn for every frame, and a list that scrolls has less time for its own.
 */
export function HomeSearchHintCarousel({ words, placeholder, active }: Props) {
  const list = [...new Set(words.map((word) => word.trim()).filter(Boolean))]
  const [first, setFirst] = useState('')
  const line = useRef<HTMLDivElement>(null)
  const from = Math.max(0, list.indexOf(first))
  const turns = [...list.slice(from), ...list.slice(0, from)]
  const runs = useOnScreen(line) && active && list.length > 1

  useLayoutEffect(() => {
    if (!runs || wantsLessMotion()) return
    const rows = line.current!.firstElementChild!
    const round = rows.animate(slides(list.length), { duration: list.length * turn, iterations: Infinity })
    round.pause()
    let passed = 0
    let stopping: ReturnType<typeof setTimeout>
    const turning = setInterval(() => {
      round.play()
      stopping = setTimeout(() => {
        round.pause()
        round.currentTime = ++passed * turn
      }, slide + 50)
    }, dwell + slide)
    return () => {
      clearInterval(turning)
      clearTimeout(stopping)
      round.cancel()
      if (passed) setFirst(turns[passed % turns.length]!)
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

/** The word that follows the last is the first once more. */
function slides(count: number): Keyframe[] {
  const row = (i: number) => `translateY(${-100 * i}%)`
  const turns = Array.from({ length: count }, (_, i) => [
    { transform: row(i), offset: i / count, easing: 'ease-in-out' },
    { transform: row(i + 1), offset: (i + slide / turn) / count },
  ])
  return [...turns.flat(), { transform: row(count) }]
}
