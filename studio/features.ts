import { configurationRoutes } from './configuration.ts'
import { Studio } from './studio.ts'

/** A studio with every feature's answers; not yet started. */
export function createStudio() {
  const studio = new Studio()
  configurationRoutes(studio)
  return studio
}
