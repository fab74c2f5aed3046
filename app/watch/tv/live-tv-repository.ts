import { Kept, plain } from '../../core/kept.ts'
import { fieldText } from '../../core/server/fields.ts'
import { ChannelGuide, channelText } from '../channels/channel-guide.ts'

export interface TvChannel {
  id: string
  name: string
  /** Its logo. */
  pstill: string
  mediaUrl: string
  /** The subject under which its columns are listed. */
  miSubId: string
  position: number
}

const lastChannel = new Kept('live_tv_last_channel', 'phone', plain(fieldText))

class TvGuide extends ChannelGuide<TvChannel> {
  constructor() {
    super('tv', (row, position) => ({
      id: channelText(row, 'id'),
      name: channelText(row, 'name'),
      pstill: channelText(row, 'pstill'),
      mediaUrl: channelText(row, 'media_url'),
      miSubId: fieldText(row.mi_sub_id ?? row.miSubId),
      position,
    }))
  }

  /** Like `scheduleForDay`, but it asks for nothing where there are no channels. */
  async fetchSchedule(channelId: string, day: Date) {
    return channelId && (await this.ensureChannels()).length ? this.scheduleForDay(channelId, day) : []
  }

  miSubIdOf(channelId: string) {
    return this.channelOf(channelId)?.miSubId ?? ''
  }

  rememberChannel(channelId: string) {
    lastChannel.change(() => channelId)
  }
}

/** The channels of television and their schedules. */
export const LiveTvRepository = new TvGuide()
