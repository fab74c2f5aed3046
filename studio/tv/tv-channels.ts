import { readFileSync } from 'node:fs'
import { channelLists, type ListedChannel } from '../channels/channel-routes.ts'
import type { Show } from '../channels/schedule.ts'
import { broken, liveStream, replay } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'
import { glyphs } from '../news/pictures/icons.ts'
import { sendPicture } from '../news/pictures/photograph.ts'
import type { Studio } from '../studio.ts'
import { addColumns } from './tv-columns.ts'

/**
 * `lineups.txt` has two lines for each channel. The first: name, colour, sign, the scene that it shows, and "dead"
 * for a stream that doesn't play or "silent" for none at all. The second, its shows: name, minutes, scene, and
 * "forbidden" for a blackout, "broken" for a replay that fails or "unplayable" for one that isn't on the web.
 */
const channels = readFileSync(new URL('./lineups.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')
  .map((entry, place) => {
    const [head, shows] = entry.split('\n')
    const [name, colour, sign, scene, fault] = head.split(' | ')
    return { id: place + 1, name, colour, sign, scene, fault, shows: shows.split(', ').map(readShow) }
  })

function readShow(entry: string): Show {
  const [name, minutes, scene, fault] = entry.split(' ')
  const faults: Record<string, string> = { broken: broken.stream, unplayable: 'archive://tape/0417' }
  return {
    name,
    minutes: Number(minutes),
    still: picture(scene, 'tv', 640, 360),
    replay: faults[fault] ?? replay(scene, 'tv', Number(minutes) * 60),
    forbidden: fault === 'forbidden',
  }
}

/** The subject under which a channel's columns are listed. */
const tvColumnsSubjectId = (channelId: number) => 800 + channelId

for (const { id, name } of channels) addColumns(name, tvColumnsSubjectId(id))

const listed = channels.map(({ id, name, scene, fault, shows }): ListedChannel => {
  const live = { dead: broken.stream, silent: '' }[fault] ?? liveStream(scene, 'tv')
  return {
    id,
    row: {
      chanel_name: name,
      chanel_pstill: `/tv/logos/${id}.png`,
      chanel_media_url: live,
      mi_sub_id: fault ? '' : tvColumnsSubjectId(id),
    },
    lineup: { shows, live },
  }
})

/** Twelve channels of television, with their logos. */
export function tvRoutes(studio: Studio) {
  channelLists.set(0, () => listed)
  studio.get('/tv/logos/:id.png', async ({ path, params, response }) => {
    const channel = channels[Number(params.id) - 1]
    if (!channel) return void response.writeHead(404).end()
    await sendPicture(response, path, logo(channel))
  })
}

function logo({ name, colour, sign }: (typeof channels)[number]) {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 62 58" width="186" height="174">
    <rect x="12" y="2" width="38" height="34" rx="11" fill="#${colour}"/>
    <path d="${glyphs[sign]}" transform="translate(19.6 7.6) scale(.95)" fill="none" stroke="#fff"
      stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round"/>
    <text x="31" y="52" text-anchor="middle" font-size="${name.length > 5 ? 10 : 11.5}" font-weight="700" fill="#172033"
      font-family="'PingFang SC','Noto Sans SC','Noto Sans CJK SC',system-ui,sans-serif">${name}</text>
  </svg>`
}
