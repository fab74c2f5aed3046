import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import halfSecond from './half-second.wav?url'
import { MediaNotification } from './media-notification.ts'

const buttons: Partial<Record<MediaSessionAction, MediaSessionActionHandler | null>> = {}
const press = (action: 'play' | 'pause') => buttons[action]!({ action })
const onPlay = vi.fn()
const onPause = vi.fn()
const show = (playing: boolean) =>
  MediaNotification.show({ title: '', subtitle: '', playing, onPlay, onPause })

beforeEach(async () => {
  vi.clearAllMocks()
  vi.spyOn(navigator.mediaSession, 'setActionHandler').mockImplementation(
    (action, handler) => void (buttons[action] = handler),
  )
  // Browsers sound only after a touch.
  await userEvent.click(document.body, { force: true })
  show(false)
})

async function sounding(kind: 'video' | 'audio') {
  const page = document.body.appendChild(document.createElement('div'))
  const media = page.appendChild(document.createElement(kind))
  onTestFinished(() => page.remove())
  Object.assign(media, { src: halfSecond, loop: true })
  await media.play()
  return { page, media }
}

test.each(['video', 'audio'] as const)(
  'beside a paused radio the buttons pause and play whatever else sounds (%s)',
  async (kind) => {
    const { media } = await sounding(kind)
    press('pause')
    expect(media.paused).toBe(true)
    press('play')
    expect([media.paused, onPlay.mock.calls.length]).toEqual([false, 0])
  },
)

test.each<[string, (page: HTMLElement) => void]>([
  ['has gone', (page) => page.remove()],
  ['lies under another page', (page) => (page.style.contentVisibility = 'hidden')],
  ['gave way to the radio since', () => [true, false].forEach(show)],
])('a video that %s leaves the play button to the radio', async (_, happen) => {
  const { page, media } = await sounding('video')
  press('pause')
  happen(page)
  press('play')
  expect([media.paused, onPlay.mock.calls.length]).toEqual([true, 1])
})
