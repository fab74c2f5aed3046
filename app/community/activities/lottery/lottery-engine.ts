import { localDay } from '../kept-state.ts'
import { LotteryCatalog, type LotteryPrize } from './lottery-catalog.ts'

export const drawsADay = 100
export const drawCost = 0
/** The limit under which the states that name none were stored. */
const firstLimit = 3

export interface LotteryPrizeRecord {
  id: string
  prizeId: string
  wonAt: Date
  status: string
}

export interface LotteryState {
  /** The lottery's own counter, not the user's balance. */
  points: number
  /** The draws left on `day`. */
  remaining: number
  drawCount: number
  day: string
  /** The limit by which `remaining` was counted. */
  dailyLimit?: number
  /** Newest first. */
  records: LotteryPrizeRecord[]
  lastRequestId?: string
  lastPrizeId?: string
}

export interface LotteryDrawResult {
  prize: LotteryPrize
  state: LotteryState
}

export class LotteryException extends Error {
  readonly code: 'storage' | 'limit' | 'insufficient' | 'ended'

  constructor(code: LotteryException['code']) {
    super(code)
    this.code = code
  }
}

/** The rules that turn one state into the next. */
export const LotteryEngine = {
  normalizeDay(state: LotteryState): LotteryState {
    const day = localDay()
    if (state.day === day) return LotteryEngine.alignDailyLimit(state)
    const { points, drawCount, records } = state
    return { points, remaining: drawsADay, drawCount, day, dailyLimit: drawsADay, records }
  },

  alignDailyLimit(state: LotteryState): LotteryState {
    const raised = drawsADay - (state.dailyLimit ?? firstLimit)
    if (!raised) return state
    const remaining = Math.min(Math.max(state.remaining + raised, 0), drawsADay)
    return { ...state, remaining, dailyLimit: drawsADay }
  },

  /** A request that is repeated draws nothing new. No prizes are given out yet: every draw says thank you. */
  draw(requestId: string, before: LotteryState): LotteryDrawResult {
    const state = LotteryEngine.normalizeDay(before)
    if (state.lastRequestId === requestId && state.lastPrizeId)
      return { prize: LotteryCatalog.byId(state.lastPrizeId), state }
    if (state.remaining <= 0) throw new LotteryException('limit')
    if (state.points < drawCost) throw new LotteryException('insufficient')

    const prize = LotteryCatalog.byId('thanks')
    const won = { id: crypto.randomUUID(), prizeId: prize.id, wonAt: new Date(), status: 'added' }
    return {
      prize,
      state: {
        ...state,
        points: state.points + prize.points,
        remaining: state.remaining - 1,
        drawCount: state.drawCount + 1,
        records: prize.kind === 'tangible' ? [won, ...state.records] : state.records,
        lastRequestId: requestId,
        lastPrizeId: prize.id,
      },
    }
  },
}
