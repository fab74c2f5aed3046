/*
 * Renders one day's programmes as rows whose state comes from two sides: the schedule and clock
 * give each row its status, the radio's phase and current programme tell what is being heard.
 * `slotOf` turns both into a label and a tap, which goes back to the radio or to a reservation.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { clockTime } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { MineAppointment } from '../../../personal/reservations/mine-appointment.ts'
import { ProgramList } from '../../channels/program-list.tsx'
import { scheduleNow } from '../../channels/schedule.ts'
import { slotToReserve, type Slot } from '../../channels/slots.ts'
import type { RadioProps } from '../live-radio.ts'
import { onAirFrom, statusAmong, type RadioProgram, type RadioProgramStatus } from './on-air.ts'
import css from './schedule.module.css'

interface Props extends RadioProps {
  programs: RadioProgram[]
  className: string
}

/** A day of the selected station, which opens at the programme on air and follows it. */
export const ScheduleList = observer(function ScheduleList({ radio, programs, className }: Props) {
  if (!programs.length) return <p className={css.none}>{text('暂无节目单', 'No schedule')}</p>
  const now = scheduleNow(programs)
  // A change in station, length or programme on air makes a new key, such as '7-24-b', and so
  // mounts the list afresh; with nothing on air the last part is empty.
  const place = [radio.lineup.selectedId, programs.length, onAirFrom(programs, now)?.menuId]
  return (
    <ProgramList key={place.join('-')} className={className}>
      {programs.map((program, i) => (
        <ScheduleRow key={i} radio={radio} program={program} status={statusAmong(programs, program, now)} />
      ))}
    </ProgramList>
  )
})

interface Row extends RadioProps {
  program: RadioProgram
  status: RadioProgramStatus
}

const ScheduleRow = observer(function ScheduleRow(row: Row) {
  const { radio, program, status } = row
  const isCurrent = program.menuId === radio.currentProgram?.menuId
  const active = isCurrent && radio.phase === 'playing'
  const { label, onTap, muted } = slotOf(row, active)
  // During a replay two rows can be highlighted: the one that is heard and the one on air.
  const highlighted = status === 'live' || (isCurrent && radio.phase !== 'idle' && radio.phase !== 'failed')
  return (
    <li className={css.item} data-on-air={status === 'live'}>
      <button className={css.row} aria-current={highlighted} disabled={!onTap} onClick={onTap}>
        <time>{clockTime(program.start)}</time>
        <span className={css.name}>
          <TranslatedText text={program.menuName} />
        </span>
        <span className={css.slot} data-active={active} data-muted={muted}>
          {label}
        </span>
      </button>
    </li>
  )
})

/**
 * What is heard comes first, whatever its status: an ended programme whose replay is playing gets
 * a tap that pauses it. Once paused it falls through to the replay, and `playReplay` plays on what
 * the engine still holds.
 */
function slotOf({ radio, program, status }: Row, active: boolean): Slot {
  if (active) return { label: text('收听中', 'Live'), onTap: () => radio.togglePlay() }
  if (status === 'live') return { label: text('收听', 'Listen'), onTap: () => radio.playLive() }
  if (status === 'upcoming')
    return slotToReserve(MineAppointment.fromRadio(program, radio.lineup.selected?.name ?? ''))
  if (!program.hasReplay) return { label: text('已结束', 'Ended') }
  return { label: text('回听', 'Replay'), onTap: () => radio.playReplay(program) }
}
