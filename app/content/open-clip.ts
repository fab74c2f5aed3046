import { QvNavigator } from '../core/navigator/navigator.ts'

/** A short video, with as much as its opener knows. */
export interface ClipArguments {
  id: string
  /** Each becomes a clip of its own. */
  playUrls?: string[]
  title?: string
  image?: string
  source?: string
  time?: string
  shareUrl?: string
  isOriginal?: boolean
  author?: string
}

export const openClip = (clip: ClipArguments) => QvNavigator.push('/home-video-watch', clip)
