import type { CSSProperties } from 'react'
import { fieldText } from '../../../core/server/fields.ts'
import { Picture } from '../../../ui/picture.tsx'
import type { SelvoraHaoAccount } from '../store/records.ts'
import css from './avatar.module.css'

export const creatorArt = '/assets/home/selvora_hao'

interface Props {
  account: Pick<SelvoraHaoAccount, 'avatar' | 'isVerified'>
  /** A design length; the framed form has a size of its own. */
  size?: number
  framed?: boolean
  backgroundColor?: string
}

/** An account's round picture, with a badge if it is verified. */
export function SelvoraHaoAvatar({ account, size = 44, framed = false, backgroundColor }: Props) {
  const style = { '--size': size, backgroundColor } as CSSProperties
  return (
    <span className={framed ? css.framed : css.plain} style={style}>
      <Face className={css.face} source={fieldText(account.avatar)} />
      {account.isVerified && <img className={css.badge} src={`${creatorArt}/badge_verified.png`} alt="" />}
    </span>
  )
}

/** The default avatar stands in for a picture that is missing or doesn't load. */
export const Face = ({ source, className }: { source: string; className?: string }) => (
  <Picture
    className={className}
    source={source}
    loading="lazy"
    instead={<img className={className} src="/assets/mine/avatar_default.png" alt="" />}
  />
)
