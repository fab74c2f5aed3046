import type { Layer } from '../../../../core/navigator/layer.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { userText } from '../../../../core/server/failures.ts'
import { pickFiles } from '../../../../phone/picker.ts'
import { pictureSize } from '../../../../phone/pictures.ts'
import { cropImage } from '../../../../ui/pictures/crop-image.tsx'
import { keepPicked, SnapshotMediaPicker } from '../../../../ui/pictures/media-picker.tsx'
import { SelvoraApplyUploadRepository, uploadFailed } from '../draft/file.ts'
import type { SelvoraApplyFile, SelvoraApplySlot } from '../draft/file.ts'
import type { SelvoraApplySession } from '../draft/session.ts'

const mostBytes = 5 * 1024 * 1024

/** Fills the picture slots of an application. An upload ends in the session, also when the form has closed. */
export class SlotPictures {
  #session: SelvoraApplySession
  #form: Layer
  #keeper: Layer

  /** The pictures last as long as the `keeper`; the submission keeps copies of its own. */
  constructor(session: SelvoraApplySession, form: Layer, keeper: Layer) {
    this.#session = session
    this.#form = form
    this.#keeper = keeper
  }

  async choose(slot: SelvoraApplySlot) {
    const path = await (slot === 'avatar' ? this.#pickAndCrop() : this.#pick(this.#keeper))
    if (path) await this.#upload(slot, path)
  }

  async retry(slot: SelvoraApplySlot) {
    const path = this.#session.draft[slot]?.localPath
    if (path) await this.#upload(slot, path)
  }

  remove(slot: SelvoraApplySlot) {
    this.#session.draft = this.#session.draft.clearFile(slot)
  }

  async #pick(page: Layer) {
    const source = await SnapshotMediaPicker.chooseCaptureOrAlbum({
      cameraLabel: '拍照',
      albumLabel: '从相册选择',
      cancelLabel: '取消',
      albumFirst: true,
    })
    if (!source) return undefined
    try {
      const [file] = await pickFiles('image', { camera: source === 'camera' })
      if (!file || this.#form.leaving) return undefined
      if (file.size > mostBytes) return void QvToast.show('图片超过 5MB，请重新选择')
      // The album lets through any file that the user insists on.
      await pictureSize(file)
      return await keepPicked(file, page)
    } catch {
      return void QvToast.show('无法读取图片，请重试')
    }
  }

  async #pickAndCrop() {
    const whole = await this.#pick(this.#form)
    if (!whole || this.#form.leaving) return undefined
    const cut = await cropImage(whole, 1, this.#keeper)
    if (cut?.error) QvToast.show(cut.error)
    return cut?.path
  }

  async #upload(slot: SelvoraApplySlot, localPath: string) {
    const session = this.#session
    const attempt = (session.draft[slot]?.attempt ?? 0) + 1
    const file: SelvoraApplyFile = { slot, attempt, localPath, mock: false, phase: 'uploading', progress: 0 }
    const apply = (told: SelvoraApplyFile) => (session.draft = session.draft.applyUploadResult(told))
    session.draft = session.draft.withFile(file)
    try {
      apply(await SelvoraApplyUploadRepository.upload(file, (progress) => apply({ ...file, progress })))
    } catch (error) {
      apply({ ...file, phase: 'failed', error: userText(error, uploadFailed) })
    }
  }
}
