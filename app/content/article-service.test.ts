/*
 * Checks how a block's answer is read into records and page counts, and how articles and flash
 * cards are requested.
 */
import { expect, test } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { ArticleService, parseArticleBlockPage } from './article-service.ts'

// One missing counter zeroes both, while the unreadable `many` zeroes only its own.
test.each([
  [{ currPage: '2', totalPage: 5 }, [2, 5]],
  [{ currPage: 2 }, [0, 0]],
  [{ currPage: 1, totalPage: 'many' }, [1, 0]],
])('a block counts its pages by %o', (counters, pages) => {
  const { items, currPage, totalPage } = parseArticleBlockPage({
    page: { list: [{ miId: 1 }, 'x'], ...counters },
  })
  expect([items, currPage, totalPage]).toEqual([[{ miId: 1 }], ...pages])
})

test('an article is asked for by any id; flash cards come in their order', async () => {
  // Ids 1, 2, 3 carry the orders 7, 2.9 and 2.5, hence 3, 2, 1. Cut to whole numbers, the last two
  // would tie and keep their order.
  const cards = ['7', 2.9, '2.5'].map((sortOrder, i) => ({ fkId: i + 1, sortOrder, miCover: '/a.jpg' }))
  const { seen } = await serveApi(({ url }) =>
    url.includes('main') ? { code: 200, page: { list: cards } } : { code: 0, mmInfo: { miId: 3 } },
  )
  await QvHttp.init()
  expect(await ArticleService.detail('a/b c')).toEqual({ miId: 3 })
  expect(seen[0]!.url).toBe('/vrk-web/tv_news/article/a%2Fb%20c?wbId=1')
  expect((await ArticleService.fetchHomeFlashCards()).map(({ id }) => id)).toEqual(['3', '2', '1'])
})
