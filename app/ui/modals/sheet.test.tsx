import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Sheet, SheetGrip, showSheet } from './sheet.tsx'

test('a sheet follows its grip, comes back when the pull is taken back, and goes after a long one', async () => {
  await show(<p>page</p>)
  const closed = showSheet(() => (
    <Sheet label="评论" style={{ height: 300 }}>
      <SheetGrip style={{ height: 40 }} />
    </Sheet>
  ))
  await vi.waitUntil(() => QvNavigator.top?.arrived)
  const top = () => page.getByRole('dialog').element().getBoundingClientRect().top
  const rest = innerHeight - 300

  const wavering = await touch(188, rest + 20)
  await wavering.move(0, 100)
  await expect.poll(top).toBe(rest + 100)
  await wavering.move(0, -90)
  await wavering.lift()
  await expect.poll(top).toBe(rest)

  const decided = await touch(188, rest + 20)
  await decided.move(0, 100)
  await decided.lift()
  await closed
})

test('a button in the grip takes its tap and its click', async () => {
  await show(<p>page</p>)
  const pressed = vi.fn()
  void showSheet(() => (
    <Sheet label="评论" style={{ height: 300 }}>
      <SheetGrip>
        <button style={{ width: '100%', height: 40 }} onClick={pressed}>
          <span>关闭</span>
        </button>
      </SheetGrip>
    </Sheet>
  ))
  await vi.waitUntil(() => QvNavigator.top?.arrived)
  await (await touch(188, innerHeight - 280)).lift()
  await expect.poll(() => pressed).toHaveBeenCalledTimes(1)
  await page.getByText('关闭').click()
  expect(pressed).toHaveBeenCalledTimes(2)
})
