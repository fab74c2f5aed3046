import type { QvLoadResult } from './refresh-controller.ts'

/** Longer than a request can take before it fails by itself. */
const patience = 40_000

/** What a page's load ends with; one that throws or never answers has failed. */
export async function outcome(load: Promise<QvLoadResult>): Promise<QvLoadResult> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const tooLate = new Promise<QvLoadResult>((end) => (timer = setTimeout(end, patience, 'failed')))
  try {
    return await Promise.race([load, tooLate])
  } catch {
    return 'failed'
  } finally {
    clearTimeout(timer)
  }
}
