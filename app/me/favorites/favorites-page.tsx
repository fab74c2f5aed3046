/*
 * Lists the user's favourites under a tab for each kind, and lets several be selected and let go
 * together. One FavoriteList drives it all: the tabs set its filter, the rows and the count read
 * from it, and the manage button and bar work on its selection. A row either takes part in that
 * selection or opens its content through reopenFavorite.
 */
import { observer } from 'mobx-react-lite'
import { QvDate } from '../../core/formats/date.ts'
import { useOwnController } from '../../core/own-controller.ts'
import { favoriteTypes, type FavoriteRecord } from '../../personal/favorites/favorite-record.ts'
import { Page } from '../../ui/page/page.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { FilterTabs } from '../lists/filter-tabs.tsx'
import { ListIcon } from '../lists/list-icon.tsx'
import {
  ManageBar,
  ManageButton,
  SelectableArticle,
  SelectableCard,
  useLeavingManageMode,
} from '../lists/managing.tsx'
import { ListEmpty, MineListView } from '../lists/mine-list-view.tsx'
import { FavoriteList, type MineFavoriteFilter } from './favorite-list.ts'
import css from './favorites-page.module.css'
import { reopenFavorite } from './reopen-favorite.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

/**
 * 全部 is written first and so becomes the first tab; the kinds follow in the order of
 * favoriteTypes. Object.entries types its keys as plain strings, hence the cast.
 */
const tabs = Object.entries({ all: '全部', ...favoriteTypes }).map(([key, label]) => ({
  key: key as MineFavoriteFilter,
  label,
}))

/** The user's favourites, by kind. */
export const MineFavoritesPage = observer(function MineFavoritesPage() {
  // When an earlier controller is handed in, the new list starts with its filter, so the chosen
  // tab is kept. Otherwise the constructor falls back to 'all'.
  const list = useOwnController<FavoriteList>((before) => new FavoriteList(before?.filter))
  useLeavingManageMode(list)
  return (
    <Page title="我的收藏" trailingWidth={64} actions={<ManageButton list={list} />}>
      <FilterTabs tabs={tabs} selected={list.filter} onSelect={(filter) => list.choose(filter)} />
      <MineListView
        list={list}
        keepsPlaces
        header={
          Boolean(list.items?.length) && (
            <p className={css.count}>
              共 <b>{list.total}</b> 条收藏
            </p>
          )
        }
        empty={<ListEmpty title="暂无收藏">喜欢的内容，收藏后可以在这里找到</ListEmpty>}
      >
        {(record) => <FavoriteRow list={list} record={record} />}
      </MineListView>
      <ManageBar
        list={list}
        countText={(count) => `已选 ${count} 项`}
        actionColor="#1677ff"
        actions={(count) => [
          { label: '取消收藏', enabled: count > 0, onTap: () => list.unfavoriteSelected() },
        ]}
      />
    </Page>
  )
})

const FavoriteRow = observer(function FavoriteRow(props: { list: FavoriteList; record: FavoriteRecord }) {
  const { list, record } = props
  const { kind, source, favoritedAt } = record
  // Spread into whichever card is drawn, so both kinds of row share the same selection and the
  // same way of opening.
  const row = { list, row: record, onOpen: () => reopenFavorite(record) }
  if (kind === 'news') return <SelectableArticle {...row} time={favoritedAt} />
  // False for kinds other than video, which React draws as nothing. A duration appears twice,
  // beside the kind and on the picture, where it is hidden from screen readers so that it isn't
  // read out again. A video with a duration but no cover still gets the picture box.
  const duration = kind === 'video' && record.duration
  return (
    <SelectableCard {...row}>
      <span className={css.words}>
        <span className={css.title}>{record.title}</span>
        {source && <span className={css.source}>{source}</span>}
        <span className={css.kindRow}>
          <span className={css.kind} data-kind={kind}>
            {favoriteTypes[kind]}
          </span>
          {duration}
        </span>
        <span className={css.time}>
          <ListIcon asset="assets/mine/favorites/icon_bookmark.png" size={14} />
          <TimeLabel>{() => QvDate.friendlyTime(favoritedAt)}</TimeLabel>
        </span>
      </span>
      {(record.cover || duration) && (
        <span className={css.cover}>
          <QvThumb source={record.cover} />
          {duration && (
            <span className={css.duration} aria-hidden="true">
              <ListIcon asset="assets/mine/favorites/icon_play.png" size={10} />
              {duration}
            </span>
          )}
        </span>
      )}
    </SelectableCard>
  )
})
