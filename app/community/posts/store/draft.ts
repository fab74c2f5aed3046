/*
 * Defines a draft, the small facts that a view shows of it, and its way into and out of the stored
 * index. `toJson` writes absent fields as null, and `fromJson` turns null or blank ones back into
 * undefined, so a new field has to be added to both.
 */
import { parseDateTime } from '../../../core/formats/date-parsing.ts'
import { QvDate } from '../../../core/formats/date.ts'
import { fieldNumber, fieldText, type Fields } from '../../../core/server/fields.ts'
import { formatSnapshotDateTime } from '../../trade-copy.ts'

/** An unfinished snapshot, with copies of its pictures or its video among the phone's files. */
export interface SnapshotDraft {
  id: string
  content: string
  updatedAt: Date
  imageAssets: string[]
  videoAsset?: string
  videoDurationSeconds?: number
  topicId?: string
  topicTitle?: string
  locationLabel?: string
}

/**
 * Other values become text, so 12 is read as '12'.
 */
const optional = (value: unknown) => String(value ?? '').trim() || undefined

export const SnapshotDraft = {
  timeLabel: (draft: SnapshotDraft) => `保存于 ${formatSnapshotDateTime(draft.updatedAt)}`,
  isVideo: (draft: SnapshotDraft) => Boolean(draft.videoAsset),
  // A video outranks pictures: a draft with both counts 1, and `coverPath` prefers the video too.
  mediaCount: (draft: SnapshotDraft) => (draft.videoAsset ? 1 : draft.imageAssets.length),
  /** Nothing for a draft of only text. */
  coverPath: (draft: SnapshotDraft): string | undefined => draft.videoAsset ?? draft.imageAssets[0],

  toJson: (draft: SnapshotDraft) => ({
    id: draft.id,
    content: draft.content,
    updatedAt: QvDate.localIso(draft.updatedAt),
    imageAssets: draft.imageAssets,
    videoAsset: draft.videoAsset ?? null,
    videoDurationSeconds: draft.videoDurationSeconds ?? null,
    topicId: draft.topicId ?? null,
    topicTitle: draft.topicTitle ?? null,
    locationLabel: draft.locationLabel ?? null,
  }),

  // Replaces bad values instead of throwing. A missing id becomes empty, and the store drops such
  // rows when it reads its index; an unreadable time becomes now.
  fromJson: (stored: Fields): SnapshotDraft => ({
    id: String(stored.id ?? ''),
    content: String(stored.content ?? ''),
    updatedAt: parseDateTime(fieldText(stored.updatedAt)) ?? new Date(),
    imageAssets: Array.isArray(stored.imageAssets)
      ? stored.imageAssets.flatMap((path) => optional(path) ?? [])
      : [],
    videoAsset: optional(stored.videoAsset),
    videoDurationSeconds: fieldNumber(stored.videoDurationSeconds),
    topicId: optional(stored.topicId),
    topicTitle: optional(stored.topicTitle),
    locationLabel: optional(stored.locationLabel),
  }),
}
