import { success, type Studio } from './studio.ts'

/**
 * The remote configuration: every feature adds the keys that it reads.
 * A value that begins with a slash is sent as a full address: of this studio, or for a link that is shared of the
 * public site, since no link to a device's own server leaves the app.
 */
export const configuration: Record<string, unknown> = {
  allow_reg_selvorahao: 'true',
  app_about: `<p>Tidewell 是 Selvora 广播电视台的客户端。新闻、电视、广播、短视频和全景直播，都在这里。</p>
<p>拍下身边的风景，说出遇到的难事，我们和你一起记录这片海岸的每一天。</p>`,
  app_splash_welcome: '/pictures/welcome.webp',
  enable_grayscale: 'false',
  en_catid: '900',
  home_root_catid: '100',
  live_anchor_avatar: '/pictures/lighthouse/anchor/160x160.jpg',
  live_anchor_name: 'Tidewell 直播',
  live_h5_url: '/pages/live-',
  mine_show_stat_card: 'true',
  slow_live_h5_url: '/pages/slow-',
  show_my_answer_records: 'true',
  show_my_surveys: 'true',
  show_my_votes: 'true',
  privacy_policy_url: '/pages/privacy',
  user_agreement_url: '/pages/agreement',
}

export function configurationRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/apiConfig', ({ headers }) => {
    const siteOf = (key: string) =>
      key.endsWith('_h5_url') ? 'https://www.tidewell.test' : `http://${headers.host}`
    const values = Object.entries(configuration).map(([key, value]) => [
      key,
      typeof value === 'string' && value.startsWith('/') ? siteOf(key) + value : value,
    ])
    return success({ result: Object.fromEntries(values) })
  })
}
