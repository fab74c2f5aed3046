import sharp from 'sharp'

const taken = new Map<string, Promise<Buffer>>()

/**
 * A drawing as a photograph, since that is what broadcasters send.
 * A page opens a document of its own for every drawing, and a long list of them stutters.
 */
export function photograph(address: string, drawing: string) {
  const photo = taken.get(address) ?? sharp(Buffer.from(drawing)).jpeg({ quality: 85 }).toBuffer()
  taken.set(address, photo)
  return photo
}
