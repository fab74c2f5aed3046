import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { Studio } from '../studio/studio.ts'
import { startGateway } from '../gateway/server.ts'
import type { Settings } from '../gateway/settings.ts'

/** For tests: a studio, a gateway before it, and requests as the page that it served would send them. */
export async function openPage(settings: Partial<Settings> = {}) {
  const studio = await new Studio().start()
  const root = await mkdtemp(join(tmpdir(), 'tidewell-gateway-'))
  await writeFile(join(root, 'index.html'), '<html><head></head><body>the app</body></html>')
  const gateway = await startGateway({ port: 0, api: studio.address, root, ...settings })

  return {
    studio,
    root,
    address: gateway.address,
    ask: (path: string, init?: RequestInit) => fetch(gateway.address + path, init),
    async close() {
      await gateway.close()
      await studio.stop()
      await rm(root, { recursive: true })
    },
  }
}
