import { makeAutoObservable } from 'mobx'
import { characterCount } from '../../../core/formats/characters.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Keyboard } from '../../../phone/keyboard.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { SnapshotMediaPicker } from '../../../ui/pictures/media-picker.tsx'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import type { InterestCircleCategory } from '../interest-circle.ts'
import { showInterestCategorySheet } from './category-sheet.tsx'
import { pickCirclePicture } from './circle-picture.ts'

/** In whole characters. */
export const longest = { name: 12, intro: 100 }

const shapes = { avatar: 1, cover: 16 / 9 }

export type CirclePicture = keyof typeof shapes

function nameErrorOf(name: string) {
  const length = characterCount(name.trim())
  if (!length) return '请填写圈子名称'
  return length < 2 || length > longest.name ? '名称需为 2–12 个字符' : undefined
}

/** What the user has entered for a new circle. */
export class CircleForm {
  name = ''
  intro = ''
  /** The cropped files, which go with the page. */
  avatar?: string = undefined
  cover?: string = undefined
  category?: InterestCircleCategory = undefined
  errors: Partial<Record<CirclePicture | 'name' | 'category', string>> = {}
  picking = false
  submitting = false
  #page: Layer

  constructor(page: Layer) {
    this.#page = page
    makeAutoObservable(this)
  }

  get canSubmit() {
    const isComplete = this.avatar && this.cover && this.category && !nameErrorOf(this.name)
    return !!isComplete && !this.picking && !this.submitting
  }

  get dirty() {
    return !!(this.name || this.intro || this.avatar || this.cover || this.category)
  }

  /** A picture that is refused leaves the one before in its place. */
  async pickImage(target: CirclePicture) {
    if (this.picking || this.submitting) return
    Keyboard.hide()
    const source = await SnapshotMediaPicker.chooseCaptureOrAlbum()
    if (!source) return
    this.picking = true
    const result = await pickCirclePicture(source, shapes[target], this.#page).catch(() => undefined)
    this.picking = false
    if (!result) return
    this[target] = result.path ?? this[target]
    this.errors[target] = result.error
  }

  async pickCategory() {
    Keyboard.hide()
    const chosen = await showInterestCategorySheet(this.category)
    if (!chosen) return
    this.category = chosen
    this.errors.category = undefined
  }

  async submit() {
    const { name, intro, avatar, cover, category } = this
    this.errors = {
      name: nameErrorOf(name),
      avatar: avatar ? this.errors.avatar : '请上传圈子头像',
      category: category ? undefined : '请选择兴趣分类',
      cover: cover ? this.errors.cover : '请上传圈子封面',
    }
    if (!this.canSubmit) return
    this.submitting = true
    try {
      await InterestCircleRepository.createCircle({
        name,
        intro,
        categoryKey: category!.key,
        avatarUrl: avatar,
        coverUrl: cover,
      })
      QvToast.show('创建成功')
      QvNavigator.close(this.#page, true)
    } catch {
      QvToast.show('创建失败，请稍后重试')
    } finally {
      this.submitting = false
    }
  }

  /** Answers whether the page stays for now: what was entered isn't given up unasked. */
  holdsBack() {
    if (this.dirty && !this.submitting) void this.askToGiveUp()
    return this.dirty
  }

  private async askToGiveUp() {
    const options = { title: '放弃创建？', cancelText: '继续编辑' }
    if (await QvDialog.confirm('放弃', '已填写的内容将不会保存。', options)) QvNavigator.close(this.#page)
  }
}
