import { parseServerTime } from '../../core/formats/date-parsing.ts'
import { fieldText, firstText } from '../../core/server/fields.ts'

type Raw = Record<string, unknown>

/** An article as the reports describe it; what isn't known is empty. */
export type TrackedArticle = Record<
  | 'article_id'
  | 'article_name'
  | 'article_type'
  | 'originality'
  | 'current_create_date'
  | 'article_author'
  | 'special_topic_name',
  string
>

/** From the server's own record of an article. */
export const trackedArticle = (raw: Raw): TrackedArticle => ({
  article_id: firstText([raw.fkId, raw.miId, raw.id]),
  article_name: firstText([raw.miLtitle, raw.title]),
  article_type: qtArticleTypeReportValue(articleTypeQtCode(raw.miType)),
  originality: originalityLabel(raw.originalSts),
  current_create_date: publishTimeToEpochMs(firstText([raw.pubDate, raw.datetime])),
  article_author: firstText([raw.pubAuthor, raw.miAuthor]),
  special_topic_name: specialTopicNameFromRaw(raw),
})

export const trackedTopic = (id: string, name: string): TrackedArticle => ({
  article_id: id,
  article_name: name,
  article_type: qtArticleTypeReportValue('7'),
  originality: '否',
  current_create_date: String(Date.now()),
  article_author: '',
  special_topic_name: '',
})

const codes: Record<string, string> = { 1: '1', 4: '1', 11: '1', 12: '2', 3: '3', 14: '3', 6: '4', 13: '6' }

/** The reports' code for an article's type number. */
export const articleTypeQtCode = (type: unknown) => codes[Math.trunc(Number(fieldText(type)))] ?? ''

const news = ['新闻稿件', '1', '2', '3', '4', '图文', '图集', '视频', '音频', '单图文稿', '单图文']
const others = ['其他', '5', '6', '7', '微直播新闻', '链接', '专题']

/** Reports know two kinds of articles, whether by code or by name. */
export function qtArticleTypeReportValue(type: string) {
  if (news.includes(type.trim())) return '新闻稿件'
  return others.includes(type.trim()) ? '其他' : ''
}

function originalityLabel(flag: unknown) {
  const text = fieldText(flag)
  return text && (text === '1' ? '是' : '否')
}

/** Up to ten digits are seconds, more are milliseconds. */
export function publishTimeToEpochMs(text: string) {
  const time = text.trim()
  if (/^-?\d+$/.test(time)) return String(Number(time) * (time.length > 10 ? 1 : 1000))
  return String(parseServerTime(time)?.getTime() ?? '')
}

const topicNames = [
  'specialTopicName',
  'special_topic_name',
  'topicName',
  'miTopicName',
  'subjectName',
  'miSubjectNm',
]

const specialTopicNameFromRaw = (raw: Raw) => firstText(topicNames.map((key) => raw[key]))
