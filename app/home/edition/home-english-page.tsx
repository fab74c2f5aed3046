import { observer } from 'mobx-react-lite'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { useController } from '../../core/registry.ts'
import { ArticleWording } from '../../ui/article/article-wording.ts'
import { CrossFade } from '../../ui/cross-fade.tsx'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { HeaderSheet, SharedSheet } from '../backdrop/channel-backdrops.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomePortPage } from '../column/home-port-page.tsx'
import { HomeContentStatus } from '../../ui/content-status.tsx'
import { EnglishChannels, isEnglishIndex } from './english-channels.ts'
import { EnglishHeader } from './english-header.tsx'
import { HomeEnglishIndexPage } from './english-index-page.tsx'
import { englishSheet } from './english-sheet.tsx'
import { englishWording } from './english-wording.ts'
import css from './home-english-page.module.css'

/** The English edition's home page; its own texts are English in every language of the app. */
export const HomeEnglishPage = observer(function HomeEnglishPage() {
  const channels = useController(() => new EnglishChannels())
  const sheet = englishSheet()
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <SharedSheet value={sheet}>
        <div className={css.page}>
          <div className={css.backdrop}>
            <HeaderSheet {...sheet} />
          </div>
          <EnglishHeader channels={channels} />
          <div className={css.channels}>
            <CrossFade show={channels.gate}>
              {(shown) => {
                if (shown === 'ready') return <EnglishPages channels={channels} />
                if (shown === 'empty') return <p className={css.empty}>No channels available.</p>
                return <HomeContentStatus kind={shown} channelMark onRetry={() => void channels.retry()} />
              }}
            </CrossFade>
          </div>
        </div>
      </SharedSheet>
    </ImmersiveAnnotatedRegion>
  )
})

const EnglishPages = observer(function EnglishPages({ channels }: { channels: EnglishChannels }) {
  const { list, tabsController, open } = channels
  const pageOf = (channel: HomeChannel) =>
    isEnglishIndex(channel) ? (
      <HomeEnglishIndexPage key={channel.catid} channel={channel} channels={list} onViewAll={open} />
    ) : (
      <HomePortPage key={channel.catid} channel={channel} />
    )
  return (
    <ArticleWording value={englishWording}>
      <QvTabsView
        controller={tabsController}
        itemCount={list.length}
        itemBuilder={(i) => list[i] && pageOf(list[i])}
      />
    </ArticleWording>
  )
})
