import { fieldText, isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { text } from '../../core/language.ts'

export const HomeHotSearchRepository = {
  /** The words that are searched most, in the server's order. */
  async fetch(cancelToken?: AbortSignal): Promise<string[]> {
    const data = { pageSize: 10, pageNo: 1, noContent: 1 }
    const path = '/vrk-web/tv_news/get_main_articles/app_hot_search'
    return parseHomeHotSearch(await QvHttp.get(path, { data, cancelToken }))
  },
}

function parseHomeHotSearch({ page }: Record<string, unknown>): string[] {
  const list = isFields(page) && Array.isArray(page.list) ? page.list : []
  const words = list.filter(isFields).map(({ miLtitle }) => fieldText(miLtitle))
  return [...new Set(words.filter(Boolean))]
}

const englishLabels: Record<string, string> = {
  潮声音乐节: 'Tide music festival',
  地铁二号线: 'Metro line 2',
  海龟: 'Sea turtles',
  开渔: 'Fishing season',
  雾岭咖啡: 'Misty Ridge coffee',
  台风: 'Typhoon',
  椰风联赛: 'Coconut League',
  夜市: 'Night market',
  轮渡: 'Ferry',
  芒果: 'Mango',
  自贸港: 'Free trade port',
}

/** How a search word reads on the screen; what is searched for stays the word itself. */
export const homeSearchHintLabel = (word: string) =>
  text(word, Object.hasOwn(englishLabels, word) ? englishLabels[word]! : word)
