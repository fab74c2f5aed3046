/** A page's few short sounds, decoded once so that each starts at once. One that fails stays silent. */
export class ShortSounds<Name extends string> {
  readonly #addresses: Record<Name, string>
  readonly #volume: number
  readonly #decoded = new Map<string, AudioBuffer>()
  readonly #playing = new Set<AudioBufferSourceNode>()
  #output?: AudioContext
  #held = false

  constructor(addresses: Record<Name, string>, volume: number) {
    this.#addresses = addresses
    this.#volume = volume
  }

  async prepare() {
    const decode = async ([name, address]: [string, string]) => {
      const bytes = await (await fetch(address)).arrayBuffer()
      // Needs no output, which a browser only grants to a tap.
      this.#decoded.set(name, await new OfflineAudioContext(1, 1, 44_100).decodeAudioData(bytes))
    }
    await Promise.allSettled(Object.entries<string>(this.#addresses).map(decode))
  }

  /** To be called in a tap: opens the output until `release`. */
  hold() {
    this.#held = true
    try {
      this.#output ??= new AudioContext({ latencyHint: 'interactive' })
      this.#output.resume().catch(() => {})
    } catch {
      // No output, no sound.
    }
  }

  /** The output rests once the last sound has ended. */
  release() {
    this.#held = false
    this.#restIfSilent()
  }

  play(name: Name) {
    const [output, buffer] = [this.#output, this.#decoded.get(name)]
    if (!output || !buffer) return
    // A phone takes the output away while the app is in the background.
    if (output.state !== 'running') output.resume().catch(() => {})
    const sound = new AudioBufferSourceNode(output, { buffer })
    sound.connect(new GainNode(output, { gain: this.#volume })).connect(output.destination)
    sound.onended = () => {
      this.#playing.delete(sound)
      this.#restIfSilent()
    }
    this.#playing.add(sound)
    sound.start()
  }

  stop() {
    for (const sound of this.#playing) sound.stop()
  }

  dispose() {
    this.stop()
    this.#output?.close().catch(() => {})
    this.#output = undefined
  }

  #restIfSilent() {
    if (!this.#held && !this.#playing.size) this.#output?.suspend().catch(() => {})
  }
}
