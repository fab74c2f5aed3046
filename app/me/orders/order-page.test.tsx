/*
 * Plays through list, detail and dialog in a small app with the real routes' names. Each test
 * signs in first, which gives it untouched sample orders, and then checks both what is visible and
 * what lies on the navigator's stack.
 */
import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { become } from '../../../tests/signed-in.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { MineOrderDetailPage } from './order-detail-page.tsx'
import { MineOrderPage } from './order-page.tsx'

beforeEach(async () => {
  await become()
  await showApp([
    { name: '/', page: () => null },
    { name: '/mine-orders', page: MineOrderPage, motion: 'none' },
    { name: '/mine-order-detail', page: MineOrderDetailPage, motion: 'none' },
  ])
  void QvNavigator.push('/mine-orders')
})

/**
 * The name also matches part of a longer one, as 取消 does in 取消订单. The last match is the one in the
 * dialog or page opened on top.
 */
const button = (name: string) => page.getByRole('button', { name }).last()
const shows = (text: string) => expect.element(page.getByText(text).last()).toBeVisible()
/**
 * A dialog has no route name and gets a word in its place.
 */
const stack = () => QvNavigator.stack.map(({ name = 'dialog' }) => name).join(' ')

test('a cancelled order leaves its tab, and stays among all', async () => {
  await page.getByRole('tab', { name: '待付款' }).click()
  await button('去付款').click()
  await shows('支付尚未接入')
  await button('取消订单').click()
  // Declines first: the order must stay, with its button ready for another try.
  await button('取消').click()
  await button('取消订单').click()
  await button('确定').click()
  await shows('暂无相关订单')
  // The detail would be on the stack if a button's tap had reached the card.
  expect(stack()).toBe('/ /mine-orders')

  await page.getByRole('tab', { name: '全部' }).click()
  // The end of the text is pinned, so no button but 查看订单 may be left. The amount is still one to
  // be paid, since cancelling sets no payment.
  await expect
    .poll(() => page.getByRole('article').first().query()?.textContent)
    .toMatch(/已取消.*应付款：¥68\.00查看订单$/)
})

test('a receipt that is confirmed in the detail shows in the list', async () => {
  await page.getByText('雾岭椰香咖啡礼盒').first().click()
  await shows('订单号 TW202610170008')
  await button('确认收货').click()
  await button('确认').click()
  await shows('已确认收货')
  // The detail is already open, so its own view button must add nothing to the stack.
  await button('查看订单').click()
  expect(stack()).toBe('/ /mine-orders /mine-order-detail')

  await button('返回').click()
  // The second card is the same order: the list has taken the change over from the store.
  await expect
    .poll(() => page.getByRole('article').nth(1).query()?.textContent)
    .toMatch(/椰乡好物已完成.*查看订单申请售后$/)
})

test('a tab keeps the search; a long order shows two products and leads to the rest', async () => {
  await page.getByRole('textbox').fill('明信片')
  // The search word is still in force here, hence no result; clearing it brings back this tab's
  // orders, not those of all tabs.
  await page.getByRole('tab', { name: '待收货' }).click()
  await shows('未找到相关订单')
  await button('清除搜索').click()
  await shows('椰乡好物')

  await page.getByRole('tab', { name: '待发货' }).click()
  await shows('骑楼集市')
  // Three pieces are counted though two are drawn; the third, the postcard, must be missing until
  // the detail opens.
  expect(document.body.textContent).toContain('共3件  实付款：¥225.00')
  expect(document.body.textContent).not.toContain('明信片')
  await button('查看全部3件商品').click()
  await shows('灯塔与海手绘明信片')
})

test('a sign-out closes list, detail and question; an unknown order says so', async () => {
  await page.getByText('海岛风光帆布袋').first().click()
  await shows('订单详情')
  await button('取消订单').click()
  expect(stack()).toBe('/ /mine-orders /mine-order-detail dialog')
  await become('')
  expect(stack()).toBe('/')

  // An object in place of the plain id, which the page treats like an unknown order.
  void QvNavigator.push('/mine-order-detail', { id: 'order_bag' })
  await shows('订单不存在')
})
