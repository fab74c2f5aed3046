/*
 * Shows what is known of one survey, looked up by the id in the page's arguments among the records
 * of the drafts. The lookup runs in an effect after the first render, so the page starts with its
 * loading state and then turns to the summary or the failure note. The summary gives title, times,
 * question count and reward, but none of the answers.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { loadFailedText } from '../../../ui/status/load-failure.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { useSurveyId } from './open-survey.ts'
import css from './record-page.module.css'
import { MySurveysFrame, RewardLine, SurveyLoading, surveyTexts } from './record-views.tsx'
import { TourismSurveyDrafts } from './survey-drafts.ts'
import type { SurveyMineRecord } from './survey-record.ts'

/** What is left of a survey that was submitted or has ended. */
export const SurveyRecordPage = observer(function SurveyRecordPage() {
  const id = useSurveyId()
  // Undefined stands for not looked up yet, an object without a record for not found.
  const [found, setFound] = useState<{ record?: SurveyMineRecord }>()
  useEffect(() => {
    const drafts = new TourismSurveyDrafts()
    drafts.ensure()
    setFound({ record: drafts.records().find(({ surveyId }) => surveyId === id) })
  }, [id])
  return (
    <MySurveysFrame>
      {!found ? (
        <SurveyLoading />
      ) : found.record ? (
        <Summary record={found.record} />
      ) : (
        <PageNote>{loadFailedText()}</PageNote>
      )}
    </MySurveysFrame>
  )
})

const Summary = observer(function Summary({ record }: { record: SurveyMineRecord }) {
  const { submittedAt, deadline } = record
  return (
    <article className={css.summary}>
      <h2 className={css.title}>{surveyTexts.title(record.surveyId)}</h2>
      {record.submitted ? (
        <>
          {submittedAt && <span>{surveyTexts.submitted(submittedAt)}</span>}
          <span>{surveyTexts.questions(record.questionCount)}</span>
          <RewardLine record={record} />
        </>
      ) : (
        <>
          {deadline && <span>{surveyTexts.deadline(deadline)}</span>}
          <span>{surveyTexts.missed()}</span>
        </>
      )}
    </article>
  )
})
