/*
 * Checks how overlapping loads are merged, what a failed load leaves behind, and which words and
 * steps a state gets. The first test only watches the repository's calls, the second makes them
 * reject, and the table needs no controller at all.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { SelvoraApplySubmitRepository } from '../../../../account/application/submit-repository.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { QvToken } from '../../../../core/server/token.ts'
import { sampleReceipt } from '../draft/samples.ts'
import { ApplyProgress } from './progress.ts'
import { statusCopy, timeline } from './wording.ts'

afterEach(() => vi.restoreAllMocks())

test('refreshes asked for during a load become one, which stays the user’s own', async () => {
  await QvToken.setToken('session')
  const fetches = vi.spyOn(SelvoraApplySubmitRepository, 'fetchCurrent')
  const progress = new ApplyProgress()
  // The first call starts at once with false. The other three share one queued load, which turns
  // manual with the third and stays so after the fourth: false || true.
  for (const manual of [false, false, true, false]) void progress.reload(manual)

  await vi.waitFor(() => expect(progress.receipt?.progress).toBe('approved'))
  expect(fetches.mock.calls).toEqual([[false], [true]])
  expect(QvToast.current).toBeUndefined()
  await progress.reload(true)
  expect(QvToast.current?.text).toBe('暂无新的进度')
})

test('a failed load keeps the receipt that shows; without one the page says so', async () => {
  vi.spyOn(SelvoraApplySubmitRepository, 'fetchCurrent').mockRejectedValue(new Error())
  const receipt = sampleReceipt()
  // With a receipt the failure is told by a toast and failed stays false; without one failed is
  // set instead.
  const [shown, blank] = [new ApplyProgress(receipt), new ApplyProgress()]
  await Promise.all([shown.reload(), blank.reload()])

  expect(shown).toMatchObject({ receipt, failed: false, refreshing: false })
  expect(blank.failed).toBe(true)
  expect(QvToast.current?.text).toBe('暂时无法更新，请稍后重试')
})

// A note of blanks counts as none, and canEdit offers nothing once the application is approved.
test.each([
  [{ progress: 'supplement', reviewNote: '  ' }, '补充资料', ['待补充资料', '审核完成后更新结果']],
  [{ progress: 'rejected' }, undefined, ['审核未通过', '未通过']],
  [{ progress: 'rejected', canEdit: true, reviewNote: '重名' }, '修改申请', ['重名', '重名']],
  [{ progress: 'approved', canEdit: true }, undefined, ['审核已完成', '已通过']],
] as const)('%j offers %s', (told, revise, subtitles) => {
  // The first step is the same in each state, so only the later ones are compared.
  const [submitted, ...review] = timeline(sampleReceipt(told))
  expect(statusCopy(sampleReceipt(told)).revise).toBe(revise)
  expect(submitted?.time).toBe('2026年3月5日 09:30')
  expect(review.map(({ subtitle }) => subtitle)).toEqual(subtitles)
})
