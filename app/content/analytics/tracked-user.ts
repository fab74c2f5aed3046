import { AuthRepository } from '../../account/auth-repository.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { UsageAnalytics, type AnalyticsProperties } from '../../phone/usage-analytics.ts'
import { isTracking } from './tracking.ts'

const genders: Record<string, string> = { 1: '男', 2: '女' }

/** Tells whose the reports are, now that somebody signed in or out. Before tracking starts, nobody needs to know. */
export function trackProfile() {
  if (!isTracking()) return
  const { currentUid } = AuthRepository
  if (currentUid) {
    UsageAnalytics.signIn(currentUid, '_adhoc')
    syncQtGlobalProperties()
  } else {
    UsageAnalytics.signOff()
    UsageAnalytics.clearGlobals()
  }
}

/** What every report tells of the signed-in user; nothing of a guest. */
export function syncQtGlobalProperties() {
  const { currentUid } = AuthRepository
  if (!isTracking() || !currentUid) return
  const gender = genders[MineRepository.cachedUserField('usex') ?? '']
  const known: AnalyticsProperties = { _user_id: currentUid, registration_source: '手机号' }
  UsageAnalytics.registerGlobals(gender ? { ...known, gender } : known)
  if (!gender) UsageAnalytics.unregisterGlobal('gender')
}
