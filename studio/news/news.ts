/*
 * Registers the routes for subjects, article lists, search and ads, along with the picture and
 * page routes. A list route picks an array from the newsroom's shared collections and hands it to
 * pageOf, which cuts out one page before it builds rows, so items outside the page are never
 * converted.
 */
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { addressed, type Row } from './addressed.ts'
import { adsOf } from './ads.ts'
import { articleRow } from './article-record.ts'
import { blockRows } from './blocks.ts'
import { childrenOf, latest, latestEnglish, subjects } from './newsroom.ts'
import { pageRoutes } from './pages.ts'
import { pictureRoutes } from './pictures/picture-routes.ts'
import { addSubColumns } from './sub-columns.ts'
import { subjectRecord } from './subject-record.ts'

/**
 * Missing, non-numeric and zero values all fall back to otherwise, so page=0 reads as page 1.
 */
const number = (query: URLSearchParams, key: string, otherwise: number) => Number(query.get(key)) || otherwise

const originOf = ({ headers }: StudioRequest) => `http://${headers.host}`

/** One page of a list in the server's envelope. */
export function pageOf<T>(
  request: StudioRequest,
  list: T[],
  keys: [page: string, size: string],
  row: (item: T) => Row,
) {
  const page = number(request.query, keys[0], 1)
  const size = number(request.query, keys[1], 10)
  // Pages count from 1: page 3 of 25 items at size 10 starts at 20 and holds five. A page past the
  // end is an empty list, not an error.
  const start = (page - 1) * size
  return success({
    page: {
      currPage: page,
      pageSize: size,
      totalCount: list.length,
      totalPage: Math.ceil(list.length / size),
      list: list.slice(start, start + size).map((item) => addressed(row(item), originOf(request))),
    },
  })
}

/** A list is asked for by its subject, or by the subject's route, which ends in the same id. */
function askedSubject({ query }: StudioRequest) {
  const route = query.get('miSubIdRoute') ?? query.get('subId') ?? ''
  return subjects.get(Number(route.split('-').at(-1)))
}

/** A hit's title is HTML, with the word in a font of its own. */
const marked = (title: string, word: string) =>
  title
    .split(new RegExp(`(${RegExp.escape(word)})`, 'i'))
    .map((run) => run.replaceAll('&', '&amp;').replaceAll('<', '&lt;'))
    .map((run, i) => (i % 2 ? `<font color='red'>${run}</font>` : run))
    .join('')

addSubColumns()

export function newsRoutes(studio: Studio) {
  pictureRoutes(studio)
  pageRoutes(studio)

  studio.get('/vrk-web/tv_news/get_subjects2', ({ query }) =>
    success({ list: childrenOf(number(query, 'paSubId', 0)).map(subjectRecord) }),
  )
  // An unknown subject gives an empty page here, whereas getSubjectDetail refuses it.
  studio.get('/vrk-web/tv_news/get_articles', (request) =>
    pageOf(request, askedSubject(request)?.articles ?? [], ['page', 'limit'], articleRow),
  )
  studio.get('/vrk-web/tv_news/get_main_articles/:code', (request) =>
    pageOf(request, blockRows(request.params.code!) ?? [], ['pageNo', 'pageSize'], (row) => row),
  )
  studio.get('/vrk-web/tv_news/search_articles', (request) => {
    // Lowercased because holds lowercases the text it looks in. A blank word must match nothing,
    // since includes('') is true of any string.
    const word = (request.query.get('miContent') ?? '').trim().toLowerCase()
    const holds = (text: string) => word !== '' && text.toLowerCase().includes(word)
    // Hits in the title come first. The sort is stable, so within both groups Chinese articles
    // stay ahead of English ones, newest first.
    const found = [...latest, ...latestEnglish]
      .filter(({ title, paragraphs }) => [title, ...paragraphs].some(holds))
      .sort((a, b) => Number(holds(b.title)) - Number(holds(a.title)))
    return pageOf(request, found, ['page', 'limit'], (article) => ({
      ...articleRow(article),
      miLtitle: marked(article.title, word),
    }))
  })
  studio.get('/vrk-web/tv_news/getSubjectDetail', (request) => {
    const subject = subjects.get(number(request.query, 'subId', 0))
    if (!subject) return refusal('栏目不存在')
    return success({
      data: {
        ...subjectRecord(subject),
        subjectUrl: `https://www.tidewell.test/subjects/${subject.id}.html`,
      },
    })
  })
  // Registration switches ads on, but the route reads the setting at each request, so a later
  // change takes effect at once.
  studio.settings.ads = true
  studio.get('/vrk-web/tv_news/getAds', (request) =>
    success({ list: studio.settings.ads ? adsOf(request.query.get('grpSn') ?? '', originOf(request)) : [] }),
  )
}
