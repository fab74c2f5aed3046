import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface SearchArguments {
  hint?: string
  /** Where the search began, which chooses a hint unless one is given. */
  scope?: 'selvora_touch'
}

export const openSearch = (given: SearchArguments) => QvNavigator.push('/home-search', given)

export interface SearchResultsArguments {
  keyword: string
}

export const openSearchResults = (keyword: string) =>
  QvNavigator.push('/home-search-results', { keyword } satisfies SearchResultsArguments)
