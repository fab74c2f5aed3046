import { buildingScenes } from '../buildings.ts'
import { coastScenes } from '../coast.ts'
import { cultureScenes } from '../culture.ts'
import { classroom, sill, spotlight } from '../interiors.ts'
import type { Sheet } from '../sheet.ts'
import { studyScenes } from '../study.ts'
import { underwaterScenes } from '../underwater.ts'
import { beachViews } from './beach.ts'
import { clinicViews, portraitViews } from './clinic.ts'
import { foodViews, orchardViews } from './food.ts'
import { homesViews } from './homes.ts'
import { coffeeViews, fieldViews, forestViews, hillsViews } from './land.ts'
import { marketViews, nightmarketViews } from './market.ts'
import { bridgeViews, courtViews, museumViews, oldtownViews } from './oldtown.ts'
import { craneViews, fishingViews, harbourViews } from './port.ts'
import { reefViews } from './reef.ts'
import { deskViews, labViews, libraryViews, schoolViews } from './school.ts'
import { ferryViews, seaViews, shipViews } from './sea.ts'
import { lighthouseViews, parkViews, runViews, sailViews, stadiumViews, surfViews } from './sport.ts'
import { festivalViews, stageViews, theatreViews } from './theatre.ts'
import { metroViews, rainViews, roadViews, skylineViews, stormViews } from './town.ts'
import { turtleViews } from './turtle.ts'

/** By scene and name: what a certain story needs. */
export const views: Record<string, Record<string, (s: Sheet) => void>> = {
  beach: { ...beachViews, umbrellas: coastScenes.beach },
  bridge: bridgeViews,
  clinic: clinicViews,
  coffee: coffeeViews,
  court: courtViews,
  crane: craneViews,
  desk: deskViews,
  ferry: ferryViews,
  festival: festivalViews,
  field: fieldViews,
  fishing: fishingViews,
  food: foodViews,
  forest: forestViews,
  harbour: harbourViews,
  hills: hillsViews,
  homes: { ...homesViews, building: buildingScenes.homes, sill },
  lab: { ...labViews, microscope: studyScenes.lab },
  library: libraryViews,
  lighthouse: lighthouseViews,
  market: marketViews,
  metro: metroViews,
  museum: museumViews,
  nightmarket: nightmarketViews,
  oldtown: oldtownViews,
  orchard: orchardViews,
  park: parkViews,
  portrait: portraitViews,
  rain: rainViews,
  reef: reefViews,
  road: roadViews,
  run: runViews,
  sail: sailViews,
  school: { ...schoolViews, building: buildingScenes.school, classroom },
  sea: seaViews,
  ship: shipViews,
  skyline: skylineViews,
  stadium: stadiumViews,
  stage: stageViews,
  storm: stormViews,
  surf: surfViews,
  theatre: { ...theatreViews, play: cultureScenes.theatre, spotlight },
  turtle: { ...turtleViews, swimming: underwaterScenes.turtle },
}
