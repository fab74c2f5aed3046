import type { ComponentType } from 'react'
import { isFields, type Fields } from '../server/fields.ts'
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

/** A route argument as a map; anything else counts as an empty one. */
export function argumentMap(value: unknown): Fields {
  return isFields(value) ? value : {}
}

/** The text form of a map's value; the default when the key is absent. */
export function argumentText(map: Fields, key: string, absent = '') {
  const value = map[key]
  return value === undefined || value === null ? absent : String(value)
}
