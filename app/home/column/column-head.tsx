import { observer } from 'mobx-react-lite'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import { HomeChannelIntrinsicLogo } from '../backdrop/channel-big-logo.tsx'
import { homeChannelConfigText, type HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelLogoSlot } from '../channels/channel-signals.ts'
import { ChannelCarousel } from './channel-carousel.tsx'
import css from './column-head.module.css'
import type { HomeChannelLive } from './home-channel-live.ts'

interface Props {
  channel: HomeChannel
  /** A page without a carousel has none. */
  live?: HomeChannelLive
}

/** The channel's big logo and its carousel, on the backdrop that begins behind the header. */
export const ColumnHead = observer(function ColumnHead({ channel, live }: Props) {
  const { catid, config } = channel
  const logo = homeChannelConfigText(config, 'bigLogo')
  return (
    <div className={css.head}>
      <PageBackdrop channel={channel} hasCarousel={live?.banners.hasPlace ?? false} />
      <div className={css.logo}>
        {logo && (
          <HomeChannelIntrinsicLogo
            key={logo}
            bigLogo={logo}
            onHeight={(height) => HomeChannelLogoSlot.report(catid, height)}
          />
        )}
      </div>
      {live && <ChannelCarousel banners={live.banners} />}
    </div>
  )
})
