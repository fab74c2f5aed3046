import { observer } from 'mobx-react-lite'
import { ArticleLocale } from '../../ui/article/article-locale.ts'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { CrossFade } from '../../ui/cross-fade.tsx'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomePortPage } from '../column/home-port-page.tsx'
import css from '../home-tab.module.css'
import { isEnglishIndex, type EnglishChannels } from './english-channels.ts'
import { HomeEnglishIndexPage } from './english-index-page.tsx'

interface Props {
  channels: EnglishChannels
  emptyText: string
}

/** The pages of the English channels, or why there are none. It fills the rest of its host's column. */
export const EnglishPages = observer(function EnglishPages({ channels, emptyText }: Props) {
  return (
    <div className={css.channels}>
      <CrossFade show={channels.gate}>
        {(shown) => {
          if (shown === 'ready') return <Pager channels={channels} />
          if (shown === 'empty')
            return (
              <div className={css.empty}>
                <ContentEmpty>{emptyText}</ContentEmpty>
              </div>
            )
          return <HomeContentStatus kind={shown} channelMark onRetry={() => void channels.retry()} />
        }}
      </CrossFade>
    </div>
  )
})

const Pager = observer(function Pager({ channels }: { channels: EnglishChannels }) {
  const { list, tabsController, open } = channels
  const pageOf = (channel: HomeChannel) =>
    isEnglishIndex(channel) ? (
      <HomeEnglishIndexPage key={channel.catid} channel={channel} channels={list} onViewAll={open} />
    ) : (
      <HomePortPage key={channel.catid} channel={channel} />
    )
  return (
    <ArticleLocale value="en">
      <QvTabsView
        controller={tabsController}
        itemCount={list.length}
        itemBuilder={(i) => list[i] && pageOf(list[i])}
      />
    </ArticleLocale>
  )
})
