import { makeAutoObservable, observable, observableRef, observableShallow } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Files } from '../../../phone/files.ts'
import { temporaryPath } from '../../../phone/temporary-files.ts'
import { pause } from '../../../phone/waiting.ts'
import { showActionSheet } from '../../../ui/modals/action-sheet.tsx'
import { SnapshotMediaPicker, type SnapshotPickedMedia } from '../../../ui/pictures/media-picker.tsx'
import { mostSupplementFiles } from '../store/records.ts'
import { TipReportRepository } from '../tip-repository.ts'

export interface LocalMedia extends SnapshotPickedMedia {
  /** Nothing is sent yet: the "upload" sees that the file is still there. */
  phase: 'ready' | 'uploading' | 'success' | 'failed'
}

/** The timeline tells its files apart by their endings. */
export const isVideoFile = (path: string) => /\.(mp4|mov|m4v|avi|webm)$/i.test(path)

const failed = '提交失败，请稍后重试'

/** A note and files that are added to one of the user's own tips. */
export class Supplement {
  note = ''
  media: LocalMedia[] = []
  /** From the tap on the add tile until the files are here. */
  picking = false
  submitting = false
  /** Why the last try failed. */
  message?: string = undefined
  #tipId: string
  #submitToken = `sup_${Date.now() * 1000}`
  #closed = false

  constructor(tipId: string) {
    this.#tipId = tipId
    makeAutoObservable(this, { media: observableShallow })
  }

  onInit() {
    this.#closed = false
  }

  onClose() {
    this.#closed = true
  }

  get hasDraft() {
    return Boolean(this.note.trim() || this.media.length)
  }

  get staysOpen() {
    return this.submitting
  }

  get room() {
    return mostSupplementFiles - this.media.length
  }

  get canSubmit() {
    const isSound = this.media.every(({ phase }) => phase === 'ready' || phase === 'success')
    return this.hasDraft && isSound && !this.submitting && !this.picking
  }

  add = async () => {
    if (this.submitting || this.picking || !this.room) return
    this.picking = true
    const picked = await pick(this.room).finally(() => (this.picking = false))
    for (const item of picked)
      if (item && this.room)
        this.media.push(observable<LocalMedia>({ ...item, phase: 'ready' }, { thumbnail: observableRef }))
  }

  remove(item: LocalMedia) {
    if (!this.submitting) this.media = this.media.filter((other) => other !== item)
  }

  async retry(item: LocalMedia) {
    if (!this.submitting) await check(item)
  }

  /** Answers whether it was taken. */
  async submit() {
    if (!this.canSubmit) return false
    this.submitting = true
    this.message = undefined
    this.message = await this.send().catch(() => failed)
    if (this.message) this.submitting = false
    else QvToast.show('补充材料已提交')
    return !this.message
  }

  /** Answers why not. */
  private async send() {
    // The session may have ended meanwhile. Who stays a guest is refused by the store.
    await LoginGuard.ensureLoggedIn()
    // Somebody else has signed in, and begins anew.
    if (this.#closed) return failed
    for (const item of this.media) if (item.phase !== 'success') await check(item)
    if (this.media.some(({ phase }) => phase === 'failed')) return '请重试或删除上传失败的文件'
    // Picked files go with this page; the timeline gets copies, which last until the next start.
    let copies = this.media.map(pathForCopy)
    try {
      for (const [i, { path }] of this.media.entries()) await Files.write(copies[i]!, await Files.read(path))
      const refusal = await TipReportRepository.submitSupplement(
        this.#submitToken,
        this.#tipId,
        copies,
        this.note,
      )
      if (!refusal) copies = []
      return refusal
    } finally {
      for (const unused of copies) Files.remove(unused).catch(() => {})
    }
  }
}

async function pick(room: number) {
  const source = await showActionSheet(
    [
      { choice: 'camera', label: '拍照' },
      { choice: 'image', label: '相册图片' },
      { choice: 'video', label: '相册视频' },
    ],
    undefined,
    '取消',
  )
  if (source === 'camera') return [await SnapshotMediaPicker.capturePhoto()]
  return source ? SnapshotMediaPicker.pickFromAlbum(source, room) : []
}

async function check(item: LocalMedia) {
  item.phase = 'uploading'
  await pause(80)
  item.phase = (await Files.exists(item.path)) ? 'success' : 'failed'
}

/** A film of another kind, such as a phone's ".3gp", must still be known for one. */
const pathForCopy = ({ path, isVideo }: LocalMedia) =>
  temporaryPath('supplement', isVideo && !isVideoFile(path) ? 'mp4' : path.split('.').at(-1)!)
