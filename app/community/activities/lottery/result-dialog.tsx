import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { Picture } from '../../../ui/picture.tsx'
import { ActivityIcon } from '../points-label.tsx'
import { prizeName, type LotteryPrize } from './lottery-catalog.ts'
import { openLotteryPrizes } from './open-prizes.ts'
import css from './result-dialog.module.css'

/** Answers when the dialog has closed. */
export const showLotteryResultDialog = (prize: LotteryPrize) =>
  QvNavigator.overlay<void>((close) => <LotteryResultDialog prize={prize} close={() => close()} />, {
    duration: 230,
    barrier: { color: '#00000099', dismissible: false },
  })

function wordsFor({ kind, points }: LotteryPrize) {
  if (kind === 'tangible')
    return [text('恭喜中奖', 'Congratulations'), text('奖品已加入「我的奖品」', 'Added to My Prizes')]
  if (kind === 'points')
    return [text(`恭喜获得${points}积分`, `You won ${points} points`), text('积分已到账', 'Points credited')]
  return [
    text('感谢参与', 'Thanks for joining'),
    text('本次未中奖，感谢你的参与', 'No prize this time. Thanks for joining'),
  ]
}

const LotteryResultDialog = observer(function LotteryResultDialog(props: {
  prize: LotteryPrize
  close: () => void
}) {
  const { prize, close } = props
  const [title, note] = wordsFor(prize)
  const isTangible = prize.kind === 'tangible'
  const viewPrize = () => {
    close()
    void openLotteryPrizes()
  }
  return (
    <div className={css.card} role="dialog" aria-modal="true" aria-label={title}>
      <button className={css.close} aria-label={text('关闭', 'Close')} onClick={close}>
        <ActivityIcon asset="assets/winning_popup/icons/ic_close_gray.png" side={20} />
      </button>
      <h2>
        <ActivityIcon asset="assets/winning_popup/icons/confetti_left.png" side={32} />
        {title}
        <ActivityIcon asset="assets/winning_popup/icons/confetti_right.png" side={32} />
      </h2>
      <div className={css.prize}>
        <Picture source={prize.winnerImage ?? prize.image} />
      </div>
      {isTangible && <h3>{prizeName(prize)}</h3>}
      <p>{note}</p>
      <button className={css.main} onClick={isTangible ? viewPrize : close}>
        <Picture source="assets/winning_popup/images/button_view_prize_bg.png" />
        <span>{isTangible ? text('查看奖品', 'View Prize') : text('知道了', 'Got It')}</span>
      </button>
      {isTangible && (
        <button className={css.later} onClick={close}>
          {text('稍后查看', 'View Later')}
        </button>
      )}
    </div>
  )
})
