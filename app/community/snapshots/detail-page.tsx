/*
 * Shows one post in full, with its author, words, media, first comments and a bar of reactions. A
 * PostDetail made from the page's arguments supplies the post, and the page chooses between the
 * post, loading, failure and a note that it is gone. Once there is a post, one PostComments is
 * created for it and shared by the comment section, the footer's pill and the reply sheet. Likes
 * and favorites hand the post itself to TavrinRepository, and the observers redraw from its
 * fields.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { useArguments, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { firstText } from '../../core/server/fields.ts'
import { LoadFailure } from '../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { PageNote, TextButton } from '../../ui/status/page-note.tsx'
import { SnapshotMomentsMedia } from '../posts/card/moments-media.tsx'
import { AuthorBadge } from '../posts/card/post-card.tsx'
import { postIcons, type PostIcon } from '../posts/card/post-icons.ts'
import { SnapshotIcon, SnapshotUserAvatar } from '../posts/card/post-pictures.tsx'
import { isOn, type CirclePost } from '../posts/circle-post.ts'
import { openTopicFeed, type PostDetailArguments } from '../posts/open-post.ts'
import { sharePost } from '../posts/share-post.ts'
import type { SnapshotComment } from '../posts/store/comments.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'
import { Chevron } from '../section-title.tsx'
import { snapshotAllCommentsLabel, snapshotViewLabel, tipCommentLabel } from '../trade-copy.ts'
import { WhitePage } from '../white-page.tsx'
import { CommentPill, CommentThread, SortTabs } from './comments/comment-thread.tsx'
import { PostComments } from './comments/post-comments.ts'
import { useReplySheet } from './comments/reply-sheet.tsx'
import css from './detail-page.module.css'
import { openAuthor, openComments, useIdArgument } from './open-snapshot-pages.ts'
import { PostDetail } from './post-detail.ts'
import { TimeLabel } from '../../ui/time-label.tsx'
import { QvDate } from '../../core/formats/date.ts'

/** One snapshot or circle post in full. */
export const SnapshotDetailPage = observer(function SnapshotDetailPage() {
  const layer = useLayer()
  const id = useIdArgument()
  const { isFavorited } = useArguments<PostDetailArguments>()
  // Reading post and state during the render is what makes the observer follow them. load is taken
  // off its object and later passed as the retry handler, so it must work without one.
  const { post, state, load } = useController(() => new PostDetail(id, isOn(isFavorited)))
  // The post is tested first, so once it is there neither loading nor a failure replaces it.
  // Without a post, any state other than 'loading' and 'failed' means that it doesn't exist. A
  // blank atype such as "  " trims to nothing and gives the default title.
  return (
    <WhitePage title={post?.atype?.trim() || text('动态详情', 'Snap')} background="#fff">
      {post ? (
        <ShownPost post={post} />
      ) : state === 'loading' ? (
        <QvPageLoading />
      ) : state === 'failed' ? (
        <LoadFailure onRetry={load}>{text('加载失败', "Couldn't load")}</LoadFailure>
      ) : (
        <PageNote
          action={<TextButton onTap={() => QvNavigator.close(layer)}>{text('返回', 'Back')}</TextButton>}
        >
          {text('内容不存在或已删除', 'This snap is gone')}
        </PageNote>
      )}
    </WhitePage>
  )
})

/**
 * A component of its own because its hooks need a post's id, and hooks can't be called only on
 * some renders of the page above.
 */
const ShownPost = observer(function ShownPost({ post }: { post: CirclePost }) {
  const comments = useController(() => new PostComments(post.id, 'hot', text))
  // One function serves both ways of writing: the footer's pill starts it, and a comment thread
  // passes the comment to be answered.
  const write = useReplySheet(comments, { sendLabel: text('提交', 'Send'), canCancelReply: true })
  // Runs again only for another PostComments, not whenever the post redraws.
  useEffect(() => void comments.threads.ensureLoaded(), [comments])
  return (
    <>
      <div className={css.scroll}>
        <article className={css.post}>
          <AuthorRow post={post} />
          <Words post={post} />
          <SnapshotMomentsMedia media={post} />
          <p className={css.views}>{snapshotViewLabel(post.viewCount)}</p>
        </article>
        <CommentsSection post={post} comments={comments} onReply={write} />
      </div>
      <footer className={css.bar}>
        <CommentPill comments={comments} onTap={write} />
        <Reactions post={post} />
      </footer>
    </>
  )
})

const AuthorRow = observer(function AuthorRow({ post }: { post: CirclePost }) {
  const { author } = post
  // The location label comes before the region label. Without either, the separating dot is left
  // out and the time stands alone.
  const place = firstText([post.locationLabel, post.regionLabel])
  return (
    <button className={css.author} onClick={() => openAuthor(author.id)}>
      <SnapshotUserAvatar source={author.avatar} size={42} />
      <span className={css.name}>
        <b>{author.name}</b>
        <AuthorBadge author={author} />
      </span>
      <span className={css.origin}>
        <TimeLabel>{() => QvDate.friendlyTime(post.createdAt)}</TimeLabel>
        {place && ' · '}
        <span>
          <TranslatedText text={place} />
        </span>
      </span>
    </button>
  )
})

const Words = observer(function Words({ post }: { post: CirclePost }) {
  // Trimming makes blank values count as missing. A title of "  " with a content of "\n" therefore
  // draws nothing at all, not an empty paragraph. A title without an id is still shown, but as
  // plain text, since the topic feed is opened by id.
  const [id, title] = [post.topicId?.trim(), post.topicTitle?.trim()]
  if (!title && !post.content.trim()) return null
  const topic = title && <TranslatedText text={title} />
  return (
    <p className={css.words}>
      {title && (
        <span className={css.topic}>
          {id ? <button onClick={() => openTopicFeed({ id, title })}>{topic}</button> : topic}{' '}
        </span>
      )}
      <TranslatedText text={post.content} />
    </p>
  )
})

const CommentsSection = observer(function CommentsSection(props: {
  post: CirclePost
  comments: PostComments
  onReply(comment: SnapshotComment): void
}) {
  const { post, comments, onReply } = props
  const { threads } = comments
  // At most two threads are previewed: of five, the first two. Lists that aren't loaded and lists
  // that are empty both give an empty array here, so the missing items must be tested before the
  // length below, or waiting would read as "no comments".
  const shown = threads.items?.slice(0, 2) ?? []
  // The full page opens in the sort chosen here. The preview is refreshed after that page has been
  // left, because comments may have changed there in the meantime.
  const openAll = async () => {
    await openComments({ postId: post.id, authorId: post.author.id, sort: threads.filter })
    await threads.refresh()
  }
  // A failure comes first and hides threads that were loaded before. With no threads, the post's
  // own count picks the note: 3 says that they can't be shown, 0 invites the first one. The button
  // at the end depends on the list's total instead, so a post whose comments can't be listed
  // doesn't lead to an empty page.
  return (
    <section className={css.comments}>
      <div className={css.commentsHead}>
        <h2>{tipCommentLabel(post.commentCount)}</h2>
        <SortTabs comments={comments} onSort={(sort) => threads.setFilter(sort)} />
      </div>
      {threads.failure ? (
        <LoadFailure onRetry={threads.refresh}>{text('评论加载失败', "Couldn't load comments")}</LoadFailure>
      ) : !threads.items ? (
        <div className={css.waiting}>
          <QvPageLoading />
        </div>
      ) : shown.length ? (
        shown.map((thread) => (
          <CommentThread
            key={thread.id}
            thread={thread}
            comments={comments}
            authorId={post.author.id}
            onReply={onReply}
          />
        ))
      ) : post.commentCount ? (
        // The server counts comments that it has no path to list.
        <PageNote>{text('评论暂时无法查看', "Comments can't be shown yet")}</PageNote>
      ) : (
        <PageNote>{text('还没有评论，来说两句吧', 'No comments yet')}</PageNote>
      )}
      {threads.total > 0 && (
        <button className={css.all} onClick={openAll}>
          {snapshotAllCommentsLabel(post.commentCount)}
          <Chevron size={18} />
        </button>
      )}
    </section>
  )
})

/**
 * The like button shows a bare number, so it gets a spoken name such as "Like 12"; the other two
 * are named by their label. Sharing has no lasting state and passes no on.
 */
const Reactions = observer(function Reactions({ post }: { post: CirclePost }) {
  const { isLiked, isFavorited, likeCount } = post
  return (
    <>
      <BarAction
        icon={isLiked ? postIcons.liked : postIcons.like}
        label={String(likeCount)}
        name={`${text('点赞', 'Like')} ${likeCount}`}
        on={isLiked}
        onTap={() => TavrinRepository.toggleLike(post)}
      />
      <BarAction
        icon={isFavorited ? postIcons.favorited : postIcons.favorite}
        label={isFavorited ? text('已收藏', 'Saved') : text('收藏', 'Save')}
        on={isFavorited}
        onTap={() => TavrinRepository.toggleFavorite(post)}
      />
      <BarAction icon={postIcons.share} label={text('分享', 'Share')} onTap={() => sharePost(post)} />
    </>
  )
})

interface ActionProps {
  icon: PostIcon
  label: string
  /** Where the label alone doesn't say what it does. */
  name?: string
  /**
   * Left undefined for plain actions: React then omits aria-pressed, whereas false announces a
   * toggle that is off.
   */
  on?: boolean
  /**
   * The result is ignored, so handlers that return a promise fit as well.
   */
  onTap(): unknown
}

/**
 * Without a name the aria-label is omitted and the visible label names the button. onTap is called
 * without the click event, so a handler can't take it for an argument.
 */
const BarAction = ({ icon, label, name, on, onTap }: ActionProps) => (
  <button className={css.action} aria-label={name} aria-pressed={on} onClick={() => onTap()}>
    <SnapshotIcon icon={icon} size={22} />
    {label}
  </button>
)
