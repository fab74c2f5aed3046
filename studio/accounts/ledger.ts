/*
 * Keeps an account's points as a total and as the lines that explain it, and serves the lines in
 * pages. bookPoints changes both together; code that set the total by itself would break their
 * sum. Everything is in memory, and loading the module books the sample account's past.
 */
import { hour, stamp } from '../clock.ts'
import { success, type Studio } from '../studio.ts'
import { forUser, sample, type Account } from './accounts.ts'

/**
 * The weak keys let the lines go with a closed account once nothing else refers to it.
 */
const ledgers = new WeakMap<Account, object[]>()
let lastId = 52_000

/** Gives or takes points, and writes down why: the lines of an account add up to its total. */
export function bookPoints(user: Account, points: number, reason: string, time = Date.now()) {
  user.points += points
  const line = { id: ++lastId, bcNum: points, bcSname: reason, insDate: stamp(time) }
  // The new line goes to the front whatever its time, so bookings have to come oldest first for
  // the list to run from the newest down.
  ledgers.set(user, [line, ...(ledgers.get(user) ?? [])])
}

export function ledgerRoutes(studio: Studio) {
  studio.get(
    '/vrk-web/webuser-operation/score/my/page',
    forUser(({ query }, user) => {
      const lines = ledgers.get(user) ?? []
      // A number that is missing, zero or unreadable falls back to the first page, and to ten
      // lines below.
      const current = Number(query.get('pageNo')) || 1
      const size = Number(query.get('pageSize')) || 10
      // With 26 lines in tens, page 3 is slice(20, 30) and holds the last six; a page past the end
      // is empty.
      const records = lines.slice((current - 1) * size, current * size)
      const total = lines.length
      return success({ result: { records, current, size, total, pages: Math.ceil(total / size) } })
    }),
  )
}

/** The sample account's past, oldest first. */
const past: [hoursAgo: number, points: number, reason: string][] = [
  [760, 50, '新用户注册'],
  [759, 100, '完善个人资料'],
  [700, 5, '每日登录'],
  [650, 200, '邀请好友注册'],
  [602, 20, '发布随手拍'],
  [540, 300, '报料被《民生零距离》采用'],
  [500, -200, '兑换海洋博物馆门票'],
  [455, 5, '每日登录'],
  [410, 30, '填写收视习惯问卷'],
  [362, 500, '“我家门口的海”摄影征集二等奖'],
  [330, -20, '参与积分抽奖'],
  [300, 2, '每日分享'],
  [262, 100, '连续登录七天'],
  [215, 80, '海洋知识答题全部答对'],
  [190, -150, '兑换环岛轮渡代金券'],
  [166, 1, '每日阅读'],
  [140, 10, '为最美海岸线投票'],
  [118, 5, '每日登录'],
  [96, 20, '发布随手拍'],
  [75, -20, '参与积分抽奖'],
  [74, 88, '抽奖获得积分'],
  [52, 2, '每日分享'],
  [49, 5, '每日登录'],
  [28, 1, '每日阅读'],
  [27, 46, '观看环岛帆船赛直播'],
  [9, 100, '作品入选本周最美随手拍'],
]
for (const [hoursAgo, points, reason] of past)
  bookPoints(sample, points, reason, Date.now() - hoursAgo * hour)
