/*
 * Draws the hot channel from the state in one HotPage. The page starts it on becoming active,
 * shows a loading view first, and then a list with a head, mixed rows and, while there are no
 * articles, a status at the end. Pulling down and the retry button both call hot.refresh().
 * Meanwhile an effect tells HomeTabController about the page's head and banner, from which the
 * header's backdrop is drawn outside this component.
 */
import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { text } from '../../core/language.ts'
import { Registry, useController } from '../../core/registry.ts'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { PulledBackdrop } from '../backdrop/channel-backdrops.tsx'
import type { ChannelPageProps } from '../channel-pages.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { HomeArticleEntry } from '../feed/article-entry.tsx'
import { HomeChannelRefreshBody } from '../feed/refresh-body.tsx'
import { HomeTabController } from '../home-tab-controller.ts'
import css from './home-news-page.module.css'
import { HotLeaders, HotModule, HotServices, HotTicker } from './hot-module.tsx'
import { HotPage } from './hot-page.ts'
import type { HotRow } from './hot-rows.ts'
import { HomeLumioFloat } from './lumio-float.tsx'
import { NewsMasthead } from './news-masthead.tsx'

/** The page of the hot channel: what everybody sees first, every day. */
export const HomeNewsPage = observer(function HomeNewsPage({ channel }: ChannelPageProps) {
  const hot = useController(() => new HotPage(channel))
  usePageBecameActive(() => hot.start())
  useHeaderBackdrop(channel.catid, hot)

  const { rows, leaders, mixin } = hot
  const { items = [] } = hot.articles
  const paging = usePaging(hot.articles)
  const scroller = useRef<HTMLDivElement>(null)
  // The leaders are drawn at the end of the head only when no modules are configured. Right after
  // them the first article gets 0, while with configured modules or no leaders it gets 13 like the
  // others.
  const firstPadding = mixin.configured || leaders.isEmpty ? 13 : 0

  // This return must stay below all the hooks, or the loading render would call fewer of them than
  // the next one.
  if (hot.loading) return <HomeContentStatus kind="loading" channelMark />
  // The status depends on the articles alone, so it may follow rows of modules that have already
  // loaded. The head is left out when the whole page is empty.
  return (
    <>
      <HomeChannelRefreshBody
        {...paging}
        scroller={scroller}
        storageKey={`home_news_${channel.catid}`}
        onRefresh={() => hot.refresh()}
        headerBackdrop={<PulledBackdrop channel={channel} />}
        header={!hot.empty && <NewsHead channel={channel} hot={hot} />}
        itemCount={rows.length}
        itemBuilder={(i) => (
          <Row key={rows[i]!.key} row={rows[i]!} hot={hot} topPadding={i ? 13 : firstPadding} />
        )}
        trailing={!items.length && <ArticlesStatus hot={hot} />}
      />
      <HomeLumioFloat scroller={scroller} />
    </>
  )
})

const NewsHead = observer(function NewsHead({ channel, hot }: { channel: HomeChannel; hot: HotPage }) {
  const { configured, hasTicker } = hot.mixin
  // The ticker, leaders and services have their place here only if the configuration doesn't
  // provide for them: `hasTicker` decides about the ticker alone, `configured` about the other
  // two.
  return (
    <div className={css.head}>
      <NewsMasthead channel={channel} hot={hot} />
      {!hasTicker && (
        <div className={css.ticker}>
          <HotTicker hot={hot} />
        </div>
      )}
      {!configured && (
        <>
          <HotLeaders hot={hot} />
          <HotServices hot={hot} />
        </>
      )}
    </div>
  )
})

/**
 * A row is told apart by the key it carries, and what is neither a module nor services is an
 * article. Only articles use topPadding.
 */
function Row({ row, hot, topPadding }: { row: HotRow; hot: HotPage; topPadding: number }) {
  if ('module' in row) return <HotModule hot={hot} entry={row.module} />
  if ('services' in row) return <HotServices hot={hot} />
  return (
    <div className={css.article}>
      <HomeArticleEntry article={row.article} topPadding={topPadding} />
    </div>
  )
}

/** The header's backdrop goes on behind the page's head, and shows the banner's picture. */
function useHeaderBackdrop(catid: string, hot: HotPage) {
  useEffect(() => {
    // Looked up once for each effect. If there is no controller, the optional calls skip their
    // arguments too, so the autorun reads nothing of `hot` and won't run again.
    const home = Registry.find(HomeTabController)
    // Runs again whenever the head or the cover changes; the returned function stops it on unmount
    // or when the channel changes. An empty cover is ignored by rememberBanner, so the last
    // picture stays.
    return autorun(() => {
      home?.rememberNewsHead(catid, hot.head)
      home?.rememberBanner(catid, hot.cover)
    })
  }, [catid, hot])
}

const ArticlesStatus = observer(function ArticlesStatus({ hot }: { hot: HotPage }) {
  // Waiting goes before failure and emptiness, so a message appears only once no answer is being
  // waited for.
  if (hot.waiting) {
    return [1, 2, 3].map((row) => (
      <div key={row} className={css.skeleton}>
        <i />
        <i />
        <i />
      </div>
    ))
  }
  if (!hot.failed) {
    // If the modules are empty as well, there is no head above the message, and it gets a style of
    // its own.
    return <p className={hot.empty ? css.alone : css.status}>{text('暂无内容', 'Nothing here yet')}</p>
  }
  return (
    <div className={css.status} role="alert">
      {text('内容加载失败', "Couldn't load")}
      <small>{text('请稍后重试', 'Try again later')}</small>
      <button onClick={() => void hot.refresh()}>{text('重试', 'Retry')}</button>
    </div>
  )
})
