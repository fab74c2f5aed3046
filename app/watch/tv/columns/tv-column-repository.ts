import { homeArticlePlayUrls } from '../../../content/play-addresses.ts'
import type { ListPage } from '../../../core/paged-list.ts'
import { fieldText, isFields, readRows, type Fields } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { homeChannelMediaUrl } from '../../../core/server/media-address.ts'
import { listOf } from '../../channels/channel-guide.ts'
import { LiveTvRepository } from '../live-tv-repository.ts'

/** A recurring show of a channel. */
export interface TvColumn {
  subId: string
  subNm: string
  subCover: string
  subIntro: string
  chanelId?: string
}

export interface TvColumnVideo {
  miId: string
  miLtitle: string
  cover: string
  playUrl: string
}

export type TvColumnVideoPage = ListPage<TvColumnVideo>

const pageSize = 20

/** The columns of the TV channels, and their episodes. */
export const TvColumnRepository = {
  /** The few that the TV page shows; those of the first channel without an id. */
  async fetchColumns(channelId: string) {
    const [first] = await LiveTvRepository.ensureChannels()
    const id = channelId || (first?.id ?? '')
    return (await TvColumnRepository.fetchRegularColumns(id, LiveTvRepository.miSubIdOf(id))).slice(0, 4)
  },

  async fetchRegularColumns(channelId: string, miSubId: string): Promise<TvColumn[]> {
    if (!miSubId.trim()) return []
    const data = { subType: 'article', paSubId: miSubId.trim() }
    const rows = listOf(await QvHttp.get('/vrk-web/tv_news/get_subjects2', { data }))
    return readRows(rows, (row) => ({
      subId: fieldText(row.subId),
      subNm: fieldText(row.subNm),
      subCover: fieldText(row.subCover),
      subIntro: fieldText(row.subIntro),
      chanelId: channelId.trim() || undefined,
    })).filter(({ subId, subNm }) => subId && subNm)
  },

  async fetchColumnVideos(page: number, subId: string): Promise<TvColumnVideoPage> {
    if (!subId.trim()) return { items: [], hasMore: false }
    const data = { subId: subId.trim(), limit: pageSize, page, noContent: 1 }
    const answer = await QvHttp.get('/vrk-web/tv_news/get_articles', { data })
    const paging = isFields(answer.page) ? answer.page : {}
    const rows = Array.isArray(paging.list) ? paging.list : listOf(answer)
    if (!rows) return { items: [], hasMore: false }
    const items = readRows(rows, readVideo).filter(({ miId, miLtitle }) => miId && miLtitle)
    return { items, hasMore: toldMore(paging, page) ?? rows.length >= pageSize }
  },
}

function readVideo(row: Fields): TvColumnVideo {
  const others = [row.miVideo, row.videoUrl, row.externalLink]
  return {
    miId: fieldText(row.miId),
    miLtitle: fieldText(row.miLtitle),
    cover: homeChannelMediaUrl(row.miCover) ?? '',
    playUrl: homeArticlePlayUrls(row.videos)[0] ?? homeArticlePlayUrls(others)[0] ?? '',
  }
}

function toldMore({ currPage, totalPage, totalCount, total }: Fields, page: number) {
  if (typeof currPage === 'number' && typeof totalPage === 'number') return currPage < totalPage
  const count = totalCount ?? total
  return typeof count === 'number' ? page * pageSize < count : undefined
}
