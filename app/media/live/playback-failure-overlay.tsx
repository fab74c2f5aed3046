import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import css from './playback-failure-overlay.module.css'
import type { LivePlaybackFailure, LivePlaybackFailureKind } from './playback-status.ts'

interface Props {
  failure: LivePlaybackFailure
  coverUrl: string
  onRetry(): void
}

const messages: Record<LivePlaybackFailureKind, [string, string]> = {
  offline: ['网络不可用，请检查网络', 'No connection. Check your network'],
  firstFrameTimeout: ['加载超时，请重试', 'Loading took too long. Try again'],
  media: ['当前视频暂时无法播放', "This video can't be played right now"],
}

/** Covers a player that has failed: the dimmed cover, what happened, and a way to try again. */
export const PlaybackFailureOverlay = observer(function PlaybackFailureOverlay(props: Props) {
  const { failure, coverUrl, onRetry } = props
  return (
    <div className={css.overlay}>
      {/* The mark of a missing cover would show through the words. */}
      <QvThumb source={coverUrl} placeholderColor="#1d2129" markSize={0} />
      <div className={css.veil} role="alert">
        {text(...messages[failure.kind])}
        <button className={css.retry} onClick={() => onRetry()}>
          {text('重新播放', 'Play again')}
        </button>
      </div>
    </div>
  )
})
