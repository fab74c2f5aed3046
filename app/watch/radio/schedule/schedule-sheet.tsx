/*
 * Opens a modal sheet with the selected station's guide and a button for each of three days. A
 * button gives its date to `ScheduleDay`, whose `programs` then load again and reach
 * `ScheduleList` through `LoadedView`. The sheet follows the radio's selection, so title and list
 * change with the station.
 */
import { observer } from 'mobx-react-lite'
import { dayOf, isSameDay } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { showSheet } from '../../../ui/modals/sheet.tsx'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import { usePullToClose } from '../../../ui/modals/pull-to-close.ts'
import { radioChannelLabel } from '../../watch-copy.ts'
import type { LiveRadio, RadioProps } from '../live-radio.ts'
import { ScheduleDay } from './schedule-day.ts'
import { ScheduleList } from './schedule-list.tsx'
import { now } from '../../../core/formats/now.ts'
import css from './schedule.module.css'

/** Yesterday, today and tomorrow of the selected station. */
export const openScheduleSheet = (radio: LiveRadio) =>
  showSheet((close) => <ScheduleSheet radio={radio} onClose={() => close()} />)

const ScheduleSheet = observer(function ScheduleSheet({ radio, onClose }: RadioProps & { onClose(): void }) {
  // Starts at today; the list below is keyed by its day, so that picking another mounts a new one.
  const shown = useController(() => new ScheduleDay(radio))
  // Goes to the header alone, so a drag in the list isn't taken for closing.
  const finger = usePullToClose(onClose)
  const title = radioChannelLabel(radio.lineup.selected?.name ?? '') + text('节目单', ' guide')
  const dayNames = [text('昨天', 'Yesterday'), text('今天', 'Today'), text('明天', 'Tomorrow')]
  return (
    <div className={css.sheet} role="dialog" aria-modal="true" aria-label={title}>
      <header className={css.header} {...finger}>
        <ChannelIcon name="schedule" size={20} />
        <h2 className={css.title}>{title}</h2>
      </header>
      <div className={css.days}>
        {dayNames.map((name, i) => {
          // The index becomes a distance from today: 0, 1 and 2 give -1, 0 and 1, so `dayNames`
          // must keep its order.
          const day = dayOf(now(), i - 1)
          return (
            <button key={i} aria-pressed={isSameDay(day, shown.day)} onClick={() => shown.pickDay(day)}>
              <span>{name}</span>
            </button>
          )
        })}
      </div>
      <div className={css.body}>
        <LoadedView load={shown.programs}>
          {(programs) => (
            <ScheduleList key={+shown.day} radio={radio} programs={programs} className={css.rows} />
          )}
        </LoadedView>
      </div>
    </div>
  )
})
