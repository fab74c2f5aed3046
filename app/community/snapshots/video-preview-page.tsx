import { BlackPage } from '../../ui/pictures/black-page.tsx'
import { ComingPage } from '../../watch/coming-page.tsx'

/** Stands in for the player of one video. */
export const SnapshotVideoPreviewPage = () => (
  <BlackPage>
    <ComingPage />
  </BlackPage>
)
