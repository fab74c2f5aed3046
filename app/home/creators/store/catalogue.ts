/*
 * Answers from a fixed table of accounts, by category, page or search, without asking the server.
 * Which accounts are followed is kept on the phone for each user. Reading `isFollowed` goes to
 * creatorFollows, with the kept list as the fallback and three samples where nothing is kept. The
 * other way round, the changes that creatorFollows tells of are written back into that list.
 */
import { currentUid } from '../../../account/local-session.ts'
import { json, Kept } from '../../../core/kept.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { creatorFollows } from './follows.ts'
import type { SelvoraHaoAccount } from './records.ts'

export interface SelvoraHaoPageResult {
  items: SelvoraHaoAccount[]
  page: number
  hasMore: boolean
}

const pageSize = 20

const rows: [id: string, category: string, name: string, intro: string, recommended?: true][] = [
  ['selvora_release', 'gov', 'Selvora发布', '权威信息，第一时间送达'],
  ['island_weather', 'gov', '海岛气象', '风雨潮汐，提前知道'],
  ['island_traffic', 'gov', '海岛交通', '路况、公交和轮渡动态'],
  ['island_health', 'gov', '健康海岛', '看病就医与健康提醒'],
  ['tidewell_news', 'media', 'Tidewell新闻', '看见海岛每一天'],
  ['island_education', 'gov', '海岛教育', '招生考试与校园消息'],
  ['island_travel', 'gov', '海岛文旅', '山海之间，处处可游'],
  ['port_service', 'gov', '港口政务', '通关办事，一站说清'],
  ['tide_radio', 'media', '潮声广播', '好声音，随潮来', true],
  ['coast_evening', 'media', '海岸晚报', '街坊身边的新鲜事', true],
  ['island_museum', 'org', '海岛博物馆', '一件文物，一段海路'],
  ['ocean_institute', 'org', '海洋研究所', '把大海讲给你听', true],
  ['alan_camera', 'talent', '阿澜的镜头', '追着光走遍全岛', true],
  ['lane_kitchen', 'talent', '巷口小厨', '海岛家常味'],
  ['ring_riders', 'circle', '环岛骑友会', '顺风逆风都要骑'],
  ['surf_friends', 'circle', '浪友集合', '有浪的地方就有我们', true],
  ['morning_tide', 'subscribe', '早潮三分钟', '每天早上七点的新闻简报'],
  ['weekend_reading', 'subscribe', '周末海边读', '每周一本好书', true],
]

const ids = json((stored) => (Array.isArray(stored) ? stored.map(String) : undefined))
const followed = new Kept('selvora_hao_followed_', currentUid, ids)
/**
 * The first three rows, so the order of the table matters: a row put on top changes whom a user
 * with nothing kept seems to follow.
 */
const samples = rows.slice(0, 3).map(([id]) => id)

// Earlier versions kept one set for the whole phone. It goes to the user who is there now, or comes next.
const ofThePhone = new Kept('selvora_hao_followed', 'phone', ids)
/**
 * A list that the user already has wins over the phone's. The phone's is cleared only after the
 * save has succeeded, so a failed save loses nothing. With no user signed in nothing moves, and
 * the listener below tries again.
 */
function takeOver() {
  const left = ofThePhone.value
  if (currentUid() && left && followed.save((own) => own ?? left)) ofThePhone.change(() => undefined)
}
takeOver()
AuthSession.addUidListener(takeOver)

const accounts = rows.map(([id, categoryId, name, intro, recommended = false]): SelvoraHaoAccount => ({
  id,
  name,
  avatar: `assets/home/selvora_hao/${id}.png`,
  description: intro,
  subtitle: intro,
  categoryId,
  isVerified: true,
  recommended,
  // A getter, so that each read sees the present user and the latest follow. Spreading an account
  // into a new object would freeze the value.
  get isFollowed() {
    return creatorFollows.has(id, (followed.value ?? samples).includes(id))
  },
}))

/** The sample accounts that come with the app. */
export const SelvoraHaoCatalogue = {
  fetchRecommended: () => accounts.filter(({ recommended }) => recommended),

  fetchAccounts(categoryId: string, page: number): SelvoraHaoPageResult {
    const found = accounts.filter((account) => account.categoryId === categoryId)
    // Pages count from 1: page 1 is slice(0, 20), page 2 is slice(20, 40). With exactly 20
    // accounts found, page 1 says there are no more.
    const end = page * pageSize
    return { items: found.slice(end - pageSize, end), page, hasMore: end < found.length }
  },

  search: (query: string) => (query.trim() ? accounts.filter(({ name }) => name.includes(query.trim())) : []),
}

creatorFollows.changes.add(({ item, on }) =>
  followed.change((now = samples) => {
    // Taken out before it is added, so following twice leaves one entry. If nothing is kept yet,
    // the samples are the start: unfollowing island_weather saves the other two.
    const others = now.filter((id) => id !== item.id)
    return on ? [...others, item.id] : others
  }),
)
