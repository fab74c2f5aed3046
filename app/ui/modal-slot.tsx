import type { ReactNode } from 'react'
import { useBackGuard } from '../core/navigator/navigator-view.tsx'
import { QvNavigator, type OverlayOptions } from '../core/navigator/navigator.ts'

interface ModalOptions extends OverlayOptions {
  /** Whether the system's back leaves it open. */
  blockBack?: boolean
}

/** Room for one modal view at a time: a second request is answered with nothing at once. */
export class ModalSlot {
  #close?: (result?: unknown) => void

  async show<Result>(body: ReactNode, options: ModalOptions): Promise<Result | undefined> {
    if (this.#close || !QvNavigator.top) return undefined
    const closed = QvNavigator.overlay<Result>((close) => {
      this.#close = close as (result?: unknown) => void
      return <Guarded blockBack={options.blockBack ?? false}>{body}</Guarded>
    }, options)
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
