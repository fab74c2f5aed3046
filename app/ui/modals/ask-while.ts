import { when } from 'mobx'
import { QvDialog } from './dialog.tsx'

/** Asks in a dialog, which goes unanswered once what it is about no longer `matters`. */
export function askWhile<Answer>(matters: () => boolean, ask: () => Promise<Answer>) {
  const stop = when(
    () => !matters(),
    () => QvDialog.close(),
  )
  return ask().finally(stop)
}
