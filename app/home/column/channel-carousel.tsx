/*
 * Draws one of four states from `ChannelBanners`: the carousel, an empty space while waiting,
 * nothing, or a retry button.
 */
import { observer } from 'mobx-react-lite'
import { QvClickBlock } from '../../content/click.ts'
import { editionText } from '../../core/home-edition.ts'
import { HomeBannerCarousel } from '../feed/home-banner-carousel.tsx'
import type { ChannelBanners } from './channel-banners.ts'
import css from './channel-carousel.module.css'

/** The carousel at the head of a channel's page, or the way to ask for it again. */
export const ChannelCarousel = observer(function ChannelCarousel({ banners }: { banners: ChannelBanners }) {
  const { items, failure, hasPlace } = banners
  if (items?.length) {
    return (
      <HomeBannerCarousel
        banners={items}
        onTap={({ id, raw, title, externalLink }) =>
          QvClickBlock.openRawOrFallback(id, raw, title, externalLink)
        }
      />
    )
  }
  // With no banners to show, this holds only before the first answer and without a failure. `load`
  // clears `failure`, so a retry can lead back here.
  if (hasPlace) return <div className={css.waiting} />
  if (!failure) return null
  return (
    <button className={css.retry} onClick={() => void banners.load()}>
      {editionText('重试', 'Retry')}
    </button>
  )
})
