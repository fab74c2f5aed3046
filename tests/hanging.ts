import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { build } from 'vite'
import type * as Network from '../app/phone/network.ts'
import type { Studio } from '../studio/studio.ts'

/** A page that has been lent the road. */
export type WithRoad = { network: typeof Network }
declare const network: WithRoad['network']

const entry = join(import.meta.dirname, '../app/phone/network.ts')
const built = await build({
  configFile: false,
  logLevel: 'silent',
  build: { write: false, lib: { entry, name: 'network', formats: ['iife'] } },
})
const [road] = [built].flat().flatMap((result) => ('output' in result ? result.output[0].code : []))

/** Puts the app's road to the network into the running page as `network`, to be walked from outside. */
export const lendRoad = (page: Page) => page.evaluate(`${road}; globalThis.network = network`)

/** Twenty calls and twenty pictures that the server takes and never answers. Counts those that have reached it. */
export async function hangForty(page: Page, studio: Studio) {
  let hanging = 0
  studio.get('/hangs/:name', () => void hanging++)
  await page.evaluate(() => {
    for (let i = 0; i < 20; i++) {
      network.request({ method: 'GET', url: `/hangs/call-${i}`, limits: { receive: 60_000 } }).catch(() => {})
      const style = 'position: fixed; top: 0; width: 9px; height: 9px'
      const src = network.reachable(`/hangs/${i}.jpg`)
      document.body.append(Object.assign(new Image(), { src, style }))
    }
  })
  return () => hanging
}
