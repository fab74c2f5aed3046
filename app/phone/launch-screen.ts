import { launchPicture } from './worker/messages.ts'

/** What the page shows before the app runs. The worker puts a kept picture in place of the built-in one. */
export const LaunchScreen = {
  get showsKeptPicture() {
    return document.querySelector('#app > img.kept') !== null
  },

  /** The picture of the next starts, or none for the built-in one. Never fails. */
  async setPicture(picture: Blob | undefined) {
    try {
      if (!picture) await caches.delete(launchPicture.cache)
      else await (await caches.open(launchPicture.cache)).put(launchPicture.path, new Response(picture))
    } catch {
      // The splash page shows it a moment later.
    }
  },
}
