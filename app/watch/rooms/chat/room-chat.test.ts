/*
 * Drives a room's chat as its page would, by opening, typing, sending, retrying, scrolling and
 * leaving, and compares the lines it then shows. Lines of others come in as frames handed to the
 * listeners of the socket; answers to the user's own come from the test server or a mocked call.
 * Session, socket and toast outlive a single test, so a test that expects a line to go out signs
 * in first, and chatOf closes its chat at the end.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { clearLocalSession } from '../../../account/local-session.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import { MineRepository } from '../../../account/mine-repository.ts'
import { LiveProgram, type LiveProgramFields } from '../../../content/live-program.ts'
import { stamp } from '../../../../studio/clock.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { HttpError } from '../../../core/server/failures.ts'
import { QvWebSocket } from '../../../core/server/web-socket.ts'
import { LiveRoomRepository } from '../live-room-repository.ts'
import { RoomChat } from './room-chat.ts'

/**
 * Gives back the uid, which tests put into frames and history so that a line counts as the user's
 * own.
 */
async function signIn(phone = '13911011021') {
  await signInAtStudio(phone)
  await MineRepository.fetchAccount()
  return MineRepository.cachedUserField('uid')
}

/**
 * The room is built in the repository before its chat is made. The chat is disposed of even when
 * the test fails, or its listeners would stay on the shared socket.
 */
function chatOf(id: string, fields: LiveProgramFields = {}) {
  const program = new LiveProgram({ id, title: '晚会', category: 'live', chatSwitch: 'open', ...fields })
  LiveRoomRepository.buildDetail(program)
  const chat = new RoomChat({ program, liveSubjectId: id })
  onTestFinished(() => chat.dispose())
  return chat
}

function say(chat: RoomChat, words: string) {
  chat.draft = words
  return chat.sendComment()
}

const texts = (chat: RoomChat) => chat.visibleMessages.map((line) => line.text)
const welcome = '欢迎观看“晚会”，有问题随时留言～'

test('a double tap sends one line, whose echo is dropped while the lines of others show once', async () => {
  await signIn()
  const chat = chatOf('7022')
  await chat.open()
  await vi.waitFor(() => expect(QvWebSocket.isConnected).toBe(true))
  const flown: string[] = []
  chat.danmakuMessageFeed.add((line) => flown.push(line.text))
  const echo = new Promise((heard) =>
    onTestFinished(QvWebSocket.messages.add((frame: any) => frame.message === '好球' && heard(0))),
  )

  // The second tap finds sending already set, as send gets that far without an await, and returns.
  // Answer and echo may come in either order: the first turns the line to sent and feeds it on,
  // the second finds no line on its way.
  await Promise.all([say(chat, ' 好球 '), chat.sendComment(), echo])
  chat.setAtBottom(false)
  const frame = { type: 'message', liveSubjectId: 7022, fromUserId: 5, message: '漂亮' }
  QvWebSocket.messages.notify(frame)
  QvWebSocket.messages.notify(frame)
  // The first line of a burst shows at once, the rest up to 200 ms later and in order. Once this
  // one has come, the repeated frame before it has been dealt with too.
  QvWebSocket.messages.notify({ ...frame, message: '再来' })
  await vi.waitFor(() => expect(flown).toContain('再来'))

  for (const lines of [texts(chat), flown])
    expect(lines.filter((words) => /^(好球|漂亮)$/.test(words))).toEqual(['好球', '漂亮'])
  expect(chat).toMatchObject({ draft: '', sending: false, showNewMessageHint: true })
})

test('a room that leaves late leaves the socket to the next, and ids are no part of its path', async () => {
  await signIn()
  const connect = vi.spyOn(QvWebSocket, 'connect')
  const [first, next] = [chatOf('7001'), chatOf('a/../b?')]
  await first.open()
  await next.open()
  first.dispose()
  await vi.waitFor(() => expect(QvWebSocket.isConnected).toBe(true))
  expect(connect).toHaveBeenLastCalledWith('/vrkWebAppsocket/{wbId}/a%2F..%2Fb%3F/{uid}')
  next.dispose()
  expect(QvWebSocket.isConnected).toBe(false)
})

test('a late history goes before what was said meanwhile, and repeats none of it', async () => {
  const fromUserId = await signIn()
  const history = Promise.withResolvers()
  await serveApi(({ method }) => (method === 'GET' ? history.promise : { code: 200 }))
  const chat = chatOf('late')
  // Not awaited, as open cannot end before the history that is held back; its listeners are
  // already in place.
  const opening = chat.open()
  await say(chat, '我先到')
  // The second line has no clientId, so its key differs from that of the line just sent. It is
  // dropped because user and text agree and the times lie less than 60 seconds apart.
  history.resolve({
    code: 200,
    list: [{ message: '早' }, { message: '我先到', fromUserId, sendDateTime: stamp() }],
  })
  await opening
  expect(texts(chat)).toEqual(['早', welcome, '我先到'])
})

test('a failed line stays and is sent again in its place, but never without a session', async () => {
  await signIn()
  let code = 500
  const { seen } = await serveApi(() => ({ code }))
  const sends = () => seen.filter(({ url }) => url.includes('sendChatMessage')).length
  const chat = chatOf('flaky')
  await chat.open()
  await say(chat, '一')
  await say(chat, '二')
  expect(QvToast.current?.text).toBe('发送失败，点击消息可重试')
  code = 200
  // Index 0 is the welcome line. The retry keeps the clientId, so the line is replaced where it
  // stands instead of being added at the end.
  await chat.retryComment(chat.visibleMessages[1]!)
  expect(chat.visibleMessages).toMatchObject([
    { text: welcome },
    { text: '一', sendState: 'sent' },
    { sendState: 'failed' },
  ])

  await clearLocalSession('expired')
  const login = vi.spyOn(LoginGuard, 'ensureLoggedIn').mockResolvedValue(false)
  await chat.retryComment(chat.visibleMessages[2]!)
  await say(chat, '三')
  expect(login.mock.calls).toEqual([['live-room-chat'], ['live-room-chat']])
  expect([sends(), chat.draft, chat.sending]).toEqual([3, '三', false])
})

test('a line that the room has heard is not offered to be sent again, though its answer was lost', async () => {
  const fromUserId = await signIn('13911011022')
  const chat = chatOf('7022')
  await chat.open()
  vi.spyOn(LiveRoomRepository, 'sendChatMessage').mockImplementationOnce(async (liveSubjectId, message) => {
    // The echo marks the line as sent before the error is thrown, so deliver finds none on its way
    // and does not mark it failed.
    QvWebSocket.messages.notify({ type: 'message', liveSubjectId, fromUserId, message })
    throw new HttpError('receiveTimeout')
  })
  await say(chat, '听得到吗')
  expect(chat.visibleMessages.at(-1)).toMatchObject({ text: '听得到吗', sendState: 'sent' })
})

test('a busy chat lets go of its oldest lines, but of none that is still to be sent, and takes none from who reads further up', async () => {
  await signIn('13911011023')
  await serveApi(() => ({ code: 500 }))
  const chat = chatOf('busy')
  await chat.open()
  await say(chat, '没发出去')
  let [said, flown] = [0, 0]
  chat.danmakuMessageFeed.add(() => flown++)
  const hear = async (lines: number) => {
    const frame = { type: 'message', liveSubjectId: 'busy', fromUserId: 5 }
    for (let i = 0; i < lines; i++) QvWebSocket.messages.notify({ ...frame, message: `${++said}` })
    await vi.waitFor(() => expect(flown).toBe(said))
  }

  await hear(2500)
  // Welcome, failed line and 1998 others make 2000: the 1000 oldest that were sent go, and the
  // last 502 bring the rest to 1502.
  expect([chat.visibleMessages.length, chat.gone]).toEqual([1502, 1000])
  expect(chat.visibleMessages[0]).toMatchObject({ text: '没发出去', sendState: 'failed' })
  chat.setAtBottom(false)
  const before = texts(chat)
  await hear(9000)
  expect(texts(chat).slice(0, before.length)).toEqual(before)
  // 2498 lines fill the list to 4000; of the other 6502, the newest 500 are held back.
  expect(chat.visibleMessages.length).toBe(4000)

  const onScreen = texts(chat).at(-1)
  chat.setAtBottom(true)
  // 4000 and the 500 held make 4500, and three portions of 1000 leave 1500: the failed line, the
  // 500, and the last 999 from before, among them the one on the screen.
  expect(chat.visibleMessages.length).toBeLessThan(2000)
  expect(texts(chat)).toContain(onScreen)
  expect(texts(chat).at(-1)).toBe(`${said}`)
})

test('a closed chat sends nothing', async () => {
  const chat = chatOf('closed', { chatSwitch: 'close' })
  // No sign-in is needed here: send looks at the room's switch before it looks for a user.
  await say(chat, '喂')
  expect([QvToast.current?.text, texts(chat)]).toEqual(['当前直播间暂不可发言', []])
})

test('a programme without a server keeps its seeded chat and the user’s line for the next visit', async () => {
  await signIn()
  const chat = chatOf('local', { category: 'general' })
  await chat.open()
  await say(chat, '到此一游')
  chat.dispose()
  LiveRoomRepository.disposeRoom('local')
  const again = chatOf('local', { category: 'general' })
  await again.open()
  expect(texts(again)).toEqual(texts(chat))
  expect(texts(again)).toEqual([expect.any(String), welcome, expect.any(String), '到此一游'])
})
