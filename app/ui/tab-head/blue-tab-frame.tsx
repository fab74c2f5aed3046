import type { Waiting } from '../../core/navigator/lazy-view.tsx'
import { CodeWaiting } from '../status/content-status.tsx'
import css from './blue-head.module.css'
import { homeTabHead } from './tab-head.ts'

const tabFrame = (tab: string | undefined) =>
  function TabFrame(waiting: Waiting) {
    return (
      <div className={tab}>
        <div className={css.head} style={{ height: homeTabHead.totalHeight }} />
        <div className={css.room}>
          <CodeWaiting {...waiting} />
        </div>
      </div>
    )
  }

/** A main tab under a blue head, while its code is on the way. */
export const BlueTabFrame = tabFrame(css.tab)

/** The same in the lighter blue of the Watch tab. */
export const WatchTabFrame = tabFrame(css.watchTab)
