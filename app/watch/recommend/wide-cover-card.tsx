import { observer } from 'mobx-react-lite'
import { useState, type Ref } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { fractionOf } from '../../core/formats/clock.ts'
import { LiveStreamPlayer } from '../../media/live/live-stream-player.tsx'
import type { LiveStreamPlayerSession } from '../../media/live/live-stream-session.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { FourKLiveBadge } from '../four-k/four-k-cards.tsx'
import { formatFourKDuration } from '../four-k/four-k-item.ts'
import { SlowLiveLiveBadge } from '../slow/slow-live-badge.tsx'
import { RecommendEqualizerBars } from './equalizer-bars.tsx'
import css from './wide-cover-card.module.css'

type RecommendWideCoverKind = 'featured' | 'slowLive' | 'replay'

interface Props {
  ref?: Ref<HTMLDivElement>
  kind: RecommendWideCoverKind
  coverUrl: string
  title: string
  /** Says what a tap does. */
  ctaLabel: string
  previewUrl?: string
  /** Of a replay, in milliseconds. */
  duration?: number
  qualityLabel?: string
  subtitle?: string
  watchingLabel?: string
  isLive?: boolean
  onTap: () => void
  session: LiveStreamPlayerSession
  /** The card never decides by itself to play: these are the coordinator's. */
  active?: boolean
  ended?: boolean
  failed?: boolean
  onEnded?: () => void
  onReplay?: () => void
  onFailed?: () => void
}

/** A wide cover that gives way to a muted preview while it is the chosen one. */
export const RecommendWideCoverCard = observer(function RecommendWideCoverCard(props: Props) {
  const { kind, coverUrl, previewUrl, session, active, ended, failed } = props
  const isReplay = kind === 'replay'
  const url = active && !ended && !failed ? previewUrl || undefined : undefined
  /** The address whose picture shows. */
  const [showing, setShowing] = useState<string>()
  if (showing && showing !== url) setShowing(undefined)
  const playing = url !== undefined && showing === url
  return (
    <div ref={props.ref} className={css.card} data-kind={kind} data-playing={playing || undefined}>
      <div className={css.cover}>
        <LiveCover address={coverUrl} />
      </div>
      {url && (
        <div key={url} className={css.player}>
          <LiveStreamPlayer
            url={url}
            coverUrl={coverUrl}
            session={session}
            isReplay={isReplay}
            muted
            fit="cover"
            onFirstFrame={() => setShowing(url)}
            onCompleted={isReplay ? props.onEnded : undefined}
            onFailure={props.onFailed}
          />
        </div>
      )}
      <RecommendFeedPlayOverlay {...props} playing={playing} />
    </div>
  )
})

const RecommendFeedPlayOverlay = observer(function RecommendFeedPlayOverlay(
  props: Props & { playing: boolean },
) {
  const { kind, title, ctaLabel, duration, session, playing, ended, failed } = props
  const buffering = playing && session.engine.state.buffering
  return (
    <>
      <button className={css.open} onClick={props.onTap}>
        {playing || ended || failed ? (
          <span className={css.unseen}>
            <TranslatedText text={title} />
          </span>
        ) : (
          <IdleCover {...props} />
        )}
        {playing && (
          <span className={css.action}>
            {buffering && (
              <span className={css.spinner}>
                <ProgressRing size={18} />
              </span>
            )}
            <RecommendEqualizerBars animating={!buffering && session.engine.state.playing} />
            <span>{ctaLabel}</span>
          </span>
        )}
        {props.isLive && (
          <span className={css.badge}>
            {kind === 'slowLive' ? <SlowLiveLiveBadge /> : <FourKLiveBadge />}
          </span>
        )}
        {failed && (
          <span className={css.failure}>
            {text('预览加载失败，点击进入播放页', "Couldn't load the preview. Tap to open.")}
          </span>
        )}
        {props.previewUrl === undefined && !ended && (
          <span className={css.note}>{text('预览资源未配置', 'No preview available')}</span>
        )}
        {playing && duration !== undefined && (
          <span className={css.duration}>{formatFourKDuration(duration)}</span>
        )}
      </button>
      {ended && (
        <button className={css.action} onClick={props.onReplay}>
          <RecommendEqualizerBars animating={false} />
          <span>{text('点击重播', 'Tap to replay')}</span>
        </button>
      )}
      {kind === 'replay' && (playing || ended) && <Progress session={session} ended={ended} />}
    </>
  )
})

function IdleCover({ title, subtitle, qualityLabel, watchingLabel, ctaLabel }: Props) {
  const source = subtitle?.trim()
  return (
    <span className={css.idle}>
      {qualityLabel && <span className={css.quality}>{qualityLabel}</span>}
      <span className={css.title}>
        <TranslatedText text={title} />
      </span>
      <span className={css.line}>
        <span>{source ? <TranslatedText text={source} /> : watchingLabel || ctaLabel}</span>
        {source && watchingLabel && ` · ${watchingLabel}`}
      </span>
    </span>
  )
}

/** A view of its own: nothing else is drawn again as the replay runs. */
const Progress = observer(function Progress({ session, ended }: Pick<Props, 'session' | 'ended'>) {
  const { state } = session.engine
  return (
    <span className={css.progress}>
      <i style={{ scale: `${ended ? 1 : fractionOf(state.position, state.duration)} 1` }} />
    </span>
  )
})
