import { useLayoutEffect, useRef } from 'react'
import type { AppVideoEngine } from './video-engine.ts'
import css from './video-view.module.css'

export type VideoFit = 'contain' | 'cover'

/**
 * The engine's picture, filling the nearest positioned box. Of several views the newest has it, and it moves
 * between them without a hitch.
 */
export function AppVideoView({ engine, fit }: { engine: AppVideoEngine; fit?: VideoFit }) {
  const host = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => engine.showIn(host.current!), [engine])
  return <div ref={host} className={css[fit ?? (engine.profile === 'live' ? 'cover' : 'contain')]} />
}
