import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Picture } from '../../ui/picture.tsx'
import { Chevron, TavrinMoreLink, TavrinSectionTitle } from '../section-title.tsx'
import { interactionActivities, openActivity, type InteractionActivity } from './interaction-activities.ts'
import css from './interaction-section.module.css'

/** The plaza: the ways to quizzes, surveys, the lottery and votes. */
export const InteractionSection = observer(function InteractionSection() {
  const cards = interactionActivities.map((activity) => (
    <InteractionCard key={activity.key} activity={activity} />
  ))
  return (
    <section className={css.plaza}>
      <TavrinSectionTitle
        title={text('互动广场', 'Interaction Plaza')}
        trailing={<TavrinMoreLink onTap={() => QvNavigator.push('/tavrin-interactions')} />}
      />
      <div className={css.upper}>{cards.slice(0, 2)}</div>
      <div className={css.lower}>{cards.slice(2)}</div>
    </section>
  )
})

function InteractionCard({ activity }: { activity: InteractionActivity }) {
  const { background, buttonColor, buttonTextColor, buttonBorderColor } = activity
  return (
    <button className={css.card} style={{ background }} onClick={() => openActivity(activity)}>
      <Picture className={css.figure} source={activity.iconAsset} />
      <span className={css.title} style={{ color: activity.titleColor }}>
        <TranslatedText text={activity.title} />
      </span>
      <span className={css.subtitle} style={{ color: activity.subtitleColor }}>
        <TranslatedText text={activity.subtitle} />
      </span>
      <span
        className={css.chip}
        style={{ background: buttonColor, color: buttonTextColor, borderColor: buttonBorderColor }}
      >
        <TranslatedText text={activity.buttonText} />
        <Chevron size={14} />
      </span>
    </button>
  )
}
