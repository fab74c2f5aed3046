import { CircleFeedListPage } from './feed-list-page.tsx'

export const WholeFeed = () => (
  <div style={{ height: 560 }}>
    <CircleFeedListPage />
  </div>
)
