const end = { signature: 0x06054b50, size: 22, longestComment: 0xffff }
const entry = { signature: 0x02014b50, size: 46 }

const bytesOf = async (part: Blob) => new DataView(await part.arrayBuffer())

/** The names of the files in a ZIP, of which only the end is read. None for what is no ZIP. */
export async function namesInZip(zip: Blob) {
  const tail = await bytesOf(zip.slice(-(end.size + end.longestComment)))
  let at = tail.byteLength - end.size
  while (at >= 0 && tail.getUint32(at, true) !== end.signature) at--
  if (at < 0) return []

  const start = tail.getUint32(at + 16, true)
  const directory = await bytesOf(zip.slice(start, start + tail.getUint32(at + 12, true)))
  const decoder = new TextDecoder()
  const names: string[] = []
  at = 0
  while (at + entry.size <= directory.byteLength && directory.getUint32(at, true) === entry.signature) {
    const [name, extra, comment] = [28, 30, 32].map((field) => directory.getUint16(at + field, true))
    at += entry.size
    names.push(decoder.decode(directory.buffer.slice(at, at + name)))
    at += name + extra + comment
  }
  return names
}
