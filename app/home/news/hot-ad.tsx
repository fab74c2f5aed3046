/*
 * Turns a module's loosely typed settings into an ad. A group name leads to QvAd; without one the
 * page's own ads are shown in a carousel.
 */
import { fieldText } from '../../core/server/fields.ts'
import { QvAd, type QvAdDisplayMode } from '../../ui/ad/ad.tsx'
import { HomeInlineBannerCarousel } from '../sections/inline-banner-carousel.tsx'
import type { HotModuleProps } from './hot-module.tsx'
import { Loaded } from './loaded.tsx'

const modes: QvAdDisplayMode[] = ['swiper', 'popup']

/** The ads of the group that the module names, else those of the hot page. */
export function HotAd({ hot, entry: { name, data = {} } }: HotModuleProps) {
  const group = fieldText(data.name) || name
  // Case doesn't matter: 'Swiper' is taken as 'swiper'. A mode missing from the list above falls
  // back to 'image'.
  const mode = fieldText(data.displayMode).toLowerCase()
  // parseFloat reads the leading number, so '120px' gives 120. Missing text gives NaN, which is
  // not above 0, so no height is passed on, just as for 0 or less.
  const height = Number.parseFloat(fieldText(data.height))
  if (!group) {
    return (
      <Loaded block={hot.ads} height={96}>
        {(ads) => <HomeInlineBannerCarousel banners={ads} />}
      </Loaded>
    )
  }
  return (
    <QvAd
      grpSn={group}
      displayMode={modes.find((known) => known === mode) ?? 'image'}
      height={height > 0 ? `calc(${height} * var(--px))` : undefined}
      margin="calc(10 * var(--px)) calc(12 * var(--px))"
    />
  )
}
