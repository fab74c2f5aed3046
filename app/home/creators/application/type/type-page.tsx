/*
 * Lets an applicant choose an account type and a home region, then carries both into the form. One
 * TypeStep holds the session; the type cards, the region card and the notice show its draft, while
 * taps go back to the step's methods, which replace that draft. The way on stays disabled until
 * the draft reports canProceed, and no application is sent from here.
 */
import { observer } from 'mobx-react-lite'
import type { SelvoraApplyType } from '../../../../account/application/receipt.ts'
import { useWriterController } from '../../../../account/whose-page.ts'
import { useLayer } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { BarButton, BottomBar, Card, CardList, Note, SelectRow } from '../chrome/chrome.tsx'
import { SelvoraApplyPage, SelvoraApplyStepBar, StepHeading, TextButton } from '../chrome/chrome.tsx'
import { showSelvoraApplyNote, typesHelp } from '../chrome/sheets.tsx'
import { typeLabels } from '../draft/catalog.ts'
import { useKeptSession } from '../draft/keep-session.ts'
import { SelvoraHaoApplyFormPage } from '../form/form-page.tsx'
import css from './type-page.module.css'
import { TypeStep } from './type-step.ts'

const assets = '/assets/selvora_hao/apply'

/**
 * Looked up by the draft's type, so a new type needs an entry here and a picture named after it:
 * org draws org.png. The materials are the type's own lines, to which Notice adds one that holds
 * for both.
 */
const kinds = {
  org: {
    description: '适用于政务单位、媒体、企业及社会组织',
    requirement: '需提供主体资质及运营授权材料',
    materials: ['机构入驻需准备主体资质及运营授权材料。', '具体证照在填写资料时按机构类型确定。'],
  },
  talent: {
    description: '适用于个人创作者及本地内容达人',
    requirement: '需完成本人身份核验',
    materials: ['达人入驻需完成本人身份核验。', '具体核验材料在填写资料时确认。'],
  },
}

/** The first step of the application. The draft and its pictures last as long as this page. */
export const SelvoraHaoApplyTypePage = observer(function SelvoraHaoApplyTypePage() {
  const layer = useLayer()
  const step = useWriterController(() => new TypeStep())
  useKeptSession(step.session)
  // The form is handed this very session, not a copy, so both pages work on one draft.
  const next = () => QvNavigator.pushPage(<SelvoraHaoApplyFormPage session={step.session} keeper={layer} />)
  return (
    <SelvoraApplyPage help={[...typesHelp, '本页只选择类型和账号归属地区，不会提交审核。']}>
      <CardList>
        <SelvoraApplyStepBar step={1} />
        <StepHeading title="选择适合您的入驻类型">汇聚市县声音，分享Selvora精彩</StepHeading>
        <div className={css.types} role="radiogroup" aria-label="入驻类型">
          <TypeCard type="org" step={step} />
          <TypeCard type="talent" step={step} />
        </div>
        <RegionCard step={step} />
        <Notice type={step.draft.type} />
      </CardList>
      <BottomBar>
        <BarButton disabled={!step.draft.canProceed} onClick={next}>
          下一步
        </BarButton>
      </BottomBar>
    </SelvoraApplyPage>
  )
})

/**
 * A button in the role of a radio. The choice is left to the step, since a change of type may
 * first need the user's consent, so the card shows as checked only after the draft itself has
 * changed.
 */
const TypeCard = observer(function TypeCard({ type, step }: { type: SelvoraApplyType; step: TypeStep }) {
  const selected = step.draft.type === type
  return (
    <button
      className={css.type}
      role="radio"
      aria-checked={selected}
      aria-label={typeLabels[type]}
      onClick={() => step.selectType(type)}
    >
      <img className={css.picture} src={`${assets}/${type}.png`} alt="" />
      <span className={css.words}>
        <span className={css.name}>{typeLabels[type]}</span>
        <span className={css.description}>{kinds[type].description}</span>
        <span className={css.requirement}>{kinds[type].requirement}</span>
      </span>
      <img className={css.radio} src={`${assets}/radio_${selected ? 'on' : 'off'}.png`} alt="" />
    </button>
  )
})

const chevron = <img className={css.chevron} src={`${assets}/chevron.png`} alt="" />

const RegionCard = observer(function RegionCard({ step }: { step: TypeStep }) {
  // Each level carries its own error, shown as a button that loads that level again. The step's
  // handlers are arrow functions held in fields, so they can be passed bare without losing their
  // this.
  const { draft, roots, children } = step
  return (
    <Card title="所属地区" className={css.regions}>
      <Note className={css.purpose}>用于账号地域归属，请按实际所在地选择</Note>
      {roots.error && <TextButton onClick={step.loadRoots}>{roots.error}</TextButton>}
      <SelectRow label="所属市县" value={draft.city?.name} chevron={chevron} onPick={step.pickCity} />
      {step.showChildRow && (
        <div className={css.child}>
          <SelectRow
            label={draft.childLabel}
            value={draft.child?.name}
            optional
            chevron={chevron}
            onPick={step.pickChild}
          />
          {children.error && <TextButton onClick={step.loadChildren}>{children.error}</TextButton>}
        </div>
      )}
    </Card>
  )
})

/**
 * Needs no observer: the page reads the type from the draft and passes it down as a prop.
 */
function Notice({ type }: { type: SelvoraApplyType }) {
  // Spreads into a new array, so the shared lists in kinds stay as they are; either type ends up
  // with three lines.
  const materials = [...kinds[type].materials, '本页不上传证件，也不承诺审核时长。']
  return (
    <section className={css.notice}>
      <h2 className={css.noticeTitle}>申请须知</h2>
      <p>· 请确保申请信息真实、完整。</p>
      <p>· 申请资料将用于入驻审核及账号管理。</p>
      <p>· 审核通过后，即可使用Selvora号创作与管理功能。</p>
      <TextButton onClick={() => showSelvoraApplyNote(materials, '材料要求')}>查看材料要求</TextButton>
    </section>
  )
}
