import { expect, onTestFinished, vi } from 'vitest'
import * as addresses from '../studio/films/addresses.ts'

const full = (path: string) => `${location.origin}/api${path}`

/** The studio's films as a view test reaches them; all but the upright one are cut from the same footage. */
export const films = {
  clip: full('/media/news/clip-1.mp4'),
  hls: full('/media/news/clip-1/film.m3u8'),
  dash: full('/media/news/clip-1/film.mpd'),
  upright: full('/media/news/clip-3.mp4'),
  live: full(addresses.liveStream('fishing', 'clip')),
  /** An hour and 35 minutes. */
  replay: full(addresses.replay('fishing', 'clip', 5700)),
  brokenFilm: full(addresses.broken.film),
  brokenStream: full(addresses.broken.stream),
}

/** Has the studio make them, which takes a while the first time. */
export const makeFilms = () =>
  Promise.all(
    [films.clip, films.dash, films.upright].map((film) => fetch(film).then((answer) => answer.blob())),
  )

export const reaches = (check: () => unknown) => vi.waitFor(() => expect(check()).toBeTruthy())

/**
 * A network on which the downloads of streams wait or fail, for this test's page alone. Others share the
 * studio, so its own troubles won't do.
 */
export function streamNetwork() {
  const { open, send } = XMLHttpRequest.prototype
  const held: (() => void)[] = []
  const network = {
    state: 'up' as 'up' | 'silent' | 'refusing' | 'unreadable',
    /** The addresses asked for so far. */
    asked: [] as string[],
    recover() {
      network.state = 'up'
      for (const go of held.splice(0)) go()
    },
  }
  XMLHttpRequest.prototype.open = function (method: string, url: string | URL) {
    network.asked.push(String(url))
    // To a page, an answer that it may not read looks like a port where nobody listens.
    const detours = { up: url, silent: url, refusing: films.brokenStream, unreadable: 'http://127.0.0.1:1/' }
    open.call(this, method, detours[network.state], true)
  }
  XMLHttpRequest.prototype.send = function () {
    const go = () => void (this.readyState === XMLHttpRequest.OPENED && send.call(this))
    if (network.state === 'silent') held.push(go)
    else go()
  }
  onTestFinished(() => void Object.assign(XMLHttpRequest.prototype, { open, send }))
  return network
}
