import { forUser, type Account } from '../accounts/accounts.ts'
import { hasVideo } from '../news/article-record.ts'
import { articles } from '../news/newsroom.ts'
import { spread } from '../news/spread.ts'
import { refusal, success, type Studio } from '../studio.ts'
import { favorites } from './favorites.ts'

type Id = string | number

const likers = new Map<string, Set<Account>>()
const crowds = new Map<string, number>()

/** Who likes what, of articles, videos and posts alike. Other features' rows take their numbers from here. */
export const likes = {
  /** A guest likes nothing. */
  has: (user: Account | undefined, id: Id) => Boolean(user && likers.get(String(id))?.has(user)),

  /** The studio's accounts, and the crowd that liked it before the studio started. */
  count: (id: Id) =>
    (crowds.get(String(id)) ?? spread(`praise ${id}`, 900)) + (likers.get(String(id))?.size ?? 0),

  /** For an item that brings its own number, or that is new and has none. */
  startAt: (id: Id, crowd: number) => void crowds.set(String(id), crowd),

  set(user: Account, id: Id, liked: boolean) {
    const users = likers.get(String(id)) ?? new Set()
    if (liked) users.add(user)
    else users.delete(user)
    likers.set(String(id), users)
  },
}

/** None for what the watch page plays, where one would look for them. */
function comments(id: Id) {
  const article = articles.get(Number(id))
  return article && hasVideo(article) ? 0 : spread(`talk ${id}`, 60)
}

export function likeRoutes(studio: Studio) {
  const change = (liked: boolean) =>
    forUser(({ params, query }, user) => {
      const id = params.id ?? query.get('id') ?? ''
      if (likes.has(user, id) === liked) return refusal(liked ? '您已经点赞过了' : '您还没有点赞')
      likes.set(user, id, liked)
      return success()
    })
  studio.post('/vrk-web/articles/approve_article/:id', change(true))
  studio.post('/vrk-web/articles/cancel_approve_article/:id', change(false))
  studio.post('/vrk-web/webuser-selfmedia/approveArticle', change(true))
  studio.post('/vrk-web/webuser-selfmedia/cancel_approve_article', change(false))

  studio.get(
    '/vrk-web/articles/check_like_status',
    forUser(({ query }, user) => success({ mine: likes.has(user, query.get('miId') ?? '') ? 1 : 0 })),
  )
  studio.get('/vrk-web/tv_news/get_synthesis_data/:id', ({ params: { id = '' } }) =>
    success({
      dicussCount: comments(id),
      praiseCount: likes.count(id),
      favouriteCount: String(spread(`keep ${id}`, 200) + favorites.count(id)),
    }),
  )
}
