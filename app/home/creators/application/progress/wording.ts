/*
 * Turns a receipt into what the progress page says: a title, description and button label for its
 * state, and the steps of the review. The functions keep no state and leave the receipt as it is.
 * In the states that use the review note, it goes before the fixed sentence.
 */
import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { QvDate } from '../../../../core/formats/date.ts'

export interface StatusCopy {
  title: string
  description: string
  note?: string
  /** The words on the button that reopens the form, where it may be reopened. */
  revise?: string
}

export interface TimelineStep {
  title: string
  subtitle: string
  time?: string
  /** Done, under way, or still to come. */
  kind: 'check' | 'ring' | 'hollow'
}

export const clock = (time: Date) => QvDate.formatDateTime(time, 'yyyy年M月d日 HH:mm')

export function statusCopy({ progress, reviewNote, canEdit }: SelvoraApplyReceipt): StatusCopy {
  // A note of blanks becomes an empty text, which || replaces just like a missing note; with ?? it
  // would be shown as an empty line.
  const reason = reviewNote?.trim()
  // There is no default case, so under strict null checks a new progress value without its own
  // case fails to compile.
  switch (progress) {
    case 'pending':
      return { title: '审核中', description: '申请已提交，请等待平台审核', note: '审核结果可在本页查看' }
    case 'supplement':
      return { title: '待补充资料', description: reason || '请补充资料后重新提交', revise: '补充资料' }
    case 'rejected':
      return {
        title: '未通过',
        description: reason || '申请未通过',
        ...(canEdit ? { revise: '修改申请' } : { note: '当前申请不可修改，可查看入驻帮助' }),
      }
    case 'approved':
      return { title: '审核通过', description: 'Selvora号已开通，可以开始创作与管理' }
    case 'unknown':
      return { title: '状态更新中', description: '当前进度暂时无法识别，请刷新后再看' }
  }
}

export const timeline = (receipt: SelvoraApplyReceipt): TimelineStep[] => [
  { title: '申请已提交', subtitle: '申请资料已成功提交', time: clock(receipt.submittedAt), kind: 'check' },
  ...reviewSteps(receipt),
]

function reviewSteps({ progress, reviewNote, reviewedAt }: SelvoraApplyReceipt): TimelineStep[] {
  const reason = reviewNote?.trim()
  if (progress === 'approved')
    return [
      { title: '平台审核', subtitle: '审核已完成', kind: 'check' },
      { title: '审核通过', subtitle: reviewedAt ? clock(reviewedAt) : '已通过', kind: 'check' },
    ]
  if (progress === 'rejected')
    return [
      { title: '平台审核中', subtitle: reason || '审核未通过', kind: 'check' },
      { title: '审核结果', subtitle: reason || '未通过', kind: 'check' },
    ]
  // The approved and rejected states have returned above, which narrows progress to these three
  // keys.
  const underWay = {
    pending: '正在审核主体资质及账号资料',
    supplement: reason || '待补充资料',
    unknown: '状态更新中',
  }
  return [
    { title: '平台审核中', subtitle: underWay[progress], kind: 'ring' },
    { title: '审核结果', subtitle: '审核完成后更新结果', kind: 'hollow' },
  ]
}
