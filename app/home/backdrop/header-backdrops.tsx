import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { Registry } from '../../core/registry.ts'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import css from './backdrop.module.css'
import { HeaderBackdrop } from './channel-backdrops.tsx'

/** The selected channel's backdrop; while the finger moves from one page to the next, both blend alike. */
export const HeaderBackdrops = observer(function HeaderBackdrops() {
  const home = Registry.ensure(HomeTabController)
  const { channelsInView } = home
  if (!channelsInView.length) return <div className={css.unknown} />
  return channelsInView.map((channel) => <Layer key={channel.catid} home={home} channel={channel} />)
})

/** Appears over the backdrop of the channel before it as far as its page has come in. */
function Layer({ home, channel }: { home: HomeTabController; channel: HomeChannel }) {
  const layer = useRef<HTMLDivElement>(null)
  useLayoutEffect(
    () =>
      autorun(() => {
        const ahead = Math.max(0, home.channels.indexOf(channel) - home.position)
        layer.current!.style.opacity = String(1 - ahead)
      }),
    [home, channel],
  )
  return (
    <div ref={layer} className={css.layer}>
      <HeaderBackdrop channel={channel} />
    </div>
  )
}
