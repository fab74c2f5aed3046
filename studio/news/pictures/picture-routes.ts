import { readFileSync } from 'node:fs'
import type { Studio } from '../../studio.ts'
import { sendPicture } from './photograph.ts'

export function pictureRoutes(studio: Studio) {
  studio.get('/pictures/:name/:seed/:size', async ({ path, params, response }) => {
    const [width = 400, height = 300] = (params.size!.match(/\d+/g) ?? []).map((side) =>
      Math.min(Number(side) || 1, 4000),
    )
    // The start doesn't wait for a hundred kinds of drawings.
    const { drawPicture } = await import('./pictures.ts')
    const svg = drawPicture(params.name!, params.seed!, width, height)
    if (!svg) return void response.writeHead(404).end()
    await sendPicture(response, path, svg)
  })
  // The picture of the next start: the app keeps it as a file and takes no drawing for it.
  studio.get('/pictures/welcome.webp', ({ response }) => {
    response.writeHead(200, { 'content-type': 'image/webp', 'cache-control': 'public, max-age=604800' })
    response.end(readFileSync(new URL('./welcome.webp', import.meta.url)))
  })
}
