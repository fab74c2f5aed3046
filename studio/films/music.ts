import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { spread } from '../news/spread.ts'
import { ffmpeg, made } from './workshop.ts'

/** The length of everything that the studio repeats, pictures and music alike. */
export const loopSeconds = 16
const rate = 32_000
const tunes = 8

/** In semitones above the key note. */
const pentatonic = [0, 2, 4, 7, 9, 12, 14, 16]
const chords = { home: [0, 7, 16], sixth: [-3, 4, 12], fourth: [-7, 0, 9], fifth: [-5, 2, 9] }
const progressions = [
  [chords.home, chords.sixth, chords.fourth, chords.fifth],
  [chords.sixth, chords.fourth, chords.home, chords.fifth],
]

/** Eight calm bars: a plucked melody over broken chords. What rings past the end sounds at the beginning. */
function compose(tune: number) {
  const samples = new Float32Array(rate * loopSeconds)
  const key = 196 * 2 ** (spread(`key ${tune}`, 6) / 12)
  const pluck = (at: number, note: number, loudness: number, ring: number) => {
    const turn = (2 * Math.PI * key * 2 ** (note / 12)) / rate
    for (let i = 0; i < ring * 6 * rate; i++) {
      const fading = Math.exp(-i / rate / ring)
      const tone = Math.sin(turn * i) + 0.3 * fading * Math.sin(2 * turn * i)
      samples[(at * rate + i) % samples.length]! += loudness * Math.min(i / 250, 1) * fading * tone
    }
  }
  progressions[tune % 2]!.forEach((chord, bar) =>
    [0, 1, 2, 1].forEach((place, beat) => pluck(bar * 4 + beat, chord[place]!, 0.09, 0.8)),
  )
  let step = 3
  for (let beat = 0; beat < loopSeconds * 2; beat++) {
    const rests = beat % 8 === 7 || (beat % 2 === 1 && spread(`rest ${tune} ${beat % 16}`, 2) === 0)
    if (rests) continue
    const move = [-2, -1, -1, 1, 1, 2][spread(`move ${tune} ${beat}`, 6)]!
    step += step + move in pentatonic ? move : -move
    pluck(beat / 2, 12 + pentatonic[step]!, 0.11, 0.4)
  }
  return samples
}

/** Bare frames of one size, so that the file can be repeated and cut anywhere between them. */
const bareMp3 = `-ar ${rate} -ac 1 -b:a 64k -reservoir 0 -write_xing 0 -id3v2_version 0`
export const mp3 = { bytesASecond: 8000, frameBytes: 288 }

/** The folder with the seed's tune, as `music.m4a` for films and `sound.mp3` for the radio. */
export function music(seed: string) {
  const tune = spread(seed, tunes)
  return made([tune, String(compose)], async (folder) => {
    await writeFile(join(folder, 'music.raw'), compose(tune))
    await ffmpeg(folder, `-f f32le -ar ${rate} -i music.raw -b:a 48k music.m4a ${bareMp3} sound.mp3`)
  })
}

const bulletin =
  'This is Tidewell. The morning is mild along the coast, with a light wind from the north east. ' +
  'The ferries run on time, and the fishing boats are back in the harbour. Thank you for listening.'

/** The folder with a `sound.mp3` in which a narrator speaks; only the music where ffmpeg can't speak. */
export async function narration(seed: string) {
  const bed = await music(seed)
  const mix = `flite=voice=slt:text='${bulletin}',adelay=800,apad[words];[0][words]amix=duration=first:weights=1 3`
  return made([bed, mix], (folder) =>
    ffmpeg(folder, ['-i', join(bed, 'music.m4a'), '-filter_complex', mix], `${bareMp3} sound.mp3`),
  ).catch(() => bed)
}
