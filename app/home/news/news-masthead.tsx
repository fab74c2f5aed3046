import { observer } from 'mobx-react-lite'
import { QvClickBlock } from '../../content/click.ts'
import { QvMarqueeNews } from '../../ui/marquee-news.tsx'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeBannerCarousel } from '../feed/home-banner-carousel.tsx'
import type { HotPage } from './hot-page.ts'
import css from './news-masthead.module.css'

interface Props {
  channel: HomeChannel
  hot: HotPage
}

/** Headlines and banners, on the backdrop that begins behind the header. */
export const NewsMasthead = observer(function NewsMasthead({ channel, hot }: Props) {
  const { headlines, banners, head } = hot
  if (!head.hasHeadlines && !head.hasBanners) return null
  return (
    <div className={css.masthead}>
      <PageBackdrop channel={channel} />
      {head.hasHeadlines && (
        <ul className={css.headlines}>
          {headlines.items?.map(({ id, title, raw }) => (
            <li key={id}>
              <QvMarqueeNews
                item={{ title }}
                leading={<i className={css.dot} />}
                onTap={() => QvClickBlock.openRawOrFallback(id, raw, title)}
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
              onTap={({ id, raw, title, externalLink }) =>
                QvClickBlock.openRawOrFallback(id, raw, title, externalLink)
              }
            />
          )}
        </div>
      )}
    </div>
  )
})
