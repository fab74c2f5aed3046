/*
 * Drives the quiz and survey record pages in a browser, by the words and roles a user meets.
 * Before each test a user signs in and the app is shown with the real pages under their routes,
 * while '/' and '/login' are blank and can be told only by the route on top. Most steps look for
 * Chinese words, so the language is set back after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { AppLanguage } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToken } from '../../core/server/token.ts'
import { keptState } from './kept-state.ts'
import { openQuizRecords } from './quizzes/open-quiz-records.ts'
import { QuizRecordsPage } from './quizzes/records-page.tsx'
import { QuizReviewPage } from './quizzes/review-page.tsx'
import { TourismSurveyFillPage } from './surveys/fill-page.tsx'
import { SurveyMinePage } from './surveys/mine-page.tsx'
import { openMySurveys, openSurveyFill } from './surveys/open-survey.ts'
import { SurveyRecordPage } from './surveys/record-page.tsx'

/**
 * Raw access to the state kept under 'survey': both conversions pass the fields on unchanged, so a
 * test can write a draft directly.
 */
const stored = keptState(
  'survey',
  (fields) => fields,
  (fields) => fields,
)

const button = (name: string) => page.getByRole('button', { name, exact: true }).first()
/**
 * The same words may stand in several places, and only the last match has to be visible.
 */
const sees = (words: string | RegExp) => expect.element(page.getByText(words).last()).toBeVisible()
const isOn = (route: string) => expect.poll(() => QvNavigator.top?.name).toBe(route)

beforeEach(async () => {
  // The random digits make it unlikely that two tests share an account, and with it what an
  // earlier one left behind.
  await signInAtStudio(`13924${String(Math.random()).slice(2, 8)}`)
  await showApp([
    { name: '/', page: () => null },
    { name: '/login', page: () => null },
    { name: '/tavrin-quiz-records', page: QuizRecordsPage },
    { name: '/tavrin-quiz-review', page: QuizReviewPage },
    { name: '/tavrin-survey-mine', page: SurveyMinePage },
    { name: '/tavrin-survey-fill', page: TourismSurveyFillPage },
    { name: '/tavrin-survey-record', page: SurveyRecordPage },
  ])
})
afterEach(() => void (AppLanguage.mode = 'zh'))

test('records close for one who won’t sign in', async () => {
  // Without a token the records page asks for a sign-in, which brings up '/login'. Popping that
  // route refuses it, and useSignedIn then closes the records layer too, which leaves '/'.
  await QvToken.clearToken()
  void openQuizRecords()
  await isOn('/login')
  QvNavigator.pop()
  await isOn('/')
})

test('the history leads to a review, in both languages', async () => {
  void openQuizRecords()
  await sees(/^完成于 .* 20:16$/)
  await button('查看解析').click()
  await sees('用时 4分12秒')
  // Two wrong answers agree with the 8 of 10 expected below.
  expect(page.getByText('答错').elements()).toHaveLength(2)
  AppLanguage.mode = 'en'
  await sees('Correct 8 / 10')
  await sees(/Your answer: B\./)
})

test('a begun survey resumes, and is listed as submitted afterwards', async () => {
  void openMySurveys()
  await sees('提交可得20积分')
  await button('继续填写').click()
  // The sample draft has six answers, so it resumes at index 6, shown as 07.
  await sees('第07/10题')
  await expect.element(button('下一题')).toBeDisabled()
  await button('上一题').click()
  await expect.element(page.getByRole('radio', { name: '很满意' })).toBeChecked()
  // Going back led to question 6. Four rounds then step to 7, 8, 9 and 10 and choose the last
  // option of each, after which the button offers to submit.
  for (let i = 0; i < 4; i++) {
    await button('下一题').click()
    await page.getByRole('radio').last().click()
  }
  await button('提交调研').click()
  await sees('积分待发放')
  await page.getByRole('tab', { name: '待完成' }).click()
  await sees('暂无待完成的调研')
})

test('a comment is cut at 200 characters, and is there again', async () => {
  // With travel_0 and travel_1 answered the survey resumes at travel_2, the question that has a
  // comment field.
  const answered = [0, 1].map((i) => [`travel_${i}`, { option: 0 }])
  const travel = { version: 2, answers: Object.fromEntries(answered) }
  stored.change(() => ({ demoSeeded: true, surveys: { travel } }))
  void openSurveyFill('travel')
  // This emoji takes two UTF-16 units, so a cut by string length would keep only 100 of them. The
  // counter and the reopened field show that whole characters are counted.
  await page.getByLabelText('其他意见（选填）').fill('🌊'.repeat(201))
  await sees('200/200')
  QvNavigator.pop()
  // Waits until only the root layer is left, so that the text box found next belongs to the second
  // opening.
  await expect.poll(() => QvNavigator.layers).toHaveLength(1)
  void openSurveyFill('travel')
  await expect.element(page.getByRole('textbox')).toHaveValue('🌊'.repeat(200))
})
