import { beforeAll, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { films, makeFilms, reaches } from '../../../tests/films.ts'
import { AppVideoEngine } from './video-engine.ts'

vi.mock('../../phone/web-kit.ts', () => ({ isWebKit: true, isIPhone: false }))

beforeAll(async () => {
  await makeFilms()
  await userEvent.click(document.body)
}, 120_000)

test('in WebKit a short film that closes leaves its element to the next, and nothing of itself', async () => {
  const first = new AppVideoEngine('home')
  const { element } = first
  await first.open(films.clip, true)
  await reaches(() => first.state.playing)
  first.setVolume(0)
  // As a panorama hides its film.
  element.style.opacity = '0'
  first.dispose()

  const next = new AppVideoEngine('home')
  expect(next.element).toBe(element)
  const opened = next.open(films.upright, true)
  expect(next.state.firstFrame).toBe(false)
  await opened
  await reaches(() => next.state.playing)
  first.pause()
  first.setRate(2)
  expect(element).toMatchObject({ paused: false, muted: false, playbackRate: 1 })
  expect(element.style.opacity).toBe('')
  expect(next.state.height).toBeGreaterThan(next.state.width!)
  next.dispose()
})
