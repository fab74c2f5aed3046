/*
 * Fetches the carousel's stories and turns article records into slides. A record without an
 * acceptable id is dropped, while other gaps become empty strings, so the views need no checks for
 * undefined.
 */
import { ArticleService, type ArticleRecord } from '../../../content/article-service.ts'
import { fieldText, firstText } from '../../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../../core/server/media-address.ts'
import { isWebAddress } from '../../../core/server/server-link.ts'
import { homeArticleBizId, homeChannelIdOk } from '../../channels/channel-map.ts'

export interface SelvoraHaoSlide {
  id: string
  cover: string
  title: string
  source: string
  date: string
  link: string
  raw: ArticleRecord
}

const block = 'app_banner_selvorahao'

export const SelvoraHaoBannerFeed = {
  async load() {
    console.debug(
      `[SELVORA] 轮播请求 /vrk-web/tv_news/get_main_articles/${block} pageNo=1 pageSize=10 noContent=1 wbId=1`,
    )
    const { items: records } = await ArticleService.blockPage(1, 10, block)
    // An undefined slide becomes an empty array, which flatMap removes: ten records with two
    // unusable ones give eight slides.
    const items = records.flatMap((record) => selvoraHaoSlideFromArticle(record) ?? [])
    console.debug(`[SELVORA] 轮播返回 原始 ${records.length} 有效 ${items.length}`)
    // One page of up to ten is all the carousel gets, so the list is told not to ask for more.
    return { items, hasMore: false }
  },
}

export function selvoraHaoSlideFromArticle(record: ArticleRecord): SelvoraHaoSlide | undefined {
  const id = homeArticleBizId(record)
  const link = fieldText(record.externalLink)
  if (!id || !homeChannelIdOk(id)) return undefined
  return {
    id,
    cover: selvoraHaoBannerCover(record),
    title: fieldText(record.miLtitle),
    source: firstText([record.miOrigin, record.pubAuthor]),
    date: fieldText(record.pubDate),
    link: isWebAddress(link) ? link : '',
    raw: record,
  }
}

/**
 * Tries the cover fields in this order and takes the first that gives an address. Paths under
 * assets/ are passed over in favour of a later field, and if none is left the cover is empty.
 */
const selvoraHaoBannerCover = (record: ArticleRecord) =>
  ['mmNewCover', 'miCover', 'miCover43', 'miCover169']
    .map((key) => homeChannelMediaUrl(record[key]))
    .find((address) => address && !address.startsWith('assets/')) ?? ''
