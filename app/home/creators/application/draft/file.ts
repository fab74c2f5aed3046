import type { ApplicationPictures, SelvoraApplySubmission } from '../../../../account/application/receipt.ts'
import { pause } from '../../../../phone/waiting.ts'

export const slots = ['license', 'authorization', 'avatar'] as const

export type SelvoraApplySlot = (typeof slots)[number]
type SelvoraApplyFilePhase = 'idle' | 'uploading' | 'success' | 'failed'

/** The picture in one slot of the application, and how its upload stands. */
export type SelvoraApplyFile = Readonly<{
  slot: SelvoraApplySlot
  /** Counts the uploads of the slot; only the newest may answer. */
  attempt: number
  localPath?: string
  remoteId?: string
  mock: boolean
  phase: SelvoraApplyFilePhase
  /** From 0 to 1. */
  progress: number
  error?: string
}>

export const uploadFailed = '上传失败，请重试'

/** The file that a submission names for a slot, if it has one. */
export function submittedFile(
  slot: SelvoraApplySlot,
  snapshot: SelvoraApplySubmission,
  pictures: ApplicationPictures,
): SelvoraApplyFile | undefined {
  const remoteId = snapshot[`${slot}FileId`]
  if (!remoteId) return undefined
  const mock = snapshot[`${slot}Mock`] || remoteId.startsWith('mock:')
  return {
    slot,
    attempt: 1,
    localPath: pictures[`${slot}Path`],
    remoteId,
    mock,
    phase: 'success',
    progress: 1,
  }
}

/** Plays an upload: no byte is read or sent. */
export const SelvoraApplyUploadRepository = {
  /** The slots whose uploads are made to fail. */
  debugFailKeys: new Set<SelvoraApplySlot>(),

  async upload(
    { slot, attempt, localPath }: Pick<SelvoraApplyFile, 'slot' | 'attempt' | 'localPath'>,
    onProgress: (share: number) => void,
  ): Promise<SelvoraApplyFile> {
    await pause(20)
    const file = { slot, attempt, localPath }
    if (SelvoraApplyUploadRepository.debugFailKeys.has(slot))
      return { ...file, mock: false, phase: 'failed', progress: 0, error: '网络失败，请重试' }
    onProgress(1)
    return { ...file, remoteId: `mock:${slot}:${attempt}`, mock: true, phase: 'success', progress: 1 }
  },
}
