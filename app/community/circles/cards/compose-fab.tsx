import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { QvDraggableFab } from '../../../ui/draggable-fab/draggable-fab.tsx'
import { postTypes } from '../../posts/circle-post.ts'
import { openComposer } from '../../posts/open-post.ts'
import { CircleIcon } from './circle-icon.tsx'
import css from './compose-fab.module.css'

/** Floats over a feed and leads to the composer; without a circle, the user chooses one there. */
export const InterestComposeFab = observer(function InterestComposeFab(props: {
  circleId?: string
  bottomMargin?: number
}) {
  const { circleId, bottomMargin = 14 } = props
  const bottom = `calc(var(--bar-room, 0px) + env(safe-area-inset-bottom) + ${bottomMargin} * var(--px))`
  async function compose() {
    if (await LoginGuard.ensureLoggedIn()) await openComposer({ atype: postTypes.circle, circleId })
  }
  return (
    <QvDraggableFab bottomMargin={bottom} onTap={compose}>
      <span className={css.face}>
        <CircleIcon name="plus_blue" size={18} />
        {text('发动态', 'Post')}
      </span>
    </QvDraggableFab>
  )
})
