import { LiveProgramPageArgs, openLiveProgram } from '../../content/open-live-program.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { stopTvPlaybackForExternalVideo } from '../../media/audible-source.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import type { SlowLiveTourItem } from './slow-live-tour-item.ts'

const ResourcePage = lazyPage(() => import('./slow-live-resource-page.tsx'), 'SlowLiveResourcePage')

/** The channel's live room, or the page of a panorama, beside which TV plays on. Ends when it closes. */
export async function openSlowLiveTourItem(item: SlowLiveTourItem) {
  if (item.contentForm === 'vrPanorama')
    await QvNavigator.pushPage(<ResourcePage title={item.title} coverUrl={item.coverUrl} />)
  else
    await openWhenKnown(stopTvPlaybackForExternalVideo, () =>
      openLiveProgram(LiveProgramPageArgs.slowLive(item.effectiveLiveSubjectId)),
    )
}
