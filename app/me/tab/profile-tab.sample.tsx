import { accountFrom } from '../../account/mine-account.ts'
import { ProfileHeader } from './profile-header.tsx'
import { PointsCard, SelvoraCard } from './status-cards.tsx'

const nothing = async () => {}
const taps = { onTap: nothing, onRetry: nothing }
const offline = '网络异常，请稍后重试'
const member = {
  loggedIn: true,
  account: accountFrom({ nick: '每天清晨都要去海边看日出的那个人就是我', umobileNo: '13800138000' }),
  accountError: undefined,
  socialStats: { likes: 123_456, following: 28, followers: 1024 },
  socialError: undefined,
  retryAccount: nothing,
  retrySocial: nothing,
}

export const Headers = () => (
  <div style={{ display: 'grid', gridTemplateColumns: '100%', gap: 40, paddingBottom: 82 }}>
    <ProfileHeader mine={member} showsStats onFollows={nothing} />
    <ProfileHeader
      mine={{ ...member, account: undefined, socialStats: undefined }}
      showsStats
      onFollows={nothing}
    />
    <ProfileHeader
      mine={{ ...member, accountError: offline, socialError: offline }}
      showsStats
      onFollows={nothing}
    />
    <ProfileHeader mine={member} showsStats={false} onFollows={nothing} />
  </div>
)

export const StatusCards = () => (
  <div style={{ display: 'grid', gap: 12, padding: '0 12px' }}>
    <SelvoraCard {...taps} />
    <SelvoraCard {...taps} overview={{ state: 'pending', subtitle: '申请审核中', actionLabel: '补充资料' }} />
    <SelvoraCard
      {...taps}
      overview={{ state: 'approved', subtitle: '机构与达人账号管理', actionLabel: '进入管理' }}
    />
    <PointsCard {...taps} />
    <PointsCard
      {...taps}
      overview={{ loggedIn: true, available: 1_234_567, caption: '可用积分', actionLabel: '积分明细' }}
    />
    <PointsCard {...taps} error={offline} />
  </div>
)
