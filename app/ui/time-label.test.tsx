import { observer } from 'mobx-react-lite'
import { afterEach, expect, test, vi } from 'vitest'
import { show } from '../../tests/show.tsx'
import { QvDate } from '../core/formats/date.ts'
import { TimeLabel } from './time-label.tsx'

afterEach(() => void vi.useRealTimers())

const rows = vi.fn()
const Row = observer(({ time }: { time: string }) => {
  rows()
  return <TimeLabel>{() => `${QvDate.friendlyTime(time)};`}</TimeLabel>
})

test('labels follow the clock without their rows, rest while the app is hidden, and are right on return', async () => {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'Date'],
    now: new Date('2026-03-08T23:50:00+08:00'),
  })
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(false)
  const turn = (away: boolean) => {
    hidden.mockReturnValue(away)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const box = await show(
    ['2026-03-08 23:49:45', '2026-03-08 21:00:00'].map((time) => <Row key={time} time={time} />),
  )
  const after = async (seconds: number, expected: string) => {
    vi.advanceTimersByTime(seconds * 1000)
    await expect.poll(() => box.textContent).toBe(expected)
  }
  await after(0, '15秒前;2小时前;')
  await after(5, '20秒前;2小时前;')
  await after(60, '1分钟前;2小时前;')
  await after(120, '3分钟前;2小时前;')
  turn(true)
  await after(300, '3分钟前;2小时前;')
  expect(vi.getTimerCount()).toBe(0)
  turn(false)
  await after(0, '8分钟前;2小时前;')
  await after(120, '10分钟前;昨天;')
  expect(rows).toHaveBeenCalledTimes(2)
  hidden.mockRestore()
})
