/*
 * Loads the coupons of one fixed status and keeps the total that came with the latest answer, as
 * an observable.
 */
import { makeObservable, observable } from 'mobx'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineCouponRepository, type MineCouponQuery } from './coupon-repository.ts'
import type { MineCoupon, MineCouponStatus } from './mine-coupon.ts'

/** The coupons of one status, which is its filter. */
export class CouponList extends PagedList<MineCoupon, MineCouponStatus> {
  /** Nothing before the first answer. */
  total?: number = undefined

  constructor(status: MineCouponStatus) {
    super({
      fetch: (page) => MineCouponRepository.fetch(page, status),
      filter: status,
      onKeptRows: () => QvToast.show('刷新失败，请稍后重试'),
    })
    makeObservable(this, { total: observable })
  }

  /**
   * Looks the coupon up again by id, since the row on screen may be out of date. If it is no
   * longer usable, the list is refreshed after the message.
   */
  async use({ id }: MineCoupon) {
    if (MineCouponRepository.peek(id)?.status === 'usable') return QvToast.show('商城暂未接入，暂不可用')
    QvToast.show('优惠券已失效')
    await this.refresh()
  }

  protected override took({ total }: MineCouponQuery) {
    this.total = total
  }
}
