/*
 * Fills the screen with short clips and ties one WatchController to the navigator layer the page
 * sits on. The page hands that controller on whole through `watch`, so the pager, the clip screens
 * and the header act on the same state. The pager calls back with a clip for each screen it wants
 * filled, and the answer is a ClipScreen. The header follows the feed's current clip, and its
 * title and buttons change with landscape.
 */
import { observer } from 'mobx-react-lite'
import { useRef, type ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { useArguments, useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { QvSize } from '../../../core/screen/size.ts'
import { useFullscreenBack } from '../../../media/use-fullscreen-back.ts'
import { UnseenTitle } from '../../../ui/page/unseen-title.tsx'
import { watchStart, type ChannelClipArguments } from '../watch-clips.ts'
import { ClipScreen } from './clip-screen.tsx'
import { WatchController } from './watch-controller.ts'
import { WatchIcon } from './watch-icon.tsx'
import css from './watch-page.module.css'
import { WatchPager } from './watch-pager.tsx'

/** Short videos on the whole screen, one above the other. */
export const HomeVideoWatchPage = observer(function HomeVideoWatchPage() {
  const layer = useLayer()
  const given = useArguments<ChannelClipArguments>()
  // The second argument is a function, so the question can be asked again later: it gives true
  // while a layer other than this page's is on top.
  const watch = useController(() => new WatchController(watchStart(given), () => QvNavigator.top !== layer))
  const { feed, players, landscape, engagement } = watch
  const box = useRef<HTMLDivElement>(null)
  // The hook gets the same exit that the header's back button calls. That button closes the layer
  // only when landscape is not active.
  useFullscreenBack(landscape.active, () => landscape.exit())

  // Without a current player there is no engine state to pass, and the tap does nothing. `box` is
  // set by then, since a tap can only come once the page is mounted.
  const turn = () => players.current && landscape.enter(box.current!, players.current.engine.state)
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      {/* As high as the screen also while a keyboard takes its part. */}
      <section className={css.page} style={{ minHeight: QvSize.height }}>
        <div ref={box} className={css.box}>
          <div className={css.stage} data-landscape={landscape.active}>
            <WatchPager watch={watch}>
              {(clip) => <ClipScreen clip={clip} watch={watch} onLandscape={turn} />}
            </WatchPager>
            <header className={css.top}>
              <HitIcon
                label={text('返回', 'Back')}
                onTap={() => (landscape.active ? landscape.exit() : QvNavigator.close(layer))}
              >
                <WatchIcon name="back" />
              </HitIcon>
              {landscape.active ? (
                <h1 className={css.title}>{feed.current.title}</h1>
              ) : (
                <>
                  <UnseenTitle>{feed.current.title}</UnseenTitle>
                  <HitIcon label={text('更多', 'More')} onTap={() => void engagement.share(feed.current)}>
                    <WatchIcon name="more" />
                  </HitIcon>
                </>
              )}
            </header>
          </div>
        </div>
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * The child is an icon and not text, so `label` is required: it gives the button its accessible
 * name.
 */
const HitIcon = ({ label, onTap, children }: { label: string; onTap: () => void; children: ReactNode }) => (
  <button className={css.hit} aria-label={label} onClick={onTap}>
    {children}
  </button>
)
