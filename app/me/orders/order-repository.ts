import { observable } from 'mobx'
import { MineUnavailable } from '../../account/mine-unavailable.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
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

const orders = observable.box(sampleOrders, { deep: false })
AuthSession.addListener(() => orders.set(sampleOrders))

/** No shop is connected: the orders are samples, and return to how they began at every sign-out. */
export const MineOrderRepository = {
  async fetch(filter: MineOrderFilter, text: string, page: number): Promise<MineOrderQuery> {
    await answerTime()
    return localPage(
      orders.get().filter((order) => matches(order, filter, text)),
      page,
    )
  },

  /** Observable. */
  peek: (id: string) => orders.get().find((order) => order.id === id),

  async cancel(id: string) {
    await answerTime()
    const order = readyFor(id, 'cancel', 'pendingPay', '订单当前不可取消')
    return put({ ...order, status: 'cancelled', actions: ['view'] })
  },

  async confirmReceipt(id: string) {
    await answerTime()
    const order = readyFor(id, 'confirm', 'pendingReceive', '订单当前不可确认收货')
    return put({ ...order, status: 'completed', actions: ['view', 'afterSales'], afterSalesEligible: true })
  },

  async requestPay(id: string): Promise<never> {
    readyFor(id, 'pay', 'pendingPay', '订单当前不可支付')
    throw new MineUnavailable('支付尚未接入')
  },
}

function readyFor(id: string, action: MineOrderAction, status: MineOrderStatus, refusal: string) {
  const order = MineOrderRepository.peek(id)
  if (!order) throw new MineUnavailable('订单不存在')
  if (order.status !== status || !order.actions.includes(action)) throw new MineUnavailable(refusal)
  return order
}

function put(changed: MineOrder) {
  orders.set(orders.get().map((order) => (order.id === changed.id ? changed : order)))
  return changed
}
