/*
 * Tests the sample store without a page: searching, paging, the changes an order allows and the
 * refusals with their messages. Every test signs in anew, so what one changes doesn't reach the
 * next.
 */
import { beforeEach, expect, test } from 'vitest'
import { become } from '../../../tests/signed-in.ts'
import { localPage } from '../shop/local-page.ts'
import { formatOrderYuan, summaryAmountLabel } from './mine-order.ts'
import { MineOrderRepository as Orders } from './order-repository.ts'

beforeEach(() => become())

// The ids are compared in their order as well. Spaces around the word and the case of letters
// don't matter, and the last row finds nothing because just the number, the shop and the product
// names are searched.
test.each([
  ['all', '', 'bag coffee postcard ship bundle'],
  ['pendingShip', '', 'ship bundle'],
  ['all', ' 咖啡 ', 'coffee bundle'],
  ['pendingShip', '咖啡', 'bundle'],
  ['all', 'tw20261012', 'postcard'],
  ['all', '仓库店', 'ship'],
  ['all', '米白色', ''],
] as const)('%s with %j finds %j', async (filter, text, ids) => {
  const { items } = await Orders.fetch(filter, text, 1)
  expect(items.map(({ id }) => id.replace('order_', '')).join(' ')).toBe(ids)
})

test('a page holds ten, and the last one ends the list also when it is full', () => {
  const rows = Array.from({ length: 20 }, (_, i) => i)
  // Page -3 is read as the first. Page 2 holds rows 10 to 19 and is full, yet nothing follows it;
  // page 3 is empty, not an error.
  const pages = [-3, 1, 2, 3].map((page) => localPage(rows, page))
  expect(pages.map(({ items, hasMore }) => [items[0], items.length, hasMore])).toEqual([
    [0, 10, true],
    [0, 10, true],
    [10, 10, false],
    [undefined, 0, false],
  ])
})

test('an order is cancelled or received once, until somebody else signs in', async () => {
  // Both calls start while the order can still be cancelled. The status is checked after the wait,
  // so the second one finds it cancelled and is refused.
  const [cancelled, again] = await Promise.allSettled([
    Orders.cancel('order_bag'),
    Orders.cancel('order_bag'),
  ])
  expect(cancelled).toMatchObject({ value: { status: 'cancelled', actions: ['view'] } })
  expect(again).toMatchObject({ reason: { message: '订单当前不可取消' } })
  // Nothing was ever paid, so the label stays 应付款 after the cancelling.
  expect(summaryAmountLabel(Orders.peek('order_bag')!)).toBe('应付款')

  expect(await Orders.confirmReceipt('order_coffee')).toMatchObject({
    actions: ['view', 'afterSales'],
    afterSalesEligible: true,
  })
  await expect(Orders.confirmReceipt('order_coffee')).rejects.toThrow('订单当前不可确认收货')

  // The new sign-in gets the samples again, without the two changes.
  await become()
  expect(['order_bag', 'order_coffee'].map((id) => Orders.peek(id)?.status)).toEqual([
    'pendingPay',
    'pendingReceive',
  ])
})

// The bag may be paid for and meets the missing payment; the coffee is past that status; the last
// id isn't known at all.
test.each([
  ['order_bag', '支付尚未接入'],
  ['order_coffee', '订单当前不可支付'],
  ['nothing', '订单不存在'],
])('paying for %s fails with %s', (id, refusal) => expect(Orders.requestPay(id)).rejects.toThrow(refusal))

test('an amount always has two decimals', () => {
  // 5 fen is 0.05 yuan: the zeros are filled in on both sides of the point.
  expect([6800, 5, -250].map(formatOrderYuan)).toEqual(['68.00', '0.05', '-2.50'])
})
