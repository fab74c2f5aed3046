/*
 * Draws one order for both the list and the detail page. In the list the whole card is a way to
 * the detail, while the shop and the action buttons keep their taps to themselves. Amounts and
 * labels come from the helpers beside the order type, and the buttons hand their work to
 * performMineOrderAction. The card is no observer: a change shows when the parent passes a new
 * order.
 */
import { useState, type MouseEvent } from 'react'
import { QvToast } from '../../core/screen/toast.ts'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { Picture } from '../../ui/picture.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import {
  allItemsLabel,
  formatOrderDateTime,
  formatOrderYuan,
  orderStatusTexts,
  pieceCount,
  previewItems,
  summaryAmountFen,
  summaryAmountLabel,
  usesBrandColor,
  type MineOrder,
  type MineOrderAction,
  type MineOrderItem,
} from './mine-order.ts'
import { openOrderDetail, performMineOrderAction } from './order-actions.ts'
import css from './order-card.module.css'

interface Props {
  /**
   * The stored order, to be treated as read-only; changes go through the repository, which puts a
   * new object in its place.
   */
  order: MineOrder
  /** For the detail page: every product, the number and the time. Without it a tap leads there. */
  showAll?: boolean
}

/** An order with its shop, products, amount and buttons. */
export function MineOrderCard({ order, showAll = false }: Props) {
  // With three products the list shows two, and as 2 is less than 3 the line 查看全部3件商品 appears.
  // With two products, or with showAll, the lengths are equal and the line is left out.
  const products = previewItems(order, showAll)
  // The card hears the tap; the button is for keys and screen readers.
  const Products = showAll ? 'div' : 'button'
  // The products and the line for all items have no handler of their own: their clicks, also those
  // made by a key, bubble up to the article. A button added here needs alone, or it will open the
  // detail as well.
  return (
    <article className={css.card} onClick={showAll ? undefined : () => void openOrderDetail(order.id)}>
      <button className={css.shop} onClick={alone(() => QvToast.show('店铺页面尚未接入'))}>
        <img src="/assets/mine/order/shop.png" alt="" />
        <span className={css.shopName}>{order.shopName}</span>
        <img className={css.chevron} src="/assets/mine/order/chevron.png" alt="" />
        <span className={usesBrandColor(order.status) ? css.underWay : css.status}>
          {orderStatusTexts[order.status]}
        </span>
      </button>
      <Products className={css.products}>
        {products.map((item) => (
          <ProductRow key={item.productId} item={item} />
        ))}
      </Products>
      {products.length < order.items.length && (
        <button className={css.allItems}>{allItemsLabel(order)}</button>
      )}
      <p className={css.amount}>
        <span>{`共${pieceCount(order)}件  ${summaryAmountLabel(order)}：`}</span>
        <b>¥{formatOrderYuan(summaryAmountFen(order))}</b>
      </p>
      {showAll && (
        <div className={css.facts}>
          <div>订单号 {order.orderNo}</div>
          <div>{formatOrderDateTime(order.createdAt)}</div>
        </div>
      )}
      {order.actions.length > 0 && (
        <div className={css.actions}>
          {order.actions.map((action) => (
            <OrderButton key={action} order={order} action={action} />
          ))}
        </div>
      )}
    </article>
  )
}

/** A tap that the card around doesn't hear. */
const alone = (act: () => unknown) => (event: MouseEvent) => {
  // Comes before the act, so the card is kept out even if the act throws. The act's promise is
  // dropped, so it has to deal with its own failures.
  event.stopPropagation()
  void act()
}

/**
 * The price is that of one unit: the quantity stands beside it and is not multiplied in.
 */
const ProductRow = ({ item }: { item: MineOrderItem }) => (
  <span className={css.product}>
    <Picture
      className={css.image}
      source={item.image ?? ''}
      loading="lazy"
      instead={<span className={css.noImage} />}
    />
    <span className={css.room}>
      <span className={css.info}>
        <span className={css.name}>{item.name}</span>
        <span className={css.price}>¥{formatOrderYuan(item.unitPriceFen)}</span>
        <span className={css.spec}>{item.spec}</span>
        <span className={css.quantity}>×{item.quantity}</span>
      </span>
    </span>
  </span>
)

/**
 * The Record type demands an entry for every action. The order of the entries has no effect, as
 * order.actions decides which buttons appear and in what sequence.
 */
const buttons: Record<MineOrderAction, [label: string, look: string]> = {
  cancel: ['取消订单', css.plain],
  pay: ['去付款', css.filled],
  logistics: ['查看物流', css.plain],
  confirm: ['确认收货', css.filled],
  view: ['查看订单', css.plain],
  afterSales: ['申请售后', css.outlined],
}

/**
 * Each button has its own busy state, so it does not hold back its neighbours; if two actions of
 * one order overlap, the repository's check of the status decides.
 */
function OrderButton({ order, action }: { order: MineOrder; action: MineOrderAction }) {
  const [busy, setBusy] = useState(false)
  // Wraps the whole action, including its question. The busy flag couldn't do that, because it is
  // set after the answer.
  const perform = useOneAtATime(() => performMineOrderAction(action, setBusy, order))
  const [label, look] = buttons[action]
  return (
    <button className={css.action} aria-busy={busy} onClick={alone(perform)}>
      <span className={look}>
        <span>{label}</span>
        {busy && <ProgressRing />}
      </span>
    </button>
  )
}
