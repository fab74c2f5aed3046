import { newestFirst } from '../kept-state.ts'
import type { SurveyRewardStatus } from './survey-sheet.ts'

/** One of the user's surveys as it is listed. */
export interface SurveyMineRecord {
  id: string
  surveyId: string
  submitted: boolean
  /** It ended before it was submitted. */
  closed: boolean
  questionCount: number
  answeredCount: number
  rewardPoints: number
  rewardStatus: SurveyRewardStatus
  savedAt?: Date
  submittedAt?: Date
  deadline?: Date
}

export type SurveyMineTab = 'all' | 'pending' | 'submitted'

export const stateOf = ({ closed, submitted }: SurveyMineRecord) =>
  closed ? 'closed' : submitted ? 'submitted' : 'pending'

const activityAt = ({ submittedAt, savedAt, deadline }: SurveyMineRecord) =>
  submittedAt ?? savedAt ?? deadline

/** A survey is only listed as pending once it has been begun. */
export const filterSurveyRecords = (records: SurveyMineRecord[], tab: SurveyMineTab) =>
  records
    .filter(
      (record) =>
        tab === 'all' || (stateOf(record) === tab && (record.submitted || record.answeredCount > 0)),
    )
    .toSorted(newestFirst(activityAt))
