let running: Promise<void> | undefined

/** The start's one preparation of what all pages rely on. Whoever needs its results waits for it. */
export const Preparation = {
  begin: (prepare: () => Promise<void>) => (running ??= prepare()),

  get done() {
    return running ?? Promise.resolve()
  },
}
