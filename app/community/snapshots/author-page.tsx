/*
 * Shows one author's profile above their posts, for the user id that the page was opened with.
 * User and posts land together in one state value: while it is unset the page is loading, and when
 * it holds no user a retry note appears, whose tap unsets it and so starts the next fetch.
 * Following goes through the repository and not through this state, and going back hands the
 * current follow state to whoever opened the page.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { useBackGuard, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../ui/status/page-note.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { SnapshotUserAvatar } from '../posts/card/post-pictures.tsx'
import type { CirclePost, CircleUser } from '../posts/circle-post.ts'
import { openPostDetail } from '../posts/open-post.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'
import { formatSnapshotDateTime } from '../trade-copy.ts'
import { WhitePage } from '../white-page.tsx'
import css from './author-page.module.css'
import { useTextArgument } from './open-snapshot-pages.ts'

/** An author, and those of their posts that this run has seen. */
export function SnapshotAuthorPage() {
  const layer = useLayer()
  const userId = useTextArgument()
  const [found, setFound] = useState<{ user?: CircleUser; posts: CirclePost[] }>()
  // Fetches only while nothing is held, which is why clearing found is enough to try again. The
  // void matters: an effect that returned the promise would hand React something that is not a
  // cleanup function.
  useEffect(() => void (found || fetchAuthor(userId).then(setFound)), [found, userId])
  // The follow state is read at the moment of going back, not when the page opened, so a toggle
  // made here is part of the answer.
  useBackGuard(() => {
    QvNavigator.close(layer, TavrinRepository.isFollowed(userId))
    return true
  })
  return (
    <WhitePage title={found?.user?.name ?? '作者'}>
      {!found ? (
        <QvPageLoading />
      ) : !found.user ? (
        <RetryNote onRetry={() => setFound(undefined)} />
      ) : (
        <div className={css.list}>
          <Profile user={found.user} />
          {found.posts.map((post) => (
            <PostRow key={post.id} post={post} />
          ))}
          {!found.posts.length && <PageNote>还没有动态</PageNote>}
        </div>
      )}
    </WhitePage>
  )
}

async function fetchAuthor(userId: string) {
  // One after the other, because the posts are asked for only when there is a user. Without one
  // the result still is an object with an empty posts list, which the page tells apart from "still
  // loading" and shows as the retry note.
  const user = await TavrinRepository.fetchSnapshotUser(userId)
  return { user, posts: user ? await TavrinRepository.fetchPostsByUser(userId) : [] }
}

const Profile = ({ user }: { user: CircleUser }) => (
  <section className={css.profile}>
    <SnapshotUserAvatar source={user.avatar} size={48} />
    <div className={css.lines}>
      <h2 className={css.name}>{user.name}</h2>
      {user.badgeLabel && <span className={css.badge}>{user.badgeLabel}</span>}
    </div>
    <FollowButton userId={user.id} />
  </section>
)

const FollowButton = observer(function FollowButton({ userId }: { userId: string }) {
  // The button keeps no state of its own: label and aria-pressed both derive from this value, so
  // they can't disagree after a toggle.
  const followed = TavrinRepository.isFollowed(userId)
  if (TavrinRepository.isSnapshotSelf(userId)) return null
  return (
    <button
      className={css.follow}
      aria-pressed={followed}
      onClick={() => TavrinRepository.toggleFollow(userId)}
    >
      {followed ? '已关注' : '＋ 关注'}
    </button>
  )
})

const PostRow = observer(function PostRow({ post }: { post: CirclePost }) {
  // Only the first picture is shown. An empty list gives undefined here, and the row then consists
  // of text alone.
  const [picture] = post.imageUrls
  return (
    <button className={css.card} onClick={() => openPostDetail(post.id)}>
      <span className={css.lines}>
        <span className={css.content}>
          {post.content ? <TranslatedText text={post.content} /> : '查看动态'}
        </span>
        <span className={css.time}>{formatSnapshotDateTime(post.createdAt)}</span>
      </span>
      {picture && <QvThumb source={picture} width={64} height={64} radius={6} markSize={28} scaleSize />}
    </button>
  )
})
