import { observer } from 'mobx-react-lite'
import { QvClickBlock } from '../../content/click.ts'
import { text } from '../../core/language.ts'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import { HomeChannelIntrinsicLogo } from '../backdrop/channel-big-logo.tsx'
import { homeChannelConfigText, type HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelLogoSlot } from '../channels/channel-signals.ts'
import { HomeBannerCarousel } from '../feed/home-banner-carousel.tsx'
import css from './column-head.module.css'
import type { HomeChannelLive } from './home-channel-live.ts'

interface Props {
  channel: HomeChannel
  live: HomeChannelLive
}

/** The channel's big logo and its carousel, on the backdrop that begins behind the header. */
export const ColumnHead = observer(function ColumnHead({ channel, live }: Props) {
  const { catid, config } = channel
  const { banners = [], bannersFailure } = live
  const logo = homeChannelConfigText(config, 'bigLogo')
  return (
    <div className={css.head}>
      <PageBackdrop channel={channel} />
      <div className={css.logo}>
        {logo && (
          <HomeChannelIntrinsicLogo
            key={logo}
            bigLogo={logo}
            onHeight={(height) => HomeChannelLogoSlot.report(catid, height)}
          />
        )}
      </div>
      {banners.length > 0 && (
        <HomeBannerCarousel
          banners={banners}
          onTap={({ id, raw, title, externalLink }) =>
            QvClickBlock.openRawOrFallback(id, raw, title, externalLink)
          }
        />
      )}
      {!banners.length && bannersFailure && (
        <button className={css.retry} onClick={() => void live.loadBanners()}>
          {text('重试', 'Retry')}
        </button>
      )}
    </div>
  )
})
