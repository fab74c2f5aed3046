/*
 * Shows a fill card by itself in the survey look, with its answer in local state. The card reports
 * an option or a comment alone, so each is merged over the answer so far.
 */
import { useState } from 'react'
import { lookStyle, surveyLook } from '../papers/look.ts'
import { FillCard } from './fill-card.tsx'
import { TourismSurveyCatalog } from './survey-catalog.ts'
import type { TourismSurveyAnswer } from './survey-sheet.ts'

export function WithComment() {
  const [answer, setAnswer] = useState<TourismSurveyAnswer>({ option: 1, comment: '' })
  // Index 2 is travel_2, the question that allows a comment.
  const question = TourismSurveyCatalog.questionsOf('travel')[2]!
  return (
    <div style={{ ...lookStyle(surveyLook), padding: 16, background: '#f3faf8' }}>
      <FillCard
        question={question}
        index={2}
        answer={answer}
        onGive={(given) => setAnswer({ ...answer, ...given })}
      />
    </div>
  )
}
