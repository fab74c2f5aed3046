import { observable } from 'mobx'

const revealed = observable.map<string, boolean>()
const logoHeights = observable.map<string, number>()

/** Whether a channel's first screen shows; the header waits for it with the channel's logo. */
export const HomeChannelReveal = {
  of: (catid: string) => revealed.get(catid) ?? false,
  show: (catid: string) => void (catid && revealed.set(catid, true)),
  hold: (catid: string) => void (catid && revealed.set(catid, false)),
}

/** How high a channel's big logo is drawn; header and page make room for it. */
export const HomeChannelLogoSlot = {
  of: (catid: string) => logoHeights.get(catid) ?? 0,

  report(catid: string, height: number) {
    if (catid && Number.isFinite(height) && height >= 0) logoHeights.set(catid, height)
  },
}
