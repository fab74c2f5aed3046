import css from './swiper-dots.module.css'

/** One dot for each banner; the one of the shown banner is longer and brighter. */
export const SwiperDots = ({ count, index }: { count: number; index: number }) => (
  <div className={css.dots}>
    {Array.from({ length: count }, (_, i) => (
      <i key={i} className={i < index ? css.before : i === index ? css.current : css.after}>
        <b />
      </i>
    ))}
  </div>
)
