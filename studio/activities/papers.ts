/*
 * Loads quizzes and surveys from a text file when the module is imported, adds one long generated
 * survey, and serves them as a paged list, a detail and a submission. The papers array is shared
 * by all routes and doesn't change after loading, while the record of who has submitted belongs to
 * one call of paperRoutes and lives in memory. Both POST routes pass through the same guard, which
 * finds the paper and turns away users who have already submitted it.
 */
import { readFileSync } from 'node:fs'
import { forUser, type Account } from '../accounts/accounts.ts'
import { picture } from '../news/article-record.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'

interface Question {
  type: number
  stem: string
  options: string[]
  intro?: string
}

/** A quiz or a survey. */
interface Paper {
  id: string
  mstType: number
  title: string
  content?: string
  head?: string
  background?: string
  questions: Question[]
}

const kinds: Record<string, number> = { '# quiz': 4, '# survey': 2 }
const papers: Paper[] = []

function addPaper(paper: Omit<Paper, 'id'>) {
  // The id comes from the count before the push: the first paper gets "6101", the second "6102".
  // The order of adding therefore fixes the ids, and moving a paper in the file changes them.
  papers.push({ ...paper, id: String(6101 + papers.length) })
}

// The file's own head tells how it is written.
for (const line of readFileSync(new URL('papers.txt', import.meta.url), 'utf8').split('\n')) {
  if (!line || line.startsWith('//')) continue
  // A cell of "-" turns into undefined, so the optional fields stay unset instead of showing a
  // dash.
  const [kind = '', title = '', ...more] = line.split(' | ').map((cell) => (cell === '-' ? undefined : cell))
  const mstType = kinds[kind]
  // A known heading opens a new paper. Any other first cell is taken as a question's type number,
  // and the question joins the paper opened last, so a question line must not come before the
  // first heading.
  if (mstType)
    addPaper({ mstType, title, content: more[0], head: more[1], background: more[2], questions: [] })
  else
    papers
      .at(-1)!
      .questions.push({ type: Number(kind), stem: title, options: more[0]?.split('/') ?? [], intro: more[1] })
}

const sights = '月牙湾 骑楼老街 北角灯塔 雨林公园 海洋博物馆 老码头 咖啡庄园 红树林 东门夜市 环岛公路'.split(
  ' ',
)
const ratings = ['很满意', '比较满意', '一般', '不满意', '没去过']

// Ten sights with one open and four rated questions each make 50 questions. Added after the file's
// papers, it takes the id that follows theirs.
addPaper({
  mstType: 2,
  title: '十大景点年度大调查',
  content: '题目有点多，每一条我们都会认真读',
  head: 'skyline',
  questions: sights.flatMap((sight) => [
    { type: 5, stem: `提到${sight}，你首先想到什么？`, options: [] },
    ...['交通', '环境', '服务', '价格'].map((side) => ({
      type: 1,
      stem: `你对${sight}的${side}满意吗？`,
      options: ratings,
    })),
  ]),
})

function summary({ id, title, content, head, background, questions }: Paper, { headers }: StudioRequest) {
  const address = (scene: string | undefined, width: number, height: number) =>
    scene ? `http://${headers.host}${picture(scene, id, width, height)}` : null
  return {
    id: Number(id),
    mstTitle: title,
    mstContent: content ? `<p>${content}</p>` : null,
    count: questions.length,
    headImage: address(head, 192, 192),
    backgroundImage: address(background, 1024, 682),
  }
}

const questionRows = ({ id, questions }: Paper) =>
  questions.map(({ type, stem, intro, options }, place) => {
    // The third question of paper 6101 gets 6101 * 100 + 2 = 610102, and its answer is expected
    // under "P610102". A paper has room for 100 questions before its numbers run into the next
    // paper's.
    const mstoId = Number(id) * 100 + place
    return {
      mstoId,
      optionName: `P${mstoId}`,
      mstoType: type,
      mstoItemLbl: stem,
      intro,
      options: options.map((attrLbl, i) => ({ attrVal: 'ABCDE'[i], attrLbl })),
    }
  })

/**
 * Compared strictly with a string id, so a number in a JSON body finds no paper.
 */
const paperOf = (id: unknown) => papers.find((paper) => paper.id === id)
const unknown = refusal('活动不存在或已下线')

export function paperRoutes(studio: Studio) {
  const submitted = new Set<string>()
  const entry = (paper: Paper, user: Account) => `${user.uid} ${paper.id}`

  /** An answer for those who haven't submitted the paper yet. */
  const whileOpen = (answer: (paper: Paper, user: Account, body: StudioRequest['body']) => unknown) =>
    forUser(({ body }, user) => {
      // The paper is looked up first, because the key for a submission is made from its id and the
      // user's uid.
      const paper = paperOf(body.mstId)
      if (!paper) return unknown
      return submitted.has(entry(paper, user))
        ? refusal('您已经提交过了，请勿重复提交')
        : answer(paper, user, body)
    })

  studio.get('/vrk-web/topic/survey-vote-list', (request) => {
    // A missing parameter becomes 0, which is why page and limit fall back to 1 and 10. A missing
    // mstType stays 0, which no paper has, and so gives an empty list.
    const number = (name: string) => Number(request.query.get(name))
    const [currPage, limit] = [number('page') || 1, number('limit') || 10]
    const all = papers.filter(({ mstType }) => mstType === number('mstType'))
    // Page 2 with a limit of 10 takes indexes 10 to 19; a page past the end is empty, while the
    // totals stay the same.
    const list = all.slice((currPage - 1) * limit, currPage * limit).map((paper) => summary(paper, request))
    return success({
      page: { currPage, totalPage: Math.ceil(all.length / limit), totalCount: all.length, list },
    })
  })
  studio.get('/vrk-web/topic/survey-vote-detail', (request) => {
    const paper = paperOf(request.query.get('id'))
    return paper
      ? success({ topic: { ...summary(paper, request), questions: questionRows(paper) } })
      : unknown
  })
  studio.post(
    '/vrk-web/topic-auth/check-survey-vote-result',
    whileOpen(() => success()),
  )
  studio.post(
    '/vrk-web/topic-auth/submit-survey-vote-result',
    whileOpen((paper, user, body) => {
      // Each question needs a truthy answer under its optionName, so an empty string counts as
      // unanswered. A refused attempt isn't recorded, and the user may send the paper again.
      if (!questionRows(paper).every(({ optionName }) => body[optionName])) return refusal('还有题目没有作答')
      submitted.add(entry(paper, user))
      return success({ msg: 'success' })
    }),
  )
}
