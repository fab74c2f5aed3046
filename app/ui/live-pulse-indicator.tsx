import { useEffect, useRef, type CSSProperties } from 'react'
import css from './live-pulse-indicator.module.css'
import { useOnScreen } from './on-screen.ts'

/** The pulsing mark of what is live: a white dot in a ring that keeps growing and fading. */
export function LivePulseIndicator({ size }: { size: CSSProperties['width'] }) {
  const mark = useRef<HTMLElement>(null)
  const seen = useOnScreen(mark)
  // A hidden page's styles aren't brought up to date, so only a script can stop what runs there.
  useEffect(() => {
    const rings = seen ? mark.current!.getAnimations({ subtree: true }) : []
    for (const ring of rings) ring.play()
    // Pausing the ring of a mark that has gone would revive it, and keep its card in memory.
    return () => rings.forEach((ring) => ring.playState === 'running' && ring.pause())
  }, [seen])
  return <i ref={mark} className={css.pulse} style={{ width: size }} aria-hidden="true" />
}
