/*
 * Shows one article, from the wait for it to its like button. The page makes a controller from its
 * navigation arguments and draws what that holds: Absence while there is no detail, Article once
 * there is, and a loading cover over both during the loading phase. Taps go back to the controller
 * or on to the share sheet, and the observers redraw when what they read changes.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { ArticleDetailArgs } from '../content/open-article-detail.ts'
import { text } from '../core/language.ts'
import { useArguments, useLayer } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { useController } from '../core/registry.ts'
import { QvOriginalTag } from '../ui/article/original-tag.tsx'
import { ContentEmpty } from '../ui/status/content-status.tsx'
import { QvPageLoadingCover } from '../ui/status/page-loading.tsx'
import { ArticleBrandBar, ArticleToolbar } from './article-bars.tsx'
import { ArticleDetailController } from './article-controller.ts'
import type { ArticleDetail } from './article-detail.ts'
import { ArticleAssetIcon } from './article-icon.tsx'
import css from './article-page.module.css'
import { ArticleShareRow, showArticleShareSheet } from './article-share.tsx'
import { ArticleHtmlBody } from './body/article-body.tsx'
import { ArticleListenEntry } from './narration/listen-entry.tsx'

type Props = { article: ArticleDetailController }

export const ArticleDetailPage = observer(function ArticleDetailPage() {
  const args = useArguments<ArticleDetailArgs>()
  const article = useController(() => new ArticleDetailController(args))
  const layer = useLayer()
  // A page opened later is expected to have a higher id, so this turns true when one lies on top.
  // The reaction calls setCovered only when the answer changes, not at the start, and its
  // disposer, returned from the effect, ends it with the page.
  useEffect(() => reaction(() => QvNavigator.pages.at(-1)!.id > layer.id, article.setCovered), [])
  const { phase, detail } = article
  // This title came with the arguments, so it can head the loading cover before there is any
  // detail.
  const { title } = article.args
  return (
    <section className={css.page}>
      <ArticleBrandBar />
      <div className={css.room}>
        {detail ? <Article article={article} detail={detail} /> : <Absence article={article} />}
        <QvPageLoadingCover
          visible={phase === 'loading'}
          header={
            title && (
              <p className={css.awaited} aria-hidden={phase !== 'loading'}>
                {title}
              </p>
            )
          }
        />
      </div>
      <ArticleToolbar article={article} />
    </section>
  )
})

const Absence = observer(function Absence({ article: { phase, load } }: Props) {
  if (phase === 'loading') return null
  // A phase without an entry here gives undefined and gets the general words below; a retry is
  // offered for `error` alone.
  const words = {
    error: text('加载失败，请稍后重试', "Couldn't load. Please try again later"),
    unavailable: text('内容暂不可用', "This article isn't available"),
  }[phase as string]
  return (
    <div className={css.absence} role="alert">
      <ContentEmpty onRetry={phase === 'error' ? () => void load() : undefined}>
        {words ?? text('暂无文章内容', 'There is no article here')}
      </ContentEmpty>
    </div>
  )
})

const Article = observer(function Article({ article, detail }: Props & { detail: ArticleDetail }) {
  const { title, voiceUrl, html, author, editor } = detail
  // The controller must have its reports by the time it has a detail, or the body below fails at
  // `reports.article`.
  const reports = article.reports!
  return (
    <article className={css.article} tabIndex={0}>
      <header className={css.head}>
        {title && <h1 className={css.title}>{title}</h1>}
        <Meta detail={detail} />
      </header>
      {voiceUrl && <ArticleListenEntry narration={article.narration} />}
      <ArticleHtmlBody html={html} tracked={reports.article} />
      {(author || editor) && (
        <footer className={css.credits}>
          {author && <p>{text('采写：', 'Written by ') + author}</p>}
          {editor && <p>{text('编辑：', 'Edited by ') + editor}</p>}
        </footer>
      )}
      <ArticleShareRow onSelect={() => void showArticleShareSheet(detail, reports)} />
      <ArticleLikeButton article={article} />
    </article>
  )
})

const Meta = observer(function Meta({ detail }: { detail: ArticleDetail }) {
  const { source, viewCount, publishTime, isOriginal } = detail
  const views = viewCount && text(`浏览量${viewCount}`, `${viewCount} views`)
  // An empty source or count drops out together with the dot: '半山咖啡笔记' and 4821 give '半山咖啡笔记 ·
  // 浏览量4821', the source alone gives just itself.
  const sourceLine = [source, views].filter(Boolean).join(' · ')
  // Without this, an article that has none of the three would leave an empty box under its title.
  if (!sourceLine && !publishTime && !isOriginal) return null
  return (
    <div className={css.meta}>
      {(isOriginal || sourceLine) && (
        <p>
          {isOriginal && <QvOriginalTag label={text('原创', 'Original')} fontSize={10} />}
          {sourceLine}
        </p>
      )}
      {publishTime && <p>{publishTime}</p>}
    </div>
  )
})

/**
 * Keeps no state of its own: a tap goes to toggleLike, and the count and the pressed look come
 * back through `engagement`.
 */
const ArticleLikeButton = observer(function ArticleLikeButton({ article }: Props) {
  const { liked, likeCount } = article.engagement
  return (
    <button className={css.like} aria-pressed={liked} onClick={() => void article.toggleLike()}>
      <ArticleAssetIcon name="like_heart" size={18} tinted />
      {text('点赞 · ', 'Like · ') + likeCount}
    </button>
  )
})
