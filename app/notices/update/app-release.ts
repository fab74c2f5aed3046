import { decodeEntities } from '../../core/formats/entities.ts'
import { fieldText, isFields } from '../../core/server/fields.ts'
import { QvHttp, wbId } from '../../core/server/http.ts'

export type AppUpdatePlatform = 'android' | 'ios'

/** The newest release, in the server's words: 1 is Android, 2 the other platform. */
export interface AppRelease {
  /** A dotted version or a build number. */
  ver1: string
  ver2: string
  /** The version as the user is told it. */
  verTitle: string
  /** The notes, which may hold simple HTML. */
  verIntro: string
  verDate: string
  /** The package. */
  url1: string
  /** A page of a store. */
  url2: string
}

export class AppReleaseMalformed extends Error {}

export const AppRelease = {
  parse(answer: unknown): AppRelease {
    const version = isFields(answer) && answer.version
    if (!isFields(version)) throw new AppReleaseMalformed('The answer names no version')
    return {
      ver1: fieldText(version.ver1),
      ver2: fieldText(version.ver2),
      verTitle: fieldText(version.verTitle),
      verIntro: fieldText(version.verIntro),
      verDate: fieldText(version.verDate),
      url1: fieldText(version.url1),
      url2: fieldText(version.url2),
    }
  },
}

export const AppUpdateRepository = {
  async fetchNewest() {
    const data = { verType: 'app', wbId }
    return AppRelease.parse(await QvHttp.get('/vrk-web/app-config/getNewestVersion', { data }))
  },
}

export function appReleaseDisplayVersion(title: string) {
  const version = title.trim()
  if (!version) return undefined
  return /^v/i.test(version) ? version : `V${version}`
}

/** Nothing for a day that no calendar has. */
export function appReleaseDateLabel(text: string) {
  const day = /^\d{4}-\d\d-\d\d(?=[\sT]|$)/.exec(text.trim())?.[0]
  return day && new Date(day).toJSON()?.startsWith(day) ? day : undefined
}

/** Plain lines. */
export function appReleaseNotes(intro: string) {
  const plain = intro.replace(/<br\s*\/?\s*>|<\/p\s*>|<li(\s[^>]*)?>/gi, '\n').replace(/<[^>]*>/g, '')
  return decodeEntities(plain)
    .split('\n')
    .map((line) => line.trim())
    .filter((line) => line)
}
