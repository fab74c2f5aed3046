import { observer } from 'mobx-react-lite'
import type { ComponentProps, ReactNode } from 'react'
import { TextField } from '../../../../ui/text-field/text-field.tsx'
import { Note, RequiredMark } from '../chrome/chrome.tsx'
import type { SelvoraApplyField, SelvoraApplyText } from '../draft/draft.ts'
import type { ApplyForm } from './apply-form.ts'
import css from './form.module.css'

interface FieldProps {
  form: ApplyForm
  field: SelvoraApplyField
  children: ReactNode
  /** Goes below the message. */
  after?: ReactNode
}

/** The block of one field, which the form can scroll to, with its message. */
export const Field = observer(function Field({ form, field, children, after }: FieldProps) {
  return (
    <div data-anchor={field}>
      {children}
      <Message>{form.error(field)}</Message>
      {after}
    </div>
  )
})

export const Message = ({ children }: { children?: string }) =>
  children && (
    <p className={css.message} role="alert">
      {children}
    </p>
  )

interface WrittenProps extends Omit<ComponentProps<typeof TextField>, 'form' | 'value' | 'onValue'> {
  form: ApplyForm
  field: SelvoraApplyText
  label: string
  optional?: boolean
  counter?: string
}

export const WrittenField = observer(function WrittenField(props: WrittenProps) {
  const { form, field, label, optional, counter, ...input } = props
  return (
    <Field form={form} field={field}>
      <label className={css.written}>
        <span>
          {label}
          {!optional && <RequiredMark />}
        </span>
        <TextField
          name={field}
          autoComplete="off"
          aria-label={label}
          aria-required={!optional}
          aria-invalid={!!form.error(field)}
          value={form.draft[field]}
          onValue={(text) => form.write(field, text)}
          {...input}
        />
      </label>
      {counter && <Note className={css.counter}>{counter}</Note>}
    </Field>
  )
})
