/*
 * Lays out the lottery's page: a header with the user's points and the price of a draw, the board,
 * the way to the won prizes, and the rules. One controller is made for the page and handed to the
 * board, which starts draws and follows the light. Until that controller has a state only the
 * loading sign is shown. Pulling the list calls its `load`, whose answer tells the list whether it
 * went well.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { useController } from '../../../core/registry.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { HeroBack } from '../hero-back.tsx'
import { ActivityIcon, PointsLabel } from '../points-label.tsx'
import { LotteryBoard } from './lottery-board.tsx'
import { drawCost } from './lottery-engine.ts'
import css from './lottery-page.module.css'
import { Lottery } from './lottery.ts'

export const TavrinLotteryPage = observer(function TavrinLotteryPage() {
  const layer = useLayer()
  // The layer lets the lottery notice that its page is leaving, after which a draw under way shows
  // nothing more.
  const lottery = useController(() => new Lottery(layer))
  return (
    <section className={css.page}>
      {lottery.state ? (
        <QvRefreshList onRefresh={lottery.load} insets="0 0 calc(20px + env(safe-area-inset-bottom))">
          <LotteryHeader />
          <div className={css.stalls}>
            <LotteryBoard lottery={lottery} />
            <RulesCard />
            <button className={css.myPrizes} onClick={() => void lottery.openPrizes()}>
              <ActivityIcon asset="assets/lottery/icons/ic_my_prizes.png" side={28} />
              <b>{text('我的奖品', 'My Prizes')}</b>
              <ActivityIcon asset="assets/lottery/icons/ic_chevron_red.png" side={16} />
            </button>
          </div>
        </QvRefreshList>
      ) : (
        <QvPageLoading />
      )}
    </section>
  )
})

const LotteryHeader = observer(function LotteryHeader() {
  // The title's words are part of the picture, so each language has its own file, and the `alt`
  // text carries them for those who can't see it.
  const title = text(
    'assets/lottery/images/lottery_hero_title.png',
    'assets/lottery/images/lottery_hero_title_en.png',
  )
  return (
    <header className={css.header}>
      <div className={css.fair}>
        <Picture source="assets/lottery/images/lottery_header.png" />
        <h1>
          <Picture source={title} alt={text('幸运抽奖', 'Lucky draw')} />
        </h1>
      </div>
      <HeroBack />
      <div className={css.pointsBar}>
        <PointsLabel coin="assets/lottery/icons/ic_current_points.png" coinSide={20} />
        <hr />
        <p className={css.cost}>
          <span>{text('每次抽奖', 'Each draw')}</span> <b>{drawCost}</b> <span>{text('积分', 'pts')}</span>
        </p>
      </div>
    </header>
  )
})

const RulesCard = observer(function RulesCard() {
  // Built at each render, because `text` chooses the language when it is called; a list made
  // outside would keep the language of the import. The number of draws is written out in these
  // words, so a change of the engine's daily limit has to be made here too.
  const rules = [
    text('每日可参与100次', 'Up to 100 draws per day'),
    text('奖品将在中奖后发放至我的奖品', 'Prizes are added to My Prizes after you win'),
  ]
  return (
    <section className={css.rules}>
      <h2>
        <ActivityIcon asset="assets/lottery/icons/ic_rules.png" side={20} />
        {text('抽奖说明', 'Rules')}
      </h2>
      {rules.map((rule, place) => (
        <p key={rule}>
          <b>{`${place + 1}  `}</b>
          <span>{rule}</span>
        </p>
      ))}
      <Picture className={css.gifts} source="assets/lottery/prizes/decoration_gifts.png" />
    </section>
  )
})
