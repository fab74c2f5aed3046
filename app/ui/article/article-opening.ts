import type { ArticleRow } from './article-row.ts'

let open = (_article: ArticleRow): void => {}

/** What a tap on an article row does when its page has no wish of its own. */
export const ArticleOpening = {
  /** The click dispatch plugs in here how an article opens. */
  onOpen(handler: (article: ArticleRow) => void) {
    open = handler
  },

  open: (article: ArticleRow) => open(article),
}
