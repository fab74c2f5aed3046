/*
 * Draws one visit of the history list, with a day heading above it if the page says that it begins
 * a day. News goes to the shared article row; any other kind gets a card made of Words and Cover.
 * Both forms take the same list, record and open handler, so selecting and opening are left to the
 * shared components.
 */
import { observer } from 'mobx-react-lite'
import { QvDate } from '../../core/formats/date.ts'
import { text } from '../../core/language.ts'
import { formatClock } from '../../core/formats/clock.ts'
import type { BrowseHistoryRecord } from '../../personal/history/browse-history-record.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { FilmMark } from '../../ui/film-mark.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { FourKLiveRepository } from '../../watch/four-k/four-k-repository.ts'
import { LivePageRepository } from '../../watch/program/live-page-repository.ts'
import { liveStateLabel } from '../lists/live-words.ts'
import { SelectableArticle, SelectableCard } from '../lists/managing.tsx'
import type { HistoryList } from './history-list.ts'
import css from './history-row.module.css'
import { dayLabel, filterName } from './history-wording.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

interface Props {
  list: HistoryList
  record: BrowseHistoryRecord
  /** It stands under the day's heading. */
  beginsDay: boolean
  onOpen: (record: BrowseHistoryRecord) => unknown
}

/**
 * Handed over as functions, so liveState itself looks up what it needs for a record.
 */
const catalogues = { program: LivePageRepository.findById, fourK: FourKLiveRepository.findById }

export const HistoryRow = observer(function HistoryRow({ list, record, beginsDay, onOpen }: Props) {
  const row = { list, row: record, onOpen: () => onOpen(record) }
  return (
    <>
      {beginsDay && (
        <h2 className={css.day}>
          <TimeLabel>{() => dayLabel(record.visitedAt)}</TimeLabel>
        </h2>
      )}
      {record.kind === 'news' ? (
        <SelectableArticle {...row} time={record.visitedAt} />
      ) : (
        <SelectableCard {...row}>
          <Words record={record} />
          <Cover record={record} />
        </SelectableCard>
      )}
    </>
  )
})

const Words = observer(function Words({ record }: Pick<Props, 'record'>) {
  // A missing position becomes -1 and so hides the progress, while a recorded 0 shows it as 00:00.
  // A missing duration becomes 0, which hides it too.
  const { kind, source, positionMs = -1, durationMs = 0 } = record
  const time = QvDate.formatDateTime(record.visitedAt, 'HH:mm')
  // False for kinds other than radio and TV. For those two it stands before the time and also
  // pushes out the source, as in “Last listened 09:05”.
  const lastTime =
    (kind === 'radio' && text('上次收听 ', 'Last listened ')) ||
    (kind === 'tv' && text('上次观看 ', 'Last watched '))
  return (
    <span className={css.words}>
      <span className={css.title}>{record.title}</span>
      <span className={css.meta}>
        <span className={css.chip}>{filterName(kind)}</span>
        {!lastTime && kind !== 'live' && source && <span className={css.source}>{source}</span>}
        <span>{lastTime ? lastTime + time : time}</span>
      </span>
      {kind === 'video' && positionMs >= 0 && durationMs > 0 && (
        <>
          <span className={css.progress} style={{ backgroundSize: `${record.progress * 100}% 100%` }} />
          <span className={css.watched}>
            {`${text('观看至 ', 'Watched ')}${formatClock(positionMs, 'padded')} / ${formatClock(durationMs, 'padded')}`}
          </span>
        </>
      )}
    </span>
  )
})

const Cover = observer(function Cover({ record }: Pick<Props, 'record'>) {
  // A record without a cover still gets the frame if it is a video, for the film mark, or has a
  // live state, for the badge. Only when all three are missing is nothing drawn.
  const state = BrowseHistoryRepository.liveState(record, catalogues)
  // Posts often have no picture.
  if (!record.cover && record.kind !== 'video' && !state) return null
  return (
    <span className={css.cover}>
      <QvThumb source={record.cover} />
      {record.kind === 'video' && <FilmMark size={30} />}
      {state && <span className={css.badge}>{liveStateLabel(state)}</span>}
    </span>
  )
})
