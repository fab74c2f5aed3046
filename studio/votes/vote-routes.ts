/*
 * Answers the app's requests about votings: the list of activities, one activity, its candidates
 * page by page, and the vote itself. The activities are read when the routes are registered and
 * then live in memory. Only the vote route changes them: it raises a candidate's count on the same
 * objects that the other routes read, so their next answer has the new number.
 */
import { readFileSync } from 'node:fs'
import { forUser } from '../accounts/accounts.ts'
import { day, dayStamp } from '../clock.ts'
import { picture } from '../news/article-record.ts'
import { spread } from '../news/spread.ts'
import { refusal, success, type Studio } from '../studio.ts'

const pictured = (scene: string, seed: string, width: number, height: number) =>
  scene === '-' ? '' : picture(scene, seed, width, height)

/**
 * `votes.txt` has a paragraph for each activity: its scene, its first and last day counted from today and its
 * settings, the title and the summary; then a line for each candidate. The scene "-" is no picture.
 */
const readActivities = () =>
  readFileSync(new URL('./votes.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n\n')
    .map((paragraph, place) => {
      // The space after the bar is optional, so a line that ends in " |" still splits there and
      // gets an empty last field.
      const [[look, title, summary], ...rows] = paragraph.split('\n').map((line) => line.split(/ \| ?/))
      const [scene, first, last, ...settings] = look.split(' ')
      const id = String(4001 + place)
      // The row is offset by 10 to keep two digits: the first candidate of activity 4001 gets
      // 400110, and 9400110 as the id that a vote names. Before the first day the count starts at
      // 0.
      const candidates = rows.map(([shown, name, intro, mark], row) => ({
        mstoId: `${id}${row + 10}`,
        webRegUserId: `9${id}${row + 10}`,
        mstoItemLbl: name,
        intro,
        mediaUrl: pictured(shown, `${id}-${row}`, 336, 360),
        totalVotesNumber: Number(first) > 0 ? 0 : 120 + spread(`votes ${name}`, 3480),
        confirmSts: mark === 'withdrawn' ? 1 : 0,
      }))
      const set = Object.fromEntries(settings.map((setting) => setting.split('=')))
      return { id, scene, first: Number(first), last: Number(last), title, summary, set, candidates }
    })

type Activity = ReturnType<typeof readActivities>[number]

/**
 * Counted from the moment of the request, while `first` and `last` stay fixed: an activity two
 * days ahead remains two days ahead however long the studio runs.
 */
const dateIn = (days: number) => dayStamp(Date.now() + days * day)

const topicOf = ({ id, scene, first, last, title, summary, set, candidates }: Activity) => ({
  bizId: id,
  mstTitle: title,
  description: summary,
  qrcode: pictured(scene, id, 360, 400),
  count: candidates.reduce((sum, one) => sum + one.totalVotesNumber, 0) || null,
  startDate: `${dateIn(first)} 00:00:00`,
  endDate: `${dateIn(last)} 23:59:59`,
  gameIntro: `<p>${title}</p><p>${summary}</p>`,
  ruleIntro:
    '<p>1. 登录后即可参加，每天零点重新计数。</p><p>2. 结果以活动结束时的票数为准。</p><p>3. 使用工具刷票的，取消参评资格。</p>',
  config: {
    baseConfig: { pictureCoverUrl: pictured(scene, id, 960, 600) },
    voteConfig: { voteBtnText: set.button, maxVoteCountPerDay: Number(set.limit ?? 1) },
  },
})

function pageOf<Row>(rows: Row[], asked: unknown, length: unknown) {
  // A missing, zero or unreadable number falls back to page 1 and 10 rows. Of 23 rows, page 3 is
  // slice(20, 30) with 3 records, and `pages` is 3. A page past the end is empty but keeps the
  // true total.
  const [current, size] = [Number(asked) || 1, Number(length) || 10]
  const records = rows.slice((current - 1) * size, current * size)
  return success({
    result: { records, current, size, total: rows.length, pages: Math.ceil(rows.length / size) },
  })
}

export function voteRoutes(studio: Studio) {
  const activities = readActivities()
  const cast = new Set<string>()
  const find = (id: string) => activities.find((activity) => activity.id === id)

  studio.get('/vrk-es-rest-api/vote/getTopicList', ({ query }) =>
    pageOf(activities.map(topicOf), query.get('pageNo'), query.get('pageSize')),
  )
  studio.get('/vrk-es-rest-api/vote/topic/:wbId/:id', ({ params }) => {
    const activity = find(params.id)
    return activity ? success({ result: topicOf(activity) }) : refusal('投票活动不存在')
  })
  // An unknown activity gives an empty page here, not a refusal.
  studio.get('/vrk-es-rest-api/vote/actors/:wbId/:id/:page/:size', ({ params }) =>
    pageOf(find(params.id)?.candidates ?? [], params.page, params.size),
  )
  studio.post(
    '/vrk-web/webuser-operation/vote/normal/:wbId/:id/:candidate',
    forUser(({ params }, user) => {
      const activity = find(params.id)
      const candidate = activity?.candidates.find(({ webRegUserId }) => webRegUserId === params.candidate)
      // Someone withdrawn is still listed but is refused like an unknown candidate. The days are
      // inclusive: with `first` or `last` at 0 the vote is open today.
      if (!activity || !candidate || candidate.confirmSts) return refusal('候选人不存在')
      if (activity.first > 0) return refusal('投票尚未开始')
      if (activity.last < 0) return refusal('投票已结束')
      // The key leaves out the candidate, so a user has one vote per activity and day. It is
      // stored only after every check has passed, so a refused attempt doesn't use up the day's
      // vote.
      const ballot = `${user.uid} ${activity.id} ${dayStamp()}`
      if (cast.has(ballot)) return refusal('今日投票次数已用完')
      cast.add(ballot)
      candidate.totalVotesNumber++
      return success({ result: '投票成功' })
    }),
  )
}
