import { createStudio } from './features.ts'

const studio = await createStudio().start(Number(process.env.STUDIO_PORT ?? 0))
process.send?.({ port: studio.port })
process.on('disconnect', () => process.exit())
