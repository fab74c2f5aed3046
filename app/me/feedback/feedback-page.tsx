import { observer } from 'mobx-react-lite'
import { useId, useRef, useState, type ReactNode, type RefObject } from 'react'
import { useWriterController } from '../../account/whose-page.ts'
import { characterCount } from '../../core/formats/characters.ts'
import { AppLanguage, text } from '../../core/language.ts'
import { useBackGuard, useLayer, useUnsentWriting } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { RepeatGuard } from '../../core/repeat-guard.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { askWhile } from '../../ui/modals/ask-while.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { Page } from '../../ui/page/page.tsx'
import { revealField } from '../../ui/reveal.ts'
import type { TextElement } from '../../ui/text-field/editing.ts'
import { TextField } from '../../ui/text-field/text-field.tsx'
import { FeedbackForm, longestTitle, mostScreenshots, type FeedbackField } from './feedback-form.ts'
import css from './feedback-page.module.css'
import { longestDescription } from './feedback-repository.ts'
import { codeText, feedbackTypes, typeLabel, type FeedbackType } from './feedback-wording.ts'
import { AddTile, Glyph, ScreenshotThumb } from './form-tiles.tsx'

type Fields = Record<FeedbackField, RefObject<TextElement | null>>

/** A problem or a suggestion for the broadcaster. Once it is sent, the form is empty and stays open. */
export const MineFeedbackPage = observer(function MineFeedbackPage() {
  const layer = useLayer()
  const form = useWriterController(() => new FeedbackForm(layer))
  const list = useRef<HTMLDivElement>(null)
  const fields: Fields = { title: useRef(null), content: useRef(null) }
  const [taps] = useState(() => new RepeatGuard(450))
  useUnsentWriting(() => form.dirty)
  const leaveIfMeant = async () => {
    // A message that gets through meanwhile leaves nothing to ask about.
    if ((await askWhile(() => form.dirty, askToDiscard)) || !form.dirty) QvNavigator.close(layer)
  }
  useBackGuard(() => {
    if (form.dirty) void leaveIfMeant()
    return form.dirty
  })

  const submit = () => {
    // The second of two quick taps finds the form that the first has sent and emptied.
    if (taps.isRepeat('submit') && !form.dirty) return
    const missing = form.check()
    if (!missing) return void form.submit()
    // Taking the focus anew brings the field into view.
    Keyboard.hide()
    fields[missing].current?.focus({ preventScroll: true })
  }
  return (
    <Page
      title={text('意见反馈', 'Feedback')}
      trailingWidth={AppLanguage.locale === 'zh' ? 72 : 100}
      actions={
        <button className={css.records} onClick={() => void QvNavigator.push('/mine-feedback-records')}>
          {text('我的反馈', 'My feedback')}
        </button>
      }
    >
      <div ref={list} className={css.list} onTouchMove={Keyboard.hideOnDrag}>
        <TypeCard form={form} />
        <TextsCard form={form} fields={fields} list={list} />
        <ScreenshotsCard form={form} />
        <button className={css.submit} aria-busy={form.submitting} onClick={submit}>
          {form.submitting ? text('提交中…', 'Submitting…') : text('提交反馈', 'Submit feedback')}
        </button>
      </div>
    </Page>
  )
})

const askToDiscard = () =>
  QvDialog.confirm(
    text('放弃', 'Discard'),
    text('已填写的内容尚未提交。', "What you entered hasn't been submitted."),
    { title: text('放弃本次反馈？', 'Discard this feedback?'), cancelText: text('继续编辑', 'Keep editing') },
  )

function Heading(props: { children: string; note?: string; counter?: string }) {
  const { children, note, counter } = props
  return (
    <div className={css.heading}>
      <h2>{children}</h2>
      {note ? (
        <span className={css.note}>{note}</span>
      ) : (
        <span className={css.required} aria-hidden="true">
          *
        </span>
      )}
      {counter && <span className={css.counter}>{counter}</span>}
    </div>
  )
}

const TypeCard = observer(function TypeCard({ form }: { form: FeedbackForm }) {
  const heading = text('问题类型', 'Topic')
  return (
    <section className={css.card}>
      <Heading>{heading}</Heading>
      <div className={css.types} role="radiogroup" aria-label={heading}>
        {(Object.keys(feedbackTypes) as FeedbackType[]).map((type) => (
          <button
            key={type}
            className={css.type}
            role="radio"
            aria-checked={type === form.type}
            disabled={form.submitting}
            onClick={() => (form.type = type)}
          >
            <Glyph name={type} size={24} />
            {typeLabel(type)}
          </button>
        ))}
      </div>
    </section>
  )
})

const TextsCard = observer(function TextsCard(props: {
  form: FeedbackForm
  fields: Fields
  list: RefObject<HTMLElement | null>
}) {
  const { form, fields, list } = props
  const id = useId()
  const shared = (field: FeedbackField) => ({
    ref: fields[field],
    value: form[field],
    onValue: (value: string) => form.write(field, value),
    onFocus: () => revealField(list.current, fields[field].current!.parentElement),
    disabled: form.submitting,
    'aria-required': true,
    'aria-invalid': form.missing[field],
    'aria-describedby': id + field,
  })
  const error = (field: FeedbackField, words: string): ReactNode =>
    form.missing[field] && (
      <p id={id + field} className={css.error} role="alert">
        {words}
      </p>
    )
  const [title, description] = [text('问题名称', 'Problem name'), text('问题描述', 'Description')]
  return (
    <section className={css.texts}>
      <div>
        <Heading>{title}</Heading>
        <TextField
          {...shared('title')}
          className={css.line}
          aria-label={title}
          placeholder={text('例如：直播播放时黑屏', 'e.g. Black screen during live playback')}
          limit={longestTitle}
          enterKeyHint="next"
          onEnter={() => fields.content.current?.focus({ preventScroll: true })}
        />
        {error('title', text('请填写问题名称', 'Enter a problem name'))}
      </div>
      <div>
        <Heading counter={`${characterCount(form.content)}/${longestDescription}`}>{description}</Heading>
        <TextField
          {...shared('content')}
          className={css.lines}
          aria-label={description}
          placeholder={text('请描述遇到的问题及操作过程', 'Describe the problem and what you did')}
          limit={longestDescription}
          lines={[4]}
        />
        {error('content', codeText('invalid'))}
      </div>
    </section>
  )
})

const ScreenshotsCard = observer(function ScreenshotsCard({ form }: { form: FeedbackForm }) {
  return (
    <section className={css.card}>
      <Heading note={text('（选填）', '(Optional)')} counter={`${form.shots.length}/${mostScreenshots}`}>
        {text('上传截图', 'Screenshots')}
      </Heading>
      <div className={css.shots}>
        {form.shots.map((shot, i) => (
          <ScreenshotThumb key={shot.path} shot={shot} number={i + 1} onRemove={() => form.remove(shot)} />
        ))}
        {form.room > 0 && <AddTile disabled={form.submitting} onTap={() => void form.pickImages()} />}
      </div>
      <p className={css.hint}>{text('支持 JPG/PNG 格式，单张不超过 10MB', 'JPG or PNG, up to 10MB each')}</p>
    </section>
  )
})
