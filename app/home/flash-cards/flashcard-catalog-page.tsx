/*
 * Shows a collection's cards as a grid of tiles and closes with the id of the tile that was
 * tapped. The collection is looked up by the id in the page's arguments, and the card being read
 * is turned into a place in it, which marks a tile and numbers the continue button. Every way out
 * runs through one `close`, whose value becomes the answer the opener awaits.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useArguments, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { Flashcard, FlashCatalogArguments } from './flash-collection.ts'
import css from './flashcard-catalog-page.module.css'
import { FlashcardCatalog, indexOfCard } from './flashcard-catalog.ts'
import { cardNumber, FlashcardGlyph, FlashcardImage, NoFlashcards } from './flashcard-parts.tsx'

/** The app's own cards at one look. */
export const FlashcardCatalogPage = observer(function FlashcardCatalogPage() {
  const { collectionId, currentCardId } = useArguments<FlashCatalogArguments>()
  const layer = useLayer()
  // Tiles pass their card's id. The other buttons call it through an arrow without one, since as a
  // bare handler it would take the click event for an id.
  const close = (cardId?: string) => QvNavigator.close(layer, cardId)
  const cards = FlashcardCatalog.find(collectionId)?.cards ?? []
  // A missing or unknown card gives -1, which is raised to 0, so the first card then counts as
  // current. `rainforest_02` gives 1, and the continue button says card 2.
  const current = Math.max(0, indexOfCard(cards, currentCardId))
  return (
    <section className={css.page}>
      <header className={css.bar}>
        <h1>{text('闪卡目录', 'Cards')}</h1>
        <button aria-label={text('关闭', 'Close')} onClick={() => close()}>
          <FlashcardGlyph name="close" size={20} />
        </button>
      </header>
      {cards.length ? (
        <>
          <Contents cards={cards} current={current} onChoose={close} />
          <button className={css.continue} onClick={() => close()}>
            <span>{text(`继续阅读 · 第${current + 1}张`, `Continue · Card ${current + 1}`)}</span>
            <FlashcardGlyph name="onward" size={22} />
          </button>
        </>
      ) : (
        <NoFlashcards />
      )}
    </section>
  )
})

interface ContentsProps {
  cards: Flashcard[]
  current: number
  onChoose: (cardId: string) => void
}

const Contents = observer(function Contents({ cards, current, onChoose }: ContentsProps) {
  return (
    <div className={css.contents}>
      <p className={css.theme}>{text('自然 · 生态', 'Nature · Ecology')}</p>
      <h2>{text('探秘热带雨林', 'Into the rainforest')}</h2>
      <h3>{text('遇见Selvora的生态之美', 'The living green of Selvora')}</h3>
      <p className={css.count}>
        <b>{text('全部闪卡', 'All cards')}</b>
        {text(`共${cards.length}张`, `${cards.length} cards`)}
      </p>
      <div className={css.grid}>
        {cards.map((card, i) => {
          // Looked up by id instead of read from `card.texts`, because the app's own cards carry
          // none. An id without texts gives empty strings, so its tile still renders.
          const { kicker, subtitle } = FlashcardCatalog.texts(card.id)
          return (
            <button
              key={card.id}
              className={css.tile}
              aria-current={i === current}
              onClick={() => onChoose(card.id)}
            >
              <span className={css.image}>
                <FlashcardImage card={card} />
              </span>
              <span className={css.number}>{cardNumber(i + 1)}</span>
              {i === current && <span className={css.reading}>{text('正在阅读', 'Reading')}</span>}
              <b>{kicker}</b>
              <small>{subtitle}</small>
            </button>
          )
        })}
      </div>
      <p className={css.hint}>{text('点击任意闪卡，跳转查看详情', 'Tap a card to open it')}</p>
    </div>
  )
})
