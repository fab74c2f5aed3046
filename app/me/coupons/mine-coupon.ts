import { QvDate } from '../../core/formats/date.ts'

/** In the order of the tabs. */
export const couponStatuses = ['usable', 'used', 'expired'] as const

export type MineCouponStatus = (typeof couponStatuses)[number]

export const couponStatusLabels = { usable: '可使用', used: '已使用', expired: '已过期' }

type MineCouponIcon = 'bag' | 'gift' | 'tag'

export interface MineCoupon {
  id: string
  name: string
  /** As it was issued: the dates don't change it. */
  status: MineCouponStatus
  amountFen?: number
  /** The share of the price that is paid. With it the coupon is a discount, without it an amount. */
  discountPercent?: number
  /** The least that must be spent. */
  thresholdFen: number
  maxDiscountFen?: number
  scope: string
  validFrom: Date
  validUntil: Date
  usedAt?: Date
  icon: MineCouponIcon
}

/** Without the zeros at the end. */
export const formatCouponYuan = (fen: number) => String(fen / 100)

const formatCouponDay = (time: Date) => QvDate.formatDateTime(time, 'yyyy.MM.dd')

export const formatCouponDateTime = (time: Date) => QvDate.formatDateTime(time, 'yyyy.MM.dd HH:mm')

export const formatCouponRange = (from: Date, until: Date) =>
  `${formatCouponDay(from)} — ${formatCouponDay(until)}`

export const formatCouponDiscount = (rate: number) => `${Number.isInteger(rate) ? rate : rate.toFixed(1)}折`

export function offerText({ discountPercent, thresholdFen, amountFen = 0 }: MineCoupon) {
  if (discountPercent !== undefined) return formatCouponDiscount(discountPercent / 10)
  return `满${formatCouponYuan(thresholdFen)}元减${formatCouponYuan(amountFen)}元`
}

/** Empty for a coupon without a threshold. */
export const thresholdText = ({ thresholdFen }: MineCoupon) =>
  thresholdFen < 1 ? '' : `满${formatCouponYuan(thresholdFen)}元可用`

/** The line under the amount. */
export function leftCaption(coupon: MineCoupon) {
  const { discountPercent, maxDiscountFen } = coupon
  const isCapped = discountPercent !== undefined && maxDiscountFen !== undefined
  return isCapped ? `最高减${formatCouponYuan(maxDiscountFen)}元` : thresholdText(coupon)
}
