import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useBackGuard, useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { TileGrid } from '../../ui/tile-grid/tile-grid.tsx'
import { CategoryController } from './category-controller.ts'
import css from './category-page.module.css'
import { ChannelTile } from './channel-tile.tsx'
import { MyChannels } from './my-channels.tsx'

/** Where the user arranges the channels of the home page. */
export const CategoryPage = observer(function CategoryPage() {
  const layer = useLayer()
  const channels = useController(() => new CategoryController(() => QvNavigator.close(layer)))
  useBackGuard(() => {
    const asks = channels.isDirty
    if (asks) void channels.leave()
    return asks
  })
  if (channels.loading) return <QvPageLoading />
  return (
    <div className={css.page}>
      <header className={css.header}>
        <h1 className={css.title}>{text('所有栏目', 'Channels')}</h1>
        <button className={css.close} aria-label={text('关闭', 'Close')} onClick={() => channels.leave()}>
          <svg viewBox="0 0 20 20" aria-hidden="true">
            <path d="m4 4 12 12M16 4 4 16" />
          </svg>
        </button>
      </header>
      {channels.loadFailed ? <LoadFailed onRetry={() => channels.load()} /> : <Channels of={channels} />}
    </div>
  )
})

const Channels = observer(function Channels({ of: channels }: { of: CategoryController }) {
  const { more } = channels
  return (
    <main className={css.channels}>
      <MyChannels channels={channels} />
      <div className={css.section}>
        <h2 className={css.heading}>{text('更多栏目', 'More')}</h2>
        {more.length > 0 && <small className={css.hint}>{text('点击添加', 'Tap to add')}</small>}
      </div>
      {more.length ? (
        <TileGrid items={more} idOf={(channel) => `removed_${channel.catid}`}>
          {(channel) => (
            <ChannelTile channel={channel} onTap={() => channels.restoreByCatid(channel.catid)} />
          )}
        </TileGrid>
      ) : (
        <p className={css.empty}>{text('暂无更多栏目', 'No more channels')}</p>
      )}
    </main>
  )
})

const LoadFailed = ({ onRetry }: { onRetry: () => void }) => (
  <div className={css.failed} role="alert">
    {text('加载栏目失败，请稍后重试', "Couldn't load channels")}
    <button onClick={onRetry}>{text('重试', 'Retry')}</button>
  </div>
)
