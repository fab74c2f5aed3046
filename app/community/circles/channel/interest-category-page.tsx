import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { HomeContentStatus } from '../../../ui/status/content-status.tsx'
import { usePaging } from '../../../ui/refresh-list/paged-list-view.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { usePageBecameActive } from '../../../ui/tabs/tabs-page-scope.ts'
import { SnapshotFeedPostCard } from '../../posts/card/post-card.tsx'
import { tavrinFeedListBottom } from '../../posts/post-list.ts'
import { DiscoverCircleCard, MyCircleCard } from '../cards/circle-cards.tsx'
import { CircleIcon } from '../cards/circle-icon.tsx'
import { InterestComposeFab } from '../cards/compose-fab.tsx'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { allowUserCreateCircle, openCircleList, openCreateCircle, openMyCircles } from '../open-circle.ts'
import { InterestFeedFilterBar } from './feed-filter-bar.tsx'
import css from './interest-category-page.module.css'
import { InterestChannel } from './interest-channel.ts'

type Props = { channel: InterestChannel }

/** The last page of the community tab: the user's circles, some to discover, and their posts. */
export const InterestCategoryPage = observer(function InterestCategoryPage() {
  const channel = useController(() => new InterestChannel())
  usePageBecameActive(() => void channel.ensureLoaded())
  const paging = usePaging(channel.feed)
  const { loaded, failure } = channel
  if (!loaded)
    return <HomeContentStatus kind={failure ? `${failure}Failed` : 'loading'} onRetry={channel.reloadAll} />
  const posts = channel.feed.items!
  return (
    <div className={css.page}>
      {!QvSize.keyboard && <InterestComposeFab />}
      <QvRefreshList
        {...paging}
        onRefresh={channel.reloadAll}
        loadMoreDistance={120}
        autoLoadIfNotFull={false}
        storageKey="tavrin_interest"
        header={
          <div className={css.sections}>
            <MyCircles channel={channel} />
            <Discover channel={channel} />
            <PostsHeader channel={channel} />
          </div>
        }
        itemCount={posts.length}
        itemBuilder={(i) => (
          <div key={posts[i]!.id} className={css.post}>
            <SnapshotFeedPostCard post={posts[i]!} />
          </div>
        )}
        insets={`0 0 ${tavrinFeedListBottom}`}
        trailing={!posts.length && <PageNote>{text('暂无动态', 'No posts')}</PageNote>}
      />
    </div>
  )
})

const MyCircles = observer(function MyCircles({ channel }: Props) {
  const { joined } = channel
  return (
    <section>
      <InterestSectionHeader
        title={
          <button onClick={() => openMyCircles().then(channel.syncCircleLists)}>
            {text('我的圈子', 'My Circles')}
          </button>
        }
        count={joined.value?.length}
        large
      >
        {allowUserCreateCircle() && (
          <InterestLinkRow
            label={text('建圈', 'Create')}
            onTap={() => openCreateCircle().then(channel.reloadAll)}
          />
        )}
      </InterestSectionHeader>
      <LoadedView
        load={joined}
        waiting={
          <div className={css.waiting}>
            <ProgressRing size={18} />
          </div>
        }
      >
        {(circles) =>
          circles.length ? (
            // A circle that comes first shows: the strip begins anew with it.
            <div key={circles[0]!.id} className={css.strip}>
              {circles.map((circle) => (
                <MyCircleCard key={circle.id} circle={circle} onOpen={channel.openCircle} />
              ))}
            </div>
          ) : (
            <p className={css.none}>
              {text('还没有加入圈子，去发现看看吧', 'No circles yet. Look in Discover.')}
            </p>
          )
        }
      </LoadedView>
    </section>
  )
})

const Discover = observer(function Discover({ channel }: Props) {
  return (
    <section>
      <InterestSectionHeader title={text('发现圈子', 'Discover')}>
        <InterestLinkRow
          label={text('全部', 'All')}
          onTap={() => openCircleList('discover').then(channel.syncCircleLists)}
        />
      </InterestSectionHeader>
      <div className={css.grid}>
        {channel.discover.value?.map((circle) => (
          <DiscoverCircleCard key={circle.id} circle={circle} onOpen={channel.openCircle} />
        ))}
      </div>
    </section>
  )
})

const PostsHeader = observer(function PostsHeader({ channel: { feed } }: Props) {
  return (
    <InterestSectionHeader title={text('圈子动态', 'Posts')} large>
      <InterestFeedFilterBar value={feed.filter} onChanged={(filter) => void feed.setFilter(filter)} />
    </InterestSectionHeader>
  )
})

const InterestSectionHeader = (props: {
  title: ReactNode
  count?: number
  large?: boolean
  children: ReactNode
}) => (
  <header className={css.header}>
    <h2 className={props.large ? css.largeTitle : css.title}>{props.title}</h2>
    {props.count !== undefined && <span className={css.count}>{props.count}</span>}
    <span className={css.trailing}>{props.children}</span>
  </header>
)

const InterestLinkRow = ({ label, onTap }: { label: string; onTap: () => unknown }) => (
  <button className={css.link} onClick={() => onTap()}>
    {label}
    <CircleIcon name="chevron_right" size={14} />
  </button>
)
