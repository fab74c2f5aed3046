/*
 * Lays out a programme's cover, title, facts and optional summary, and leaves the button at the
 * foot to DetailActions, which chooses it by playStatus. The programme comes in as a prop and
 * isn't changed here. Whether it is reserved is not part of it: that is read from
 * MineAppointmentRepository, by the programme's id.
 */
import { observer } from 'mobx-react-lite'
import type { LiveProgram } from '../../content/live-program.ts'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { BluePage } from '../../ui/page/blue-page.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { toggleReservation } from '../toggle-reservation.ts'
import { watchReadCount, watchStatusLabel } from '../watch-copy.ts'
import css from './live-program-page.module.css'

/** A live programme that is told in words and pictures. */
export const GraphicProgramPage = observer(function GraphicProgramPage({
  program,
}: {
  program: LiveProgram
}) {
  // A programme without a read count shows as read 0 times, so watchReadCount gets a number.
  const { cover, title, source, summary, readCount = 0 } = program
  return (
    <BluePage title={text('节目详情', 'Details')}>
      <article className={css.program}>
        <div className={css.cover}>
          <LiveCover address={cover} />
        </div>
        <h2>
          <TranslatedText text={title} />
        </h2>
        <p className={css.facts}>
          <TranslatedText text={source} /> · {text(program.statusLabel, watchStatusLabel(program))} ·{' '}
          {watchReadCount(readCount)}
        </p>
        {summary && (
          <p className={css.summary}>
            <TranslatedText text={summary} />
          </p>
        )}
        <p className={css.note}>
          {text(
            '图文直播详情为演示内容，正式稿件将由接口下发。',
            'This text live page is a demo. The real report will come from the server.',
          )}
        </p>
        <DetailActions program={program} />
      </article>
    </BluePage>
  )
})

/**
 * An observer of its own, so a change in the reservation store redraws this button and not the
 * whole article.
 */
const DetailActions = observer(function DetailActions({ program }: { program: LiveProgram }) {
  if (program.playStatus === 'upcoming') {
    // The appointment is made from the programme at the tap. The click handler can't wait for the
    // promise, so a failure is caught here and goes to the console instead of being left
    // unhandled.
    const toggle = () => void toggleReservation(MineAppointment.fromLiveProgram(program)).catch(console.error)
    return (
      <button className={css.action} onClick={toggle}>
        {MineAppointmentRepository.isReserved(program.id)
          ? text('取消预约', 'Cancel reservation')
          : text('预约', 'Reserve')}
      </button>
    )
  }
  // Upcoming has returned above, and whatever isn't 'ended' is treated as live from here on.
  const ended = program.playStatus === 'ended'
  // An ended programme without a replay address gets a line of text, as there is nothing for a
  // button to open.
  if (ended && !program.replayUrl) return <p>{text('回放尚未提供', 'No replay yet')}</p>
  const watch = () => QvToast.show(ended ? text('回放演示', 'Replay demo') : text('直播演示', 'Live demo'))
  return (
    <button className={css.action} onClick={watch}>
      {ended ? text('观看回放', 'Watch the replay') : text('观看', 'Watch')}
    </button>
  )
})
