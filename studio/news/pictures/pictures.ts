import type { Studio } from '../../studio.ts'
import { coastScenes } from './coast.ts'
import { Sheet } from './sheet.ts'

const scenes: Record<string, (s: Sheet) => void> = { ...coastScenes }

/** A scene drawn from a seed: the same address always gives the same picture. */
export function drawPicture(scene: string, seed: string, width: number, height: number) {
  const sheet = new Sheet(`${scene} ${seed}`, width / height)
  const draw = scenes[scene] ?? scenes.sea!
  draw(sheet)
  return sheet.svg(width, height)
}

export function pictureRoutes(studio: Studio) {
  studio.get('/pictures/:scene/:seed/:size', ({ params, response }) => {
    const [width = 400, height = 300] = (params.size!.match(/\d+/g) ?? []).map((side) =>
      Math.min(Number(side) || 1, 4000),
    )
    response.writeHead(200, {
      'content-type': 'image/svg+xml; charset=utf-8',
      'cache-control': 'public, max-age=604800, immutable',
      // The app reads the pixels of some pictures.
      'access-control-allow-origin': '*',
    })
    response.end(drawPicture(params.scene!, params.seed!, width, height))
  })
}
