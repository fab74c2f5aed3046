import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { InterestMediaImage } from '../../posts/card/post-pictures.tsx'
import { circleMemberLabel } from '../../trade-copy.ts'
import { isManaged, type InterestCircle } from '../interest-circle.ts'
import { showManagement } from '../detail/circle-dialogs.tsx'
import { Memberships } from '../memberships.ts'
import css from './circle-cards.module.css'
import { CircleIcon } from './circle-icon.tsx'

interface Props {
  circle: InterestCircle
  onOpen: (circle: InterestCircle) => unknown
}

/** A joined circle in the strip of the circles' channel. */
export const MyCircleCard = ({ circle, onOpen }: Props) => (
  <button className={css.card} onClick={() => onOpen(circle)}>
    <InterestMediaImage path={circle.coverUrl} className={css.cover} />
    <span className={css.words}>
      <Name circle={circle} />
      <Members circle={circle} />
    </span>
  </button>
)

/** A circle that may be joined, or left, without opening it. */
export const DiscoverCircleCard = observer(function DiscoverCircleCard({ circle, onOpen }: Props) {
  const busy = Memberships.isBusy(circle)
  const label = membershipLabel(circle)
  return (
    <article className={css.card}>
      <button className={css.open} onClick={() => onOpen(circle)}>
        <InterestMediaImage path={circle.coverUrl} className={css.cover} />
        <span className={css.words}>
          <Name circle={circle} />
          <span className={css.intro}>
            <TranslatedText text={circle.intro} />
          </span>
        </span>
      </button>
      <div className={css.foot}>
        <Members circle={circle} />
        <button
          className={css.join}
          aria-label={label}
          aria-busy={busy}
          onClick={() => (isManaged(circle) ? showManagement() : Memberships.toggle(circle))}
        >
          <span className={css.pill}>{busy ? <ProgressRing size={12} stroke={1.5} /> : label}</span>
        </button>
      </div>
    </article>
  )
})

export function membershipLabel(circle: InterestCircle) {
  if (isManaged(circle)) return text('管理圈子', 'Manage')
  return circle.joined ? text('已加入', 'Joined') : text('+ 加入', 'Join')
}

/** One of the user's circles, with their role in it. */
export function InterestMineCircleCard({ circle, onOpen, onManage }: Props & { onManage: () => unknown }) {
  const latest = circle.latestPostTitle?.trim()
  return (
    <article className={css.mine}>
      <button className={css.open} onClick={() => onOpen(circle)}>
        <InterestMediaImage path={circle.coverUrl} className={css.cover} />
        <span className={css.words}>
          <Name circle={circle} />
          <Members circle={circle} />
          <span className={css.latest}>{latest ? `最新：${latest}` : '暂无新动态'}</span>
        </span>
      </button>
      {isManaged(circle) ? (
        <button className={css.role} aria-label={text('管理圈子', 'Manage')} onClick={onManage}>
          <span className={css.manager}>
            <CircleIcon name="crown_white" size={13} />
            {circle.createdByMe ? '圈主' : '管理员'}
          </span>
        </button>
      ) : (
        <span className={css.role}>
          <span className={css.badge}>已加入</span>
        </span>
      )}
    </article>
  )
}

const Name = ({ circle }: Pick<Props, 'circle'>) => (
  <span className={css.name}>
    <TranslatedText text={circle.name} />
  </span>
)

const Members = observer(function Members({ circle }: Pick<Props, 'circle'>) {
  return (
    <span className={css.members}>
      <CircleIcon name="members" size={12} />
      <span>{circleMemberLabel(circle.memberCount)}</span>
    </span>
  )
})
