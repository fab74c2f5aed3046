import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import type { CSSProperties, InputHTMLAttributes, KeyboardEvent, Ref } from 'react'
import { characterCount, firstCharacters } from '../../core/formats/characters.ts'
import type { TextElement } from './editing.ts'
import css from './text-field.module.css'

interface Rules {
  /** In whole characters; a search has one by itself. Of new text only as much is taken as there is room for. */
  limit?: number
  /** New text in the middle pushes the end out instead. */
  cutsEnd?: boolean
  /** What may stand in the field, of a text that was typed, pasted or filled in. */
  accept?: (text: string) => string
}

interface Props
  extends Rules, Omit<InputHTMLAttributes<TextElement>, 'accept' | 'maxLength' | 'onChange' | 'value'> {
  value: string
  /** Only ever told a text that keeps the rules; `composing` while a part of it is still pinyin. */
  onValue: (text: string, composing: boolean) => void
  /** Makes it a field of several lines, which grows from the first number to the second and then scrolls. */
  lines?: [least: number, most?: number]
  /** The keyboard's action key, but not the Enter that ends a composition. With Shift it breaks the line. */
  onEnter?: (field: TextElement) => void
  ref?: Ref<TextElement>
}

/** What is searched for goes into an address, which has no room for a whole page of text. */
const longestSearch = 100

/** A field for text, without a look of its own. It leaves a composition alone until it has ended. */
export function TextField({
  value,
  onValue,
  enterKeyHint,
  limit = enterKeyHint === 'search' ? longestSearch : undefined,
  cutsEnd,
  accept,
  lines,
  onEnter,
  ref,
  ...rest
}: Props) {
  const [composed, setComposed] = useState<{ shown: string; told: string }>()
  const element = useRef<HTMLInputElement>(null)
  useImperativeHandle(ref, () => element.current!, [])
  useLayoutEffect(() => placeCaret(element.current!, value.length), [])
  useLayoutEffect(() => {
    if (!lines || CSS.supports('field-sizing', 'content')) return undefined
    const fit = () => grow(element.current!)
    fit()
    addEventListener('resize', fit)
    return () => removeEventListener('resize', fit)
  })

  const take = (field: TextElement, composing: boolean) => {
    const typed = field.value
    // A text that was too long when it came can still be shortened bit by bit.
    const room = limit === undefined ? undefined : Math.max(limit, characterCount(value))
    const { text, caret } = fitted(typed, field.selectionEnd ?? typed.length, {
      limit: room,
      cutsEnd,
      accept,
    })
    setComposed(composing ? { shown: typed, told: text } : undefined)
    if (!composing && text !== typed) {
      field.value = text
      placeCaret(field, caret)
    }
    onValue(text, composing)
  }

  const onKeyDown = (event: KeyboardEvent<TextElement>) => {
    rest.onKeyDown?.(event)
    if (!onEnter || !isEnter(event.nativeEvent) || (lines && event.shiftKey)) return
    event.preventDefault()
    onEnter(event.currentTarget)
  }

  const Element = (lines ? 'textarea' : 'input') as 'input'
  const size = lines && ({ '--least': lines[0], '--most': lines[1] } as CSSProperties)
  return (
    <Element
      {...rest}
      enterKeyHint={enterKeyHint}
      ref={element}
      className={`${lines ? css.lines : css.line} ${rest.className ?? ''}`}
      style={{ ...size, ...rest.style }}
      value={composed?.told === value ? composed.shown : value}
      onChange={(event) => take(event.currentTarget, !!(event.nativeEvent as InputEvent).isComposing)}
      onCompositionEnd={(event) => take(event.currentTarget, false)}
      onKeyDown={onKeyDown}
    />
  )
}

/** Safari's fields don't grow by themselves before version 26.2. */
function grow(field: HTMLElement) {
  // A field that is made low for a moment, to see what its text needs, would let the page jump.
  const copy = field.cloneNode() as HTMLElement
  const { width } = getComputedStyle(field)
  copy.style.cssText += `; position: absolute; width: ${width}; height: 0; min-height: 0; visibility: hidden`
  field.after(copy)
  field.style.height = `${copy.scrollHeight - copy.clientHeight}px`
  copy.remove()
}

/** A field for e-mail addresses has no caret that a page could place. */
function placeCaret(field: TextElement, caret: number) {
  if (field.selectionEnd !== null) field.setSelectionRange(caret, caret)
}

/** Some browsers end the composition first, and only the old key code tells. */
const isEnter = ({ key, isComposing, keyCode }: globalThis.KeyboardEvent) =>
  key === 'Enter' && !isComposing && keyCode !== 229

/** What is new ends at the caret, so that is where a text that is too long gives way. */
function fitted(typed: string, typedTo: number, { limit, cutsEnd, accept = (text) => text }: Rules) {
  const text = accept(typed)
  const caret = Math.max(text.length - accept(typed.slice(typedTo)).length, 0)
  if (limit === undefined || characterCount(text) <= limit) return { text, caret }
  const tail = cutsEnd ? '' : firstCharacters(text.slice(caret), limit)
  const head = firstCharacters(cutsEnd ? text : text.slice(0, caret), limit - characterCount(tail))
  return { text: head + tail, caret: head.length }
}
