import type { ChannelPageProps } from '../channel-pages.tsx'
import { ComingChannelPage } from '../coming-channel-page.tsx'

/** The page of the hot channel. */
export function HomeNewsPage({ channel }: ChannelPageProps) {
  return <ComingChannelPage channel={channel} />
}
