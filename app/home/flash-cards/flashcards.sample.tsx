/*
 * Buttons that open the two card pages: the catalogue at a card it keeps in state, the reader with
 * the built-in collection, and the reader with nothing to show.
 */
import { useState } from 'react'
import { openFlashCatalog, openFlashReader } from './flash-collection.ts'

const collectionId = 'selvora_rainforest'

export function Catalogue() {
  const [currentCardId, setCurrent] = useState('rainforest_02')
  // Leaving the catalogue without a choice answers `undefined`, which keeps the present card.
  const open = async () =>
    setCurrent((await openFlashCatalog({ collectionId, currentCardId })) ?? currentCardId)
  return <button onClick={() => void open()}>Open at {currentCardId}</button>
}

export const Reader = () => <button onClick={() => void openFlashReader({ collectionId })}>Open</button>

export const ReaderWithoutCards = () => <button onClick={() => void openFlashReader({})}>Open</button>
