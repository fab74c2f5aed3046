import { mainTvChannelName } from '../../watch-copy.ts'

/** As the server names them, in the order of their files. */
const mainColumns = [
  '海岛新闻联播',
  '寻味海岛',
  '渔家故事',
  '走进雨林',
  '自贸港观察',
  '今日关注',
  '海岛纪事',
  '健康一点通',
  '少年说',
  '绿色家园',
  '海岛好声音',
  '直通海岛',
]

export const TvColumnAssets = {
  /** The server's cover, else the app's own for a column of the main channel, else none. */
  resolveCover(serverCover: string, channelName: string, columnName: string) {
    if (serverCover.trim()) return serverCover.trim()
    const name = columnName.trim()
    const number = channelName.includes(mainTvChannelName) ? mainColumns.indexOf(name) + 1 : 0
    return number ? `assets/live/tv_columns/covers/${String(number).padStart(2, '0')}_${name}.png` : ''
  },
}
