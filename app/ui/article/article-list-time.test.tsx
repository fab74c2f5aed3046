/*
 * Checks with fake time when the shared clock wakes and what its labels then read. `Label` reads
 * the clock through the hook, whose effects count it in and out; those counts choose between a
 * timer of one second and one that lasts until the next day in Shanghai.
 */
import { observer } from 'mobx-react-lite'
import { afterEach, expect, test, vi } from 'vitest'
import { show } from '../../../tests/show.tsx'
import { ArticleListClock } from './article-list-clock.ts'
import { useArticleListTime } from './article-list-time.ts'

const Label = observer(({ time }: { time: string }) => <p>{useArticleListTime(time)}</p>)

afterEach(() => void vi.useRealTimers())

test('the clock ticks by the second only while a label counts seconds, else at midnight and on return', async () => {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'Date'],
    now: new Date('2026-03-08T23:50:00+08:00'),
  })
  // The clock took its time on import, before the date was faked, so it has to catch up.
  ArticleListClock.tick()
  const times = ['2026-03-08 23:49:45', '2026-03-08 21:00:00']
  const shown = show(times.map((time) => <Label key={time} time={time} />))
  const box = document.body
  const labels = () => [...box.querySelectorAll('p')].map((label) => label.textContent)
  const after = async (seconds: number, expected: string[]) => {
    vi.advanceTimersByTime(seconds * 1000)
    await vi.waitFor(() => expect(labels()).toEqual(expected))
  }
  await after(0, ['15秒前', '2小时前'])
  await shown
  await after(5, ['20秒前', '2小时前'])
  await after(40, ['1分钟前', '2小时前'])
  // At 23:50:45 the first label reached a full minute and stopped counting seconds, so these five
  // minutes go unnoticed until the event at 23:55:45.
  await after(300, ['1分钟前', '2小时前'])
  document.dispatchEvent(new Event('visibilitychange'))
  await after(0, ['6分钟前', '2小时前'])
  // The timer fires at midnight, 10 minutes and 15 seconds after the first time; the second now
  // lies on the day before.
  await after(300, ['10分钟前', '昨天'])
})

test('counts never fall below zero', () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  ArticleListClock.attach(true)
  ArticleListClock.detach(true)
  // One detach too many. At -1 the clock would start a timer, and the next attach would bring the
  // count to 0 and stop it.
  ArticleListClock.detach(true)
  expect(vi.getTimerCount()).toBe(0)
  ArticleListClock.attach(true)
  expect(vi.getTimerCount()).toBe(1)
  ArticleListClock.detach(true)
})
