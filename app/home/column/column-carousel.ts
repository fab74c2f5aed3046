import { ArticleService } from '../../content/article-service.ts'
import { homePortBannerFromArticle, type HomeBanner } from '../feed/home-banner.ts'

interface Kept {
  banners?: HomeBanner[]
  newest?: Promise<unknown>
}

/** What is known of each carousel, for as long as the app runs. */
const carousels = new Map<string, Kept>()

function keptOf(channelId: string, label: string) {
  const key = JSON.stringify([channelId, label])
  const kept = carousels.get(key) ?? {}
  carousels.set(key, kept)
  return kept
}

/** The banners at the head of a column channel. */
export const HomePortCarousel = {
  peek: (channelId: string, label: string) => keptOf(channelId, label).banners,

  /** Falls back on what is known; fails only when there is nothing. */
  async load(channelId: string, label: string): Promise<HomeBanner[]> {
    const kept = keptOf(channelId, label)
    const load = ArticleService.blockPage(1, 10, `app_banner_${encodeURIComponent(label)}`)
    kept.newest = load
    try {
      const { items } = await load
      const banners = items.flatMap((article) => homePortBannerFromArticle(article) ?? [])
      if (kept.newest === load) kept.banners = banners
      return banners
    } catch (error) {
      const instead = kept.banners ? `使用缓存 ${kept.banners.length}` : '无缓存'
      console.debug(`[HOME] 轮播失败 ${channelId} ${instead} ${error}`)
      if (!kept.banners) throw error
      return kept.banners
    }
  },
}
