import { useLayoutEffect, useRef, type ReactNode } from 'react'
import css from './program-list.module.css'

/** A day's rows, which open with the one marked `data-on-air` a little above the middle. A new key places them anew. */
export function ProgramList({ className, children }: { className: string; children: ReactNode }) {
  const list = useRef<HTMLUListElement>(null)
  useLayoutEffect(() => {
    const box = list.current!
    const row = box.querySelector<HTMLElement>('[data-on-air=true]')
    if (row) box.scrollTop = row.offsetTop - (box.clientHeight - row.offsetHeight) * 0.35
  }, [])
  return (
    <ul ref={list} className={`${css.list} ${className}`}>
      {children}
    </ul>
  )
}
