/*
 * Keeps the lottery's state on the phone, one for each sign-in, and leaves the rules to the
 * engine. Loading brings the state up to today without storing it; only a draw writes.
 */
import { QvDate } from '../../../core/formats/date.ts'
import { fieldText, type Fields } from '../../../core/server/fields.ts'
import { keptState, localDay } from '../kept-state.ts'
import {
  drawsADay,
  LotteryEngine,
  LotteryException,
  type LotteryDrawResult,
  type LotteryState,
} from './lottery-engine.ts'

/**
 * Moments are written as text and turned to local ISO form. Absent ids become null, as JSON would
 * drop undefined.
 */
const kept = keptState('lottery', readState, ({ records, ...state }) => ({
  ...state,
  records: records.map((record) => ({ ...record, wonAt: QvDate.localIso(record.wonAt) })),
  lastRequestId: state.lastRequestId ?? null,
  lastPrizeId: state.lastPrizeId ?? null,
}))

/** The lottery of the sign-in. It lives on the phone alone. */
export const LotteryRepository = {
  load: async () => LotteryEngine.normalizeDay(kept.value),

  async draw(requestId: string): Promise<LotteryDrawResult> {
    const result = LotteryEngine.draw(requestId, kept.value)
    // The result is handed out only once it is stored, so a draw that could not be saved is never
    // shown as made.
    if (!kept.save(() => result.state)) throw new LotteryException('storage')
    return result
  },

  records: async () => kept.value.records,
}

const initial = (): LotteryState => ({
  points: 20,
  remaining: drawsADay,
  drawCount: 0,
  day: localDay(),
  dailyLimit: drawsADay,
  records: [],
})

/** What can't be read counts as a fresh state. */
function readState(stored: Fields): LotteryState {
  // Missing counts come from the fresh state, but a missing `dailyLimit` stays undefined, which
  // the engine takes for the old limit of 3. A stored 50 without a limit thus becomes 50 + 97,
  // capped at 100. One count that is no number discards the whole state.
  const fresh = initial()
  const { points, remaining, drawCount, day } = { ...fresh, ...stored }
  if (![points, remaining, drawCount].every((count) => typeof count === 'number')) return fresh
  return {
    points: Math.trunc(points),
    remaining: Math.trunc(remaining),
    drawCount: Math.trunc(drawCount),
    day: String(day),
    dailyLimit: typeof stored.dailyLimit === 'number' ? Math.trunc(stored.dailyLimit) : undefined,
    // Nobody hands out prizes yet, so those of earlier versions go.
    records: [],
    lastRequestId: fieldText(stored.lastRequestId) || undefined,
    lastPrizeId: fieldText(stored.lastPrizeId) || undefined,
  }
}
