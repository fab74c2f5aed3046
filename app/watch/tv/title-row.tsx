import type { ReactNode } from 'react'
import css from './live-tv-page.module.css'
import { ChannelIcon } from '../channels/channel-icon.tsx'

/** A heading of the TV page, with a link to more at its end. */
export function TitleRow(props: { children: ReactNode; link: string; onLink: () => void }) {
  return (
    <div className={css.titleRow}>
      <h2>{props.children}</h2>
      <button onClick={props.onLink}>
        {props.link}
        <ChannelIcon name="menu" size={16} />
      </button>
    </div>
  )
}
