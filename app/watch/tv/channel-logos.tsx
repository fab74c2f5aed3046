/*
 * Lists the channels with a button that switches between a row and a grid. The flag for this lives
 * here, so the list starts folded whenever the component is mounted. As the flag is also the
 * list's key, a switch mounts the list anew instead of restyling it, and nothing the old one held,
 * such as its scroll position, carries over.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../core/language.ts'
import css from './channel-logos.module.css'
import type { TvProps } from './live-tv.ts'
import { LiveChannelLogos } from './logo-row.tsx'
import { ChannelIcon } from '../channels/channel-icon.tsx'

/** The channels under the player: a row, or all of them in a grid. */
export const ChannelLogos = observer(function ChannelLogos({ tv }: TvProps) {
  const [expanded, setExpanded] = useState(false)
  return (
    <>
      <LiveChannelLogos key={String(expanded)} tv={tv} className={expanded ? css.grid : css.row} />
      <button className={css.toggle} aria-expanded={expanded} onClick={() => setExpanded(!expanded)}>
        {expanded ? text('收起频道', 'Hide') : text('全部频道', 'All')}
        <ChannelIcon name={expanded ? 'up' : 'down'} size={18} />
      </button>
    </>
  )
})
