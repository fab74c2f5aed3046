import { createStudio } from './features.ts'

const studio = await createStudio().start(Number(process.env.STUDIO_PORT ?? 0))
studio.log = console.log
process.send?.({ port: studio.port })
process.on('disconnect', () => process.exit())
