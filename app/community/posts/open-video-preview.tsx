import { QvNavigator } from '../../core/navigator/navigator.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'

interface VideoPreviewProps {
  /** A web address or one of the phone's files. */
  source: string
}

const VideoPage = lazyPage<'SnapshotVideoPreviewPage', VideoPreviewProps>(
  () => import('./video-preview-page.tsx'),
  'SnapshotVideoPreviewPage',
)

let isOpen = false

/** Plays one video on a page of its own; ends when that closes. */
export async function openVideoPreview(source: string) {
  if (isOpen) return
  isOpen = true
  await QvNavigator.pushPage(<VideoPage source={source.trim()} />).finally(() => (isOpen = false))
}
