/*
 * Plays a short sound through a real `BrowserEnginePlayer` and checks the state and errors that it
 * reports.
 */
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { BrowserEnginePlayer } from './browser-engine-player.ts'
import tone from './half-second.wav?url'

const media = new URL(tone, location.href).href

function newPlayer() {
  const player = new BrowserEnginePlayer()
  onTestFinished(() => player.dispose())
  const errors: string[] = []
  player.onError((message) => errors.push(message))
  return { player, errors }
}

const reaches = (check: () => boolean) => vi.waitFor(() => expect(check()).toBe(true), { timeout: 5000 })

// Browsers play nothing before the first touch.
beforeAll(() => userEvent.click(document.body))

test('plays to the end; a pause during the opening has the last word', async () => {
  const { player, errors } = newPlayer()
  const opened = player.open(media)
  // For a plain file `open` has already called the element's `play()` by now. Pausing makes that
  // promise reject with an `AbortError`, which the player keeps to itself, so `errors` stays
  // empty.
  await player.pause()
  await opened
  await reaches(() => !player.buffering)
  expect(player.playing).toBe(false)
  await player.play()
  await reaches(() => player.completed)
  expect(player.playing).toBe(false)
  expect(errors).toEqual([])
})

test.each(['missing.mp3', 'missing.m3u8'])('reports once that %s can’t be played', async (name) => {
  const { player, errors } = newPlayer()
  await player.open(new URL(`/api/${name}`, location.href).href)
  await reaches(() => errors.length > 0)
  expect(player).toMatchObject({ playing: false, buffering: false, completed: false })
  // Giving up has unloaded the address, so there is nothing to resume until `open` is called
  // again.
  await expect(player.play()).rejects.toThrow('nothing is open')
  await player.open(media)
  await reaches(() => player.completed)
  // Neither the unloading nor the second opening may add an error.
  expect(errors).toHaveLength(1)
})
