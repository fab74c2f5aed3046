import { ApiFailure, HttpError } from '../../core/server/failures.ts'
import { fieldNumber, fieldText, isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { listPageSize } from '../../core/server/list-page.ts'
import { QvToken } from '../../core/server/token.ts'

/** One line of the points ledger. */
export interface MineScoreRecord {
  id: string
  reason: string
  /** Below 0 for points that were spent. */
  amount: number
  amountLabel: string
  time: string
}

export interface MineScorePageResult {
  items: MineScoreRecord[]
  hasMore: boolean
}

export class MineScoreFailure extends ApiFailure {
  readonly kind: 'unavailable' | 'network' | 'format'

  constructor(kind: MineScoreFailure['kind'], message: string) {
    super(message)
    this.kind = kind
  }
}

export const MineScoreRepository = {
  async fetchPage(page: number): Promise<MineScorePageResult> {
    requireSession()
    const data = { pageNo: Math.max(page, 1), pageSize: listPageSize }
    const answer = await QvHttp.get('/vrk-web/webuser-operation/score/my/page', {
      data,
      needsAccount: true,
    }).catch(fail)
    return parseScorePage(answer, data.pageNo)
  },
}

function requireSession() {
  if (!QvToken.getToken()) throw new MineScoreFailure('unavailable', '请先登录')
}

function fail(error: unknown): never {
  // A session that has just expired is no fault of the network.
  requireSession()
  if (error instanceof HttpError) throw new MineScoreFailure('network', '网络异常，请稍后重试')
  const words = error instanceof ApiFailure && error.message.trim()
  throw new MineScoreFailure('unavailable', words || '加载失败，请重试')
}

export function parseScorePage(answer: unknown, asked: number): MineScorePageResult {
  if (!isFields(answer)) throw new MineScoreFailure('format', '积分明细响应格式异常')
  if (!isFields(answer.result)) throw new MineScoreFailure('format', '积分明细缺少 result')
  const { records, current, pages } = answer.result
  return {
    items: Array.isArray(records) ? records.flatMap((record) => parseRecord(record) ?? []) : [],
    hasMore: (fieldNumber(current) ?? asked) < (fieldNumber(pages) ?? -Infinity),
  }
}

function parseRecord(record: unknown): MineScoreRecord | undefined {
  if (!isFields(record)) return undefined
  const id = fieldText(record.id)
  const amount = fieldNumber(record.bcNum)
  if (!id || amount === undefined) return undefined
  const amountLabel = amount > 0 ? `+${amount}` : String(amount)
  return { id, amount, amountLabel, reason: fieldText(record.bcSname), time: fieldText(record.insDate) }
}
