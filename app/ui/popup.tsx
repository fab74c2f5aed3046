import type { ReactNode } from 'react'
import { ModalSlot } from './modal-slot.tsx'
import css from './popup.module.css'

const slot = new ModalSlot()

/** A panel that floats in the middle of the screen, one at a time; a tap outside closes it. */
export const QvPopup = {
  show(content: ReactNode): Promise<unknown> {
    const panel = (
      <div className={css.room}>
        <div className={css.panel} role="dialog" aria-modal="true">
          {content}
        </div>
      </div>
    )
    const barrier = { color: '#00000066', dismissible: true }
    return slot.show(panel, { motion: 'grow', duration: 250, barrier })
  },

  close: () => slot.close(),
}
