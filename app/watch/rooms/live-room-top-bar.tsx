/*
 * Draws the bar at the top of a live room, with the way back, the host and title, and the follow
 * and "more" buttons. It keeps no state: back and more are handed to the page, while a tap on
 * follow goes straight to the repository, and the new state is read back from the host.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import css from './live-room-top-bar.module.css'
import { LiveRoomRepository } from './live-room-repository.ts'
import type { LiveRoomDetail } from './room-detail.ts'
import { LiveRoomAvatar, LiveRoomSvgIcon } from './room-icons.tsx'

/**
 * The page decides on showFollow and leaves the button out for subject rooms.
 */
interface Props {
  detail: LiveRoomDetail
  showFollow: boolean
  onBack(): void
  onMore(): void
}

export const LiveRoomTopBar = observer(function LiveRoomTopBar(props: Props) {
  const { detail, showFollow, onBack, onMore } = props
  // Take host out of detail, but not followed out of host: it is a getter that looks up the
  // present state whenever it is read.
  const { host, program } = detail
  return (
    <header className={css.bar}>
      <button className={css.tap} aria-label={text('返回', 'Back')} onClick={onBack}>
        <LiveRoomSvgIcon asset="back_white" size={22} />
      </button>
      <LiveRoomAvatar url={host.avatarUrl} radius={16} />
      <div className={css.words}>
        <div className={css.host}>
          <b>
            <TranslatedText text={host.name} />
          </b>
          {host.verified && (
            <LiveRoomSvgIcon asset="verified_blue" size={14} semanticLabel={text('已认证', 'Verified')} />
          )}
        </div>
        <h1>
          <TranslatedText text={program.title} />
        </h1>
      </div>
      {showFollow && (
        <button
          className={css.follow}
          aria-pressed={host.followed}
          onClick={() => LiveRoomRepository.toggleFollow(host.id)}
        >
          <span className={css.pill}>
            <FollowLabel followed={host.followed} />
          </span>
        </button>
      )}
      <button className={css.tap} aria-label={text('更多', 'More')} onClick={onMore}>
        <LiveRoomSvgIcon asset="more_white" size={22} />
      </button>
    </header>
  )
})

/**
 * The plus sign stands only beside the invitation to follow. The button around this label carries
 * the same state in aria-pressed.
 */
const FollowLabel = observer(function FollowLabel({ followed }: { followed: boolean }) {
  if (followed) return text('已关注', 'Following')
  return (
    <>
      <LiveRoomSvgIcon asset="plus_white" size={12} />
      {text('关注', 'Follow')}
    </>
  )
})
