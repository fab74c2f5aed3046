/*
 * Takes the id from its route and looks the order up in the repository while rendering, so a
 * cancelled or confirmed order redraws without a reload.
 */
import { observer } from 'mobx-react-lite'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { PageNote } from '../../ui/status/page-note.tsx'
import { ShopPage } from '../shop/shop-page.tsx'
import { MineOrderCard } from './order-card.tsx'
import css from './order-page.module.css'
import { MineOrderRepository } from './order-repository.ts'

/** One order in full; its route takes the id. */
export const MineOrderDetailPage = observer(function MineOrderDetailPage() {
  const id = useLayer().arguments
  // An argument that is no string gives false and ends in the same note as an unknown id.
  const order = typeof id === 'string' && MineOrderRepository.peek(id)
  return (
    <ShopPage title="订单详情" backIcon="/assets/mine/order/back.png">
      {order ? (
        <div className={css.detail}>
          <MineOrderCard order={order} showAll />
        </div>
      ) : (
        <PageNote>订单不存在</PageNote>
      )}
    </ShopPage>
  )
})
