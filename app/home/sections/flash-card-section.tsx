/*
 * Shows cards in a swiper that plays by itself, with a footer that names the current one. The
 * index from useSwiperMotion ties the parts together: it picks the footer's title, the marked line
 * and the card that a tap opens. Picture and footer share one handler, which prefers the parent's
 * onOpen and otherwise builds a collection for the reader.
 */
import { observer } from 'mobx-react-lite'
import { inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { SwiperTrack } from '../../ui/swiper/swiper-track.tsx'
import { useSwiperMotion } from '../../ui/swiper/use-swiper-motion.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import { homeFlashCollection, openFlashReader } from '../flash-cards/flash-collection.ts'
import css from './flash-card-section.module.css'

interface Props {
  cards: HomeInlineBanner[]
  badge: string
  /** In place of the flash-card reader. */
  onOpen?: (card: HomeInlineBanner) => void
}

/** Large pictures to leaf through; the title of the one that shows floats on the lower edge. */
export const HomeFlashCardSection = observer(function HomeFlashCardSection(props: Props) {
  const { cards, badge, onOpen } = props
  const ids = cards.map(({ id }) => id)
  const { motion, index } = useSwiperMotion(ids, { duration: 350, easing: 'ease-out' }, 3000)
  // Undefined when there are no cards; open and the early return both rely on that.
  const current = cards[index]
  const open = () => current && (onOpen ? onOpen(current) : openReader(cards, current))
  // Stays below the hook, because React needs the same hooks in each render, with or without
  // cards.
  if (!current) return null
  return (
    <section className={css.section}>
      <div className={css.pictures}>
        <SwiperTrack motion={motion} count={cards.length} autoPlay onTap={() => void open()}>
          {(place) => (
            <button className={css.picture} aria-label={cards[place]!.title}>
              <QvThumb source={cards[place]!.image} markSize={48} />
            </button>
          )}
        </SwiperTrack>
        {badge.trim() && <span className={css.badge}>{badge}</span>}
      </div>
      <button className={css.footer} onClick={() => void open()}>
        <span className={css.title}>
          <TranslatedText text={current.title} />
        </span>
        {cards.length > 1 && (
          <span className={css.lines}>
            {cards.map((_, place) => (
              <i key={place} className={place === index ? css.current : undefined} />
            ))}
          </span>
        )}
      </button>
    </section>
  )
})

/** The reader begins with the tapped card; without articles it shows its own collection. */
function openReader(cards: HomeInlineBanner[], current: HomeInlineBanner) {
  // homeFlashCollection drops cards without an article and names the rest by this same id, so the
  // reader can find its start. Of three cards where the second has no article, a tap on the third
  // opens a collection of two at its last.
  const initialCardId = inlineArticleId(current)
  return openFlashReader(
    initialCardId
      ? { collection: homeFlashCollection(cards), initialCardId }
      : { collectionId: 'selvora_rainforest' },
  )
}
