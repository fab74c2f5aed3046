/*
 * Chooses the header's layout and picture from a channel's id, names and settings. The checks run
 * from top to bottom and the first that fits wins, so their order is part of the rule; a channel
 * that fits none gets `news` with the banner, if there is one.
 */
import {
  homeChannelConfigText,
  homeChannelUsesInListDecor,
  type HomeChannel,
} from '../channels/channel-map.ts'

export interface ChannelBackdrop {
  layout: string
  image: string
}

const art = 'assets/home_redesign'
const touchHeader = `${art}/selvora_touch/backgrounds/header_background.png`
const sportsHeader = `${art}/sports/marolea_league.png`

/** What the header shows behind a channel; `banner` is the picture that its page shows at the moment. */
export function channelBackdrop(channel: HomeChannel, banner = ''): ChannelBackdrop {
  const { catid, sn, catname, config } = channel
  const cover = homeChannelConfigText(config, 'cover')
  const layout = homeChannelConfigText(config, 'layout') || 'news'
  // `is('sports')` fits the layout `sports` or the id `channel_sports`; a second argument replaces
  // that id.
  const is = (name: string, id = `channel_${name}`) => layout === name || catid === id

  if (layout === 'theatre') return { layout: 'theatre', image: cover }
  if (is('ocean', 'channel_ocean_south')) return { layout: 'ocean', image: cover }
  if (is('tourism')) return { layout: 'tourism', image: cover }
  if (is('discover', 'channel_selvora_touch')) return { layout: 'discover', image: touchHeader }
  if (is('sports')) return { layout: 'sports', image: cover || sportsHeader }
  if (layout === 'selvora_hao' || sn === 'selvora_hao' || catname === 'Selvora号') {
    return { layout: 'selvora_hao', image: cover }
  }
  if (layout === 'live' || sn === 'live' || catname === '直播') return { layout: 'video', image: '' }
  if (homeChannelUsesInListDecor(config)) return { layout: 'port', image: cover }
  // Goes before the names below: `politics` with a cover becomes `news`, and keeps its own layout
  // only with `keepBackdrop` or without a cover.
  if (!config?.keepBackdrop && cover) return { layout: 'news', image: cover }
  for (const name of ['topic', 'video', 'politics', 'port', 'livelihood', 'education']) {
    if (is(name)) return { layout: name, image: ['politics', 'port'].includes(name) ? cover : '' }
  }
  // The page's current banner wins over the one in the settings; a cover held back by
  // `keepBackdrop` is not used here.
  return { layout: 'news', image: banner || homeChannelConfigText(config, 'banner') }
}
