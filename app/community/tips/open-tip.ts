import { LoginGuard } from '../../account/login-guard.ts'
import { useArguments } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { fieldText } from '../../core/server/fields.ts'

export interface TipDetailArguments {
  id: string
  scrollToComments: boolean
  scrollToProgress: boolean
}

export type TipPlace = Partial<Omit<TipDetailArguments, 'id'>>

/** A tip's public page, at its top or at one of its cards. */
export async function openTipDetail(
  id: string,
  { scrollToComments = false, scrollToProgress = false }: TipPlace = {},
) {
  await QvNavigator.push('/tavrin-tip-detail', {
    id,
    scrollToComments,
    scrollToProgress,
  } satisfies TipDetailArguments)
}

export const openTipForm = () => LoginGuard.open('/tavrin-tip-submit')

export const myTipsRoute = '/tavrin-tip-my-reports'

export const openMyTips = () => LoginGuard.open(myTipsRoute)

/** Answers true once something was added. */
export const openTipSupplement = (id: string): Promise<true | undefined> =>
  QvNavigator.push('/tavrin-tip-supplement', { id })

/** The tip for which the page was opened; empty where it was told none. */
export const useTipId = () => fieldText(useArguments<{ id: unknown }>().id)
