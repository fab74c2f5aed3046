import type { HomeArticle } from '../feed/home-article.ts'
import type { HomeIndexMixinEntry, HotMixin } from './index-mixin.ts'

/** A row of the hot page: an article, or a module between them. */
export type HotRow =
  | { key: string; article: HomeArticle }
  | { key: string; module: HomeIndexMixinEntry }
  | { key: string; services: true }

/** Puts each module below as many articles as it asks for; those further down wait for more articles. */
export function hotRows(
  articles: HomeArticle[],
  { configured, entries }: Omit<HotMixin, 'hasTicker'>,
): HotRow[] {
  if (!articles.length) return []
  const modulesAt = (place: number): HotRow[] =>
    entries
      .filter(({ order }) => order === place)
      .map((module) => ({ key: `${module.type}-${module.sourceIndex}`, module }))
  // The services go with the leaders; where these don't show, they come first.
  const alone = configured && !entries.some(({ type }) => type === 'person')
  return [
    ...modulesAt(0),
    ...(alone ? [{ key: 'services', services: true } as const] : []),
    ...articles.flatMap((article, i) => [{ key: article.id, article }, ...modulesAt(i + 1)]),
  ]
}
