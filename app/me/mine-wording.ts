/*
 * Writes counts with commas and puts Chinese labels into the app's language. A comma goes in
 * wherever a multiple of three digits is left before the end, so -100000 becomes -100,000, and \B
 * keeps -100 from getting one behind its minus.
 */
import { text } from '../core/language.ts'

/** A count with its thousands set apart. */
export const formatMineCount = (count: number) => String(count).replace(/\B(?=(\d{3})+$)/g, ',')

const english = new Map([
  ['申请审核中', 'Under review'],
  ['查看进度', 'View progress'],
  ['开通Selvora号，创作与分享', 'Open a Selvora account to create and share'],
  ['申请开通', 'Apply'],
  ['补充资料', 'Add details'],
  ['修改申请', 'Edit application'],
  ['进入管理', 'Manage'],
  ['机构与达人账号管理', 'Manage organization and creator accounts'],
  ['加载中', 'Loading'],
  ['可用积分', 'Available points'],
  ['积分明细', 'Points history'],
  ['登录后查看积分与兑换权益', 'Sign in to see points'],
  ['去登录', 'Sign in'],
  ['未绑定', 'Not linked'],
])

/** An overview's label in the app's language. */
export const mineStatusLabel = (label: string) => text(label, english.get(label) ?? label)
