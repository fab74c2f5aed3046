/*
 * Shows a note whose action asks the guest to sign in through LoginGuard; what happens after
 * signing in is left to the page around it.
 */
import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { PageNote, TextButton } from '../../../ui/status/page-note.tsx'

/** What a guest sees in place of the follows. */
export const SignInHint = observer(function SignInHint() {
  const signIn = (
    <TextButton onTap={() => LoginGuard.ensureLoggedIn('我的关注')}>
      {text('登录后查看我的关注', 'Sign in to see whom you follow')}
    </TextButton>
  )
  return <PageNote action={signIn} />
})
