/*
 * Turns banners into swiper slides with an empty title, the banner's own title serving as the
 * label. Each slide carries its banner along, so that a tap can pass it to open, which settles
 * where it leads.
 */
import { openArticleDetail } from '../../content/open-article-detail.ts'
import { QvClickBlock } from '../../content/click.ts'
import { homeInlineBannerLink, inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvSwiper } from '../../ui/swiper/swiper.tsx'

/** Flat banners, as for ads. */
export function HomeInlineBannerCarousel({ banners }: { banners: HomeInlineBanner[] }) {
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

function open(banner: HomeInlineBanner) {
  // One field in raw is enough to end here: a link or an article of the same banner is then not
  // tried.
  if (Object.keys(banner.raw).length) return QvClickBlock.open(banner.raw)
  const link = homeInlineBannerLink(banner)
  if (link) return QvNavigator.openWebView('', link)
  const id = inlineArticleId(banner)
  // With no raw fields, link or article, the tap does nothing.
  return id ? openArticleDetail({ id, title: banner.title, remote: true }) : undefined
}
