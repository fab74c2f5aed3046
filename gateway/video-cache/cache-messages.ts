/** What a page tells the video cache. It numbers its sources itself, so that it never waits for one. */
export type CacheOrder =
  | { order: 'acquire'; source: number; id: string; url: string }
  | { order: 'hold'; source: number; held: boolean }
  | { order: 'release'; source: number }

/** What a page asks it. */
export type CacheQuestion = { order: 'address'; source: number } | { order: 'measure' } | { order: 'clear' }

/** The answer to the question with this number; none where it failed. */
export interface CacheReply {
  question: number
  answer?: string | number | true
}
