import { fieldText } from '../../core/field-text.ts'
import { QvHttp } from '../../core/http.ts'
import { text } from '../../core/language.ts'
import { isFields } from '../channels/channel-map.ts'

export const HomeHotSearchRepository = {
  /** The words that are searched most, in the server's order. */
  async fetch(cancelToken?: AbortSignal): Promise<string[]> {
    const data = { pageSize: 10, pageNo: 1, noContent: 1 }
    const path = '/vrk-web/tv_news/get_main_articles/app_hot_search'
    return parseHomeHotSearch(await QvHttp.get(path, { data, cancelToken }))
  },
}

export function parseHomeHotSearch({ page }: Record<string, unknown>): string[] {
  const list = isFields(page) && Array.isArray(page.list) ? page.list : []
  const words = list.filter(isFields).map(({ miLtitle }) => fieldText(miLtitle))
  return [...new Set(words.filter(Boolean))]
}

const englishLabels: Record<string, string> = {
  自贸港: 'Free trade port',
  海洋经济: 'Ocean economy',
  台风预警: 'Typhoon warning',
  免税购物: 'Duty-free shopping',
  热带雨林: 'Rainforest',
  冲浪: 'Surfing',
  环岛旅游公路: 'Island ring road',
  海鲜市场: 'Seafood market',
  天气预报: 'Weather forecast',
  赶海: 'Tide foraging',
  音乐节: 'Music festival',
}

/** How a search word reads on the screen; what is searched for stays the word itself. */
export const homeSearchHintLabel = (word: string) =>
  text(word, Object.hasOwn(englishLabels, word) ? englishLabels[word]! : word)
