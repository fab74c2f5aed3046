/*
 * Shows the account from MineController, or an invitation to sign in, above the settings. The flag
 * and the account are read while rendering inside an observer, so a sign-in or sign-out redraws
 * the page without being told. The flag may be true before the account has arrived; the profile
 * then stands with its default picture and no words.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { AuthRepository } from '../account/auth-repository.ts'
import { LoginGuard } from '../account/login-guard.ts'
import { SettingCard, SettingRow } from '../ui/setting-row.tsx'
import { text } from '../core/language.ts'
import { QvDialog } from '../ui/dialog.tsx'
import { QvThumb } from '../ui/thumb.tsx'
import { MineController } from '../account/mine-controller.ts'
import css from './my-account.module.css'

/** Who is signed in, or the way to sign in; the account's settings and the way out. */
export const MyAccount = observer(function MyAccount() {
  const { loggedIn, account } = MineController.ensure()
  return (
    <div className={css.account}>
      {loggedIn ? (
        <Profile avatar={account?.avatar} name={account?.nickname} note={account?.maskedPhone} />
      ) : (
        <button onClick={() => LoginGuard.ensureLoggedIn()}>
          <Profile
            name={text('登录 / 注册', 'Sign in / Register')}
            note={text('登录后同步收藏、投稿与积分', 'Sign in to sync favorites, posts, and points')}
          />
        </button>
      )}
      <SettingCard>
        <SettingRow
          title={text('账号与安全', 'Account & Security')}
          onTap={() => LoginGuard.open('/mine-account-security')}
        />
      </SettingCard>
      {loggedIn && <SignOut />}
    </div>
  )
})

interface User {
  avatar?: string
  name?: string
  note?: string
}

/**
 * The default picture stands in for an avatar that is undefined; null or an empty text would not
 * bring it up.
 */
const Profile = ({ avatar = 'assets/mine/avatar_default.png', name, note }: User) => (
  <span className={css.profile}>
    <QvThumb source={avatar} width={56} height={56} radius={28} />
    <span className={css.words}>
      <span className={css.name}>{name}</span>
      <span className={css.note}>{note}</span>
    </span>
  </span>
)

/**
 * Mounted just while somebody is signed in, so its busy state begins anew with the next sign-in.
 */
function SignOut() {
  const [busy, setBusy] = useState(false)

  const signOut = async () => {
    // Set before the question, so the button is already disabled while the dialog is open and a
    // second tap can't ask twice.
    setBusy(true)
    const sure = await QvDialog.confirm(
      text('退出登录', 'Log Out'),
      text('确定退出当前账号？', 'Log out of this account?'),
      { title: text('退出登录', 'Log Out'), cancelText: text('取消', 'Cancel') },
    )
    if (sure) await AuthRepository.logout()
    // Reached after a "no" as well, or the button would stay disabled.
    setBusy(false)
  }

  return (
    <button className={css.signOut} disabled={busy} onClick={signOut}>
      {text('退出登录', 'Log Out')}
    </button>
  )
}
