import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { MineAccount, MineGender } from '../../account/mine-account.ts'
import { text } from '../../core/language.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { MineAvatar } from '../mine-avatar.tsx'
import css from './profile-cards.module.css'

export const genderLabel = (gender: MineGender) =>
  ({ male: text('男', 'Male'), female: text('女', 'Female'), hidden: text('不展示', 'Hidden') })[gender]

export const profileWords = () => ({
  nickname: text('昵称', 'Name'),
  gender: text('性别', 'Gender'),
  email: text('邮箱', 'Email'),
  location: text('所在地', 'Location'),
  bio: text('个人简介', 'Bio'),
  bioHint: text('介绍一下自己，让大家更了解你', 'Tell people a little about yourself'),
  notSet: text('未设置', 'Not set'),
})

const chevron = <img className={css.chevron} src="/assets/mine/profile/icon_chevron.png" alt="" />

export const AvatarCard = observer(function AvatarCard(props: { avatar?: string; onTap: () => unknown }) {
  return (
    <div className={css.card}>
      <button className={css.photo} onClick={() => void props.onTap()}>
        <span>{text('头像', 'Photo')}</span>
        <MineAvatar source={props.avatar} size={64} />
        {chevron}
      </button>
    </div>
  )
})

export const ValueRow = observer(function ValueRow(props: {
  label: string
  value?: string
  onTap: () => unknown
}) {
  const { label, value, onTap } = props
  return (
    <button className={css.row} onClick={() => void onTap()}>
      <span>{label}</span>
      <span className={value ? css.value : css.unset}>{value || profileWords().notSet}</span>
      {chevron}
    </button>
  )
})

/** The scrolling column of a profile's cards. */
export const ProfileColumn = ({ children }: { children: ReactNode }) => (
  <div className={css.column} onTouchMove={Keyboard.hideOnDrag}>
    {children}
  </div>
)

/** The profile to be read: every card leads to the editor. */
export const ProfileBody = observer(function ProfileBody(props: {
  account?: MineAccount
  onEdit: () => unknown
}) {
  const { account, onEdit } = props
  const words = profileWords()
  const bio = account?.bio.trim()
  return (
    <ProfileColumn>
      <AvatarCard avatar={account?.avatar} onTap={onEdit} />
      <div className={css.card}>
        <ValueRow label={words.nickname} value={account?.nickname} onTap={onEdit} />
        <ValueRow
          label={words.gender}
          value={account?.gender && genderLabel(account.gender)}
          onTap={onEdit}
        />
        <ValueRow label={words.email} value={account?.email} onTap={onEdit} />
        <ValueRow label={words.location} value={account?.location} onTap={onEdit} />
      </div>
      <button className={css.bio} onClick={() => void onEdit()}>
        <span>{words.bio}</span>
        <span className={bio ? css.told : css.untold}>{bio || words.bioHint}</span>
      </button>
    </ProfileColumn>
  )
})
