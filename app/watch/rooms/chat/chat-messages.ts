import type { LiveProgram } from '../../../content/live-program.ts'
import { parseServerTime } from '../../../core/formats/date-parsing.ts'
import { text } from '../../../core/language.ts'
import { fieldText, isFields, type Fields } from '../../../core/server/fields.ts'
import { hostFor, LiveRoomAssets } from '../room-detail.ts'

type LiveChatVisibility = 'public' | 'hidden'
type LiveChatSendState = 'sending' | 'sent' | 'failed'

export interface LiveChatSender {
  userId: string
  userName: string
  avatarUrl: string
}

export interface LiveChatMessage extends LiveChatSender {
  id: string
  /** Only on what the user wrote here: the same on the line that shows at once and on its echo. */
  clientId?: string
  text: string
  isHost: boolean
  sentAt: Date
  visibility: LiveChatVisibility
  sendState: LiveChatSendState
}

export const namelessUser = '用户'

/** A viewer's public line that has just been sent, unless the fields say otherwise. */
export const chatMessage = (
  fields: LiveChatSender & Pick<LiveChatMessage, 'id' | 'text'> & Partial<LiveChatMessage>,
): LiveChatMessage => ({
  isHost: false,
  sentAt: new Date(),
  visibility: 'public',
  sendState: 'sent',
  ...fields,
})

export const isShown = ({ visibility, userId }: LiveChatMessage) =>
  visibility === 'public' && userId !== 'system'

export function hostWelcomeMessage(roomKey: string, program?: LiveProgram) {
  const host = program && hostFor(program)
  const greeting = program ? `欢迎观看“${program.title}”` : '欢迎大家进入直播间'
  return chatMessage({
    id: `${roomKey}_host_welcome`,
    userId: host?.id ?? 'host',
    userName: host?.name ?? '直播账号',
    avatarUrl: host?.avatarUrl ?? LiveRoomAssets.accountAvatar,
    text: text(`${greeting}，有问题随时留言～`, 'Welcome, everyone. Ask us anything!'),
    isHost: true,
  })
}

/** What the chat of a room without a server begins with. */
export function seedMessages(roomKey: string, program?: LiveProgram): LiveChatMessage[] {
  const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000)
  const line = (name: string, userId: string, userName: string, avatar: number, words: string) =>
    chatMessage({
      id: `${roomKey}_${name}`,
      userId,
      userName,
      avatarUrl: LiveRoomAssets.chatAvatar(avatar),
      text: words,
    })
  return [
    {
      ...line('welcome_sys', 'system', '系统', 1, '欢迎来到直播间，请文明发言。'),
      sentAt: ago(30),
      visibility: 'hidden',
    },
    { ...line('m1', 'u1', '椰风海韵', 2, '第一次来，大家好'), sentAt: ago(8) },
    { ...hostWelcomeMessage(roomKey, program), sentAt: ago(5) },
    { ...line('m3', 'u2', '小岛日记', 4, '刚下班就赶来了，没错过吧？'), sentAt: ago(2) },
  ]
}

export function parseChatHistory(answer: unknown, roomKey: string): LiveChatMessage[] {
  const { list, data }: Fields = isFields(answer) ? answer : {}
  const rows: unknown[] = [list, data, isFields(data) && data.list].find(Array.isArray) ?? []
  return rows.flatMap((row, i) => readLine(row, `user_${i}`, () => `${roomKey}_hist_${i}`) ?? [])
}

/** Nothing for a frame that is no line of this room. One that comes twice gets the same id. */
export function parseSocketChatMessage(frame: unknown, liveSubjectId: string) {
  if (!isFields(frame) || fieldText(frame.type) !== 'message') return undefined
  if (!liveSubjectId || fieldText(frame.liveSubjectId) !== liveSubjectId) return undefined
  return readLine(
    frame,
    'user',
    (words, time) => `ws_${fieldText(frame.fromUserId)}_${words}_${time?.getTime() ?? ''}`,
  )
}

function readLine(row: unknown, unknownSender: string, idOf: (words: string, time?: Date) => string) {
  if (!isFields(row)) return undefined
  // Unlike in other fields, "null" is something that a viewer can have said.
  const words = typeof row.message === 'string' ? row.message.trim() : fieldText(row.message)
  if (!words) return undefined
  const time = parseServerTime(fieldText(row.sendDateTime ?? row.send_date_time))
  return chatMessage({
    id: idOf(words, time),
    userId: fieldText(row.fromUserId) || unknownSender,
    userName: fieldText(row.fromUsername) || namelessUser,
    avatarUrl: fieldText(row.fromHeadUrl),
    text: words,
    sentAt: time ?? new Date(),
  })
}
