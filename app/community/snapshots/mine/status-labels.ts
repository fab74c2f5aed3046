/*
 * Gives each status of a person's own snapshot its Chinese label; the Record type refuses a status
 * left without one.
 */
import type { SnapshotMineStatus } from '../../posts/store/own-snapshots.ts'

export const statusLabels: Record<SnapshotMineStatus, string> = {
  published: '已发布',
  reviewing: '审核中',
  rejected: '未通过',
}
