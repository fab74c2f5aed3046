import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { SwiperMotion } from '../../ui/swiper/swiper-motion.ts'
import { SwiperTrack } from '../../ui/swiper/swiper-track.tsx'
import type { HomeHeadline } from '../news/hot-records.ts'
import css from './flash-ticker.module.css'

interface Props {
  flashes: HomeHeadline[]
  onTap: (flash: HomeHeadline) => void
}

/** The latest news in a line or two, one after the other. */
export const HomeFlashCarousel = observer(function HomeFlashCarousel({ flashes, onTap }: Props) {
  const [motion] = useState(() => new SwiperMotion({ duration: 300, easing: 'ease-in-out' }, 5000))
  const count = flashes.length
  if (!count) return null
  const index = ((motion.page % count) + count) % count
  return (
    <section className={css.card}>
      <img src="/assets/home_redesign/icons/brand_selvora_news.png" width={40} height={28} alt="" />
      <div className={css.lines}>
        <SwiperTrack motion={motion} count={count} autoPlay onTap={(place) => onTap(flashes[place]!)}>
          {(place) => (
            <button className={count > 1 ? css.lineWithDots : css.line}>
              <span>{flashes[place]!.title}</span>
            </button>
          )}
        </SwiperTrack>
      </div>
      {count > 1 && (
        <div className={css.dots}>
          {flashes.map(({ id }, place) => (
            <i key={id} className={place === index ? css.current : undefined} />
          ))}
        </div>
      )}
    </section>
  )
})
