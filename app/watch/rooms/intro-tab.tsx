/*
 * Shows a room's title, audience figures, air time and intro. Title and intro go through
 * TranslatedText, the fixed words through text.
 */
import { observer } from 'mobx-react-lite'
import { watchAudienceFigure, formatLiveSchedule } from '../../content/live-program.ts'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import css from './intro-tab.module.css'
import type { LiveRoomDetail } from './room-detail.ts'

export const LiveRoomIntroTab = observer(function LiveRoomIntroTab({ detail }: { detail: LiveRoomDetail }) {
  // Read inside the observer, so that a change of the observable fields used here draws the tab
  // again.
  const { program, stats, intro } = detail
  const [watchers, online] = [watchAudienceFigure(stats.watcherCount), watchAudienceFigure(stats.onlineCount)]
  // A schedule that comes back empty leaves out its whole paragraph.
  const schedule = formatLiveSchedule(program.startsAt, program.endsAt)
  return (
    <div className={css.tab}>
      <h2 className={css.title}>
        <TranslatedText text={program.title} />
      </h2>
      <p className={css.fact}>
        {text(`${watchers} 累计观看 · ${online} 在线`, `${watchers} views · ${online} online`)}
      </p>
      {schedule && <p className={css.fact}>{text('直播时间 ', 'On air ') + schedule}</p>}
      <p className={css.intro}>
        <TranslatedText text={intro} />
      </p>
    </div>
  )
})
