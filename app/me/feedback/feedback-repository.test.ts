import { beforeEach, expect, test } from 'vitest'
import { loseNextAnswer } from '../../../tests/lost-answer.ts'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { MineFeedbackRecord } from './feedback-record.ts'
import { MineFeedbackRepository } from './feedback-repository.ts'

const message = { title: ' 黑屏 ', content: '没有画面', type: '播放问题', mediaUrls: [] }

beforeEach(async () => {
  await QvToken.setToken('session')
  await QvHttp.init()
  MineFeedbackRepository.feedbackRecordsStale = false
})

test('a message of 500 whole characters is sent trimmed, and outdates the records', async () => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  const [content, mediaList] = ['👨‍👩‍👧'.repeat(500), ['HTTPS://a.example/1.png']]
  await MineFeedbackRepository.submitFeedback({ ...message, content, mediaUrls: mediaList })
  expect(JSON.parse(seen[0]!.body)).toEqual({ wbId: 1, title: '黑屏', content, type: '播放问题', mediaList })
  expect(MineFeedbackRepository.feedbackRecordsStale).toBe(true)
})

test.each([
  [{ title: ' ', mediaUrls: ['temp/1.png'] }, 'invalid'],
  [{ content: '字'.repeat(501) }, 'invalid'],
  [{ mediaUrls: ['temp/1.png'] }, 'upload'],
  [{}, 'needLogin'],
])('a guest learns what is wrong with the message first: %#', async (change, code) => {
  await QvToken.clearToken()
  await expect(MineFeedbackRepository.submitFeedback({ ...message, ...change })).rejects.toMatchObject({
    code,
  })
})

test.each([
  [200, { code: 500, msg: '请重新登录' }, 'needLogin', ''],
  [200, { code: 500, msg: 'Exception: 提交太频繁' }, 'submit', '提交太频繁'],
  [200, '<html>', 'submit', '响应格式异常'],
  [502, '', 'network', ''],
])('the answer %s %j fails as %s', async (status, body, code, words) => {
  await serveApi((_, response) => ((response.statusCode = status), body))
  await expect(MineFeedbackRepository.submitFeedback(message)).rejects.toMatchObject({ code, message: words })
  expect(MineFeedbackRepository.feedbackRecordsStale).toBe(false)
})

test.each([0, 10_485_761])('a screenshot of %i bytes is not sent', async (bytes) => {
  const upload = MineFeedbackRepository.uploadFeedbackImage(bytes, 'temp/1.png')
  await expect(upload).rejects.toMatchObject({ code: 'tooLarge' })
})

test('a record is read from whichever fields the server filled', () => {
  const messageMedia = JSON.stringify([{ url: 'https://a.example/1' }, ' http://a.example/2', 3, 'temp/4'])
  const row = { id: 'NULL', miId: 12, title: null, userAvatar: 'face', replayContent: ' 好 ', messageMedia }
  expect(MineFeedbackRecord.tryParse(row)).toMatchObject({
    id: '12',
    title: '',
    avatar: 'face',
    replyContent: '好',
    mediaUrls: ['https://a.example/1', 'http://a.example/2'],
  })
  expect(MineFeedbackRecord.tryParse({ id: 1, messageMedia: '[' })?.mediaUrls).toEqual([])
  expect(MineFeedbackRecord.tryParse({ title: '没有编号' })).toBeUndefined()
})

test('a message whose answer was lost is not sent twice', async () => {
  await signInAtStudio('13900141147')
  loseNextAnswer()
  await expect(MineFeedbackRepository.submitFeedback(message)).rejects.toMatchObject({ code: 'network' })
  await MineFeedbackRepository.submitFeedback(message)
  expect((await MineFeedbackRepository.fetchFeedbackRecordsPage(1)).items).toHaveLength(1)
})
