/*
 * Tries the coupon page with touch, real layout and a changing session. Before each test a user
 * signs in and the page is pushed over an empty root, without motion, so that places can be
 * measured. The tests start once the tab shows its count, which means that the coupons have
 * arrived.
 */
import { beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { become } from '../../../tests/signed-in.ts'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { MineCouponPage } from './coupon-page.tsx'

beforeEach(async () => {
  await become()
  await showApp([
    { name: '/', page: () => null },
    { name: '/mine-coupons', page: MineCouponPage, motion: 'none' },
  ])
  void QvNavigator.push('/mine-coupons')
  await expect.element(page.getByRole('tab', { name: '可使用（3）' })).toBeVisible()
})

const ticket = (name: string) => page.getByRole('article').filter({ has: page.getByText(name) })
/**
 * Joins the term and its value with nothing between them, as in 优惠内容9折.
 */
const rules = () => [...document.querySelectorAll('dl > div')].map((row) => row.textContent)

test('a swipe leads to the used coupons; the rules name only the terms that a coupon has', async () => {
  await ticket('指定商品9折券').getByText('去使用').click()
  await expect.element(page.getByText('商城暂未接入，暂不可用')).toBeVisible()
  await ticket('指定商品9折券').getByText('使用规则').click()
  await expect
    .poll(rules)
    .toEqual([
      '券名称指定商品9折券',
      '优惠内容9折',
      '适用范围指定商品可用',
      '有效期2026.10.16 — 2026.11.15',
      '最高优惠50元',
    ])
  await page.getByText('关闭').click()
  await expect.poll(rules).toEqual([])

  const finger = await touch(340, 300)
  await finger.move(-300, 0)
  await finger.lift()
  await expect.element(page.getByRole('tab', { name: '已使用' })).toHaveAttribute('aria-selected', 'true')
  // The end of the pattern matters: a used coupon closes with its status where the button would
  // be.
  await expect
    .poll(() => ticket('骑行装备').query()?.textContent)
    .toMatch(/使用于 2026\.10\.12 15:20使用规则已使用$/)
  await ticket('骑行装备').getByText('使用规则').click()
  await expect.poll(rules).toContain('使用门槛满80元可用')
})

test('a ticket is notched at its seam and at its left edge', async () => {
  const paper = ticket('指定商品9折券').element().firstElementChild!
  const { left, top, width, height } = paper.getBoundingClientRect()
  // Asks the browser what lies at a point of the ticket. Where the paper is cut away, the answer
  // is an element outside it.
  const isPaper = (x: number, y: number) => paper.contains(document.elementFromPoint(left + x, top + y))
  const seam = 0.3 * width
  // First the places that must be paper, 9 pixels below the top of the seam and halfway down the
  // left edge, polled until the layout settles.
  await expect.poll(() => [isPaper(seam, 9), isPaper(3, height / 2)]).not.toContain(false)
  const notches = [
    isPaper(seam, 3),
    isPaper(seam, height - 3),
    isPaper(3, 0.36 * height),
    isPaper(3, 0.64 * height),
  ]
  expect(notches).not.toContain(true)
})

test('a sign-out closes the page with its sheet, but not from under another page', async () => {
  void QvNavigator.pushPage(null, 'none')
  await become('')
  // The root, the coupon page and the empty page above it: the sign-out has removed none of them.
  expect(QvNavigator.pages).toHaveLength(3)
  QvNavigator.pop()

  await page.getByText('使用说明').click()
  await become('')
  // Only the root is left; the sheet and the coupon page went together.
  expect(QvNavigator.stack).toHaveLength(1)
})
