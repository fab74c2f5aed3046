import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { Picture } from '../../../ui/picture.tsx'
import { formatHomeVideoCount, type HomeVideoClip } from '../home-video-clip.ts'
import css from './rail.module.css'
import { HomeVideoActions } from './video-actions.ts'
import type { WatchEngagement } from './watch-engagement.ts'
import { WatchIcon, type WatchIconName } from './watch-icon.tsx'

interface Props {
  clip: HomeVideoClip
  engagement: WatchEngagement
}

/** What can be done with a clip, down its right edge. */
export const Rail = observer(function Rail({ clip, engagement }: Props) {
  const social = HomeVideoActions.of(clip)
  return (
    <div className={css.rail}>
      <button
        className={css.follow}
        aria-label={text('关注', 'Follow')}
        onClick={() => void engagement.follow(clip)}
      >
        <span className={css.avatar}>
          <Picture source={clip.avatar.trim() || (AppRuntimeConfig.get('live_anchor_avatar') ?? '')} />
        </span>
      </button>
      <Action
        icon="like"
        name={text('点赞', 'Like')}
        count={social.likeCount}
        on={social.liked}
        onTap={() => HomeVideoActions.toggleLike(clip)}
      />
      <Action
        icon="comment"
        name={text('评论', 'Comments')}
        count={social.commentCount}
        onTap={() => engagement.comment(clip)}
      />
      <Action
        icon="favorite"
        name={text('收藏', 'Favourite')}
        count={social.favoriteCount}
        on={social.favorited}
        onTap={() => HomeVideoActions.toggleFavorite(clip)}
      />
      <Action icon="share" name={text('分享', 'Share')} onTap={() => engagement.share(clip)} />
    </div>
  )
})

interface ActionProps {
  icon: WatchIconName
  name: string
  /** Shows in place of the name. */
  count?: number
  on?: boolean
  onTap: () => unknown
}

const press = [
  { scale: 1, easing: 'ease-out' },
  { scale: 0.82, offset: 110 / 290, easing: 'ease-in' },
  { scale: 1 },
]

const Action = ({ icon, name, count, on, onTap }: ActionProps) => (
  <button
    className={css.action}
    data-icon={icon}
    aria-label={count === undefined ? name : `${name} ${formatHomeVideoCount(count)}`}
    aria-pressed={on}
    onClick={({ currentTarget }) => {
      currentTarget.firstElementChild!.animate(press, 290)
      onTap()
    }}
  >
    <WatchIcon name={icon} />
    {count === undefined ? name : formatHomeVideoCount(count)}
  </button>
)
