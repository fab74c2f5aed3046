import { beforeAll, expect, test } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvStorage } from '../../../core/storage.ts'
import { quizLook, withColors } from './look.ts'
import { SurveyVoteRepository } from './survey-vote-repository.ts'
import { parseSurveyVoteQuestion, SurveyVoteException, surveyVoteJoinedAnswer } from './survey-vote.ts'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const options = [
  { attrVal: 'A', attrLbl: '<b>甲</b>' },
  { attrVal: 0 },
  { attrVal: ' ' },
  null,
  { attrVal: 'C' },
]
const question = (mstoType: unknown, more = {}) =>
  parseSurveyVoteQuestion({ mstoType, mstoId: 17, mstoItemLbl: '___和____', options, ...more })!

test('a page keeps the rows that can be read', async () => {
  const list = [
    { id: 7, mstTitle: '<p>潮 \n汐</p>', count: '3' },
    { id: ' ', mstTitle: '甲' },
    { id: 8, mstTitle: '<p></p>' },
    5,
  ]
  const { seen } = await serveApi(() => ({ code: 0, page: { currPage: '2', totalPage: 3, list } }))
  expect(await SurveyVoteRepository.fetchPage(0)).toEqual({
    items: [{ id: '7', title: '潮 汐', content: '', count: 3, headImage: '', backgroundImage: '' }],
    page: 2,
    hasMore: true,
  })
  expect(seen[0]!.url).toContain('page=1&limit=10&mstType=4')
  await serveApi(() => ({ code: 200, page: null }))
  expect(await SurveyVoteRepository.fetchPage(3)).toEqual({ items: [], page: 3, hasMore: false })
})

test('a question needs a known type, a key and a stem', () => {
  expect(question('4')).toMatchObject({ key: 'P17', type: 4, blankCount: 2 })
  expect(question(1).options.map(({ label }) => label)).toEqual(['甲', '0', 'C'])
  expect([
    question(0),
    question(6),
    question(1, { mstoId: null }),
    question(1, { mstoItemLbl: '<br>' }),
  ]).toEqual(Array(4).fill(undefined))
})

test.each([
  [1, { chosen: ' A ' }, 'A'],
  [3, { chosen: '' }, undefined],
  [2, { chosenSet: new Set(['C', 'X', 'A']) }, 'A,C'],
  [2, { chosenSet: new Set(['X']) }, undefined],
  [4, { blanks: [' 日', '月 '] }, '日,月'],
  [4, { blanks: ['a', ' '] }, undefined],
  [5, { essay: '\n' }, undefined],
])('the answer to type %i from %o', (type, inputs, answer) => {
  expect(surveyVoteJoinedAnswer(question(type), inputs)).toBe(answer)
})

test.each([
  ['success', '提交成功'],
  [' 感谢参与 ', '感谢参与'],
])('a submission holds only its questions’ answers, and %j is told as %s', async (msg, told) => {
  const { seen } = await serveApi(() => ({ code: 200, msg }))
  const answers = new Map(Object.entries({ P17: ' A ', blank: ' ', foreign: 'B' }))
  expect(
    await SurveyVoteRepository.submit(answers, ' 9 ', [question(1), question(5, { optionName: 'blank' })]),
  ).toBe(told)
  expect(JSON.parse(seen[0]!.body)).toEqual({ mstId: '9', P17: 'A', wbId: 1 })
})

const { fetchPage, fetchDetail, hasSubmitted } = SurveyVoteRepository

test.each([
  ['答题列表响应格式异常', () => fetchPage(1), { code: 200, page: [] }],
  ['答题详情缺少题目', () => fetchDetail('1'), { code: 200 }],
  ['问卷答题无效', () => fetchDetail(' '), { code: 200 }],
  ['活动已下线', () => hasSubmitted('1'), { code: 500, msg: '活动已下线' }],
  ['网络异常，请稍后重试', () => hasSubmitted('1'), 502],
  ['登录已过期，请重新登录', () => hasSubmitted('1'), 401],
])('a call fails with %s', async (words, call, answer) => {
  await serveApi((_, response) =>
    typeof answer === 'number' ? void response.writeHead(answer).end() : answer,
  )
  await expect(call()).rejects.toStrictEqual(new SurveyVoteException(words))
})

test.each([
  [0x8010b98f, '#10b98f80'],
  [' 0xFF0000FF ', '#0000ffff'],
  ['255', '#0000ff00'],
  ['red', quizLook.accent],
  ['', quizLook.accent],
])('the colour argument %j', (accent, color) => {
  expect(withColors(quizLook, { accent })).toEqual({ ...quizLook, accent: color })
})
