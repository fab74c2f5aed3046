import { success, refusal, type Studio, type StudioRequest } from '../studio.ts'
import { articleDetail, articleRow } from './article-record.ts'
import { adsOf } from './ads.ts'
import { blockRows } from './blocks.ts'
import { articles, childrenOf, latest, spread, subjects } from './newsroom.ts'
import { pageRoutes } from './pages.ts'
import { pictureRoutes } from './pictures/pictures.ts'
import { subjectRecord } from './subject-record.ts'

const number = (query: URLSearchParams, key: string, otherwise: number) => Number(query.get(key)) || otherwise

/** One page of a list in the server's envelope. */
function pageOf<T>(list: T[], page: number, size: number, row: (item: T) => unknown) {
  const start = (page - 1) * size
  return success({
    page: {
      currPage: page,
      pageSize: size,
      totalCount: list.length,
      totalPage: Math.ceil(list.length / size),
      list: list.slice(start, start + size).map(row),
    },
  })
}

/** A list is asked for by its subject, or by the subject's route, which ends in the same id. */
function askedSubject({ query }: StudioRequest) {
  const route = query.get('miSubIdRoute') ?? query.get('subId') ?? ''
  return subjects.get(Number(route.split('-').at(-1)))
}

export function newsRoutes(studio: Studio) {
  pictureRoutes(studio)
  pageRoutes(studio)

  studio.get('/vrk-web/tv_news/get_subjects2', ({ query }) =>
    success({ list: childrenOf(number(query, 'paSubId', 0)).map(subjectRecord) }),
  )
  studio.get('/vrk-web/tv_news/get_articles', (request) => {
    const { query } = request
    return pageOf(
      askedSubject(request)?.articles ?? [],
      number(query, 'page', 1),
      number(query, 'limit', 10),
      articleRow,
    )
  })
  studio.get('/vrk-web/tv_news/get_main_articles/:code', ({ params, query }) =>
    pageOf(
      blockRows(params.code!) ?? [],
      number(query, 'pageNo', 1),
      number(query, 'pageSize', 10),
      (row) => row,
    ),
  )
  studio.get('/vrk-web/tv_news/article/:id', ({ params, headers }) => {
    const article = articles.get(Number(params.id))
    return article
      ? success({ mmInfo: articleDetail(article, `http://${headers.host}`) })
      : refusal('稿件不存在或已下线')
  })
  studio.get('/vrk-web/tv_news/get_synthesis_data/:id', ({ params }) =>
    success({
      dicussCount: spread(`talk ${params.id}`, 60),
      praiseCount: spread(`praise ${params.id}`, 900),
      favouriteCount: String(spread(`keep ${params.id}`, 200)),
    }),
  )
  studio.get('/vrk-web/tv_news/search_articles', ({ query }) => {
    const word = (query.get('miContent') ?? '').trim()
    const found = latest.filter(
      ({ title, paragraphs }) => word && [title, ...paragraphs].some((text) => text.includes(word)),
    )
    return pageOf(found, number(query, 'page', 1), number(query, 'limit', 10), articleRow)
  })
  studio.get('/vrk-web/tv_news/getSubjectDetail', ({ query, headers }) => {
    const subject = subjects.get(number(query, 'subId', 0))
    const subjectUrl = `http://${headers.host}/pages/subject-${subject?.id}`
    return subject ? success({ data: { ...subjectRecord(subject), subjectUrl } }) : refusal('栏目不存在')
  })
  studio.get('/vrk-web/tv_news/getAds', ({ query, headers }) =>
    success({ list: adsOf(query.get('grpSn') ?? '', `http://${headers.host}`) }),
  )
}
