/*
 * Fetches the blocks of the hot page and turns server records into what its sections draw. The
 * article blocks go through a shared loader, which asks for the first ten articles of a block code
 * and drops those its reader can't use; a block of picks can also be read page by page, and the
 * carousel ads come from their own source. Nothing is remembered between calls, so whoever calls
 * holds the results.
 */
import { ArticleService, type ArticleRecord } from '../../content/article-service.ts'
import { inlineBanner, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { fetchAds } from '../../ui/ad/ads.ts'
import { homeBannerFromArticle } from '../feed/home-banner.ts'
import { homeTopicEntryFromArticle } from '../topics/topic-entry.ts'
import { homeHeadlineFromArticle, homeInlinePickFromArticle } from './hot-records.ts'

/** The blocks of the hot page, each by itself; failures reach the caller. */
export const HomeHotFeed = {
  headlines: () => load('app_index_toutiao', homeHeadlineFromArticle),
  banners: () => load('app_banner_index', homeBannerFromArticle),
  flashes: () => load('app_index_kuaixun', homeHeadlineFromArticle),
  flashCards: () => load('app_index_shanka', (article) => homeInlinePickFromArticle(article, 'flashCard')),
  // Names HomeHotFeed instead of this, because the hot page hands these functions to its blocks
  // bare, without their object.
  editorPicks: async () => (await HomeHotFeed.editorPicksPage(1, 'app_index_jingxuan')).items,
  topics: () => load('app_topic_list', topicBanner),

  /** One page of a block of picks. Only the server's own count tells whether more follow. */
  async editorPicksPage(pageNo: number, code: string) {
    const { items, currPage, totalPage } = await ArticleService.blockPage(pageNo, 10, code)
    // Dropped picks don't shorten the paging: page 1 of 2 has more even if no pick was usable, 2
    // of 2 has none, and a currPage of 0 ends it too.
    return {
      items: items.flatMap((article) => homeInlinePickFromArticle(article, 'editorPick') ?? []),
      hasMore: currPage >= 1 && currPage < totalPage,
    }
  },

  async carouselAds(): Promise<HomeInlineBanner[]> {
    const ads = await fetchAds('index_carousel_ad')
    return ads.map(({ name, image, link }, order) => {
      // An ad without a web address still shows, but gets no target.
      const target = isWebAddress(link) ? { targetType: 'url', targetUrl: link } : {}
      return inlineBanner({ id: `${image} ${link}`, image, title: name, order, ...target })
    })
  },
}

async function load<Entry>(code: string, read: (article: ArticleRecord) => Entry | undefined) {
  const start = performance.now()
  const { items } = await ArticleService.blockPage(1, 10, code)
  // A reader's undefined becomes an empty list, which flatMap swallows: ten articles with two
  // unusable ones give eight entries, in the server's order.
  const entries = items.flatMap((article) => read(article) ?? [])
  console.debug(`[HOME] ${code} 耗时 ${Math.round(performance.now() - start)}ms 数量 ${entries.length}`)
  return entries
}

function topicBanner(article: ArticleRecord) {
  const topic = homeTopicEntryFromArticle(article)
  if (!topic) return undefined
  return inlineBanner({ id: topic.id, title: topic.name, image: topic.cover, subtitle: topic.intro })
}
