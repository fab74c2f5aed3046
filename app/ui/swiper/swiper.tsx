/*
 * Puts the carousel together from a track of banners and a row of dots. Both share one
 * `SwiperMotion`: the track moves it by finger, key and clock, and the dots follow its page.
 */
import { observer } from 'mobx-react-lite'
import { useState, type CSSProperties } from 'react'
import { SwiperBanner, type SwiperItem } from './swiper-banner.tsx'
import { SwiperDots } from './swiper-dots.tsx'
import { SwiperMotion } from './swiper-motion.ts'
import { SwiperTrack } from './swiper-track.tsx'
import css from './swiper.module.css'

interface Props<Item> {
  items: readonly Item[]
  height: CSSProperties['height']
  borderRadius?: CSSProperties['borderRadius']
  margin?: CSSProperties['margin']
  /** Advances every four seconds, while it is seen and no finger rests on it. */
  autoPlay?: boolean
  onTap: (item: Item, index: number) => void
}

/** A carousel of banners without an end; one banner stands still. */
export function QvSwiper<Item extends SwiperItem>(props: Props<Item>) {
  // The cast is needed as `Carousel` isn't generic; it holds because `onTap` gets back the very
  // objects from `items`. An empty list unmounts `Carousel`, so later items start again at the
  // first page.
  return props.items.length > 0 && <Carousel {...(props as unknown as Props<SwiperItem>)} />
}

const Carousel = observer(function Carousel(props: Props<SwiperItem>) {
  const { items, height, borderRadius, margin, autoPlay = false, onTap } = props
  // Kept for as long as the carousel is mounted, also when `items` changes; page numbers are
  // wrapped by the count of the moment.
  const [motion] = useState(() => new SwiperMotion())
  const count = items.length
  return (
    <div className={css.box} style={{ height, borderRadius, margin }}>
      <SwiperTrack
        motion={motion}
        count={count}
        autoPlay={autoPlay}
        onTap={(index) => onTap(items[index]!, index)}
      >
        {(index) => <SwiperBanner item={items[index]!} index={index} />}
      </SwiperTrack>
      {count > 1 && <SwiperDots count={count} index={motion.indexIn(count)} />}
    </div>
  )
})
