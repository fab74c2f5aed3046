/*
 * Shows tv.schedule as a card whose rows act on the player. ScheduleCard works out from the
 * lineup's clock what is on air and what is being watched, and gives each row plain values. slotOf
 * turns these into a label and perhaps a tap handler, and a row without a handler is disabled.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { clockTime, isToday } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import type { Slot } from '../../channels/slots.ts'
import { tvChannelLabel, tvScheduleDayLabel } from '../../watch-copy.ts'
import type { LiveTv, TvProps } from '../live-tv.ts'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import { openFullDay } from './full-day-sheet.tsx'
import { ProgramList } from '../../channels/program-list.tsx'
import css from './schedule-card.module.css'
import { replaySlot, reservationSlot } from './slot-actions.ts'
import { programOnAir, statusOf, type TvProgram, type TvSlotStatus } from './tv-slots.ts'

/** One day of the selected channel, today unless the user has looked at another. */
export const ScheduleCard = observer(function ScheduleCard({ tv }: TvProps) {
  const { browsed, schedule, scheduleDate } = tv
  const onAir = programOnAir(schedule, tv.lineup.now)
  // A replay takes precedence; without one, the programme on air counts as watched.
  const watched = (tv.replayProgram ?? onAir)?.menuId
  // getMonth counts from 0, so the third of May reads 5/3.
  const day = `${tvScheduleDayLabel(scheduleDate)} ${scheduleDate.getMonth() + 1}/${scheduleDate.getDate()}`
  const heading = isToday(scheduleDate) ? text(' · 编排节目单', ' schedule') : ` · ${day}`
  // The key changes with the channel, the day or the number of programmes, and React then builds
  // the list anew instead of carrying over its state.
  const rows = schedule.length ? (
    <ProgramList
      key={`${tv.lineup.selectedId} ${+scheduleDate} ${schedule.length}`}
      className={css.rows}
      around={onAir ? schedule.indexOf(onAir) : 0}
    >
      {schedule.map((program, i) => (
        <ProgramRow
          key={i}
          tv={tv}
          program={program}
          status={statusOf(program, tv.lineup.now)}
          onAir={program === onAir}
          watched={program.menuId === watched}
        />
      ))}
    </ProgramList>
  ) : (
    <p className={css.none}>{text('暂无节目单', 'No schedule')}</p>
  )
  // While a day is browsed its rows appear through the LoadedView of that load; otherwise they are
  // drawn at once.
  return (
    <section className={css.card}>
      <header>
        <ChannelIcon name="schedule" size={16} />
        <h2>{tvChannelLabel(tv.lineup.selected?.name ?? '') + heading}</h2>
        {schedule.length > 0 && (
          <button onClick={() => openFullDay(tv)}>{text('全天时段 >', 'All day >')}</button>
        )}
      </header>
      {browsed ? <LoadedView load={browsed.programs}>{() => rows}</LoadedView> : rows}
    </section>
  )
})

interface Row extends TvProps {
  program: TvProgram
  /** Given, so that the clock's tick draws only the rows that change. */
  status: TvSlotStatus
  /**
   * True for the first programme on air only. One that overlaps it has the status 'live' but false
   * here.
   */
  onAir: boolean
  watched: boolean
}

const ProgramRow = observer(function ProgramRow(row: Row) {
  const { program, onAir, watched } = row
  const { label, onTap } = slotOf(row.tv, row)
  return (
    <li data-on-air={onAir}>
      <button className={css.row} aria-current={watched} disabled={!onTap} onClick={onTap}>
        <time>{clockTime(program.start)}</time>
        <span className={css.name}>
          <TranslatedText text={program.menuName} />
        </span>
        <span className={css.status}>
          {label}
          {watched && <ChannelIcon name="equaliser" size={14} />}
        </span>
      </button>
    </li>
  )
})

/**
 * The order of the cases matters. The watched row comes first and gets no tap, so it can't be
 * started again; during a replay the programme on air is not the watched one, and its tap leads
 * back to live.
 */
function slotOf(tv: LiveTv, { program, status, onAir, watched }: Row): Slot {
  if (watched) return { label: onAir ? text('直播中', 'Live') : text('回放中', 'Replaying') }
  if (onAir) return { label: text('直播', 'Live'), onTap: () => tv.backToLive() }
  if (status === 'ended') return replaySlot(program, () => tv.beginReplay(program))
  // What is left is upcoming, or live but overlapped by an earlier entry. isUpcoming is the
  // programme's own flag, apart from status, and without it the row has no label.
  if (!program.isUpcoming) return { label: '' }
  const slot = reservationSlot(program, tv.lineup.channelOf(program.chanelId)?.name ?? '')
  // Once the published start has passed, the reservation's label stays but its tap goes.
  return status === 'upcoming' ? slot : { label: slot.label }
}
