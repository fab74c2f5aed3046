/*
 * Adds three text pages to the shared `pages` as soon as it is imported, and answers the app's
 * request for services with a fixed list of five, some of which open those pages.
 */
import { picture } from './news/article-record.ts'
import { pages } from './news/page-texts.ts'
import { success, type Studio } from './studio.ts'

Object.assign(pages, {
  bus: {
    title: '公交出行',
    scene: 'oldtown',
    text: ['环岛 3 路，4 分钟后到站。', '码头专线，9 分钟后到站。', '机场快线，每 20 分钟一班。'],
  },
  bills: {
    title: '水电缴费',
    scene: 'homes',
    text: ['本月水费 38.60 元，已缴清。', '本月电费 126.40 元，请在月底前缴纳。'],
  },
  tides: {
    title: '潮汐与天气',
    scene: 'lighthouse',
    text: ['高潮 06:12 与 18:47，低潮 00:25 与 12:31。', '今天多云，24 到 29 度，东北风 3 级。'],
  },
})

/** Title, icon, kind, target, and the package or user name. */
const recommended = [
  ['公交出行', 'train', 'app_h5', '/pages/bus'],
  ['水电缴费', 'bulb', 'app_h5', '/pages/bills'],
  ['预约挂号', 'pulse', 'weixin_mini_program', 'pages/hospital/index', 'gh_tidewell'],
  ['我要爆料', 'heart', 'app_app', 'tavrin-tip-submit'],
  ['潮汐与天气', 'wave', 'app_h5', '/pages/tides'],
]

/** The services that the broadcaster offers beside its programme. */
export function serviceRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/getThirdApps', ({ headers }) => {
    // Ids follow the order of the list, from 3001 to 3005, so a row put in between renumbers those
    // after it. Only "app_h5" targets get the request's host in front, which makes `/pages/bus` a
    // full address; the others go out unchanged.
    const records = recommended.map(([verTitle, icon, val1, url, val2 = ''], place) => ({
      id: 3001 + place,
      verTitle,
      val10: picture(`icon-${icon}`, place, 96, 96),
      val1,
      url1: val1 === 'app_h5' ? `http://${headers.host}${url}` : url,
      val2,
    }))
    return success({ result: { current: 1, pages: 1, records } })
  })
}
