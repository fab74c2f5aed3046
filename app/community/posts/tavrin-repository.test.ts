/*
 * Exercises the posts through `TavrinRepository`: the queries it sends, the one record behind each
 * post, publishing and the samples. Some tests answer requests themselves through `serveApi` and
 * look at what was sent; others sign in with `signInAtStudio` and follow one account after
 * another. Many keep hold of a post object across calls, since its changing in place is what they
 * check.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { loseNextAnswer } from '../../../tests/lost-answer.ts'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { clearLocalSession, rememberLoginUid } from '../../account/local-session.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
import { MineLikeRepository } from '../../personal/likes/mine-like-repository.ts'
import type { CirclePost } from './circle-post.ts'
import { postLikes } from './store/post-likes.ts'
import { publishedId } from './store/publishing.ts'
import { TavrinRepository as Tavrin } from './tavrin-repository.ts'

// `PostStore` is one map for the whole module and isn't emptied here, so a test that needs a fresh
// record must bring an id of its own.
beforeEach(async () => {
  await clearLocalSession('test')
  await QvStorage.init()
  await QvHttp.init()
})

const ids = (posts: { id: string }[]) => posts.map(({ id }) => id)
/**
 * Asks again on every call, so a second call also stands for a refresh of the feed.
 */
const firstPost = async () => (await Tavrin.fetchPosts('recommend', 1)).items[0]!
const pageWith = (...records: unknown[]) => ({ code: 200, result: { records } })

test('each feed asks with its own query', async () => {
  const { seen } = await serveApi(() => pageWith({ id: 'q', topicId: 7, topicName: '海边' }))
  // Page 0 must go out as 1, and a blank topic must leave no parameter behind.
  await Tavrin.fetchPosts('recommend', 0, { topicId: ' ' })
  await Tavrin.fetchPosts('snapshot', 2, { snapshotFilter: 'hot', topicId: ' 12 ' })
  await Tavrin.fetchArticlesFromApi('interest', 1, { onlyJoined: true })
  await Tavrin.fetchMineSnapshots(1, 'reviewing')
  // Cuts off everything up to the fixed first parameters and compares the rest as one string, so
  // the order of the parameters counts too.
  expect(seen.map(({ url }) => decodeURIComponent(url.split('wbId=1&')[1]!))).toEqual([
    'pageSize=10&pageNo=1&uid=&atype=圈子动态',
    'pageSize=10&pageNo=2&uid=&atype=随手拍&sort=view_cnt&order=desc&topicId=12',
    'pageSize=10&pageNo=1&uid=&onlyJoined=1',
    'pageNo=1&pageSize=10&atype=随手拍&approveStatus=-1',
  ])
  // Nobody asked for topics here: the title was picked up from the record in the feed.
  expect(Tavrin.snapshotTopicTitle('7')).toBe('海边')
})

test('topics keep their places in the palette, and circles need an id and a name', async () => {
  // One answer serves both calls below: topics are read from `page`, circles from `result`.
  await serveApi(() => ({
    ...pageWith({ gid: '', grpId: 42, grpNm: ' 海岛 ' }, { gid: 3 }),
    page: {
      records: [
        { id: 1, keyword: '# 旅行 #', num: '8' },
        { id: 2, keyword: '#' },
        { id: 3, keyword: '海' },
      ],
      pages: 2,
    },
  }))
  // The third topic has place 2 and so the palette's third colour. `hasMore` holds because this is
  // page 1 of 2.
  expect(await Tavrin.fetchSnapshotTopicsPage(1)).toMatchObject({
    items: [
      { id: '1', title: '旅行', keyword: '# 旅行 #', participantCount: 8 },
      { id: '2', title: '#' },
      { id: '3', title: '海', color: '#22c55e' },
    ],
    hasMore: true,
  })
  // An empty `gid` gives way to `grpId`, and the second circle is dropped for want of a name.
  expect((await Tavrin.fetchJoinedCirclesPage(1)).items).toEqual([
    { id: '42', name: '海岛', coverUrl: '', intro: '' },
  ])
})

describe('a post is one record', () => {
  test('in its feed and on its page, and its flags belong to the user', async () => {
    await signInAtStudio('13900161001')
    const post = await firstPost()
    // Read as a number now, because the record's own count changes with the like.
    const likes = post.likeCount
    await Promise.all([Tavrin.toggleLike(post), Tavrin.toggleFavorite(post)])
    // `toBe` asks for the very same object, not for an equal one.
    expect(await Tavrin.fetchSnapshotDetail(post.id)).toBe(post)
    expect(post).toMatchObject({ isLiked: true, isFavorited: true, likeCount: likes + 1 })
    expect((await FavoriteRepository.fetch('all', 1)).items).toMatchObject([
      { contentId: post.id, kind: 'moment', title: post.content, cover: post.imageUrls[0] },
    ])

    await clearLocalSession('test')
    // Nothing was fetched since the sign-out; the record that was held all along has lost its
    // flags.
    expect(post).toMatchObject({ isLiked: false, isFavorited: false })
    await signInAtStudio('13900161002')
    await Tavrin.toggleLike(post)
    await Tavrin.fetchSnapshotDetail(post.id)
    // Two more than at the start: the first user's like still counts, though the heart shown is
    // now the second user's own.
    expect(post).toMatchObject({ isLiked: true, isFavorited: false, likeCount: likes + 2 })
  })

  test('whose heart comes back with its user, and stays for a tap from before the sign-in', async () => {
    await signInAtStudio('13900161005')
    const post = await firstPost()
    await Tavrin.toggleLike(post)
    await signInAtStudio('13900161006')
    expect(post.isLiked).toBe(false)
    await signInAtStudio('13900161005')
    // Polled, as the heart isn't there at once when the sign-in ends.
    await expect.poll(() => post.isLiked).toBe(true)
    // Wants a state that already holds, so the like must stay on instead of being turned around.
    await postLikes.want(post, true)
    expect(await firstPost()).toMatchObject({ isLiked: true })
  })

  test('which asks before it turns a flag that only a guest was told', async () => {
    // The feed says nothing about a like, while the post's own answer says that it is liked.
    const { seen } = await serveApi(({ url }) =>
      url.includes('getArticles') ? pageWith({ id: 'g' }) : { code: 200, result: { id: 'g', likeStaus: 1 } },
    )
    const post = await firstPost()
    await QvToken.setToken('token')
    await Tavrin.toggleLike(post)
    expect(post.isLiked).toBe(true)
    // One request for the feed and one to ask for the post. It turned out to be liked already, so
    // no like was sent.
    expect(seen.map(({ method }) => method)).toEqual(['GET', 'GET'])
  })

  // The first column names the case and also serves as the post's id, which gives each row a
  // record of its own. The third is what the late answer claims, against what the user did.
  test.each([
    ['a like', (post: CirclePost) => Tavrin.toggleLike(post), '0', { isLiked: true, likeCount: 4 }],
    ['a sign-out', () => clearLocalSession('test'), '1', { isLiked: false }],
  ])('which an answer from before %s leaves alone', async (id, meanwhile, likeStaus, expected) => {
    await QvToken.setToken('token')
    let held: Promise<unknown> | undefined
    await serveApi(async ({ method }) => {
      // Holds back reads alone: the like that is being sent must get through, since `held` waits
      // for it.
      if (method === 'GET') await held
      return pageWith({ id, approveCnt: 3, likeStaus: held ? likeStaus : '0' })
    })
    const post = await firstPost()
    // Asked before the user acts; the handler then waits for `held`, which is set in the next
    // statement.
    const late = firstPost()
    held = meanwhile(post)
    // The late answer still says 3 likes and no heart, yet the user's own like keeps the count at
    // 4.
    expect(await late).toMatchObject(expected)
  })

  test('which keeps the flags that an answer is silent about', async () => {
    // The second answer mentions the like but not the favourite, so the favourite stays as the
    // first one told it.
    const answers = [
      pageWith({ id: 's', isFav: 1, likeStatus: 1 }),
      { code: 200, result: { id: 's', likeStatus: 0 } },
    ]
    await serveApi(() => answers.shift() ?? { code: 200, result: null })
    await firstPost()
    expect(await Tavrin.fetchSnapshotDetail('s')).toMatchObject({ isFavorited: true, isLiked: false })
    // A null result means no post, even though the store still has the record.
    expect(await Tavrin.fetchSnapshotDetail('s')).toBeUndefined()
  })

  test('of which a refused like takes back only its own fields', async () => {
    await QvToken.setToken('token')
    await serveApi(({ url }) =>
      url.includes('approve') ? { code: 500 } : pageWith({ id: 'r', approveCnt: 3, likeStaus: 0, isFav: 0 }),
    )
    const post = await firstPost()
    const turns = [Tavrin.toggleLike(post), Tavrin.toggleFavorite(post)]
    // Checked before any answer can be in: the heart and the count, from 3 to 4, move at the tap.
    expect(post).toMatchObject({ isLiked: true, likeCount: 4, isFavorited: true })
    expect(await Promise.all(turns)).toEqual([false, true])
    // The refusal takes back the like and its count; the favourite that was turned at the same
    // time stays.
    expect(post).toMatchObject({ isLiked: false, likeCount: 3, isFavorited: true })
  })

  test('which the list of likes follows and changes', async () => {
    await signInAtStudio('13900161003')
    // Fetching the list comes first: the like it holds for p4 is then adopted by the post's
    // record.
    await MineLikeRepository.fetch('all', 1, true)
    const post = (await Tavrin.fetchPostsByUser('u3')).find(({ id }) => id === 'p4')!
    // The sample begins with 128 likes, and the adopted one makes 129.
    expect(post).toMatchObject({ isLiked: true, likeCount: 129 })
    await MineLikeRepository.setLiked('p4', 'snapshot', false)
    expect(post).toMatchObject({ isLiked: false, likeCount: 128 })
  })
})

describe('publishing', () => {
  test('lists the snapshot for everybody and among one’s own, until the sign-out', async () => {
    await signInAtStudio('13900161004')
    // Each family is one visible character made of several code points. With the line break
    // removed, the title's 60 characters are the first five and 55 families, none cut apart.
    const content = `一二三四五\r\n${'👨‍👩‍👧'.repeat(65)}`
    const images = [{ url: 'https://pictures.example.org/a.png', width: 4, height: 3 }]
    const { id } = await Tavrin.publishArticle({ atype: '随手拍', content, images, topicId: ' coast ' })
    // The ratio is 4 divided by 3, rounded to four places, and the topic's id has lost its blanks.
    expect((await Tavrin.fetchMineSnapshots(1, 'published')).posts).toMatchObject([
      { id, content, title: `一二三四五${'👨‍👩‍👧'.repeat(55)}`, images: [{ ratio: 1.3333 }], topicId: 'coast' },
    ])
    expect(await Tavrin.fetchMineItem(id)).toMatchObject({ status: 'published', mediaCount: 1 })
    await clearLocalSession('test')
    expect(await Tavrin.fetchMineItem(id)).toBeUndefined()
  })

  test.each(['随手拍', '圈子动态'])(
    'finds a %s whose answer was lost, and sends no second',
    async (atype) => {
      await signInAtStudio('13900161007')
      const written = { atype, grpId: '42', content: '浪很大\n真的', images: [{ url: 'https://h/1.jpg' }] }
      // The post is made but its answer never arrives, so the first call fails while the post
      // exists.
      const posting = loseNextAnswer()
      await expect(Tavrin.publishArticle(written)).rejects.toThrow('receiveTimeout')
      const found = await Tavrin.publishArticle(written)
      // Still one sending: the second call found the post of the first and answered its id.
      expect([await Tavrin.fetchSnapshotDetail(found.id), posting.mock.calls.length]).toEqual([found, 1])

      // Meant so, the same goes out again; and so does what was changed.
      expect((await Tavrin.publishArticle(written)).id).not.toBe(found.id)
      loseNextAnswer()
      await Tavrin.publishArticle(written).catch(() => {})
      // The media are compared along with the text, so the same words with another picture don't
      // pass for the lost post.
      const changed = await Tavrin.publishArticle({ ...written, images: [{ url: 'https://h/2.jpg' }] })
      expect((await Tavrin.fetchSnapshotDetail(changed.id))?.imageUrls).toEqual(['https://h/2.jpg'])
    },
  )

  // A post counts as the lost one if it isn't older than the first try. One of this moment is
  // taken; one of five minutes ago isn't, and the text goes out again as 'new'.
  test.each([
    [0, 'listed', '随手拍'],
    [0, 'listed', '圈子动态'],
    [5, 'new', '随手拍'],
  ])('takes a post of %i minutes ago with the same words for the %s one (%s)', async (minutes, id, atype) => {
    await QvToken.setToken('session')
    let tries = 0
    await serveApi(({ url }, response) => {
      const pubDate = new Date(Date.now() - minutes * 60_000).toISOString()
      // A circle shows nothing that is still under review.
      if (url.includes('getArticlesList')) return pageWith({ id: 'listed', atype, content: '打卡', pubDate })
      // Must follow the check for `getArticlesList`, whose address contains this word too.
      if (url.includes('getArticles')) return pageWith()
      // Just the sending of the post gets this far: the first try fails, the second is answered.
      if (!tries++) response.statusCode = 502
      return { code: 200, result: 'new' }
    })
    const written = { atype, content: '打卡' }
    await expect(Tavrin.publishArticle(written)).rejects.toThrow('502')
    expect(await Tavrin.publishArticle(written)).toMatchObject({ id })
  })

  test('sends nothing without content, nor uploads for a guest', async () => {
    const { seen } = await serveApi(() => ({ code: 200 }))
    await expect(Tavrin.publishArticle({ atype: '随手拍', content: ' ' })).rejects.toThrow(
      'content or media required',
    )
    await expect(Tavrin.uploadPublishMedia('temp/a.jpg')).rejects.toThrow('请先登录')
    // Both refusals come before any request is made.
    expect(seen).toEqual([])
  })

  // The text 'null' is no id, so `miId` is next, ahead of the result. A boolean result tells of
  // success, not of an id, and gives an empty text.
  test.each([
    [{ id: 'null', miId: 5, result: 6 }, '5'],
    [{ result: 123 }, '123'],
    [{ data: { articleId: 'a' } }, 'a'],
    [{ result: true }, ''],
  ])('finds the new id in %j', (answer, id) => expect(publishedId(answer)).toBe(id))
})

describe('the samples', () => {
  // A mock token makes the lists of own snapshots come from the samples instead of the server.
  beforeEach(() => QvToken.setToken('mock-1'))

  test('count one view, and take a reworked snapshot back under review', async () => {
    // Opened twice at the same time, it counts one view: 986 becomes 987.
    await Promise.all([Tavrin.fetchSnapshotDetail('mine_4'), Tavrin.fetchSnapshotDetail('mine_4')])
    expect((await Tavrin.fetchMineItem('mine_4'))?.viewCount).toBe(987)
    await Tavrin.resubmitMineSnapshot('mine_4', {
      content: ' 新 ',
      imagePaths: ['b', 'a'],
      topicIds: ['life'],
    })
    // The old record is forgotten, and a new one is made when the list below is fetched.
    expect(await Tavrin.fetchSnapshotDetail('mine_4')).toBeUndefined()
    // The reworked snapshot keeps its place behind `mine_2`, and its counts start at 0.
    expect((await Tavrin.fetchMineSnapshots(1, 'reviewing')).posts).toMatchObject([
      { id: 'mine_2' },
      { id: 'mine_4', content: '新', imageUrls: ['b', 'a'], viewCount: 0 },
    ])
    await clearLocalSession('test')
    // The sign-out dropped the list, so the sample is back as it was before the rework.
    expect(await Tavrin.fetchMineItem('mine_4')).toMatchObject({ status: 'published', viewCount: 986 })
  })

  test('sort comments into threads, and check a new one', async () => {
    const roots = async (sort: 'hot' | 'latest') =>
      (await Tavrin.fetchSnapshotComments('p4', sort)).threads.map(({ comment, replies }) =>
        ids([comment, ...replies]),
      )
    // Sorting moves whole threads: the reply `sc3` stays behind its root `sc2` in both orders.
    expect(await roots('hot')).toEqual([['sc1'], ['sc2', 'sc3']])
    expect(await roots('latest')).toEqual([['sc2', 'sc3'], ['sc1']])
    // This character takes two UTF-16 units, so a text with a `length` of 400 must pass: the limit
    // counts characters.
    await Tavrin.submitSnapshotComment('p4', 'sc1', '𠮷'.repeat(200))
    await expect(Tavrin.submitSnapshotComment('p4', undefined, '字'.repeat(201))).rejects.toThrow('too long')
    await expect(Tavrin.submitSnapshotComment('p4', 'sc4', '好')).rejects.toThrow('comment not found')
  })

  test('keep no follow, liked comment or own post for whoever signs in next', async () => {
    await signInAtStudio('13900161007')
    await Tavrin.toggleFollow('u2')
    await Tavrin.toggleCommentLike('sc1')
    const { comment } = (await Tavrin.fetchSnapshotComments('p4', 'hot')).threads[0]!
    expect(comment).toMatchObject({ id: 'sc1', isLiked: true, likeCount: 13 })
    const { id } = await Tavrin.publishArticle({ atype: '随手拍', content: '我的' })
    await signInAtStudio('13900161008')
    expect(Tavrin.isFollowed('u2')).toBe(false)
    // The same object as before the second sign-in, which has lost the heart and the one like that
    // came with it.
    expect(comment).toMatchObject({ isLiked: false, likeCount: 12 })
    expect(await Tavrin.fetchMineItem(id)).toBeUndefined()
    // The published post is no longer under `u_me`, while the two published samples are there
    // again, seeded by the call before.
    expect(ids(await Tavrin.fetchPostsByUser('u_me'))).toEqual(['mine_1', 'mine_4'])
  })

  test('know whoever wrote a post that was seen, and let nobody follow themselves', async () => {
    await serveApi(() =>
      pageWith(
        { id: 'w', createBy: 'fan', pubAuthor: '阿婆' },
        { id: 'm', createBy: 33 },
        { id: 'k', createBy: 'u4' },
      ),
    )
    await firstPost()
    expect(await Tavrin.fetchSnapshotUser('fan')).toMatchObject({ name: '阿婆' })
    // The name comes from the record, which has none and so shows the general one, and the badge
    // from the sample user.
    expect(await Tavrin.fetchSnapshotUser('u4')).toMatchObject({ name: '用户', badgeLabel: '摄影达人' })
    expect(await Tavrin.toggleFollow('fan')).toBe(true)
    await rememberLoginUid('33')
    // Author 33 becomes the user themselves with the uid set just before, and following is
    // refused.
    expect(await Tavrin.toggleFollow('33')).toBe(false)
  })

  test('follow only other known authors', async () => {
    await QvToken.setToken('token')
    // The last is a property that plain objects inherit, which a bare lookup by key would take for
    // a user.
    const known = ['u1', 'u_me', 'constructor']
    expect(await Promise.all(known.map(Tavrin.toggleFollow))).toEqual([true, false, false])
    expect(known.map(Tavrin.isFollowed)).toEqual([true, false, false])
    await Tavrin.toggleFollow('u1')
    expect(Tavrin.isFollowed('u1')).toBe(false)
  })
})
