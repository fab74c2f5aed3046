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
  const upper = useRef<HTMLDivElement>(null)
  const { channelsInView } = home
  useLayoutEffect(
    () =>
      autorun(() => void (upper.current && (upper.current.style.opacity = String(home.position % 1 || 1)))),
    [home, channelsInView],
  )
  if (!channelsInView.length) return <div className={css.unknown} />
  return channelsInView.map((channel: HomeChannel, i) => (
    <div
      key={channel.catid}
      ref={i === channelsInView.length - 1 ? upper : undefined}
      className={css.layer}
      style={{ opacity: 1 }}
    >
      <HeaderBackdrop channel={channel} />
    </div>
  ))
})
