import type { MessageNotice } from '../../personal/notifications/message-notice.ts'

const plain = { read: false, action: 'none', target: 'none', isMock: false } as const

function at(hour: number, minute: number, daysAgo = 0) {
  const time = new Date(Date.now() - daysAgo * 86_400_000)
  time.setHours(hour, minute, 0, 0)
  return time
}

/** What every account's inbox begins with. */
export const sampleNotices = (): MessageNotice[] => [
  {
    ...plain,
    id: 'reply',
    kind: 'interaction',
    visual: 'beach',
    time: at(10, 28),
    titleZh: '椰林小满回复了你',
    titleEn: 'Xiaoman replied to you',
    bodyZh: '谢谢分享，这个周末就去这片海滩看看！',
    bodyEn: "Thanks for sharing! I'll visit this beach at the weekend.",
    quoteZh: '你的评论：灯塔东边的小海湾人少，退潮时最好看。',
    quoteEn: 'Your comment: The cove east of the lighthouse is quiet, and best at low tide.',
  },
  {
    ...plain,
    id: 'live',
    kind: 'service',
    visual: 'calendar',
    action: 'live',
    time: at(10, 15),
    titleZh: '您预约的直播即将开始',
    titleEn: 'Your booked live starts soon',
    bodyZh: '《环岛看海》将于今天10:30开播。',
    bodyEn: 'Around the Island starts today at 10:30.',
  },
  {
    ...plain,
    id: 'selvora',
    kind: 'service',
    visual: 'document',
    action: 'progress',
    time: at(9, 46),
    titleZh: 'Selvora号申请待补充资料',
    titleEn: 'Selvora account needs more information',
    bodyZh: '请补充账号运营说明，以便继续审核。',
    bodyEn: 'Add an account description to continue the review.',
  },
  {
    ...plain,
    id: 'like',
    kind: 'interaction',
    visual: 'city',
    read: true,
    time: at(18, 32, 1),
    titleZh: '阿浪赞了你的随手拍',
    titleEn: 'Alang liked your snapshot',
    bodyZh: '',
    bodyEn: '',
    quoteZh: '下班路上的海边日落，把一天的疲惫都晒化了。',
    quoteEn: 'A seaside sunset on the way home melted the whole day away.',
  },
  {
    ...plain,
    id: 'launch',
    kind: 'system',
    visual: 'bell',
    read: true,
    time: at(9, 0, 1),
    titleZh: '消息通知功能已上线',
    titleEn: 'Notifications are now available',
    bodyZh: '互动消息、预约提醒与业务进度，现在可以在这里统一查看。',
    bodyEn: 'Replies, reminders, and progress updates are all here.',
  },
]
