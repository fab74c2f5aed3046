/*
 * Shows the lottery's parts without a real draw: a board held in mid-draw, a button for each prize
 * that opens its result, and the cards of two won prizes.
 */
import { TextButton } from '../../../ui/status/page-note.tsx'
import { LotteryBoard } from './lottery-board.tsx'
import { LotteryCatalog } from './lottery-catalog.ts'
import { PrizeRecordCard } from './prize-record-card.tsx'
import { showLotteryResultDialog } from './result-dialog.tsx'

export const DrawingBoard = () => <LotteryBoard lottery={{ litCell: 2, busy: true, draw: async () => {} }} />

/**
 * Reaches every result in the catalogue, including those that the engine does not draw.
 */
export const Results = () =>
  LotteryCatalog.prizes.map((prize) => (
    <TextButton key={prize.id} onTap={() => showLotteryResultDialog(prize)}>
      {prize.nameZh}
    </TextButton>
  ))

export const WonPrizes = () =>
  ['postcards', 'coconut'].map((id) => (
    <PrizeRecordCard key={id} record={{ id, prizeId: id, wonAt: new Date(), status: 'added' }} />
  ))
