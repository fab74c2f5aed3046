import { QvDate } from '../../../core/formats/date.ts'
import { fieldText, type Fields } from '../../../core/server/fields.ts'
import { QvStorage } from '../../../core/storage.ts'
import { KeptState, localDay } from '../kept-state.ts'
import {
  drawsADay,
  LotteryEngine,
  LotteryException,
  type LotteryDrawResult,
  type LotteryState,
} from './lottery-engine.ts'

/** The lottery of the sign-in. It lives on the phone alone. */
export const LotteryRepository = {
  /** What can't be read, or not be written back, counts as a fresh state. */
  load: () => loadFrom(new KeptState('lottery')),

  async draw(requestId: string): Promise<LotteryDrawResult> {
    const kept = new KeptState('lottery')
    const result = LotteryEngine.draw(requestId, await loadFrom(kept))
    await persist(kept, result.state)
    return result
  },

  records: async () => (await loadFrom(new KeptState('lottery'))).records,
}

const initial = (): LotteryState => ({
  points: 20,
  remaining: drawsADay,
  drawCount: 0,
  day: localDay(),
  dailyLimit: drawsADay,
  records: [],
})

async function loadFrom(kept: KeptState) {
  await QvStorage.ensureReady()
  const stored = kept.read()
  if (!stored) return initial()
  try {
    const state = LotteryEngine.normalizeDay(readState(stored))
    await persist(kept, state)
    return state
  } catch {
    return initial()
  }
}

function readState(stored: Fields): LotteryState {
  const fresh = initial()
  const count = (name: 'points' | 'remaining' | 'drawCount') => {
    const value = stored[name] ?? fresh[name]
    if (typeof value !== 'number') throw new TypeError(`${name} is no number`)
    return Math.trunc(value)
  }
  return {
    points: count('points'),
    remaining: count('remaining'),
    drawCount: count('drawCount'),
    day: String(stored.day ?? fresh.day),
    dailyLimit: typeof stored.dailyLimit === 'number' ? Math.trunc(stored.dailyLimit) : undefined,
    // Nobody hands out prizes yet, so those of earlier versions go.
    records: [],
    lastRequestId: fieldText(stored.lastRequestId) || undefined,
    lastPrizeId: fieldText(stored.lastPrizeId) || undefined,
  }
}

async function persist(kept: KeptState, state: LotteryState) {
  const written = await kept.write({
    ...state,
    records: state.records.map((record) => ({ ...record, wonAt: QvDate.localIso(record.wonAt) })),
    lastRequestId: state.lastRequestId ?? null,
    lastPrizeId: state.lastPrizeId ?? null,
  })
  if (!written) throw new LotteryException('storage')
}
