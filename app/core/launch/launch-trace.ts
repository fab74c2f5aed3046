let start: number | undefined

/** Prints how long the way to the home page takes. */
export const LaunchTrace = {
  start() {
    start ??= performance.now()
  },

  mark(label: string) {
    LaunchTrace.start()
    console.debug(`LaunchTrace ${label} ${Math.floor(performance.now() - start!)}ms`)
    performance.mark(label)
  },
}
