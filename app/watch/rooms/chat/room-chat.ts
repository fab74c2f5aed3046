import { makeAutoObservable, observableShallow } from 'mobx'
import { AuthRepository } from '../../../account/auth-repository.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import { MineRepository } from '../../../account/mine-repository.ts'
import type { LiveProgram } from '../../../content/live-program.ts'
import { text } from '../../../core/language.ts'
import { Listeners } from '../../../core/listeners.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvWebSocket } from '../../../core/server/web-socket.ts'
import { LiveRoomRepository, logRoom } from '../live-room-repository.ts'
import { isSubjectRoom } from '../room-detail.ts'
import {
  chatMessage,
  isShown,
  namelessUser,
  parseSocketChatMessage,
  type LiveChatMessage,
  type LiveChatSender,
} from './chat-messages.ts'

interface Room {
  readonly program: LiveProgram
  readonly liveSubjectId: string
}

const gatherTime = 200
/** A popular room says a thousand lines in a few minutes: so many of the oldest go at once. */
const portion = 1000
/** Few enough that a reader who comes down to them keeps the lines that are on the screen. */
const mostHeld = portion / 2

/** The app has one socket: a room that leaves must not close that of the next. */
let socketHolder: Room | undefined

/** The chat of one open room: the history, what others say, and the user's own lines on their way. */
export class RoomChat {
  /** Oldest first. */
  visibleMessages: LiveChatMessage[] = []
  /** How many lines have gone before these. */
  gone = 0
  draft = ''
  /** From the tap on, through the login, until the server has answered. */
  sending = false
  atBottom = true
  showNewMessageHint = false
  readonly danmakuMessageFeed = new Listeners<LiveChatMessage>()
  #room: Room
  #known = new Set<string>()
  #arrived: LiveChatMessage[] = []
  /** The newest lines, while somebody reads further up and already has many below. */
  #held: LiveChatMessage[] = []
  #gathering?: ReturnType<typeof setTimeout>
  #endings: (() => void)[] = []
  #disposed = false

  constructor(room: Room) {
    this.#room = room
    makeAutoObservable(this, { visibleMessages: observableShallow, danmakuMessageFeed: false })
  }

  get chatEnabled() {
    return this.#room.program.chatEnabled
  }

  async open() {
    const key = this.roomKey
    this.#endings = [
      LiveRoomRepository.watchMessages(key).add((message) => this.ingestIncoming(message)),
      QvWebSocket.messages.add((frame) => this.onFrame(frame)),
    ]
    this.connectWebsocket()
    const history = await LiveRoomRepository.fetchInitialComments(key)
    if (this.#disposed) return
    const older = history.filter((line) => isShown(line) && !this.visibleMessages.some(isSameLine(line)))
    for (const line of older) this.#known.add(keyOf(line))
    this.visibleMessages.unshift(...older)
  }

  dispose() {
    this.#disposed = true
    clearTimeout(this.#gathering)
    for (const end of this.#endings) end()
    this.disconnectWebsocket()
  }

  /** Guests have no socket. One that fails keeps trying by itself. */
  connectWebsocket() {
    const { program, liveSubjectId } = this.#room
    if (this.#disposed || !this.#endings.length || !isSubjectRoom(program) || !liveSubjectId) return
    if (!currentSender()) return logRoom('websocket connect skipped: no uid')
    if (socketHolder === this.#room && QvWebSocket.status === 'connecting') return
    socketHolder = this.#room
    QvWebSocket.connect(`/vrkWebAppsocket/{wbId}/${encodeURIComponent(liveSubjectId)}/{uid}`).catch((error) =>
      logRoom(`websocket connect failed: ${error}`),
    )
  }

  disconnectWebsocket() {
    if (socketHolder !== this.#room) return
    socketHolder = undefined
    void QvWebSocket.disconnect()
  }

  setAtBottom(atBottom: boolean) {
    this.atBottom = atBottom
    if (!atBottom) return
    this.showNewMessageHint = false
    this.visibleMessages.push(...this.#held.splice(0))
    this.letOldestGo()
  }

  sendComment() {
    const words = this.draft.trim()
    return this.send(words, crypto.randomUUID(), () => (this.draft = ''))
  }

  async retryComment({ text: words, clientId, sendState }: LiveChatMessage) {
    if (sendState === 'failed' && clientId) await this.send(words, clientId)
  }

  private get roomKey() {
    const { program, liveSubjectId } = this.#room
    return isSubjectRoom(program) ? liveSubjectId : program.id
  }

  private async send(words: string, clientId: string, onTaken?: () => void) {
    if (this.sending) return
    if (!this.chatEnabled) return QvToast.show(text('当前直播间暂不可发言', 'Chat is closed in this room'))
    if (!words) return
    this.sending = true
    try {
      const sender = currentSender() ?? (await this.signIn())
      if (!sender) return
      onTaken?.()
      this.connectWebsocket()
      await this.deliver(
        chatMessage({ id: `local_${clientId}`, clientId, ...sender, text: words }),
        clientId,
        sender,
      )
    } finally {
      this.sending = false
    }
  }

  private async signIn() {
    if (!(await LoginGuard.ensureLoggedIn('live-room-chat')) || this.#disposed) return undefined
    const sender = currentSender()
    if (!sender) QvToast.show(text('请先登录后再发言', 'Sign in to chat'))
    return sender
  }

  private async deliver(line: LiveChatMessage, clientId: string, sender: LiveChatSender) {
    this.mergeMessage({ ...line, sendState: 'sending' })
    try {
      if (isSubjectRoom(this.#room.program)) {
        await LiveRoomRepository.sendChatMessage(this.roomKey, line.text, sender)
        this.markArrived(line.text)
      } else {
        this.mergeMessage(await LiveRoomRepository.sendComment(this.roomKey, line.text, clientId, sender))
      }
    } catch (error) {
      logRoom(`send failed: ${error}`)
      if (this.#disposed || !this.lineOnItsWay) return
      this.mergeMessage({ ...line, sendState: 'failed' })
      // Further down it would lie on the message itself.
      QvToast.show(text('发送失败，点击消息可重试', 'Not sent. Tap the message to try again'), {
        position: 'center',
      })
    }
  }

  private onFrame(frame: unknown) {
    const message = parseSocketChatMessage(frame, this.#room.liveSubjectId)
    if (!message) return logRoom('frame ignored')
    // The user's own line already stands in the list. Its answer may be lost: sent again, it would show twice.
    if (message.userId === currentSender()?.userId) return this.markArrived(message.text)
    this.#arrived.push(message)
    if (!this.#gathering) this.showArrived()
  }

  /** There is never more than one. */
  private get lineOnItsWay() {
    return this.visibleMessages.find(({ sendState }) => sendState === 'sending')
  }

  private markArrived(words: string) {
    const line = this.lineOnItsWay
    if (line?.text === words) this.ingestIncoming({ ...line, sendState: 'sent' })
  }

  /** A single line shows at once; those that follow on its heels show together. */
  private showArrived() {
    const lines = this.#arrived.splice(0)
    for (const line of lines) this.ingestIncoming(line)
    this.#gathering = lines.length ? setTimeout(() => this.showArrived(), gatherTime) : undefined
  }

  private ingestIncoming(message: LiveChatMessage) {
    if (this.mergeMessage(message)) this.danmakuMessageFeed.notify(message)
  }

  /** False for a line that changes nothing. */
  private mergeMessage(message: LiveChatMessage) {
    if (this.#disposed || !isShown(message)) return false
    const key = keyOf(message)
    if (this.#known.has(key)) {
      if (!message.clientId) return false
      this.visibleMessages[this.visibleMessages.findLastIndex((line) => keyOf(line) === key)] = message
    } else {
      this.#known.add(key)
      const isHeld = !this.atBottom && !message.clientId && this.visibleMessages.length >= 4 * portion
      const lines = isHeld ? this.#held : this.visibleMessages
      lines.push(message)
      if (this.#held.length > mostHeld) this.forget(this.#held.splice(0, 1))
      this.showNewMessageHint = !this.atBottom
      this.letOldestGo()
    }
    return true
  }

  /** Nothing moves for who reads further up, and a line of the user's stays until it has been sent. */
  private letOldestGo() {
    while (this.atBottom && this.visibleMessages.length >= 2 * portion) {
      const oldest = this.visibleMessages.filter(({ sendState }) => sendState === 'sent').slice(0, portion)
      this.forget(oldest)
      this.visibleMessages = this.visibleMessages.filter((line) => this.#known.has(keyOf(line)))
      this.gone += oldest.length
    }
  }

  private forget(lines: LiveChatMessage[]) {
    for (const line of lines) this.#known.delete(keyOf(line))
  }
}

/** A line of the user keeps it through all its states. */
export const keyOf = (line: LiveChatMessage) => line.clientId ?? line.id

/** A late history may already hold what was said while it was on its way, under an id of its own. */
const isSameLine = (a: LiveChatMessage) => (b: LiveChatMessage) =>
  a.userId === b.userId && a.text === b.text && Math.abs(+a.sentAt - +b.sentAt) < 60_000

/** Read anew for every line: a session can end while the room is open. */
function currentSender(): LiveChatSender | undefined {
  const field = MineRepository.cachedUserField
  const userId = MineRepository.loggedIn && (field('uid') ?? AuthRepository.currentUid.trim())
  if (!userId) return undefined
  return {
    userId,
    userName: field('nick') ?? field('uname') ?? namelessUser,
    avatarUrl: field('headimgurl') ?? '',
  }
}
