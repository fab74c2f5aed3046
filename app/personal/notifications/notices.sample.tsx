/*
 * Two small controls that run the notice switch and a reservation through the controller and the
 * repository the app uses. Both are observers and keep no state of their own: a change in what
 * they read renders them again.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { MineAppointmentRepository } from '../reservations/appointment-repository.ts'
import { formatMineAppointmentTime } from '../reservations/mine-appointment.ts'
import { sampleAppointment } from '../reservations/sample-appointment.ts'
import { MessageNoticeController } from './message-notice-controller.ts'

const row = { display: 'flex', gap: 12, padding: '0 16px' }

export const NoticeSwitch = observer(function NoticeSwitch() {
  const notices = MessageNoticeController.instance
  // The void matters: an effect that returned the promise would hand React something that is no
  // cleanup function.
  useEffect(() => void notices.refresh(), [notices])
  const confirm = () =>
    QvDialog.confirm('去设置', '需要在系统设置中允许通知后，才能接收消息。', { title: '开启通知' })
  return (
    <label style={row}>
      <input
        type="checkbox"
        role="switch"
        checked={notices.showsOn}
        disabled={notices.busy}
        onChange={() => notices.toggle(confirm)}
      />
      {notices.access} {notices.pendingSettings && '· pending settings'}
    </label>
  )
})

export const Reservation = observer(function Reservation() {
  // Read while rendering, so the observer follows the store, and the label and what a click does
  // come from the same value.
  const reserved = MineAppointmentRepository.findByContentId('kit')
  const toggle = () =>
    reserved
      ? MineAppointmentRepository.cancel(reserved.id)
      : MineAppointmentRepository.upsert(sampleAppointment('kit', 6))
  return (
    <div style={row}>
      <button onClick={toggle}>{reserved ? '已预约' : '预约'}</button>
      {reserved && formatMineAppointmentTime(reserved)}
    </div>
  )
})
