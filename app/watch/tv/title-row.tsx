import type { ReactNode } from 'react'
import css from './live-tv-page.module.css'
import { TvIcon } from './tv-icon.tsx'

/** A heading of the TV page, with a link to more at its end. */
export function TitleRow(props: { children: ReactNode; link: string; onLink: () => void }) {
  return (
    <div className={css.titleRow}>
      <h2>{props.children}</h2>
      <button onClick={props.onLink}>
        {props.link}
        <TvIcon name="menu" size={16} />
      </button>
    </div>
  )
}
