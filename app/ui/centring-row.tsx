/*
 * Scrolls a row so that its pressed or selected child comes to the middle, whenever the selection
 * or the row's size changes. It finds that child by its ARIA attributes, so the children have to
 * set them.
 */
import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { homeScrollCategoryTabIntoView } from './tab-head/tab-head.ts'
import { TabList } from './tabs/tab-list.tsx'
import css from './centring-row.module.css'

/** A row that scrolls sideways, and brings its pressed button or selected tab to the middle. */
export function CentringRow(props: {
  className: string
  role?: 'tablist'
  selection: unknown
  children: ReactNode
}) {
  const row = useRef<HTMLDivElement>(null)
  // False until the first placing, which jumps; later changes of the selection are animated.
  const placed = useRef(false)
  const centre = (animate: boolean) => {
    const pressed = row.current!.querySelector<HTMLElement>('[aria-pressed=true], [aria-selected=true]')
    if (pressed) homeScrollCategoryTabIntoView(row.current!, pressed, animate)
  }
  useLayoutEffect(() => {
    centre(placed.current)
    placed.current = true
  }, [props.selection])
  useLayoutEffect(() => {
    // This keeps the `centre` of the first render, which stays valid because it reads only refs.
    const watcher = new ResizeObserver(() => centre(false))
    watcher.observe(row.current!)
    return () => watcher.disconnect()
  }, [])
  const Row = props.role ? TabList : 'div'
  return (
    <Row ref={row} className={`${css.centring} ${props.className}`}>
      {props.children}
    </Row>
  )
}
