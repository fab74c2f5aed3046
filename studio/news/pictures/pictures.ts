import { backdrops } from './backdrops.ts'
import { buildingScenes } from './buildings.ts'
import { cultureScenes } from './culture.ts'
import { marketScenes } from './market.ts'
import { sportScenes } from './sport.ts'
import { studyScenes } from './study.ts'
import { transportScenes } from './transport.ts'
import { coastScenes } from './coast.ts'
import { icon } from './icons.ts'
import { lights, type Hour } from './light.ts'
import { beachViews } from './views/beach.ts'
import { turtleViews } from './views/turtle.ts'
import { views } from './views/views.ts'
import { classroom, crates, room, sill, spotlight } from './interiors.ts'
import { landScenes } from './land.ts'
import { cover, plate, poster, wordmark } from './lettering.ts'
import { peopleScenes } from './people.ts'
import { Sheet } from './sheet.ts'
import { underwaterScenes } from './underwater.ts'

type Scene = (s: Sheet) => void

/** What the news shows every day needs more than one view. */
const anyOf =
  (...list: Scene[]): Scene =>
  (s) =>
    s.one(list)(s)

const scenes: Record<string, Scene> = {
  ...coastScenes,
  ...underwaterScenes,
  ...transportScenes,
  ...buildingScenes,
  ...landScenes,
  ...marketScenes,
  ...cultureScenes,
  ...sportScenes,
  ...studyScenes,
  ...peopleScenes,
  room,
  sill,
  spotlight,
  crates,
  beach: anyOf(coastScenes.beach, beachViews.cove, beachViews.palms),
  turtle: anyOf(underwaterScenes.turtle, turtleViews.shore, turtleViews.hatchlings),
  school: anyOf(buildingScenes.school, classroom(), classroom()),
  homes: anyOf(buildingScenes.homes, room, sill),
  theatre: anyOf(cultureScenes.theatre, spotlight, spotlight),
  lab: anyOf(studyScenes.lab, studyScenes.desk),
  market: anyOf(marketScenes.market, marketScenes.market, crates),
}

/**
 * A picture drawn from its address: the same one always gives the same picture.
 * A name is a scene (`harbour`), one certain view of it (`beach.glow`), either at a certain hour (`harbour@night`), or
 * a kind and what it shows (`icon-fish`, `plate-ship`, `poster-stage`, `cover-fish`, `topic-fish`, `backdrop-deep`, `wordmark`).
 * The seed of lettered pictures is the text on them; that of an icon is a number that picks its colour.
 */
export function drawPicture(name: string, seed: string, width: number, height: number) {
  const [place = '', hour] = name.split('@')
  const [kind = '', subject = kind] = place.split('-')
  const [theme = '', view] = subject.split('.')
  const sheet = new Sheet(`${name} ${seed}`, width / height, lights[hour as Hour])
  const scene = kind === 'backdrop' ? backdrops[theme] : view ? views[theme]?.[view] : scenes[theme]
  if (kind === 'wordmark') wordmark(sheet, seed)
  else if (kind === 'icon') icon(sheet, subject, Number(seed) || 0)
  else if (!scene) return
  else if (kind === 'plate') plate(sheet, seed, theme, () => scene(sheet))
  else if (kind === 'cover') cover(sheet, seed, () => scene(sheet))
  else if (kind === 'topic') cover(sheet, seed, () => scene(sheet), true)
  else if (kind === 'poster') poster(sheet, seed, () => scene(sheet))
  else scene(sheet)
  return sheet.svg(width, height)
}
