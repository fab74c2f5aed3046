import type { Waiting } from '../../core/navigator/lazy-view.tsx'
import { CodeWaiting } from '../../ui/status/content-status.tsx'
import css from './tab-frame.module.css'

/** The head and the blank cards of the Me tab, while its code is on the way. */
export const ProfileTabFrame = (waiting: Waiting) =>
  waiting.failed ? (
    <CodeWaiting {...waiting} />
  ) : (
    <div className={css.frame} aria-busy="true">
      <i />
      <i />
      <i />
    </div>
  )
