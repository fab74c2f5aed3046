/*
 * Samples of the ad slot in its three display modes, with a further group for the empty case.
 */
import { useState } from 'react'
import { QvAd } from './ad.tsx'

const margin = '0 16px'

export const Swiper = () => <QvAd grpSn="index_carousel_ad" displayMode="swiper" margin={margin} />
export const Images = () => <QvAd grpSn="ad" displayMode="image" margin={margin} />
export const Nothing = () => <QvAd grpSn="none" displayMode="image" margin={margin} />

export function Popup() {
  // Serves as the key: each press mounts a new slot, since a mounted one pops up only once.
  const [asked, setAsked] = useState(0)
  return (
    <div style={{ margin }}>
      <button onClick={() => setAsked(asked + 1)}>show</button>
      {asked > 0 && <QvAd key={asked} grpSn="HOME_POPUP" displayMode="popup" />}
    </div>
  )
}
