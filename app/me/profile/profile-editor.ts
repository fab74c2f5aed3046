import { makeAutoObservable, observableRef } from 'mobx'
import { currentUid } from '../../account/local-session.ts'
import type { MineAccount } from '../../account/mine-account.ts'
import { MineController } from '../../account/mine-controller.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { mineErrorText } from '../../account/mine-unavailable.ts'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { isNicknameValid, saveAccount } from './save-account.ts'

/** The profile as it is being edited, beside what the server has. */
export class ProfileEditor implements Controller {
  /** Nothing until the server has told the profile: a blank one would be saved over the real one. */
  draft?: MineAccount = undefined
  loadError?: string = undefined
  saving = false
  private baseline?: MineAccount = undefined
  #owner = ''
  /** A profile that comes late must not replace one that is being edited. */
  #load = new Latest()
  /** By the photo's path, so that a second try doesn't send it again. */
  #uploaded = new Map<string, string>()

  constructor() {
    makeAutoObservable<this, 'baseline'>(this, { draft: observableRef, baseline: observableRef })
  }

  onInit() {
    void this.load()
  }

  /** Edits wait for their writer to sign in again; nobody else gets them. */
  onUserChange() {
    if (!this.dirty || (MineRepository.loggedIn && currentUid() !== this.#owner)) void this.load()
  }

  get dirty() {
    const { draft, baseline } = this
    if (!draft || !baseline) return false
    return (
      draft.nickname.trim() !== baseline.nickname ||
      draft.email.trim() !== baseline.email ||
      (['bio', 'gender', 'location', 'avatar'] as const).some((field) => draft[field] !== baseline[field])
    )
  }

  get nicknameRefused() {
    return this.dirty && !isNicknameValid(this.draft!.nickname)
  }

  get canSave() {
    return this.dirty && !this.nicknameRefused && !this.saving
  }

  async load() {
    this.draft = this.baseline = this.loadError = undefined
    const asked = MineRepository.fetchAccount({ strict: true }).then((account) => ({ account }))
    try {
      const answer = await this.#load.run(asked)
      if (!answer) return
      this.draft = this.baseline = answer.account
      this.#owner = currentUid()
      if (!this.draft) this.loadError = text('请先登录', 'Please log in')
    } catch (error) {
      this.loadError = mineErrorText(error)
    }
  }

  change(fields: Partial<MineAccount>) {
    if (this.draft && !this.saving) this.draft = { ...this.draft, ...fields }
  }

  /** Answers whether it was saved; all edits stay when it wasn't. */
  async save() {
    if (!this.canSave) return false
    const { avatar, ...rest } = this.draft!
    this.saving = true
    try {
      const edited = { ...rest, avatar: this.#uploaded.get(avatar) ?? avatar }
      const saved = await saveAccount(edited, (url) => this.#uploaded.set(avatar, url))
      MineController.ensure().account = saved
      this.baseline = { ...this.draft!, nickname: rest.nickname.trim(), email: rest.email.trim() }
      QvToast.show(text('保存成功', 'Saved'))
      return true
    } catch (error) {
      toastUnlessExpired(mineErrorText(error))
      return false
    } finally {
      this.saving = false
    }
  }
}
