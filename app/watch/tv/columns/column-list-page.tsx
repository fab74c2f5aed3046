/*
 * Shows a sidebar of channels and a grid with the selected channel's columns. Both read one
 * catalog: a tap in the sidebar changes its selection, which restarts the columns and, through the
 * grid's key, mounts a new grid. A tap on a column opens its videos. Channels and columns load and
 * fail separately, each with its own retry.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { LoadFailure } from '../../../ui/status/load-failure.tsx'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { BluePage } from '../../../ui/page/blue-page.tsx'
import { LiveCover } from '../../cards/live-cover.tsx'
import type { TvChannel } from '../live-tv-repository.ts'
import { tvChannelLabel } from '../../watch-copy.ts'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import { TvColumnAssets } from './column-assets.ts'
import { ColumnCatalog, type CatalogStart } from './column-catalog.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './column-list-page.module.css'
import type { TvColumn } from './tv-column-repository.ts'
import { openColumnVideos } from './open-column-videos.tsx'

interface Props {
  catalog: ColumnCatalog
}

const icons = 'assets/live/tv_columns/icons'

/** The channels at the side, and the selected one's columns beside them. */
export const TvColumnListPage = observer(function TvColumnListPage(start: CatalogStart) {
  const catalog = useController(() => new ColumnCatalog(start))
  // Tries the channels again and then the columns. `load` is an arrow function, so it can be
  // handed over without its object.
  const failed = <LoadFailure onRetry={catalog.load} />
  return (
    <BluePage
      title={text('电视栏目', 'TV Columns')}
      background="#fff"
      leading={
        <Picture
          source={`${icons}/返回_白色.png`}
          width={20}
          height={20}
          instead={<ChannelIcon name="back" size={18} />}
        />
      }
    >
      <LoadedView load={catalog.channels} failed={failed}>
        {(channels) =>
          // There are always channels: an answer without any is a failure too.
          channels.length ? (
            <div className={css.body}>
              <Sidebar catalog={catalog} channels={channels} />
              <Grid key={catalog.selected?.id} catalog={catalog} />
            </div>
          ) : (
            failed
          )
        }
      </LoadedView>
    </BluePage>
  )
})

/**
 * Mounted once there are channels. The mark is drawn in the selected tab alone, found by comparing
 * the objects themselves and not their ids.
 */
const Sidebar = observer(function Sidebar(props: Props & { channels: TvChannel[] }) {
  const { catalog, channels } = props
  const bar = useRef<HTMLDivElement>(null)
  // On a short screen the first choice may lie below the edge.
  useEffect(() => {
    // The selection comes from the same channels as the tabs, so on mounting there is a selected
    // tab to find. The effect runs just then; later taps don't move the bar.
    const entry = bar.current!.querySelector<HTMLElement>('[aria-selected=true]')!
    // Puts the tab's lower edge at the bar's: a tab 50 high at 600, in a bar 400 high, gives 250.
    // For a tab near the top the result is negative, which the browser takes as 0. `offsetTop`
    // counts from the nearest positioned ancestor, so the bar must be that one.
    bar.current!.scrollTop = entry.offsetTop + entry.offsetHeight - bar.current!.clientHeight
  }, [])
  return (
    <TabList ref={bar} className={css.sidebar} aria-orientation="vertical">
      {channels.map((channel) => (
        <Tab key={channel.id} selected={channel === catalog.selected} onClick={() => catalog.select(channel)}>
          {channel === catalog.selected && (
            <Picture
              className={css.mark}
              source={`${icons}/选中指示条_蓝色.png`}
              instead={<i className={css.mark} />}
            />
          )}
          <span className={css.twoLines}>{tvChannelLabel(channel.name)}</span>
        </Tab>
      ))}
    </TabList>
  )
})

const Grid = observer(function Grid({ catalog }: Props) {
  // Read during this component's own render, which makes it follow the selection; `grid` below is
  // called later, from within the loaded view.
  const { columns, selected } = catalog
  const grid = (known: TvColumn[]) => (
    <div className={css.grid} role="tabpanel">
      {known.map((column) => (
        <button key={column.subId} onClick={() => void openColumnVideos(column)}>
          <span className={css.cover}>
            <LiveCover
              address={TvColumnAssets.resolveCover(column.subCover, selected?.name ?? '', column.subNm)}
            />
          </span>
          <span className={css.name}>
            <TranslatedText text={column.subNm} />
          </span>
        </button>
      ))}
    </div>
  )
  // A channel without columns is no failure: it gets a note and no retry. A retry here asks for
  // the columns alone and leaves the channels as they are.
  return (
    <LoadedView load={columns} failed={<LoadFailure onRetry={columns.refresh} />}>
      {(known) => (known.length ? grid(known) : <PageNote>{text('暂无栏目', 'No columns yet')}</PageNote>)}
    </LoadedView>
  )
})
