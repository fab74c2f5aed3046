import { useBackGuard, useLayer, useUnsentWriting } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { askWhile } from '../../ui/modals/ask-while.ts'

interface Form {
  hasDraft: boolean
  /** Back does nothing: it is over in a moment. */
  staysOpen?: boolean
}

/** Back on a form closes the keyboard first, and asks before anything is lost. */
export function useLeaveQuestion(form: Form, ask: () => Promise<boolean | undefined>) {
  const layer = useLayer()
  const leaveIfMeant = async () => {
    if (await askWhile(() => !layer.leaving, ask)) QvNavigator.close(layer)
  }
  useUnsentWriting(() => form.hasDraft)
  useBackGuard(() => {
    if (form.staysOpen) return true
    if (Keyboard.height) Keyboard.hide()
    else if (form.hasDraft) void leaveIfMeant()
    else return false
    return true
  })
}
