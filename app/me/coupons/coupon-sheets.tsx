/*
 * Opens the sheets of text about coupons: the general notes on use, and the terms of a single
 * coupon. Both hand their content to showNotes, which frames it with a title, a close button and a
 * last line.
 */
import type { ReactNode } from 'react'
import { TextButton } from '../../ui/status/page-note.tsx'
import { Sheet, SheetGrip, showSheet } from '../../ui/modals/sheet.tsx'
import css from './coupon-sheets.module.css'
import {
  formatCouponDateTime,
  formatCouponRange,
  formatCouponYuan,
  offerText,
  thresholdText,
  type MineCoupon,
} from './mine-coupon.ts'

export const showUsageGuide = () =>
  showNotes('使用说明', <p className={css.line}>最终优惠金额以结算结果为准。</p>, '暂无更多平台说明。')

export function showCouponRules(coupon: MineCoupon) {
  const { maxDiscountFen, usedAt } = coupon
  // The order of the keys is the order of the rows. A term that doesn't apply comes out as
  // undefined, false or an empty string.
  const rules = Object.entries({
    券名称: coupon.name,
    优惠内容: offerText(coupon),
    使用门槛: thresholdText(coupon),
    适用范围: coupon.scope,
    有效期: formatCouponRange(coupon.validFrom, coupon.validUntil),
    最高优惠: maxDiscountFen !== undefined && `${formatCouponYuan(maxDiscountFen)}元`,
    使用时间: usedAt && formatCouponDateTime(usedAt),
  })
  // A falsy value draws no row. The 9折 sample has neither threshold nor usedAt, so five of the
  // seven rows remain, among them 最高优惠 with 50元.
  const rows = rules.map(
    ([label, value]) =>
      value && (
        <div key={label}>
          <dt className={css.label}>{label}</dt>
          <dd className={css.value}>{value}</dd>
        </div>
      ),
  )
  return showNotes('使用规则', <dl className={css.rules}>{rows}</dl>, '暂无详细使用规则')
}

const showNotes = (title: string, notes: ReactNode, lastLine: string) =>
  showSheet((close) => (
    <Sheet label={title} className={css.sheet}>
      <header className={css.head}>
        <SheetGrip className={css.grip}>
          <h2 className={css.title}>{title}</h2>
        </SheetGrip>
        <TextButton onTap={() => close()}>关闭</TextButton>
      </header>
      <div className={css.notes}>
        {notes}
        <p className={css.last}>{lastLine}</p>
      </div>
    </Sheet>
  ))
