import { fieldText } from '../core/server/fields.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { RepeatGuard } from '../core/repeat-guard.ts'
import { isWebAddress } from '../core/server/server-link.ts'
import { QvToast } from '../core/screen/toast.ts'

/** What the article's page is told. */
export interface ArticleDetailArgs {
  id: string
  /** Shows while the article loads. */
  title: string
  shareUrl: string
  coverUrl: string
  /** Marks a creator's article. */
  authorUid: string
}

interface ArticleTarget extends Partial<ArticleDetailArgs> {
  id: string
  externalLink?: string
  /** Tells the callers apart in the log; every article comes from the server. */
  remote?: boolean
}

type ArticleOpenKind = 'web' | 'remote' | 'local' | 'rejected'

const repeats = new RepeatGuard(800)

export const logArticle = (line: string) => console.debug(`[ARTICLE] ${line}`)

/** The one way to an article: its page, or the web address that stands in for it. */
export function openArticleDetail(target: ArticleTarget) {
  const { remote = false, shareUrl = '', coverUrl = '', authorUid = '' } = target
  const { kind, id, link } = decideArticleOpen(target)
  logArticle(`点击 kind=${kind} id=${id || '-'} remote=${remote} authorUid=${authorUid || '-'}`)
  if (kind === 'rejected') {
    logArticle('未打开 稿件 ID 为空')
    return QvToast.show('稿件暂时无法打开')
  }
  const key = [kind, id, link, authorUid].join('|')
  if (repeats.isRepeat(key)) return logArticle(`忽略重复打开 ${key}`)
  const title = target.title?.trim() ?? ''
  const args: ArticleDetailArgs = { id, title, shareUrl, coverUrl, authorUid }
  if (kind === 'web') void QvNavigator.openWebView(title, link)
  else void QvNavigator.push('/article-detail', args, { again: true })
}

function decideArticleOpen(target: ArticleTarget): { kind: ArticleOpenKind; id: string; link: string } {
  const id = fieldText(target.id)
  const link = fieldText(target.externalLink)
  if (isWebAddress(link)) return { kind: 'web', id, link }
  return { kind: !id ? 'rejected' : target.remote ? 'remote' : 'local', id, link: '' }
}
