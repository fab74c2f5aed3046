import { QvNavigator } from '../../../core/navigator/navigator.ts'

export interface PaperArguments {
  id: string
  source?: 'survey'
  /** Shown until the questions have come, like the picture. */
  title?: string
  backgroundUrl?: string
  /** In place of the look's own colours; 32 bits with the alpha first. */
  accent?: number | string
  accentSoft?: number | string
  accentTrack?: number | string
}

/** The page on which a server's quiz or survey is answered; true once it has been submitted. */
export const openPaper = (paper: PaperArguments): Promise<true | undefined> =>
  QvNavigator.push('/tavrin-quiz-play', paper)
