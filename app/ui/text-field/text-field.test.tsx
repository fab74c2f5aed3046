import { useState, type ComponentProps } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { cdp, page, userEvent } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { deleteCharacter, insertAtCaret, type TextElement } from './editing.ts'
import { TextField } from './text-field.tsx'

const family = '👨‍👩‍👧'
const longSearch = family.repeat(99)

async function showField(start: string, props: Partial<ComponentProps<typeof TextField>>) {
  const told: string[] = []
  function Form() {
    const [value, setValue] = useState(start)
    return <TextField {...props} value={value} onValue={(text) => (told.push(text), setValue(text))} />
  }
  await show(<Form />)
  await expect.element(page.getByRole('textbox')).toBeVisible()
  return { field: page.getByRole('textbox').element() as TextElement, told }
}

const write = (text: string) => cdp().send('Input.insertText', { text })
const compose = (text: string) =>
  cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })

test.each([
  ['a full field refuses', '12|34', '7', {}, '12|34'],
  ['a paste takes the room that is left', '1|34', '789', {}, '17|34'],
  ['or pushes the end out', '1|34', '78', { cutsEnd: true }, '1783|'],
  ['an emoji is one character', `${family}ab|`, `${family}c`, {}, `${family}ab${family}|`],
  ['what is refused moves no caret', '1|2', 'x3', { accept: (t: string) => t.replace('x', '') }, '13|2'],
  ['a text that came too long loses nothing', '123|456', '7', {}, '123|456'],
  [
    'a search has room for a hundred',
    `${longSearch}|`,
    '海岛',
    { limit: undefined, enterKeyHint: 'search' as const },
    `${longSearch}海|`,
  ],
])('%s', async (_, before, text, props, after) => {
  const { field } = await showField(before.replace('|', ''), { limit: 4, ...props })
  field.focus()
  field.setSelectionRange(before.indexOf('|'), before.indexOf('|'))
  await write(text)
  expect([field.value, field.selectionStart]).toEqual([after.replace('|', ''), after.indexOf('|')])
})

test('pinyin may run over the limit until it has become characters, and its Enter sends nothing', async () => {
  const onEnter = vi.fn()
  const { field, told } = await showField('', { limit: 4, onEnter })
  field.focus()
  await write('海岛')
  for (const pinyin of ['fe', 'feng', 'fengguanghao']) await compose(pinyin)
  expect(field.value).toBe('海岛fengguanghao')
  await cdp().send('Input.dispatchKeyEvent', { type: 'rawKeyDown', key: 'Enter' })
  await write('风光好')
  expect([field.value, told.at(-1)]).toEqual(['海岛风光', '海岛风光'])
  expect(told.filter((text) => text.length > 4)).toEqual([])
  expect(onEnter).not.toHaveBeenCalled()
  await userEvent.keyboard('{Enter}')
  expect(onEnter).toHaveBeenCalledOnce()
})

test.each([undefined, [1, 3] as [number, number]])(
  'a panel writes and deletes (lines: %j)',
  async (lines) => {
    const { field, told } = await showField('好看', { limit: 4, lines })
    insertAtCaret(field, family)
    field.setSelectionRange(1, 1)
    insertAtCaret(field, '❤️')
    insertAtCaret(field, '😀')
    expect(told.at(-1)).toBe(`好❤️看${family}`)
    deleteCharacter(field)
    expect(told.at(-1)).toBe(`好看${family}`)
    field.setSelectionRange(0, 2)
    deleteCharacter(field)
    deleteCharacter(field)
    expect(told.at(-1)).toBe(family)
    expect(document.activeElement).not.toBe(field)
  },
)

test.each(['content', 'fixed'] as const)(
  'several lines grow with the text up to their most (field-sizing: %s)',
  async (fieldSizing) => {
    const known = vi.spyOn(CSS, 'supports').mockReturnValue(fieldSizing === 'content')
    onTestFinished(() => known.mockRestore())
    const { field } = await showField('', {
      lines: [2, 3],
      style: { lineHeight: '20px', padding: 5, fieldSizing },
    })
    const heights = [field.offsetHeight]
    field.focus()
    for (const text of ['一\n二\n三', '\n四']) {
      await write(text)
      heights.push(field.offsetHeight)
    }
    expect(heights).toEqual([50, 70, 70])
  },
)
