/*
 * Checks the post card in a real browser page: where taps lead, when text unfolds, the shape of
 * pictures, and how likes and comments behave when the server fails or the user backs out. `post`
 * puts a record into the shared `PostStore`, `showCards` mounts cards among blank target pages,
 * and the tests then find things by role and visible words, as a user would.
 */
import { Profiler } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../../tests/show.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { HttpError } from '../../../core/server/failures.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { circlePost, type CirclePost } from '../circle-post.ts'
import { postLikes } from '../store/post-likes.ts'
import { PostStore } from '../store/post-store.ts'
import { toggleLike } from '../store/reactions.ts'
import { sampleUsers } from '../store/samples.ts'
import { SnapshotFeedPostCard } from './post-card.tsx'

/**
 * A string has to match the whole name, so '点赞 7' can't find a button called '点赞 78'.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })
const sees = (words: string) => expect.element(page.getByText(words, { exact: true })).toBeVisible()
const pictures = (count: number) => Array<string>(count).fill('assets/circle/feed_leaf.jpg')

/**
 * A fresh id keeps each post separate in the shared store, unless the test gives its own.
 */
const post = (told: Partial<CirclePost> = {}) =>
  PostStore.remember(
    circlePost({ id: crypto.randomUUID(), categoryId: 'recommend', author: sampleUsers.u2, ...told }),
  )

/** Answers the places of the cards that were drawn again since. */
async function showCards(...posts: CirclePost[]) {
  // Holds places rather than ids, because one post may be shown on several cards. First draws are
  // left out by the `mount` phase.
  const drawn = new Set<number>()
  const cards = posts.map((shown, place) => (
    <Profiler key={place} id="card" onRender={(_, phase) => phase !== 'mount' && drawn.add(place)}>
      <SnapshotFeedPostCard post={shown} />
    </Profiler>
  ))
  // Blank pages under the real route names let a tap navigate without loading the real screens.
  const others = ['/login', '/tavrin-snapshot-detail', '/tavrin-snapshot-topic', '/tavrin-image-preview']
  await showApp([{ name: '/', page: () => cards }, ...others.map((name) => ({ name, page: () => null }))])
  return drawn
}

beforeEach(() => QvStorage.init())
afterEach(() => vi.restoreAllMocks())

// The text is 78 characters and the topic 3, together 81, just enough for the unfold button to
// appear. Unfolding must open no page, hence the empty list.
test.each([
  ['#海#', ['/tavrin-snapshot-topic', { id: '7', title: '#海#' }]],
  ['查看第2张图片', ['/tavrin-image-preview', { urls: pictures(3), initialIndex: 1 }]],
  [/Tavrin观察员/, ['/tavrin-snapshot-detail', { id: 'tapped' }]],
  ['展开', []],
])('a tap on %s does one thing', async (name, opened) => {
  await showCards(
    post({
      id: 'tapped',
      topicId: '7',
      topicTitle: '#海#',
      content: '浪'.repeat(78),
      imageUrls: pictures(3),
    }),
  )
  await button(name).click()
  // The first page is the one with the cards, so only what was opened on top of it is compared.
  expect(QvNavigator.pages.slice(1).flatMap((layer) => [layer.name, layer.arguments])).toEqual(opened)
})

test('a text of many short lines can be unfolded too', async () => {
  // The first text is exactly 80 characters on one line, which is not over the limit, so the only
  // unfold button belongs to the second card with its five lines.
  await showCards(post({ content: '浪'.repeat(80) }), post({ content: '一\n二\n三\n四\n五' }))
  const height = () => document.querySelectorAll('article p')[1]!.clientHeight
  // Four lines of 20 show while folded; the fifth brings the height to 100.
  expect(height()).toBe(80)
  await button('展开').click()
  await expect.poll(height).toBe(100)
})

test('pictures take their own shape, and four stand two by two', async () => {
  const one = (image: object) => post({ imageUrls: pictures(1), images: [{ url: '', ...image }] })
  await showCards(
    one({ width: 300, height: 600 }),
    one({}),
    post({ imageUrls: pictures(1) }),
    post({ imageUrls: pictures(4) }),
  )
  // The shape 300 by 600 has ratio 0.5, so its width is 280 × 0.5 = 140. An image without sizes is
  // drawn square, and a post without image details gets 4:3, which is 240 by 180.
  const boxes = button(/查看第/)
    .elements()
    .map((tile) => tile.getBoundingClientRect())
  expect(boxes.slice(0, 3).map(({ width, height }) => `${width}×${height}`)).toEqual([
    '140×280',
    '240×240',
    '240×180',
  ])
  // Boxes 3 to 6 are the four tiles. Box 5 is the third of them and must start the second row,
  // right under the first.
  expect(boxes[5]!.left).toBe(boxes[3]!.left)
})

test('a like shows at once on every card of its post, draws no other, and goes if the server fails', async () => {
  await QvToken.setToken('token')
  // The answer is held back so the test can see the like while the request is still open, and is
  // rejected later to see it undone.
  const answer = Promise.withResolvers<never>()
  vi.spyOn(QvHttp, 'post').mockReturnValue(answer.promise)
  const liked = post({ likeCount: 7 })
  postLikes.tell(liked.id, { on: false })
  const drawn = await showCards(liked, post(), liked)
  // Pictures that are late draw their cards again by themselves, and so does the page's first real tap.
  await new Promise((done) => setTimeout(done, 1000))
  // Forgets the draws made while the page settled, so that only those caused by the like are
  // counted.
  drawn.clear()
  void toggleLike(liked)
  await expect.poll(() => button('点赞 8').elements()).toHaveLength(2)
  // Places 0 and 2 show the liked post; the card between them must stay untouched.
  expect([...drawn].sort()).toEqual([0, 2])
  answer.reject(new HttpError('connection'))
  await sees('操作失败，请重试')
  await expect.poll(() => button('点赞 7').elements()).toHaveLength(2)
})

test('a guest who leaves the sign-in has liked nothing', async () => {
  const sent = vi.spyOn(QvHttp, 'post')
  await showCards(post())
  await button('点赞 0').click()
  await expect.poll(() => QvNavigator.currentRoute).toBe('/login')
  QvNavigator.pop()
  await expect.element(button('点赞 0')).toHaveAttribute('aria-pressed', 'false')
  expect(sent).not.toHaveBeenCalled()
})

test('a comment needs words, and stays written until it has been sent', async () => {
  const shown = post()
  await showCards(shown)
  const field = page.getByRole('textbox')
  await button('评论 0').click()
  await field.fill('  ')
  await button('提交').click()
  await sees('请输入评论内容')
  await field.fill('真好看')
  // With the post gone from the store the send fails, and the draft must survive that.
  PostStore.forget(shown.id)
  await button('提交').click()
  await sees('提交失败')

  PostStore.remember(shown)
  // Waits for the old sheet to leave, so the next look at the field can only find the new one.
  await expect.element(field).not.toBeInTheDocument()
  await button('评论 0').click()
  await expect.element(field).toHaveValue('真好看')
  await button('提交').click()
  await sees('评论已提交，待审核')
})
