let epoch = 1
let closeScreen = (): void => {}

if (typeof window !== 'undefined')
  // The browser had put the page away and made a screen for it anew.
  addEventListener('pageshow', ({ persisted }) => persisted && epoch++)

/**
 * The screen that the system lends the app. A web page can't close itself:
 * in its place the app leaves nothing behind but a page that says so.
 */
export const AndroidRootBack = {
  /** Changes when the screen is made anew. */
  async uiEpoch() {
    return epoch
  },

  /** Closes the screen, if it is still the one on which the exit began. */
  async finishExplicitExit(startEpoch: number) {
    if (startEpoch !== epoch) return false
    closeScreen()
    return true
  },

  async finishActivity() {
    closeScreen()
  },

  /** The entry plugs in here how the app goes from the screen. */
  onFinish(handler: () => void) {
    closeScreen = handler
  },
}
