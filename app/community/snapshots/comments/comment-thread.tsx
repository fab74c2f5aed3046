/*
 * Draws the parts of a comment area: a comment with its replies one level below, the tabs for the
 * order, and the pill that leads to writing. None of them holds state. Order, wording and hint are
 * read from the PostComments passed in, a tap on a comment's words goes out through onReply, and a
 * like goes to the repository by the comment's id.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { postIcons } from '../../posts/card/post-icons.ts'
import { SnapshotIcon, SnapshotUserAvatar } from '../../posts/card/post-pictures.tsx'
import type {
  SnapshotComment,
  SnapshotCommentSort,
  SnapshotCommentThread,
} from '../../posts/store/comments.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'
import { tradeTimeAgo } from '../../trade-copy.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './comment-thread.module.css'
import type { PostComments } from './post-comments.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'

/**
 * A thread hands these on unchanged to its first comment and to the replies, so a tap on a reply
 * reports that reply and not the comment above it.
 */
interface Around {
  comments: PostComments
  /** The post's author, whose comments are marked. */
  authorId: string
  onReply(comment: SnapshotComment): void
}

/** A comment with its replies. */
export const CommentThread = ({ thread, ...around }: Around & { thread: SnapshotCommentThread }) => (
  <div className={css.thread}>
    <SnapshotCommentTile comment={thread.comment} {...around} />
    {thread.replies.length > 0 && (
      <div className={css.replies}>
        {thread.replies.map((reply) => (
          <SnapshotCommentTile key={reply.id} comment={reply} isReply {...around} />
        ))}
      </div>
    )}
  </div>
)

const SnapshotCommentTile = observer(function SnapshotCommentTile(
  props: Around & { comment: SnapshotComment; isReply?: boolean },
) {
  const { comment, isReply } = props
  const { author, isLiked, likeCount } = comment
  // The label "Author" appears on both levels, but data-marked is set only for the author's
  // replies, so the stylesheet can treat those differently.
  const isAuthor = author.id === props.authorId
  // A label of nothing but spaces becomes an empty string, for which React draws nothing, so no
  // separating dot is left standing after the time.
  const place = comment.locationLabel.trim()
  // An aria-label replaces a button's visible content for screen readers, which is why the count
  // is repeated in it: with 3 likes it reads "Like this comment 3". The time is passed as a
  // function, so TimeLabel can work it out again without this tile being drawn anew.
  return (
    <article className={css.tile}>
      <SnapshotUserAvatar source={author.avatar} size={isReply ? 28 : 36} />
      <div className={css.words}>
        <p className={css.name} data-marked={isAuthor && isReply}>
          <b>{author.name}</b>
          {isAuthor && <small>{text('作者', 'Author')}</small>}
        </p>
        <button className={isReply ? css.reply : css.comment} onClick={() => props.onReply(comment)}>
          {comment.content}
        </button>
        <p className={css.origin}>
          <TimeLabel>{() => tradeTimeAgo(comment.createdAt)}</TimeLabel>
          {place && ' · '}
          {place && <TranslatedText text={place} />}
        </p>
      </div>
      <button
        className={css.like}
        aria-label={`${text('赞这条评论', 'Like this comment')} ${likeCount}`}
        aria-pressed={isLiked}
        onClick={() => TavrinRepository.toggleCommentLike(comment.id)}
      >
        <SnapshotIcon icon={isLiked ? postIcons.liked : postIcons.like} size={18} />
        {likeCount}
      </button>
    </article>
  )
})

/** Hot or latest. It takes no tap while a first page is on its way. */
export const SortTabs = observer(function SortTabs(props: {
  comments: PostComments
  onSort(sort: SnapshotCommentSort): void
}) {
  // The wording comes from the model and not from the app's language: where it was built with a
  // function that returns the Chinese, the tabs stay Chinese.
  const { threads, say } = props.comments
  // Both conditions are checked when the tap happens. A tap during loading is dropped, not kept
  // for later, and onSort is never called with the order already in use.
  const tab = (sort: SnapshotCommentSort, label: string) => (
    <Tab
      selected={sort === threads.filter}
      onClick={() => sort !== threads.filter && !threads.loading && props.onSort(sort)}
    >
      {label}
    </Tab>
  )
  return (
    <TabList className={css.tabs}>
      {tab('hot', say('热门', 'Hot'))}
      {tab('latest', say('最新', 'Latest'))}
    </TabList>
  )
})

/** The bar's stand-in for a field: a tap opens the sheet. */
export const CommentPill = observer(function CommentPill(props: { comments: PostComments; onTap(): void }) {
  // The click event must not reach onTap: the function from useReplySheet takes an optional
  // comment as its first argument and would treat the event as the one to reply to. The hint names
  // the person being answered while a reply is pending.
  return (
    <button className={css.pill} onClick={() => props.onTap()}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="m4 20 1-4.5L16.5 4 20 7.5 8.5 19ZM14 6.5l3.5 3.5" />
      </svg>
      <span>{props.comments.hint}</span>
    </button>
  )
})
