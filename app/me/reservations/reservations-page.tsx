/*
 * Lists the user's reservations under three tabs. The page holds one Reservations controller,
 * whose list knows the chosen filter and the loaded rows; a tap on a tab restarts that list with
 * another filter. MineListView draws the list as skeletons, cards or the empty page, and each card
 * gets the same controller for its actions.
 */
import { observer } from 'mobx-react-lite'
import { watchTab } from '../../content/watch-entry-request.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import type { MineAppointmentFilter } from '../../personal/reservations/appointment-repository.ts'
import { Page } from '../../ui/page/page.tsx'
import { FilterTabs, type FilterTab } from '../lists/filter-tabs.tsx'
import { ListEmpty, MineListView, SkeletonCards } from '../lists/mine-list-view.tsx'
import { ReservationCard } from './reservation-card.tsx'
import css from './reservations-page.module.css'
import { Reservations } from './reservations.ts'

/**
 * Live programmes have no tab of their own and are found under the first one.
 */
const tabs: FilterTab<MineAppointmentFilter>[] = [
  { key: 'all', label: '全部' },
  { key: 'upcoming', label: '待开始' },
  { key: 'ended', label: '已结束' },
]

export const MineAppointmentsPage = observer(function MineAppointmentsPage() {
  const reservations = useController(() => new Reservations())
  const { list } = reservations
  const back = <img width={22} src="/assets/mine/appointments/icon_back.png" alt="" />
  return (
    <Page title="我的预约" leading={back}>
      <FilterTabs
        tabs={tabs}
        selected={list.filter}
        onSelect={(filter) => list.restart(filter)}
        color="#858aa0"
      />
      <MineListView
        list={list}
        keepsPlaces
        noMore={false}
        waiting={<SkeletonCards count={3} height={156} />}
        empty={<NoReservations filter={list.loadedFilter} />}
      >
        {(appointment) => <ReservationCard appointment={appointment} reservations={reservations} />}
      </MineListView>
    </Page>
  )
})

/**
 * The filter given here is the list's loadedFilter, while the tabs above follow its filter.
 */
function NoReservations({ filter }: { filter: MineAppointmentFilter }) {
  const title = { all: '暂无预约', upcoming: '暂无待开始的预约', ended: '暂无已结束的预约' }[filter]
  // Only the unfiltered list proves that nothing is reserved. Under another tab there may still be
  // reservations elsewhere, so the way to the live programmes is not offered.
  if (filter !== 'all') return <ListEmpty title={title} />
  return (
    <>
      <ListEmpty title={title}>预约感兴趣的直播，方便及时观看</ListEmpty>
      <button className={css.watch} onClick={() => QvNavigator.switchTab(watchTab)}>
        去看直播
      </button>
    </>
  )
}
