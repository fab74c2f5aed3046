import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Picture } from '../../../../ui/picture.tsx'
import { openImagePreview } from '../../../../ui/pictures/open-image-preview.ts'
import { Note, RequiredMark, TextButton } from '../chrome/chrome.tsx'
import { SelvoraApplyStrokeIcon } from '../chrome/icons.tsx'
import type { SelvoraApplyFile } from '../draft/file.ts'
import type { ApplyForm } from './apply-form.ts'
import { Field, Message } from './fields.tsx'
import css from './form.module.css'
import type { SlotPictures } from './slot-pictures.ts'

export interface SlotProps {
  form: ApplyForm
  pictures: SlotPictures
}

interface MaterialProps extends SlotProps {
  slot: 'license' | 'authorization'
  label: string
  uploadLabel: string
  note?: string
  optional?: boolean
  /** Stands at the end of the label's line. */
  action?: ReactNode
}

const plus = <SelvoraApplyStrokeIcon kind="plus" size={22} />

const uploadedPath = (file?: SelvoraApplyFile) => (file?.phase === 'success' ? file.localPath : undefined)

const progressOf = (file?: SelvoraApplyFile) =>
  file?.phase === 'uploading' ? `上传中 ${Math.round(file.progress * 100)}%` : undefined

/** The licence or the letter of authorisation. */
export const MaterialSlot = observer(function MaterialSlot(props: MaterialProps) {
  const { form, pictures, slot, label, note } = props
  const file = form.draft[slot]
  const path = uploadedPath(file)
  const progress = progressOf(file)
  return (
    <Field form={form} field={slot} after={<FileActions label={label} file={file} pictures={pictures} />}>
      <div className={css.materialHead}>
        <span>
          {label}
          {!props.optional && <RequiredMark />}
        </span>
        {props.action}
      </div>
      {path ? (
        <div className={css.material}>
          <Picture source={path} alt={label} instead={<Note>暂时无法预览，请重试</Note>} />
        </div>
      ) : (
        <button className={css.upload} disabled={!!progress} onClick={() => pictures.choose(slot)}>
          {!progress && plus}
          {progress ?? props.uploadLabel}
        </button>
      )}
      {note && file?.phase !== 'success' && <Note className={css.below}>{note}</Note>}
    </Field>
  )
})

/** It takes another picture also while one is on its way. */
export const AvatarSlot = observer(function AvatarSlot({ form, pictures }: SlotProps) {
  const file = form.draft.avatar
  const progress = progressOf(file)
  return (
    <Field form={form} field="avatar" after={<FileActions label="头像" file={file} pictures={pictures} />}>
      <div className={css.avatarRow}>
        <span>账号头像</span>
        <button className={css.avatar} aria-label="账号头像" onClick={() => pictures.choose('avatar')}>
          <Picture source={uploadedPath(file) ?? ''} instead={plus} />
        </button>
      </div>
      {progress && <Note className={css.below}>{progress}</Note>}
      <Message>{file?.error}</Message>
    </Field>
  )
})

function FileActions(props: { label: string; file?: SelvoraApplyFile; pictures: SlotPictures }) {
  const { label, file, pictures } = props
  if (file?.phase !== 'success' && file?.phase !== 'failed') return null
  const { slot, localPath } = file
  return (
    <div className={css.actions} role="group" aria-label={`${label}操作`}>
      {file.phase === 'failed' && <TextButton onClick={() => pictures.retry(slot)}>重试</TextButton>}
      {localPath && <TextButton onClick={() => openImagePreview([localPath])}>预览</TextButton>}
      <TextButton onClick={() => pictures.choose(slot)}>更换</TextButton>
      <TextButton className={css.remove} onClick={() => pictures.remove(slot)}>
        删除
      </TextButton>
    </div>
  )
}
