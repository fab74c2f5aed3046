import { cdp } from 'vitest/browser'
import { expect, onTestFinished, test } from 'vitest'
import { lateCode } from './late-code.ts'

test('code that didn’t come without a network comes with the next try', async () => {
  const block = (...urls: string[]) => cdp().send('Network.setBlockedURLs', { urls })
  const module = lateCode(() => import('./wake-lock.ts'))
  onTestFinished(() => void block())
  await cdp().send('Network.enable')
  await block('*wake-lock*')
  await expect(module()).rejects.toThrow('Failed to fetch')
  await expect(module()).rejects.toThrow('Failed to fetch')
  await block()
  expect(await module()).toHaveProperty('keepScreenAwake')
})
