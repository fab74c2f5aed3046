// What the build, the page and the service worker tell each other.

export interface BuildFile {
  path: string
  size: number
  /** Tells the contents apart that a path has in different builds. */
  revision?: string
}

export interface Build {
  /** The script that the page starts with; its name tells the build. */
  entry: string
  /** The paths that the page itself names. */
  start: string[]
  files: BuildFile[]
}

/** What a page may ask of the worker, and what it is answered. */
export interface Errands {
  /** Keeps the files that the page loaded before the worker was there. */
  keepUsed(paths: string[]): void
  /** Fetches a few of the missing files; false when there is nothing more to fetch. */
  keepMore(line: { metered: boolean }): boolean
  /** Removes the files of earlier builds, unless an open page may need them. */
  dropEarlierBuilds(loadedByPage: string[]): void
}

/** What a page tells a worker that still waits for its turn. */
export const takeOver = 'take-over'

export const launchPicture = { cache: 'launch-screen', path: '/launch-picture' }

/** A tap on a notification. The action is empty unless a button was tapped. */
export interface NotificationTap {
  payload: string
  actionId: string
}

/** Where the last tap waits until a page takes it, and the message that tells an open page of it. */
export const waitingTap = {
  cache: 'notifications',
  path: '/notification-tap',
  message: 'notification tapped',
}
