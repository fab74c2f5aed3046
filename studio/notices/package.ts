import { crc32 } from 'node:zlib'

/** A ZIP with the files that make an Android package, uncompressed, of about this many bytes. It installs nowhere. */
export function androidPackage(size: number) {
  return zip({
    'AndroidManifest.xml': Buffer.from('<manifest package="org.example.tidewell"/>'),
    'classes.dex': Buffer.alloc(size, 'Tidewell'),
  })
}

function zip(files: Record<string, Buffer>) {
  const contents: Buffer[] = []
  const directory: Buffer[] = []
  let offset = 0
  for (const [path, bytes] of Object.entries(files)) {
    const name = Buffer.from(path)
    // Version, flags, method, time, date; checksum and both sizes; the lengths of name and extra field.
    const about = [
      shorts(20, 0, 0, 0, 33),
      longs(crc32(bytes), bytes.length, bytes.length),
      shorts(name.length, 0),
    ]
    const head = Buffer.concat([longs(0x04034b50), ...about, name])
    contents.push(head, bytes)
    directory.push(longs(0x02014b50), shorts(20), ...about, shorts(0, 0, 0), longs(0, offset), name)
    offset += head.length + bytes.length
  }
  const listing = Buffer.concat(directory)
  const count = Object.keys(files).length
  const end = [longs(0x06054b50), shorts(0, 0, count, count), longs(listing.length, offset), shorts(0)]
  return Buffer.concat([...contents, listing, ...end])
}

const shorts = (...values: number[]) => Buffer.from(Uint16Array.from(values).buffer)
const longs = (...values: number[]) => Buffer.from(Uint32Array.from(values).buffer)
