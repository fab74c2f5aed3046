/** Bytes of a file; `end` lies just past them. */
export interface ByteRange {
  start: number
  end: number
}

interface Box {
  type: string
  payload: number
  end: number
}

const largestIndex = 512 << 10
const widestGap = 1 << 20

/** Tells from a few kilobytes of an MP4 whether a player can read it from front to back, without jumping about. */
export const HomeVideoMp4Layout = {
  /** Where the index lies, if it is small and at one end of the file. */
  indexRange(head: Buffer, length: number): ByteRange | undefined {
    if (header(head, 0, length)?.type !== 'ftyp') return
    for (let start = 0, box; (box = header(head, start, length)); start = box.end) {
      if (box.type === 'moov') return box.end - start <= largestIndex ? { start, end: box.end } : undefined
      if (box.type !== 'mdat' || box.end < head.length) continue
      const tail = length - box.end
      return tail >= 8 && tail <= largestIndex ? { start: box.end, end: length } : undefined
    }
    return undefined
  },

  /** Whether there is just one track of pictures and one of sound, and their chunks follow each other closely. */
  isInterleaved(index: Buffer, length: number): boolean {
    const moov = child(index, { type: '', payload: 0, end: index.length }, 'moov')
    if (!moov || child(index, moov, 'mvex')) return false
    const tracks = children(index, moov)
      .filter(({ type }) => type === 'trak')
      .map((track) => readTrack(index, track))
    const [video, sound] = ['vide', 'soun'].map(
      (kind) => tracks.find((track) => track?.kind === kind)?.chunks,
    )
    if (tracks.length !== 2 || !video || video.length !== sound?.length) return false

    let previous = -1
    return video.every((offset, i) => {
      const [low, high] = [Math.min(offset, sound[i]!), Math.max(offset, sound[i]!)]
      const follows = low > previous && (previous < 0 || low - previous <= widestGap)
      previous = high
      return follows && low < high && high < length && high - low <= widestGap
    })
  },
}

/** A track's kind and the offsets of its chunks, if it has several. */
function readTrack(index: Buffer, track: Box) {
  const handler = child(index, track, 'mdia', 'hdlr')
  const tables = child(index, track, 'mdia', 'minf', 'stbl')
  const table = tables && (child(index, tables, 'stco') ?? child(index, tables, 'co64'))
  if (!handler || handler.payload + 12 > handler.end || !table || table.payload + 8 > table.end) return
  const count = index.readUInt32BE(table.payload + 4)
  const first = table.payload + 8
  const width = table.type === 'stco' ? 4 : 8
  if (count < 2 || table.end - first !== count * width) return
  return {
    kind: index.toString('latin1', handler.payload + 8, handler.payload + 12),
    chunks: Array.from({ length: count }, (_, i) =>
      width === 4 ? index.readUInt32BE(first + i * 4) : Number(index.readBigUInt64BE(first + i * 8)),
    ),
  }
}

function header(bytes: Buffer, offset: number, limit: number): Box | undefined {
  const readable = Math.min(bytes.length, limit)
  if (offset + 8 > readable) return
  const written = bytes.readUInt32BE(offset)
  // A size of 1 announces one of 64 bits; a box of size 0 runs to the end.
  const payload = offset + (written === 1 ? 16 : 8)
  if (payload > readable) return
  const end =
    written === 0 ? limit : offset + (written === 1 ? Number(bytes.readBigUInt64BE(offset + 8)) : written)
  if (end < payload || end > limit) return
  return { type: bytes.toString('latin1', offset + 4, offset + 8), payload, end }
}

function children(bytes: Buffer, parent: Box) {
  const boxes: Box[] = []
  for (let at = parent.payload, box; (box = header(bytes, at, parent.end)); at = box.end) boxes.push(box)
  return boxes
}

/** The box at the end of a path of types, by the first of each type. */
const child = (bytes: Buffer, parent: Box, ...path: string[]) =>
  path.reduce<Box | undefined>(
    (box, type) => box && children(bytes, box).find((each) => each.type === type),
    parent,
  )
