/*
 * Draws one post as a card and connects its taps to navigation, the stores and the comment sheet.
 * A click anywhere in the upper part opens the post; buttons inside it that do something else wrap
 * their handler in `ownTap`, or the click would open the post as well. The action row lies outside
 * that part and needs no such wrapping. The components read the observable post directly, so a
 * changed like count redraws what reads it without any copy in local state.
 */
import { observer } from 'mobx-react-lite'
import { useId, useState, type CSSProperties } from 'react'
import { ArticleTextTranslator } from '../../../content/translation/article-text-translator.ts'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { AppLanguage, text } from '../../../core/language.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { useOneAtATime } from '../../../ui/one-at-a-time.ts'
import { snapshotBadgeLabel } from '../../trade-copy.ts'
import type { CirclePost, CircleUser } from '../circle-post.ts'
import { openPostDetail, openTopicFeed } from '../open-post.ts'
import { sharePost } from '../share-post.ts'
import { addComment } from '../store/comments.ts'
import { toggleFavorite, toggleLike } from '../store/reactions.ts'
import { askForComment } from './comment-sheet.tsx'
import { ownTap, SnapshotMomentsMedia } from './moments-media.tsx'
import css from './post-card.module.css'
import { postIcons, type PostIcon } from './post-icons.ts'
import { SnapshotIcon, SnapshotUserAvatar } from './post-pictures.tsx'
import { TimeLabel } from '../../../ui/time-label.tsx'
import { QvDate } from '../../../core/formats/date.ts'

interface Props {
  /** An observable record: likes and favourites change it, wherever they are given. */
  post: CirclePost
  /** In place of opening the post's own page. */
  onOpen?: () => void
  /** A circle's own page needn't say where each post is from. */
  showLocation?: boolean
}

/** A post as every feed of the community shows it. */
export const SnapshotFeedPostCard = observer(function SnapshotFeedPostCard(props: Props) {
  const { post, onOpen = () => openPostDetail(post.id), showLocation = true } = props
  const { author, locationLabel } = post
  // Together the two ids name the head button by its own content and the post's text, so a screen
  // reader hears both. A post without text has no element for `words`, and browsers skip an id
  // that leads nowhere.
  const [head, words] = [useId(), useId()]
  return (
    <article className={css.card}>
      {/* The head is the button for keyboards and screen readers; its click arrives here too. */}
      <div className={css.post} role="presentation" onClick={() => onOpen()}>
        <button id={head} className={css.head} aria-labelledby={`${head} ${words}`}>
          <SnapshotUserAvatar source={author.avatar} size={40} />
          <span className={css.author}>
            <b>{author.name}</b>
            <AuthorBadge author={author} />
          </span>
          <span className={css.origin}>
            <TimeLabel>{() => QvDate.friendlyTime(post.createdAt)}</TimeLabel>
            {showLocation && locationLabel && (
              <>
                {' · '}
                <span>
                  <TranslatedText text={locationLabel} />
                </span>
              </>
            )}
          </span>
        </button>
        <BodyText id={words} post={post} />
        <SnapshotMomentsMedia media={post} />
      </div>
      <Actions post={post} />
    </article>
  )
})

/**
 * The colour is handed to the stylesheet as a custom property, which `CSSProperties` doesn't know,
 * hence the cast.
 */
export const AuthorBadge = observer(function AuthorBadge({ author }: { author: CircleUser }) {
  if (!author.badgeLabel) return null
  return (
    <span className={css.badge} style={{ '--badge': author.badgeColor } as CSSProperties}>
      {snapshotBadgeLabel(author.badgeLabel)}
    </span>
  )
})

const BodyText = observer(function BodyText({ id: words, post }: Props & { id: string }) {
  // Once unfolded, the button stays whatever `mayBeCut` says, so a text can be folded again even
  // if its measured length has changed meanwhile.
  const [expanded, setExpanded] = useState(false)
  const { content } = post
  // Blank values count as missing: without an id the topic is plain text instead of a button, and
  // without a title it isn't drawn.
  const [id, title] = [post.topicId?.trim(), post.topicTitle?.trim() ?? '']
  if (!title && !content.trim()) return null
  const topic = <TranslatedText text={title} />
  return (
    <div>
      <p id={words} className={expanded ? css.text : css.folded}>
        {title && (
          <span className={css.topic}>
            {id ? <button onClick={ownTap(() => openTopicFeed({ id, title }))}>{topic}</button> : topic}{' '}
          </span>
        )}
        <TranslatedText text={content} />
      </p>
      {(expanded || mayBeCut(title, content)) && (
        <button
          className={css.expand}
          aria-expanded={expanded}
          onClick={ownTap(() => setExpanded(!expanded))}
        >
          {expanded ? text('收起', 'Collapse') : text('展开', 'Expand')}
        </button>
      )}
    </div>
  )
})

/** Whether four lines may be too few. They hold about twice as many letters as characters. */
function mayBeCut(topic: string, content: string) {
  // Only an English text that differs from the original is measured in letters; otherwise the
  // original is measured in characters.
  const english = AppLanguage.locale === 'en' && ArticleTextTranslator.instance.peek(content)
  // The topic is still in its original characters, each counted as four letters. A topic of 5 and
  // an English text of 150 letters make 170, over 160, so the button shows.
  if (english && english !== content) return topic.length * 4 + english.length > 160
  // Line breaks count as well, because five very short lines overflow four.
  return topic.length + content.length > 80 || content.split('\n').length > 4
}

const Actions = observer(function Actions({ post }: Props) {
  // The sheet gives back the draft, or nothing when it was dismissed, and then this ends without a
  // message. The draft is marked as sent only after `addComment` has succeeded.
  const write = useOneAtATime(async () => {
    const comment = await askForComment(post.id)
    if (!comment) return
    // Taken before the wait, so that `sent` is told the very words that went out, even if the
    // draft changes in the meantime. Only the copy for the server is trimmed.
    const { words } = comment
    try {
      await addComment(post.id, words.trim())
      comment.sent(words)
      QvToast.show(text('评论已提交，待审核', 'Sent. Waiting for review.'))
    } catch {
      // Reached before `sent` has been called if the request fails, so the words are still there
      // when the sheet is opened again.
      QvToast.show(text('提交失败', "Couldn't send"))
    }
  })
  return (
    <div className={css.actions}>
      <Action
        icon={postIcons.comment}
        name={text('评论', 'Comment')}
        count={post.commentCount}
        onTap={write}
      />
      <Action
        icon={post.isLiked ? postIcons.liked : postIcons.like}
        name={text('点赞', 'Like')}
        count={post.likeCount}
        on={post.isLiked}
        onTap={() => toggleLike(post)}
      />
      <Action
        icon={post.isFavorited ? postIcons.favorited : postIcons.favorite}
        name={text('收藏', 'Save')}
        on={post.isFavorited}
        onTap={() => toggleFavorite(post)}
      />
      <Action icon={postIcons.share} name={text('分享', 'Share')} onTap={() => sharePost(post)} />
    </div>
  )
})

interface ActionProps {
  icon: PostIcon
  name: string
  /** Shows in place of the name. */
  count?: number
  /**
   * Given only for buttons that switch something. Left undefined, React omits `aria-pressed` and
   * the button is announced as a plain one; false still marks it as a switch that is off.
   */
  on?: boolean
  onTap: () => unknown
}

/**
 * Only an undefined count falls back to the name, so a count of 0 shows as 0. With a count the
 * spoken label holds both, as in '点赞 8'.
 */
const Action = ({ icon, name, count, on, onTap }: ActionProps) => (
  <button aria-label={count === undefined ? name : `${name} ${count}`} aria-pressed={on} onClick={onTap}>
    <SnapshotIcon icon={icon} size={20} />
    {count ?? name}
  </button>
)
