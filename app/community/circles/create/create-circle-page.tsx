import { observer } from 'mobx-react-lite'
import { type FocusEvent, type ReactNode } from 'react'
import { useWriterController } from '../../../account/whose-page.ts'
import { characterCount } from '../../../core/formats/characters.ts'
import { text } from '../../../core/language.ts'
import { useBackGuard, useLayer, useUnsentWriting } from '../../../core/navigator/navigator-view.tsx'
import { QvSize } from '../../../core/screen/size.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Page } from '../../../ui/page/page.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { InterestMediaImage } from '../../posts/card/post-pictures.tsx'
import { Chevron } from '../../section-title.tsx'
import { CircleForm, longest } from './circle-form.ts'
import css from './create-circle-page.module.css'

type Props = { form: CircleForm }

/** The form on which a circle is founded. It closes with true once that is done. */
export const InterestCreateCirclePage = observer(function InterestCreateCirclePage() {
  const layer = useLayer()
  const form = useWriterController(() => new CircleForm(layer))
  useUnsentWriting(() => form.dirty)
  useBackGuard(() => form.holdsBack())
  return (
    <Page title="创建圈子" titleClass={css.title} backgroundColor="#f6f8fb" background="#f6f8fb">
      <div className={css.form} onFocus={revealField}>
        <p className={css.motto}>把共同的兴趣，变成相聚的地方。</p>
        <AvatarCard form={form} />
        <WordsCard form={form} />
        <CoverCard form={form} />
      </div>
      {!QvSize.keyboard && <SubmitBar form={form} />}
    </Page>
  )
})

/** Brings a field near the top, where no keyboard covers it. */
function revealField({ target, currentTarget: list }: FocusEvent<HTMLElement>) {
  if (!target.matches('input, textarea')) return
  const below = target.getBoundingClientRect().top - list.getBoundingClientRect().top
  list.scrollBy({ top: below - 0.2 * (list.clientHeight - target.clientHeight), behavior: 'smooth' })
}

const AvatarCard = observer(function AvatarCard({ form }: Props) {
  return (
    <section className={css.card}>
      <div className={css.avatarRow}>
        <button
          className={css.avatar}
          aria-label={text('圈子头像', 'Circle picture')}
          onClick={() => form.pickImage('avatar')}
        >
          {form.avatar ? <InterestMediaImage path={form.avatar} /> : addPhoto}
        </button>
        <div>
          <FieldTitle>圈子头像</FieldTitle>
          <p className={css.explanation}>上传一张有辨识度的图片</p>
          <p className={css.advice}>建议使用正方形图片</p>
        </div>
      </div>
      <ErrorText error={form.errors.avatar} />
    </section>
  )
})

const WordsCard = observer(function WordsCard({ form }: Props) {
  const field = (key: keyof typeof longest) => ({
    value: form[key],
    limit: longest[key],
    cutsEnd: true,
    onValue: (typed: string) => (form[key] = typed),
  })
  const counter = (key: keyof typeof longest) => (
    <span className={css.counter}>
      {characterCount(form[key])}/{longest[key]}
    </span>
  )
  return (
    <section className={css.card}>
      <FieldTitle>圈子名称</FieldTitle>
      <label className={css.name}>
        <TextField aria-label="圈子名称" placeholder="给圈子起个好记的名字" {...field('name')} />
        {counter('name')}
      </label>
      <ErrorText error={form.errors.name} />
      <h2 className={css.fieldTitle}>
        圈子简介<small className={css.optional}>选填</small>
      </h2>
      <label className={css.intro}>
        <TextField
          aria-label="圈子简介"
          placeholder="介绍圈子主题，以及大家可以分享什么"
          lines={[3, 6]}
          {...field('intro')}
        />
        {counter('intro')}
      </label>
      <button className={css.category} onClick={() => form.pickCategory()}>
        <span className={css.fieldTitle}>兴趣分类{required}</span>
        <span className={form.category && css.chosen}>{form.category?.label ?? '请选择'}</span>
        <Chevron size={20} />
      </button>
      <ErrorText error={form.errors.category} />
    </section>
  )
})

const CoverCard = observer(function CoverCard({ form }: Props) {
  return (
    <section className={css.card}>
      <FieldTitle>圈子封面</FieldTitle>
      <p className={css.explanation}>用于圈子详情页顶部展示</p>
      <button className={css.cover} aria-label="上传封面" onClick={() => form.pickImage('cover')}>
        {form.cover ? (
          <InterestMediaImage path={form.cover} />
        ) : (
          <>
            <svg className={css.hills} viewBox="0 0 100 100" preserveAspectRatio="none" aria-hidden="true">
              <path d="M0 72Q25 55 48 70Q72 86 100 62V100H0Z" />
            </svg>
            {addPhoto}
            上传封面
          </>
        )}
      </button>
      <p className={css.rule}>建议 1600 × 900 像素（16:9）</p>
      <p className={css.rule}>支持 JPG、PNG，文件不超过 5MB</p>
      <ErrorText error={form.errors.cover} />
    </section>
  )
})

const SubmitBar = observer(function SubmitBar({ form }: Props) {
  return (
    <footer className={css.bar}>
      <p className={css.rule}>
        创建即表示同意<button onClick={() => QvToast.show('圈子管理规范即将接入')}>《圈子管理规范》</button>
      </p>
      <button
        className={css.submit}
        aria-label="创建圈子"
        aria-busy={form.submitting}
        disabled={!form.canSubmit}
        onClick={() => form.submit()}
      >
        {form.submitting ? <ProgressRing size={18} /> : '创建圈子'}
      </button>
    </footer>
  )
})

const required = <span className={css.required}> *</span>

const FieldTitle = ({ children }: { children: ReactNode }) => (
  <h2 className={css.fieldTitle}>
    {children}
    {required}
  </h2>
)

const ErrorText = ({ error }: { error?: string }) =>
  error && (
    <p className={css.error} role="alert">
      {error}
    </p>
  )

const addPhoto = (
  <svg className={css.addPhoto} viewBox="0 0 24 24" aria-hidden="true">
    <path d="M13 5H5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-8M19 2v6M16 5h6M6.5 17.5l3-4 2.2 2.5 1.8-2 2.5 3.5Z" />
  </svg>
)
