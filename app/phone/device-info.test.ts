/*
 * Checks how screen size and user agent become a device type and model.
 */
import { expect, test, vi } from 'vitest'
import { readDeviceInfo } from './device-info.ts'

// The shorter side decides, whichever way the screen is turned.
test.each([
  [960, 599, 'phone'],
  [600, 960, 'pad'],
])('a screen of %i × %i belongs to a %s', async (width, height, type) => {
  vi.stubGlobal('screen', { width, height })
  expect((await readDeviceInfo()).type).toBe(type)
})

// `K` and `Mobile` are placeholders, not models.
test.each([
  ['Linux; Android 10; K) AppleWebKit', ''],
  ['Linux; Android 13; SM-G991B) AppleWebKit', 'SM-G991B'],
  ['Android 14; Mobile; rv:140.0) Gecko', ''],
])('%s names the model "%s"', async (userAgent, model) => {
  // Without `userAgentData` the user agent alone is read.
  vi.stubGlobal('navigator', { userAgent: `Mozilla/5.0 (${userAgent}` })
  expect((await readDeviceInfo()).model).toBe(model)
})
