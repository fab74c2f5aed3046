import { expect } from 'vitest'
import { openApp } from './running-app.ts'

/** A browser that Playwright can't lead. */
interface LedBrowser {
  open(url: string): Promise<unknown>
  /** Runs a function in the page, which may take and answer a text. */
  run(work: (given: string) => unknown, given?: string): Promise<unknown>
}

/** The app in another browser, and a finger that finds its way by words. */
export async function openAppIn<Browser extends LedBrowser>(start: () => Promise<Browser>) {
  const { address } = await openApp()
  const browser = await start()
  await browser.open(address)
  await browser.run(() => {
    for (const key of ['is_privacy_agreed', 'has_completed_onboarding'])
      localStorage.setItem(`tidewell.${key}`, 'true')
  })
  await browser.open(address)

  /** Where something shows these words, and taps it if asked to; nothing where it is covered. */
  const look = (words: string, tap = '') =>
    browser.run((asked) => {
      const [words = '', tap] = asked.split('\n')
      const named = [...document.querySelectorAll<HTMLElement>('button, [role=tab], a')].filter(
        (element) => element.textContent.includes(words) || element.ariaLabel === words,
      )
      for (const element of named) {
        const { x, y, width, height } = element.getBoundingClientRect()
        if (!element.contains(document.elementFromPoint(x + width / 2, y + height / 2))) continue
        if (tap) element.click()
        return `${x} ${y}`
      }
      return ''
    }, `${words}\n${tap}`)

  /** Waits until something shows these words and stands still. */
  async function see(words: string) {
    let place: unknown
    const stands = async () => {
      const before = place
      place = await look(words)
      return place !== '' && place === before
    }
    await expect.poll(stands).toBe(true)
  }

  async function tap(words: string) {
    await see(words)
    await expect.poll(() => look(words, 'tap')).not.toBe('')
  }
  return { ...browser, see, tap }
}
