import { LoginGuard } from '../../account/login-guard.ts'

export const feedbackRoute = '/mine-feedback'

/** Opens the feedback form, whose description begins with this text, and ends when it has closed. */
export const openFeedback = (description?: string) => LoginGuard.open(feedbackRoute, description || undefined)
