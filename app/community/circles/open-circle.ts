import { LoginGuard } from '../../account/login-guard.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import type { InterestCircle } from './interest-circle.ts'

export interface CircleDetailArguments {
  id: string
  /** Shows while the circle loads, and tells the user's role in it. */
  summary: InterestCircle
  openManage: boolean
}

/** Answers the circle as its page showed it last; nothing for one that is gone. */
export const openCircleDetail = (
  summary: InterestCircle,
  { openManage = false } = {},
): Promise<InterestCircle | undefined> =>
  QvNavigator.push('/tavrin-interest-circle-detail', {
    id: summary.id,
    summary,
    openManage,
  } satisfies CircleDetailArguments)

export type InterestCircleListMode = 'my' | 'discover'

export interface CircleListArguments {
  mode: InterestCircleListMode
}

export async function openCircleList(mode: InterestCircleListMode) {
  await QvNavigator.push('/tavrin-interest-discover', { mode } satisfies CircleListArguments)
}

export const openMyCircles = () => LoginGuard.open('/tavrin-interest-my-circles')

export const allowUserCreateCircle = () => AppRuntimeConfig.isOn('allow_user_create_circle')

/** Answers whether a circle was founded. */
export const openCreateCircle = async () =>
  (await LoginGuard.ensureLoggedIn()) && (await QvNavigator.push('/tavrin-interest-create-circle')) === true
