/*
 * Shows the flashes one at a time and marks the current one in a row of dots when there are
 * several. useSwiperMotion supplies both the motion that drives the track and the index for the
 * dots, so the two stay in step. A tap hands the flash at the tapped place to the parent.
 */
import { observer } from 'mobx-react-lite'
import { SwiperTrack } from '../../ui/swiper/swiper-track.tsx'
import { useSwiperMotion } from '../../ui/swiper/use-swiper-motion.ts'
import type { HomeHeadline } from '../news/hot-records.ts'
import css from './flash-ticker.module.css'

interface Props {
  flashes: HomeHeadline[]
  onTap: (flash: HomeHeadline) => void
}

/** The latest news in a line or two, one after the other. */
export const HomeFlashCarousel = observer(function HomeFlashCarousel({ flashes, onTap }: Props) {
  const count = flashes.length
  // By these the line being read is found again in a changed list: when `abc` becomes `xyabc`, `a`
  // moves from place 0 to 2 and still shows.
  const ids = flashes.map(({ id }) => id)
  const { motion, index } = useSwiperMotion(ids, { duration: 300, easing: 'ease-in-out' }, 5000)
  if (!count) return null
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
