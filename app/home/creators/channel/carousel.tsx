/*
 * Draws the stories as a swiper with dots and reports the current slide to its owner. The motion
 * from useSwiperMotion is the one source of the index: the track moves it, the dots follow it, and
 * an effect passes each change to onChanged. The owner can hand the last index back as
 * initialIndex to resume there.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useLayoutEffect } from 'react'
import { QvDate } from '../../../core/formats/date.ts'
import { text } from '../../../core/language.ts'
import { SwiperTrack } from '../../../ui/swiper/swiper-track.tsx'
import { useSwiperMotion } from '../../../ui/swiper/use-swiper-motion.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import { creatorArt, Face } from '../views/avatar.tsx'
import type { SelvoraHaoSlide } from './banner-feed.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'
import { parsePublishTime } from '../../../core/formats/date-parsing.ts'
import css from './carousel.module.css'

interface Props {
  slides: SelvoraHaoSlide[]
  /**
   * Read on mount alone; a later change of this prop moves nothing.
   */
  initialIndex: number
  /** Told which slide shows, each time that changes. */
  onChanged: (index: number) => void
  onTap: (slide: SelvoraHaoSlide) => void
}

/** The stories at the head of the creators' channel. It moves on only while it is seen. */
export const SelvoraHaoCarousel = observer(function SelvoraHaoCarousel(props: Props) {
  const { slides, initialIndex, onChanged, onTap } = props
  const count = slides.length
  const ids = slides.map(({ id }) => id)
  const { motion, index } = useSwiperMotion(ids, { duration: 800, easing: 'cubic-bezier(0.4, 0, 0.2, 1)' })
  // Calls the newest onChanged without making it a dependency, so a parent that passes a new
  // function on each render causes no extra reports.
  const tell = useEffectEvent(() => onChanged(index))
  // Runs before the first paint, so the first slide doesn't flash by. The index is capped because
  // the list may have shrunk since: 4 with three slides becomes 2.
  useLayoutEffect(() => motion.jumpTo(Math.min(initialIndex, count - 1)), [])
  // Also runs after mounting, so the owner hears the index without waiting for a turn.
  useEffect(() => tell(), [index])
  return (
    <section className={css.carousel}>
      <SwiperTrack motion={motion} count={count} autoPlay onTap={(tapped) => onTap(slides[tapped]!)}>
        {(place) => <Slide slide={slides[place]!} />}
      </SwiperTrack>
      {count > 1 && (
        <div className={css.dots}>
          {ids.map((id, place) => (
            <i key={id} className={place === index ? css.current : undefined} />
          ))}
        </div>
      )}
    </section>
  )
})

const Slide = observer(function Slide({ slide: { cover, title, source, date } }: { slide: SelvoraHaoSlide }) {
  // Handed to TimeLabel as a function, not as finished text. Empty parts are filtered out before
  // joining, so a slide without a source has no stray separator before its time.
  const meta = () => [source, QvDate.articleListTime(date)].filter((part) => part).join(' · ')
  return (
    <button className={css.slide} aria-label={title}>
      <QvThumb source={cover} />
      <span className={css.pill}>
        <img src={`${creatorArt}/icon_flame_white.png`} width={12} height={12} alt="" />
        {text('焦点', 'Focus')}
      </span>
      <span className={css.caption}>
        <span className={css.title}>{title}</span>
        {(source || parsePublishTime(date)) && (
          <span className={css.meta}>
            <Face source="" />
            <span>
              <TimeLabel>{meta}</TimeLabel>
            </span>
          </span>
        )}
      </span>
    </button>
  )
})
