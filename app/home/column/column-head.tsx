import { observer } from 'mobx-react-lite'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import { HomeChannelIntrinsicLogo } from '../backdrop/channel-big-logo.tsx'
import { homeChannelConfigText, type HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelLogoSlot } from '../channels/channel-signals.ts'
import type { ChannelBanners } from './channel-banners.ts'
import { ChannelCarousel } from './channel-carousel.tsx'
import css from './column-head.module.css'
import type { ColumnLook } from './column-looks.ts'

interface Props {
  channel: HomeChannel
  banners: ChannelBanners
  look: ColumnLook
}

/** The channel's big logo and its carousel, on the backdrop that begins behind the header. */
export const ColumnHead = observer(function ColumnHead({ channel, banners, look }: Props) {
  const { catid, config } = channel
  const { head, headInset, retry } = look
  const logo = homeChannelConfigText(config, 'bigLogo')
  return (
    <div className={css.head}>
      <PageBackdrop channel={channel} hasCarousel={banners.hasPlace} />
      <div className={css[head]} style={{ marginBottom: head === 'plain' ? headInset : undefined }}>
        {logo && (
          <HomeChannelIntrinsicLogo
            key={logo}
            bigLogo={logo}
            horizontalInset={head === 'sky' ? 24 : 16}
            onHeight={(height) => HomeChannelLogoSlot.report(catid, height)}
          />
        )}
        {head === 'stage' && <p>好戏在Selvora·精彩正上演</p>}
      </div>
      {(banners.hasPlace || retry) && <ChannelCarousel banners={banners} />}
    </div>
  )
})
