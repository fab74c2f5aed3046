import { QvNavigator } from '../../core/navigator/navigator.ts'
import { MineOrderCard } from './order-card.tsx'
import { MineOrderPage } from './order-page.tsx'
import { sampleOrders } from './sample-orders.ts'

export const WholePage = () => (
  <button onClick={() => void QvNavigator.pushPage(<MineOrderPage />)}>我的订单</button>
)
export const Unpaid = () => <MineOrderCard order={sampleOrders[0]!} />
export const WithoutPicture = () => <MineOrderCard order={sampleOrders[3]!} />
export const Preview = () => <MineOrderCard order={sampleOrders[4]!} />
export const InFull = () => <MineOrderCard order={sampleOrders[4]!} showAll />
