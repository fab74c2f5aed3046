import { ArticleService } from '../../content/article-service.ts'
import { homeArticlePlayUrls } from '../../content/play-addresses.ts'
import { fieldNumber, fieldText, type Fields } from '../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { ChannelQuery } from '../feed/channel-query.ts'
import { homeVideoClampCoverRatio, widestCover } from '../waterfall/cover-ratios.ts'
import { homeVideoClip, type HomeVideoClip } from './home-video-clip.ts'

/** The paged videos of a channel; its other articles are left out. */
export const HomeVideoQuery = new ChannelQuery({
  noList: '视频响应缺少 page.list',
  limit: 20,
  read(row) {
    const id = fieldText(row.miId)
    return fieldText(row.showType) === 'video' && homeChannelIdOk(id) ? clipOf(id, row) : undefined
  },
})

const count = (value: unknown) => Math.max(fieldNumber(value) ?? 0, 0)

const clipOf = (id: string, row: Fields) =>
  homeVideoClip({
    id,
    title: fieldText(row.miLtitle),
    ...homeVideoListCover(row),
    source: fieldText(row.miOrigin),
    timeText: fieldText(row.pubDate),
    dateText: fieldText(row.pubDate),
    playUrl: homeArticlePlayUrls(row.videos)[0],
    webUrl: fieldText(row.articleWebUrl),
    views: count(row.miViewCnt) + count(row.baseViewCnt),
    likes: count(row.miApproveCnt),
    comments: count(row.miDissCnt),
    isOriginal: fieldText(row.originalSts) === '1',
    author: fieldText(row.pubAuthor),
  })

const coverFormats = { miCover: widestCover, miCover43: 4 / 3, miCover11: 1, miCover169: widestCover }

function homeVideoListCover(row: Fields) {
  const [key = '', format = widestCover] =
    Object.entries(coverFormats).find(([name]) => homeChannelMediaUrl(row[name])) ?? []
  return {
    cover: homeChannelMediaUrl(row[key]) ?? '',
    coverRatio: homeVideoClampCoverRatio(homeVideoCoverAspectFromRow(row) ?? format),
  }
}

function homeVideoCoverAspectFromRow(row: Fields) {
  const positive = (...keys: string[]) =>
    keys.map((key) => Number(fieldText(row[key]))).find((value) => value > 0 && Number.isFinite(value))
  const width = positive('coverWidth', 'miCoverWidth', 'picWidth')
  const height = positive('coverHeight', 'miCoverHeight', 'picHeight')
  return width && height ? width / height : positive('coverRatio', 'aspectRatio')
}

/** The clip with the addresses that its list left out, as far as its article has them. */
async function homeVideoClipWithDetail(clip: HomeVideoClip): Promise<HomeVideoClip> {
  if (clip.playUrl && clip.webUrl) return clip
  const detail = await ArticleService.detail(clip.id)
  if (!detail) return clip
  const article = clipOf(clip.id, detail)
  // Opened by its id alone, it has nothing of its own.
  if (!clip.title && !clip.playUrl) return { ...article, cover: clip.cover || article.cover }
  return {
    ...clip,
    playUrl: clip.playUrl ?? article.playUrl,
    webUrl: clip.webUrl || article.webUrl,
    isOriginal: clip.isOriginal || article.isOriginal,
    author: clip.author || article.author,
  }
}

/** The same for those who can only play it or not: after a failure the clip is as it was. */
export const completedClip = (clip: HomeVideoClip) =>
  homeVideoClipWithDetail(clip).catch((error: unknown) => {
    console.debug(`[HOME] 视频详情失败 miId=${clip.id} ${error}`)
    return clip
  })
