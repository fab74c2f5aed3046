import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { broken, voice } from '../../../studio/films/addresses.ts'
import { show } from '../../../tests/show.tsx'
import { ArticleListenEntry } from './listen-entry.tsx'
import { ArticleNarration } from './narration.ts'

const says = (words: string) => expect.element(page.getByText(words, { exact: true })).toBeVisible()
const tap = (words: string) => page.getByText(words, { exact: true }).click()

async function listenTo(url: string) {
  const narration = new ArticleNarration()
  narration.bindVoiceUrl(url)
  const plays = vi.spyOn(HTMLMediaElement.prototype, 'play')
  onTestFinished(() => (narration.dispose(), plays.mockRestore()))
  await show(<ArticleListenEntry narration={narration} />)
  return { narration, sound: () => plays.mock.contexts.at(-1) as HTMLAudioElement }
}

test('it plays at the chosen speed, goes on where it was sought, ends, and begins again', async () => {
  await fetch(`/api${voice(0)}`)
  const { narration, sound } = await listenTo(voice(0))
  await tap('1x')
  await tap('听全文')
  await says('0:32')
  expect([sound().paused, sound().playbackRate]).toEqual([false, 1.25])
  await tap('正在播报中')
  await page.getByRole('slider').click()
  await says('0:16')
  await tap('已暂停，点击继续')
  await vi.waitFor(() => expect(narration.position).toBeGreaterThan(16_300))
  narration.seek(narration.duration - 200)
  await tap('播报已结束，点击重听')
  expect([sound().paused, sound().currentTime < 10]).toEqual([false, true])

  sound().pause()
  await says('已暂停，点击继续')
  narration.toggle()
  narration.seek(narration.duration)
  await says('播报已结束，点击重听')
  expect(sound().paused).toBe(true)
})

test('a voice that fails says so, and the next tap asks anew', async () => {
  const { sound } = await listenTo(broken.sound)
  await tap('听全文')
  const first = sound()
  await tap('播报失败，点击重试')
  expect(sound()).not.toBe(first)
})
