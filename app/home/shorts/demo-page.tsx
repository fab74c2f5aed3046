/*
 * Looks up a built-in clip by the id in the page's arguments and shows its cover, title and
 * details, without a player. The same note appears in both cases: below a clip that was found, or
 * alone on the page.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { fieldText } from '../../core/server/fields.ts'
import { Page } from '../../ui/page/page.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { videoById } from '../sample/sample-clips.ts'
import css from './demo-page.module.css'

/** One of the built-in clips as a still card. */
export const HomeVideoDemoPage = observer(function HomeVideoDemoPage() {
  // An id that matches no clip is no error: the lookup's empty result picks the branch with just
  // the note.
  const clip = videoById(fieldText(useArguments<{ id: string }>().id))
  const note = text('本地演示，暂无可播放视频', 'A local demo. No video to play')
  return (
    <Page title={text('视频', 'Video')}>
      {clip ? (
        <div className={css.card}>
          <div style={{ aspectRatio: clip.coverRatio }}>
            <QvThumb source={clip.cover} radius={8} />
          </div>
          <h2 className={css.title}>{clip.title}</h2>
          <p className={css.meta}>{[clip.source, clip.timeText, clip.durationText].join('  ')}</p>
          <p className={css.note}>{note}</p>
        </div>
      ) : (
        <p className={css.alone}>{note}</p>
      )}
    </Page>
  )
})
