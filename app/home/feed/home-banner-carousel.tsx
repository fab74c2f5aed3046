import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { SwiperTrack } from '../../ui/swiper/swiper-track.tsx'
import { useSwiperMotion } from '../../ui/swiper/use-swiper-motion.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import type { HomeBanner } from './home-banner.ts'
import css from './home-banner-carousel.module.css'

interface Props {
  banners: HomeBanner[]
  /** Told which banner shows, each time that or its record changes. */
  onPageChanged?: (index: number) => void
  onTap: (banner: HomeBanner) => void
}

/** Its line waits as long before it fills. */
const advance = { duration: 800, easing: 'cubic-bezier(0.4, 0, 0.2, 1)' }

/** The large carousel at the head of a page; thin lines show how long each banner stays. */
export const HomeBannerCarousel = observer(function HomeBannerCarousel(props: Props) {
  const { banners, onPageChanged, onTap } = props
  const count = banners.length
  const ids = banners.map(({ id }) => id)
  const { motion, index } = useSwiperMotion(ids, advance)
  // Not `index`: in a new list, that is only now on its way to the banner that shows.
  const tell = useEffectEvent(() => onPageChanged?.(motion.indexIn(count)))
  useEffect(() => tell(), [banners[index]])
  if (!count) return null
  const skipped = `${motion.arrival - advance.duration}ms`
  return (
    <section className={css.carousel}>
      <SwiperTrack motion={motion} count={count} autoPlay onTap={(tapped) => onTap(banners[tapped]!)}>
        {(place) => <Banner banner={banners[place]!} />}
      </SwiperTrack>
      {count > 1 && (
        <div className={motion.counting ? css.lines : css.restingLines}>
          {banners.map((_, place) => (
            <i key={place}>
              {place === index && <b key={motion.page} style={{ animationDelay: skipped }} />}
            </i>
          ))}
        </div>
      )}
    </section>
  )
})

const Banner = ({ banner: { image, title } }: { banner: HomeBanner }) => (
  <button className={css.banner} aria-label={title}>
    <QvThumb source={image} />
    <span className={css.caption}>{title}</span>
  </button>
)
