/*
 * Draws the top of a column channel's page in layers: the backdrop, the big logo or a tagline,
 * then the carousel. The channel's look decides how the logo stands and whether a carousel without
 * a place is still drawn. The logo's measured height goes out under the channel's id through
 * HomeChannelLogoSlot, so other code can follow it without a prop.
 */
import { observer } from 'mobx-react-lite'
import { PageBackdrop } from '../backdrop/channel-backdrops.tsx'
import { HomeChannelIntrinsicLogo } from '../backdrop/channel-big-logo.tsx'
import { homeChannelConfigText, type HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelLogoSlot } from '../channels/channel-signals.ts'
import type { ChannelBanners } from './channel-banners.ts'
import { ChannelCarousel } from './channel-carousel.tsx'
import css from './column-head.module.css'
import { columnLookOf } from './column-looks.ts'

interface Props {
  channel: HomeChannel
  /** A page without a carousel has none. */
  banners?: ChannelBanners
}

/** The channel's big logo and its carousel, on the backdrop that begins behind the header. */
export const ColumnHead = observer(function ColumnHead({ channel, banners }: Props) {
  const { catid, config } = channel
  // The value of head is also the name of a CSS class, so a new head needs a class in the module.
  // Only a plain head takes headInset as its bottom margin: 12 for education, 16 by default.
  const { head, headInset, retry } = columnLookOf(channel)
  // An empty text draws no logo. The logo is also the key of its component, so a changed one
  // mounts anew instead of keeping the old state.
  const logo = homeChannelConfigText(config, 'bigLogo')
  return (
    <div className={css.head}>
      <PageBackdrop channel={channel} hasCarousel={banners?.hasPlace ?? false} />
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
      {banners && (banners.hasPlace || retry) && <ChannelCarousel banners={banners} />}
    </div>
  )
})
