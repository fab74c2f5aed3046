import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { BufferingBadge, PlayerBackButton } from '../../../media/controls/player-buttons.tsx'
import { Picture } from '../../../ui/picture.tsx'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { BottomChrome, TopBar, VrDragGuide } from './vr-chrome.tsx'
import { VrInteractionRail } from './vr-interaction-rail.tsx'
import type { VrPlayback } from './vr-playback.ts'
import css from './vr-player.module.css'
import { VrPlayer } from './vr-player.ts'
import type { VrPlayerArguments } from './vr-visit.ts'

/** One panorama on the whole screen. */
export const LiveVrPlayerPage = observer(function LiveVrPlayerPage(args: VrPlayerArguments) {
  const layer = useLayer()
  const player = useController(() => new VrPlayer(args, layer))
  const { playback, visit, chrome } = player
  const close = () => QvNavigator.close(layer)
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.page} data-phase={playback.phase}>
        <Stage playback={playback} />
        {playback.phase === 'ready' ? (
          <>
            {(playback.buffering || playback.seek) && <BufferingBadge />}
            <VrDragGuide visible={player.guide === 'showing'} />
            <div
              className={css.chrome}
              data-shown={chrome.visible}
              onClick={chrome.show}
              onFocus={chrome.show}
            >
              <TopBar title={visit.item.title} viewCount={visit.item.viewCount} onBack={close} />
              <VrInteractionRail visit={visit} onComment={player.openComments} onShare={player.openShare} />
              <BottomChrome playback={playback} />
            </div>
          </>
        ) : (
          <>
            {playback.phase === 'failed' ? (
              <button className={css.retry} onClick={player.retry}>
                {text('加载失败，请重试', "Couldn't load. Try again")}
              </button>
            ) : (
              <div className={css.loading} role="status">
                <Picture className={css.cover} source={visit.item.cover} />
                <ProgressRing size={34} stroke={3} />
                {text('正在加载…', 'Loading...')}
              </div>
            )}
            <header className={css.top}>
              <PlayerBackButton className={css.round} box={40} data-testid="vr-back" onClick={close} />
            </header>
          </>
        )}
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

const Stage = observer(function Stage({ playback: { view } }: { playback: VrPlayback }) {
  const host = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => view && host.current!.append(view.element), [view])
  return <div ref={host} />
})
