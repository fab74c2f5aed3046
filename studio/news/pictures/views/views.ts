import { buildingScenes } from '../buildings.ts'
import { coastScenes } from '../coast.ts'
import { cultureScenes } from '../culture.ts'
import { classroom, sill, spotlight } from '../interiors.ts'
import type { Sheet } from '../sheet.ts'
import { studyScenes } from '../study.ts'
import { underwaterScenes } from '../underwater.ts'
import { beachViews } from './beach.ts'
import { bridgeViews, courtViews, museumViews } from './civic.ts'
import { clinicViews, portraitViews } from './clinic.ts'
import { coffeeViews } from './coffee.ts'
import { festivalViews } from './festival.ts'
import { fishingViews } from './fishing.ts'
import { foodViews } from './food.ts'
import { forestViews } from './forest.ts'
import { orchardViews } from './fruit.ts'
import { homesViews } from './homes.ts'
import { labViews } from './lab.ts'
import { fieldViews, hillsViews } from './land.ts'
import { deskViews, libraryViews } from './library.ts'
import { marketViews, nightmarketViews } from './market.ts'
import { metroViews } from './metro.ts'
import { oldtownViews } from './oldtown.ts'
import { parkViews } from './park.ts'
import { craneViews, harbourViews } from './port.ts'
import { reefViews } from './reef.ts'
import { schoolViews } from './school.ts'
import { seaViews } from './sea.ts'
import { runViews, stadiumViews } from './sport.ts'
import { stageViews } from './stage.ts'
import { theatreViews } from './theatre.ts'
import { roadViews, skylineViews } from './town.ts'
import { turtleViews } from './turtle.ts'
import { ferryViews, shipViews } from './voyages.ts'
import { lighthouseViews, sailViews, surfViews } from './waves.ts'
import { rainViews, stormViews } from './weather.ts'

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
  school: {
    ...schoolViews,
    building: buildingScenes.school,
    classroom: classroom(),
    reading: classroom('fish'),
    seniors: classroom('film', true),
  },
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
