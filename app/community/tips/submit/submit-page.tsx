/*
 * Draws the form for a new tip. All input goes into one TipForm, which holds the values, the
 * complaints and the progress of the submission, and the parts of the page read it as observers,
 * so each redraws for the values that it uses. The page itself checks nothing: submitting asks the
 * form, whose answer may name the field at fault, and the page then brings that field into view.
 */
import { observer } from 'mobx-react-lite'
import { useRef, type FocusEvent } from 'react'
import { useWriterController } from '../../../account/whose-page.ts'
import { Consent } from '../../../account/form/consent.tsx'
import { characterCount } from '../../../core/formats/characters.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { revealField } from '../../../ui/reveal.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import { MediaGrid } from '../../posts/attach/media-grid.tsx'
import { SnapshotIcon } from '../../posts/card/post-pictures.tsx'
import { Chevron } from '../../section-title.tsx'
import { WhitePage } from '../../white-page.tsx'
import { useLeaveQuestion } from '../leaving.ts'
import { openMyTips } from '../open-tip.ts'
import { tipIcons } from '../tip-icons.ts'
import type { TipReportCategory } from '../tip-report.ts'
import { showTitledSheet } from '../titled-sheet.tsx'
import css from './submit-page.module.css'
import { longestDescription, TipForm, type TipField } from './tip-form.ts'

/**
 * Asked on Back only when the form has a draft and the keyboard is already closed; the first Back
 * merely hides the keyboard.
 */
const askToLeave = () =>
  QvDialog.confirm('放弃编辑', '当前内容尚未提交，离开后将丢失已填写内容。', {
    title: '放弃编辑？',
    cancelText: '继续编辑',
  })

/** The form with which a tip goes to the newsroom. */
export const TipReportSubmitPage = observer(function TipReportSubmitPage() {
  const layer = useLayer()
  const form = useWriterController(() => new TipForm(layer))
  // Serves twice: as the area in which revealField works, and as the root in which a wrong field
  // is searched.
  const list = useRef<HTMLDivElement>(null)
  useLeaveQuestion(form, askToLeave)

  // React's focus events bubble, so one handler on the list serves the fields inside it. The test
  // for a name lets the text fields through and skips buttons such as the category row, which have
  // none.
  const revealWriting = ({ target }: FocusEvent) => {
    if (target.matches('[name]')) revealField(list.current, target)
  }
  const submit = async () => {
    const wrong = await form.submit()
    // These two answers are also the name attributes of their text fields, which is how the
    // selector finds them. Renaming a field means changing it here and in the form's answer as
    // well. Other complaints are shown without scrolling.
    if (wrong === 'description' || wrong === 'phone')
      revealField(list.current, list.current!.querySelector(`[name=${wrong}]`))
  }
  // The submit button follows two flags: busy disables it, while submitting changes its label and
  // also locks the category, the text fields and the consent.
  return (
    <WhitePage
      title="我要爆料"
      trailingWidth={80}
      actions={
        <button className={css.mine} onClick={openMyTips}>
          我的爆料
        </button>
      }
    >
      <div ref={list} className={css.list} onFocus={revealWriting}>
        <div className={css.banner}>
          <SnapshotIcon icon={tipIcons.info} size={20} />
          <p>
            <b>记录身边事，提供新闻线索</b>
            请尽量描述清楚事件，并提供相关图片或视频。
          </p>
        </div>
        <section className={css.card}>
          <CategoryRow form={form} />
          <Description form={form} />
          <MediaGrid media={form.media} chineseOnly />
        </section>
        <Contact form={form} />
        <div className={css.agreement}>
          <Consent
            agreed={form.agreed}
            disabled={form.submitting}
            onChange={(agreed) => form.change({ agreed })}
          >
            我已阅读并同意<em>《爆料须知》</em>，承诺所填内容真实。
          </Consent>
          <Complaint form={form} field="agreement" />
        </div>
        <button className={css.submit} disabled={form.busy} onClick={submit}>
          {form.submitting ? '提交中…' : '提交爆料'}
        </button>
      </div>
    </WhitePage>
  )
})

type Props = { form: TipForm }

/**
 * The star is hidden from screen readers; the description and phone fields carry the required
 * property besides.
 */
const Required = () => (
  <i className={css.required} aria-hidden="true">
    *
  </i>
)

/**
 * Shows nothing while its field has no complaint. The alert role makes screen readers announce the
 * text as soon as it appears.
 */
const Complaint = observer(function Complaint({ form, field }: Props & { field: TipField }) {
  const complaint = form.complaints[field]
  return (
    complaint && (
      <p className={css.complaint} role="alert">
        {complaint}
      </p>
    )
  )
})

const CategoryRow = observer(function CategoryRow({ form }: Props) {
  const pick = async () => {
    // The sheet answers with whatever close is given. The pressed mark compares objects, not
    // names, so the chosen category must be the very object from form.categories; a copy with the
    // same name would not be marked.
    const category = await showTitledSheet<TipReportCategory>('爆料分类', (close) =>
      form.categories.map((choice) => (
        <button
          key={choice.name}
          className={css.choice}
          aria-pressed={choice === form.category}
          onClick={() => close(choice)}
        >
          {choice.name}
          <svg viewBox="0 0 20 20" aria-hidden="true">
            <path d="m3.5 10.5 4.5 4.5 8.5-9.5" />
          </svg>
        </button>
      )),
    )
    // Leaving the sheet without a choice keeps the earlier category.
    if (category) form.change({ category })
  }
  // Tapping passes pick to withCategories instead of calling it directly, because the sheet draws
  // its choices from form.categories.
  return (
    <div className={css.line}>
      <button className={css.row} disabled={form.submitting} onClick={() => form.withCategories(pick)}>
        <b>
          <Required />
          爆料分类
        </b>
        <span className={form.category ? css.chosen : css.open}>{form.category?.name ?? '请选择'}</span>
        <Chevron size={20} />
      </button>
      <Complaint form={form} field="category" />
    </div>
  )
})

/**
 * The field's limit and the counter share one constant. The counter uses characterCount rather
 * than the text's length, so a change to how characters are counted must keep the field and this
 * number in agreement.
 */
const Description = observer(function Description({ form }: Props) {
  return (
    <div className={css.description}>
      <label>
        <b className={css.row}>
          <Required />
          事件描述
        </b>
        <TextField
          name="description"
          required
          lines={[5, 5]}
          limit={longestDescription}
          placeholder="请描述发生了什么、发生时间和具体地点，以及您希望反映的问题。"
          readOnly={form.submitting}
          value={form.description}
          onValue={(description) => form.change({ description })}
        />
      </label>
      <p className={css.counter}>{`${characterCount(form.description)}/${longestDescription}`}</p>
      <Complaint form={form} field="description" />
    </div>
  )
})

/**
 * The contact's name is optional: it has neither a star nor a complaint, whereas the phone number
 * has both. Both values reach the form just as TextField reports them, with no trimming or check
 * on the way.
 */
const Contact = observer(function Contact({ form }: Props) {
  return (
    <section className={css.contact}>
      <h2>联系方式</h2>
      <div className={css.line}>
        <label className={css.row}>
          <b>联系人</b>
          <TextField
            name="name"
            autoComplete="name"
            placeholder="请输入您的称呼"
            readOnly={form.submitting}
            value={form.name}
            onValue={(name) => form.change({ name })}
          />
        </label>
      </div>
      <label className={css.row}>
        <b>
          <Required />
          手机号码
        </b>
        <TextField
          name="phone"
          required
          inputMode="tel"
          autoComplete="tel-national"
          placeholder="请输入手机号码"
          readOnly={form.submitting}
          value={form.phone}
          onValue={(phone) => form.change({ phone })}
        />
      </label>
      <Complaint form={form} field="phone" />
    </section>
  )
})
