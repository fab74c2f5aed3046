/*
 * Turns the server's loosely shaped answers about slow-live channels into typed objects. Each
 * fetch method logs, sends its request and hands the raw answer to a parse method, which sends
 * nothing itself and can be called with a plain value. Channel lists become tour items, one
 * channel's detail becomes a live program, and the dictionary becomes the labels of the chips. The
 * helpers at the end settle which spelling of a key and which id wins.
 */
import { LiveProgram } from '../../content/live-program.ts'
import { fieldNumber, fieldText, isFields, readRows, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { channelText, fetchChannelRows, listOf } from '../channels/channel-guide.ts'
import { allSlowLives, slowLiveCategoryFromLabel, SlowLiveTourItem } from './slow-live-tour-item.ts'

const detailPath = '/vrk-web/tv/get_chanel_detail'
const dictionaryPath = '/vrk-web/app-config/getDictItem'
const nameless = '慢直播'

const log = (line: string) => console.debug(`[SlowLive] ${line}`)

/** The server's slow-live channels and their categories. Nothing is kept. */
export const SlowLiveRepository = {
  /** The channels of a category, or with `isTop` the recommended ones. */
  async fetchChannelList({ category = '', isTop }: { category?: string; isTop?: number } = {}) {
    const name = category.trim()
    // `isTop` replaces the category rather than narrowing it, and since only undefined is tested
    // for, 0 counts as given too. The label "全部" is sent as an empty type: `{ category: '全部' }`
    // becomes `{ slowLiveType: '' }`.
    const filter = isTop === undefined ? { slowLiveType: name === allSlowLives ? '' : name } : { isTop }
    log(`GET /vrk-web/tv/get_chanel_list chanelType=2 ${JSON.stringify(filter)}`)
    const items = SlowLiveRepository.parseChannelList(await fetchChannelRows('slowLive', filter))
    log(`get_chanel_list 条数=${items.length}`)
    return items
  },

  /** Rows without any id are left out. */
  parseChannelList: (rows: unknown[]) => readRows(rows, tourItemOf),

  /** Nothing for an empty id, or an answer that holds no channel. */
  async fetchChannelDetail(channelOrSubjectId: string): Promise<LiveProgram | undefined> {
    const id = channelOrSubjectId.trim()
    if (!id) return undefined
    // Encoding keeps the id a single path segment: 'a/b' is sent as 'a%2Fb'.
    const path = `${detailPath}/${encodeURIComponent(id)}`
    log(`GET ${path}`)
    const program = SlowLiveRepository.parseChannelDetail(await QvHttp.get(path), id)
    log(`get_chanel_detail id=${id} title=${program?.title ?? null} hasPlayUrl=${Boolean(program?.liveUrl)}`)
    return program
  },

  parseChannelDetail(answer: unknown, requestedId: string) {
    const record = isFields(answer) && channelRecordOf(answer)
    // An answer without a channel ends here, so that no nameless program is made of it.
    if (!record) return undefined
    // The detail has a third spelling, which comes first.
    const read = (camel: string, key: string) =>
      fieldText(record[`chanel${camel}`] ?? channelText(record, key))
    // The id that was asked for stands in for a missing room id, and the room id in turn for a
    // missing channel id. A record with neither, asked for as '42', gets '42' for both.
    const liveSubjectId = subjectIdOf(record) || requestedId.trim()
    const id = read('Id', 'id') || liveSubjectId
    // Reached with no id just when the caller passed a blank one; `fetchChannelDetail` has turned
    // those away before.
    if (!id) return undefined
    const subtitle = read('SubName', 'sub_name')
    return new LiveProgram({
      id,
      liveSubjectId,
      title: read('Name', 'name') || nameless,
      summary: subtitle,
      cover: read('Pstill', 'pstill'),
      category: 'slow',
      source: subtitle || nameless,
      viewerCount: fieldNumber(record.viewCnt ?? record.view_cnt),
      onlineCount: fieldNumber(record.onlineCnt ?? record.online_cnt),
      likeCount: fieldNumber(record.likeCnt ?? record.like_cnt),
      liveUrl: read('MediaUrl', 'media_url') || undefined,
      intro: read('Intro', 'intro') || undefined,
      chatSwitch: fieldText(record.chatSwitch ?? record.chat_switch) || undefined,
    })
  },

  async fetchCategories(): Promise<string[]> {
    log(`GET ${dictionaryPath} ktype=slow_live_type val=config_1`)
    const data = { ktype: 'slow_live_type', val: 'config_1' }
    return SlowLiveRepository.parseCategories(await QvHttp.get(dictionaryPath, { data }))
  },

  /** "全部" first; one entry of the dictionary may name several. */
  parseCategories(answer: unknown) {
    const entries = (isFields(answer) && listOf(answer)) || []
    // An `lname` of '海, 林,' gives three pieces here; the next line trims them and drops the empty
    // last one.
    const names = entries.filter(isFields).flatMap(({ lname }) => fieldText(lname).split(','))
    // A set keeps the order of insertion, so "全部" stays first and appears once even if the
    // dictionary names it as well.
    return [...new Set([allSlowLives, ...names.map((name) => name.trim()).filter(Boolean)])]
  },
}

const subjectIdOf = (record: Fields) => fieldText(record.liveSubjectId ?? record.live_subject_id)

function tourItemOf(row: Fields) {
  // A row known just by its room is still usable: its room id then serves as the channel id too.
  const id = fieldText(row.chanel_id ?? row.channel_id ?? row.chanelId) || subjectIdOf(row)
  if (!id) return undefined
  // Kept twice: '城市风光' becomes the category 'cityScenery', while a label outside the fixed ones
  // becomes 'all' and survives in `slowLiveType`.
  const type = fieldText(row.slow_live_type ?? row.slowLiveType)
  return new SlowLiveTourItem({
    id,
    liveSubjectId: subjectIdOf(row) || id,
    title: channelText(row, 'name') || nameless,
    subtitle: channelText(row, 'sub_name'),
    coverUrl: channelText(row, 'pstill'),
    category: slowLiveCategoryFromLabel(type),
    slowLiveType: type || undefined,
    viewCount: fieldNumber(row.view_cnt ?? row.viewCnt),
    onlineCount: fieldNumber(row.onlineCnt ?? row.online_cnt),
    likeCount: fieldNumber(row.like_cnt ?? row.likeCnt),
    intro: channelText(row, 'intro') || undefined,
    playUrl: channelText(row, 'media_url') || undefined,
  })
}

/**
 * Looks in `result`, then in `data`, and takes the answer itself last, if it bears a channel's
 * key. Without that condition a bare error answer would pass for a channel.
 */
function channelRecordOf(answer: Fields) {
  const isChannel = ['chanelId', 'chanel_id', 'chanelName', 'chanel_name'].some((key) => key in answer)
  return [answer.result, answer.data, isChannel && answer].find(isFields)
}
