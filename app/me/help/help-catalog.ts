type Twin = [chinese: string, english: string]

export interface MineHelpCategory {
  key: string
  icon: string
  /** Has a tile. */
  shortcut: boolean
  label: Twin
}

export interface MineHelpQuestion {
  key: string
  category: string
  title: Twin
  answer: Twin
}

export const helpArt = '/assets/mine/help'

const categories: MineHelpCategory[] = [
  { key: 'account', icon: `${helpArt}/ic_account.png`, shortcut: true, label: ['账号登录', 'Account login'] },
  { key: 'playback', icon: `${helpArt}/ic_playback.png`, shortcut: true, label: ['播放问题', 'Playback'] },
  { key: 'publish', icon: `${helpArt}/ic_publish.png`, shortcut: true, label: ['投稿发布', 'Publishing'] },
  { key: 'order', icon: `${helpArt}/ic_order.png`, shortcut: true, label: ['订单服务', 'Orders'] },
  { key: 'iptv', icon: '', shortcut: false, label: ['', ''] },
]

const questions: MineHelpQuestion[] = [
  {
    key: 'sms_code',
    category: 'account',
    title: ['收不到验证码怎么办？', 'Not receiving the verification code?'],
    answer: [
      '请确认手机号填写正确，检查短信拦截设置，稍后重试。',
      'Check that the phone number is correct, look for blocked messages, and try again shortly.',
    ],
  },
  {
    key: 'live_stutter',
    category: 'playback',
    title: ['直播播放卡顿怎么办？', 'Live video keeps stalling?'],
    answer: [
      '请检查网络后重新进入直播。网络不可用时，播放器会提示检查网络。仍卡顿时，可在全屏播放里切换清晰度。',
      'Check your network and open the live stream again. If the network is unavailable, the player asks you to check it. If playback is still choppy, switch quality in the fullscreen player.',
    ],
  },
  {
    key: 'submission_progress',
    category: 'publish',
    title: ['如何查看投稿审核进度？', 'How do I check submission review progress?'],
    answer: [
      '投稿审核进度查询尚未接入。待业务确认后再补充查询方式。',
      "Submission review status isn't available yet. The steps are pending confirmation.",
    ],
  },
  {
    key: 'order_logistics',
    category: 'order',
    title: ['如何查询订单物流？', 'How do I track an order?'],
    answer: [
      '订单与物流查询尚未接入。待业务确认后再补充查询方式。',
      "Order and delivery tracking isn't available yet. The steps are pending confirmation.",
    ],
  },
  {
    key: 'iptv_bind',
    category: 'iptv',
    title: ['IPTV如何绑定？', 'How do I link IPTV?'],
    answer: [
      'IPTV 绑定服务尚未接入。待业务确认后再补充绑定方式。',
      "IPTV linking isn't available yet. The steps are pending confirmation.",
    ],
  },
]

/** The frequent questions and their categories, in the order in which they show. */
export const MineHelpCatalog = { categories, questions }
