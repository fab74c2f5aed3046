import { observer } from 'mobx-react-lite'
import { createContext, useContext } from 'react'
import type { HomeChannel } from '../channels/channel-map.ts'
import { HomeBackdropWindow } from './backdrop-window.tsx'
import css from './backdrop.module.css'
import { channelSheet, halfCarousel, type ChannelSheet } from './channel-sheet.tsx'

const fromTop = (length: number) => `calc(var(--chrome) + ${length}px)`

/** The one sheet of a host whose channels have none of their own. */
export const SharedSheet = createContext<ChannelSheet | undefined>(undefined)

const useSheet = (channel: HomeChannel) => useContext(SharedSheet) ?? channelSheet(channel)

/** What lies behind the header and the big logo of a channel. It stays where it is. */
export const HeaderBackdrop = observer(function HeaderBackdrop({ channel }: { channel: HomeChannel }) {
  return <HeaderSheet {...useSheet(channel)} />
})

/** The top of a sheet, behind the header. */
export const HeaderSheet = ({ lead, below, view }: ChannelSheet) => (
  <HomeBackdropWindow height={fromTop(lead + below)} windowHeight={fromTop(lead)} alignTop>
    {view}
  </HomeBackdropWindow>
)

interface PageBackdropProps {
  channel: HomeChannel
  /** It ends behind the middle of the carousel; without one it ends before the first line. */
  hasCarousel?: boolean
}

/**
 * Goes on below the header, behind the head of the channel's page: the page puts it at the top of what it
 * scrolls, in a box with `position: relative`. At rest header and page show one picture without a seam.
 */
export const PageBackdrop = observer(function PageBackdrop(props: PageBackdropProps) {
  const { channel, hasCarousel = true } = props
  const { lead, below: whole, view } = useSheet(channel)
  const below = hasCarousel ? whole : Math.max(0, whole - halfCarousel())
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
