/*
 * Supplies the words and small views that the survey pages have in common, so that a title, a time
 * or a reward reads the same in each. The texts are functions, which picks the language when they
 * are shown and not when the module loads. Titles come from the catalogue by survey id, the rest
 * from the values handed in.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { clockTime, monthAndDay } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { QvLoadingMark } from '../../../ui/status/page-loading.tsx'
import { RecordsPage } from '../records-list.tsx'
import css from './record-views.module.css'
import { TourismSurveyCatalog } from './survey-catalog.ts'
import type { SurveyMineRecord } from './survey-record.ts'

const stamp = (time: Date) => `${monthAndDay(time)} ${clockTime(time)}`

/** The words that the list, a record and the questionnaire share. */
export const surveyTexts = {
  // An id that isn't in the catalogue stands in for its own title, so such a record still has a
  // heading.
  title(surveyId: string) {
    const title = TourismSurveyCatalog.find(surveyId)?.title
    return title ? text(...title) : surveyId
  },
  questions: (count: number) => text(`共${count}题`, `${count} questions`),
  submitted: (time: Date) => text('提交时间：', 'Submitted ') + stamp(time),
  saved: (time: Date) => text('最近保存：', 'Saved ') + stamp(time),
  // Gives the day alone, without the clock time that the other two stamps carry.
  deadline: (time: Date) => text('截止时间：', 'Deadline ') + monthAndDay(time),
  missed: () => text('截止前未提交', 'Not submitted before the deadline'),
  ended: () => text('该调研已结束', 'This survey has ended'),
}

/** The frame of the user's surveys and of one of them. */
export const MySurveysFrame = observer(function MySurveysFrame({ children }: { children: ReactNode }) {
  return (
    <RecordsPage title={text('我的调研', 'My surveys')} backgroundColor="#fff">
      {children}
    </RecordsPage>
  )
})

export const SurveyLoading = () => (
  <div className={css.loading}>
    <QvLoadingMark />
  </div>
)

export const RewardLine = observer(function RewardLine({ record }: { record: SurveyMineRecord }) {
  const { rewardStatus: status, rewardPoints: points } = record
  // Comes before the check of the points, so a pending reward is announced even at 0 points. After
  // it, status 'none' or 0 points shows nothing. With 20 points, 'credited' reads "Earned 20pts"
  // and any other status "Submit to earn 20pts".
  if (status === 'pending') return <span>{text('积分待发放', 'Points pending')}</span>
  if (status === 'none' || points <= 0) return null
  return (
    <span>
      {status === 'credited' ? text('已获得', 'Earned ') : text('提交可得', 'Submit to earn ')}
      <b className={css.points}>{points + text('积分', 'pts')}</b>
    </span>
  )
})
