import { SelvoraApplySubmitRepository } from '../../account/application/submit-repository.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { LiveProgram } from '../../content/live-program.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { sampleStream } from '../../content/sample-stream.ts'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { MessageNotice } from '../../personal/notifications/message-notice.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { MessageInbox } from '../inbox/message-inbox.ts'
import { MessageNoticeDetailPage } from '../inbox/notice-detail-page.tsx'

/** Opens what a notice is about, behind the sign-in. Ends when the page has opened, not when it closes. */
export async function openNotice(notice: MessageNotice) {
  if (!(await LoginGuard.ensureLoggedIn('message-notice'))) return
  await markRead(notice).catch(() => {})
  const { target, action } = notice
  if (target === 'live' || (target === 'none' && action === 'live')) openLive(notice)
  else if (target === 'manage' && isApprovedCreator()) void QvNavigator.push('/selvora-hao-studio')
  else void QvNavigator.pushPage(<MessageNoticeDetailPage notice={notice} />)
}

const isApprovedCreator = () => SelvoraApplySubmitRepository.prepareCurrent()?.progress === 'approved'

async function markRead({ id }: MessageNotice) {
  const inbox = MessageInbox.ensure()
  await inbox.load()
  await inbox.markRead(id)
}

function openLive(notice: MessageNotice) {
  const reservation = MineAppointmentRepository.findByContentId(notice.businessId ?? '')
  if (reservation?.isOnChannel) return WatchEntryRequest.openReserved(reservation)
  const program = reservation ? new LiveProgram(reservation.toProgram()) : programOf(notice)
  void openLiveProgram(program, { again: true })
}

/** A reminder may outlive its reservation: then its own words stand for the programme. */
function programOf({ businessId, bodyZh, titleZh, quoteZh, imageAsset }: MessageNotice) {
  return new LiveProgram({
    id: businessId?.trim() || 'appointment_notice',
    title: bodyZh || titleZh,
    cover: imageAsset ?? 'assets/mine/appointments/cover_news.jpg',
    category: 'appointment',
    source: quoteZh ?? 'Tidewell',
    liveUrl: String(import.meta.env.VITE_FALLBACK_LIVE_URL ?? sampleStream('skyline')),
    actionLabel: '进入直播',
  })
}
