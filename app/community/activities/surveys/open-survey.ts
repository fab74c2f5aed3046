import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { fieldText } from '../../../core/server/fields.ts'

export const openMySurveys = () => QvNavigator.push('/tavrin-survey-mine')

export const openSurveyFill = (surveyId: string) => QvNavigator.push('/tavrin-survey-fill', { surveyId })

export const openSurveyRecord = (surveyId: string) => QvNavigator.push('/tavrin-survey-record', { surveyId })

/** The built-in survey for which the page was opened; empty where it was told none. */
export const useSurveyId = () => fieldText(useArguments<{ surveyId: unknown }>().surveyId)
