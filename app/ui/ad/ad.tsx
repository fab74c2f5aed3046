import { observer } from 'mobx-react-lite'
import { useEffect, useState, type CSSProperties } from 'react'
import type { Ad } from '../../core/launch/startup-ad.ts'
import { QvSize } from '../../core/screen/size.ts'
import { QvSwiper } from '../swiper/swiper.tsx'
import { AdPicture } from './ad-picture.tsx'
import { AdPopup } from './ad-popup.tsx'
import css from './ad.module.css'
import { fetchAds, openAd } from './ads.ts'

export type QvAdDisplayMode = 'image' | 'swiper' | 'popup'

interface Props {
  /** The serial of the ad group. */
  grpSn: string
  displayMode: QvAdDisplayMode
  height?: CSSProperties['height']
  /** The height of each picture in a column, where it differs. */
  imageHeight?: CSSProperties['height']
  margin?: CSSProperties['margin']
  borderRadius?: CSSProperties['borderRadius']
  /** Another number fetches the group again. */
  reloadKey?: number
  /** Holds a popup back for as long as this, which is observed, says so. */
  waits?: () => boolean
}

/** The place of an ad group in a page. Without an ad it takes no space. */
export const QvAd = (props: Props) => <AdSlot key={props.grpSn} {...props} />

const AdSlot = observer(function AdSlot(props: Props) {
  const { grpSn, displayMode, height, imageHeight, margin, reloadKey = 0 } = props
  const { borderRadius = 'calc(8 * var(--px))' } = props
  const [ads, setAds] = useState<Ad[]>([])
  const [first, setFirst] = useState<Ad>()
  if (!first && ads[0]) setFirst(ads[0])
  useEffect(() => {
    const gone = new AbortController()
    fetchAds(grpSn, gone.signal)
      .catch(() => [])
      .then((found) => gone.signal.aborted || setAds(found))
    return () => gone.abort()
  }, [grpSn, reloadKey])

  if (displayMode === 'popup')
    return first && <AdPopup ad={first} borderRadius={borderRadius} waits={props.waits} />
  if (!ads.length) return null
  if (displayMode === 'swiper') {
    const items = ads.map((ad) => ({ image: ad.image, title: '', label: ad.name, ad }))
    const place = { height: height ?? swiperHeight(), margin, borderRadius }
    return <QvSwiper {...place} items={items} autoPlay onTap={({ ad }) => openAd(ad)} />
  }
  return (
    <div className={css.column} style={{ margin }}>
      {ads.map((ad, i) => (
        <button
          key={i}
          className={css.ad}
          style={{ height: imageHeight ?? height, borderRadius }}
          aria-label={ad.name}
          disabled={!ad.link}
          onClick={() => openAd(ad)}
        >
          <AdPicture source={ad.image} />
        </button>
      ))}
    </div>
  )
})

function swiperHeight() {
  const wide = (QvSize.width - QvSize.px(24)) / 3
  return Math.min(Math.max(wide, QvSize.px(72)), QvSize.px(120)) * 0.75
}
