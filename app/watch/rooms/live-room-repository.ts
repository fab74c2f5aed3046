import type { LiveProgram } from '../../content/live-program.ts'
import { text } from '../../core/language.ts'
import { Listeners } from '../../core/listeners.ts'
import { fieldNumber, isFields, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { Marks } from '../../personal/marks/marks.ts'
import { pause } from '../../phone/waiting.ts'
import {
  chatMessage,
  hostWelcomeMessage,
  namelessUser,
  parseChatHistory,
  seedMessages,
  type LiveChatMessage,
  type LiveChatSender,
} from './chat/chat-messages.ts'
import {
  defaultLike,
  hostFor,
  introFor,
  isSlowRoom,
  isSubjectRoom,
  playUrlFor,
  resolveLiveRoomShareUrl,
  totalViewsFor,
  type LiveRoomDetail,
  type LiveRoomStats,
} from './room-detail.ts'

/**
 * Partial because an answer may lack either count; the room then keeps the one it has.
 */
export type LiveWatchingSnapshot = Partial<LiveRoomStats>

export interface LiveLikeSubmitResult {
  ok: boolean
  /**
   * The size of the batch that was asked for, also when it failed.
   */
  submitted: number
  /** The room's count after the batch. */
  likeCount?: number
  message?: string
}

/** The server takes no further like from this user; the message is its own. */
export class LiveAlreadyLikedException extends Error {}

export const logRoom = (line: string) => console.debug(`[LiveRoom] ${line}`)

/**
 * Filled by buildDetail, under the programme's id and its subject id.
 */
const programByRoom = new Map<string, LiveProgram>()
const roomStreams = new Map<string, Listeners<LiveChatMessage>>()
/** The chats of rooms without a server. Like the counts, they last as long as the app runs. */
const roomHistory = new Map<string, LiveChatMessage[]>()
/**
 * Keyed by programme id, and read when a programme brings no count of its own.
 */
const likeCounts = new Map<string, number>()
/** No server stands behind it yet. */
const hostFollows = new Marks<{ id: string }>({ idOf: ({ id }) => id, send: () => pause(150) })

/** What a live room asks of the server, and what stands in for it where a programme has no room there. */
export const LiveRoomRepository = {
  /** Nothing for a text programme, which has no room. */
  buildDetail(program: LiveProgram): LiveRoomDetail | undefined {
    if (program.contentType === 'graphic') return undefined
    const { id, effectiveLiveSubjectId: subjectId } = program
    // A blank subject id falls back to the programme's id, so no entry is stored under an empty
    // key.
    programByRoom.set(id, program).set(subjectId || id, program)
    // The server's count wins, then the one kept here, then the default. A count of 0 is a real
    // count and stays, which || would not allow.
    const likeCount = program.likeCount ?? likeCounts.get(id) ?? defaultLike(id)
    likeCounts.set(id, likeCount)
    const host = hostFor(program)
    return {
      program,
      host: {
        ...host,
        // A getter, so that a detail already on screen answers with the present state. Spreading
        // this host object would freeze the value; copying the detail around it does not.
        get followed() {
          return hostFollows.has(host.id)
        },
      },
      stats: { onlineCount: program.onlineCount ?? 0, watcherCount: totalViewsFor(program) },
      intro: introFor(program),
      likeCount,
      shareUrl: resolveLiveRoomShareUrl(program.h5Url, subjectId, isSlowRoom(program)),
      playUrl: playUrlFor(program),
    }
  },

  /** Never fails: without the server's history, the host's welcome is all. */
  async fetchInitialComments(roomKey: string): Promise<LiveChatMessage[]> {
    const program = programByRoom.get(roomKey)
    // The welcome is added after the history, so it is the last line.
    if (isSubjectRoom(program))
      return [...(await fetchNetworkChatHistory(roomKey)), hostWelcomeMessage(roomKey, program)]
    await pause(120)
    // A copy, because sendComment goes on pushing into the kept list, and a caller holding that
    // list would see lines appear without being told.
    return [...localHistory(roomKey, program)]
  },

  /** The lines that are said on this phone. */
  watchMessages(roomKey: string) {
    // Created at the first request and shared from then on, so sender and listeners meet on the
    // same object until the room is disposed.
    if (!roomStreams.has(roomKey)) roomStreams.set(roomKey, new Listeners())
    return roomStreams.get(roomKey)!
  },

  async sendChatMessage(liveSubjectId: string, message: string, sender: LiveChatSender) {
    // The fields are checked while this object is built, before post is called, so a blank one
    // rejects without a request.
    await post('/vrk-web/live/sendChatMessage', {
      type: 'message',
      liveSubjectId: required('liveSubjectId', liveSubjectId),
      message: required('message', message, '评论不能为空'),
      fromUserId: required('fromUserId', sender.userId),
      fromUsername: sender.userName.trim() || namelessUser,
      fromHeadUrl: sender.avatarUrl.trim(),
    })
  },

  async sendComment(roomKey: string, words: string, clientId: string, sender: LiveChatSender) {
    const trimmed = required('text', words, '评论不能为空')
    const history = localHistory(roomKey, programByRoom.get(roomKey))
    await pause(200)
    const message = chatMessage({ id: crypto.randomUUID(), clientId, ...sender, text: trimmed })
    // Looked up after the pause, so two sends with the same clientId that overlap still leave one
    // line. The later one gets its message back, but it is neither kept nor announced.
    if (!history.some((kept) => kept.clientId === clientId)) {
      history.push(message)
      roomStreams.get(roomKey)?.notify(message)
    }
    return message
  },

  async likeSubject(liveSubjectId: string, slowLive: boolean) {
    // Outside the try, so a blank id surfaces as the RangeError it is.
    const data = { liveSubjectId: required('liveSubjectId', liveSubjectId) }
    try {
      await post(slowLive ? '/vrk-web/live/like-chanel' : '/vrk-web/live/like-live', data)
    } catch (error) {
      const message = error instanceof Error ? error.message.trim() : ''
      // The refusal is known only by the server's wording. It gets its own class so that callers
      // can tell it from a failure worth repeating; other errors pass through unchanged.
      throw isAlreadyLikedMessage(message) ? new LiveAlreadyLikedException(message) : error
    }
  },

  setLikeCountLocal: (programId: string, count: number) => void likeCounts.set(programId, count),

  /** Never fails. */
  async submitLikeBatch(programId: string, count: number): Promise<LiveLikeSubmitResult> {
    // An empty batch succeeds without touching the server.
    if (count < 1) return { ok: true, submitted: 0 }
    const program = programByRoom.get(programId)
    try {
      // A room without a server waits briefly and succeeds. Otherwise the likes go out one after
      // another, as the request carries no number: a batch of 5 makes five requests, and the first
      // failure stops the rest.
      if (!isSubjectRoom(program)) await pause(80)
      else
        for (let i = 0; i < count; i++) await LiveRoomRepository.likeSubject(programId, isSlowRoom(program))
      // The count comes from the local map, since likeSubject returns none.
      return { ok: true, submitted: count, likeCount: likeCounts.get(programId) }
    } catch (error) {
      logRoom(`likeSubject batch failed: ${error}`)
      return { ok: false, submitted: count, message: text('点赞失败', "Couldn't like") }
    }
  },

  async reportWatching(deviceId: string, liveSubjectId: string, slowLive: boolean) {
    const path = slowLive ? '/vrk-web/tv/watching-chanel' : '/vrk-web/tv/watching-live'
    const data = {
      liveSubjectId: required('liveSubjectId', liveSubjectId),
      deviceId: required('deviceId', deviceId),
    }
    // Undefined if the answer is no record; the log line copes with that through its optional
    // reads.
    const snapshot = parseWatchingSnapshot(await post(path, data))
    logRoom(`watching onlineCnt=${snapshot?.onlineCount} watcherCnt=${snapshot?.watcherCount} path=${path}`)
    return snapshot
  },

  // Asks for the opposite of the present state, so two calls in a row return to where they began.
  toggleFollow: (id: string) => hostFollows.want({ id }, !hostFollows.has(id)),

  // The history and the like count are left in place on purpose of a later visit: a room opened
  // again finds its lines and likes.
  disposeRoom(roomKey: string) {
    roomStreams.delete(roomKey)
    programByRoom.delete(roomKey)
  },
}

const isAlreadyLikedMessage = (message: string) => /已经点赞|重复点赞/.test(message)

export function parseWatchingSnapshot(answer: unknown): LiveWatchingSnapshot | undefined {
  if (!isFields(answer)) return undefined
  // Counts may be wrapped in result or data, or lie at the top. With result "ok" and no data, the
  // answer itself is read.
  const record = [answer.result, answer.data].find(isFields) ?? answer
  return {
    onlineCount: fieldNumber(record.onlineCnt ?? record.online_cnt),
    watcherCount: fieldNumber(record.watcherCnt ?? record.watcher_cnt),
  }
}

/**
 * Seeds the list at the first call, and later returns that same array. Callers that hand it out
 * must copy it.
 */
function localHistory(roomKey: string, program?: LiveProgram) {
  if (!roomHistory.has(roomKey)) roomHistory.set(roomKey, seedMessages(roomKey, program))
  return roomHistory.get(roomKey)!
}

async function fetchNetworkChatHistory(roomKey: string) {
  const path = '/vrk-web/live/get-lasted-chat-messages'
  const liveSubjectId = roomKey.trim()
  // Without an id there is nothing to ask for, so no request is made.
  if (!liveSubjectId) return []
  logRoom(`GET ${path} liveSubjectId=${liveSubjectId}`)
  try {
    return parseChatHistory(await QvHttp.get(path, { data: { liveSubjectId } }), roomKey)
  } catch (error) {
    logRoom(`get-lasted-chat-messages failed: ${error}`)
    // An empty list lets the host's welcome still appear when the request fails.
    return []
  }
}

function post(path: string, data: Fields) {
  logRoom(`POST ${path} liveSubjectId=${data.liveSubjectId}`)
  return QvHttp.post(path, { data })
}

/**
 * Returns the trimmed value, so callers should use the result and not their own argument: " 42 "
 * passes as "42", while a blank string throws.
 */
function required(name: string, value: string, complaint = '不能为空') {
  if (!value.trim()) throw new RangeError(`${name}: ${complaint}`)
  return value.trim()
}
