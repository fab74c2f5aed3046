import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { Haptics } from '../../phone/haptics.ts'
import { SortableTileGrid } from '../../ui/tile-grid/sortable-tile-grid.tsx'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelService } from '../channels/home-channel-service.ts'
import type { CategoryController } from './category-controller.ts'
import css from './category-page.module.css'
import { ChannelBadge, ChannelTile } from './channel-tile.tsx'

const { isFixedChannel } = HomeChannelService

/** The home page's channels: to open one, or to arrange them. */
export const MyChannels = observer(function MyChannels({ channels }: { channels: CategoryController }) {
  const { mine, editing } = channels
  function hold(channel: HomeChannel) {
    if (isFixedChannel(channel)) return channels.enterEditing()
    Haptics.medium()
    channels.editing = true
  }
  return (
    <>
      <div className={css.section}>
        <h2 className={css.heading}>{text('我的栏目', 'Mine')}</h2>
        <small className={css.hint}>
          {editing ? text('拖动调整顺序', 'Drag to reorder') : text('点击进入栏目', 'Tap to open')}
        </small>
        <Buttons channels={channels} />
      </div>
      {mine.length ? (
        <div className={editing ? css.badged : undefined}>
          <SortableTileGrid
            items={mine}
            idOf={(channel) => `active_${channel.catid}`}
            isFixed={isFixedChannel}
            onHold={hold}
            onReorder={(order) => channels.onReorder(order)}
          >
            {(channel) => (
              <>
                <ChannelTile
                  channel={channel}
                  muted={isFixedChannel(channel)}
                  badged={editing}
                  onTap={() => editing || channels.openChannel(channel.catid)}
                />
                {editing && (
                  <ChannelBadge
                    locked={!channels.canRemove(channel)}
                    onRemove={() => channels.removeByCatid(channel.catid)}
                  />
                )}
              </>
            )}
          </SortableTileGrid>
        </div>
      ) : (
        <p className={css.empty}>{text('暂无栏目', 'No channels')}</p>
      )}
    </>
  )
})

const Buttons = observer(function Buttons({ channels }: { channels: CategoryController }) {
  if (channels.editing)
    return (
      <button className={css.done} disabled={channels.saving} onClick={() => channels.save()}>
        {text('完成', 'Done')}
      </button>
    )
  return (
    <>
      {channels.hasUserPreference && (
        <button className={css.button} disabled={channels.resetting} onClick={() => channels.resetToRemote()}>
          {text('重置', 'Reset')}
        </button>
      )}
      <button className={css.button} onClick={() => channels.enterEditing()}>
        {text('管理', 'Edit')}
      </button>
    </>
  )
})
