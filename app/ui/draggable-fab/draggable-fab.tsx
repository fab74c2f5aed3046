import { useState, type ReactNode } from 'react'
import { useFinger } from '../finger.ts'
import css from './draggable-fab.module.css'
import { FabMotion } from './fab-motion.ts'

interface Props {
  children: ReactNode
  /** The button's name, where its view shows no text. */
  label?: string
  onTap: () => void
  /** The room kept free below the button, in pixels or as a style length; otherwise a little above the phone's gesture bar. */
  bottomMargin?: number | string
}

/**
 * A floating button over the page in which it is placed; it can be dragged and settles at the nearer side.
 * It stands before the page's list, through whose rows a keyboard would never come to it.
 */
export function QvDraggableFab({ children, label, onTap, bottomMargin }: Props) {
  const [motion] = useState(() => new FabMotion())
  const finger = useFinger({
    down: () => motion.down(),
    drag: (way, step) => motion.drag(way, step),
    up: () => motion.up(),
    tap: onTap,
  })
  return (
    <div className={css.layer} style={{ bottom: bottomMargin }}>
      <button ref={motion.attach} className={css.button} aria-label={label} {...finger}>
        {children}
      </button>
    </div>
  )
}
