/*
 * Draws the bars of an article page: the brand with its back button, and the tools for commenting,
 * collecting and sharing. The toolbar reads its state from the article's controller and calls that
 * controller's methods, so it keeps none itself. Icons and the comment badge are small shared
 * pieces.
 */
import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { hasUnsentWords } from '../account/unsent-words.ts'
import { text } from '../core/language.ts'
import { useLayer, useUnsentWriting } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Picture } from '../ui/picture.tsx'
import css from './article-bars.module.css'
import type { ArticleDetailController } from './article-controller.ts'
import { ArticleAssetIcon, type ArticleIconName } from './article-icon.tsx'
import { showArticleShareSheet } from './article-share.tsx'
import { showArticleCommentComposer } from './composer/comment-composer.tsx'

export const ArticleBrandBar = observer(function ArticleBrandBar() {
  const layer = useLayer()
  return (
    <header className={css.brand}>
      <ToolIcon icon="back" aria-label={text('返回', 'Back')} onClick={() => QvNavigator.close(layer)} />
      <Picture
        source="assets/images/article_detail/tidewell_logo.gif"
        width={116}
        height={34}
        alt="Tidewell"
      />
    </header>
  )
})

/** Deaf until the article is there. */
export const ArticleToolbar = observer(function ArticleToolbar(props: { article: ArticleDetailController }) {
  const { article } = props
  // The methods can be taken off the controller because it binds them to itself. Reading
  // engagement here makes the bar render again when a mark or count changes.
  const { args, detail, engagement, reports, toggleCollect, addComment } = article
  // The composer and the check for unsent words must use the same key, such as "article 7";
  // otherwise the check would miss what was typed. Words of blanks alone don't count as unsent.
  const about = `article ${args.id}`
  useUnsentWriting(() => hasUnsentWords(about))
  // Sharing may rely on detail and reports because its button is disabled without a detail, and
  // the controller sets both in one action before the bar can render.
  return (
    <footer className={css.tools}>
      <button
        className={css.pill}
        disabled={!detail}
        onClick={() => void showArticleCommentComposer(about, addComment)}
      >
        {text('说两句…', 'Say something…')}
      </button>
      <CommentCount count={engagement.commentCount} />
      <ToolIcon
        icon="favorite"
        aria-label={text('收藏', 'Favourite')}
        aria-pressed={engagement.favorited}
        disabled={!detail}
        onClick={() => void toggleCollect()}
      />
      <ToolIcon
        icon="share"
        aria-label={text('分享', 'Share')}
        disabled={!detail}
        onClick={() => void showArticleShareSheet(detail!, reports!)}
      />
    </footer>
  )
})

/**
 * No badge is drawn at 0, 99 is written out, and 100 becomes "99+". The label still tells the full
 * count.
 */
const CommentCount = observer(function CommentCount({ count }: { count: number }) {
  return (
    <span className={css.tool} role="img" aria-label={`${text('评论', 'Comments')} ${count}`}>
      <ArticleAssetIcon name="comment" size={22} tinted />
      {count > 0 && <span className={css.badge}>{count > 99 ? '99+' : count}</span>}
    </span>
  )
})

/**
 * The button's properties are spread last, so a className from the caller would replace the one
 * given here. The icon carries no text, hence each use above passes an aria-label.
 */
const ToolIcon = ({ icon, ...button }: { icon: ArticleIconName } & ComponentProps<'button'>) => (
  <button className={css.tool} {...button}>
    <ArticleAssetIcon name={icon} size={22} tinted />
  </button>
)
