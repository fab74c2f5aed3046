/*
 * Keeps the tips that people report in one array, filled from `tips.txt` at load, and answers the
 * app from it. A posted tip goes to the front of that array, so the lists, the detail and the
 * shared page find it at once; nothing is written back to the file. Lists pass through `listed`,
 * which filters and pages, and `rowFor` gives each tip the form that the app gets.
 */
import { forUser, sample } from '../accounts/accounts.ts'
import { instantOf, minute, stamp } from '../clock.ts'
import { configuration } from '../configuration.ts'
import { sharedPageKinds } from '../news/pages.ts'
import { spread } from '../news/spread.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { recordsPage } from './post-routes.ts'
import { attachmentsOf, authorOf, lines, withOrigin, type Attachments, type Post } from './posts.ts'

interface Tip extends Pick<Post, 'id' | 'author' | 'title' | 'content' | 'published' | 'views' | 'comments'> {
  atype: string
  /** "0" is pending, "1" followed, "2" concluded. */
  status: string
  /** The reporter's name and number aren't kept, so no answer can hold them. */
  attachments: Attachments & { steps: unknown[] }
}

const base = '/vrk-web/webuser-selfmedia'
const categories = ['城市管理', '交通民生', '消费维权', '环境保护', '其他线索']

/** The file's own head tells how it is written. */
export const tips: Tip[] = lines('tips.txt').map((line, place) => {
  const [author = '', atype = '', media = '', marks = '', content = '', result] = line.split(' | ')
  // "status=1 steps=2" becomes { status: '1', steps: '2' }. Marks are parted at spaces, so no
  // value, not even a title, may hold one.
  const told: Record<string, string | undefined> = Object.fromEntries(
    marks.split(' ').map((mark) => mark.split('=')),
  )
  const id = told.id ?? String(8_400_900 - place)
  // Without a date the gaps grow line by line: 35, 147 and 303 minutes ago for the first three, so
  // later lines are older.
  const age = told.on ? Date.now() - instantOf(told.on) : (35 + place * (90 + place * 22)) * minute
  const published = new Date(Date.now() - age)
  // The steps lie at 0, 1/4, 2/4 and 3/4 of the tip's age after its publication, so none is in the
  // future. Without a `steps` mark the slice below ends at NaN, which counts as 0, and keeps none.
  const steps = [
    { type: '0', title: '待受理', content: '线索已提交，等待受理。' },
    { type: '1', title: '已受理', content: '工作人员已受理，正在核实。' },
    { type: '1', title: '记者跟进', content: '记者已联系相关部门。' },
    { type: '2', title: '已办结', content: result },
  ].map((step, i) => ({ ...step, date: stamp(+published + (age * i) / 4) }))
  // "me" becomes the sample account itself, not a copy, because the list of one's own tips
  // compares authors by identity.
  return {
    id,
    atype,
    author: author === 'me' ? sample : { id: `fan-${spread(author, 90_000)}`, name: author },
    status: told.status ?? '0',
    title: told.title ?? '',
    content,
    attachments: { ...attachmentsOf(id, media), steps: steps.slice(0, Number(told.steps)) },
    published,
    views: Number(told.views ?? 40 + spread(`views ${id}`, 2400)),
    comments: Number(told.comments ?? 0),
  }
})

configuration.rurirer_h5_url = '/pages/tip-'

sharedPageKinds.set('tip', (id) => {
  const tip = tips.find((known) => known.id === id)
  const scene = /^\/pictures\/(\w+)/.exec(tip?.attachments.img[0]?.url ?? '')?.[1] ?? 'skyline'
  return tip && { title: tip.title || tip.atype, scene, text: paragraphsOf(tip.content) }
})

const signs: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', amp: '&' }

/**
 * Every tag parts the text, inline ones too: "a<b>c</b>" gives "a" and "c". Entities that `signs`
 * lacks stay as written.
 */
const paragraphsOf = (html: string) =>
  html
    .split(/<[^>]+>/)
    .filter(Boolean)
    .map((line) => line.replace(/&(\w+);/g, (entity, name) => signs[name] ?? entity))

/**
 * `full` serves as the replacer of JSON.stringify, which calls it with key and value; that is why
 * the direct call for the avatar passes an empty key.
 */
const rowFor = (request: StudioRequest) => (tip: Tip) => {
  const full = withOrigin(`http://${request.headers.host}`)
  const { name, avatar } = authorOf(tip)
  return {
    id: tip.id,
    atype: tip.atype,
    status: tip.status,
    title: tip.title,
    content: tip.content,
    attachJson: JSON.stringify(tip.attachments, full),
    pubAuthor: name,
    authorAvastar: full('', avatar),
    pubDate: stamp(tip.published),
    viewCnt: tip.views,
    dissCnt: String(tip.comments),
  }
}

/**
 * A filter that is absent or empty lets every tip through. The text is searched without its tags,
 * so a word that is partly bold is still found.
 */
function listed(request: StudioRequest, list: Tip[]) {
  const { query } = request
  const fits = (key: string, value: string) => !query.get(key) || query.get(key) === value
  const found = list
    .filter(({ atype, status }) => fits('atype', atype) && fits('status', status))
    .filter(({ content }) =>
      paragraphsOf(content)
        .join('')
        .includes(query.get('content') ?? ''),
    )
  return success({ result: recordsPage(request, found, rowFor(request)) })
}

/**
 * Starts above the numbers that the file's tips count down from 8_400_900, so the two ranges don't
 * meet.
 */
let lastId = 8_500_000

export function tipRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/multidata/root/1/rurirer_type', () =>
    success({ result: categories.map((sname, i) => ({ id: 71 + i, sname })) }),
  )
  studio.get(`${base}/getReportArticles`, (request) => listed(request, tips))
  studio.get(
    `${base}/getMyReportArticles`,
    forUser((request, user) =>
      listed(
        request,
        tips.filter(({ author }) => author === user),
      ),
    ),
  )
  // An unknown id is no refusal but a success with a null result.
  studio.get(`${base}/getReportedDetail`, (request) => {
    const tip = tips.find(({ id }) => id === request.query.get('id'))
    return success({ result: tip ? rowFor(request)(tip) : null })
  })
  studio.post(
    `${base}/pushReportArticle`,
    forUser(({ body }, author) => {
      // The attachments come as JSON text inside the body. The phone number is checked and then
      // dropped. Both refusals come before `lastId` is raised, so a refused tip uses up no number.
      const { phone, img, video, steps } = JSON.parse(body.attachJson)
      if (!categories.includes(body.atype)) return refusal('爆料分类不存在')
      if (!phone) return refusal('请填写联系电话')
      const { atype, title, content } = body
      const fresh = { status: '0', published: new Date(), views: 0, comments: 0 }
      tips.unshift({
        id: String(++lastId),
        atype,
        author,
        title,
        content,
        attachments: { img, video, steps },
        ...fresh,
      })
      return success()
    }),
  )
}
