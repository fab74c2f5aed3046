import { observer } from 'mobx-react-lite'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeBackdropWindow } from './backdrop-window.tsx'
import css from './backdrop.module.css'
import { channelSheet } from './channel-sheet.tsx'

const fromTop = (length: number) => `calc(var(--chrome) + ${length}px)`

/** What lies behind the header and the big logo of a channel. It stays where it is. */
export const HeaderBackdrop = observer(function HeaderBackdrop({ channel }: { channel: HomeChannel }) {
  const { lead, below, view } = channelSheet(channel)
  return (
    <HomeBackdropWindow height={fromTop(lead + below)} windowHeight={fromTop(lead)} alignTop>
      {view}
    </HomeBackdropWindow>
  )
})

/**
 * Goes on below the header, behind the head of the channel's page: the page puts it at the top of what it
 * scrolls, in a box with `position: relative`. At rest header and page show one picture without a seam.
 */
export const PageBackdrop = observer(function PageBackdrop({ channel }: { channel: HomeChannel }) {
  const { lead, below, view } = channelSheet(channel)
  return (
    <div className={css.behind}>
      <HomeBackdropWindow height={fromTop(lead + below)} windowHeight={`${below}px`}>
        {view}
      </HomeBackdropWindow>
    </div>
  )
})

/** What a pull opens between the two: the line where they meet, drawn out. */
export const PulledBackdrop = ({ channel }: { channel: HomeChannel }) => (
  <div className={css.pulled}>
    <HeaderBackdrop channel={channel} />
  </div>
)
