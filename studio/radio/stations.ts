import { readFileSync } from 'node:fs'
import { channelLists, type ListedChannel } from '../channels/channel-routes.ts'
import type { Show } from '../channels/schedule.ts'
import { broken, lateRadioStream, liveStream, radioReplay, radioStream } from '../films/addresses.ts'
import { picture } from '../news/article-record.ts'

const streams: Record<string, string> = {
  hls: liveStream('harbour', 'tv'),
  late: lateRadioStream('late', 9),
  dead: broken.sound,
  silent: '',
}
const replays: Record<string, string> = { gone: '', broken: broken.sound, unplayable: 'archive://tape/0533' }

function readShow(entry: string): Show {
  const [name, minutes, fault] = entry.split(' ')
  return { name, minutes: Number(minutes), replay: replays[fault] ?? radioReplay(name) }
}

/**
 * `stations.txt` has two lines for each station. The first: name, the scene of its cover, the lines of its
 * introduction, and one of `streams` for what is no plain MP3 stream. The second, its shows: name, minutes, and
 * one of `replays` for what can't be heard again.
 */
const stations = readFileSync(new URL('./stations.txt', import.meta.url), 'utf8')
  .trim()
  .split('\n\n')
  .map((entry, place): ListedChannel => {
    const [head, shows] = entry.split('\n')
    const [name, scene, intro, kind] = head.split(' | ')
    const live = streams[kind] ?? radioStream(scene)
    return {
      id: 101 + place,
      row: {
        chanel_name: name,
        chanel_intro: intro.replaceAll(' / ', '\r\n'),
        chanel_pstill: live && picture(scene, 'radio', 512, 512),
        chanel_media_url: live,
      },
      lineup: { shows: shows?.split(', ').map(readShow) ?? [], live },
    }
  })

/** Eight stations of the radio. */
export const listRadioStations = () => void channelLists.set(1, () => stations)
