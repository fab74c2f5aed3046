import type { ListPage } from '../../core/paged-list.ts'
import { answerTime, localPage } from '../shop/local-page.ts'
import type { MineCoupon, MineCouponStatus } from './mine-coupon.ts'
import { sampleCoupons } from './sample-coupons.ts'

export interface MineCouponQuery extends ListPage<MineCoupon> {
  /** Of this status, on all pages. */
  total: number
}

/** No shop is connected: the coupons are samples. Nothing changes one, so a sign-out has nothing to take back. */
export const MineCouponRepository = {
  async fetch(page: number, status: MineCouponStatus): Promise<MineCouponQuery> {
    await answerTime()
    const coupons = sampleCoupons.filter((coupon) => coupon.status === status)
    return { ...localPage(coupons, page), total: coupons.length }
  },

  peek: (id: string) => sampleCoupons.find((coupon) => coupon.id === id),
}
