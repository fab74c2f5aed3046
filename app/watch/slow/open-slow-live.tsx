import { LiveProgramPageArgs, openLiveProgram } from '../../content/open-live-program.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { stopTvPlaybackForExternalVideo } from '../../media/audible-source.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import type { SlowLiveTourItem } from './slow-live-tour-item.ts'

const ResourcePage = lazyPage(() => import('./slow-live-resource-page.tsx'), 'SlowLiveResourcePage')

/** The channel's live room, or the page of a panorama, beside which TV plays on. Ends when it closes. */
export async function openSlowLiveTourItem(item: SlowLiveTourItem) {
  if (item.contentForm === 'vrPanorama') {
    await QvNavigator.pushPage(<ResourcePage title={item.title} coverUrl={item.coverUrl} />)
    return
  }
  await stopTvPlaybackForExternalVideo()
  await openLiveProgram(LiveProgramPageArgs.slowLive(item.effectiveLiveSubjectId))
}
