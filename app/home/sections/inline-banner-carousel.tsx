import { useRef } from 'react'
import { openArticleDetail } from '../../article/open-article-detail.ts'
import { QvClickBlock } from '../../content/click.ts'
import { homeInlineBannerLink, inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvSwiper } from '../../ui/swiper/swiper.tsx'

/** Flat banners, as for ads. */
export function HomeInlineBannerCarousel({ banners }: { banners: HomeInlineBanner[] }) {
  const opening = useRef(false)
  const open = async (banner: HomeInlineBanner) => {
    if (opening.current) return
    const link = homeInlineBannerLink(banner)
    if (Object.keys(banner.raw).length) return QvClickBlock.open(banner.raw)
    if (!link) {
      const id = inlineArticleId(banner)
      return id ? openArticleDetail({ id, title: banner.title }) : undefined
    }
    opening.current = true
    await QvNavigator.openWebView('', link).finally(() => (opening.current = false))
  }
  return (
    <QvSwiper
      items={banners.map((banner) => ({ banner, image: banner.image, title: '', label: banner.title }))}
      height="calc(87.75 * var(--px))"
      margin="calc(10 * var(--px)) calc(12 * var(--px))"
      borderRadius="calc(8 * var(--px))"
      autoPlay
      onTap={({ banner }) => void open(banner)}
    />
  )
}
