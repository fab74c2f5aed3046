import type { Studio } from '../studio.ts'
import { accessLogRoutes } from './access-log.ts'
import { favoriteRoutes } from './favorites.ts'
import { likeRoutes } from './likes.ts'
import { fillSampleShelves } from './sample-shelves.ts'

/** What users keep: favourites, likes and the access log. */
export function personalRoutes(studio: Studio) {
  fillSampleShelves()
  favoriteRoutes(studio)
  likeRoutes(studio)
  accessLogRoutes(studio)
}
