import { reaction } from 'mobx'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { classifyRequestFailure } from '../../core/server/failures.ts'

/** The gap at the end of the community's lists; in the tab it also clears the bar. */
export const tavrinFeedListBottom = 'calc(8 * var(--px) + var(--bar-room, 0px) + env(safe-area-inset-bottom))'

/** A list's `onKeptRows`: a refresh failed, and what was shown stays. */
export function toastLoadFailure(error: unknown) {
  if (classifyRequestFailure(error)) QvToast.show(text('内容加载失败', "Couldn't load"))
}

/** What heads a list may have failed with it, and gets its second try with it too. Answers how to stop. */
export const onRetry = (list: { failure?: unknown }, askAgain: () => unknown) =>
  reaction(
    () => list.failure,
    (failure) => failure || askAgain(),
  )
