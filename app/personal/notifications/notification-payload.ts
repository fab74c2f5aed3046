import { fieldsFrom, firstText } from '../../core/server/fields.ts'
import { MessageNotice } from './message-notice.ts'

/** What a notification carries, and brings back when it is tapped. */
export interface NotificationPayload {
  notice: MessageNotice
  /** "body", or the id of the button that was tapped. */
  actionId: string
}

export const NotificationPayload = {
  encode: ({ notice, actionId }: NotificationPayload) =>
    JSON.stringify({ ...MessageNotice.toJson(notice), actionId }),

  /** Nothing for a text that holds no notice. */
  decode(text: string | undefined, tappedActionId?: string): NotificationPayload | undefined {
    const fields = fieldsFrom(text)
    const notice = MessageNotice.tryParse(fields)
    return notice && { notice, actionId: firstText([tappedActionId, fields.actionId, 'body']) }
  },

  /** Equal for two deliveries of the same tap. */
  tapKey: ({ notice, actionId }: NotificationPayload) => `${notice.id}|${actionId}`,
}
