/*
 * Keeps the orders of the present sign-in in an observable box and answers from it after a short
 * wait. Reading filters and pages the box; cancelling and confirming go through change, which
 * checks the order and then stores a new array. That replacement is what tells observers of peek.
 */
import { observable } from 'mobx'
import { MineUnavailable } from '../../account/mine-unavailable.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { answerTime, localPage } from '../shop/local-page.ts'
import {
  matches,
  type MineOrder,
  type MineOrderAction,
  type MineOrderFilter,
  type MineOrderStatus,
} from './mine-order.ts'
import { sampleOrders } from './sample-orders.ts'

export type MineOrderQuery = ListPage<MineOrder>

/**
 * The box watches its array as a whole, so an order altered in place would go unnoticed. It would
 * also alter the samples, which every sign-in starts from.
 */
const orders = new PerSignIn(() => observable.box(sampleOrders, { deep: false }))

/** No shop is connected: the orders are samples, and begin anew for every sign-in. */
export const MineOrderRepository = {
  async fetch(filter: MineOrderFilter, text: string, page: number): Promise<MineOrderQuery> {
    // Taken before the wait, so the answer belongs to the sign-in that asked. The box is read
    // after it, so a change made meanwhile is included.
    const own = orders.current
    await answerTime()
    return localPage(
      own.get().filter((order) => matches(order, filter, text)),
      page,
    )
  },

  /** Observable. */
  peek: (id: string) => orders.current.get().find((order) => order.id === id),

  cancel: (id: string) =>
    change(id, 'cancel', 'pendingPay', '订单当前不可取消', { status: 'cancelled', actions: ['view'] }),

  confirmReceipt: (id: string) =>
    change(id, 'confirm', 'pendingReceive', '订单当前不可确认收货', {
      status: 'completed',
      actions: ['view', 'afterSales'],
      afterSalesEligible: true,
    }),

  async requestPay(id: string): Promise<never> {
    // Throws first for an unknown order or a wrong status, so those get their own message.
    readyFor(orders.current, id, 'pay', 'pendingPay', '订单当前不可支付')
    throw new MineUnavailable('支付尚未接入')
  },
}

type Asked = [id: string, action: MineOrderAction, status: MineOrderStatus, refusal: string]

function readyFor(own: typeof orders.current, ...[id, action, status, refusal]: Asked) {
  const order = own.get().find((known) => known.id === id)
  if (!order) throw new MineUnavailable('订单不存在')
  // Both must hold: the right status alone is not enough if the order doesn't offer the action.
  if (order.status !== status || !order.actions.includes(action)) throw new MineUnavailable(refusal)
  return order
}

async function change(...[id, action, status, refusal, news]: [...Asked, news: Partial<MineOrder>]) {
  const own = orders.current
  await answerTime()
  // No wait lies between this check and the set below, so two calls at once can't both pass.
  const changed = { ...readyFor(own, id, action, status, refusal), ...news }
  // The order keeps its place in the list, and the others stay the same objects.
  own.set(own.get().map((order) => (order.id === id ? changed : order)))
  return changed
}
