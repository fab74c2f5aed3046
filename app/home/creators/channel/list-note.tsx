import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { RetryNote } from '../../../ui/status/page-note.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import css from './list-note.module.css'

/** In place of one of the channel's lists before its first answer. */
export const ListNote = observer(function ListNote(props: { failed: unknown; onRetry: () => unknown }) {
  if (props.failed) return <RetryNote onRetry={props.onRetry} />
  return (
    <div className={css.waiting} role="status" aria-label={text('加载中', 'Loading')}>
      <ProgressRing size={20} />
    </div>
  )
})
