import { observable } from 'mobx'

/** Ratios are width by height. A cover of which nothing is known counts as this wide, and none is drawn wider. */
export const widestCover = 16 / 9
const tallestCover = 9 / 16

export const homeVideoClampCoverRatio = (ratio: number) =>
  ratio > 0 ? Math.min(Math.max(ratio, tallestCover), widestCover) : widestCover

const ratios = observable.map<string, number>()

/** The true shapes of the covers that have shown in this run of the app, by their article. Observable. */
export const HomeVideoCoverRatios = {
  ratioFor: (id: string) => ratios.get(id),

  resolve: ({ id, coverRatio = widestCover }: { id: string; coverRatio?: number }) =>
    ratios.get(id) ?? coverRatio,

  /** What the cover is taken for until now spares its view a change that nobody would see. */
  remember(id: string, measured: number, until = ratios.get(id) ?? 0) {
    const ratio = homeVideoClampCoverRatio(measured)
    if (id && Math.abs(ratio - until) >= 0.01) ratios.set(id, ratio)
  },
}
