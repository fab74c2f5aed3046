/*
 * Answers requests for one article, drawing on two fixed odd cases, the creators' writings and the
 * newsroom's stories. Both news and creators' writings leave the first route in the same mmInfo
 * shape, with their addresses completed for the host that was asked. The second route gives a
 * creator's writing as it is stored, and turns to the community's posts when the id isn't among
 * them. Importing the module also puts the house style into the shared configuration.
 */
import { configuration } from '../configuration.ts'
import { stamp } from '../clock.ts'
import { askedPost } from '../community/post-routes.ts'
import { voice } from '../films/addresses.ts'
import { addressed, type Row } from '../news/addressed.ts'
import { articleRow, hasVideo, picture } from '../news/article-record.ts'
import { articles, type Article } from '../news/newsroom.ts'
import { spread } from '../news/spread.ts'
import { refusal, success, type Studio } from '../studio.ts'
import { bodyOf, readText } from './bodies.ts'

configuration.article_content_base_style = readText('house-style.css')

/** Articles that no list names: one that is only a headline, and one that has been withdrawn. */
const oddArticles = { headlineOnly: '2999001', withdrawn: '2999002' }

/** What creators have published, by id. Other features add theirs. */
export const creatorArticles = new Map<string, Row>().set('7100001', {
  id: 7100001,
  uid: 'hao-101',
  title: '在雾岭种了六年咖啡，我想说说那些没结果的树',
  pubAuthor: '半山咖啡笔记',
  pubDate: stamp(new Date(Date.now() - 26 * 3_600_000)),
  viewCnt: '4821',
  originalStatus: 1,
  cover169: picture('coffee', 7100001, 640, 360),
  content: readText('7100001.html'),
})

const editors = { zh: ['许望舒', '林小满', '周屿', '程一苇'], en: ['Mara Quill', 'Theo Marsh'] }

function articleDetail(article: Article, origin: string): Row {
  const { id, kind, english } = article
  const desk = english ? editors.en : editors.zh
  // Audio stories get a voice in any case; others get one only if they are neither plain text nor
  // carry a video, so a gallery without video is read aloud too.
  const isRead = kind === 'audio' || (kind !== 'text' && !hasVideo(article))
  // The keys after articleRow override its own of the same name. Without a film, the spread adds
  // nothing, and `videos` isn't set here.
  return {
    ...articleRow(article),
    ...(article.film && { videos: [article.film] }),
    miAuthor: desk[spread(`editor ${id}`, desk.length)],
    miContent: bodyOf(article, origin),
    voiceUrl: isRead ? voice(spread(`voice ${id}`, 3)) : null,
  }
}

/** History and favourites don't keep whose article it is, and ask for it as for news. */
const asNews = (writing: Row): Row => ({
  miId: writing.id,
  miLtitle: writing.title,
  miOrigin: writing.pubAuthor,
  miCover169: writing.cover169,
  miContent: writing.content,
  pubDate: writing.pubDate,
  miViewCnt: writing.viewCnt,
  originalSts: writing.originalStatus,
})

export function articleRoutes(studio: Studio) {
  studio.get('/vrk-web/tv_news/article/:id', ({ params: { id }, headers }) => {
    // A withdrawn article is a success without mmInfo, unlike an unknown id, which is refused
    // further down.
    if (id === oddArticles.withdrawn) return success()
    if (id === oddArticles.headlineOnly)
      return success({ mmInfo: { miId: id, miLtitle: '快讯：跨海轮渡今日十四时起恢复通航', miContent: '' } })
    // The newsroom's map has numbers for keys and the creators' map strings, hence the conversion
    // for this one alone.
    const article = articles.get(Number(id))
    const origin = `http://${headers.host}`
    const writing = creatorArticles.get(id)
    // Checked before the newsroom's result, so a creator's writing wins if both have the id.
    if (writing) return success({ mmInfo: addressed(asNews(writing), origin) })
    if (!article) return refusal('稿件不存在或已下线')
    return success({ mmInfo: addressed(articleDetail(article, origin), origin) })
  })
  // A missing id becomes an empty string. If neither source has an entry that the reader may see,
  // the answer is still a success, with a null result.
  studio.get('/vrk-web/webuser-selfmedia/getArticle', (request) =>
    success({ result: creatorArticles.get(request.query.get('id') ?? '') ?? askedPost(request) ?? null }),
  )
}
