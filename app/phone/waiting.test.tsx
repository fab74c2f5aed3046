import { expect, test, vi } from 'vitest'
import { painted } from './waiting.ts'

test('nothing waits for the screen of a hidden app, which draws no frames', async () => {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  const frame = vi.spyOn(globalThis, 'requestAnimationFrame').mockReturnValue(0)
  await painted()
  expect(frame).not.toHaveBeenCalled()
})
