/*
 * Lets the user write a post, pick one of their circles for it and publish it. `Composition` holds
 * the draft and makes the decisions, while the page component draws it and passes on input. There
 * are two ways out: `publish` closes the page with the new post, and `requestLeave`, which the
 * back guard calls, closes it without a result. The `publishing` flag keeps them apart, so that
 * the page can't be left while a post is on its way.
 */
import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useWriterController } from '../../../account/whose-page.ts'
import { Loaded } from '../../../core/loaded.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import { useArguments, useBackGuard, useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { type Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvScore } from '../../../core/server/score.ts'
import { Keyboard } from '../../../phone/keyboard.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { LoadedView } from '../../../ui/status/loaded-view.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { InterestMediaImage } from '../../posts/card/post-pictures.tsx'
import { InterestCircleRepository } from '../interest-circle-repository.ts'
import { samplePostPictures } from '../store/circle-samples.ts'
import css from './compose-page.module.css'

class Composition implements Controller {
  content = ''
  readonly circles = new Loaded(() => InterestCircleRepository.fetchMyCircles())
  /** That of the opener, until the user chooses. */
  private wanted?: string
  images: string[] = []
  publishing = false
  #page: Layer

  constructor(page: Layer, circleId?: string) {
    this.#page = page
    this.wanted = circleId
    // Comes after the assignments because MobX turns only properties that already exist into
    // observables, and `circleId` has to follow `wanted`. `circles` is left out and stays the
    // plain `Loaded` it is.
    makeAutoObservable(this, { circles: false })
  }

  onInit() {
    void this.circles.refresh()
  }

  /**
   * Worked out on each change instead of stored: with circles A and B, a wanted B gives B, while a
   * wanted C or none gives A. It is undefined while nothing is loaded or the user has no circles.
   */
  get circleId() {
    const { value = [] } = this.circles
    return (value.find(({ id }) => id === this.wanted) ?? value[0])?.id
  }

  choose(id: string) {
    this.wanted = id
  }

  pickDemoImages() {
    // Replaces the pictures instead of adding to them, so a second tap still leaves two.
    this.images = samplePostPictures.slice(0, 2)
    QvToast.show('已添加演示配图')
  }

  async publish() {
    if (!this.circleId) return QvToast.show('请先加入或创建一个圈子')
    if (!this.content.trim()) return QvToast.show('请填写动态内容')
    if (this.publishing) return
    // Set before the first wait, so a second tap finds it and returns.
    this.publishing = true
    try {
      const post = await InterestCircleRepository.publishPost(this.circleId, this.content, this.images)
      // Not awaited: the page closes without waiting for the score.
      void QvScore.set('自媒体发贴积分')
      QvToast.show('发布成功')
      QvNavigator.close(this.#page, post)
    } catch {
      // The text and pictures are untouched, so the user can publish again.
      QvToast.show('发布失败')
    } finally {
      this.publishing = false
    }
  }

  /**
   * Each request to leave does one thing at most: nothing during publishing, then hiding an open
   * keyboard, and only with the keyboard down the leaving itself.
   */
  async requestLeave() {
    if (this.publishing) return
    if (Keyboard.height) return Keyboard.hide()
    // Only text or pictures count as a draft; a changed circle alone is dropped without asking.
    const hasDraft = this.content.trim() || this.images.length
    const options = { title: '放弃编辑？', cancelText: '继续编辑' }
    // The dialog opens only if there is a draft, and refusing it keeps the page.
    if (
      !hasDraft ||
      (await QvDialog.confirm('放弃编辑', '当前内容尚未发布，离开后将丢失已填写内容。', options))
    )
      QvNavigator.close(this.#page)
  }
}

/** A plain composer for the circles in memory, which closes with the new post. Only links lead here. */
export const InterestComposePage = observer(function InterestComposePage() {
  const layer = useLayer()
  const { circleId } = useArguments<{ circleId: string }>()
  const post = useWriterController(() => new Composition(layer, circleId))
  // The guard answers at once, before the user has settled the dialog, so the closing is left to
  // `requestLeave`.
  useBackGuard(() => {
    void post.requestLeave()
    return true
  })
  const { circles, images } = post
  // An empty list of circles still enables the button, since an empty array is truthy; `publish`
  // then tells the user to join or found a circle first.
  const publish = (
    <button
      className={css.publish}
      disabled={!circles.value || post.publishing}
      onClick={() => post.publish()}
    >
      发布
    </button>
  )
  return (
    <Page title="发动态" foregroundColor="#333" background="#f4f7fa" actions={publish}>
      <LoadedView load={circles}>
        {(known) => (
          <div className={css.form}>
            <select
              className={css.field}
              aria-label="圈子"
              value={post.circleId}
              onChange={(event) => post.choose(event.target.value)}
            >
              {known.map(({ id, name }) => (
                <option key={id} value={id}>
                  {name}
                </option>
              ))}
            </select>
            <TextField
              className={css.field}
              aria-label="动态内容"
              placeholder="分享你的兴趣瞬间…"
              lines={[6, 6]}
              value={post.content}
              onValue={(typed) => (post.content = typed)}
            />
            <button className={css.add} onClick={() => post.pickDemoImages()}>
              <svg viewBox="0 0 24 24" aria-hidden="true">
                <rect x="3" y="4" width="18" height="16" rx="2" />
                <path d="m7 16 3.5-4.5 2.5 3 1.5-2L17 16Z" />
              </svg>
              {images.length ? `已选 ${images.length} 张` : '添加图片（演示）'}
            </button>
            <div className={css.images}>
              {images.map((path) => (
                <InterestMediaImage key={path} path={path} width={72} height={72} />
              ))}
            </div>
          </div>
        )}
      </LoadedView>
    </Page>
  )
})
