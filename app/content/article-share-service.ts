/*
 * Puts the public form of an article's link on the clipboard; a rejected write is answered with
 * `failed`.
 */
import { publicShareUrl } from './share-link.ts'

export type ArticleShareResult = 'success' | 'noLink' | 'failed'

export const ArticleShareService = {
  async copyLink(link: string): Promise<ArticleShareResult> {
    const shared = publicShareUrl(link)
    if (!shared) return 'noLink'
    return navigator.clipboard.writeText(shared).then(
      () => 'success',
      () => 'failed',
    )
  },
}
