import { MineRepository } from '../../account/mine-repository.ts'
import { userText } from '../../core/server/failures.ts'
import { fieldNumber, fieldText } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { emptyListPage, listPageSize, readListPage, type ListPage } from '../../core/server/list-page.ts'
import { describeItem } from '../kept-item.ts'
import { OperationFailure } from '../operation-failure.ts'
import { BrowseHistoryKind, browseHistoryLabels, BrowseHistoryRecord } from './browse-history-record.ts'

const base = '/vrk-web/webuser-operation'

export class BrowseHistoryFailure extends OperationFailure<'load' | 'delete' | 'clear'> {}

/** What a page tells of the item that it shows. */
export interface Visit {
  kind: BrowseHistoryKind
  id: string
  title: string
  cover?: string
  source?: string
  positionMs?: number
  durationMs?: number
  url?: string
  summary?: string
  userName?: string
  userAvatar?: string
  /** A post's own type. */
  atype?: string
  liveSubjectId?: string
}

export type BrowseHistoryLiveState = 'onAir' | 'upcoming' | 'ended' | 'replay'

type PlayStatus = 'live' | 'upcoming' | 'ended'

/** The lookups of the Watch tab's catalogues. */
export interface LiveCatalogues {
  program(id: string): { playStatus: PlayStatus; replayUrl?: string } | undefined
  fourK(id: string): { status: PlayStatus; group: string; playUrl?: string } | undefined
}

/** What the signed-in user has looked at. The server's access log is the only copy. */
export const BrowseHistoryRepository = {
  /** Never fails: a visit that doesn't arrive is lost. */
  async record(visit: Visit) {
    try {
      const data = { type: browseHistoryLabels[visit.kind], accessLog: accessLogOf(visit) }
      if (!MineRepository.loggedIn || !data.accessLog.id || !data.accessLog.title) return
      await QvHttp.post(`${base}/add_access_log`, { data })
    } catch {
      // Nobody waits for it, and nothing could be done about it.
    }
  },

  /** How far a replay was watched. */
  async updateProgress(video: Omit<Visit, 'kind'> & { positionMs: number; durationMs: number }) {
    if (video.durationMs > 0) await BrowseHistoryRepository.record({ ...video, kind: 'video' })
  },

  /** `category` is "all", a kind or the server's word for one. */
  async fetch(category: string, page: number): Promise<ListPage<BrowseHistoryRecord>> {
    if (!MineRepository.loggedIn) return emptyListPage()
    const kind = BrowseHistoryKind.fromLabel(category)
    const data = { page: Math.max(page, 1), limit: listPageSize, type: kind && browseHistoryLabels[kind] }
    const answer = await QvHttp.get(`${base}/get_access_log`, { data, needsAccount: true }).catch(
      failAs('load'),
    )
    return readListPage(answer, data.page, BrowseHistoryRecord.fromApi)
  },

  /** One after the other; the first failure spares the rest. */
  async remove(logIds: string[]) {
    if (!MineRepository.loggedIn) return
    for (const id of logIds.map(fieldText).filter(Boolean))
      await QvHttp.post(`${base}/del_access_log/${encodeURIComponent(id)}`).catch(failAs('delete'))
  },

  async clear() {
    if (MineRepository.loggedIn) await QvHttp.post(`${base}/clear_access_log`).catch(failAs('clear'))
  },

  /** What has become of a visited live programme, as far as the catalogues know it. */
  liveState(record: BrowseHistoryRecord, find: LiveCatalogues): BrowseHistoryLiveState | undefined {
    if (record.kind !== 'live') return undefined
    const program = find.program(record.liveSubjectId || record.contentId) ?? find.program(record.contentId)
    if (program) return stateOf(program.playStatus, program.playStatus === 'ended' && !!program.replayUrl)
    const item = find.fourK(record.contentId)
    return item && stateOf(item.status, item.group === 'replay' && !!item.playUrl)
  },
}

function accessLogOf(visit: Visit) {
  const { kind, id, title, cover, source, url, summary, userName, userAvatar, atype, liveSubjectId } = visit
  // A channel has no place to come back to.
  const place =
    kind === 'radio' || kind === 'tv'
      ? {}
      : { positionMs: fieldNumber(visit.positionMs), durationMs: fieldNumber(visit.durationMs) }
  return describeItem(id, title, {
    cover,
    source,
    ...place,
    url,
    summary,
    userName,
    userAvatar,
    atype,
    liveSubjectId,
  })
}

function stateOf(status: PlayStatus, hasReplay: boolean): BrowseHistoryLiveState {
  if (status === 'live') return 'onAir'
  return hasReplay ? 'replay' : status
}

const failAs = (op: BrowseHistoryFailure['op']) => (error: unknown) => {
  throw new BrowseHistoryFailure(op, userText(error, '加载失败，请重试'), error)
}
