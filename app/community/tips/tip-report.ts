/*
 * Turns the server's loosely typed answers about tips into typed reports, and a tip's text into
 * the HTML the server keeps and back. An answer is first checked for its shape; then
 * `parseReportArticle` reads the record, in lists and in the detail alike, and `stepsOf` reads the
 * steps from the JSON inside `attachJson`. A record without an id gives undefined, while an
 * unreadable date, status or count gets a fallback. No state is kept between calls.
 */
import { parseServerTime } from '../../core/formats/date-parsing.ts'
import {
  fieldNumber,
  fieldsFrom,
  fieldText,
  firstText,
  isFields,
  type Fields,
} from '../../core/server/fields.ts'
import { parseSnapshotAttachJson, webAddress, type CircleImageInfo } from '../posts/attachments.ts'
import { readServerPage } from '../posts/server-page.ts'

/** Each in the place of the server's number for it. */
export const tipStatuses = ['pending', 'following', 'completed'] as const

export type TipReportStatus = (typeof tipStatuses)[number]

/** As the server and the pages without English say it. */
export const tipStatusWords = { pending: '待受理', following: '跟进中', completed: '已办结' }

interface TipReportUser {
  name: string
  avatar: string
}

export interface TipReportCategory {
  id: string
  name: string
}

/** What somebody has reported to the newsroom. Their name and number stay with the server. */
export interface TipReport {
  id: string
  user: TipReportUser
  /**
   * The same text as `categoryName`: both are filled from the record's `atype`.
   */
  categoryId: string
  categoryName: string
  /**
   * The moment of reading where the server's date can't be parsed.
   */
  publishedAt: Date
  status: TipReportStatus
  title: string
  /** Plain text. */
  content: string
  /**
   * The `url` of each of `images`, in the same order.
   */
  imageUrls: string[]
  images: CircleImageInfo[]
  videoUrl?: string
  videoCover?: string
  /** The latest step's words: its result where it ends the matter. */
  progressText?: string
  resultText?: string
  /** That of the latest step, which may be ahead of the tip's own. */
  progressStatus?: TipReportStatus
  viewCount: number
  commentCount: number
}

export interface TipPublicProgress {
  title: string
  time: Date
  content: string
  status: TipReportStatus
}

export interface TipPublicDetail {
  report: TipReport
  /** The latest comes last. */
  progress: TipPublicProgress[]
}

/**
 * A title of blanks counts as none; the result is empty when the content is blank too.
 */
export const shareTitle = ({ title, content }: TipReport) => title.trim() || content.trim()

export const hasMedia = (tip: TipReport) => Boolean(tip.imageUrls.length || tip.videoUrl?.trim())

/**
 * Takes the status as a word or as its index in `tipStatuses`: '02' is read as 2 and gives
 * 'completed', and 待处理 counts as 待受理. A number out of range such as '3', an unknown word or an
 * empty text gives undefined, so that each caller picks its own fallback.
 */
export function tipStatusOf(value: unknown): TipReportStatus | undefined {
  const word = fieldText(value).replace(/^待处理$/, tipStatusWords.pending)
  return tipStatuses.find((status, code) => tipStatusWords[status] === word || code === fieldNumber(word))
}

/** The server keeps a tip's description as HTML. */
export const tipHtmlContent = (plain: string) =>
  plain
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replace(/\r\n?|\n/g, '<br>')

/** The way back. The ampersand comes last, so that what was typed comes out as it was. */
export const tipPlainContent = (html: string) =>
  html
    .replace(/<br\s*\/?>|<\/p\s*>/gi, '\n')
    .replace(/<[^>]+>/g, '')
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>')
    .replaceAll('&amp;', '&')
    .trim()

export function parseReportArticle(record: Fields): TipReport | undefined {
  const id = fieldText(record.id)
  if (!id) return undefined
  const publishedAt = parseServerTime(fieldText(record.pubDate)) ?? new Date()
  const { images, videoUrl, videoCover } = parseSnapshotAttachJson(record.attachJson)
  const status = tipStatusOf(record.status) ?? 'pending'
  // Steps aren't sorted by time: the last one in the server's order counts as the latest.
  const latest = stepsOf(record, publishedAt).at(-1)
  // The last step's words go under one key only, chosen by its status: a step of type 2 fills
  // `resultText` and leaves `progressText` unset. The reporter's name and phone in `attachJson`
  // are not copied.
  return {
    id,
    user: {
      name: fieldText(record.pubAuthor) || '用户',
      avatar: webAddress(record.authorAvastar) ?? 'assets/mine/avatar_default.png',
    },
    categoryId: fieldText(record.atype),
    categoryName: fieldText(record.atype),
    publishedAt,
    status,
    title: fieldText(record.title),
    content: tipPlainContent(fieldText(record.content)),
    imageUrls: images.map(({ url }) => url),
    images,
    videoUrl,
    videoCover,
    progressStatus: latest?.status ?? status,
    [latest?.status === 'completed' ? 'resultText' : 'progressText']: latest?.content,
    viewCount: countOf(record.viewCnt),
    commentCount: countOf(record.dissCnt),
  }
}

export const parseReportArticlesPage = (answer: unknown, page: number) =>
  readServerPage(answer, { name: '爆料列表', page }, parseReportArticle)

export function parseReportDetail(answer: unknown): TipPublicDetail | undefined {
  if (!isFields(answer)) throw new Error('爆料详情响应格式异常')
  const { result } = answer
  // No result means no such tip and is no error, whereas a result of another shape throws.
  if (result === undefined || result === null) return undefined
  if (!isFields(result)) throw new Error('爆料详情缺少 result')
  const report = parseReportArticle(result)
  // The report is read first because steps without a readable date take its publishing time.
  return report && { report, progress: stepsOf(result, report.publishedAt) }
}

/** Of two with one name the first counts. */
export function parseRurirerTypes(answer: unknown): TipReportCategory[] {
  if (!isFields(answer) || !Array.isArray(answer.result)) throw new Error('爆料分类响应缺少 result')
  // Names are compared after `fieldText`, so ' 交通' following '交通' is dropped, as is an entry
  // without a name. An entry with no id of any kind gets its name as id.
  return answer.result
    .filter(isFields)
    .map(({ id, sid, grpId, sname }) => ({ id: firstText([id, sid, grpId, sname]), name: fieldText(sname) }))
    .filter(({ name }, place, all) => name && all.findIndex((other) => other.name === name) === place)
}

function stepsOf(record: Fields, publishedAt: Date): TipPublicProgress[] {
  const { steps } = fieldsFrom(record.attachJson)
  return (Array.isArray(steps) ? steps : []).filter(isFields).flatMap((step) => {
    const [title, content, status] = [fieldText(step.title), fieldText(step.content), tipStatusOf(step.type)]
    // A step that says nothing is left out, and so can't become the latest either.
    if (!title && !content) return []
    return {
      title: title || (status ? tipStatusWords[status] : '进度'),
      time: parseServerTime(fieldText(step.date)) ?? publishedAt,
      content,
      status: status ?? 'pending',
    }
  })
}

function countOf(value: unknown) {
  const count = Math.max(fieldNumber(value) ?? 0, 0)
  // Negative or unreadable counts become 0. Only a count sent as text is capped, at 2 ** 30:
  // '9999999999' gives 1073741824, while the number 9999999999 stays as it is.
  return typeof value === 'number' ? count : Math.min(count, 2 ** 30)
}
