/*
 * Defines what a room page knows beyond its programme, and derives those parts from a LiveProgram:
 * host, view and like counts, intro, play address and share link. The functions keep no state.
 * Some look first in a small built-in table by programme id, some in the runtime configuration,
 * and then fall back to the programme's own fields or fixed defaults.
 */
import type { LiveProgram } from '../../content/live-program.ts'
import { text } from '../../core/language.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'

export interface LiveRoomHost {
  id: string
  name: string
  avatarUrl: string
  verified: boolean
  followed: boolean
}

export interface LiveRoomStats {
  onlineCount: number
  /** All who have watched. */
  watcherCount: number
}

export interface LiveRoomDetail {
  program: LiveProgram
  host: LiveRoomHost
  stats: LiveRoomStats
  intro: string
  likeCount: number
  shareUrl?: string
  /** Empty when there is nothing to play. */
  playUrl: string
}

export const LiveRoomAssets = {
  accountAvatar: 'assets/live/room/avatars/account_avatar.png',
  // Numbers outside 1 to 11 go to the nearest end: 0 gives 01 and 14 gives 11.
  chatAvatar: (n: number) =>
    `assets/live/room/avatars/chat_avatar_${String(Math.min(Math.max(n, 1), 11)).padStart(2, '0')}.png`,
}

export const isSlowRoom = (program?: LiveProgram) => program?.category === 'slow'

/** The server knows such a room; the chat and the likes of any other stay on the phone. */
export const isSubjectRoom = (program?: LiveProgram) => isSlowRoom(program) || program?.category === 'live'

/**
 * Each optional field has its fallback in the function that reads it. 'festival_hot' has only a
 * host, so its views come from the programme and its likes are 1800.
 */
interface Demo {
  host: Pick<LiveRoomHost, 'id' | 'name' | 'verified'>
  watchers?: number
  likes?: number
  intro?: string
}

const demos = new Map<string, Demo>([
  [
    'rec_hot_press',
    {
      host: { id: 'host_coast', name: '海岸线频道', verified: true },
      watchers: 1_280_000,
      likes: 12_800,
      intro: '环岛海岸线特别直播\n跟着镜头沿海岸走一圈，看看今天的海。',
    },
  ],
  [
    'policy_brief',
    { host: { id: 'host_policy', name: '政务发布', verified: true }, watchers: 320_000, likes: 5600 },
  ],
  [
    'mall_live',
    { host: { id: 'host_mall', name: '导购阿椰', verified: false }, watchers: 89_000, likes: 3200 },
  ],
  ['festival_hot', { host: { id: 'host_festival', name: '欢乐节现场', verified: true } }],
])

/**
 * The table wins over the programme's own count.
 */
export const totalViewsFor = ({ id, viewerCount }: LiveProgram) => demos.get(id)?.watchers ?? viewerCount ?? 0

export const defaultLike = (id: string) => demos.get(id)?.likes ?? 1800

/**
 * Uses || so that a blank live address passes on to the replay. An ended poster gets no address,
 * even if a replay is known.
 */
export const playUrlFor = ({ playbackKind, liveUrl, replayUrl }: LiveProgram) =>
  playbackKind === 'endedPoster' ? '' : liveUrl?.trim() || replayUrl?.trim() || ''

export function hostFor(program: LiveProgram): LiveRoomHost {
  const { id, source, verified } = program
  const slow = isSlowRoom(program)
  const plain = { avatarUrl: LiveRoomAssets.accountAvatar, followed: false }
  // A reservation of the server's lives names nobody.
  const name = source.trim() || (slow ? '慢直播' : '直播')
  // Only rooms outside the 'slow' and 'live' categories consult the table. Its hosts carry id,
  // name and verified, so avatar and followed stay as in plain.
  if (!isSubjectRoom(program)) {
    return { ...plain, ...(demos.get(id)?.host ?? { id: `host_${source}`, name, verified }) }
  }
  // These rooms share one host per kind. Name and avatar can come from the runtime configuration,
  // and the programme's verified mark is ignored.
  return {
    id: slow ? 'slow_anchor' : 'live_anchor',
    name: AppRuntimeConfig.get('live_anchor_name') ?? name,
    avatarUrl: AppRuntimeConfig.get('live_anchor_avatar') ?? plain.avatarUrl,
    verified: false,
    followed: false,
  }
}

/**
 * The programme's own intro wins, then the table's with the summary, then title, summary and
 * facts. Missing parts leave no blank line: title 'A' and source 'B' alone give "A" and "Source:
 * B".
 */
export function introFor({ id, intro, title, summary, source, quality }: LiveProgram) {
  const demo = demos.get(id)?.intro
  const facts = [
    source.trim() && text('来源：', 'Source: ') + source,
    quality && text('画质：', 'Quality: ') + quality,
  ]
  return intro?.trim() || (demo ? [demo, summary] : [title, summary, ...facts]).filter(Boolean).join('\n')
}

/**
 * A page given by the caller wins. Otherwise prefix and id are joined with nothing between, so the
 * configured prefix must bring its own separator; without either there is no link.
 */
export function resolveLiveRoomShareUrl(page: string | undefined, liveSubjectId: string, slowLive: boolean) {
  const prefix = AppRuntimeConfig.get(slowLive ? 'slow_live_h5_url' : 'live_h5_url')
  const id = liveSubjectId.trim()
  return page?.trim() || (prefix && id ? prefix + id : undefined)
}
