import type { ChannelPageProps } from '../channel-pages.tsx'
import { ComingChannelPage } from '../coming-channel-page.tsx'

/** The page of a channel that shows a carousel, its columns and its articles. */
export function HomePortPage({ channel }: ChannelPageProps) {
  return <ComingChannelPage channel={channel} />
}
