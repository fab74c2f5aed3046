/*
 * Holds what the user enters in the feedback form and sends it. Pictures are checked and start
 * uploading as soon as they are picked; a submission waits for them, then sends the texts together
 * with the pictures' remote addresses. A failure inside send is thrown and becomes a message in
 * submit, while success clears the form. The page's layer supplies the opening text and tells
 * pending work when the page is leaving.
 */
import { makeAutoObservable, when } from 'mobx'
import { LoginGuard } from '../../account/login-guard.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { toastUnlessExpired } from '../../core/server/failures.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { pickFiles } from '../../phone/picker.ts'
import { keepPicked } from '../../ui/pictures/media-picker.tsx'
import { largestScreenshot, MineFeedbackRepository, type MineFeedbackFailure } from './feedback-repository.ts'
import { codeText, formFailureText, typeLabel, type FeedbackType } from './feedback-wording.ts'
import { isJpegOrPng, Screenshot } from './screenshot.ts'

export const longestTitle = 60
export const mostScreenshots = 3

export type FeedbackField = 'title' | 'content'

/** What the user writes and picks. It stays, whatever fails, until the server has taken it. */
export class FeedbackForm implements Controller {
  type: FeedbackType = 'malfunction'
  title = ''
  content: string
  shots: Screenshot[] = []
  /** The fields that a submission found empty, and that still are. */
  missing = { title: false, content: false }
  submitting = false
  #page: Layer
  /** Picked files that are still being checked and copied. */
  #taking?: Promise<void>

  constructor(page: Layer) {
    this.#page = page
    // A string passed to the page prefills the content, which makes the form dirty from the start.
    this.content = typeof page.arguments === 'string' ? page.arguments.trim() : ''
    makeAutoObservable(this)
  }

  get dirty() {
    return (
      this.type !== 'malfunction' || Boolean(this.title.trim() || this.content.trim() || this.shots.length)
    )
  }

  get room() {
    return mostScreenshots - this.shots.length
  }

  /**
   * Typing can clear a mark but not set one; an emptied field is marked again by check.
   */
  write(field: FeedbackField, value: string) {
    this[field] = value
    if (value.trim()) this.missing[field] = false
  }

  async pickImages() {
    if (!this.room || this.submitting) return
    try {
      const files = await pickFiles('image', { many: this.room > 1 })
      // The promise is stored before it is awaited, so a submission made meanwhile can wait for it
      // too. Files beyond the free places are dropped: with one picture kept, the first two of
      // three are taken.
      await (this.#taking = this.take(files.slice(0, this.room)))
    } catch {
      QvToast.show(text('无法打开相册', "Couldn't open your photos"))
    }
  }

  onClose() {
    for (const shot of this.shots) shot.drop()
  }

  remove(shot: Screenshot) {
    shot.drop()
    this.shots = this.shots.filter((other) => other !== shot)
  }

  /** Marks the empty fields and answers the first of them. */
  check(): FeedbackField | undefined {
    this.missing = { title: !this.title.trim(), content: !this.content.trim() }
    return (['title', 'content'] as const).find((field) => this.missing[field])
  }

  async submit() {
    if (this.submitting) return
    Keyboard.hide()
    if (!MineRepository.loggedIn) {
      QvToast.show(codeText('needLogin'))
      // The session ended under the form, and every other way to the sign-in costs what was written.
      return void LoginGuard.ensureLoggedIn()
    }
    this.submitting = true
    // Success and failure both end up as text here. Undefined means that the page was leaving, and
    // then nothing is shown.
    const outcome = await this.send().catch((failure: MineFeedbackFailure) => formFailureText(failure))
    this.submitting = false
    if (outcome && !this.#page.leaving) toastUnlessExpired(outcome)
  }

  /** Answers what the user is told. */
  private async send() {
    // Pictures still being checked aren't in shots yet and would be left out.
    await this.#taking
    // Gives a failed picture another try. The add method has already started each upload, so
    // upload must cope with repeated calls.
    for (const shot of this.shots) void shot.upload()
    // Not the uploads themselves: removing a picture that hangs ends the wait.
    await when(() => !this.shots.some(({ uploading }) => uploading))
    if (this.#page.leaving) return undefined
    const failure = this.shots.find((shot) => shot.failure)?.failure
    if (failure) throw failure
    const { title, content } = this
    // No shot is uploading or has failed at this point, which is what the `!` relies on.
    const mediaUrls = this.shots.map(({ remoteUrl }) => remoteUrl!)
    await MineFeedbackRepository.submitFeedback({ title, content, type: typeLabel(this.type), mediaUrls })
    this.reset()
    return text('反馈已提交，感谢您的建议', 'Feedback sent. Thank you.')
  }

  /**
   * Returns to the state in which dirty is false.
   */
  private reset() {
    this.type = 'malfunction'
    this.title = this.content = ''
    this.shots = []
  }

  private async take(files: File[]) {
    const notAPicture = text('请选择 JPG 或 PNG 图片', 'Choose a JPG or PNG image')
    const problems: string[] = []
    for (const file of files) {
      if (this.#page.leaving) return
      try {
        if (!(await isJpegOrPng(file))) problems.push(notAPicture)
        else if (file.size > largestScreenshot) problems.push(codeText('tooLarge'))
        else this.add(new Screenshot(await keepPicked(file, this.#page), file.size))
      } catch {
        problems.push(notAPicture)
      }
    }
    // Several files may be refused, but only the first reason is shown. The good ones among them
    // have been added all the same.
    if (problems[0]) QvToast.show(problems[0])
  }

  private add(shot: Screenshot) {
    // Checked again for each picture, because shots may have grown while the file was being
    // checked and copied.
    if (!this.room) return
    this.shots.push(shot)
    void shot.upload()
  }
}
