import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvSize } from './size.ts'

test('the app ends where a keyboard begins that covers the page, and comes back once it has gone', async () => {
  const app = await show(<textarea />)
  app.style.cssText = 'position: fixed; inset: 0'
  const covered = vi.spyOn(VisualViewport.prototype, 'height', 'get')
  onTestFinished(() => covered.mockRestore())
  const textarea = app.querySelector('textarea')!

  onTestFinished(() => page.viewport(375, 812))
  for (const [keyboard, width] of [
    [336, 375],
    [290, 400],
    [0, 375],
  ] as const) {
    covered.mockReturnValue(812 - keyboard)
    await page.viewport(width, 812)
    if (keyboard) textarea.focus()
    else textarea.blur()
    visualViewport!.dispatchEvent(new Event('resize'))
    const sizes = () => [app.querySelector('[data-route]')!.clientHeight, QvSize.height, QvSize.keyboard]
    await expect.poll(sizes).toEqual([812 - keyboard, 812, keyboard])
  }
})
