/*
 * Shows coupons on one tab per status, with a button in the header for the general usage notes.
 * The page creates one tabs controller and one list per status, and hands the same lists to the
 * tab bar and to the panes, so a total that a pane has loaded can appear in the label of its tab.
 * Each pane starts loading its own list when it mounts, and passes taps on a coupon to the rules
 * sheet or to the list.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { TextButton } from '../../ui/status/page-note.tsx'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { FilterTabs } from '../lists/filter-tabs.tsx'
import { MineListView } from '../lists/mine-list-view.tsx'
import { ShopPage } from '../shop/shop-page.tsx'
import { MineCouponCard, MineCouponSkeleton } from './coupon-card.tsx'
import { CouponList } from './coupon-list.ts'
import css from './coupon-page.module.css'
import { showCouponRules, showUsageGuide } from './coupon-sheets.tsx'
import { couponStatuses, couponStatusLabels } from './mine-coupon.ts'

/** The user's coupons, on a page for each status. */
export function MineCouponPage() {
  const [tabs] = useState(() => new QvTabsController())
  // Made once, in the state initialiser, so a render doesn't throw loaded coupons away. The
  // position in this array ties a tab to its pane.
  const [lists] = useState(() => couponStatuses.map((status) => new CouponList(status)))
  return (
    <ShopPage
      title="优惠券"
      backIcon="/assets/mine/coupon/back.png"
      closesFrom={['/mine-coupons']}
      trailingWidth={88}
      actions={<TextButton onTap={showUsageGuide}>使用说明</TextButton>}
    >
      <StatusTabs tabs={tabs} lists={lists} />
      <div className={css.panes}>
        <QvTabsView
          controller={tabs}
          itemCount={lists.length}
          itemBuilder={(i) => <CouponPane list={lists[i]!} />}
        />
      </div>
    </ShopPage>
  )
}

const StatusTabs = observer(function StatusTabs({
  tabs,
  lists,
}: {
  tabs: QvTabsController
  lists: CouponList[]
}) {
  const labelled = lists.map(({ filter: status, total }, key) => {
    // Tests for undefined rather than falsiness, so a loaded total of 0 still shows: 可使用（0）.
    const count = status === 'usable' && total !== undefined ? `（${total}）` : ''
    return { key, label: couponStatusLabels[status] + count }
  })
  return <FilterTabs tabs={labelled} selected={tabs.index} onSelect={(i) => tabs.select(i)} bar={[30, 3]} />
})

const CouponPane = observer(function CouponPane({ list }: { list: CouponList }) {
  useEffect(() => {
    void list.ensureLoaded()
    // The page holds the list, so it outlives this pane: mounting again calls ensureLoaded on the
    // same object after an earlier onClose.
    return () => list.onClose()
  }, [list])
  return (
    <MineListView
      list={list}
      waiting={<MineCouponSkeleton />}
      empty={<div className={css.empty}>暂无{couponStatusLabels[list.filter]}的优惠券</div>}
      endText="没有更多优惠券了"
    >
      {(coupon) => (
        <MineCouponCard
          coupon={coupon}
          onRules={() => void showCouponRules(coupon)}
          onUse={coupon.status === 'usable' ? () => void list.use(coupon) : undefined}
        />
      )}
    </MineListView>
  )
})
