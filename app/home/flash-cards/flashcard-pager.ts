import { makeAutoObservable } from 'mobx'
import { glide } from '../../ui/glide.ts'
import type { FlashcardCollection } from './flash-collection.ts'
import { FlashcardCatalog } from './flashcard-catalog.ts'

/** The row of buttons and dots, with the gap above it. */
const controlsHeight = 44 + 16
/** The text panel covers this much of the image. */
const overlap = 10

/**
 * How high the images are in a room of this size: square where that fits with ease, else all that is left.
 * Where that is too little they stay landscape, and the page scrolls.
 */
export function imageHeight(width: number, height: number, panelHeight: number) {
  const cardWidth = width * 0.94 - 10
  const landscape = (cardWidth * 328) / 356
  const left = height - controlsHeight - panelHeight + overlap
  if (left < landscape * 0.85) return landscape
  return left > cardWidth + 8 ? cardWidth : left
}

/** Which card of a row shows. The row scrolls and snaps by itself; the buttons move it through here. */
export class FlashcardPager {
  index: number
  #collection: FlashcardCollection
  #row?: HTMLElement
  #gliding = false

  constructor(collection: FlashcardCollection, index: number) {
    this.#collection = collection
    this.index = index
    makeAutoObservable(this)
  }

  attach = (row: HTMLElement | null) => {
    if (!row) return undefined
    this.#row = row
    row.scrollLeft = this.index * this.#pageWidth()
    this.show(this.index)
    const scrolled = () => this.show(Math.round(row.scrollLeft / this.#pageWidth()))
    row.addEventListener('scroll', scrolled, { passive: true })
    return () => row.removeEventListener('scroll', scrolled)
  }

  async goTo(index: number) {
    const row = this.#row
    if (!row || this.#gliding || !this.#collection.cards[index]) return
    const [from, to] = [row.scrollLeft, index * this.#pageWidth()]
    this.#gliding = true
    row.style.scrollSnapType = 'none'
    await glide(280, (share) => (row.scrollLeft = from + (to - from) * share))
    row.style.scrollSnapType = ''
    this.#gliding = false
  }

  private show(index: number) {
    const card = this.#collection.cards[index]
    if (!card) return
    this.index = index
    FlashcardCatalog.remember(this.#collection.id, card.id)
  }

  #pageWidth() {
    return this.#row!.firstElementChild!.getBoundingClientRect().width
  }
}
