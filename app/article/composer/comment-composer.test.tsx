/*
 * Opens the comment sheet over a plain page and works it with keyboard, clicks, touch and a held
 * key. `open` waits until the sheet has arrived, then gives back the promise of its closing and
 * the text area. A test can pass its own submit function, to play a refusal or a late answer.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { showArticleCommentComposer } from './comment-composer.tsx'

/**
 * Without `exact`, '发送' would match '发送中' as well.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true })

async function open(addComment = async () => true) {
  // The toast is shared by the tests and would outlast the one that showed it.
  QvToast.current = undefined
  await show(<p>page</p>)
  const closed = showArticleCommentComposer('an article', addComment)
  await vi.waitFor(() => expect(QvNavigator.top!.arrived).toBe(true))
  return { closed, field: page.getByRole('textbox').element() as HTMLTextAreaElement }
}

test('a comment goes trimmed; a refused one stays, an accepted one closes the sheet', async () => {
  // The first call is refused, later ones are accepted.
  const submit = vi.fn(async () => true).mockResolvedValueOnce(false)
  const { closed, field } = await open(submit)
  await userEvent.keyboard('  ')
  await expect.element(button('发送')).toBeDisabled()
  await userEvent.keyboard('你好  ')
  await button('发送').click()
  expect([field.value, QvToast.current]).toEqual(['  你好  ', undefined])
  await button('发送').click()
  await closed
  expect(submit.mock.calls).toEqual([['你好'], ['你好']])
  expect(QvToast.current?.text).toBe('提交成功，待审核')
})

test('a sheet that was pulled away says nothing of its late answer', async () => {
  const answer = Promise.withResolvers<boolean>()
  const { closed } = await open(() => answer.promise)
  await userEvent.keyboard('好')
  await button('发送').click()
  await expect.element(button('发送中')).toBeDisabled()
  // Takes hold 14 pixels below the sheet's top edge and pulls 110 down, while the answer is still
  // awaited.
  const finger = await touch(188, page.getByRole('dialog').element().getBoundingClientRect().top + 14)
  await finger.move(0, 110)
  await finger.lift()
  await closed
  answer.resolve(true)
  await vi.waitFor(() => expect(QvNavigator.layers).toHaveLength(1))
  expect(QvToast.current).toBeUndefined()
})

test('emoji go in at the caret, also past the limit, and out in one piece', async () => {
  const { field } = await open()
  await userEvent.fill(field, '潮'.repeat(600))
  expect(field.value).toHaveLength(500)
  field.setSelectionRange(1, 2)
  await button('表情').click()
  await button('❤️').click()
  await button('👍').click()
  // The 600 characters were cut to 500 and the selected second one gave way to the emoji, which
  // leaves 1 + 498. Both emoji take two UTF-16 units, so the value is 503 long; two deletes bring
  // it to 499.
  expect(field.value).toBe(`潮❤️👍${'潮'.repeat(498)}`)
  await button('删除').click()
  await button('删除').click()
  expect(field.value).toBe('潮'.repeat(499))
  await userEvent.click(field)
  await expect.element(button('删除')).not.toBeInTheDocument()
})

test('the delete key repeats while it is held', async () => {
  const { field } = await open()
  await userEvent.fill(field, 'abcdefghij')
  await button('表情').click()
  const key = button('删除').element()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const leftAfter = async (time: number) => (await vi.advanceTimersByTimeAsync(time), field.value.length)
  key.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  // Of ten letters one is gone by 500 ms and no other by 879; the second goes at 880, and two more
  // by 1020.
  const left = [await leftAfter(500), await leftAfter(379), await leftAfter(1), await leftAfter(140)]
  // The click that ends a press must not delete once more.
  for (const type of ['pointerup', 'click'])
    key.dispatchEvent(new PointerEvent(type, { bubbles: true, detail: 1 }))
  expect([...left, await leftAfter(1000)]).toEqual([9, 9, 8, 6, 6])
})
