/*
 * Shows the snapshot feed below a header of banner, hot topics and a latest/hot filter, with a
 * floating button for publishing. The posts live in a PagedList and the topics in local state with
 * a load of their own, so a failure of one leaves the other usable. A pull to refresh renews the
 * posts and then the topics, while a newly published post is normally put into the list without
 * another fetch.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import { PagedList } from '../../core/paged-list.ts'
import { useController } from '../../core/registry.ts'
import { QvDraggableFab } from '../../ui/draggable-fab/draggable-fab.tsx'
import { PageNote } from '../../ui/status/page-note.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { SnapshotFeedPostCard } from '../posts/card/post-card.tsx'
import type { CirclePost } from '../posts/circle-post.ts'
import { isNewPost, openComposer, openTopicFeed } from '../posts/open-post.ts'
import { onRetry, tavrinFeedListBottom, toastLoadFailure } from '../posts/post-list.ts'
import type { SnapshotFilter } from '../posts/store/feeds.ts'
import type { SnapshotTopic } from '../posts/store/topics.ts'
import { TavrinRepository } from '../posts/tavrin-repository.ts'
import { SnapshotCamera } from './camera.tsx'
import css from './channel-page.module.css'
import { openAllTopics } from './open-snapshot-pages.ts'
import { Participants, TopicMark } from './topics/topic-mark.tsx'

/** The community tab's page of snapshots. */
export const SnapshotCategoryPage = observer(function SnapshotCategoryPage() {
  const posts = useController(
    () =>
      new PagedList<CirclePost, SnapshotFilter>({
        // The list passes its current filter into each fetch, so a switch between latest and hot
        // needs nothing more than setFilter.
        fetch: (page, snapshotFilter) => TavrinRepository.fetchPosts('snapshot', page, { snapshotFilter }),
        filter: 'latest',
        onKeptRows: toastLoadFailure,
      }),
  )
  const [topics, loadTopics] = useHotTopics()
  usePageBecameActive(() => void posts.ensureLoaded())
  // Topics are loaded here only while the posts have no list; an empty array is truthy and counts
  // as one. What onRetry returns becomes the effect's cleanup. The effect can hold on to the
  // loadTopics of an earlier render, since that function uses only values that stay the same
  // between renders.
  useEffect(() => onRetry(posts, () => posts.items || loadTopics()), [posts])

  const refresh = async () => {
    const outcome = await posts.refresh()
    // Topics are not awaited: the refresh ends with the posts' outcome, and a failed one doesn't
    // ask for topics at all.
    if (outcome !== 'failed') void loadTopics()
    return outcome
  }
  const publish = async () => {
    const post = await openComposer()
    if (!isNewPost(post)) return
    // A post with an id goes straight to the top. An id that is blank after trimming identifies
    // nothing, so the list is fetched anew instead.
    if (post.id.trim()) posts.prepend(post)
    else await posts.refresh()
  }
  // A tap on the filter that is already selected reloads the posts only; it calls posts.refresh
  // and not the refresh above, so the topics stay as they are. Without topics their section is
  // left out altogether, heading included.
  const header = (
    <div className={css.header}>
      <SnapshotPromoBanner />
      {topics.length > 0 && <SnapshotTopicsSection topics={topics} />}
      <SnapshotFilterBar
        selected={posts.filter}
        onChange={(filter) => (filter === posts.filter ? posts.refresh() : posts.setFilter(filter))}
      />
    </div>
  )
  // The publish button is there only while posts.items is set, even to an empty list, so publish
  // starts out with a list it can prepend to.
  return (
    <div className={css.page}>
      {posts.items && (
        <div className={css.floating}>
          <QvDraggableFab label={text('发布随手拍', 'New snap')} onTap={publish}>
            <SnapshotCamera className={css.fab} />
          </QvDraggableFab>
        </div>
      )}
      <PagedListView
        list={posts}
        storageKey="tavrin_snapshot"
        insets={`0 0 ${tavrinFeedListBottom}`}
        header={header}
        onRefresh={refresh}
        empty={<PageNote>{text('「随手拍」暂无动态', 'No snaps yet')}</PageNote>}
      >
        {(post) => (
          <div className={css.post}>
            <SnapshotFeedPostCard post={post} />
          </div>
        )}
      </PagedListView>
    </div>
  )
})

/** A failure leaves them as they were, and nobody is told. */
function useHotTopics() {
  const [topics, setTopics] = useState<SnapshotTopic[]>([])
  // The initializer form keeps one Latest for as long as the component is mounted. A new one on
  // each render would leave overlapping loads with nothing in common.
  const [latest] = useState(() => new Latest())
  // A missing result is ignored and the topics shown so far stay. An empty array is truthy and
  // does replace them, which makes the section disappear.
  const load = () =>
    latest.run(TavrinRepository.fetchSnapshotTopics()).then(
      (found) => found && setTopics(found),
      () => {},
    )
  useEffect(() => void load(), [])
  return [topics, load] as const
}

const SnapshotPromoBanner = observer(function SnapshotPromoBanner() {
  return (
    <section className={css.banner}>
      <h2>
        <small>{text('拍客季', 'Season')}</small>
        <span>{text('拍下Tavrin港美好瞬间', 'Capture Selvora')}</span>
      </h2>
      <p>
        {text(
          '发布Selvora风光与文明纪实，赢取城市定制积分与专属好礼！',
          'Share Selvora scenes and win city points.',
        )}
      </p>
      <SnapshotCamera className={css.camera} />
    </section>
  )
})

const SnapshotTopicsSection = observer(function SnapshotTopicsSection(props: { topics: SnapshotTopic[] }) {
  return (
    <section>
      <div className={css.topicsHead}>
        <h2>{text('热门话题', 'Topics')}</h2>
        <button onClick={openAllTopics}>{text('全部话题 >', 'All >')}</button>
      </div>
      <div className={css.topics}>
        {props.topics.map((topic) => (
          <button key={topic.id} className={css.chip} onClick={() => openTopicFeed(topic)}>
            <TopicMark topic={topic} size={24} />
            <span>
              <b>
                <TranslatedText text={topic.title} />
              </b>
              <Participants topic={topic} />
            </span>
          </button>
        ))}
      </div>
    </section>
  )
})

const SnapshotFilterBar = observer(function SnapshotFilterBar(props: {
  selected: SnapshotFilter
  onChange: (filter: SnapshotFilter) => void
}) {
  // The pressed pill reports its taps too, because the page uses a repeated choice as a request to
  // reload.
  const pill = (filter: SnapshotFilter, label: string) => (
    <button aria-pressed={filter === props.selected} onClick={() => props.onChange(filter)}>
      {label}
    </button>
  )
  return (
    <div className={css.pills}>
      {pill('latest', text('最新发布', 'Latest'))}
      {pill('hot', text('热门作品', 'Hot'))}
    </div>
  )
})
