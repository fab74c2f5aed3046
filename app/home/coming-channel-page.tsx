import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import { homeChannelDisplayName } from './channels/channel-map.ts'
import { homeChannelLabel } from './channels/channel-names.ts'
import type { ChannelPageProps } from './channel-pages.tsx'

/** Stands in for a channel whose page isn't built yet. */
export const ComingChannelPage = observer(function ComingChannelPage({ channel }: ChannelPageProps) {
  return (
    <section>
      <h2>{homeChannelLabel(homeChannelDisplayName(channel))}</h2>
      <p>{text('敬请期待', 'Coming soon')}</p>
    </section>
  )
})
