import { observer } from 'mobx-react-lite'
import { useRef, useState, type ComponentProps, type FocusEvent } from 'react'
import { characterCount } from '../../../../core/formats/characters.ts'
import type { Layer } from '../../../../core/navigator/layer.ts'
import { useLayer } from '../../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { QvToast } from '../../../../core/screen/toast.ts'
import { Keyboard } from '../../../../phone/keyboard.ts'
import { reveal } from '../../../../ui/reveal.ts'
import { BarButton, BottomBar, Card, CardList, Chips, Note, SelectRow } from '../chrome/chrome.tsx'
import { SelvoraApplyPage, SelvoraApplyStepBar, StepHeading, TextButton } from '../chrome/chrome.tsx'
import { typesHelp } from '../chrome/sheets.tsx'
import { longestIntro, SelvoraApplyCatalog } from '../draft/catalog.ts'
import type { SelvoraApplyField } from '../draft/draft.ts'
import type { SelvoraApplySection, SelvoraApplySession } from '../draft/session.ts'
import { SelvoraHaoApplyConfirmPage } from '../review/confirm-page.tsx'
import { ApplyForm } from './apply-form.ts'
import { Field, WrittenField } from './fields.tsx'
import css from './form.module.css'
import { AvatarSlot, MaterialSlot, type SlotProps } from './image-slots.tsx'
import { SlotPictures } from './slot-pictures.ts'

interface Props {
  session: SelvoraApplySession
  /** The page that keeps the session, with its pictures, when the form closes. */
  keeper: Layer
}

/** The second step of the application: who applies, and for what account. */
export const SelvoraHaoApplyFormPage = observer(function SelvoraHaoApplyFormPage({ session, keeper }: Props) {
  const layer = useLayer()
  const [form] = useState(() => new ApplyForm(session))
  const [pictures] = useState(() => new SlotPictures(session, layer, keeper))
  const close = () => QvNavigator.close(layer)

  const list = useRef<HTMLDivElement>(null)
  const scrollTo = (anchor: SelvoraApplyField | SelvoraApplySection, share: number) =>
    requestAnimationFrame(() =>
      reveal(list.current, list.current?.querySelector(`[data-anchor=${anchor}]`) ?? null, share),
    )
  const writing = useWriting(form, (field) => scrollTo(field, 0.2))

  const next = async () => {
    Keyboard.hide()
    const wrong = form.check()
    if (wrong) return void scrollTo(wrong, 0.2)
    const section = await QvNavigator.pushPage<SelvoraApplySection>(
      <SelvoraHaoApplyConfirmPage session={session} />,
    )
    if (section) scrollTo(section, 0.05)
  }

  return (
    <SelvoraApplyPage help={[...typesHelp, '本页填写申请资料，不会提交审核。']}>
      <CardList ref={list} {...writing}>
        <SelvoraApplyStepBar step={2} />
        <StepHeading title="完善入驻资料">请按要求填写信息并上传申请材料</StepHeading>
        <div className={css.summary}>
          <p>{form.draft.selectionLabel}</p>
          <TextButton onClick={close}>修改</TextButton>
        </div>
        {form.draft.type === 'org' && <SubjectCard form={form} pictures={pictures} />}
        <OperatorCard form={form} pictures={pictures} />
        <AccountCard form={form} pictures={pictures} />
        <Note>身份、联系方式及资质材料仅用于申请审核与账号管理，不展示在公开主页。</Note>
      </CardList>
      <BottomBar>
        <BarButton look="outlined" onClick={close}>
          上一步
        </BarButton>
        <BarButton look={form.draft.canOpenConfirm ? 'filled' : 'idle'} onClick={next}>
          下一步
        </BarButton>
      </BottomBar>
    </SelvoraApplyPage>
  )
})

/** What the list does while its text fields are entered and left. */
function useWriting(form: ApplyForm, onEnter: (field: SelvoraApplyField) => void): ComponentProps<'div'> {
  const click = useRef(Promise.resolve())
  const fieldOf = ({ target }: FocusEvent) => target.getAttribute('name') as SelvoraApplyField | null
  return {
    onMouseDown() {
      click.current = new Promise((over) =>
        addEventListener('mouseup', () => setTimeout(over), { once: true }),
      )
    },
    onFocus(event) {
      const field = fieldOf(event)
      if (field) onEnter(field)
    },
    onBlur(event) {
      const field = fieldOf(event)
      // A message that came at once would move the next row from under the finger.
      if (field) void click.current.then(() => form.touch(field))
    },
    onTouchMove: Keyboard.hideOnDrag,
  }
}

const SubjectCard = observer(function SubjectCard({ form, pictures }: SlotProps) {
  const { orgType, asksCredential } = form.draft
  return (
    <Card title="主体信息" className={css.card} data-anchor="subject">
      <Field form={form} field="orgType">
        <SelectRow label="机构类型" value={orgType?.label} onPick={form.pickOrgType} />
      </Field>
      <WrittenField
        form={form}
        field="orgName"
        label="机构全称"
        placeholder="请输入与主体证照一致的机构全称"
      />
      {asksCredential && (
        <>
          <WrittenField
            form={form}
            field="credentialCode"
            label={orgType?.credentialLabel ?? '统一社会信用代码'}
            placeholder={orgType?.credentialHint ?? '请输入18位统一社会信用代码'}
            autoCapitalize="characters"
            spellCheck={false}
          />
          <MaterialSlot
            form={form}
            pictures={pictures}
            slot="license"
            label={orgType?.licenseLabel ?? '证照'}
            uploadLabel={orgType?.uploadLabel ?? '上传证照'}
            note={orgType?.licenseHint}
          />
        </>
      )}
      {orgType?.noCredential && <Note className={css.remark}>该机构类型的证照要求待接入，暂不采集证照</Note>}
    </Card>
  )
})

const OperatorCard = observer(function OperatorCard({ form, pictures }: SlotProps) {
  const { type, operatorRole } = form.draft
  const name = type === 'org' ? '运营人姓名' : '姓名'
  return (
    <Card title={type === 'org' ? '运营人信息' : '本人信息'} className={css.card} data-anchor="operator">
      <WrittenField form={form} field="operatorName" label={name} placeholder={`请输入${name}`} />
      <WrittenField form={form} field="phone" label="联系电话" placeholder="请输入联系电话" type="tel" />
      {type === 'org' && (
        <Field form={form} field="operatorRole">
          <SelectRow label="运营身份" value={operatorRole?.label} onPick={form.pickRole} />
        </Field>
      )}
      {operatorRole?.needsAuthorization && (
        <MaterialSlot
          form={form}
          pictures={pictures}
          slot="authorization"
          label="运营授权书"
          uploadLabel="上传授权书"
          note="受委托运营需提供主体授权材料"
          optional
          action={<TextButton onClick={() => QvToast.show('授权书模板地址待接入')}>下载模板</TextButton>}
        />
      )}
    </Card>
  )
})

const AccountCard = observer(function AccountCard({ form, pictures }: SlotProps) {
  const { intro, domainIds } = form.draft
  const domains = SelvoraApplyCatalog.domainLabels(domainIds)
  return (
    <Card title="Selvora号资料" className={css.card} data-anchor="account">
      <AvatarSlot form={form} pictures={pictures} />
      <WrittenField form={form} field="accountName" label="Selvora号名称" placeholder="请输入Selvora号名称" />
      <WrittenField
        form={form}
        field="intro"
        label="账号简介"
        placeholder="介绍机构及计划发布的内容"
        optional
        lines={[4, 6]}
        counter={`${characterCount(intro)}/${longestIntro}`}
      />
      <Field form={form} field="domains">
        <SelectRow
          label="内容领域"
          value={domains.length ? `已选 ${domains.length} 个` : undefined}
          onPick={form.pickDomains}
        />
        {domains.length > 0 && <Chips labels={domains} />}
      </Field>
    </Card>
  )
})
