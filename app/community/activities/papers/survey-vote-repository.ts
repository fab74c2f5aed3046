import { fieldText } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { failingAs } from '../activity-server.ts'
import {
  parseSurveyVoteDetail,
  parseSurveyVotePage,
  SurveyVoteException,
  type SurveyVoteQuestion,
} from './survey-vote.ts'

/** The server's `mstType`. */
export const PaperKind = { survey: 2, quiz: 4 } as const

type Answers = ReadonlyMap<string, string>

/** The server's quizzes and surveys. Every call fails with a `SurveyVoteException` only. */
export const SurveyVoteRepository = {
  fetchPage: (asked: number, { mstType = PaperKind.quiz as number } = {}) =>
    failingAs(SurveyVoteException, async () => {
      const page = Math.max(asked, 1)
      const data = { page, limit: 10, mstType }
      return parseSurveyVotePage(await QvHttp.get('/vrk-web/topic/survey-vote-list', { data }), page)
    }),

  fetchDetail: (id: string) =>
    failingAs(SurveyVoteException, async () => {
      const data = { id: checked(id) }
      return parseSurveyVoteDetail(await QvHttp.get('/vrk-web/topic/survey-vote-detail', { data }))
    }),

  /** The server says yes with a refusal. */
  hasSubmitted: (id: string) =>
    failingAs(SurveyVoteException, async () => {
      try {
        await QvHttp.post('/vrk-web/topic-auth/check-survey-vote-result', { data: { mstId: checked(id) } })
        return false
      } catch (error) {
        if (surveyVoteAlreadySubmitted(error)) return true
        throw error
      }
    }),

  /** Answers the text to show. */
  submit: (answers: Answers, id: string, questions: SurveyVoteQuestion[]) =>
    failingAs(SurveyVoteException, async () => {
      const data = buildSurveyVoteSubmitBody(answers, checked(id), questions)
      const { msg } = await QvHttp.post('/vrk-web/topic-auth/submit-survey-vote-result', { data })
      const said = fieldText(msg)
      return said && said !== 'success' ? said : '提交成功'
    }),
}

export const surveyVoteAlreadySubmitted = (error: unknown) =>
  error instanceof Error && error.message.includes('已经提交')

function checked(id: string) {
  if (!id.trim()) throw new SurveyVoteException('问卷答题无效')
  return id.trim()
}

function buildSurveyVoteSubmitBody(answers: Answers, mstId: string, questions: SurveyVoteQuestion[]) {
  const given = questions.map(({ key }) => [key, answers.get(key)?.trim()]).filter(([, answer]) => answer)
  return { mstId, ...Object.fromEntries(given) }
}
