/*
 * Small pieces shared by the catalogue and the reader: line icons, a cropped picture, the note for
 * an empty collection and the two-digit number.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { Picture } from '../../ui/picture.tsx'
import type { Flashcard } from './flash-collection.ts'

/**
 * Coordinates belong to the 20 by 20 view box below, and paths are stroked without fill, so a new
 * glyph has to be drawn as lines.
 */
const glyphs = {
  previous: 'M12.5 3.5 6 10l6.5 6.5',
  next: 'M7.5 3.5 14 10l-6.5 6.5',
  onward: 'M3.5 10h13M11.5 5l5 5-5 5',
  close: 'm4 4 12 12M16 4 4 16',
  location: 'M10 18s6-5.2 6-10A6 6 0 0 0 4 8c0 4.8 6 10 6 10ZM12 8a2 2 0 1 1-4 0 2 2 0 0 1 4 0Z',
}

export const FlashcardGlyph = ({ name, size }: { name: keyof typeof glyphs; size: number }) => (
  <svg
    width={size}
    height={size}
    viewBox="0 0 20 20"
    fill="none"
    stroke="currentColor"
    strokeWidth={1.8}
    strokeLinecap="round"
    strokeLinejoin="round"
    aria-hidden="true"
  >
    <path d={glyphs[name]} />
  </svg>
)

/** Fills its box, cropped around the card's alignment. */
export function FlashcardImage({ card: { image, alignment } }: { card: Flashcard }) {
  // Maps -1, 0 and 1 to 0%, 50% and 100%. An alignment of [0, 0.2] becomes `50% 60%`, slightly
  // below the middle.
  const objectPosition = alignment.map((side) => `${50 + 50 * side}%`).join(' ')
  return (
    <Picture source={image} style={{ width: '100%', height: '100%', objectFit: 'cover', objectPosition }} />
  )
}

export const NoFlashcards = observer(function NoFlashcards() {
  return <ContentEmpty>{text('暂时没有可阅读的闪卡', 'No cards to read yet')}</ContentEmpty>
})

/**
 * Pads without cutting: 3 becomes `03`, 100 stays `100`.
 */
export const cardNumber = (number: number) => String(number).padStart(2, '0')
