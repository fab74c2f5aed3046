import { join } from 'node:path'
import { startGateway } from './server.ts'
import { readSettings } from './settings.ts'

try {
  const { port } = await startGateway({
    ...readSettings(process.env),
    studio: process.argv.includes('--studio'),
    root: join(import.meta.dirname, '../dist/app'),
    development: process.argv.includes('--dev'),
  })
  process.send?.({ port })
  process.on('disconnect', () => process.exit())
  // Connections share nothing, so a fault in one is no reason to end all others.
  process.on('uncaughtException', (error) => console.error('gateway:', error))
} catch (error) {
  const { code, port, message } = error as Error & { code?: string; port?: number }
  console.error(code === 'EADDRINUSE' ? `Port ${port} is taken: set PORT to another one.` : message)
  process.exit(1)
}
