import { spawnSync } from 'node:child_process'
import type { ServerResponse } from 'node:http'
import sharp from 'sharp'

const taken = new Map<string, Promise<Buffer>>()

let writesChinese: boolean | undefined
const canLetter = () =>
  (writesChinese ??= Boolean(spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout))

/**
 * Sends a drawing in the format that its address ends with. Broadcasters send photographs, and for good reason:
 * a page opens a document of its own for every drawing, and a long list of them stutters.
 */
export async function sendPicture(response: ServerResponse, address: string, drawing: string) {
  const format = { jpg: 'jpeg' as const, png: 'png' as const }[address.split('.').pop()!]
  // On a machine without a Chinese font, the phone has to do the lettering.
  const isTaken = format && (!drawing.includes('<text') || canLetter())
  if (isTaken && !taken.has(address))
    taken.set(address, sharp(Buffer.from(drawing)).toFormat(format, options[format]).toBuffer())
  const picture = isTaken ? await taken.get(address) : drawing
  response.writeHead(200, {
    'content-type': isTaken ? `image/${format}` : 'image/svg+xml; charset=utf-8',
    'cache-control': 'public, max-age=604800, immutable',
    // The app reads the pixels of some pictures.
    'access-control-allow-origin': '*',
  })
  response.end(picture)
}

const options = { jpeg: { quality: 85 }, png: {} }
