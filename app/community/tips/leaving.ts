import { useBackGuard, useLayer, useUnsentWriting } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Keyboard } from '../../phone/keyboard.ts'

/** Back on a form waits for its submission, closes the keyboard first, and asks before anything is lost. */
export function useLeaveQuestion(
  form: { submitting: boolean; hasDraft: boolean },
  ask: () => Promise<boolean | undefined>,
) {
  const layer = useLayer()
  useUnsentWriting(() => form.hasDraft)
  useBackGuard(() => {
    if (form.submitting) return true
    if (Keyboard.height) Keyboard.hide()
    else if (form.hasDraft) void ask().then((leaves) => leaves && QvNavigator.close(layer))
    else return false
    return true
  })
}
