/*
 * Checks the tip store against its samples: the order of comments, the refusals, and how long a
 * supplement lasts. The store is a single object for the whole module, so what one test adds is
 * still there for the next until the sign-in changes. Signing in is played by replacing the answer
 * of getToken.
 */
import { expect, test, vi } from 'vitest'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { QvToken } from '../../../core/server/token.ts'
import { tipStore } from './tip-store.ts'

const signInAs = (token: string) => vi.spyOn(QvToken, 'getToken').mockReturnValue(token)
const events = async () =>
  (await tipStore.fetchFollowUp('mine_refund')).followUp!.events.map(({ content }) => content)

test('comments come newest first', async () => {
  const { items, hasMore } = await tipStore.fetchComments(1, 'tip_street')
  expect([items.map(({ id }) => id), hasMore]).toEqual([['c_street_2', 'c_street_1'], false])
})

// The store measures comments in UTF-16 units: 100 emoji make 200 and pass, and one more character
// makes 201.
test.each([
  ['好', '8400900', undefined, '内容不存在或暂不可公开'],
  [' ', 'tip1', undefined, '请输入评论内容'],
  ['😀'.repeat(100), 'tip1', 'c_tip1_1', undefined],
  ['😀'.repeat(100) + '!', 'tip1', undefined, '评论不能超过200字'],
  ['好', 'tip1', 'c_street_1', '回复的评论不存在'],
])('comment %#', async (text, id, replyToId, message) => {
  signInAs('a')
  expect(await tipStore.submitComment(text, id, { replyToId })).toEqual({ ok: !message, message })
})

// Notes are measured in code points instead, so 1000 emoji pass although their length is 2000.
test.each([
  ['', 'mine_bus', [], '好', '无权查看该爆料'],
  ['a', 'tip1', [], '好', '无权查看该爆料'],
  ['a', '8400900', [], '好', '内容不存在'],
  ['a', 'mine_light', [], '好', '当前记录不能补充材料'],
  ['a', 'mine_bus', [' '], ' ', '请填写补充说明或添加图片、视频'],
  ['a', 'mine_bus', [], '😀'.repeat(1000), undefined],
  ['a', 'mine_bus', [], '好'.repeat(1001), '补充说明不能超过1000字'],
  ['a', 'mine_bus', [...'0123456789'], '', '最多添加 9 个文件'],
])('supplement %#', async (token, id, files, note, refusal) => {
  signInAs(token)
  expect(await tipStore.submitSupplement('', id, files, note)).toBe(refusal)
})

test('a supplement counts once, and goes with its sign-in', async () => {
  signInAs('a')
  const add = () => tipStore.submitSupplement('sup_1', 'mine_refund', ['a.jpg', 'b.mp4'], '')
  const before = await events()
  // Both calls succeed for the caller, yet the shared token lets only one event in.
  expect(await Promise.all([add(), add()])).toEqual([undefined, undefined])
  expect(await events()).toEqual(['已补充2个现场文件', ...before])
  expect(tipStore.peek('mine_refund')?.progressText).toBe('已补充材料')
  AuthSession.notifyUidChanged()
  expect(await events()).toEqual(before)
  // The same token counts again, because the used ones were dropped with the old session. Signing
  // in as somebody else then drops this supplement too.
  await add()
  signInAs('b')
  expect(await events()).toEqual(before)
})
