import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface SearchArguments {
  hint?: string
  /** Where the search began, which chooses a hint unless one is given. */
  scope?: 'selvora_touch'
}

export const openSearch = (given: SearchArguments) => QvNavigator.push('/home-search', given)
