import { createStudio } from './features.ts'

// The same port at every start, if it is free: phones keep addresses of pictures.
const appPort = Number(process.env.PORT || 8420)
const studio = createStudio()
await studio.start(appPort && (appPort + 1000) % 65536).catch(() => studio.start())
studio.log = console.log
process.send?.({ port: studio.port })
process.on('disconnect', () => process.exit())
