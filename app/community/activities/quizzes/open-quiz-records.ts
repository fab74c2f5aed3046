import { QvNavigator } from '../../../core/navigator/navigator.ts'

export interface QuizReviewArguments {
  recordId: string
  categoryId: string
}

export const openQuizRecords = () => QvNavigator.push('/tavrin-quiz-records')

export const openQuizReview = (attempt: QuizReviewArguments) =>
  QvNavigator.push('/tavrin-quiz-review', attempt)
