import type { ComponentType } from 'react'
import type { Motion } from './layer.ts'

export interface Route {
  name: string
  page: ComponentType
  /** From the right unless told otherwise. */
  motion?: Motion
  /** Runs before the page is built. */
  binding?: () => void
  /** Only for signed-in users: a link from a server opens it after the sign-in. */
  account?: boolean
}
