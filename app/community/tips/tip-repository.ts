/*
 * Fetches tips and their categories from the server and submits new ones. Queries are trimmed and
 * sent through `QvHttp`, and the answers go through the parsers of `tip-report.ts`, whose errors
 * reach the caller. `TipReportRepository` begins with the members of `tipStore`, so a method
 * defined after them replaces one of the same name. A submission goes through `send`, which in
 * turn looks for the tip with `fetchMyReports`.
 */
import { QvHttp } from '../../core/server/http.ts'
import { sendOnce } from '../../core/server/send-once.ts'
import { CircleImageInfo, CircleVideoInfo } from '../posts/attachments.ts'
import { titleOfContent } from '../posts/store/publishing.ts'
import { tipStore } from './store/tip-store.ts'
import {
  parseReportArticlesPage,
  parseReportDetail,
  parseRurirerTypes,
  tipHtmlContent,
  tipPlainContent,
  tipStatuses,
  type TipReportCategory,
  type TipReportStatus,
} from './tip-report.ts'

const base = '/vrk-web/webuser-selfmedia'
const pageSize = 10

/**
 * Its id stands for no filter and is never sent to the server as a category.
 */
export const allTips: TipReportCategory = { id: 'all', name: '全部' }

interface NewTip {
  /** The category's name. */
  atype: string
  realName: string
  phone: string
  content: string
  /** Already uploaded. */
  images: CircleImageInfo[]
  videos: CircleVideoInfo[]
}

const send = sendOnce(
  (data: { atype: string; content: string; [more: string]: string }) =>
    QvHttp.post(`${base}/pushReportArticle`, { data }),
  async ({ atype, content }, since) => {
    const { items } = await TipReportRepository.fetchMyReports(1, 'pending')
    // The data holds HTML but a parsed tip holds plain text, so the content is converted back
    // before comparing. The time keeps an older tip with the same words from matching. Only the
    // first page of pending tips, ten at most, is searched.
    return items.find(
      (tip) =>
        tip.categoryName === atype && tip.content === tipPlainContent(content) && tip.publishedAt >= since,
    )
  },
)

/**
 * Type '0' reads back as 'pending', and the empty date makes the step take the tip's publishing
 * time.
 */
const firstStep = { type: '0', title: '待受理', content: '线索已提交，等待受理。', date: '' }

/** The tips of the server, and what the store answers where the server has no path yet. */
export const TipReportRepository = {
  ...tipStore,

  async fetchSubmitCategories() {
    return parseRurirerTypes(await QvHttp.get('/vrk-web/app-config/multidata/root/1/rurirer_type'))
  },

  /** The list is filtered by a category's name. */
  async fetchCategories(): Promise<TipReportCategory[]> {
    const categories = await TipReportRepository.fetchSubmitCategories()
    // The server's ids are replaced by the names, since `fetchReports` sends this id as `atype`.
    return [allTips, ...categories.map(({ name }) => ({ id: name, name }))]
  },

  async fetchReports(categoryId: string, keyword: string, pageNo: number) {
    const [atype, content] = [categoryId.trim(), keyword.trim()]
    // A blank keyword or category, or 'all', leaves its key out altogether.
    const data = {
      pageNo,
      pageSize,
      ...(atype && atype !== allTips.id && { atype }),
      ...(content && { content }),
    }
    return parseReportArticlesPage(await QvHttp.get(`${base}/getReportArticles`, { data }), pageNo)
  },

  async fetchMyReports(pageNo: number, status?: TipReportStatus) {
    // The status goes out as its index, 'following' as '1', so the order of `tipStatuses` must
    // match the server's numbers. Without a status the key is sent empty.
    const data = { pageNo, pageSize, status: status ? String(tipStatuses.indexOf(status)) : '' }
    const answer = await QvHttp.get(`${base}/getMyReportArticles`, { data, needsAccount: true })
    return parseReportArticlesPage(answer, pageNo)
  },

  async fetchPublicDetail(id: string) {
    if (!id.trim()) return undefined
    return parseReportDetail(await QvHttp.get(`${base}/getReportedDetail`, { data: { id: id.trim() } }))
  },

  async submitTipReport(tip: NewTip) {
    // Trimmed before the checks, so that blanks alone are refused before anything is sent.
    const [atype, content] = [tip.atype.trim(), tip.content.trim()]
    if (!content) throw new Error('content 为空')
    if (!atype) throw new Error('atype 为空')
    // Made from the plain text; taken from the HTML it would show escapes and break tags.
    const title = titleOfContent(content)
    const attachJson = JSON.stringify({
      realname: tip.realName.trim(),
      phone: tip.phone.trim(),
      img: tip.images.map(CircleImageInfo.toAttachMap),
      video: tip.videos.map(CircleVideoInfo.toAttachMap),
      steps: [firstStep],
    })
    const data = {
      title,
      summary: title,
      atype,
      content: tipHtmlContent(content),
      attachJson,
      originalStatus: '1',
      isLocal: '0',
    }
    await send(data)
  },
}
