import { ArticleService } from '../../content/article-service.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { fieldText, isFields, isServerId, readRows, type Fields } from '../../core/server/fields.ts'
import { QvHttp, wbId } from '../../core/server/http.ts'
import { firstMediaUrl } from '../../core/server/media-address.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { pause } from '../../phone/waiting.ts'
import { logVr, vrItemFromArticle, type VrItem } from './vr-item.ts'

export interface VrCategory {
  id: string
  name: string
  logoUrl: string
  /** Its entries are the articles of this route. */
  routeId: string
}

export interface VrHome {
  top: VrItem[]
  categories: VrCategory[]
  /** Nothing where they failed. */
  featured?: VrItem[]
}

const base = '/vrk-web/tv_news'
const topBlock = 'app_st_vr_top'
const featuredBlock = 'app_st_vr_jxqj'
const pageSize = 20

/** The catalogue of panoramas, which to the server are articles. Nothing is kept. */
export const LiveVrRepository = {
  /** Shows what it can: it fails only when all three parts are empty. */
  async fetchHome(): Promise<VrHome> {
    const [top, categories, featured] = await Promise.all([
      safely('推荐', fetchTen(topBlock)),
      safely('分类', fetchCategories()),
      safely('精选', fetchTen(featuredBlock)),
    ])
    if (![top, categories, featured].some((part) => part?.length)) throw new Error('VR 首页没有有效数据')
    return { top: top ?? [], categories: categories ?? [], featured }
  },

  fetchAll: (page: number) => fetchBlock(featuredBlock, pageSize, page),

  async fetchCategory(categoryId: string, page: number, routeId: string): Promise<ListPage<VrItem>> {
    const miSubIdRoute = routeId.trim()
    if (!miSubIdRoute) {
      logVr(`分类稿件不请求 miSubIdRoute 为空 categoryId=${categoryId}`)
      return { items: [], hasMore: false }
    }
    const path = `${base}/get_articles`
    logVr(
      `分类稿件请求 ${path} limit=${pageSize} page=${page} noContent=1 wbId=${wbId} miSubIdRoute=${miSubIdRoute}`,
    )
    const answer = await QvHttp.get(path, { data: { limit: pageSize, page, noContent: 1, miSubIdRoute } })
    return parseVrArticles(answer, categoryId)
  },

  async fetchPlayDetail(itemId: string): Promise<VrItem | undefined> {
    const id = itemId.trim()
    if (!isServerId(id)) return undefined
    logVr(`播放详情请求 ${base}/article/${id}`)
    const article = await ArticleService.detail(id)
    const item = article && vrItemFromArticle(article)
    if (item) logVr(`播放详情就绪 miId=${id} url=${item.playUrl ? 'ok' : '-'} views=${item.viewCount}`)
    else logVr(`${article ? '播放详情无法解析' : '播放详情为空'} miId=${id}`)
    return item
  },

  /** No server answers for a single entry yet. */
  async fetchItem(_id: string): Promise<VrItem | undefined> {
    await pause(80)
    return undefined
  },
}

async function fetchBlock(code: string, size: number, pageNo = 1): Promise<ListPage<VrItem>> {
  logVr(`请求 ${base}/get_main_articles/${code} pageNo=${pageNo} pageSize=${size} noContent=1 wbId=${wbId}`)
  const { items: rows } = await ArticleService.blockPage(pageNo, size, code)
  const page = pageOf(rows)
  logVr(`${code} 返回 原始 ${rows.length} 有效 ${page.items.length}`)
  return page
}

const fetchTen = async (code: string) => (await fetchBlock(code, 10)).items

const safely = <T>(what: string, part: Promise<T>) =>
  part.catch((error: unknown) => void logVr(`${what}失败 ${error}`))

async function fetchCategories() {
  await AppRuntimeConfig.retry('VR分类')
  const paSubId = AppRuntimeConfig.get('vr_cat_pid')
  if (!paSubId) {
    logVr('分类不请求 vr_cat_pid 为空')
    return []
  }
  const path = `${base}/get_subjects2`
  logVr(`分类请求 ${path} subType=article paSubId=${paSubId} wbId=${wbId}`)
  return parseVrCategories(await QvHttp.get(path, { data: { subType: 'article', paSubId } }))
}

const pageOf = (rows: unknown[], categoryId = ''): ListPage<VrItem> => ({
  items: readRows(rows, (row) => vrItemFromArticle(row, categoryId)),
  hasMore: rows.length >= pageSize,
})

const parseVrArticles = ({ page }: Fields, categoryId: string) =>
  pageOf(isFields(page) && Array.isArray(page.list) ? page.list : [], categoryId)

const parseVrCategories = ({ list }: Fields): VrCategory[] =>
  readRows(list, (subject) => ({
    id: fieldText(subject.subId),
    name: fieldText(subject.subNm),
    logoUrl: firstMediaUrl(subject, ['subLogo']),
    routeId: fieldText(subject.miSubIdRoute),
  })).filter(({ id, name }) => isServerId(id) && name)
