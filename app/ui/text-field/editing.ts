import type { SyntheticEvent } from 'react'
import { charactersOf } from '../../core/formats/characters.ts'

export type TextElement = HTMLInputElement | HTMLTextAreaElement

/** Writes as a key would, in place of the selection and within the field's rules. Opens no keyboard. */
export function insertAtCaret(field: TextElement | null, text: string) {
  if (field) replace(field, selectionOf(field), text)
}

/** Removes the selection, or else the whole character before the caret. */
export function deleteCharacter(field: TextElement | null) {
  if (!field) return
  const { start, end } = selectionOf(field)
  const before = start === end ? (charactersOf(field.value.slice(0, end)).at(-1) ?? '') : ''
  replace(field, { start: start - before.length, end }, '')
}

/** For `onMouseDown` of a button beside a field: the field keeps the focus, and the keyboard stays. */
export const keepFocus = (event: SyntheticEvent) => event.preventDefault()

const selectionOf = ({ selectionStart, selectionEnd, value }: TextElement) => ({
  start: selectionStart ?? value.length,
  end: selectionEnd ?? value.length,
})

function replace(field: TextElement, { start, end }: { start: number; end: number }, text: string) {
  if (field.disabled || field.readOnly) return
  // The page's selection stays behind in a field that lost the focus, and would drag its caret to the start.
  if (field !== document.activeElement) getSelection()?.removeAllRanges()
  field.setRangeText(text, start, end, 'end')
  field.dispatchEvent(new InputEvent('input', { bubbles: true }))
  // Only a field with the focus follows its caret by itself.
  if (field.selectionEnd === field.value.length) field.scrollTo(field.scrollWidth, field.scrollHeight)
}
