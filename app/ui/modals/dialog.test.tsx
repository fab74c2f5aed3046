import { expect, test, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvDialog } from './dialog.tsx'
import { PrivacyDialog } from './privacy-dialog.tsx'

test('one dialog at a time; back and a tap outside leave a question open', async () => {
  await show(<p>page</p>)
  const first = QvDialog.confirm('删除', '删除后无法恢复')
  expect(await QvDialog.confirm('好', '第二个')).toBeUndefined()
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  QvNavigator.maybePop()
  document.elementFromPoint(180, 20)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
  const removed = vi.fn()
  void first.then(removed)
  await userEvent.click(page.getByText('取消'))
  expect(await first).toBe(false)

  const again = QvDialog.confirm('好', '再问一次', { barrierDismissible: true, onConfirm: removed })
  QvNavigator.maybePop()
  expect(await again).toBeUndefined()
  expect(removed).toHaveBeenCalledOnce()
})

test('Escape cancels a question that back leaves open', async () => {
  await show(<p>page</p>)
  const cancelled = vi.fn()
  const answer = QvDialog.confirm('删除', '删除后无法恢复', { onCancel: cancelled })
  await expect.element(page.getByRole('dialog', { name: '删除后无法恢复' })).toBeVisible()
  await userEvent.keyboard('{Escape}')
  expect(await answer).toBe(false)
  await vi.waitFor(() => expect(cancelled).toHaveBeenCalledOnce())
})

test.each([
  ['the consent', () => PrivacyDialog.ask(), '同意'],
  ['a long message', () => QvDialog.alert('知道了', '很长。'.repeat(400)), '知道了'],
])('the buttons of %s can be reached on a phone that lies on its side', async (_, ask, button) => {
  await page.viewport(812, 360)
  await show(<p>page</p>)
  void ask()
  await vi.waitFor(() => expect(QvNavigator.top?.arrived).toBe(true))
  const box = page.getByRole('button', { name: button, exact: true }).element()
  box.scrollIntoView({ block: 'end' })
  expect(page.getByRole('dialog').element().getBoundingClientRect().top).toBeGreaterThanOrEqual(0)
  expect(box.getBoundingClientRect().bottom).toBeLessThan(360)
})
