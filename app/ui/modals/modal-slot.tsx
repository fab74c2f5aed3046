import type { ReactNode } from 'react'
import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './modal-slot.module.css'

interface ModalOptions {
  motion: 'none' | 'grow'
  duration: number
  /** The look of the panel that holds the view. */
  panel?: string
  /** Whether a tap outside closes it. */
  dismissible: boolean
  /** Whether the system's back leaves it open. */
  blockBack?: boolean
}

/** Room for one panel in the middle of the screen: a second request is answered with nothing at once. */
export class ModalSlot {
  #close?: (result?: unknown) => void

  async show<Result>(body: ReactNode, options: ModalOptions): Promise<Result | undefined> {
    if (this.#close || !QvNavigator.top) return undefined
    const { motion, duration, dismissible, blockBack = false, panel = '' } = options
    const closed = QvNavigator.overlay<Result>(
      (close) => {
        this.#close = close as (result?: unknown) => void
        return (
          <Guarded blockBack={blockBack}>
            <div className={css.room}>
              <div className={`${css.panel} ${panel}`} role="dialog" aria-modal="true">
                {body}
              </div>
            </div>
          </Guarded>
        )
      },
      { motion, duration, barrier: { color: '#00000066', dismissible } },
    )
    const mine = this.#close
    const result = await closed
    if (this.#close === mine) this.#close = undefined
    return result
  }

  close = (result?: unknown) => {
    const close = this.#close
    this.#close = undefined
    close?.(result)
  }
}

function Guarded({ blockBack, children }: { blockBack: boolean; children: ReactNode }) {
  useBackGuard(() => blockBack)
  return children
}
