/*
 * Lays the cards out in a sideways scrolling row, with arrows and dots beneath. The page settles
 * the collection and first card once, then hands them to a pager that owns the current index.
 * Swipes and arrows both scroll the row; the pager derives the index from the scroll position, and
 * the observers here redraw from it. Separately, a layout effect measures the room and a text
 * panel and publishes the image height as a CSS variable.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { Page } from '../../ui/page/page.tsx'
import type { Flashcard, FlashcardCollection, FlashReaderArguments } from './flash-collection.ts'
import { FlashcardCatalog, readerStart } from './flashcard-catalog.ts'
import { FlashcardPager, imageHeight } from './flashcard-pager.ts'
import { cardNumber, FlashcardGlyph, FlashcardImage, NoFlashcards } from './flashcard-parts.tsx'
import css from './flashcard-reader-page.module.css'

/** A collection of flash cards, read one by one. */
export const FlashcardReaderPage = observer(function FlashcardReaderPage() {
  const given = useArguments<FlashReaderArguments>()
  // Worked out once per mount. The remembered card changes with every turn, so later renders must
  // not ask again.
  const [start] = useState(() => readerStart(given))
  return (
    <Page title={text('闪卡精选', 'Flash Picks')} height={48} backgroundColor="transparent">
      {start ? <Reader {...start} /> : <NoFlashcards />}
    </Page>
  )
})

const Reader = observer(function Reader(start: { collection: FlashcardCollection; index: number }) {
  const { cards } = start.collection
  // Kept in state so that index, row and scroll listener belong to one pager for as long as the
  // reader is mounted.
  const [pager] = useState(() => new FlashcardPager(start.collection, start.index))
  const { index } = pager
  const room = useImageHeight()
  // A neighbour that doesn't exist disables the button: `cards[-1]` at the start, `cards[5]` at
  // the end of five. The index isn't set here; it follows from the scrolling that `goTo` causes.
  const turn = (by: number, glyph: 'previous' | 'next', label: string) => (
    <button
      className={css.turn}
      aria-label={label}
      disabled={!cards[index + by]}
      onClick={() => void pager.goTo(index + by)}
    >
      <FlashcardGlyph name={glyph} size={20} />
    </button>
  )
  // `pager.attach` is a stable function, so redrawing doesn't attach it again. An inline wrapper
  // would run it on each render, resetting the scroll position in the middle of a swipe.
  return (
    <div ref={room} className={css.room}>
      <div ref={pager.attach} className={css.pager}>
        {cards.map((card, i) => (
          <div key={i} className={css.page} aria-hidden={i !== index}>
            <CardFace
              card={card}
              counter={flashcardCounter(i, cards.length)}
              near={Math.abs(i - index) <= 1}
            />
          </div>
        ))}
      </div>
      <div className={css.controls}>
        {turn(-1, 'previous', text('上一张', 'Previous card'))}
        <span className={css.dots}>
          {cards.map((_, i) => (
            <i key={i} className={i === index ? css.current : undefined} />
          ))}
        </span>
        {turn(1, 'next', text('下一张', 'Next card'))}
      </div>
    </div>
  )
})

const flashcardCounter = (index: number, count: number) => `${cardNumber(index + 1)} / ${cardNumber(count)}`

/** All panels share a grid row, so any of them tells how much the tallest needs. */
function useImageHeight() {
  const ref = useRef<HTMLDivElement>(null)
  // A layout effect sets the height before the first paint, so the images don't visibly jump. It
  // needs at least one card, or no panel would be found.
  useLayoutEffect(() => {
    const room = ref.current!
    const panel = room.querySelector<HTMLElement>(`.${css.panel}`)!
    const fit = () => {
      // A room 375 wide and 520 high with a panel of 170 leaves 520 - 60 - 170 + 10 = 300 for the
      // image.
      const height = imageHeight(room.clientWidth, room.clientHeight, panel.offsetHeight)
      room.style.setProperty('--image-height', `${Math.floor(height)}px`)
    }
    fit()
    const resized = new ResizeObserver(fit)
    // The room changes with the window, the panel with its text and wrapping; either calls for a
    // new height.
    for (const box of [room, panel]) resized.observe(box)
    return () => resized.disconnect()
  }, [])
  return ref
}

/** Only the card that shows and its neighbours are `near`, and hold their image. */
const CardFace = observer(function CardFace(props: { card: Flashcard; counter: string; near: boolean }) {
  // Texts that came with the card win over the catalogue's. Empty ones render no element, and a
  // face that isn't near still keeps its panel, so the shared row height holds.
  const { card, counter, near } = props
  const { kicker, title, body, location } = card.texts ?? FlashcardCatalog.texts(card.id)
  return (
    <article className={css.card}>
      <div className={css.image}>{near && <FlashcardImage card={card} />}</div>
      <span className={css.counter}>{counter}</span>
      <div className={css.panel}>
        {kicker && <b>{kicker}</b>}
        {title && <h2>{title}</h2>}
        {body && <p>{body}</p>}
        {location && (
          <small>
            <FlashcardGlyph name="location" size={16} />
            {location}
          </small>
        )}
      </div>
    </article>
  )
})
