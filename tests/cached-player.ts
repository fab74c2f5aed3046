import { AppVideoEngine } from '../app/media/engine/video-engine.ts'
import { HomeVideoBlockCache, type HomeVideoSource } from '../app/media/home-video-block-cache.ts'

// The page of `video-cache.journey.ts`: the engine and the cache, joined as the short videos join them.

export { HomeVideoBlockCache }

const engine = new AppVideoEngine('home')
engine.showIn(document.body)
engine.setVolume(0)
const sources = new Map<string, HomeVideoSource | undefined>()

export function sourceOf(url: string) {
  if (!sources.has(url)) sources.set(url, HomeVideoBlockCache.acquire('clip', url))
  return sources.get(url)
}

/** Plays a moment of the film, and answers from which address. */
export async function play(url: string, from: number) {
  const address = await sourceOf(url)!.playbackUrl()
  await engine.open(address, true)
  if (from) await engine.seek(from)
  while (engine.element.currentTime * 1000 < from + 300) await new Promise(requestAnimationFrame)
  return address
}
