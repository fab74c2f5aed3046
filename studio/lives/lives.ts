import { readFileSync } from 'node:fs'
import { day, hour, minute, startOfDay } from '../clock.ts'
import { broken, film, liveStream, replay } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'
import { success, type Studio, type StudioRequest } from '../studio.ts'
import { slowChannelAsLive } from './slow-channels.ts'

export type LiveStatus = 'living' | 'wait' | 'preview' | 'replay' | 'end'

/**
 * `lives.txt` has two lines for each live. The first: status, scene, title, watchers, and marks: "top"
 * is recommended, "closed" has no chat, "broken" doesn't play, "soon" begins a minute after it is asked for,
 * "brief" after seven, which leaves the time for a reminder, and lasts ten. The second is its introduction.
 */
export const lives = readFileSync(new URL('./lives.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')
  .map((entry, place) => {
    const [head, intro] = entry.split('\n')
    const [status, scene, title, watchers, marks = ''] = head.split(' | ')
    return {
      id: String(7001 + place),
      place,
      status: status as LiveStatus,
      scene,
      title,
      intro,
      watchers: Number(watchers),
      likes: Math.round(Number(watchers) / 19),
      marks: marks.split(' '),
    }
  })

export type Live = (typeof lives)[number]

export const isAnnounced = ({ status }: Live) => ['wait', 'preview'].includes(status)

/** Announced and past ones are on at the hour of their picture, the others in the evening. */
const hours: Record<string, number> = { dawn: 6, day: 9.5, golden: 16.5 }

const briefStarts = new Map<unknown, number>()

/** What a device was told holds until the live has ended; then it is announced anew. */
function briefStartFor(device: unknown) {
  const told = briefStarts.get(device) ?? 0
  const start = Date.now() < told + 10 * minute ? told : Date.now() + 7 * minute
  briefStarts.set(device, start)
  return start
}

function startOf(live: Live, device: unknown) {
  const { status, scene, place, marks } = live
  if (marks.includes('soon')) return Date.now() + minute
  if (marks.includes('brief')) return briefStartFor(device)
  if (status === 'living') return Math.floor(Date.now() / hour) * hour - (place % 3) * 30 * minute
  const days = 1 + Math.floor(place / 6)
  const from = hours[scene.split('@')[1]] ?? 19.5
  return startOfDay() + (isAnnounced(live) ? days : -days) * day + from * hour
}

function playUrlOf({ status, scene, id, place, marks }: Live) {
  if (marks.includes('broken')) return broken.stream
  // A reservation plays the address that it was made with.
  if (status === 'living' || marks.includes('brief')) return liveStream(scene, id)
  if (status === 'preview') return film(scene, id)
  return status === 'replay' ? replay(scene, id, 1500 + place * 97) : ''
}

/** A live as the server's lists and its detail tell it. */
export function liveRecord(live: Live, { headers }: StudioRequest, start = startOf(live, headers.deviceid)) {
  const full = (path: string) => path && `http://${headers.host}${path}`
  return {
    liveSubjectId: live.id,
    mlcrId: `9${live.id}`,
    crtLiveStatus: isAnnounced(live) && start <= Date.now() ? 'living' : live.status,
    liveName: live.title,
    liveCoverUrl: full(picture(live.scene, live.id, 960, 540)),
    playUrl: full(playUrlOf(live)),
    watcherCnt: live.watchers,
    praiseCnt: live.likes,
    intro: live.intro,
    liveType: 'video',
    screenOrient: 'horizontal',
    chatSwitch: live.marks.includes('closed') ? 'close' : 'open',
    // The app would take a time in words for the phone's own, and remind at the wrong hour abroad.
    visibleStartDt: start,
    visibleEndDt: start + (live.marks.includes('brief') ? 10 * minute : 3 * hour),
  }
}

/** The detail of a live. The setting `liveStartsIn` shortens the minute of the one that begins soon. */
export function liveRoutes(studio: Studio) {
  studio.settings.liveStartsIn = minute
  /** When it begins, for each device that waits for it. */
  const promised = new Map<unknown, number>()

  /** Whoever asks again at the promised time finds it on the air; later visitors wait anew. */
  function beginningSoon(live: Live, request: StudioRequest) {
    const device = request.headers.deviceid
    const start = promised.get(device) ?? 0
    if (Date.now() > start - 1000 && Date.now() < start + minute) {
      return liveRecord({ ...live, status: 'living' }, request, start)
    }
    const next = Math.ceil((Date.now() + Number(studio.settings.liveStartsIn)) / 1000) * 1000
    promised.set(device, next)
    return liveRecord(live, request, next)
  }

  studio.get('/vrk-web/live/get-live-detail/:id', (request) => {
    const live = lives.find(({ id }) => id === request.params.id)
    if (!live) return success({ result: slowChannelAsLive(request.params.id, request) })
    return success({
      result: live.marks.includes('soon') ? beginningSoon(live, request) : liveRecord(live, request),
    })
  })
}
