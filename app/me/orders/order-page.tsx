/*
 * Puts a search field, tabs and a paged list over one OrderList. Typing and choosing a tab go into
 * that controller, and the rows come back from its orders, so the page holds no state. Each row is
 * a card without showAll, whose tap leads to the detail.
 */
import { observer } from 'mobx-react-lite'
import { useController } from '../../core/registry.ts'
import { TextButton } from '../../ui/status/page-note.tsx'
import { SearchField } from '../../ui/text-field/search-field.tsx'
import { FilterTabs, type FilterTab } from '../lists/filter-tabs.tsx'
import { MineListView, SkeletonCards } from '../lists/mine-list-view.tsx'
import { ShopPage } from '../shop/shop-page.tsx'
import { orderStatusTexts, type MineOrderFilter } from './mine-order.ts'
import { MineOrderCard } from './order-card.tsx'
import { OrderList } from './order-list.ts'
import css from './order-page.module.css'

/**
 * The literal types make each entry usable both as a filter and as a key of orderStatusTexts.
 */
const statuses = ['pendingPay', 'pendingShip', 'pendingReceive', 'completed'] as const

/**
 * The labels are the cards' own status texts: pendingPay gives 待付款 in both places.
 */
const tabs: FilterTab<MineOrderFilter>[] = [
  { key: 'all', label: '全部' },
  ...statuses.map((key) => ({ key, label: orderStatusTexts[key] })),
]

/** The user's orders, by status and by search. */
export const MineOrderPage = observer(function MineOrderPage() {
  // Passed as a function, so that rendering again doesn't build a new list by itself.
  const list = useController(() => new OrderList())
  return (
    <ShopPage
      title="我的订单"
      backIcon="/assets/mine/order/back.png"
      closesFrom={['/mine-orders', '/mine-order-detail']}
    >
      <div className={css.head}>
        <SearchField
          className={css.search}
          search={list.search}
          hint="搜索订单商品、店铺名称或订单号"
          icon={<img src="/assets/mine/order/search.png" alt="" />}
        />
      </div>
      <FilterTabs tabs={tabs} selected={list.filter} onSelect={list.select} />
      <MineListView
        list={list.orders}
        waiting={<SkeletonCards count={2} height={168} />}
        empty={<NoOrders list={list} />}
        endText="没有更多订单了"
      >
        {(order) => <MineOrderCard order={order} />}
      </MineListView>
    </ShopPage>
  )
})

const NoOrders = observer(function NoOrders({ list }: { list: OrderList }) {
  // The word of the loaded result, not the one being typed, so the note fits the rows it stands in
  // for. Without a word the tab itself is empty, and there is nothing to clear.
  const { keyword } = list.orders.loadedFilter
  return (
    <div className={css.empty}>
      <span>{keyword ? '未找到相关订单' : '暂无相关订单'}</span>
      {keyword && <TextButton onTap={list.search.clear}>清除搜索</TextButton>}
    </div>
  )
})
