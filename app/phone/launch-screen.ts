import { launchPicture } from './worker/messages.ts'

/** What the page shows before the app runs. The worker puts a kept picture in place of the built-in one. */
export const LaunchScreen = {
  get keptPicture() {
    return document.querySelector<HTMLImageElement>('#app > img.kept') ?? undefined
  },

  /** The picture of the next starts, or none for the built-in one. Never fails. */
  async setPicture(picture: Blob | undefined) {
    try {
      await caches.delete(launchPicture.cache)
      if (!picture) return
      // The splash page shows it again, and mustn't have to load it for that.
      const answer = new Response(picture, { headers: { 'cache-control': 'max-age=60' } })
      await (await caches.open(launchPicture.cache)).put(launchPicture.path, answer)
    } catch {
      // The splash page shows it a moment later.
    }
  },
}
