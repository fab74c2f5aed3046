import { regionsOf } from '../../account/application/regions.ts'
import { text } from '../../core/language.ts'

export const province = 'Selvora省'

/** The listed city that a location names. */
export const listedCityOf = (location: string) =>
  regionsOf().find(({ name }) => location.includes(name))?.name

const english = new Map([
  [province, 'Selvora'],
  ['澜湾市', 'Lanwan'],
  ['青屿市', 'Qingyu'],
  ['椰风市', 'Yefeng'],
])

export const regionLabel = (name: string) => text(name, english.get(name) ?? name)
