import { inlineArticleId, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

/** Any of them may be empty. */
export interface FlashcardTexts {
  /** The coloured line above the title. */
  kicker: string
  /** The second line of a catalogue's tile. */
  subtitle: string
  title: string
  body: string
  location: string
}

export interface Flashcard {
  id: string
  image: string
  /** What stays in view where the image is cropped: from -1 to 1, across and down. */
  alignment: [x: number, y: number]
  /** Without them, the catalogue knows the card's. */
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
        const { image, kicker, subtitle, title, source: location } = card
        const texts = { kicker, subtitle, title, body: subtitle, location }
        return { id: inlineArticleId(card), image, alignment: [0, 0], texts }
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

export interface FlashCatalogArguments {
  collectionId: string
  currentCardId?: string
}

/** Answers the id of the card that was chosen, if any. */
export const openFlashCatalog = (given: FlashCatalogArguments): Promise<string | undefined> =>
  QvNavigator.push('/flashcard-catalog', given)
