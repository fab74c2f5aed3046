import type { ReactNode } from 'react'
import { ModalSlot } from './modal-slot.tsx'

const slot = new ModalSlot()

/** A panel that floats in the middle of the screen, one at a time; a tap outside closes it. */
export const QvPopup = {
  show: (content: ReactNode) => slot.show(content, { motion: 'grow', duration: 250, dismissible: true }),
  close: () => slot.close(),
}
