/*
 * Lays out the settings as cards: account, notifications, permissions and cache, about, and
 * logging out. The rows with a state of their own are separate observers, so a change in one need
 * not redraw the whole page. Clearing the cache and logging out both ask first, and each runs
 * through useOneAtATime because its dialog and work take a while.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { AuthRepository } from '../../account/auth-repository.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { MineController } from '../../account/mine-controller.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvToken } from '../../core/server/token.ts'
import { MessageNoticeController } from '../../personal/notifications/message-notice-controller.ts'
import { showWhereToAllow } from '../../personal/notifications/notice-access.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { useOneAtATime } from '../../ui/one-at-a-time.ts'
import { SettingCard, SettingRow } from '../../ui/setting-row.tsx'
import { CacheSize } from './cache-size.ts'
import { SettingsFrame } from './settings-frame.tsx'
import css from './settings.module.css'

export const MineSettingsPage = observer(function MineSettingsPage() {
  return (
    <SettingsFrame title={text('设置', 'Settings')}>
      <SettingCard>
        <SettingRow
          title={text('账号与安全', 'Account & Security')}
          onTap={() => LoginGuard.open('/mine-account-security')}
        />
      </SettingCard>
      <SettingCard>
        <MessageNoticeSettingTile />
      </SettingCard>
      <SettingCard>
        <SettingRow
          title={text('权限管理', 'Permissions')}
          onTap={() => showWhereToAllow('通知、相机', 'Notifications and Camera')}
        />
        <CacheRow />
      </SettingCard>
      <SettingCard>
        <SettingRow title={text('关于Tidewell', 'About')} onTap={() => QvNavigator.push('/mine-about')} />
      </SettingCard>
      <LogoutButton />
    </SettingsFrame>
  )
})

const MessageNoticeSettingTile = observer(function MessageNoticeSettingTile() {
  const notices = MessageNoticeController.instance
  // The permission can change outside the app, so the state is read when the row appears and again
  // whenever the app resumes. What listen returns becomes the effect's cleanup.
  useEffect(() => {
    void notices.refresh()
    return AppLifecycle.listen((state) => state === 'resumed' && void notices.onAppResumed())
  }, [notices])
  // The notice page may change the same setting, so it is read again when that page has closed.
  const open = () => QvNavigator.push('/mine-message-notice').then(() => notices.refresh())
  // Handed to toggle as a question, so the dialog opens only if the controller asks for it.
  const confirmSettings = () =>
    QvDialog.confirm('去设置', '需要在系统设置中允许通知后，才能接收消息。', { title: '开启通知' })
  // One value drives the label, the pressed state and the picture, which therefore agree. While
  // busy the switch is marked with aria-disabled alone, so a click still reaches toggle.
  const on = notices.showsOn
  return (
    <div className={css.notices}>
      <button onClick={open}>{text('消息通知', 'Notifications')}</button>
      <button
        className={css.switch}
        aria-label={
          on
            ? text('消息通知已开启', 'Notifications are on')
            : text('消息通知已关闭', 'Notifications are off')
        }
        aria-pressed={on}
        aria-disabled={notices.busy}
        onClick={() => notices.toggle(confirmSettings)}
      >
        <img
          src={`/assets/mine/notification_switch_${on ? 'on' : 'off'}.svg`}
          width={40}
          height={22}
          alt=""
        />
      </button>
    </div>
  )
})

const CacheRow = observer(function CacheRow() {
  // The controller belongs to this row: it begins measuring when it is set up, and its label is
  // shown as the row's value.
  const cache = useController(() => new CacheSize())
  const title = text('清除缓存', 'Clear Cache')
  const clear = useOneAtATime(async () => {
    const message = text(
      '将清除可重新下载的临时缓存，不影响登录状态、草稿和已下载内容。',
      'This removes temporary cache that can be downloaded again. Your login, drafts, and downloads stay.',
    )
    // Declining ends here with the cache untouched. The wait for clear keeps the action running
    // until the new size is known.
    if (await QvDialog.confirm(text('清除', 'Clear'), message, { title, cancelText: text('取消', 'Cancel') }))
      await cache.clear()
  })
  return <SettingRow title={title} value={cache.label} onTap={clear} />
})

const LogoutButton = observer(function LogoutButton() {
  const layer = useLayer()
  const title = text('退出登录', 'Log Out')
  // The outcome is judged by the token and not by whether logout threw.
  const logout = useOneAtATime(async () => {
    const question = text('确定退出当前账号？', 'Log out of this account?')
    if (!(await QvDialog.confirm(title, question, { title, cancelText: text('取消', 'Cancel') }))) return
    // A failure is only logged here, so that the checks below still run.
    await AuthRepository.logout().catch(console.warn)
    // The user may have left the page during the wait, and then neither a toast nor a jump to the
    // root should follow.
    if (layer.leaving) return
    // A token that is still there means the account is still signed in, so the page stays and says
    // so.
    if (QvToken.getToken()) QvToast.show(text('退出失败', "Couldn't log out"))
    else QvNavigator.backTo('/', '/home')
  })
  // Guests see no button. The return stands below the hooks, because React needs them called in
  // the same order on each render.
  if (!MineController.ensure().loggedIn) return null
  return (
    <button className={css.logout} onClick={() => logout()}>
      {title}
    </button>
  )
})
