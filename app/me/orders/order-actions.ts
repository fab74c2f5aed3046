/*
 * Carries out the buttons of an order. Cancelling and confirming ask first and then go through
 * run, which reports the start and end to the caller and turns the outcome into a toast; paying
 * goes there without a question. The other actions show a toast or open the detail and never touch
 * busy.
 */
import { MineUnavailable } from '../../account/mine-unavailable.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import type { MineOrder, MineOrderAction } from './mine-order.ts'
import { MineOrderRepository } from './order-repository.ts'

/** Opens nothing above another order's detail, and so nothing from the detail itself. */
export const openOrderDetail = (id: string) => QvNavigator.push('/mine-order-detail', id)

type Busy = (isBusy: boolean) => void

/** Does what a button of an order says; `busy` is told while the store works. Never fails. */
export async function performMineOrderAction(action: MineOrderAction, busy: Busy, order: MineOrder) {
  const { id } = order
  switch (action) {
    case 'cancel':
      if (await QvDialog.confirm('确定', '确定取消该订单？', { title: '取消订单' }))
        await run(busy, () => MineOrderRepository.cancel(id), '已取消订单')
      break
    case 'confirm':
      if (await QvDialog.confirm('确认', '确认已收到商品？', { title: '确认收货' }))
        await run(busy, () => MineOrderRepository.confirmReceipt(id), '已确认收货')
      break
    case 'pay':
      // Has no text for success, since requestPay is typed to return never: the user sees the
      // message of its refusal.
      await run(busy, () => MineOrderRepository.requestPay(id))
      break
    case 'logistics':
      // The store is asked first because the card's order may be older. A number of mere spaces
      // counts as none.
      QvToast.show(
        (MineOrderRepository.peek(id) ?? order).trackingNo?.trim() ? '物流功能尚未接入' : '暂无物流信息',
      )
      break
    case 'afterSales':
      QvToast.show('售后功能尚未接入')
      break
    case 'view':
      void openOrderDetail(id)
  }
}

async function run(busy: Busy, operation: () => Promise<unknown>, doneText?: string) {
  busy(true)
  try {
    await operation()
    if (doneText) QvToast.show(doneText)
  } catch (error) {
    QvToast.show(error instanceof MineUnavailable ? error.message : '操作失败，请重试')
  }
  // Reached after success and failure alike, since the catch doesn't throw again.
  busy(false)
}
