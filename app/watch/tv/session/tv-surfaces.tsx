import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { text } from '../../../core/language.ts'
import { FullscreenPlayerControls } from '../../../media/controls/fullscreen-player-controls.tsx'
import { PlayerBackButton } from '../../../media/controls/player-buttons.tsx'
import { useFullscreenBack } from '../../../media/use-fullscreen-back.ts'
import { TvMiniOverlay } from './mini-window.tsx'
import type { SessionProps } from './tv-playback-session.ts'
import css from './tv-surfaces.module.css'
import { TvVideoSurface } from './video-surface.tsx'

/** What the television shows above all pages. The shell is always there: full screen must be asked for within the tap. */
export const TvSurfaces = observer(function TvSurfaces({ session }: SessionProps) {
  const { displayMode } = session
  const shell = useCallback((box: HTMLElement | null) => session.setShell(box), [session])
  return (
    <>
      {displayMode === 'autoMini' && <TvMiniOverlay session={session} />}
      <div ref={shell} className={css.shell} hidden={!session.fullscreen.active}>
        {session.fullscreen.active && <TvFullscreenShell session={session} />}
      </div>
    </>
  )
})

const TvFullscreenShell = observer(function TvFullscreenShell({ session }: SessionProps) {
  const { player, fullscreen } = session
  const descriptor = {
    source: 'television',
    mode: player.mediaKind,
    title: player.source?.title() || text('电视直播', 'Live TV'),
    seekable: player.mediaKind === 'replay',
    onMuteChanged: (muted: boolean) => player.setMuted(muted),
  } as const
  return (
    <>
      <TvVideoSurface player={player}>
        <FullscreenPlayerControls binding={player.engine} descriptor={descriptor} onExit={fullscreen.exit} />
      </TvVideoSurface>
      {!player.firstFrameReady && <WayOut onExit={fullscreen.exit} />}
    </>
  )
})

/** Without a picture there are no controls, but there must be a way back. */
function WayOut({ onExit }: { onExit: () => void }) {
  useFullscreenBack(true, onExit)
  return <PlayerBackButton className={css.back} box={44} size={24} onClick={onExit} />
}
