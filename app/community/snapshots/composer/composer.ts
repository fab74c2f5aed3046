import { makeAutoObservable, when } from 'mobx'
import { currentUid } from '../../../account/local-session.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { PagedList } from '../../../core/paged-list.ts'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { HttpError, userText } from '../../../core/server/failures.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { QvScore } from '../../../core/server/score.ts'
import { Files, isLocalFile } from '../../../phone/files.ts'
import { temporaryPath } from '../../../phone/temporary-files.ts'
import { MediaAttachments } from '../../posts/attach/media-attachments.ts'
import { postTypes } from '../../posts/circle-post.ts'
import type { ComposerArguments, ComposerResult } from '../../posts/open-post.ts'
import { SnapshotDraftStore } from '../../posts/store/draft-store.ts'
import type { SnapshotDraft } from '../../posts/store/draft.ts'
import type { SnapshotPublishCircle } from '../../posts/store/feeds.ts'
import type { SnapshotTopic } from '../../posts/store/topics.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'

/** In whole characters. */
export const longestPost = 1000

/** What is being written: a new snapshot or circle post, a draft, or the rework of a rejected snapshot. */
export class Composer implements Controller {
  readonly media = new MediaAttachments(() => this.busy)
  /** What the two pickers have loaded, for when they open again. */
  readonly topics = new PagedList({ fetch: (page) => TavrinRepository.fetchSnapshotTopicsPage(page, 30) })
  content = ''
  topic?: { id: string; title?: string } = undefined
  /** One that the opener chose has no name. */
  circle?: { id: string; name?: string } = undefined
  publishing = false
  /** As a draft. */
  saving = false
  edited = false
  #circles = new PerSignIn(() => new PagedList({ fetch: TavrinRepository.fetchJoinedCirclesPage }))
  #page: Layer
  #atype: string
  #editId?: string
  #draftId?: string
  /** As it was when this went on with it. */
  #draftTime?: Date
  #savedDraft?: Promise<SnapshotDraft>
  #writerUid = currentUid()

  constructor(page: Layer, told: Partial<Record<keyof ComposerArguments, unknown>>) {
    const asText = (value: unknown) => (typeof value === 'string' && value) || undefined
    const circleId = fieldText(told.circleId)
    this.#page = page
    this.#atype = fieldText(told.atype) || postTypes.snapshot
    this.#editId = asText(told.editId)
    this.#draftId = this.#editId ? undefined : asText(told.draftId)
    if (circleId && circleId !== 'snapshot') this.circle = { id: circleId }
    makeAutoObservable(this, { media: false, topics: false, circles: false })
  }

  onInit() {
    // What can't be found leaves an empty page.
    this.fill().catch(() => QvToast.show(text('草稿加载失败', "Couldn't load the draft")))
  }

  onClose() {
    this.media.cancelUpload()
    // The page stays where somebody else has signed in: what was written then waits for its writer.
    const isTakenOver = !this.#page.leaving && this.#writerUid !== currentUid()
    if (isTakenOver && this.dirty && this.canSaveAsDraft)
      this.keepDraft().catch(() => QvToast.show(text('草稿保存失败', "Couldn't save the draft")))
  }

  /** Of whoever is signed in: that may change while the post is written. */
  get circles() {
    return this.#circles.current
  }

  get isCircleFeed() {
    return this.#atype === postTypes.circle
  }

  get dirty() {
    return this.edited || this.media.changed || this.media.picking
  }

  get hasContent() {
    return Boolean(this.content.trim()) || this.media.items.length > 0
  }

  get busy() {
    return this.publishing || this.saving
  }

  get canSubmit() {
    const isComplete = this.hasContent && (!this.isCircleFeed || Boolean(this.circle))
    return isComplete && !this.busy && !this.media.picking
  }

  get canSaveAsDraft() {
    return !this.isCircleFeed && !this.#editId && (this.hasContent || this.media.picking)
  }

  write = (content: string) => {
    this.content = content
    this.edited = true
  }

  /** The chosen one once more clears the choice. */
  chooseTopic({ id, keyword, title }: SnapshotTopic) {
    this.topic = id === this.topic?.id ? undefined : { id, title: keyword.trim() || title }
    this.edited = true
  }

  chooseCircle({ id, name }: SnapshotPublishCircle) {
    this.circle = { id, name }
    this.edited = true
  }

  submit = async () => {
    if (!this.canSubmit) return
    await this.finish('publishing', () => (this.#editId ? this.resubmit(this.#editId) : this.publish()))
  }

  saveDraft = () =>
    this.finish('saving', async () => {
      this.media.cancelUpload()
      // Photos that are still being copied belong to it.
      await when(() => !this.media.picking)
      if (!this.hasContent) return undefined
      await (this.#savedDraft = this.keepDraft())
      QvToast.show(text('已保存到草稿箱', 'Saved to drafts'))
      return true
    })

  /** Closes the page with what the work answers. A failure leaves all as it was written. */
  private async finish(stage: 'publishing' | 'saving', work: () => Promise<ComposerResult>) {
    this[stage] = true
    try {
      QvNavigator.close(this.#page, await work())
    } catch (error) {
      this[stage] = false
      const isCancelled = error instanceof HttpError && error.kind === 'cancelled'
      if (this.#page.leaving || isCancelled) return
      QvToast.show(failureText(error))
      // A circle's post can't wait among the drafts while its author signs in again.
      if (this.isCircleFeed) void LoginGuard.ensureLoggedIn('circle-publish')
    }
  }

  private async publish() {
    const written = {
      atype: this.#atype,
      content: this.content,
      grpId: this.isCircleFeed ? this.circle?.id : undefined,
      topicId: this.topic?.id,
      topicTitle: this.topic?.title,
    }
    const attached = await this.media.upload()
    if (this.#page.leaving) return undefined
    const post = await TavrinRepository.publishArticle({ ...written, ...attached })
    // The post is out: told as a failure, or left as a draft, it would be sent again.
    const saved = await this.#savedDraft?.catch(() => undefined)
    const draftId = saved?.id ?? (await this.draftToReplace().catch(() => undefined))
    if (draftId) await SnapshotDraftStore.delete(draftId).catch(() => {})
    void QvScore.set('自媒体发贴积分')
    QvToast.show(text('发布成功', 'Posted'))
    return post
  }

  private async keepDraft() {
    const { video, photoPaths } = this.media
    return SnapshotDraftStore.save({
      content: this.content,
      draftId: await this.draftToReplace(),
      writerUid: this.#writerUid,
      imagePaths: photoPaths,
      topicId: this.topic?.id,
      topicTitle: this.topic?.title,
      videoPath: video?.path,
      videoDurationSeconds: video?.durationSeconds,
    })
  }

  /** Nothing where another window of the app has saved the draft anew: what was written there stays too. */
  private async draftToReplace() {
    const kept = this.#draftId && (await TavrinRepository.fetchSnapshotDraft(this.#draftId))
    return kept && this.#draftTime && +kept.updatedAt !== +this.#draftTime ? undefined : this.#draftId
  }

  private async resubmit(id: string) {
    const { video, photoPaths } = this.media
    const item = await TavrinRepository.resubmitMineSnapshot(id, {
      content: this.content,
      topicId: this.topic?.id,
      imagePaths: await Promise.all(photoPaths.map(keepForThisRun)),
      videoPath: video && (await keepForThisRun(video.path)),
    })
    QvToast.show(text('已提交审核', 'Submitted for review'))
    return item
  }

  private async fill() {
    const draft = this.#draftId && (await TavrinRepository.fetchSnapshotDraft(this.#draftId))
    const kept = this.#editId ? await ownSnapshot(this.#editId) : draft
    if (!kept) return
    if (draft) this.#draftTime = draft.updatedAt
    const { videoAsset, topicId } = kept
    this.content = kept.content
    this.topic = topicId
      ? { id: topicId, title: kept.topicTitle || TavrinRepository.snapshotTopicTitle(topicId) }
      : undefined
    this.media.fill(
      videoAsset
        ? [{ path: videoAsset, isVideo: true, durationSeconds: kept.videoDurationSeconds }]
        : kept.imageAssets.map((path) => ({ path, isVideo: false })),
    )
  }
}

async function ownSnapshot(id: string): Promise<Omit<SnapshotDraft, 'updatedAt'> | undefined> {
  const item = await TavrinRepository.fetchMineItem(id)
  return (
    item && {
      ...item,
      imageAssets: item.imageUrls,
      videoAsset: item.videoPath,
      videoDurationSeconds: item.durationSeconds,
    }
  )
}

/** Picked files go with the composer's page, but a rework shows them until the app ends. */
async function keepForThisRun(path: string) {
  if (!isLocalFile(path)) return path
  const copy = temporaryPath('rework', path.split('.').at(-1)!)
  await Files.write(copy, await Files.read(path))
  return copy
}

const failureText = (error: unknown) =>
  error instanceof HttpError && error.status === 401
    ? '请先登录'
    : userText(error, text('发布失败，请重试', "Couldn't post. Try again."))
