import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface ActivityReportArguments {
  subId: string
}

let open = false

/** Opens the reports on a person's activities, one at a time. */
export async function openActivityReport(subId: string) {
  const id = subId.trim()
  if (!id || open) return
  open = true
  await QvNavigator.push('/activity-report', { subId: id } satisfies ActivityReportArguments).finally(
    () => (open = false),
  )
}
