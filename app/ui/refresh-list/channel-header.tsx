import { editionText } from '../../core/home-edition.ts'
import type { HeaderBuilder } from './refresh-header.tsx'
import css from './refresh-list.module.css'

/** The moving mark of a channel's list while it loads. */
export const ChannelLoadingIndicator = () => (
  <img src="/assets/images/loading/channel_loading.gif" width={48} height={48} alt="" />
)

export const homeChannelRefreshHeader: HeaderBuilder = (state, height) => {
  if (state === 'idle' || height <= 0) return undefined
  if (state === 'refreshing' || state === 'done') return <ChannelLoadingIndicator />
  return (
    <span className={css.channelNote}>
      {state === 'readyToRefresh'
        ? editionText('释放刷新', 'Release to refresh')
        : editionText('下拉刷新', 'Pull to refresh')}
    </span>
  )
}
