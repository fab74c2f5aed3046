import { painted } from './waiting.ts'

let output: AudioContext | undefined

/** The short tick of a touched key. The output rests in between, so that it neither costs power nor holds the sound. */
export async function playClick() {
  // Opening the output holds the thread for long: what the tap brings is drawn first.
  if (!output) await painted()
  output ??= new AudioContext({ latencyHint: 'interactive' })
  await output.resume()
  const tick = new OscillatorNode(output, { type: 'triangle', frequency: 1900 })
  const loudness = new GainNode(output, { gain: 0.08 })
  const end = output.currentTime + 0.025
  loudness.gain.exponentialRampToValueAtTime(0.001, end)
  tick.connect(loudness).connect(output.destination)
  tick.onended = () => void output?.suspend()
  tick.start()
  tick.stop(end)
}
