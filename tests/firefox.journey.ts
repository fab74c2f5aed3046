/*
 * Leads the system's Firefox from a channel into an article, back again and on to two more
 * channels; skipped where `firefox-esr` can't be run.
 */
import { spawnSync } from 'node:child_process'
import { test } from 'vitest'
import { startFirefox } from './firefox.ts'
import { openAppIn } from './led-browser.ts'

const isThere = spawnSync('firefox-esr', ['--version']).status === 0

test.skipIf(!isThere)(
  'in Firefox, a channel shows also after the user has read an article elsewhere',
  async () => {
    const { tap } = await openAppIn(startFirefox)
    await tap('民生')
    await tap('海边为什么总比市区晚两小时热起来')
    await tap('返回')
    await tap('热点')
    await tap('公交出行')
  },
)
