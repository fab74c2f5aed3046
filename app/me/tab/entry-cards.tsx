import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../account/login-guard.ts'
import { openMyCircles } from '../../community/circles/open-circle.ts'
import { openMyTips } from '../../community/tips/open-tip.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { openFeedback } from '../feedback/open-feedback.ts'
import { openSection } from '../sections/open-section.ts'
import { Chevron, MineIcon } from './card-parts.tsx'
import css from './cards.module.css'

interface Entry {
  icon: string
  label: string
  onTap: () => unknown
}

/** Four shortcuts show; the row scrolls on to the fifth. */
export const QuickCard = observer(function QuickCard({ onFollows }: { onFollows: () => unknown }) {
  return (
    <div className={css.quick}>
      <div className={css.shortcuts}>
        <Tile icon="favorite" label={text('我的收藏', 'Saved')} onTap={() => openSection('favorites')} />
        <Tile icon="history" label={text('浏览历史', 'History')} onTap={() => openSection('history')} />
        <Tile icon="follow" label={text('我的关注', 'Follows')} onTap={onFollows} />
        <Tile
          icon="comment"
          label={text('我的评论', 'Com\u00ADments')}
          onTap={() => openSection('comments')}
        />
        <Tile icon="like" label={text('我的点赞', 'Likes')} onTap={() => openSection('likes')} />
      </div>
      <span className={css.track} />
    </div>
  )
})

export const CommunityCard = observer(function CommunityCard() {
  const openReservations = () => openSection('reservations')
  const openSnapshots = () => LoginGuard.open('/tavrin-snapshot-mine')
  return (
    <section className={css.white}>
      <h2 className={css.heading}>{text('我的社区', 'My Community')}</h2>
      <div className={css.tiles}>
        <Tile size={52} icon="tile_reservation" label={text('我的预约', 'Booked')} onTap={openReservations} />
        <Tile size={52} icon="tile_circle" label={text('我的圈子', 'Circles')} onTap={openMyCircles} />
        <Tile size={52} icon="tile_snapshot" label={text('我的随手拍', 'Snaps')} onTap={openSnapshots} />
        <Tile size={52} icon="tile_report" label={text('我的爆料', 'Tips')} onTap={openMyTips} />
      </div>
    </section>
  )
})

export const ServiceCard = observer(function ServiceCard() {
  const openAbout = () => QvNavigator.push('/mine-about')
  return (
    <section className={css.white}>
      <h2 className={css.heading}>{text('服务与支持', 'Support')}</h2>
      <ServiceRow icon="help" label={text('帮助中心', 'Help')} onTap={() => openSection('help')} />
      <ServiceRow icon="feedback" label={text('意见反馈', 'Feedback')} onTap={() => openFeedback()} />
      <ServiceRow icon="about" label={text('关于应用', 'About the App')} onTap={openAbout} />
    </section>
  )
})

const Tile = ({ icon, label, onTap, size = 26 }: Entry & { size?: number }) => (
  <button className={css.tile} onClick={() => void onTap()}>
    <MineIcon name={icon} size={size} />
    {label}
  </button>
)

const ServiceRow = ({ icon, label, onTap }: Entry) => (
  <button className={css.service} onClick={() => void onTap()}>
    <MineIcon name={icon} size={22} />
    <span>{label}</span>
    <Chevron />
  </button>
)
