import { painted } from './waiting.ts'

let output: AudioContext | undefined

const open = () => (output ??= new AudioContext({ latencyHint: 'interactive' }))

/** Opening the output holds the thread for long: better at an idle moment than at the first tap. */
export function prepareClick() {
  if (typeof requestIdleCallback !== 'function') return undefined
  const idle = requestIdleCallback(() => void (output || open().suspend()))
  return () => cancelIdleCallback(idle)
}

/** The short tick of a touched key. The output rests in between, so that it neither costs power nor holds the sound. */
export async function playClick() {
  // Where that moment hasn't come yet, what the tap brings is drawn first.
  if (!output) await painted()
  const context = open()
  await context.resume()
  const tick = new OscillatorNode(context, { type: 'triangle', frequency: 1900 })
  const loudness = new GainNode(context, { gain: 0.08 })
  const end = context.currentTime + 0.025
  loudness.gain.exponentialRampToValueAtTime(0.001, end)
  tick.connect(loudness).connect(context.destination)
  tick.onended = () => void context.suspend()
  tick.start()
  tick.stop(end)
}
