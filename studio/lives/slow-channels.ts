import { readFileSync } from 'node:fs'
import { addressed, channelLists } from '../channels/channel-routes.ts'
import { broken, liveStream } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'
import { success, type Studio, type StudioRequest } from '../studio.ts'

/**
 * `slow-channels.txt` has two lines for each channel. The first: category, scene, name, place, views, and a mark:
 * "top" is recommended, "closed" has no chat, "broken" doesn't play, "silent" has no stream. The second is its
 * introduction.
 */
const channels = readFileSync(new URL('./slow-channels.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')
  .map((entry, place) => {
    const [head, intro] = entry.split('\n')
    const [category, scene, name, where, views, mark] = head.split('|').map((part) => part.trim())
    const counts = { view_cnt: +views, onlineCnt: Math.round(+views / 70), like_cnt: Math.round(+views / 23) }
    const row = {
      live_subject_id: String(7201 + place),
      slow_live_type: category,
      chanel_name: name,
      chanel_sub_name: where,
      chanel_intro: intro,
      chanel_pstill: picture(scene, 'slow', 960, 540),
      chanel_media_url: { broken: broken.stream, silent: '' }[mark] ?? liveStream(scene, 'slow'),
      chat_switch: mark === 'closed' ? 'close' : 'open',
      ...(views && counts),
    }
    return { id: 201 + place, row, isTop: mark === 'top' }
  })

/** By its own id or its subject's. The third is also the one that the app's catalogue names in words. */
export const slowChannelOf = (asked: string) =>
  asked === 'harbour_slow'
    ? channels[2]
    : channels.find(({ id, row }) => [`${id}`, row.live_subject_id].includes(asked))

/** A channel's subject as a live: so the history asks for it. */
export function slowChannelAsLive(asked: string, request: StudioRequest) {
  const channel = slowChannelOf(asked)
  if (!channel) return null
  const row = addressed(channel.row, request)
  return {
    liveSubjectId: row.live_subject_id,
    crtLiveStatus: 'living',
    liveName: row.chanel_name,
    liveCoverUrl: row.chanel_pstill,
    playUrl: row.chanel_media_url,
    watcherCnt: row.view_cnt,
    praiseCnt: row.like_cnt,
    intro: row.chanel_intro,
    liveType: 'video',
    chatSwitch: row.chat_switch,
  }
}

/** The last has no channel yet. */
const categories = ['海岛海岸', '热带雨林', '城市风光', '田园乡村']

/** Ten slow-live channels, with the dictionary of their categories. */
export function slowChannelRoutes(studio: Studio) {
  channelLists.set(2, (query) => {
    const category = query.get('slowLiveType')
    return channels
      .filter(({ row }) => !category || row.slow_live_type === category)
      .filter(({ isTop }) => query.get('isTop') !== '1' || isTop)
  })
  studio.get('/vrk-web/tv/get_chanel_detail/:id', (request) => {
    const channel = slowChannelOf(request.params.id)
    return success({ result: channel ? { chanel_id: channel.id, ...addressed(channel.row, request) } : null })
  })
  studio.get('/vrk-web/app-config/getDictItem', ({ query }) =>
    success({ list: query.get('ktype') === 'slow_live_type' ? [{ lname: categories.join(',') }] : [] }),
  )
}
