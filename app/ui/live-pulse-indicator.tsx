import { useEffect, useRef, type CSSProperties } from 'react'
import { wantsLessMotion } from '../phone/less-motion.ts'
import css from './live-pulse-indicator.module.css'
import { useOnScreen } from './on-screen.ts'

const growing = { opacity: [0.7, 0], transform: ['scale(0.45)', 'none'] }

/** The pulsing mark of what is live: a white dot in a ring that keeps growing and fading. */
export function LivePulseIndicator({ size }: { size: CSSProperties['width'] }) {
  const mark = useRef<HTMLElement>(null)
  const seen = useOnScreen(mark)
  // Not in CSS: there a hidden page couldn't stop it, and React would wake the page at each of its rounds.
  useEffect(() => {
    if (!seen || wantsLessMotion()) return undefined
    const ring = mark.current!.animate(growing, {
      duration: 1100,
      iterations: Infinity,
      pseudoElement: '::after',
    })
    return () => ring.cancel()
  }, [seen])
  return <i ref={mark} className={css.pulse} style={{ width: size }} aria-hidden="true" />
}
