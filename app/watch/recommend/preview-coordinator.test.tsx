import { observable } from 'mobx'
import { expect, onTestFinished, test, vi } from 'vitest'
import { TvSlot } from '../tv/tv-slot.ts'
import { RecommendPreviewCoordinator, type PreviewSlot } from './preview-coordinator.ts'

const [hero, slow] = ['rec_preview_hero', 'rec_preview_slow'] as const

/** A list 400 high with slots 100 high; the replay's section is absent. */
function stage() {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const previews = new RecommendPreviewCoordinator()
  const box = (top: number, height: number) => {
    const element = document.body.appendChild(document.createElement('div'))
    element.style.cssText = `position: fixed; top: ${top}px; height: ${height}px`
    onTestFinished(() => element.remove())
    return element
  }
  previews.viewport.current = box(50, 400)
  previews.onInit()
  onTestFinished(() => {
    previews.onClose()
    TvSlot.set(undefined)
    vi.useRealTimers()
  })
  function scrollTo(heroTop: number, slowTop: number, rest = 300) {
    previews.boxes[hero].current = box(50 + heroTop, 100)
    previews.boxes[slow].current = box(50 + slowTop, 100)
    previews.scheduleEvaluate()
    vi.advanceTimersByTime(rest)
    return previews.activeSlot
  }
  return { previews, scrollTo }
}

test.each<[string, number, number, PreviewSlot | undefined]>([
  ['a tie goes to the first', 50, 250, hero],
  ['the nearer to the middle takes over', 0, 200, slow],
  ['half of it is enough to go on', -50, 340, hero],
  ['two fifths are not', -60, 340, undefined],
  ['one that shows enough takes over from one that does not', -35, 320, slow],
])('while the carousel plays, %s', (_, heroTop, slowTop, chosen) => {
  const { scrollTo } = stage()
  expect(scrollTo(0, 900)).toBe(hero)
  expect(scrollTo(heroTop, slowTop)).toBe(chosen)
})

test('nothing changes until the scrolling rests', () => {
  const { scrollTo } = stage()
  scrollTo(0, 900)
  for (let i = 0; i < 5; i++) expect(scrollTo(-500, 150, 299)).toBe(hero)
  expect(scrollTo(-500, 150)).toBe(slow)
})

test('a failed slot gives way, and gets another chance only after it was scrolled away', () => {
  const { previews, scrollTo } = stage()
  scrollTo(150, 300)
  previews.markFailed(hero)
  vi.advanceTimersByTime(300)
  expect(previews.activeSlot).toBe(slow)
  scrollTo(-40, 900)
  expect(scrollTo(150, 900)).toBeUndefined()
  scrollTo(-60, 900)
  expect(scrollTo(150, 900)).toBe(hero)
})

test('none plays beside the television, also one that is first turned on later', () => {
  const { previews, scrollTo } = stage()
  const isOn = observable.box(true)
  scrollTo(0, 900)
  TvSlot.set({ isOn: () => isOn.get(), Surfaces: () => null, coversPages: () => false, stop() {} })
  expect(previews.activeSlot).toBeUndefined()
  expect(scrollTo(0, 900)).toBeUndefined()
  isOn.set(false)
  vi.advanceTimersByTime(300)
  expect(previews.activeSlot).toBe(hero)
})

test('the background stops a preview, a system dialog does not', () => {
  const { previews, scrollTo } = stage()
  scrollTo(0, 900)
  dispatchEvent(new Event('blur'))
  expect(previews.activeSlot).toBe(hero)
  dispatchEvent(new Event('pagehide'))
  expect(scrollTo(0, 900)).toBeUndefined()
  dispatchEvent(new Event('pageshow'))
  vi.advanceTimersByTime(300)
  expect(previews.activeSlot).toBe(hero)
})
