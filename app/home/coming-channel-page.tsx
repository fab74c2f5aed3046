/*
 * Shows the channel's own backdrop with a coming-soon notice that bears the channel's name, so the
 * tab is still recognisable.
 */
import { observer } from 'mobx-react-lite'
import { PageBackdrop } from './backdrop/channel-backdrops.tsx'
import type { ChannelPageProps } from './channel-pages.tsx'
import { homeChannelDisplayName } from './channels/channel-map.ts'
import { homeChannelLabel } from './channels/channel-names.ts'
import { ComingSoon } from './coming-soon.tsx'
import css from './coming.module.css'

/** Stands in for a channel whose page isn't built yet. */
export const ComingChannelPage = observer(function ComingChannelPage({ channel }: ChannelPageProps) {
  // The display name passes through homeChannelLabel before it becomes the title. No hasCarousel
  // is given to the backdrop, as there is no carousel here.
  return (
    <section className={css.page}>
      <PageBackdrop channel={channel} />
      <ComingSoon title={homeChannelLabel(homeChannelDisplayName(channel))} />
    </section>
  )
})
