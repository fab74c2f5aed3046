import { fieldText } from '../../core/server/fields.ts'
import { QvStorage } from '../../core/storage.ts'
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

  async rememberChannel(channelId: string) {
    await QvStorage.set('live_tv_last_channel', channelId).catch(() => {})
  }
}

/** The channels of television and their schedules. */
export const LiveTvRepository = new TvGuide()
