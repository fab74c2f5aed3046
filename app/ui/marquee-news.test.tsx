import { expect, test, vi } from 'vitest'
import { show } from '../../tests/show.tsx'
import { QvMarqueeNews } from './marquee-news.tsx'

test('only a headline that is too long moves, until its end is visible, and no longer once it is gone', async () => {
  const long = { title: '沿海三市今夜起停航停课，避风港已收拢渔船四千余艘，明早六时更新' }
  const box = await show(
    <div style={{ width: 200 }}>
      <QvMarqueeNews item={{ title: '短标题' }} onTap={() => {}} />
      <QvMarqueeNews item={long} onTap={() => {}} />
    </div>,
  )
  const [short, line] = [...box.querySelectorAll('button > span')]
  const text = line!.firstElementChild!
  const motion = await vi.waitFor(() => {
    expect(text.getAnimations()).toHaveLength(1)
    return text.getAnimations()[0]!
  })
  expect(short!.firstElementChild!.getAnimations()).toEqual([])

  motion.pause()
  const hiddenAt = (time: number) => {
    motion.currentTime = time
    return Math.round(text.getBoundingClientRect().right - line!.getBoundingClientRect().right)
  }
  const hidden = hiddenAt(0)
  expect(hidden).toBeGreaterThan(100)
  expect(hiddenAt(1000)).toBe(hidden)
  expect(hiddenAt(3000)).toBe(hidden - 60)
  const arrived = 1000 + (hidden / 30) * 1000
  expect([hiddenAt(arrived), hiddenAt(arrived + 1490), hiddenAt(arrived + 1510)]).toEqual([0, 0, hidden])

  box.querySelector<HTMLElement>('[data-route]')!.style.contentVisibility = 'hidden'
  await vi.waitFor(() => expect(text.getAnimations()).toEqual([]))
})
