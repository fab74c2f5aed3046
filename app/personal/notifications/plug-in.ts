import { Kept, plain } from '../../core/kept.ts'
import { consentGatedServices, launchReadySteps } from '../../core/launch/launch-steps.ts'
import { appointmentsKey } from '../reservations/appointments-key.ts'

const anyAppointments = new Kept(appointmentsKey, 'phone', plain(Boolean))

/** Push begins after the consent, and the reminders are set again at every start. */
export function plugInNotifications() {
  consentGatedServices.plug('push', async () => (await import('./push-service.ts')).startJpushAfterConsent())
  launchReadySteps.plug('reservation reminders', async () => {
    if (!anyAppointments.value) return
    const { AppointmentReminderService } = await import('../reservations/appointment-reminders.ts')
    await AppointmentReminderService.rescheduleAll()
  })
}

/** For taps on the home page: a browser shows its permission prompt only to a tap. */
export function askForNotifications() {
  import('./local-notification-service.ts')
    .then(({ LocalNotificationService }) => LocalNotificationService.requestOnFirstHome())
    .catch(() => {})
}
