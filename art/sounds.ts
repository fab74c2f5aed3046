/** Plays the lottery's sounds into their files: `node art/sounds.ts`. */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Samples per second. It sets the length, the time step and the header together, so changing it
 * keeps the pitch; the third partial in `struck` must stay below half of it.
 */
const rate = 22_050

/** Struck like a bar of a glockenspiel: when, how high, and how long it rings, in seconds and hertz. */
type Note = [at: number, pitch: number, rings: number]

const sounds: Record<string, Note[]> = {
  tick: [[0, 1320, 0.06]],
  win: [
    [0, 523, 0.3],
    [0.11, 659, 0.3],
    [0.22, 784, 0.3],
    [0.36, 1047, 0.7],
    [0.36, 1319, 0.7],
  ],
  finish: [
    [0, 784, 0.35],
    [0.17, 659, 0.55],
  ],
}

function struck([at, pitch, rings]: Note, time: number) {
  const since = time - at
  if (since < 0) return 0
  const turn = 2 * Math.PI * pitch * since
  // The sound rises over 2 ms, because a sudden start would click, and has faded to e^−6, about
  // 0.25 %, after `rings` seconds.
  return (
    (Math.sin(turn) + 0.25 * Math.sin(3 * turn)) * Math.min(since / 0.002, 1) * Math.exp((-6 * since) / rings)
  )
}

/** One channel of 16 bits. */
function wave(notes: Note[]) {
  // Measured to the latest end of any note, not the last in the list: 1.06 s for `win`.
  const length = Math.ceil(Math.max(...notes.map(([at, , rings]) => at + rings)) * rate)
  const levels = Array.from({ length }, (_, i) =>
    notes.reduce((sum, note) => sum + struck(note, i / rate), 0),
  )
  const peak = Math.max(...levels.map(Math.abs))
  const file = Buffer.alloc(44 + 2 * length)
  file.write('RIFF....WAVEfmt ....................data')
  // Little-endian words written over the dots. Two of them hold a pair of 16-bit fields: 0x1_0001
  // is PCM and one channel, 0x10_0002 is 2 bytes per sample and 16 bits.
  const head = {
    4: file.length - 8,
    16: 16,
    20: 0x1_0001,
    24: rate,
    28: 2 * rate,
    32: 0x10_0002,
    40: 2 * length,
  }
  for (const [place, value] of Object.entries(head)) file.writeUInt32LE(value, Number(place))
  levels.forEach((level, i) => file.writeInt16LE(Math.round((level / peak) * 26_000), 44 + 2 * i))
  return file
}

const folder = join(import.meta.dirname, '../app/public/assets/lottery/audio')
mkdirSync(folder, { recursive: true })
for (const [name, notes] of Object.entries(sounds))
  writeFileSync(join(folder, `lottery_${name}.wav`), wave(notes))
