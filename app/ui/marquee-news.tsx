import { useEffect, useRef, type ReactNode } from 'react'
import { wantsLessMotion } from '../phone/less-motion.ts'
import css from './marquee-news.module.css'
import { useOnScreen } from './on-screen.ts'

const wait = 1000
const pause = 1500
/** Pixels a second. */
const speed = 30

interface Props<Item> {
  item: Item
  /** Stands before the text. */
  leading?: ReactNode
  onTap: (item: Item) => void
}

/** A headline on one line; one that is too long for it goes by, again and again while it can be seen. */
export function QvMarqueeNews<Item extends { title?: unknown }>({ item, leading, onTap }: Props<Item>) {
  const title = String(item.title ?? '')
  const line = useRef<HTMLSpanElement>(null)
  const seen = useOnScreen(line)
  useEffect(() => (seen && !wantsLessMotion() ? goBy(line.current!) : undefined), [seen, title])
  return (
    <button className={css.row} onClick={() => onTap(item)}>
      {leading}
      <span ref={line} className={css.line}>
        <span>{title}</span>
      </span>
    </button>
  )
}

/** Moves the text through its line, from the start whenever the room changes. */
function goBy(line: HTMLElement) {
  const text = line.firstElementChild as HTMLElement
  let motion: Animation | undefined
  const watcher = new ResizeObserver(() => {
    motion?.cancel()
    const hidden = text.offsetWidth - line.clientWidth
    if (hidden <= 0.5) return
    const way = Math.min(Math.max(Math.round((hidden / speed) * 1000), 16), 600_000)
    const duration = wait + way + pause
    const end = { transform: `translateX(${-hidden}px)` }
    const frames = [
      { transform: 'none' },
      { transform: 'none', offset: wait / duration },
      { ...end, offset: (wait + way) / duration },
      end,
    ]
    motion = text.animate(frames, { duration, iterations: Infinity })
  })
  watcher.observe(line)
  watcher.observe(text)
  return () => {
    watcher.disconnect()
    motion?.cancel()
  }
}
