import type { Waiting } from '../../core/navigator/lazy-view.tsx'
import { CodeWaiting } from '../status/content-status.tsx'
import css from './blue-head.module.css'
import { homeTabHead } from './tab-head.ts'

/** A main tab under a blue head, while its code is on the way. */
export const BlueTabFrame = (waiting: Waiting) => (
  <div className={css.tab}>
    <div className={css.head} style={{ height: homeTabHead.totalHeight }} />
    <div className={css.room}>
      <CodeWaiting {...waiting} />
    </div>
  </div>
)
