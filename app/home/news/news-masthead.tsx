/*
 * Draws the top of the hot page: the headlines as a list and the banners as a carousel, over the
 * channel's backdrop. The head decides which parts get room, the items fill them once they have
 * come, and the carousel reports its current page back through showBanner. Taps on either kind of
 * item go through the same handler, which the caller may replace.
 */
import { observer } from 'mobx-react-lite'
import { QvClickBlock } from '../../content/click.ts'
import { QvMarqueeNews } from '../../ui/marquee-news.tsx'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { HomeNewsHeadExtent } from '../backdrop/news-backdrop.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import type { HomeBanner } from '../feed/home-banner.ts'
import { HomeBannerCarousel } from '../feed/home-banner-carousel.tsx'
import type { HomeHeadline } from './hot-records.ts'
import css from './news-masthead.module.css'

interface Props {
  channel: HomeChannel
  /**
   * Just the parts used here, so anything of this shape will do; HotPage has it.
   */
  hot: {
    headlines: { items?: HomeHeadline[] }
    banners: { items?: HomeBanner[] }
    head: HomeNewsHeadExtent
    /**
     * Takes an index into banners.items. It is called on hot, not passed on bare, because
     * HotPage's method writes to this.
     */
    showBanner: (index: number) => void
  }
  onOpen?: (item: HomeHeadline | HomeBanner) => void
}

function openItem(item: HomeHeadline | HomeBanner) {
  const { id, raw, title } = item
  // Only a banner can have an external link; a headline passes an empty text.
  QvClickBlock.openRawOrFallback(id, raw, title, 'externalLink' in item ? item.externalLink : '')
}

/** Headlines and banners, on the backdrop that begins behind the header. */
export const NewsMasthead = observer(function NewsMasthead({ channel, hot, onOpen = openItem }: Props) {
  const { headlines, banners, head } = hot
  // In HotPage a block that hasn't answered yet counts as present, so this holds only once both
  // have come back empty. Until then the masthead keeps its place.
  if (!head.hasHeadlines && !head.hasBanners) return null
  return (
    <div className={css.masthead}>
      <PageBackdrop channel={channel} />
      {head.hasHeadlines && (
        <ul className={css.headlines}>
          {headlines.items?.map((headline) => (
            <li key={headline.id}>
              <QvMarqueeNews
                item={{ title: headline.title }}
                leading={<i className={css.dot} />}
                onTap={() => onOpen(headline)}
              />
            </li>
          ))}
        </ul>
      )}
      {head.hasBanners && (
        <div className={css.banners}>
          {banners.items && (
            <HomeBannerCarousel
              banners={banners.items}
              onPageChanged={(index) => hot.showBanner(index)}
              onTap={onOpen}
            />
          )}
        </div>
      )}
    </div>
  )
})
