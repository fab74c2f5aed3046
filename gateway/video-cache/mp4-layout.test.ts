/*
 * Checks both decisions about an MP4's layout on tiny boxes built by hand. The first table passes
 * the start of a file said to be 1 MiB long and expects the place of its index; the second passes
 * a whole `moov` box for a file of 3 MiB and expects a verdict on the order of its chunks. No
 * media data is needed, since only sizes and offsets are read.
 */
import { expect, test } from 'vitest'
import { HomeVideoMp4Layout } from './mp4-layout.ts'

const KiB = 1024
const MiB = 1024 * KiB

/**
 * MP4 numbers are big-endian; the swap turns round a little-endian machine's order.
 */
const words = (...values: number[]) => Buffer.from(Uint32Array.from(values).buffer).swap32()
/**
 * A header alone can claim a size whose content isn't there, as at the cut end of a file's head.
 */
const header = (type: string, size: number) => Buffer.concat([words(size), Buffer.from(type)])
const box = (type: string, ...content: Buffer[]) =>
  Buffer.concat([header(type, 8 + Buffer.concat(content).length), ...content])
const ftyp = box('ftyp', words(0, 0))

// `ftyp` takes 16 bytes. With `free` (8) and `mdat` (12) behind it, the index starts at 36 and its
// 99 bytes end at 135. An index at the end is inferred from what `mdat` leaves over, which must be
// 8 bytes to 512 KiB.
test.for<[string, Buffer[], [number, number]?]>([
  ['no MP4', [box('free'), box('moov')]],
  ['the largest index in front', [ftyp, header('moov', 512 * KiB)], [16, 16 + 512 * KiB]],
  ['a larger one', [ftyp, header('moov', 512 * KiB + 1)]],
  ['an index behind small boxes', [ftyp, box('free'), box('mdat', words(7)), header('moov', 99)], [36, 135]],
  ['an index at the end', [ftyp, header('mdat', MiB - 16 - 300)], [MiB - 300, MiB]],
  ['… of data with a long size', [ftyp, header('mdat', 1), words(0, MiB - 16 - 300)], [MiB - 300, MiB]],
  ['too little behind the data', [ftyp, header('mdat', MiB - 16 - 4)]],
  ['too much behind the data', [ftyp, header('mdat', 400 * KiB)]],
  ['data up to the end', [ftyp, header('mdat', 0)]],
  ['a box longer than the file', [ftyp, header('mdat', 2 * MiB)]],
  ['a box shorter than its header', [ftyp, header('free', 4), box('moov')]],
  ['a long size that is cut off', [ftyp, header('mdat', 1), words(0)]],
])('the index range: %s', ([, head, range]) => {
  const found = HomeVideoMp4Layout.indexRange(Buffer.concat(head), MiB)
  expect(found).toEqual(range && { start: range[0], end: range[1] })
})

const stco = (...offsets: number[]) => box('stco', words(0, offsets.length, ...offsets))
const track = (kind: string, table: Buffer) =>
  box('trak', box('mdia', box('hdlr', words(0, 0), Buffer.from(kind)), box('minf', box('stbl', table))))
const video = track('vide', stco(1000, 3000))
const sound = (...offsets: number[]) => track('soun', stco(...offsets))

// Chunks are compared in pairs. Pictures at 3000 and sound at 3000 + MiB are exactly the widest
// gap apart; one byte more fails. A chunk at 3 MiB already lies beyond the file.
test.for<[string, Buffer[], boolean]>([
  ['chunks by turns, in either order', [video, sound(2000, 2500)], true],
  ['long offsets', [video, track('soun', box('co64', words(0, 2, 0, 2000, 0, 4000)))], true],
  ['a table that lies about its count', [video, track('soun', box('co64', words(0, 2, 2000, 4000)))], false],
  ['fragments', [video, sound(2000, 2500), box('mvex')], false],
  ['no sound', [video], false],
  ['two tracks of pictures', [video, video], false],
  ['a third track', [video, sound(2000, 2500), track('text', stco(1, 2))], false],
  ['a track without tables', [video, box('trak', box('mdia'))], false],
  ['one chunk each', [track('vide', stco(1000)), sound(2000)], false],
  ['more chunks of sound', [video, sound(2000, 4000, 5000)], false],
  ['two chunks in one place', [video, sound(2000, 3000)], false],
  ['the sound behind the pictures', [video, sound(4000, 5000)], false],
  ['a pair just close enough', [video, sound(2000, 3000 + MiB)], true],
  ['a pair too far apart', [video, sound(2000, 3001 + MiB)], false],
  ['a jump between pairs', [track('vide', stco(1000, 2 * MiB)), sound(2000, 2 * MiB + 9)], false],
  [
    'a chunk beyond the end',
    [track('vide', stco(3 * MiB - 9, 3 * MiB - 3)), sound(3 * MiB - 6, 3 * MiB)],
    false,
  ],
])('interleaved: %s', ([, boxes, verdict]) => {
  expect(HomeVideoMp4Layout.isInterleaved(box('moov', ...boxes), 3 * MiB)).toBe(verdict)
})
