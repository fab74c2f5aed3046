import { lights, type Hour } from './light.ts'
import { birds, palm, ridge, sea, sky } from './nature.ts'
import { d, type Sheet } from './sheet.ts'

const hours: Hour[] = ['dawn', 'day', 'day', 'golden', 'dusk']

function openSea(s: Sheet, from: Hour[] = hours, level = s.chance(0.5, 0.62)) {
  const light = lights[s.one(from)]
  const horizon = s.height * level
  const sun = sky(s, light, horizon)
  ridge(s, horizon + 2, 34, light.land[0], 5)
  sea(s, light, horizon, sun)
  return { light, horizon, sun }
}

export const coastScenes = {
  sea(s: Sheet) {
    const { light, horizon } = openSea(s)
    birds(s, s.width * s.chance(0.2, 0.8), horizon * 0.5, light.land[2])
    ridge(s, s.height + 6, 46, light.land[2], 3)
  },
  beach(s: Sheet) {
    const { light, horizon } = openSea(s, ['day', 'golden', 'dawn'])
    const shore = horizon + (s.height - horizon) * 0.45
    const foam = (y: number) =>
      d`M0 ${y}Q${s.width * 0.3} ${y - 22} ${s.width * 0.6} ${y + 8}T${s.width} ${y + 20}V${s.height}H0z`
    s.path(foam(shore - 5), light.glint, 'opacity=".8"')
    s.path(foam(shore), s.fade(['#ffe6bd', '#eebf85']))
    palm(s, s.width * 0.1, s.height * 0.95, s.height * 0.62, light.land[2], 0.18)
    palm(s, s.width * 0.17, s.height * 0.99, s.height * 0.46, light.land[2], 0.3)
  },
}
