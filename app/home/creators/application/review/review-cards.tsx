/*
 * Lays out an application as cards for the entry, the organisation, the person and the account.
 * Texts come from the snapshot, files from submittedFile, and labels for ids from the catalogue.
 * Whether a card has a button for changes depends on the edit function: the confirm page passes
 * one, the record page doesn't. The rows Pair and Block also serve the progress page, and both
 * show a missing text through the same placeholder.
 */
import { useState, type ReactNode } from 'react'
import type { ApplicationPictures, SelvoraApplySubmission } from '../../../../account/application/receipt.ts'
import { provinceScope } from '../../../../account/application/regions.ts'
import { QvNavigator } from '../../../../core/navigator/navigator.ts'
import { AccountHead, Card, Chips, TextButton } from '../chrome/chrome.tsx'
import { SelvoraApplyChevron, SelvoraApplyStrokeIcon } from '../chrome/icons.tsx'
import { anyChildLabel, SelvoraApplyCatalog, typeLabels } from '../draft/catalog.ts'
import { submittedFile, type SelvoraApplyFile } from '../draft/file.ts'
import type { SelvoraApplySection } from '../draft/session.ts'
import { maskSelvoraCredential, maskSelvoraPhone } from './masks.ts'
import css from './review.module.css'
import { SelvoraApplyMaterialPage } from './side-pages.tsx'

interface Props {
  snapshot: SelvoraApplySubmission
  pictures: ApplicationPictures
  childLabel?: string
  /** The way back to where a card's values are written, for as long as they can be. */
  edit?: (section: SelvoraApplySection) => ReactNode
}

/** An application to be read, before it is submitted and after. */
export function ReviewCards({ snapshot, pictures, childLabel = anyChildLabel, edit }: Props) {
  const isOrg = snapshot.type === 'org'
  // May be undefined, in which case the labels below fall back to fixed words. The test
  // noCredential === false then fails too, so an empty credential row isn't shown for a type that
  // isn't known.
  const orgType = SelvoraApplyCatalog.orgType(snapshot.orgTypeId)
  // Either file may be missing. Each gets a row only if it is there, and the box around them is
  // left out when both are missing.
  const license = submittedFile('license', snapshot, pictures)
  const authorization = submittedFile('authorization', snapshot, pictures)
  // An empty list makes the child of its Block false, so that Block turns to its value and, having
  // none, shows the placeholder.
  const domains = SelvoraApplyCatalog.domainLabels(snapshot.domainIds)
  // A choice of the whole province has no place below it, so that row is left out. The credential
  // row appears when there is a code or, while the application can still be edited, when its type
  // is marked as having one; the gap is then visible before submitting.
  return (
    <>
      <Card title="入驻信息" action={edit?.('entry')}>
        <Pair label="入驻类型" value={typeLabels[snapshot.type]} />
        <Pair label="所属市县" value={snapshot.cityName} />
        {snapshot.cityId !== provinceScope.id && <Pair label={childLabel} value={snapshot.childName} />}
      </Card>
      {isOrg && (
        <Card title="主体信息" action={edit?.('subject')}>
          <Pair label="机构类型" value={orgType?.label} />
          <Block label="机构全称" value={snapshot.orgName} />
          {(snapshot.credentialCode || (edit && orgType?.noCredential === false)) && (
            <MaskedPair
              label={orgType?.credentialLabel ?? '统一社会信用代码'}
              value={snapshot.credentialCode}
              mask={maskSelvoraCredential}
            />
          )}
          {(license || authorization) && (
            <div className={css.materials}>
              {license && <MaterialRow label={orgType?.licenseLabel ?? '主体证照'} file={license} />}
              {authorization && <MaterialRow label="运营授权书" file={authorization} />}
            </div>
          )}
        </Card>
      )}
      <Card title={isOrg ? '运营人信息' : '本人信息'} action={edit?.('operator')}>
        <Pair label={isOrg ? '运营人姓名' : '姓名'} value={snapshot.operatorName} />
        <MaskedPair label="联系电话" value={snapshot.phone} mask={maskSelvoraPhone} />
        {isOrg && (
          <Pair label="运营身份" value={SelvoraApplyCatalog.operatorRole(snapshot.operatorRoleId)?.label} />
        )}
      </Card>
      <Card title="Selvora号资料" action={edit?.('account')}>
        <AccountHead
          avatar={submittedFile('avatar', snapshot, pictures)?.localPath}
          name={snapshot.accountName}
        />
        <Block label="账号简介" value={snapshot.intro} />
        <Block label="内容领域">{domains.length > 0 && <Chips labels={domains} />}</Block>
      </Card>
    </>
  )
}

interface RowProps {
  label: string
  value?: string
  children?: ReactNode
}

/** A label with its value beside it, and room for a button. */
export const Pair = ({ label, value, children }: RowProps) => (
  <div className={css.pair}>
    <span className={css.label}>{label}</span>
    <Value value={value} />
    {children}
  </div>
)

/** A label with a longer value, or else a view, below it. */
export const Block = ({ label, value, children }: RowProps) => (
  <div className={css.block}>
    <span className={css.label}>{label}</span>
    {children || <Value value={value} />}
  </div>
)

/**
 * The default covers a missing value and the trim one of blanks: both show the placeholder. React
 * writes data-empty as the text true or false, so a style has to test its value and not just its
 * presence.
 */
const Value = ({ value = '' }) => (
  <span className={css.value} data-empty={!value.trim()}>
    {value.trim() || '未填写'}
  </span>
)

function MaskedPair({ label, value = '', mask }: RowProps & { mask: (value: string) => string }) {
  // Kept per row, so revealing the phone leaves the credential masked, and hidden again whenever
  // the row is mounted anew. A phone of 12345678 reads 123****5678 until the button is tapped; a
  // blank value gets no button.
  const [revealed, setRevealed] = useState(false)
  return (
    <Pair label={label} value={revealed ? value : mask(value)}>
      {value.trim() && (
        <TextButton className={css.reveal} onClick={() => setRevealed(!revealed)}>
          {revealed ? '收起' : '查看'}
        </TextButton>
      )}
    </Pair>
  )
}

/**
 * The label is also the title of the page that opens, so the document is named alike in both
 * places.
 */
const MaterialRow = ({ label, file }: { label: string; file: SelvoraApplyFile }) => (
  <button
    className={css.material}
    onClick={() => QvNavigator.pushPage(<SelvoraApplyMaterialPage title={label} file={file} />)}
  >
    <SelvoraApplyStrokeIcon kind="document" size={20} />
    <span className={css.value}>{label}</span>
    <span className={css.uploaded}>已上传</span>
    <SelvoraApplyChevron />
  </button>
)
