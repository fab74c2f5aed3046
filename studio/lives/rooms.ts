import { readFileSync } from 'node:fs'
import { forUser } from '../accounts/accounts.ts'
import { minute, stamp } from '../clock.ts'
import { liveSocket } from '../live-socket.ts'
import { sharedPageKinds } from '../news/pages.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { isAnnounced, lives } from './lives.ts'
import { slowChannelOf } from './slow-channels.ts'

const audience = readFileSync(new URL('./audience.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n')
  .map((line) => line.split(' | '))
const names = [...new Set(audience.map(([name]) => name))]

/** A camera on a beach has no host to praise: lines marked "live" are for programmes only. */
const beforeCameras = audience.filter(([, , marks = '']) => !marks.includes('live'))
/** Nor has anybody seen a programme that is yet to begin: there only those marked "wait" fit. */
const beforeTheStart = audience.filter(([, , marks = '']) => marks.includes('wait'))

function linesOf(room: string) {
  if (slowChannelOf(room)) return beforeCameras
  const live = lives.find(({ id }) => id === room)
  return live && isAnnounced(live) ? beforeTheStart : audience
}

/** What the audience says at a turn; every room begins elsewhere. */
function audienceLine(room: string, turn: number, time = Date.now()) {
  const lines = linesOf(room)
  const [name, message] = lines[(Number(room.slice(-2)) * 5 + turn || turn) % lines.length]
  const number = String(names.indexOf(name) + 1).padStart(2, '0')
  return {
    liveSubjectId: room,
    fromUserId: `viewer${number}`,
    fromUsername: name,
    fromHeadUrl: `assets/live/room/avatars/chat_avatar_${number}.png`,
    message,
    sendDateTime: stamp(time),
  }
}

type Line = ReturnType<typeof audienceLine>

interface Room {
  /** The last thirty. */
  lines: Line[]
  turn: number
  likes: Map<unknown, number>
  beats: number
}

function liveFacts(id: string) {
  const live = lives.find((live) => live.id === id)
  return (
    live && {
      page: { title: live.title, scene: live.scene, text: [live.intro] },
      watchers: live.watchers,
      talks: !live.marks.includes('closed'),
      addLike: () => void live.likes++,
    }
  )
}

function slowFacts(id: string) {
  const channel = slowChannelOf(id)
  if (!channel) return undefined
  const { row } = channel
  const { chanel_name: title, chanel_intro: intro, view_cnt: watchers = 0, chat_switch: chat } = row
  const page = { title: String(title), scene: 'sea', text: [String(intro)] }
  const addLike = () => void (row.like_cnt && row.like_cnt++)
  return { page, watchers: Number(watchers), talks: chat === 'open', addLike }
}

const subjectFacts = (id: string) => liveFacts(id) ?? slowFacts(id)

/**
 * Chat, likes and heartbeats of the live and slow-live rooms. Settings: `chatInterval`, the milliseconds between two
 * lines of the audience (0 silences it), and `likesAllowed` for one device in one room.
 */
export function roomRoutes(studio: Studio) {
  Object.assign(studio.settings, { chatInterval: 3500, likesAllowed: 30 })
  sharedPageKinds.set('live', (id) => liveFacts(id)?.page).set('slow', (id) => slowFacts(id)?.page)
  const rooms = new Map<string, Room>()
  const talking = new Set<string>()
  const socket = liveSocket(studio, letTalk)

  function roomOf(id: string) {
    const length = subjectFacts(id)?.talks ? 6 : 0
    const lines = Array.from({ length }, (_, turn) =>
      audienceLine(id, turn, Date.now() - (length - turn) * minute),
    )
    if (!rooms.has(id)) rooms.set(id, { lines, turn: length, likes: new Map(), beats: 0 })
    return rooms.get(id)!
  }

  function say(line: Line) {
    const room = roomOf(line.liveSubjectId)
    room.lines = [...room.lines.slice(-29), line]
    socket.say(line.liveSubjectId, line)
  }

  /** For as long as somebody listens. */
  function letTalk(id: string) {
    if (talking.has(id) || !subjectFacts(id)?.talks) return
    talking.add(id)
    const wait = () => setTimeout(speak, Number(studio.settings.chatInterval) || 200).unref()
    const speak = () => {
      if (!socket.listeners(id)) return void talking.delete(id)
      if (studio.settings.chatInterval) say(audienceLine(id, roomOf(id).turn++))
      wait()
    }
    wait()
  }

  const like =
    (factsOf: typeof liveFacts) =>
    ({ body, headers }: StudioRequest) => {
      const facts = factsOf(body.liveSubjectId)
      if (!facts) return refusal('直播不存在')
      const { likes } = roomOf(body.liveSubjectId)
      const given = likes.get(headers.deviceid) ?? 0
      if (given >= Number(studio.settings.likesAllowed)) return refusal('您已经点赞过了，不能重复点赞')
      likes.set(headers.deviceid, given + 1)
      facts.addLike()
      return success()
    }

  const watching =
    (factsOf: typeof liveFacts) =>
    ({ body }: StudioRequest) => {
      const facts = factsOf(body.liveSubjectId)
      if (!facts) return refusal('直播不存在')
      const beat = ++roomOf(body.liveSubjectId).beats
      const onlineCnt = Math.round((facts.watchers / 24) * (1 + Math.sin(beat) / 20))
      return success({
        result: { onlineCnt, watcherCnt: facts.watchers + beat * Math.ceil(facts.watchers / 400) },
      })
    }

  studio.get('/vrk-web/live/get-lasted-chat-messages', ({ query }) =>
    success({ list: roomOf(query.get('liveSubjectId') ?? '').lines }),
  )
  studio.post(
    '/vrk-web/live/sendChatMessage',
    forUser(({ body: { liveSubjectId, message, fromUsername, fromHeadUrl } }, { uid }) => {
      if (!(liveFacts(liveSubjectId) ?? slowFacts(liveSubjectId))?.talks)
        return refusal('当前直播间暂不可发言')
      say({
        liveSubjectId,
        message,
        fromUserId: String(uid),
        fromUsername,
        fromHeadUrl,
        sendDateTime: stamp(),
      })
      return success()
    }),
  )
  studio.post('/vrk-web/live/like-live', like(subjectFacts))
  studio.post('/vrk-web/live/like-chanel', like(slowFacts))
  studio.post('/vrk-web/tv/watching-live', watching(subjectFacts))
  studio.post('/vrk-web/tv/watching-chanel', watching(slowFacts))
}
