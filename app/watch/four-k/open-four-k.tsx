import { openLiveProgram } from '../../content/open-live-program.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { stopTvPlaybackForExternalVideo } from '../../media/audible-source.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import type { FourKContentGroup, FourKLiveItem } from './four-k-item.ts'

const ListPage = lazyPage(() => import('./four-k-list-page.tsx'), 'FourKLiveListPage')
const DetailPage = lazyPage(() => import('./four-k-detail-page.tsx'), 'FourKLiveDetailPage')

/** All lives of one group. */
export const openFourKList = (group: FourKContentGroup) => QvNavigator.pushPage(<ListPage group={group} />)

/** An item of the built-in catalogue, which has no room on the server. */
export const openFourKDetail = (item: FourKLiveItem) => QvNavigator.pushPage(<DetailPage item={item} />)

/** The live room of a listed item; ends when it closes. */
export async function openFourKRoom({ effectiveLiveSubjectId: id }: { effectiveLiveSubjectId: string }) {
  if (!id) return QvToast.show(text('无法进入该直播间', "Couldn't enter this live room"))
  await openWhenKnown(stopTvPlaybackForExternalVideo, () => openLiveProgram(id))
}
