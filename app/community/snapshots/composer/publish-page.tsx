/*
 * Draws the page on which a snapshot or circle post is written: top bar, text field, media and the
 * rows for circle and topic. All parts share one Composer and observe it, so a change made through
 * one of them shows in the others. Text goes in through the field, circle and topic come back from
 * the pick sheets, and the top bar submits the whole. The close button and the back guard both run
 * the same leave function, which asks first if there is unsaved work.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { useWriterController } from '../../../account/whose-page.ts'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { characterCount } from '../../../core/formats/characters.ts'
import { text } from '../../../core/language.ts'
import {
  useArguments,
  useBackGuard,
  useLayer,
  useUnsentWriting,
} from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { askWhile } from '../../../ui/modals/ask-while.ts'
import { Picture } from '../../../ui/picture.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { MediaGrid } from '../../posts/attach/media-grid.tsx'
import type { ComposerArguments } from '../../posts/open-post.ts'
import { Composer, longestPost } from './composer.ts'
import { askLeaveAction } from './leave-question.tsx'
import { showSnapshotCirclePickSheet, showSnapshotTopicPickSheet } from './pick-sheet.tsx'
import css from './publish-page.module.css'

/** The one composer of the community's posts. */
export const SnapshotPublishPage = observer(function SnapshotPublishPage() {
  const layer = useLayer()
  const told = useArguments<ComposerArguments>()
  // Passed as a factory, so that a render doesn't build a new Composer by itself and lose what has
  // been written.
  const composer = useWriterController(() => new Composer(layer, told))
  // Does nothing while a save is running. A clean composer counts as 'discard' and closes at once;
  // a dirty one asks. Any answer other than the two handled below leaves the page open, and this
  // function itself closes the layer only for 'discard'.
  const leave = async () => {
    if (composer.saving) return
    const action = composer.dirty
      ? await askWhile(
          () => !layer.leaving,
          () => askLeaveAction(composer.canSaveAsDraft),
        )
      : 'discard'
    if (action === 'saveDraft') await composer.saveDraft()
    if (action === 'discard') QvNavigator.close(layer)
  }
  // busy counts too, so a post on its way is still unsent writing even if nothing is dirty. Being
  // a function, it tells the state at the time of the call, not that of the last render.
  useUnsentWriting(() => composer.dirty || composer.busy)
  // The guard needs its answer at once, while leave may wait for the user. So it answers true here
  // and leave closes the layer later, if at all.
  useBackGuard(() => {
    void leave()
    return true
  })
  return (
    <section className={css.page}>
      <TopBar composer={composer} onClose={leave} />
      <div className={css.scroll}>
        <div className={css.writing}>
          <Words composer={composer} />
          <MediaGrid media={composer.media} previews />
        </div>
        <Settings composer={composer} />
      </div>
    </section>
  )
})

type Props = { composer: Composer }

/**
 * Closing is barred by saving alone, as in leave, while the ring follows the wider busy. submit is
 * handed over without its object, so it must work without a this from the caller; the same holds
 * for write in the text field.
 */
const TopBar = observer(function TopBar({ composer, onClose }: Props & { onClose(): void }) {
  const { busy } = composer
  // Also given as aria-label, because the ring replaces the visible word while busy and the button
  // would lose its name.
  const label = text('发布', 'Post')
  return (
    <header className={css.bar}>
      <button
        className={css.close}
        aria-label={text('关闭', 'Close')}
        disabled={composer.saving}
        onClick={() => onClose()}
      >
        <Picture source="assets/circle/snapshot/icon_publish_close.png" />
      </button>
      <h1 className={css.title}>
        {composer.isCircleFeed ? text('发动态', 'Post') : text('发随手拍', 'New Snap')}
      </h1>
      <button
        className={css.submit}
        aria-label={label}
        aria-busy={busy}
        disabled={!composer.canSubmit}
        onClick={composer.submit}
      >
        {busy ? <ProgressRing /> : label}
      </button>
    </header>
  )
})

/**
 * The field and the counter share longestPost, so the limit that is enforced and the one that is
 * shown can't drift apart. The field is read-only while busy, which keeps the text from changing
 * during a submission.
 */
const Words = observer(function Words({ composer }: Props) {
  const hint = text('分享身边的新鲜事…', "Share what's happening…")
  return (
    <div>
      <TextField
        className={css.field}
        lines={[4, 8]}
        limit={longestPost}
        aria-label={hint}
        placeholder={hint}
        readOnly={composer.busy}
        value={composer.content}
        onValue={composer.write}
      />
      <p className={css.counter}>{`${characterCount(composer.content)}/${longestPost}`}</p>
    </div>
  )
})

/**
 * Disabling the fieldset disables the row buttons inside it together, so no sheet can be opened
 * while the composer is busy.
 */
const Settings = observer(function Settings({ composer }: Props) {
  // Closing the sheet without a choice answers nothing and keeps the present circle.
  const pickCircle = async () => {
    const circle = await showSnapshotCirclePickSheet(composer.circle?.id, composer.circles)
    if (circle) composer.chooseCircle(circle)
  }
  // The present topic is handed to chooseTopic as well when it is tapped again, so what a second
  // tap means is settled there.
  const pickTopic = async () => {
    const topic = await showSnapshotTopicPickSheet(composer.topic?.id, composer.topics)
    if (topic) composer.chooseTopic(topic)
  }
  return (
    <fieldset className={css.settings} disabled={composer.busy}>
      {composer.isCircleFeed && (
        <SettingRow
          icon={<i className={css.members} />}
          label={text('圈子', 'Circle')}
          value={composer.circle?.name}
          placeholder={text('选择圈子', 'Select circle')}
          onTap={pickCircle}
        />
      )}
      <SettingRow
        icon={<Picture source="assets/circle/snapshot/icon_publish_topic.png" />}
        label={text('话题', 'Topic')}
        value={composer.topic?.title}
        placeholder={text('选择话题', 'Choose a topic')}
        onTap={pickTopic}
      />
    </fieldset>
  )
})

interface RowProps {
  icon: ReactNode
  label: string
  value?: string
  placeholder: string
  onTap(): void
}

/**
 * A missing or empty value shows the placeholder and sets data-set to false for the styles. Only
 * the value goes through translation, since the placeholder already comes in the app's language.
 */
const SettingRow = ({ icon, label, value, placeholder, onTap }: RowProps) => (
  <button className={css.row} onClick={() => onTap()}>
    {icon}
    {label}
    <span className={css.value} data-set={Boolean(value)}>
      {value ? <TranslatedText text={value} /> : placeholder}
    </span>
    <Picture className={css.chevron} source="assets/circle/snapshot/icon_publish_chevron.png" />
  </button>
)
