import { fieldText } from '../core/server/fields.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { RepeatGuard } from '../core/repeat-guard.ts'
import { isWebAddress } from '../core/server/server-link.ts'
import { QvToast } from '../core/screen/toast.ts'

interface ArticleTarget {
  id: string
  title?: string
  externalLink?: string
  shareUrl?: string
  coverUrl?: string
  authorUid?: string
}

/** What the article's page is told. */
export type ArticleDetailArguments = Required<Omit<ArticleTarget, 'externalLink'>> & { remote: boolean }

const repeats = new RepeatGuard(800)

/** The one way to an article: its page, or the web address that stands in for it. */
export function openArticleDetail(target: ArticleTarget) {
  const { title = '', shareUrl = '', coverUrl = '', authorUid = '' } = target
  const id = fieldText(target.id)
  const link = target.externalLink?.trim() ?? ''
  const isLink = isWebAddress(link)
  if (!isLink && !id) return QvToast.show('稿件暂时无法打开')
  if (repeats.isRepeat(`${isLink ? link : id}|${authorUid}`)) return
  if (isLink) void QvNavigator.openWebView(title, link)
  else
    void QvNavigator.push('/article-detail', {
      id,
      remote: false,
      title,
      shareUrl,
      coverUrl,
      authorUid,
    } satisfies ArticleDetailArguments)
}
