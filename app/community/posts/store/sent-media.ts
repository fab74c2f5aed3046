import { KeptMap } from '../../../core/kept-map.ts'

export interface UploadedMedia {
  url: string
  width?: number
  height?: number
  /** Of a video whose still has been sent too. */
  poster?: string
}

/**
 * What the server has already got of the phone's files, by their paths. A copy in a draft counts as sent too: the
 * post that is made of it is then known for the one whose answer was lost.
 */
export const sentMedia = new KeptMap<UploadedMedia>('tavrin_sent_media')
