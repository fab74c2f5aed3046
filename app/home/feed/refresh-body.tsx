/*
 * Presets the refresh list for channel pages: spacing, early loading, a header, and a footer
 * chosen by load status. The caller's props are spread last, so whatever a page passes replaces
 * the preset of that name, even an explicit `undefined`.
 */
import type { ComponentProps } from 'react'
import { ChannelLoadingIndicator, homeChannelRefreshHeader } from '../../ui/refresh-list/channel-header.tsx'
import type { FooterBuilder } from '../../ui/refresh-list/refresh-footer.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { editionText } from '../../core/home-edition.ts'
import css from './refresh-body.module.css'

/** The list of a channel's page: it ends above the tab bar and loads well before its end. */
export function HomeChannelRefreshBody(props: ComponentProps<typeof QvRefreshList>) {
  return (
    <QvRefreshList
      groupSize={6}
      loadMoreDistance={240}
      doneHoldDuration={0}
      insets="0 0 calc(var(--bar-room, 0px) + env(safe-area-inset-bottom) + 8px)"
      headerBuilder={homeChannelRefreshHeader}
      footerBuilder={feedTail}
      {...props}
    />
  )
}

/**
 * Idle shows nothing, while loading and the end of the list can't be pressed. Every other status
 * falls through to one button running `act`, so a retry and a plain request for more differ only
 * in their label.
 */
const feedTail: FooterBuilder = (status, act) => {
  if (status === 'idle') return undefined
  if (status === 'loading') {
    return (
      <div className={css.loading} role="status" aria-label={editionText('加载中', 'Loading')}>
        <ChannelLoadingIndicator />
      </div>
    )
  }
  if (status === 'noMore') return <p className={css.end}>{editionText('没有更多了', 'No more stories')}</p>
  return (
    <button className={css.more} onClick={act}>
      {status === 'failed'
        ? editionText('加载失败，点击重试', "Couldn't load. Tap to retry")
        : editionText('加载更多', 'Load more')}
    </button>
  )
}
