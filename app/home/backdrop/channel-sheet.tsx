import type { ReactNode } from 'react'
import { Registry } from '../../core/registry.ts'
import { QvSize } from '../../core/screen/size.ts'
import {
  homeChannelConfigText,
  homeChannelUsesInListDecor,
  type HomeChannel,
} from '../channels/channel-map.ts'
import { HomeChannelLogoSlot, HomeChannelReveal } from '../channels/channel-signals.ts'
import { HomeTabController } from '../home-tab-controller.ts'
import {
  DissolvingSheet,
  HomeChannelImageSheet,
  HomeChannelSolidSheet,
  HomeStageBackdrop,
  OceanSky,
} from './channel-sheets.tsx'
import { HomeNewsBackdropLayout, HomeNewsBackdropSheet } from './news-backdrop.tsx'

/** The picture behind a channel's header and the head of its page. */
export interface ChannelSheet {
  /** How much of it lies behind the header, and how much in the page; beside `--chrome`. */
  lead: number
  below: number
  view: ReactNode
}

/** The backdrop ends behind the middle of a page's carousel. */
export const halfCarousel = () => (QvSize.width - 32) / 4

/** The head of the creators' channel: its white sub-tabs and intro need the backdrop's full colour. */
const SelvoraHaoRecommendMetrics = { aboveCarousel: 80, solidBelow: 68 }

/** Changes with what the channel's page tells of itself: to be called in an observer. */
export function channelSheet(channel: HomeChannel): ChannelSheet {
  const home = Registry.ensure(HomeTabController)
  const { layout, image } = home.backdropOf(channel)
  const logo = HomeChannelLogoSlot.of(channel.catid)
  switch (layout) {
    case 'theatre':
      return { lead: 0, below: 300 + Math.max(0, logo - 72), view: <HomeStageBackdrop cover={image} /> }
    case 'ocean':
    case 'sports':
    case 'tourism': {
      const color = layout === 'ocean' ? '#e8a15a' : '#1268f9'
      return {
        lead: 0,
        below: 12 + logo + 12 + halfCarousel(),
        view: <OceanSky cover={image} color={color} />,
      }
    }
    case 'news': {
      const sheet = new HomeNewsBackdropLayout(home.newsHead(channel.catid), home.newsLogoLead(channel))
      return { ...sheet, view: <HomeNewsBackdropSheet cover={image} layout={sheet} /> }
    }
  }
  const { above, inList } = logoRoom(channel)
  if (layout === 'discover') {
    // Its row of pills stays in place, as the header does.
    return { lead: above + 44, below: 16 + halfCarousel(), view: <DissolvingSheet image={image} /> }
  }
  const { aboveCarousel, solidBelow } = SelvoraHaoRecommendMetrics
  const isCreators = layout === 'selvora_hao'
  const below = inList + (isCreators ? aboveCarousel + ((QvSize.width - 32) * 9) / 32 : 16 + halfCarousel())
  const solidTo = `calc(var(--chrome) + ${above + (isCreators ? inList + solidBelow : 0)}px)`
  const view = image ? (
    <HomeChannelImageSheet image={image} solidTo={solidTo} />
  ) : (
    <HomeChannelSolidSheet solidTo={solidTo} />
  )
  return { lead: above, below, view }
}

/** The room of a column channel's big logo: above its page, or within it. */
function logoRoom({ catid, config }: HomeChannel) {
  const logo = homeChannelConfigText(config, 'bigLogo')
  const revealed = config?.layout === 'discover' || HomeChannelReveal.of(catid)
  const height = logo && revealed ? HomeChannelLogoSlot.of(catid) : 0
  const room = height && height + 8
  return homeChannelUsesInListDecor(config) ? { above: 0, inList: room } : { above: room, inList: 0 }
}
