/*
 * Fetches the pages of topics and remembers topic titles by id, so that a post or item that holds
 * just a topic's id can still show its name. Titles come from posts as well as from topic pages,
 * and the latest one told replaces the one before.
 */
import { fieldNumber, fieldText, type Fields } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { readServerPage } from '../server-page.ts'

export interface SnapshotTopic {
  id: string
  /** Without the hash marks around it. */
  title: string
  /** As the server wrote it; this is the name that is shown. */
  keyword: string
  participantCount?: number
  color: string
}

const palette = ['#ff8a3d', '#1268f9', '#22c55e', '#f5a623', '#8b5cf6']

/** Begins with the topics of the sample posts. */
const titles = new Map([
  ['sunset', 'Tavrin港最美落日'],
  ['street', '城市街头烟火气'],
  ['coast', '椰林与沙滩'],
  ['life', '记录Selvora生活'],
  ['daily', '我的Selvora日常'],
])

/**
 * Blank ids and titles are ignored, so a post without a title doesn't wipe out a known one.
 */
export function rememberSnapshotTopicTitle(id = '', title = '') {
  if (id.trim() && title.trim()) titles.set(id.trim(), title.trim())
}

export const snapshotTopicTitle = (id = '') => titles.get(id.trim())

/**
 * Strips both ends only: '# 旅行 #' becomes '旅行', and marks inside stay.
 */
export const normalizeSnapshotTopicKeyword = (keyword: string) => keyword.replace(/^[#\s]+|[#\s]+$/g, '')

function parseSnapshotTopic(record: Fields, place: number): SnapshotTopic | undefined {
  const [id, keyword] = [fieldText(record.id), fieldText(record.keyword)]
  // A keyword of nothing but marks would end up empty, so '#' stays '#'.
  const title = normalizeSnapshotTopicKeyword(keyword) || keyword
  if (!id || !keyword) return undefined
  // Goes by the place in the answer, dropped records included; the sixth starts the palette over.
  const color = palette[place % palette.length]!
  return { id, title, keyword, participantCount: fieldNumber(record.num), color }
}

export async function fetchSnapshotTopicsPage(page: number, pageSize = 10) {
  // Page 0 is asked for as page 1, and a size of 0 or less as 10.
  const data = { pageNo: Math.max(page, 1), pageSize: pageSize > 0 ? pageSize : 10, keyword: '' }
  const answer = await QvHttp.get('/vrk-web/webuser-selfmedia/hotest_topics', { data })
  const found = readServerPage(
    answer,
    { name: '热门话题', key: 'page', page: data.pageNo },
    parseSnapshotTopic,
  )
  for (const { id, title } of found.items) rememberSnapshotTopicTitle(id, title)
  return found
}
