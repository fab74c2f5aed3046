/*
 * Puts a news channel together from SampleNews: masthead, flashes and activity tiles as the header
 * of an article list. The articles load once the tab is active, and until then a loading mark
 * shows. Meanwhile an effect passes the channel's head and cover to the home controller, if one is
 * registered.
 */
import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Registry } from '../../core/registry.ts'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import type { ChannelPageProps } from '../channel-pages.tsx'
import { ChannelArticleList } from '../column/article-list.tsx'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { HomeTabController } from '../home-tab-controller.ts'
import { NewsMasthead } from '../news/news-masthead.tsx'
import { openActivityReport } from '../reports/open-activity-report.ts'
import { HomeFlashCarousel } from '../sections/flash-ticker.tsx'
import { ActivityTiles } from './activity-tiles.tsx'
import { openDemoArticle } from './open-demo-article.ts'
import { SampleNews } from './sample-news.ts'

/** Shows how a news channel looks, without a server. */
export const SampleNewsPage = observer(function SampleNewsPage({ channel }: ChannelPageProps) {
  const { catid } = channel
  // The initializer runs once, so the content and what has been loaded survive later renders.
  const [news] = useState(() => new SampleNews(catid))
  usePageBecameActive(() => void news.articles.ensureLoaded())
  useEffect(() => {
    const home = Registry.find(HomeTabController)
    home?.rememberNewsHead(catid, news.head)
    // autorun tells the cover at once and again when observed values behind it change. Returning
    // its disposer makes the effect stop it on unmount.
    return autorun(() => home?.rememberBanner(catid, news.cover))
  }, [catid, news])

  // Has to come after the hooks, which must run on every render.
  if (!news.articles.items) return <HomeContentStatus kind="loading" channelMark />
  // The masthead hands over banners and headlines alike; `pubDate` tells them apart. A banner
  // opens with its time, a headline with its title as summary. A tapped flash brings only id and
  // title, so its kicker is looked up again.
  return (
    <ChannelArticleList
      articles={news.articles}
      storageKey={`home_news_${catid}`}
      header={
        <>
          <NewsMasthead
            channel={channel}
            hot={news}
            onOpen={(item) =>
              openDemo(item.title, 'pubDate' in item ? { time: item.pubDate } : { summary: item.title })
            }
          />
          <div style={{ padding: '20px 0 8px' }}>
            <HomeFlashCarousel
              flashes={news.flashes}
              onTap={({ id, title }) =>
                openDemo(title, { summary: news.flashes.find((flash) => flash.id === id)?.kicker })
              }
            />
            <ActivityTiles entries={news.activities} onTap={({ id }) => void openActivityReport(id)} />
          </div>
        </>
      }
    />
  )
})

/**
 * Passes no id, so the demo page finds no known article and shows these values. A kicker that
 * isn't found becomes an empty summary, which keeps the page's default text away.
 */
function openDemo(title: string, { summary = '', time = '' }: { summary?: string; time?: string }) {
  openDemoArticle({ title, source: '', time, summary })
}
