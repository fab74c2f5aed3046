import { withLimit } from '../../phone/waiting.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'

/** Longer than a request can take before it fails by itself. */
const patience = 40_000

/** What a page's load ends with; one that throws or never answers has failed. */
export const outcome = (load: Promise<QvLoadResult>): Promise<QvLoadResult> =>
  withLimit(load, patience).catch(() => 'failed')
