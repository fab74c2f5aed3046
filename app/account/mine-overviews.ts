import type { MineSelvoraState, SelvoraApplyProgressStatus } from './application/receipt.ts'
import { SelvoraApplySubmitRepository } from './application/submit-repository.ts'
import { MineRepository, placeholderPause } from './mine-repository.ts'

export interface MineSelvoraOverview {
  state: MineSelvoraState
  subtitle: string
  actionLabel: string
}

export interface MineSocialStats {
  /** Those that the user received. */
  likes: number
  following: number
  followers: number
}

export type MineBenefitsOverview = Record<'coupons' | 'orders' | 'dutyFree' | 'signUps', string>

export interface MineIptvOverview {
  loggedIn: boolean
  status?: string
}

const subtitles: Record<MineSelvoraState, string> = {
  none: '开通Selvora号，创作与分享',
  pending: '申请审核中',
  approved: '机构与达人账号管理',
}

const actions: Record<SelvoraApplyProgressStatus, string> = {
  supplement: '补充资料',
  rejected: '修改申请',
  approved: '进入管理',
  pending: '查看进度',
  unknown: '查看进度',
}

/** What the phone answers by itself, since no server tells it yet. */
export const MineOverviews = {
  async fetchSelvora(): Promise<MineSelvoraOverview> {
    await placeholderPause()
    const receipt = SelvoraApplySubmitRepository.prepareCurrent()
    const state = receipt?.state ?? 'none'
    return {
      state,
      subtitle: subtitles[state],
      actionLabel: receipt ? actions[receipt.progress] : '申请开通',
    }
  },

  async fetchSocialStats(): Promise<MineSocialStats | undefined> {
    await placeholderPause()
    return MineRepository.loggedIn ? { likes: 0, following: 0, followers: 0 } : undefined
  },

  async fetchBenefits(): Promise<MineBenefitsOverview> {
    await placeholderPause()
    return MineRepository.loggedIn
      ? { coupons: '3张可用', orders: '全部订单', dutyFree: '1项待核销', signUps: '报名记录' }
      : { coupons: '', orders: '', dutyFree: '', signUps: '' }
  },

  async fetchIptv(): Promise<MineIptvOverview> {
    await placeholderPause()
    return MineRepository.loggedIn ? { loggedIn: true, status: '未绑定' } : { loggedIn: false }
  },
}
