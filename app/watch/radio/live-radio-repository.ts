import { ChannelGuide, channelText } from '../channels/channel-guide.ts'

export const radioArt = 'assets/radio_player_champagne'
export const radioCoverPlaceholder = `${radioArt}/radio_cover_placeholder.png`

/** A station. */
export interface RadioChannel {
  id: string
  name: string
  mediaUrl: string
  /** Its introduction, which may have several lines. */
  subtitle: string
  subtitleLines: string[]
  /** Its cover. */
  still: string
}

/** The radio's stations and their schedules. */
export const LiveRadioRepository = new ChannelGuide<RadioChannel>('radio', (row) => {
  const subtitle = channelText(row, 'intro')
  return {
    id: channelText(row, 'id'),
    name: channelText(row, 'name'),
    mediaUrl: channelText(row, 'media_url'),
    subtitle,
    subtitleLines: subtitle.split(/[\r\n]+/).flatMap((line) => line.trim() || []),
    still: channelText(row, 'pstill'),
  }
})
