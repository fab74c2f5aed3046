/*
 * Holds the fixed list of prizes and finds one by its id or by its cell. A stored state names its
 * last prize by id, while the light and the board work with the cell, so both must be unique
 * within the list. An id that stored states may hold has to stay in the list.
 */
import { text } from '../../../core/language.ts'

type LotteryPrizeKind = 'tangible' | 'points' | 'none'

export interface LotteryPrize {
  id: string
  /** Its cell on the board of three by three, row by row. */
  gridIndex: number
  nameZh: string
  nameEn: string
  image: string
  /** The closer cut for its cell, and the share of the cell's width that it takes. */
  cellImage: string
  cellScale: number
  kind: LotteryPrizeKind
  points: number
  /** Shown to its winner in place of `image`. */
  winnerImage?: string
}

/**
 * One file name serves both the full picture and the closer cut, so it must exist in both folders.
 * `rest` is spread last and thereby overrides the defaults: a thing to be won, worth no points, as
 * wide as its cell.
 */
const prize = (
  id: string,
  gridIndex: number,
  [nameZh, nameEn]: [string, string],
  file: string,
  rest: Partial<LotteryPrize> = {},
): LotteryPrize => ({
  id,
  gridIndex,
  nameZh,
  nameEn,
  image: `assets/lottery/prizes/${file}`,
  cellImage: `assets/lottery/trimmed/${file}`,
  cellScale: 1,
  kind: 'tangible',
  points: 0,
  ...rest,
})

/**
 * `as const` keeps the kind a literal; as a plain string it would not fit the prize's type.
 */
const worth = (points: number) => ({ kind: 'points', points, cellScale: 0.92 }) as const

/**
 * Index 4 is left out, as the draw button stands there.
 */
const prizes = [
  prize('cultural_gift', 0, ['Selvora文创礼盒', 'Selvora cultural gift'], 'prize_cultural_gift.png'),
  prize('coconut', 1, ['椰子水', 'Coconut water'], 'prize_coconut.png', { cellScale: 0.88 }),
  prize('points_50', 2, ['50积分', '50 points'], 'prize_points_coin.png', worth(50)),
  prize('canvas_bag', 3, ['旅行帆布包', 'Travel canvas bag'], 'prize_canvas_bag.png', { cellScale: 0.9 }),
  prize('thanks', 5, ['谢谢参与', 'Thank you'], 'prize_thanks_star.png', { kind: 'none', cellScale: 0.88 }),
  prize('points_10', 6, ['10积分', '10 points'], 'prize_points_coin.png', worth(10)),
  prize('postcards', 7, ['Selvora明信片', 'Selvora postcards'], 'prize_postcards.png', {
    winnerImage: 'assets/winning_popup/images/prize_postcards_winner.png',
  }),
  prize('coupon', 8, ['景区优惠券', 'Scenic spot coupon'], 'prize_coupon.png'),
]

/**
 * An unknown value throws instead of giving undefined, so callers need no check: cell 4, for one,
 * raises a RangeError.
 */
function prizeWith<Key extends 'id' | 'gridIndex'>(key: Key, value: LotteryPrize[Key]) {
  const found = prizes.find((one) => one[key] === value)
  if (!found) throw new RangeError(`No prize has the ${key} ${value}`)
  return found
}

export const LotteryCatalog = {
  prizes,
  byId: (id: string) => prizeWith('id', id),
  byGridIndex: (index: number) => prizeWith('gridIndex', index),
}

export const prizeName = ({ nameZh, nameEn }: LotteryPrize) => text(nameZh, nameEn)
