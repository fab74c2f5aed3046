/*
 * Holds a fixed set of coupons that covers each status and both kinds of offer, an amount off and
 * a discount. Samples and tests pick them by index, so their order matters.
 */
import type { MineCoupon } from './mine-coupon.ts'

/**
 * With a time but no zone, the string is read as local midnight. A bare date would be read as UTC,
 * which west of Greenwich is still the day before.
 */
const valid = (from: string, until: string) => ({
  validFrom: new Date(`${from}T00:00`),
  validUntil: new Date(`${until}T00:00`),
})

/**
 * Without `as const` the status would widen to string and no longer fit MineCoupon.
 */
const usable = { status: 'usable', ...valid('2026-10-16', '2026-11-15') } as const

export const sampleCoupons: readonly MineCoupon[] = [
  {
    id: 'coupon_mall_30',
    name: '商城满200减30券',
    ...usable,
    thresholdFen: 20000,
    amountFen: 3000,
    scope: '商城全场商品',
    icon: 'bag',
  },
  {
    id: 'coupon_culture_15',
    name: '文创商品满100减15券',
    ...usable,
    thresholdFen: 10000,
    amountFen: 1500,
    scope: '文创商品专区',
    icon: 'gift',
  },
  {
    id: 'coupon_discount_9',
    name: '指定商品9折券',
    ...usable,
    thresholdFen: 0,
    discountPercent: 90,
    maxDiscountFen: 5000,
    scope: '指定商品可用',
    icon: 'tag',
  },
  {
    id: 'coupon_ride_10',
    name: '望潮骑行满80减10券',
    status: 'used',
    ...valid('2026-09-01', '2026-10-31'),
    usedAt: new Date('2026-10-12T15:20'),
    thresholdFen: 8000,
    amountFen: 1000,
    scope: '骑行装备',
    icon: 'bag',
  },
  {
    id: 'coupon_book_8',
    name: '书店满40减8券',
    status: 'expired',
    ...valid('2026-08-01', '2026-09-30'),
    thresholdFen: 4000,
    amountFen: 800,
    scope: '城市阅读专区',
    icon: 'gift',
  },
]
