import { inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface FlashcardTexts {
  /** The coloured line above the headline. */
  lead: string
  caption: string
  headline: string
  body: string
  place: string
}

export interface Flashcard {
  id: string
  image: string
  texts?: FlashcardTexts
}

export interface FlashcardCollection {
  id: string
  cards: Flashcard[]
}

/** What the flash-card reader shows of the hot page's cards: those with an article behind them. */
export function homeFlashCollection(cards: HomeInlineBanner[]): FlashcardCollection {
  return {
    id: 'home_hot_flash',
    cards: cards
      .filter((card) => inlineArticleId(card))
      .map((card) => {
        const { image, kicker: lead, subtitle, title: headline, source: place } = card
        const texts = { lead, caption: subtitle, headline, body: subtitle, place }
        return { id: inlineArticleId(card), image, texts }
      }),
  }
}

/** A collection in hand, or one of the reader's own by its id. */
export interface FlashReaderArguments {
  collection?: FlashcardCollection
  collectionId?: string
  initialCardId?: string
}

export const openFlashReader = (given: FlashReaderArguments) => QvNavigator.push('/flashcard-reader', given)
