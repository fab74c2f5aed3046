import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../account/login-guard.ts'
import type { MineController } from '../../account/mine-controller.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { MineAvatar } from '../mine-avatar.tsx'
import { formatMineCount } from '../mine-wording.ts'
import { openProfileEdit, openSection } from '../sections/open-section.ts'
import { Chevron, RetryLine } from './card-parts.tsx'
import css from './profile-header.module.css'

interface Props {
  mine: Pick<
    MineController,
    'loggedIn' | 'account' | 'accountError' | 'retryAccount' | 'socialStats' | 'socialError' | 'retrySocial'
  >
  showsStats: boolean
  onFollows: () => unknown
}

export const ProfileHeader = observer(function ProfileHeader(props: Props) {
  const { mine, showsStats } = props
  return (
    <header className={mine.loggedIn ? css.member : css.guest}>
      <div className={css.icons}>
        <button aria-label={text('设置', 'Settings')} onClick={() => QvNavigator.push('/mine-settings')}>
          {gear}
        </button>
        <button aria-label={text('消息通知', 'Notifications')} onClick={() => openSection('messages')}>
          {bell}
        </button>
      </div>
      {mine.loggedIn ? <MemberRow {...props} /> : <GuestRow />}
      {mine.loggedIn && showsStats && <SocialBar {...props} />}
    </header>
  )
})

const GuestRow = observer(function GuestRow() {
  return (
    <div className={css.row}>
      <button className={css.profile} onClick={() => LoginGuard.ensureLoggedIn()}>
        <MineAvatar size={56} />
        <span className={css.words}>
          <span className={css.name}>{text('登录 / 注册', 'Sign in / Register')}</span>
          <span className={css.note}>
            {text('登录后同步收藏、投稿与积分', 'Sign in to sync favorites, posts, and points')}
          </span>
        </span>
      </button>
    </div>
  )
})

const MemberRow = observer(function MemberRow({ mine, showsStats }: Props) {
  const { account, accountError } = mine
  if (accountError)
    return (
      <RetryLine className={css.failed} onRetry={mine.retryAccount}>
        {accountError}
      </RetryLine>
    )
  return (
    <div className={css.row}>
      <button
        className={css.profile}
        aria-label={account ? undefined : text('个人资料', 'Profile')}
        onClick={() => openSection('profile')}
      >
        <MineAvatar source={account?.avatar} size={52} />
        <span className={css.words}>
          <span className={css.name}>{account?.nickname}</span>
          <span className={css.note}>{account?.maskedPhone}</span>
        </span>
        {showsStats && <Chevron />}
      </button>
      {!showsStats && <EditProfileButton />}
    </div>
  )
})

const SocialBar = observer(function SocialBar({ mine, onFollows }: Props) {
  const { socialStats: stats, socialError } = mine
  if (socialError)
    return (
      <RetryLine className={css.social} onRetry={mine.retrySocial}>
        {socialError}
      </RetryLine>
    )
  return (
    <div className={css.social}>
      <StatCell label={text('获赞', 'Likes')} count={stats?.likes} />
      <StatCell label={text('关注', 'Following')} count={stats?.following} onTap={onFollows} />
      <StatCell label={text('粉丝', 'Followers')} count={stats?.followers} />
      <EditProfileButton />
    </div>
  )
})

function StatCell({ label, count, onTap }: { label: string; count?: number; onTap?: () => unknown }) {
  const Cell = onTap ? 'button' : 'div'
  return (
    <Cell className={css.cell} onClick={onTap}>
      {count === undefined ? <i /> : <b>{formatMineCount(count)}</b>}
      <span>{label}</span>
    </Cell>
  )
}

const EditProfileButton = observer(function EditProfileButton() {
  return (
    <button className={css.edit} onClick={openProfileEdit}>
      <span>{text('编辑资料', 'Edit profile')}</span>
    </button>
  )
})

const gear = (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d="M10 2.5h4l.6 2.8 1.9 1.1 2.7-.9 2 3.5-2.1 1.9v2.2l2.1 1.9-2 3.5-2.7-.9-1.9 1.1-.6 2.8h-4l-.6-2.8-1.9-1.1-2.7.9-2-3.5 2.1-1.9v-2.2L2.8 9l2-3.5 2.7.9 1.9-1.1Z" />
    <circle cx="12" cy="12" r="3" />
  </svg>
)

const bell = (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d="M5.5 10a6.5 6.5 0 0 1 13 0v4.5l2 3.5h-17l2-3.5ZM10 21.2h4M12 2v1.5" />
  </svg>
)
