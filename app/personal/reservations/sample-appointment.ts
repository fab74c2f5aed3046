import { MineAppointment } from './mine-appointment.ts'

/** A TV programme that starts in so many minutes, for samples and tests. */
export function sampleAppointment(menuId: string, minutes: number, { length = 30, title = '晚间新闻' } = {}) {
  const start = new Date(Date.now() + minutes * 60_000)
  const end = new Date(+start + length * 60_000)
  const entry = { menuId, chanelId: '1', menuName: title, start, end, menuPstill: '', m3u8Url: '' }
  return MineAppointment.fromTv(entry, 'Selvora卫视')
}
