import type { ComponentProps } from 'react'

interface Props extends Omit<ComponentProps<'input'>, 'accept'> {
  /** What may stand in the field, of a text that was typed, pasted or filled in. */
  accept?: (text: string) => string
  onValue: (text: string) => void
}

/** A text field that refuses characters without moving the cursor. */
export function FilteredInput({ accept = (text) => text, onValue, ...input }: Props) {
  return (
    <input
      {...input}
      onChange={({ currentTarget: field }) => {
        const typed = field.value
        const accepted = accept(typed)
        if (accepted !== typed) {
          const cursor = accept(typed.slice(0, field.selectionStart ?? typed.length)).length
          field.value = accepted
          field.setSelectionRange(cursor, cursor)
        }
        onValue(accepted)
      }}
    />
  )
}

/** The digits of a mobile number, without a country code, however it was written. */
export function phoneDigits(text: string) {
  const digits = text.replace(/\D/g, '')
  return (digits.length > 11 ? digits.replace(/^(00)?86/, '') : digits).slice(0, 11)
}

/** An account's name as it is; one that is a mobile number becomes its plain digits. */
export function accountName(text: string) {
  const number = /^\s*(?:(?:\+|00)86[\s-]*)?(1\d\d)[\s-]*(\d{4})[\s-]*(\d{4})\s*$/.exec(text)
  return number ? number.slice(1).join('') : text
}
