import { observable } from 'mobx'
import type { ComponentType } from 'react'

interface Television {
  /** The mini window and the full screen, above all pages. */
  Surfaces: ComponentType
  /** It has a programme, wherever that shows. */
  isOn(): boolean
  coversPages(): boolean
  stop(): void
}

/** All that the app's frame knows of the television, which plugs in when its page is first shown. */
export const TvSlot = observable.box<Television | undefined>(undefined, { deep: false })
