import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { formatVrLikeCount } from './like-count.ts'
import css from './vr-player.module.css'
import type { VrVisit } from './vr-visit.ts'

const signs = {
  like: 'M12 20.5C6 16.5 3 13 3 9a4.7 4.7 0 0 1 9-1.9A4.7 4.7 0 0 1 21 9c0 4-3 7.5-9 11.5Z',
  comment: 'M6 4.5h12a3 3 0 0 1 3 3V14a3 3 0 0 1-3 3h-6.5L7 20.5V17H6a3 3 0 0 1-3-3V7.5a3 3 0 0 1 3-3Z',
  favorite: 'm12 3.2 2.7 5.7 6.2.8-4.5 4.3 1.1 6.2-5.5-3-5.5 3L7.6 14 3.1 9.7l6.2-.8Z',
  share: 'M13.5 4.5 21 11.5l-7.5 7v-4C9 14.3 5.8 15.8 3 19.5 3.7 13 7 9.2 13.5 8.5Z',
}

interface Props {
  visit: VrVisit
  onComment(): unknown
  onShare(): unknown
}

export const VrInteractionRail = observer(function VrInteractionRail({ visit, onComment, onShare }: Props) {
  const { isLiked, likeCount, isFavorited } = visit.interaction
  return (
    <div className={css.rail}>
      <div className={css.like}>
        <RailButton
          sign="like"
          label={isLiked ? text('取消点赞', 'Unlike') : text('点赞', 'Like')}
          fill={isLiked && '#ff4d6a'}
          onTap={() => visit.toggleLike()}
        />
        <span data-testid="vr-like-count">{formatVrLikeCount(likeCount)}</span>
      </div>
      <RailButton sign="comment" label={text('评论', 'Comment')} onTap={onComment} />
      <RailButton
        sign="favorite"
        label={isFavorited ? text('取消收藏', 'Unsave') : text('收藏', 'Save')}
        fill={isFavorited && '#ffc53d'}
        onTap={() => visit.toggleFavorite()}
      />
      <RailButton sign="share" label={text('分享', 'Share')} onTap={onShare} />
    </div>
  )
})

function RailButton(props: {
  sign: keyof typeof signs
  label: string
  fill?: string | false
  onTap(): unknown
}) {
  const { sign, label, fill, onTap } = props
  return (
    <button aria-label={label} data-testid={`vr-${sign}`} onClick={() => onTap()}>
      <svg viewBox="0 0 24 24" fill={fill || 'none'} stroke={fill || '#fff'} aria-hidden="true">
        <path d={signs[sign]} />
      </svg>
    </button>
  )
}
