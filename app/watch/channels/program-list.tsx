import { useDeferredValue, useLayoutEffect, useRef, type ReactNode } from 'react'
import css from './program-list.module.css'

/** A day can have hundreds of programmes: so many on either side come at once, the others in spare time. */
const reach = 12

interface Props {
  className: string
  /** The place of the row on air, for a day that may be long. */
  around?: number
  children: ReactNode[]
}

/** A day's rows, which open with the one marked `data-on-air` a little above the middle. A new key places them anew. */
export function ProgramList({ className, around, children }: Props) {
  const partial = useDeferredValue(false, around !== undefined && children.length > 4 * reach)
  const list = useRef<HTMLUListElement>(null)
  useLayoutEffect(() => {
    const box = list.current!
    const row = box.querySelector<HTMLElement>('[data-on-air=true]')
    if (!row) return
    const top = row.offsetTop - (box.clientHeight - row.offsetHeight) * 0.35
    const end = box.scrollHeight - box.clientHeight
    // A few points short of its end, the list would take the swipe that is meant for the page.
    box.scrollTop = end - top < 8 ? end : top
  }, [partial])
  return (
    <ul ref={list} className={`${css.list} ${className}`}>
      {partial ? children.slice(Math.max(0, around! - reach), around! + reach) : children}
    </ul>
  )
}
