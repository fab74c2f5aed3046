import { decodeEntities } from '../../core/formats/entities.ts'
import { fieldText, firstText } from '../../core/server/fields.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'

/** What a page hands to the share sheet, as the page has it: the sheet makes texts plain and filters the link. */
export interface AppShareData {
  title: string
  intro?: string
  /** A web address, the path of an asset or one of the phone's files. */
  cover?: string
  url?: string
  enablePoster?: boolean
  /** The small line under the poster's title. */
  posterMeta?: string
}

/** The words of a piece of HTML, on one line. */
export function sharePlainText(html: string) {
  const plain = html.replace(/<(style|script)[\s>].*?(<\/\1\s*>|$)/gis, ' ').replace(/<[^>]*>/g, ' ')
  return decodeEntities(plain).replace(/\s+/g, ' ').trim()
}

export const shareUseDefaultCover = () => AppRuntimeConfig.isOn('share_use_default_cover')
const shareUseDefaultSummary = () => AppRuntimeConfig.isOn('share_use_default_summary')

const ownCover = (cover?: string) => (shareUseDefaultCover() ? '' : fieldText(cover))

export const resolveSharePreviewCover = (cover?: string) =>
  ownCover(cover) || (AppRuntimeConfig.get('share_default_cover') ?? '')

export const resolveSharePosterImage = (cover?: string) =>
  ownCover(cover) || AppRuntimeConfig.get('share_default_poster')

export function resolveShareSummary(intro?: string, title?: string) {
  const configured = AppRuntimeConfig.get('share_default_summary')
  return firstText(shareUseDefaultSummary() ? [configured] : [intro, configured, title])
}
