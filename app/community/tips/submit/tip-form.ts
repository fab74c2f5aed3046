import { makeAutoObservable, observableRef } from 'mobx'
import { validPhone } from '../../../account/account-rules.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { toastUnlessExpired, userText } from '../../../core/server/failures.ts'
import { openWhenKnown } from '../../../ui/one-at-a-time.ts'
import { MediaAttachments } from '../../posts/attach/media-attachments.ts'
import type { TipReportCategory } from '../tip-report.ts'
import { TipReportRepository } from '../tip-repository.ts'

export const longestDescription = 1000

/** In the order of the page. */
const fields = ['category', 'description', 'phone', 'agreement'] as const

export type TipField = (typeof fields)[number]

/** A tip while it is written. Whatever fails, all of it stays. */
export class TipForm implements Controller {
  category?: TipReportCategory = undefined
  description = ''
  name = ''
  phone = ''
  agreed = false
  readonly media = new MediaAttachments(() => this.submitting)
  categories: TipReportCategory[] = []
  /** As of the last try; each goes once its field is mended. */
  complaints: Partial<Record<TipField, string>> = {}
  submitting = false
  #categoriesLoading = false
  #layer: Layer
  #closed = false

  constructor(layer: Layer) {
    this.#layer = layer
    makeAutoObservable(this, { media: false, category: observableRef, categories: observableRef })
  }

  onInit() {
    this.#closed = false
    void this.loadCategories()
  }

  onClose() {
    this.#closed = true
    this.media.cancelUpload()
  }

  get hasDraft() {
    const isWritten = [this.description, this.name, this.phone].some((text) => text.trim())
    return Boolean(isWritten || this.category || this.media.items.length)
  }

  get busy() {
    return this.submitting || this.media.picking
  }

  change(values: Partial<Pick<TipForm, 'category' | 'description' | 'name' | 'phone' | 'agreed'>>) {
    Object.assign(this, values)
    for (const field of fields) if (!this.faults[field]) delete this.complaints[field]
  }

  /** Lets the user choose, unless there are no categories: then these are asked for once more. */
  async withCategories(choose: () => unknown) {
    if (this.#categoriesLoading) return QvToast.show('分类加载中，请稍候')
    if (this.categories.length) return choose()
    return openWhenKnown(
      () => this.loadCategories(),
      () => (this.categories.length ? choose() : QvToast.show('分类加载失败，请稍后重试')),
    )
  }

  /** Answers the first field that is wrong. */
  async submit(): Promise<TipField | undefined> {
    if (this.busy) return undefined
    this.complaints = { ...this.faults }
    const wrong = fields.find((field) => this.complaints[field])
    if (!wrong) await this.send()
    return wrong
  }

  private get faults(): TipForm['complaints'] {
    const phone = this.phone.trim()
    return {
      category: this.category ? undefined : '请选择爆料分类',
      description: this.description.trim() ? undefined : '请填写事件描述',
      phone: validPhone(phone) ? undefined : phone ? '请输入正确的手机号码' : '请输入手机号码',
      agreement: this.agreed ? undefined : '请先阅读并同意《爆料须知》',
    }
  }

  private async send() {
    // Taken before the uploads: what goes out is what was checked.
    const checked = {
      atype: this.category!.name,
      content: this.description,
      realName: this.name,
      phone: this.phone,
    }
    this.submitting = true
    try {
      // The session may have ended while the tip was written.
      if (!(await LoginGuard.ensureLoggedIn()) || this.#closed) return
      const uploaded = await this.media.upload()
      if (this.#layer.leaving) return
      await TipReportRepository.submitTipReport({ ...checked, ...uploaded })
      // Also to whoever has given it up on its way: the newsroom has it.
      QvToast.show('爆料已提交')
      QvNavigator.close(this.#layer, true)
    } catch (error) {
      if (!this.#layer.leaving) toastUnlessExpired(userText(error, '提交失败，请稍后重试'))
    } finally {
      this.submitting = this.#layer.leaving
    }
  }

  private async loadCategories() {
    this.#categoriesLoading = true
    this.categories = await TipReportRepository.fetchSubmitCategories().catch(() => [])
    this.#categoriesLoading = false
  }
}
