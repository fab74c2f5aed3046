import { askStudio, besideStudio } from './studio.ts'

/**
 * Asks the phone to start another app, and answers `{ ok, code, message }` as the phone said it. A web page has no
 * leave to, so the studio plays the phone; beside any other server no app is ever found.
 */
export async function launchPackage(packageName: string): Promise<unknown> {
  if (!besideStudio()) return { ok: false, code: 'no_activity' }
  // How long to wait is the caller's choice.
  return askStudio('apps/launch', { packageName }, { receive: 60_000 })
}
