import { expect, test, vi } from 'vitest'
import { readDeviceInfo } from './device-info.ts'

test.each([
  [960, 599, 'phone'],
  [600, 960, 'pad'],
])('a screen of %i × %i belongs to a %s', async (width, height, type) => {
  vi.stubGlobal('screen', { width, height })
  expect((await readDeviceInfo()).type).toBe(type)
})
