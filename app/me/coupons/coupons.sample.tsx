/*
 * Shows the coupon page and single coupon cards in chosen states. The cards go through Ticket,
 * which picks a sample coupon by its index and lays other terms over it.
 */
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { MineCouponCard, MineCouponSkeleton } from './coupon-card.tsx'
import { MineCouponPage } from './coupon-page.tsx'
import { showCouponRules } from './coupon-sheets.tsx'
import type { MineCoupon } from './mine-coupon.ts'
import { sampleCoupons } from './sample-coupons.ts'

function Ticket({ of, ...terms }: Partial<MineCoupon> & { of: number }) {
  // The terms come last, so they win over the sample's. The index must lie within sampleCoupons.
  const coupon = { ...sampleCoupons[of]!, ...terms }
  const onUse = coupon.status === 'usable' ? () => {} : undefined
  return (
    <div style={{ padding: '0 16px' }}>
      <MineCouponCard coupon={coupon} onRules={() => void showCouponRules(coupon)} onUse={onUse} />
    </div>
  )
}

export const WholePage = () => (
  <button onClick={() => void QvNavigator.pushPage(<MineCouponPage />)}>优惠券</button>
)
export const Discount = () => <Ticket of={2} discountPercent={85} />
/**
 * 128805 fen is 1288.05 yuan, so both decimals are kept.
 */
export const LongTexts = () => <Ticket of={0} amountFen={128805} name={'环岛旅游满额立减券'.repeat(4)} />
export const Used = () => <Ticket of={3} />
export const Waiting = MineCouponSkeleton
