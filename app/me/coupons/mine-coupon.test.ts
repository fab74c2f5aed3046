/*
 * Checks how amounts are written and how a coupon's terms decide its offer and caption.
 */
import { expect, test } from 'vitest'
import { formatCouponYuan, leftCaption, offerText } from './mine-coupon.ts'
import { sampleCoupons } from './sample-coupons.ts'

test('an amount drops the zeros at its end', () => {
  expect([3000, 1550, 1505, -250, 5, 0].map(formatCouponYuan).join(' ')).toBe('30 15.5 15.05 -2.5 0.05 0')
})

test.each([
  [{}, '满200元减30元', '满200元可用'],
  [{ thresholdFen: 0, amountFen: undefined, maxDiscountFen: 500 }, '满0元减0元', ''],
  [{ discountPercent: 90, maxDiscountFen: 5000 }, '9折', '最高减50元'],
  [{ discountPercent: 85 }, '8.5折', '满200元可用'],
])('%j offers %s, with the caption %j', (terms, offer, caption) => {
  // The terms overwrite the first sample, and an explicit undefined does too: the second row loses
  // its amountFen, so offerText falls back to 0.
  const coupon = { ...sampleCoupons[0]!, ...terms }
  expect([offerText(coupon), leftCaption(coupon)]).toEqual([offer, caption])
})
