import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import type { InterestFeedFilter } from '../store/circle-feeds.ts'
import css from './feed-filter-bar.module.css'

interface Props {
  value: InterestFeedFilter
  onChanged: (filter: InterestFeedFilter) => void
}

/** Switches between the posts of the user's circles and those of all. */
export const InterestFeedFilterBar = observer(function InterestFeedFilterBar({ value, onChanged }: Props) {
  const segment = (filter: InterestFeedFilter, label: string) => (
    <button aria-pressed={filter === value} onClick={() => filter !== value && onChanged(filter)}>
      {label}
    </button>
  )
  return (
    <div className={css.bar} role="group" aria-label={text('筛选动态', 'Filter posts')}>
      <i className={css.thumb} style={{ translate: value === 'all' ? '100%' : '0' }} />
      {segment('joinedOnly', text('已加入', 'Joined'))}
      {segment('all', text('全部', 'All'))}
    </div>
  )
})
