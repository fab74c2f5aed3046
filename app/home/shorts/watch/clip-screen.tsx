import { observer } from 'mobx-react-lite'
import { useDeferredValue, type CSSProperties } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvSize } from '../../../core/screen/size.ts'
import { PlayerIcon } from '../../../media/controls/player-icon.tsx'
import { SeekBar } from '../../../media/controls/seek-bar.tsx'
import { AppVideoView } from '../../../media/engine/video-view.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import type { HomeVideoClip } from '../home-video-clip.ts'
import { ClipInfo } from './clip-info.tsx'
import css from './clip-screen.module.css'
import { isWide } from './landscape.ts'
import { Rail } from './rail.tsx'
import type { WatchController } from './watch-controller.ts'
import type { WatchSlot } from './watch-slot.ts'

interface Props {
  clip: HomeVideoClip
  watch: WatchController
}

/** One clip with all that lies over it. */
export const ClipScreen = observer(function ClipScreen(props: Props & { onLandscape: () => void }) {
  const { clip, watch, onLandscape } = props
  const { feed, players, landscape, engagement } = watch
  const slot = players.slots.get(clip.id)
  const missing = !clip.playUrl && !feed.completing.has(clip.id)
  const notice = missing || slot?.noticeVisible
  // The film comes first: what lies over it would hold up the page's first frame.
  const isDressed = useDeferredValue(true, useLayer().arrived)
  return (
    <article className={css.screen} aria-label={clip.title} data-landscape={landscape.active}>
      {slot && <AppVideoView engine={slot.engine} fit="contain" />}
      {!slot?.pictureShown && !notice && <Cover clip={clip} />}
      <PlayArea clip={clip} watch={watch} />
      {isDressed && !landscape.active && (
        <>
          <ClipInfo
            clip={clip}
            expanded={watch.expandedId === clip.id}
            onToggle={() => watch.toggleTitle(clip.id)}
          />
          {slot?.pictureShown && !notice && <LandscapeButton slot={slot} onTap={onLandscape} />}
          <Rail clip={clip} engagement={engagement} />
          <button className={css.entry} onClick={() => void engagement.comment(clip)}>
            <i className={css.glyph} />
            {text('说点什么……', 'Say something…')}
          </button>
        </>
      )}
      <Progress clip={clip} watch={watch} />
      {notice && (
        <div className={css.notice} role="alert">
          {missing
            ? text('暂无可播放视频', 'No video to play')
            : text('视频加载失败，请重试', "Couldn't load this video. Try again.")}
          <button onClick={() => players.retry()}>{text('重试', 'Retry')}</button>
        </div>
      )}
    </article>
  )
})

/** Until the film shows. A clip that was opened by its id has no cover yet. */
const Cover = ({ clip }: { clip: HomeVideoClip }) =>
  clip.cover ? (
    <Picture className={css.cover} source={clip.cover} />
  ) : (
    <div className={css.notice} role="status" aria-label={text('正在加载', 'Loading')}>
      <ProgressRing size={32} stroke={3} />
    </div>
  )

/** The whole screen pauses and plays. */
const PlayArea = observer(function PlayArea({ clip, watch: { players } }: Props) {
  const slot = players.slots.get(clip.id)
  const ready = slot?.pictureShown && !slot.failed
  const paused = ready && slot === players.current && players.mayPlay && !slot.engine.state.playing
  return (
    <button
      className={css.area}
      aria-label={paused ? text('播放', 'Play') : text('暂停', 'Pause')}
      aria-disabled={!ready}
      onClick={() => players.togglePlay()}
    >
      {paused && (
        <span className={css.mark}>
          <PlayerIcon name="play" size={42} />
        </span>
      )}
    </button>
  )
})

const Progress = observer(function Progress({ clip, watch: { players } }: Props) {
  const slot = players.slots.get(clip.id)
  const { position = 0, duration = 0 } = slot?.engine.state ?? {}
  return (
    <SeekBar
      className={css.bar}
      position={position}
      duration={duration}
      disabled={!slot?.pictureShown || slot.failed}
      onDrag={() => players.beginScrub()}
      onSeek={(target) => players.seek(target)}
    />
  )
})

/** The least black below a wide film in which the button has room. */
const leastBand = 48

const LandscapeButton = observer(function LandscapeButton({
  slot,
  onTap,
}: {
  slot: WatchSlot
  onTap: () => void
}) {
  const { width, height } = slot.engine.state
  if (!isWide({ width, height })) return null
  const filmHeight = (QvSize.width * height!) / width!
  if ((QvSize.height - filmHeight) / 2 < leastBand) return null
  return (
    <button className={css.turn} style={{ '--film': `${filmHeight}px` } as CSSProperties} onClick={onTap}>
      <PlayerIcon name="fullscreen" size={16} />
      {text('全屏观看', 'Full screen')}
    </button>
  )
})
