/*
 * Answers for the creators' accounts: recommendations, details, and following or leaving them. Who
 * follows whom is kept in the map `follows`, and the flags and counts in the rows are worked out
 * from it for each answer, so a change shows in the next one. Loading the module already adds
 * configuration keys, two kinds of shared page, a news block and the article feed "5";
 * `creatorRoutes` adds the routes.
 */
import { forUser, sample, userOf, type Account } from '../accounts/accounts.ts'
import { creatorArticles } from '../articles/article-routes.ts'
import { articleFeeds, recordsPage } from '../community/post-routes.ts'
import { configuration } from '../configuration.ts'
import type { Row } from '../news/addressed.ts'
import { picture } from '../news/article-record.ts'
import { blocks, pointer } from '../news/blocks.ts'
import { latest } from '../news/newsroom.ts'
import { sharedPageKinds } from '../news/pages.ts'
import { themeOf } from '../news/story-file.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { articlesOf, creatorOf, creators, type Creator } from './creators.ts'

const base = '/vrk-web/webuser-selfmedia'
const categories = ['生活', '政务', '媒体', '文旅', '机构', '体育', '教育', '公益']

configuration.allow_reg_selvorahao = 'true'
// Both keys end in `_h5_url`, so `configurationRoutes` puts the public site before them. The words
// "creator" and "writing" are the kinds of page set below.
configuration.media_homepage_h5_url = '/pages/creator-'
configuration.media_article_detail_h5_url = '/pages/writing-'

sharedPageKinds.set('creator', (uid) => {
  const creator = creatorOf(uid)
  const titles = articlesOf(uid).map(({ title }) => `· ${title}。`)
  return (
    creator && { title: creator.name, scene: creator.scenes[0] ?? 'sea', text: [creator.intro, ...titles] }
  )
})

// `publish` joins the paragraphs with line breaks, which are what the text is split at here. Its
// figure leaves an empty line once the tags are gone, and the last filter drops that.
sharedPageKinds.set('writing', (id) => {
  const article = creatorArticles.get(id)
  if (!article) return undefined
  const lines = String(article.content)
    .replace(/<[^>]*>/g, '')
    .split('\n')
  // "/pictures/harbour/…" splits into "", "pictures" and "harbour", so the scene is the third
  // part.
  const scene = String(article.cover169).split('/')[2]!
  return { title: String(article.title), scene, text: lines.filter((line) => line) }
})

// The three names must stand in `accounts.txt`, each with a scene. A creator without a fitting
// story that is more than text gets no banner, so there may be fewer than three.
blocks.app_banner_selvorahao = () =>
  ['海龟救护站', '海岛文旅', '海岛博物馆'].flatMap((name) => {
    const scene = creators.find((creator) => creator.name === name)!.scenes[0]!
    const story = latest.find((story) => themeOf(story) === scene && story.kind !== 'text')
    return story ? { ...pointer(story, picture(scene, story.id, 750, 422)), miOrigin: name } : []
  })

/** Whom each account follows, the newest first. */
const follows = new Map<Account, Creator[]>([[sample, creators.filter((one) => one.followedBySample)]])

/**
 * Without a user, or for one who has never followed anybody, this is a new empty list that
 * `follows` doesn't hold; changes have to go through `follows.set`.
 */
const followsOf = (user?: Account) => (user && follows.get(user)) ?? []

const full = ({ headers }: StudioRequest, path: unknown) => `http://${headers.host}${path}`

/**
 * The number in the file comes without the accounts here: 1200 there and the sample account
 * following makes 1201.
 */
const followersOf = (creator: Creator) =>
  creator.followers + [...follows.values()].filter((followed) => followed.includes(creator)).length

const creatorRow = (request: StudioRequest) => (creator: Creator) => ({
  uid: creator.uid,
  nick: creator.name,
  headimgurl: full(request, creator.avatar),
  smIntro: creator.intro,
  smType: creator.category,
  verified: creator.verified ? 1 : 0,
  isFollowed: followsOf(userOf(request)).includes(creator),
  followersCount: followersOf(creator),
})

// Without `createBy` the feed holds the articles of all creators. `content` is set to undefined so
// that JSON leaves the long text out of the list; the keys after the spread replace the article's
// own.
articleFeeds.set('5', (request) =>
  recordsPage(request, articlesOf(request.query.get('createBy')), (article): Row => ({
    ...article,
    content: undefined,
    createBy: article.uid,
    cover169: full(request, article.cover169),
    authorAvastar: full(request, creatorOf(article.uid)?.avatar),
  })),
)

export function creatorRoutes(studio: Studio) {
  studio.get('/vrk-web/app-config/multidata/root/1/ugc_type', () =>
    success({ result: categories.map((sname) => ({ sname, lname: `${sname}号` })) }),
  )
  studio.get(`${base}/get_recommend_users`, (request) => {
    const category = request.query.get('smType')
    const found = creators.filter((creator) => !category || creator.category === category)
    return success({ page: recordsPage(request, found, creatorRow(request)) })
  })
  studio.get('/vrk-web/webuser/getSelfMediaDetail', (request) => {
    const creator = creatorOf(request.query.get('uid'))
    if (!creator) return refusal('账号不存在')
    return success({ user: { ...creatorRow(request)(creator), articleCnt: articlesOf(creator.uid).length } })
  })
  studio.get(
    `${base}/getMyFollowSelfMedias`,
    forUser((request, user) =>
      success({
        page: recordsPage(request, followsOf(user), (creator) => ({
          selfmediaUid: creator.uid,
          selfmediaName: creator.name,
          selfmediaImg: full(request, creator.avatar),
          smVerified: creator.verified ? '1' : '0',
          followersCount: followersOf(creator),
        })),
      }),
    ),
  )
  // The app's own sample accounts are unknown here: following them succeeds and changes nothing.
  const change = (followed: boolean) =>
    forUser(({ query }, user) => {
      // `followed` is the state that is asked for; a known creator who is in it already is
      // refused.
      const creator = creatorOf(query.get('selfMediaUid'))
      if (creator && followsOf(user).includes(creator) === followed)
        return refusal(followed ? '您已经关注过了' : '您还没有关注')
      // Taking the creator out first serves both ways: with [A], following B gives [B, A], and
      // leaving A then gives [B]. For an unknown creator the list stays as it was.
      const others = followsOf(user).filter((other) => other !== creator)
      follows.set(user, followed && creator ? [creator, ...others] : others)
      return success()
    })
  studio.post(`${base}/followSelfMedia`, change(true))
  studio.post(`${base}/cancelSelfMedia`, change(false))
}
