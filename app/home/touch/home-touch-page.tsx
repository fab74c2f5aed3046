import { observer } from 'mobx-react-lite'
import { useRef, useState, type UIEvent } from 'react'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { CentringRow } from '../../ui/centring-row.tsx'
import { usePageBecameActive, usePageIsActive } from '../../ui/tabs/tabs-page-scope.ts'
import { SharedSheet } from '../backdrop/channel-backdrops.tsx'
import { channelSheet } from '../backdrop/channel-sheet.tsx'
import type { ChannelPageProps } from '../channel-pages.tsx'
import { EnglishChannels } from '../edition/english-channels.ts'
import { EnglishPages } from '../edition/english-pages.tsx'
import css from './home-touch-page.module.css'
import { HomeTouchShareFloat, type HomeTouchShareFloatState } from './share-float.tsx'

/**
 * The international channel: the English channels in a pager within the home pager.
 * The browser hands a swipe past its first or last page on to the one around it.
 */
export const HomeTouchPage = observer(function HomeTouchPage({ channel }: ChannelPageProps) {
  const [channels] = useState(() => new EnglishChannels())
  usePageBecameActive(() => channels.ensureLoaded())
  const layer = useLayer()
  const inFront = usePageIsActive() && QvNavigator.mainTabIndex === 0 && layer === QvNavigator.pages.at(-1)

  const float = useRef<HomeTouchShareFloatState>(null)
  const scrolled = ({ target }: UIEvent) => {
    const { scrollHeight, clientHeight } = target as Element
    if (scrollHeight > clientHeight) float.current?.onScrollActivity()
  }
  return (
    <div className={css.page} onScrollCapture={scrolled}>
      <Pills channels={channels} />
      <SharedSheet value={channelSheet(channel)}>
        <EnglishPages channels={channels} emptyText={text('暂无栏目', 'No channels available.')} />
      </SharedSheet>
      {inFront && channels.gate === 'ready' && <HomeTouchShareFloat ref={float} />}
    </div>
  )
})

const Pills = observer(function Pills({
  channels: { names, tabsController },
}: {
  channels: EnglishChannels
}) {
  const selected = tabsController.within(names.length)
  return (
    <CentringRow className={css.pills!} selection={names[selected]}>
      {names.map((name, i) => (
        <button key={i} aria-pressed={i === selected} onClick={() => tabsController.select(i)}>
          <span>{name}</span>
        </button>
      ))}
    </CentringRow>
  )
})
