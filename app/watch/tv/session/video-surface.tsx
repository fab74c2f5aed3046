import { observer } from 'mobx-react-lite'
import { useState, type ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { AppVideoView } from '../../../media/engine/video-view.tsx'
import type { TvPlayer } from './tv-player.ts'
import css from './video-surface.module.css'

/** The television's picture with all that may stand in its place. `children`, the controls, come with the first frame. */
export const TvVideoSurface = observer(function TvVideoSurface(props: {
  player: TvPlayer
  children?: ReactNode
}) {
  const { player, children } = props
  const { phase } = player
  if (player.forbidden) return <CopyrightPicture />
  return (
    <div className={css.surface}>
      <AppVideoView engine={player.engine} fit="contain" />
      <OpeningOverlay opening={phase === 'opening'} />
      {phase === 'buffering' && <TvPlayerLoadingMark className={css.buffering} />}
      {player.firstFrameReady && children}
      {phase === 'error' && (
        <TvPlayerBackdrop>
          <FailurePanel title={text('直播加载失败', "Couldn't play")} detail={player.errorText}>
            <button onClick={() => player.retry()}>{text('重试', 'Retry')}</button>
          </FailurePanel>
        </TvPlayerBackdrop>
      )}
    </div>
  )
})

/** Covers the video until its first frame, then fades away. */
function OpeningOverlay({ opening }: { opening: boolean }) {
  const [held, setHeld] = useState(opening)
  if (opening && !held) setHeld(true)
  if (!held) return null
  return (
    <div className={opening ? css.opening : css.fading} onAnimationEnd={() => setHeld(false)}>
      <TvPlayerBackdrop>
        <TvPlayerLoadingMark />
      </TvPlayerBackdrop>
    </div>
  )
}

const TvPlayerLoadingMark = observer(function TvPlayerLoadingMark({
  className = '',
}: {
  className?: string
}) {
  return (
    <div className={`${css.mark} ${className}`} role="status">
      <img src="/assets/images/loading/channel_loading.gif" width={56} height={56} alt="" />
      <span>{text('画面加载中，请耐心等候片刻～', 'The picture is on its way…')}</span>
    </div>
  )
})

export const TvPlayerBackdrop = ({ children }: { children?: ReactNode }) => (
  <div className={css.backdrop}>{children}</div>
)

/** `children` are its buttons. */
export function FailurePanel(props: {
  title: string
  detail?: string
  className?: string
  children: ReactNode
}) {
  return (
    <div className={`${css.failure} ${props.className ?? ''}`} role="alert">
      <h3>{props.title}</h3>
      {props.detail && <p>{props.detail}</p>}
      <div>{props.children}</div>
    </div>
  )
}

export const CopyrightPicture = observer(function CopyrightPicture() {
  const said = text('因版权原因，本节目暂不能观看', 'Copyright keeps this program from being shown here')
  return <img className={css.copyright} src="/assets/tv_copyright.jpg" alt={said} draggable={false} />
})
