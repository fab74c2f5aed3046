import type { MineOrder, MineOrderItem } from './mine-order.ts'

const product = (key: string, name: string, spec: string, unitPriceFen: number): MineOrderItem => ({
  ...{ productId: `prod_${key}`, name, spec, unitPriceFen, quantity: 1 },
  image: `assets/mine/order/${key}.jpg`,
})

const bag = product('bag', '海岛风光帆布袋', '米白色 · 大号', 6800)
const coffee = product('coffee', '雾岭椰香咖啡礼盒', '中度烘焙 · 250g × 2', 12800)
const postcard = product('postcard', '灯塔与海手绘明信片', '一套 12 张', 2900)
const bookmark = { ...product('bookmark', '骑楼老街黄铜书签', '镂空款 · 附流苏', 3900), image: undefined }

export const sampleOrders: readonly MineOrder[] = [
  {
    id: 'order_bag',
    orderNo: 'TW202610180001',
    shopId: 'shop_culture',
    shopName: '潮声文创旗舰店',
    status: 'pendingPay',
    actions: ['cancel', 'pay'],
    items: [bag],
    goodsTotalFen: 6800,
    createdAt: new Date('2026-10-18T09:12'),
    afterSalesEligible: false,
  },
  {
    id: 'order_coffee',
    orderNo: 'TW202610170008',
    shopId: 'shop_coconut',
    shopName: '椰乡好物',
    status: 'pendingReceive',
    actions: ['logistics', 'confirm'],
    items: [coffee],
    goodsTotalFen: 12800,
    paidFen: 12800,
    createdAt: new Date('2026-10-17T14:30'),
    trackingNo: 'HD4820175936',
    afterSalesEligible: false,
  },
  {
    id: 'order_postcard',
    orderNo: 'TW202610120021',
    shopId: 'shop_souvenir',
    shopName: '北堤纪念品小铺',
    status: 'completed',
    actions: ['view', 'afterSales'],
    items: [postcard],
    goodsTotalFen: 2900,
    paidFen: 2900,
    createdAt: new Date('2026-10-12T11:06'),
    afterSalesEligible: true,
  },
  {
    id: 'order_ship',
    orderNo: 'TW202610160014',
    shopId: 'shop_warehouse',
    shopName: '老码头仓库店',
    status: 'pendingShip',
    actions: ['view'],
    items: [bookmark],
    goodsTotalFen: 3900,
    paidFen: 3900,
    createdAt: new Date('2026-10-16T16:40'),
    afterSalesEligible: false,
  },
  {
    id: 'order_bundle',
    orderNo: 'TW202610150033',
    shopId: 'shop_arcade',
    shopName: '骑楼集市',
    status: 'pendingShip',
    actions: ['view'],
    items: [bag, coffee, postcard],
    goodsTotalFen: 22500,
    paidFen: 22500,
    createdAt: new Date('2026-10-15T10:18'),
    afterSalesEligible: false,
  },
]
