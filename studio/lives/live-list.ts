import { success, type Studio } from '../studio.ts'
import { liveRecord, lives } from './lives.ts'

/** The lives page by page: all, those of one status, or the recommended ones. */
export function liveListRoutes(studio: Studio) {
  studio.get('/vrk-web/live/get-live-list', (request) => {
    const { query } = request
    const current = Number(query.get('pageNo')) || 1
    const size = Number(query.get('pageSize')) || 10
    const asked = query.get('crtLiveStatus')
    const found = lives
      .filter(({ marks }) => query.get('isTop') !== '1' || marks.includes('top'))
      .map((live) => liveRecord(live, request))
      .filter(({ crtLiveStatus }) => !asked || crtLiveStatus === asked)
    // Of the recommended ones, those on the air come first.
    if (query.has('isTop'))
      found.sort((a, b) => Number(b.crtLiveStatus === 'living') - Number(a.crtLiveStatus === 'living'))
    const records = found.slice((current - 1) * size, current * size)
    const total = found.length
    return success({ result: { records, current, size, total, pages: Math.ceil(total / size) } })
  })
}
