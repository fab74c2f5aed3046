import { BluePage } from '../../ui/page/blue-page.tsx'
import { Chevron } from '../section-title.tsx'
import css from './activity-list-page.module.css'
import { interactionActivities, openActivity } from './interaction-activities.ts'

/** The plaza's activities as a plain list. */
export const InteractionActivityListPage = () => (
  <BluePage title="互动活动">
    <div className={css.list}>
      {interactionActivities.map((activity) => (
        <button key={activity.key} onClick={() => openActivity(activity)}>
          <span>
            <b>{activity.title}</b>
            {activity.subtitle}
          </span>
          <Chevron size={24} />
        </button>
      ))}
    </div>
  </BluePage>
)
