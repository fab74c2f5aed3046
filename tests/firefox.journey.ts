import { spawnSync } from 'node:child_process'
import { expect, test } from 'vitest'
import { startFirefox } from './firefox.ts'
import { openApp } from './running-app.ts'

const isThere = spawnSync('firefox-esr', ['--version']).status === 0

test.skipIf(!isThere)(
  'in Firefox, a channel shows also after the user has read an article elsewhere',
  async () => {
    const { address } = await openApp()
    const firefox = await startFirefox()
    await firefox.open(address)
    await firefox.run(() => {
      for (const key of ['is_privacy_agreed', 'has_completed_onboarding'])
        localStorage.setItem(`tidewell.${key}`, 'true')
    })
    await firefox.open(address)

    /** Taps what shows these words; the answer tells whether anything did. */
    const tap = (words: string) =>
      expect
        .poll(() =>
          firefox.run((words) => {
            const shows = (element: HTMLElement) => {
              const { x, y, width, height } = element.getBoundingClientRect()
              return element.contains(document.elementFromPoint(x + width / 2, y + height / 2))
            }
            const named = [...document.querySelectorAll<HTMLElement>('button, [role=tab], a')].filter(
              (element) => element.textContent.includes(words) || element.ariaLabel === words,
            )
            const found = named.find(shows)
            found?.click()
            return found !== undefined
          }, words),
        )
        .toBe(true)

    await tap('民生')
    await tap('海边为什么总比市区晚两小时热起来')
    await tap('返回')
    await tap('热点')
    await tap('公交出行')
  },
)
