import type { Studio } from '../studio.ts'
import { accessLogRoutes } from './access-log.ts'
import { calendarRoutes } from './calendar.ts'
import { favoriteRoutes } from './favorites.ts'
import { likeRoutes } from './likes.ts'
import { pushRoutes } from './push.ts'
import { fillSampleShelves } from './sample-shelves.ts'

/** What users keep: favourites, likes and the access log; and the phone's calendar and push service. */
export function personalRoutes(studio: Studio) {
  fillSampleShelves()
  favoriteRoutes(studio)
  likeRoutes(studio)
  accessLogRoutes(studio)
  calendarRoutes(studio)
  pushRoutes(studio)
}
