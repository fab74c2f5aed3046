import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type ReactNode, type RefObject } from 'react'
import { text } from '../../../core/language.ts'
import { useArguments, useBackGuard, useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { QvSize } from '../../../core/screen/size.ts'
import { QvAppbar } from '../../../ui/page/app-bar.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { usePaging } from '../../../ui/refresh-list/paged-list-view.tsx'
import type { FooterBuilder } from '../../../ui/refresh-list/refresh-footer.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { Rows } from '../../../ui/refresh-list/rows.tsx'
import { SnapshotFeedPostCard } from '../../posts/card/post-card.tsx'
import { InterestComposeFab } from '../cards/compose-fab.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { isManaged, type InterestCircle } from '../interest-circle.ts'
import type { CircleDetailArguments } from '../open-circle.ts'
import type { InterestCirclePostSort } from '../store/circle-feeds.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './circle-detail-page.module.css'
import { CircleDetail } from './circle-detail.ts'
import { showCircleMenu, showManagement } from './circle-dialogs.tsx'
import { CircleCoverHeader, CoverReflection } from './circle-header.tsx'

type Props = { detail: CircleDetail }

/** One circle and its posts. It hands the circle back as it showed it last. */
export const InterestCircleDetailPage = observer(function InterestCircleDetailPage() {
  const given = useArguments<CircleDetailArguments>()
  const layer = useLayer()
  const detail = useController(() => new CircleDetail(given))
  useBackGuard(() => {
    QvNavigator.close(layer, detail.circle)
    return true
  })
  useEffect(() => {
    if (given.openManage !== true) return
    const mayManage = () => detail.state === 'answered' && !!detail.circle && isManaged(detail.circle)
    return when(() => mayManage() && QvNavigator.top === layer, showManagement)
  }, [detail, given.openManage, layer])

  if (detail.circle) return <ShownCircle detail={detail} circle={detail.circle} />
  return (
    <Page background="#fff">
      {detail.state === 'loading' ? (
        <QvPageLoading />
      ) : detail.state === 'failed' ? (
        <Retry onRetry={detail.load} />
      ) : (
        <PageNote>{text('圈子不可访问', "This circle isn't available")}</PageNote>
      )}
    </Page>
  )
})

const ShownCircle = observer(function ShownCircle({ detail, circle }: Props & { circle: InterestCircle }) {
  const scroller = useRef<HTMLDivElement>(null)
  const paging = usePaging(detail.feed)
  // What the footer said was meant for the other order's posts.
  useEffect(() => paging.controller.reset(), [paging.controller, detail.sort])
  return (
    <div className={css.page}>
      <TopBar scroller={scroller} onMore={() => showCircleMenu(detail)} />
      <InterestComposeFab circleId={circle.id} bottomMargin={16} />
      <QvRefreshList
        {...paging}
        scroller={scroller}
        onRefresh={detail.refresh}
        loadMoreDistance={280}
        headerBackdrop={<CoverReflection circle={circle} />}
        headerBuilder={(state) => <PullMark turning={state !== 'pulling' && state !== 'readyToRefresh'} />}
        footerBuilder={feedFooter}
        listBuilder={(footer) => (
          <>
            <CircleCoverHeader detail={detail} circle={circle} />
            <SortBar detail={detail} />
            <div className={css.feed}>
              <Feed detail={detail} footer={footer} />
            </div>
          </>
        )}
      />
    </div>
  )
})

const PullMark = ({ turning }: { turning: boolean }) => (
  <span className={turning ? css.pull : css.pulling}>
    <ProgressRing size={18} />
  </span>
)

/** Clear over the cover, white once the page has been scrolled a little. */
const TopBar = observer(function TopBar(props: {
  scroller: RefObject<HTMLElement | null>
  onMore: () => unknown
}) {
  const bar = useRef<HTMLDivElement>(null)
  const [isWhite, setIsWhite] = useState(false)
  useEffect(() => {
    const list = props.scroller.current!
    const follow = () => {
      const fade = Math.min(Math.max(list.scrollTop / QvSize.px(72), 0), 1)
      bar.current!.style.setProperty('--fade', fade.toFixed(2))
      setIsWhite(fade > 0.55)
    }
    list.addEventListener('scroll', follow, { passive: true })
    return () => list.removeEventListener('scroll', follow)
  }, [props.scroller])
  const more = (
    <button className={css.more} aria-label={text('更多', 'More')} onClick={props.onMore}>
      <svg viewBox="0 0 22 22" aria-hidden="true">
        <path d="M4 11h0M11 11h0M18 11h0" />
      </svg>
    </button>
  )
  return (
    <ImmersiveAnnotatedRegion brightness={isWhite ? 'light' : 'dark'}>
      <div ref={bar} className={css.top}>
        <QvAppbar backgroundColor="none" foregroundColor="inherit" actions={more} />
      </div>
    </ImmersiveAnnotatedRegion>
  )
})

const SortBar = observer(function SortBar({ detail }: Props) {
  const tab = (sort: InterestCirclePostSort, label: string) => (
    <Tab className={css.sort} selected={sort === detail.sort} onClick={() => detail.setSort(sort)}>
      {label}
    </Tab>
  )
  return (
    <TabList className={css.sorts}>
      {tab('latest', text('最新', 'Latest'))}
      {tab('hot', text('热门', 'Hot'))}
    </TabList>
  )
})

const Feed = observer(function Feed({ detail, footer }: Props & { footer: ReactNode }) {
  const { items: posts, failure, loading, refresh } = detail.feed
  if (!posts?.length) {
    if (failure) return <Retry onRetry={refresh} />
    if (posts) return <PageNote>{text('暂无动态', 'No posts')}</PageNote>
    if (!loading && detail.state === 'failed') return <Retry onRetry={detail.load} />
    return (
      <div className={css.loading}>
        <QvPageLoading />
      </div>
    )
  }
  return (
    <>
      <Rows
        count={posts.length}
        builder={(i) => (
          <div key={posts[i]!.id} className={css.post}>
            <SnapshotFeedPostCard post={posts[i]!} showLocation={false} />
          </div>
        )}
      />
      {footer}
    </>
  )
})

const feedFooter: FooterBuilder = (status, act) => {
  if (status === 'failed') return <Retry onRetry={act} />
  if (status === 'noMore') return <PageNote>{text('没有更多了', 'No more posts')}</PageNote>
  return <div className={css.footer}>{status === 'loading' && <ProgressRing />}</div>
}

const Retry = observer(function Retry({ onRetry }: { onRetry: () => unknown }) {
  return <RetryNote onRetry={onRetry}>{text('加载失败，点击重试', "Couldn't load. Tap to retry.")}</RetryNote>
})
