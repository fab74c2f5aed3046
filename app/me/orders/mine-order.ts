import { QvDate } from '../../core/formats/date.ts'

export const orderStatusTexts = {
  pendingPay: '待付款',
  pendingShip: '待发货',
  pendingReceive: '待收货',
  completed: '已完成',
  cancelled: '已取消',
}

export type MineOrderStatus = keyof typeof orderStatusTexts

/** Cancelled orders show only among all. */
export type MineOrderFilter = 'all' | Exclude<MineOrderStatus, 'cancelled'>

export type MineOrderAction = 'cancel' | 'pay' | 'logistics' | 'confirm' | 'view' | 'afterSales'

export interface MineOrderItem {
  productId: string
  name: string
  /** The path of an asset. */
  image?: string
  spec: string
  quantity: number
  unitPriceFen: number
}

export interface MineOrder {
  id: string
  orderNo: string
  shopId: string
  shopName: string
  status: MineOrderStatus
  items: MineOrderItem[]
  goodsTotalFen: number
  paidFen?: number
  createdAt: Date
  /** The buttons of its card, in their order. */
  actions: MineOrderAction[]
  trackingNo?: string
  afterSalesEligible: boolean
}

/** An order that is still under way stands out. */
export const usesBrandColor = (status: MineOrderStatus) => status !== 'completed' && status !== 'cancelled'

/** Every line counts once, whatever its quantity. */
export const pieceCount = ({ items }: MineOrder) => items.length

export const summaryAmountFen = (order: MineOrder) => order.paidFen ?? order.goodsTotalFen

export function summaryAmountLabel({ status, paidFen }: MineOrder) {
  if (status === 'pendingPay') return '待付款'
  return paidFen === undefined ? '应付款' : '实付款'
}

export const allItemsLabel = ({ items }: MineOrder) => `查看全部${items.length}件商品`

export const previewItems = ({ items }: MineOrder, showAll: boolean) => (showAll ? items : items.slice(0, 2))

/** The text is looked for in the order's number, its shop and its products. */
export function matches(order: MineOrder, filter: MineOrderFilter, text: string) {
  if (filter !== 'all' && order.status !== filter) return false
  const wanted = text.trim().toLowerCase()
  const names = [order.orderNo, order.shopName, ...order.items.map(({ name }) => name)]
  return names.some((name) => name.toLowerCase().includes(wanted))
}

export const formatOrderYuan = (fen: number) => (fen / 100).toFixed(2)

export const formatOrderDateTime = (time: Date) => QvDate.formatDateTime(time, 'yyyy-MM-dd HH:mm')
