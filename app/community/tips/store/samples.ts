/*
 * Builds the sample tips, comments and timelines that the tip store serves. The exported functions
 * make new objects on each call, so relative times count from that call and changes to one batch
 * don't reach the next. Small builders fill in what the samples have in common. Tip ids tie the
 * parts together: comments are keyed by the ids of public samples, and the store's tests name
 * several ids outright.
 */
import { daysAgoAt } from '../../../core/formats/days.ts'
import type { TipReport, TipReportStatus } from '../tip-report.ts'
import type { TipComment, TipFollowEvent, TipFollowUp } from './records.ts'

const categories = { traffic: '交通民生', city: '城市管理', consumer: '消费维权' }

/**
 * The zero is part of the name, so this suits single digits: 9 gives "chat_avatar_09.png", while
 * 10 would give "chat_avatar_010.png".
 */
const avatar = (number: number) => `assets/live/room/avatars/chat_avatar_0${number}.png`
const photos = (...names: string[]) => names.map((name) => `assets/rurirer/sample_${name}.jpg`)
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000)
/**
 * Months count from 0 in Date, so 9 is October. The time is local: october(16, 10, 30) is half
 * past ten on 16 October 2026 wherever the phone is.
 */
const october = (day: number, hour: number, minute: number) => new Date(2026, 9, day, hour, minute)

/**
 * What is told comes last in the object and so wins over the defaults, such as the user or the
 * zero counts. Only the content must be given. The category's name is looked up by its id, so the
 * two agree unless told otherwise.
 */
const tip = (
  id: string,
  categoryId: keyof typeof categories,
  status: TipReportStatus,
  publishedAt: Date,
  told: Partial<TipReport> & Pick<TipReport, 'content'>,
): TipReport => ({
  id,
  user: { name: 'Tavrin圈友', avatar: avatar(9) },
  categoryId,
  categoryName: categories[categoryId],
  publishedAt,
  status,
  title: '',
  imageUrls: [],
  images: [],
  viewCount: 0,
  commentCount: 0,
  ...told,
})

/**
 * Each commentCount is written by hand and matches the entries in sampleComments: two for
 * "tip_street", one each for "tip1" and "tip2", none for the rest. Adding a comment there means
 * raising the count here.
 */
export const publicSamples = (): TipReport[] => [
  tip('tip1', 'traffic', 'following', minutesAgo(35), {
    user: { name: '接娃的老陈', avatar: avatar(1) },
    content: '实验小学门口的公交站，放学时要等四十多分钟才来一趟车，希望能加密班次。',
    imageUrls: photos('road', 'school', 'city'),
    progressText: '记者已介入',
    viewCount: 326,
    commentCount: 1,
  }),
  tip('tip2', 'city', 'completed', daysAgoAt(1, 14, 10), {
    user: { name: '椰子不加冰', avatar: avatar(2) },
    content: '滨海路口的信号灯坏了两天，反映之后今天已经修好了。',
    resultText: '信号灯已恢复运行。',
    viewCount: 218,
    commentCount: 1,
  }),
  tip('tip3', 'consumer', 'pending', daysAgoAt(0, 9, 20), {
    user: { name: '小满', avatar: avatar(3) },
    content: '网购的电饭煲退货半个月了，商家签收后一直不退款。',
    progressText: '线索已提交，等待受理',
    viewCount: 86,
  }),
  tip('tip_street', 'city', 'following', october(16, 10, 30), {
    user: { name: '海边散步的人', avatar: avatar(4) },
    content: '骑楼老街东段的路灯连续几晚不亮，老人和孩子出行很不方便。',
    imageUrls: photos('street', 'homes', 'road'),
    progressText: '正在核实',
    viewCount: 326,
    commentCount: 2,
  }),
  tip('tip_anon', 'city', 'pending', minutesAgo(5 * 60), {
    user: { name: '热心市民', avatar: avatar(5) },
    content: '环湖北路夜间照明不足，有一段几乎看不清路面。',
    viewCount: 12,
  }),
  tip('tip_video', 'traffic', 'following', minutesAgo(2 * 60), {
    user: { name: '夜班司机阿强', avatar: avatar(6) },
    content: '港口大道夜里大货车很多，行车记录仪拍下了抢道的情况。',
    imageUrls: photos('road'),
    progressText: '正在核实',
    viewCount: 40,
  }),
]

const comment = (id: string, userName: string, face: number, time: Date, text: string): TipComment => ({
  id,
  userName,
  avatar: avatar(face),
  time,
  text,
})

/**
 * The two comments of "tip_street" stand oldest first, and the store sorts them when it reads. A
 * tip without an entry has no comments, so its page comes back empty and no reply to it can be
 * valid.
 */
export const sampleComments = () =>
  new Map(
    Object.entries({
      tip_street: [
        comment('c_street_1', '老街坊', 7, october(16, 15, 20), '昨晚路过确实很黑，希望尽快修好。'),
        comment('c_street_2', '糖糕铺阿姐', 8, october(16, 16, 8), '我们收摊都得打手电，谢谢你帮大家反映。'),
      ],
      tip1: [comment('c_tip1_1', '二年级家长', 3, minutesAgo(18), '下雨天更难等，孩子们都挤在站牌下面。')],
      tip2: [comment('c_tip2_1', '骑车上班的人', 6, minutesAgo(18 * 60), '处理得很快，过马路安心多了。')],
    }),
  )

/**
 * Each event gets an array of its own for media. Samples start without files; the store adds
 * events that carry them.
 */
const event = (title: string, time: Date, content: string, hint?: string): TipFollowEvent => ({
  title,
  time,
  content,
  hint,
  media: [],
})

/**
 * The time passed here equals the report's publishedAt in each own sample.
 */
const submitted = (time: Date) => event('提交成功', time, '您的爆料已提交，等待工作人员受理。')

/**
 * Events must be written newest first, because the store puts new ones at the front without
 * sorting. Each updatedAt equals the time of the first event. "mine_light" is the one that takes
 * no supplements, which gives the store a case to refuse.
 */
export const ownSamples = (): TipFollowUp[] => [
  {
    report: tip('mine_bus', 'traffic', 'following', october(16, 9, 20), {
      title: '学校附近公交候车时间过长',
      content: '实验小学门口的公交站早晚高峰要等半小时以上，学生和家长只能站在路边。',
      imageUrls: photos('road', 'school'),
      progressText: '记者正在核实情况',
    }),
    statusText: '记者正在核实情况，请留意进度更新',
    updatedAt: october(16, 13, 50),
    location: '省城 · 实验小学公交站',
    canSupplement: true,
    events: [
      event(
        '记者跟进',
        october(16, 13, 50),
        '记者已联系公交公司，正在了解班次情况。',
        '可补充线路编号、候车时段及现场照片。',
      ),
      event('已受理', october(16, 10, 5), '工作人员已受理，线索进入核实流程。'),
      submitted(october(16, 9, 20)),
    ],
  },
  {
    report: tip('mine_refund', 'consumer', 'pending', october(15, 14, 36), {
      title: '退货后迟迟未收到退款',
      content: '退回的商品已被签收十天，商家一直没有退款，客服也联系不上。',
      progressText: '已提交，等待受理',
    }),
    statusText: '已提交，等待受理',
    updatedAt: october(15, 14, 36),
    canSupplement: true,
    events: [submitted(october(15, 14, 36))],
  },
  {
    report: tip('mine_light', 'city', 'completed', october(12, 18, 5), {
      title: '小区门口路灯不亮',
      content: '小区南门外的三盏路灯不亮，晚上进出看不清台阶。',
      progressText: '处理结果已更新',
      resultText: '处理结果已更新',
    }),
    statusText: '处理结果已更新',
    updatedAt: october(12, 20, 10),
    canSupplement: false,
    events: [
      event('处理结果已更新', october(12, 20, 10), '相关路段已恢复照明。'),
      submitted(october(12, 18, 5)),
    ],
  },
]
