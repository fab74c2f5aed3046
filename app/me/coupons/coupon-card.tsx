/*
 * Draws a coupon as a ticket, and blank tickets while coupons load. The card takes its data and
 * callbacks from outside and keeps no state. The status picks the usable or inactive look, but
 * whether there is a button to use it depends on onUse alone. LeftPane works out the large figure
 * and passes its length and the icon to the stylesheet.
 */
import type { CSSProperties } from 'react'
import css from './coupon-card.module.css'
import {
  couponStatusLabels,
  formatCouponDateTime,
  formatCouponDiscount,
  formatCouponRange,
  formatCouponYuan,
  leftCaption,
  type MineCoupon,
} from './mine-coupon.ts'

interface Props {
  coupon: MineCoupon
  onRules: () => void
  /** Without it the coupon's status stands in place of the button. */
  onUse?: () => void
}

/** A coupon as a paper ticket: a stub with what it is worth, a tear line, and its terms. */
export const MineCouponCard = ({ coupon, onRules, onUse }: Props) => (
  <article className={coupon.status === 'usable' ? css.card : css.inactive}>
    <div className={css.ticket}>
      <LeftPane coupon={coupon} />
      <div className={css.terms}>
        <h2 className={css.name}>{coupon.name}</h2>
        <span className={css.scope}>{coupon.scope}</span>
        <span className={css.validity}>{formatCouponRange(coupon.validFrom, coupon.validUntil)}</span>
        {coupon.usedAt && <span className={css.usedAt}>使用于 {formatCouponDateTime(coupon.usedAt)}</span>}
        <div className={css.actions}>
          <button className={css.rules} onClick={onRules}>
            使用规则
          </button>
          {onUse ? (
            <button className={css.use} onClick={onUse}>
              <span>去使用</span>
            </button>
          ) : (
            <span className={css.status}>{couponStatusLabels[coupon.status]}</span>
          )}
        </div>
      </div>
    </div>
  </article>
)

function LeftPane({ coupon }: { coupon: MineCoupon }) {
  const { discountPercent, amountFen = 0, icon } = coupon
  // Tested against undefined and not for truth, so a percent of 0 would still count as a discount.
  // Otherwise the amount is shown, 0 if there is none.
  const isDiscount = discountPercent !== undefined
  // A percent of 90 becomes 9, which is formatted as 9折; slice drops the last character, because
  // the sign is drawn below in a span of its own.
  const figure = isDiscount
    ? formatCouponDiscount(discountPercent / 10).slice(0, -1)
    : formatCouponYuan(amountFen)
  // Custom properties are not part of CSSProperties, hence the cast. A figure of 9 passes 1 as its
  // digits, and 8.5 would pass 3, with the point counted.
  const style = {
    '--icon': `url(/assets/mine/coupon/${icon}.png)`,
    '--digits': figure.length,
  } as CSSProperties
  return (
    <div className={css.stub} style={style}>
      <span className={css.amount}>
        {!isDiscount && <span className={css.yuan}>¥</span>}
        {figure}
        {isDiscount && <span className={css.tenths}>折</span>}
      </span>
      <span className={css.caption}>{leftCaption(coupon)}</span>
    </div>
  )
}

/** Blank tickets in place of those that are on their way. */
export const MineCouponSkeleton = () => (
  <div className={css.skeleton} role="status" aria-label="正在加载">
    <div className={css.blank} />
    <div className={css.blank} />
  </div>
)
