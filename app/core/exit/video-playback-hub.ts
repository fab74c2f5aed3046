type Stop = () => unknown

const players = new Set<Stop>()

/** The players at work, each with the callback that stops it when the user leaves the app. */
export const VideoPlaybackHub = {
  add: (stop: Stop) => void players.add(stop),
  remove: (stop?: Stop) => void (stop && players.delete(stop)),

  async stopAll() {
    const stops = [...players]
    players.clear()
    for (const stop of stops) {
      try {
        await stop()
      } catch (error) {
        console.error(error)
      }
    }
  },
}
