/*
 * Makes up a channel's content from fixed texts looked up by channel id. Larger channels have
 * their texts in `channelCopies`, small ones in `smallChannels`; a channel in neither gets no
 * articles, banners or headlines. Ids, pictures and times follow from an item's place, so asking
 * again gives the same content.
 */
import type { HomeArticle } from '../feed/home-article.ts'
import type { HomeBanner } from '../feed/home-banner.ts'
import type { HomeHeadline } from '../news/hot-records.ts'
import type { HomeActivityEntry } from '../news/leader-albums.ts'
import { sampleArticle } from './sample-article.ts'
import { videoById, watchPlaylist } from './sample-clips.ts'
import { channelCopies, commonFlashes, moreHotArticles, smallChannels } from './sample-texts.ts'

/** A line of news with a short lead. */
export interface HomeFlash extends HomeHeadline {
  kicker: string
}

const art = 'assets/home_redesign'
const times = ['50分钟前', '1小时前', '2小时前', '今天 08:30', '昨天', '3小时前']
const newsPictures = ['01_breakfast', '02_breaking', '03_notice', '04_interview']
const bannerPictures = ['harbour', 'road', 'festival']

/** Content for channels that no server fills. */
export const HomeFeedMock = {
  articlesOf(channelId: string): HomeArticle[] {
    const copy = channelCopies[channelId]
    if (!copy) return smallChannelArticles(channelId)
    // Four pictures go round, so a fifth title has the first picture again. The empty id is filled
    // in below from the place.
    const own = copy.articles.map((title, i) => ({
      title,
      picture: `news_${newsPictures[i % 4]}.png`,
      id: '',
    }))
    // File numbers start at 1 and have two digits, so the first picture begins with 'hot_01_'.
    const more = moreHotArticles.map(([title, scene, id = ''], i) => ({
      title,
      picture: `hot_${String(i + 1).padStart(2, '0')}_${scene}.jpg`,
      id,
    }))
    // The index runs on through the joined list. At index 7 an article gets the second source, the
    // time '1小时前' and 8600 + 2380 = 10980 views. The `!` after the sources needs at least three of
    // them per channel.
    return [...own, ...(channelId === 'channel_hot' ? more : [])].map(({ title, picture, id }, i) =>
      sampleArticle({
        id: id || `${channelId}_article_${i}`,
        title,
        cover: `${art}/news/${picture}`,
        source: copy.sources[i % 3]!,
        time: times[i % 6]!,
        viewCount: 8600 + 340 * i,
      }),
    )
  },

  banners(channelId: string): HomeBanner[] {
    const small = smallChannels[channelId]
    // Shifts the pictures by the channel's place, so neighbouring channels start differently:
    // place 1 shows road, festival, harbour.
    const first = Object.keys(channelCopies).indexOf(channelId)
    const id = small ? `${small.prefix}_banner_` : `${channelId}_banner_`
    // A small channel has no banner titles of its own and reuses those of its first articles. Its
    // banner ids count from 1, the others from 0.
    const titles = small ? small.articles.slice(0, small.banners) : (channelCopies[channelId]?.banners ?? [])
    return titles.map((title, i) => ({
      id: id + (small ? i + 1 : i),
      image: small?.pictures[i] ?? `${art}/banners/${bannerPictures[(first + i) % 3]}.jpg`,
      title,
      pubDate: '53分钟前',
      externalLink: '',
      playUrls: [],
      raw: {},
    }))
  },

  headlines: (channelId: string): HomeHeadline[] =>
    (channelCopies[channelId]?.headlines ?? []).map((title, i) => ({
      id: `${channelId}_headline_${i}`,
      title,
      raw: {},
    })),

  flashes(channelId: string): HomeFlash[] {
    const copy = channelCopies[channelId]
    // The channel's own flash comes first; without a copy only the common ones remain.
    const own = copy && { id: `${channelId}_flash`, title: copy.flash, kicker: copy.kicker }
    return [...(own ? [own] : []), ...commonFlashes].map((flash) => ({ ...flash, raw: {} }))
  },

  // Returning an empty array from flatMap leaves the entry out, so the theatre channel has no
  // activities.
  activities: (channelId: string): HomeActivityEntry[] =>
    ['陈远舟', '林晚潮'].flatMap((title, i) =>
      channelId === 'channel_theatre'
        ? []
        : { id: String(i + 1), title, label: '活动报道集', image: `${art}/topics/activity_report_bg.png` },
    ),

  videoById,
  watchPlaylist,
}

/**
 * Needs one picture per article, because pictures are taken by index without a fallback. Times may
 * be fewer, as they go round.
 */
function smallChannelArticles(channelId: string) {
  const channel = smallChannels[channelId]
  if (!channel) return []
  const { prefix, article, source, times, viewCount, articles, pictures } = channel
  return articles.map((title, i) =>
    sampleArticle({
      id: `${prefix}_${article}_${i + 1}`,
      title,
      cover: pictures[i]!,
      source,
      time: times[i % times.length]!,
      viewCount,
    }),
  )
}
