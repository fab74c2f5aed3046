import { QvNavigator } from '../core/navigator/navigator.ts'

/** A live room by its subject's id. The id alone would be read as slow live. */
export interface LiveSubjectArguments {
  liveSubjectId: string
  isSubjectLive: true
}

export function openLiveProgram(subjectId: string) {
  const given: LiveSubjectArguments = { liveSubjectId: subjectId.trim(), isSubjectLive: true }
  if (given.liveSubjectId) void QvNavigator.push('/live-program', given)
}
