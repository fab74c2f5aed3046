/*
 * Shows the day that the schedule card holds as a plain list in a modal sheet; its rows have no
 * actions. openFullDay passes on tv itself, not a copy of the day, so the sheet reads the
 * schedule, the date and the clock from it at each drawing.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { QvDate } from '../../../core/formats/date.ts'
import { clockTime } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { showSheet } from '../../../ui/modals/sheet.tsx'
import { tvChannelLabel } from '../../watch-copy.ts'
import type { LiveTv, TvProps } from '../live-tv.ts'
import { ProgramList } from '../../channels/program-list.tsx'
import css from './schedule-sheet.module.css'
import { SheetHeader } from './sheet-header.tsx'
import { isLiveNow } from './tv-slots.ts'

/** Lists the card's whole day. */
export function openFullDay(tv: LiveTv) {
  // The promise is dropped because nothing here has to happen after the sheet closes.
  void showSheet((close) => <FullDaySheet tv={tv} onClose={() => close()} />)
}

const FullDaySheet = observer(function FullDaySheet({ tv, onClose }: TvProps & { onClose: () => void }) {
  const title = tvChannelLabel(tv.lineup.selected?.name ?? '') + text(' · 全天时段', ' · All day')
  return (
    <div className={css.fullDay} role="dialog" aria-modal="true" aria-label={title}>
      <SheetHeader title={title} onClose={onClose} />
      <p className={css.date}>{QvDate.formatDateTime(tv.scheduleDate, 'yyyy-MM-dd')}</p>
      <ProgramList
        className={css.rows}
        around={tv.schedule.findIndex((program) => isLiveNow(program, tv.lineup.now))}
      >
        {tv.schedule.map((program, i) => {
          // Each row is tested by itself, so overlapping programmes can both be marked. At 20:45,
          // one from 20:00 to 21:00 and one from 20:30 to 21:30 both say so, while around takes
          // the index of the first.
          const onAir = isLiveNow(program, tv.lineup.now)
          return (
            <li key={i} className={css.entry} data-on-air={onAir}>
              <span className={css.name}>
                <TranslatedText text={program.menuName} />
              </span>
              <time>{clockTime(program.start)}</time>
              {onAir && <b>{text('正在播出', 'On air')}</b>}
            </li>
          )
        })}
      </ProgramList>
    </div>
  )
})
