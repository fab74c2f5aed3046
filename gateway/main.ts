import { join } from 'node:path'
import { engineRoad } from './media-engine/engine-road.ts'
import { socketRoads } from './roads.ts'
import { startGateway } from './server.ts'

const { TIDEWELL_API: api = '', TIDEWELL_HOSTS = '' } = process.env
const wantedPort = Number(process.env.PORT || 8420)

function giveUp(reason: string): never {
  console.error(reason)
  process.exit(1)
}

if (!/^https?:/.test(api) || !URL.canParse(api))
  giveUp('TIDEWELL_API must be the address of the API server, like http://127.0.0.1:8421.')
if (!(wantedPort >= 0 && wantedPort < 65_536)) giveUp('PORT must be a number up to 65535.')

socketRoads.push(engineRoad(new URL(api)))

try {
  const { port } = await startGateway({
    port: wantedPort,
    api,
    studio: process.argv.includes('--studio'),
    root: join(import.meta.dirname, '../dist/app'),
    fronts: TIDEWELL_HOSTS.split(/[\s,]+/).filter(Boolean),
    development: process.argv.includes('--dev'),
  })
  process.send?.({ port })
  process.on('disconnect', () => process.exit())
} catch (error) {
  if (error instanceof Error && 'code' in error && error.code === 'EADDRINUSE')
    giveUp(`Port ${wantedPort} is taken: set PORT to another one.`)
  throw error
}
