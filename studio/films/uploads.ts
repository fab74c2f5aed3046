import { randomUUID } from 'node:crypto'
import { extname } from 'node:path'
import { refusal, success, type Studio } from '../studio.ts'
import { sendMedia, sendNothing } from './send-media.ts'

const types: Record<string, string> = {
  '.gif': 'image/gif',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.mov': 'video/quicktime',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
  '.pdf': 'application/pdf',
}

/** Takes the phone's files and serves them back, each under a full address of its own. */
export function uploadRoutes(studio: Studio) {
  const files = new Map<string, Buffer>()

  studio.post('/vrk-web/webuser/upload', async ({ raw, headers }) => {
    const sent = new Response(new Uint8Array(raw), {
      headers: { 'content-type': headers['content-type'] ?? '' },
    })
    const file = (await sent.formData().catch(() => undefined))?.get('file')
    if (!(file instanceof File) || !file.size) return refusal('上传文件不能为空')
    const extension = extname(file.name).toLowerCase()
    const name = randomUUID() + (extension in types ? extension : '')
    files.set(name, Buffer.from(await file.arrayBuffer()))
    return success({ url: `http://${headers.host}/uploads/${name}` })
  })

  studio.get('/uploads/:name', (request) => {
    const { name = '' } = request.params
    const bytes = files.get(name)
    if (!bytes) return sendNothing(request)
    sendMedia(studio, request, bytes, types[extname(name)] ?? 'application/octet-stream')
  })
}
