/*
 * Draws an account as two buttons side by side, one that opens it and one for following. Only the
 * follow button observes the account, so a follow redraws the button and not the whole row.
 */
import { observer } from 'mobx-react-lite'
import type { CSSProperties } from 'react'
import { text } from '../../../core/language.ts'
import { fieldText } from '../../../core/server/fields.ts'
import type { SelvoraHaoAccount } from '../store/records.ts'
import css from './account-tile.module.css'
import { SelvoraHaoAvatar } from './avatar.tsx'

interface Props {
  account: SelvoraHaoAccount
  onTap: () => unknown
  /** Without it the button only tells the state. */
  onFollow?: () => unknown
  showIntro?: boolean
  insets?: CSSProperties['padding']
  nameStyle?: CSSProperties
}

/** An account in a list, with its follow button. */
export function SelvoraHaoAccountTile({ account, onTap, onFollow, showIntro, insets, nameStyle }: Props) {
  // Cleaned first, so that a text such as 'null' leaves no empty line; '无', which means none, is
  // hidden as well.
  const intro = fieldText(account.description)
  return (
    <div className={css.tile} style={{ padding: insets }}>
      <button className={css.account} onClick={() => void onTap()}>
        <SelvoraHaoAvatar account={account} />
        <span className={css.words}>
          <b style={nameStyle}>{account.name}</b>
          {showIntro && intro && intro !== '无' && <small>{intro}</small>}
        </span>
      </button>
      <SelvoraHaoFollowButton account={account} onTap={onFollow} />
    </div>
  )
}

const SelvoraHaoFollowButton = observer(function SelvoraHaoFollowButton(props: {
  account: SelvoraHaoAccount
  onTap?: () => unknown
}) {
  // Read inside the observer on purpose: a flag read in the tile and passed down would not redraw
  // the button when it changes.
  const { isFollowed } = props.account
  return (
    <button className={isFollowed ? css.followed : css.follow} onClick={() => void props.onTap?.()}>
      {isFollowed ? text('已关注', 'Following') : text('＋关注', '+ Follow')}
    </button>
  )
})
