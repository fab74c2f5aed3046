import { reaction } from 'mobx'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { loseNextAnswer } from '../../../../tests/lost-answer.ts'
import { showApp } from '../../../../tests/show.tsx'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { HttpError } from '../../../core/server/failures.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { QvScore } from '../../../core/server/score.ts'
import { QvToken } from '../../../core/server/token.ts'
import { TavrinPoints } from '../points.ts'
import { openPaper } from './open-paper.ts'
import { TavrinQuizPage } from './paper-list-page.tsx'
import { TavrinQuizPlayPage } from './play/play-page.tsx'
import { SurveyVoteRepository } from './survey-vote-repository.ts'

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const isOn = (route: string) => expect.poll(() => QvNavigator.top?.name).toBe(route)

const [allTypes, twoQuestions, noQuestions] = ['6101', '6104', '6107']

beforeEach(async () => {
  await signInAtStudio(`13923${String(Math.random()).slice(2, 8)}`)
  await showApp([
    { name: '/', page: () => null },
    { name: '/login', page: () => null },
    { name: '/tavrin-quiz', page: TavrinQuizPage },
    { name: '/tavrin-quiz-play', page: TavrinQuizPlayPage },
  ])
})
afterEach(() => vi.restoreAllMocks())

async function answerTwoQuestions() {
  const result = openPaper({ id: twoQuestions })
  await page.getByText('A. 其他垃圾').click()
  await button('下一题').click()
  await page.getByText('B. 易拉罐').click()
  return { result }
}

test('all five types are answered, outlast a failure, and can be submitted once', async () => {
  const result = openPaper({ id: allTypes })
  await expect.element(button('下一题')).toBeDisabled()
  for (const choices of [['A. 标准箱'], ['D. 拖轮', 'C. 收割机', 'A. 岸桥', 'C. 收割机'], ['B. 错误']]) {
    for (const choice of choices) await page.getByText(choice).click()
    await button('下一题').click()
  }
  await sees('第04/5题')
  await page.getByPlaceholder('请填写').first().fill('左舷 ')
  await expect.element(button('下一题')).toBeDisabled()
  await page.getByPlaceholder('请填写').last().fill('右舷')
  await button('下一题').click()
  await page.getByPlaceholder('请输入答案').fill('灯塔')

  const post = vi.spyOn(QvHttp, 'post').mockRejectedValueOnce(new HttpError('connection'))
  await button('提交').click()
  await sees('网络异常，请稍后重试')
  await button('提交').click()
  expect(await result).toBe(true)
  expect(Object.values(post.mock.calls[1]![1]!.data!)).toEqual([
    allTypes,
    'A',
    'A,D',
    'B',
    '左舷,右舷',
    '灯塔',
  ])

  void openPaper({ id: allTypes })
  await sees('已经提交过，无法再次作答')
  await button('返回').click()
  await isOn('/')
})

test('one who leaves during a submission still gets its points', async () => {
  await answerTwoQuestions()
  await TavrinPoints.refreshOnEnter()
  const before = TavrinPoints.availableOrNull!
  const toast = vi.fn()
  onTestFinished(
    reaction(
      () => QvToast.current,
      (shown) => toast(shown?.text),
    ),
  )
  const { submit } = SurveyVoteRepository
  vi.spyOn(SurveyVoteRepository, 'submit').mockImplementation((...sent) => {
    QvNavigator.maybePop()
    return submit(...sent)
  })
  await button('提交').click()
  await isOn('/')
  await expect.poll(() => TavrinPoints.availableOrNull).toBeGreaterThanOrEqual(before + 5)
  expect(toast).not.toHaveBeenCalledWith('提交成功')
})

test('answers that arrived, though the server’s word was lost, count at the next try', async () => {
  const { result } = await answerTwoQuestions()
  const earned = vi.spyOn(QvScore, 'set')
  loseNextAnswer()
  await button('提交').click()
  await sees('网络异常，请稍后重试')
  await button('提交').click()
  expect([await result, earned.mock.calls.length]).toEqual([true, 1])
})

test('after the session has ended a submission asks for the sign-in, and the answers wait', async () => {
  await answerTwoQuestions()
  await QvToken.clearToken()
  const submit = vi.spyOn(SurveyVoteRepository, 'submit')
  await button('提交').click()
  await isOn('/login')
  QvNavigator.pop()
  await expect.element(button('提交')).toBeEnabled()
  await expect.element(page.getByRole('checkbox', { name: 'B. 易拉罐' })).toBeChecked()
  expect(submit).not.toHaveBeenCalled()
})

test.each([
  ['', '加载失败，请重试'],
  [noQuestions, '暂无题目'],
  ['1', '活动不存在或已下线'],
])('the paper %j says %s', async (id, words) => {
  void openPaper({ id })
  await sees(words)
  await expect.element(button('重试')).toBeVisible()
})

test('the list is tried again, follows its switch, and pages to its end', async () => {
  AppRuntimeConfig.values = {}
  vi.spyOn(SurveyVoteRepository, 'fetchPage').mockRejectedValueOnce(new Error())
  void QvNavigator.push('/tavrin-quiz')
  await button('重试').click()
  await sees('Tavrin港知识挑战赛')
  await sees(/^当前积分\d+$/)
  expect(button('答题记录').query()).toBeNull()
  AppRuntimeConfig.values = { show_my_answer_records: 'YES' }
  await expect.element(button('答题记录')).toBeVisible()
  await expect
    .poll(() => {
      document.querySelector('[class*=scroll]')!.scrollBy(0, 5000)
      return page.getByText('珊瑚礁的秘密').query()
    })
    .not.toBeNull()
})
