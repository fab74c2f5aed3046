/*
 * Draws one reservation as a card: a large button with cover, badge, title and time, and beneath
 * it the actions that suit its status. The card keeps no state of its own. Taps go to the
 * Reservations object it is given, and the busy state comes back from there, so the observer
 * redraws when a cancellation begins or ends.
 */
import { observer } from 'mobx-react-lite'
import {
  formatMineAppointmentTime,
  type MineAppointment,
} from '../../personal/reservations/mine-appointment.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import css from './reservation-card.module.css'
import type { Reservations } from './reservations.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

interface Props {
  appointment: MineAppointment
  reservations: Reservations
}

const badges = { live: '直播中', upcoming: '待开始', ended: '已结束' }

export const ReservationCard = observer(function ReservationCard(props: Props) {
  const { appointment, reservations } = props
  const { title, cover, channel, status } = appointment
  // Disables the programme button and, through the fieldset, the buttons inside it, so a card that
  // is being cancelled can be neither opened nor cancelled again.
  const busy = reservations.isCancelling(appointment)
  return (
    <article className={css.card} data-status={status} aria-label={title}>
      <button className={css.programme} disabled={busy} onClick={() => reservations.open(appointment)}>
        <QvThumb
          source={cover}
          width={136}
          height={84}
          radius={8}
          placeholderColor="#e8edf3"
          markSize={0}
          scaleSize
        />
        <span className={css.badge}>
          {status === 'live' && <LiveBars />}
          {badges[status]}
        </span>
        <span className={css.about}>
          <strong>{title}</strong>
          <small>{channel}</small>
          <small>
            <img src="/assets/mine/appointments/icon_clock.png" alt="" />
            <TimeLabel>{() => formatMineAppointmentTime(appointment)}</TimeLabel>
          </small>
        </span>
      </button>
      <fieldset className={css.actions} disabled={busy}>
        <Actions {...props} busy={busy} />
      </fieldset>
    </article>
  )
})

/**
 * Chooses the line of text and the buttons by status. It is no observer itself, so the card reads
 * the observable set and hands busy down as a prop.
 */
function Actions({ appointment, reservations, busy }: Props & { busy: boolean }) {
  const open = () => reservations.open(appointment)
  if (appointment.status === 'live') {
    return (
      <>
        <State icon="/assets/mine/appointments/icon_play.png">已开播，欢迎观看</State>
        <button className={css.filled} onClick={open}>
          进入直播
        </button>
      </>
    )
  }
  if (appointment.status === 'upcoming') {
    return (
      <>
        <State icon="/assets/mine/appointments/icon_calendar.png">已预约</State>
        <button className={css.accent} onClick={() => reservations.addToCalendar(appointment)}>
          加入日历
        </button>
        <button className={css.plain} onClick={() => void reservations.cancel(appointment)}>
          {busy ? '取消中' : '取消预约'}
        </button>
      </>
    )
  }
  // Live and upcoming have returned above, so the programme has ended and only the replay is in
  // question. Without one there is a plain line and no button.
  if (!appointment.hasReplay) return <State>暂无回放</State>
  return (
    <>
      <State icon="/assets/mine/appointments/icon_replay.png">回放已生成</State>
      <button className={css.accent} onClick={open}>
        观看回放
      </button>
    </>
  )
}

/**
 * Without an icon no img is drawn at all, as in the line for a missing replay.
 */
const State = ({ icon, children }: { icon?: string; children: string }) => (
  <span className={css.state}>
    {icon && <img src={icon} alt="" />}
    {children}
  </span>
)

/**
 * Hidden from screen readers, because the badge beside it already says in words that the programme
 * is live.
 */
const LiveBars = () => (
  <svg viewBox="0 0 9 8" aria-hidden="true">
    <path d="M0 3h2v5H0zM3.5 0h2v8h-2zM7 2h2v6H7z" />
  </svg>
)
