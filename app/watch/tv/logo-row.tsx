import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { Picture } from '../../ui/picture.tsx'
import { homeScrollCategoryTabIntoView } from '../../ui/tab-head/tab-head.ts'
import { tvChannelLabel } from '../watch-copy.ts'
import css from './channel-logos.module.css'
import type { TvProps } from './live-tv.ts'

/** All channels as buttons with their logos, or their names where no logo loads. */
export const LiveChannelLogos = observer(function LiveChannelLogos({
  tv,
  className,
}: TvProps & { className: string }) {
  return (
    <CentringRow className={className} selection={tv.selectedId}>
      {tv.channels.map(({ id, name, pstill }) => (
        <button
          key={id}
          className={css.logo}
          aria-label={tvChannelLabel(name)}
          aria-pressed={id === tv.selectedId}
          onClick={() => tv.select(id)}
        >
          <Picture source={pstill} instead={<span>{tvChannelLabel(name)}</span>} />
        </button>
      ))}
    </CentringRow>
  )
})

/** A row that scrolls sideways, and brings its pressed button to the middle. */
export function CentringRow(props: { className: string; selection: unknown; children: ReactNode }) {
  const row = useRef<HTMLDivElement>(null)
  const placed = useRef(false)
  const centre = (animate: boolean) => {
    const pressed = row.current!.querySelector<HTMLElement>('[aria-pressed=true]')
    if (pressed) homeScrollCategoryTabIntoView(row.current!, pressed, animate)
  }
  useLayoutEffect(() => {
    centre(placed.current)
    placed.current = true
  }, [props.selection])
  useLayoutEffect(() => {
    const watcher = new ResizeObserver(() => centre(false))
    watcher.observe(row.current!)
    return () => watcher.disconnect()
  }, [])
  return (
    <div ref={row} className={`${css.centring} ${props.className}`}>
      {props.children}
    </div>
  )
}
