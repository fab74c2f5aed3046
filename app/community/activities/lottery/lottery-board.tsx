/*
 * Paints the lottery's board on a grid of three by three: the catalogue's prizes in the outer
 * cells, the draw button in the middle and a frame of light over one cell. Each part is placed by
 * its cell number, which is handed to the style sheet as a column and a row. The lottery is passed
 * down whole, and its changing fields are read only inside the button and the light, so a step of
 * the light renders neither the prizes nor the rim again.
 */
import { observer } from 'mobx-react-lite'
import type { CSSProperties } from 'react'
import { text } from '../../../core/language.ts'
import { Picture } from '../../../ui/picture.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import css from './lottery-board.module.css'
import { LotteryCatalog, prizeName, type LotteryPrize } from './lottery-catalog.ts'
import type { Lottery } from './lottery.ts'

/**
 * Only what the board uses is asked for, so a plain object will do in place of a running lottery.
 */
type Props = { lottery: Pick<Lottery, 'litCell' | 'busy' | 'draw'> }

/**
 * Cells count row by row from 0: cell 5 stands in column 2, row 1. The cast is needed because
 * CSSProperties knows no custom properties.
 */
const placeOf = (cell: number) => ({ '--column': cell % 3, '--row': Math.floor(cell / 3) }) as CSSProperties

/** Eight prizes around the button. It is painted once: of a draw only the light's frame moves. */
export const LotteryBoard = ({ lottery }: Props) => (
  <div className={css.board}>
    <Marquee />
    {LotteryCatalog.prizes.map((prize) => (
      <PrizeCell key={prize.id} prize={prize} />
    ))}
    <DrawButton lottery={lottery} />
    <Light lottery={lottery} />
  </div>
)

/**
 * Both ends are included: six from 42 to 258 stand 43.2 apart. The count must be at least 2, since
 * with 1 the division by zero gives NaN.
 */
const spaced = (count: number, from: number, to: number) =>
  Array.from({ length: count }, (_, i) => from + ((to - from) * i) / (count - 1))

/**
 * Two rows of ten and two columns of six make 32 bulbs. The columns begin below the upper row and
 * end above the lower one, so no place comes twice and the keys made of x and y stay unique.
 */
const bulbs = [
  ...[10, 290].flatMap((y) => spaced(10, 25, 317).map((x) => ({ x, y }))),
  ...[10, 332].flatMap((x) => spaced(6, 42, 258).map((y) => ({ x, y }))),
]

const Marquee = () => (
  <svg className={css.marquee} viewBox="0 0 342 300" aria-hidden="true">
    <linearGradient id="lottery-rim" x2="1" y2="1">
      <stop stopColor="#ff9a3d" />
      <stop offset="1" stopColor="#f0432e" />
    </linearGradient>
    <radialGradient id="lottery-felt" r="0.75">
      <stop stopColor="#f4553a" />
      <stop offset="1" stopColor="#d22c20" />
    </radialGradient>
    <radialGradient id="lottery-glow">
      <stop offset="0.4" stopColor="#fff2a8" />
      <stop offset="1" stopColor="#fff2a8" stopOpacity="0" />
    </radialGradient>
    <symbol id="lottery-bulb" overflow="visible">
      <circle r="8" fill="url(#lottery-glow)" />
      <circle r="4.3" fill="#fff6d6" />
      <circle cx="-0.8" cy="-0.8" r="2" fill="#fff" />
    </symbol>
    <rect width="342" height="300" rx="25" fill="url(#lottery-rim)" />
    <rect x="3" y="3" width="336" height="294" rx="22" fill="none" stroke="#ffc98a" strokeWidth="2" />
    <rect
      x="15"
      y="15"
      width="312"
      height="270"
      rx="17"
      fill="url(#lottery-felt)"
      stroke="#bd2218"
      strokeWidth="2"
    />
    {bulbs.map(({ x, y }) => (
      <use key={`${x} ${y}`} href="#lottery-bulb" x={x} y={y} />
    ))}
  </svg>
)

const PrizeCell = observer(function PrizeCell({ prize }: { prize: LotteryPrize }) {
  return (
    <div className={css.prize} style={placeOf(prize.gridIndex)} data-kind={prize.kind}>
      <Picture source={prize.cellImage} style={{ width: `${prize.cellScale * 100}%` }} />
      <span>{prizeName(prize)}</span>
    </div>
  )
})

/**
 * Cell 4 is the one that no prize takes. The label stays while the ring replaces the words, so the
 * button keeps its name during a draw.
 */
const DrawButton = observer(function DrawButton({ lottery }: Props) {
  const { busy } = lottery
  return (
    <button
      className={css.draw}
      style={placeOf(4)}
      aria-label={text('立即抽奖', 'Draw Now')}
      disabled={busy}
      onClick={() => void lottery.draw()}
    >
      <Picture source="assets/lottery/trimmed/button_draw_bg.png" />
      <span>{busy ? <ProgressRing size={26} stroke={3} /> : text('立即\n抽奖', 'Draw\nNow')}</span>
    </button>
  )
})

/**
 * Reading `litCell` in the parameters still happens within the observed render, so each step moves
 * the frame. `data-lit` makes the cell readable from the page, as the tests do.
 */
const Light = observer(function Light({ lottery: { litCell } }: Props) {
  return (
    <div className={css.light} style={placeOf(litCell)} data-lit={litCell}>
      <Picture source="assets/lottery/overlays/selection_frame.png" />
    </div>
  )
})
