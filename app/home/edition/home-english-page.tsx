import { observer } from 'mobx-react-lite'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import { useController } from '../../core/registry.ts'
import { HeaderSheet, SharedSheet } from '../backdrop/channel-backdrops.tsx'
import { EnglishChannels } from './english-channels.ts'
import { EnglishHeader } from './english-header.tsx'
import { EnglishPages } from './english-pages.tsx'
import { englishSheet } from './english-sheet.tsx'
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
          <EnglishPages channels={channels} emptyText="No channels available." />
        </div>
      </SharedSheet>
    </ImmersiveAnnotatedRegion>
  )
})
